// The pop-up of a piece of ship equipment.
#pragma once
#include "ui/common/details/disposal.h"

namespace wire {
struct EquipmentDefine;
}

class Node;

struct EquipmentActions {
    Disposal disposal = {};
    std::function<void()> repaired = nullptr;  // only with it the player can have a damaged piece repaired
};

namespace ui {

// `own` is the server's record of one piece, or null for the table's values; it is copied.
void flushEquipsDetail(
    Node& owner, const wire::EquipmentDefine* own, int itemId, const EquipmentActions& actions = {});

void showEquipmentWindow(int itemId);

}  // namespace ui
