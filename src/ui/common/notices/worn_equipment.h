#pragma once
#include <span>

namespace wire {
struct OutOfDurableItemDefine;
}

class Node;

namespace ui {

// Tells of the worn out pieces, one after the other, and after those that are still to be told.
void flushEquipBrokenView(Node& owner, std::span<wire::OutOfDurableItemDefine* const> pieces);

}  // namespace ui
