// The details of a thing of any kind, in the pop-up or window of that kind.
#pragma once
#include <functional>

#include "core/things.h"

namespace wire {
struct GetItemsDetailInfoResult;
}

class Node;

namespace ui {

void openGoodInfo(Node& owner, ThingKind kind, int id);

// Of the one piece that the server described. A special item goes by `id` all the same. With `repaired` the
// player can have a damaged piece of ship equipment repaired.
void openGoodInfo(Node& owner, const wire::GetItemsDetailInfoResult& detail, ThingKind kind, int id,
    std::function<void()> repaired = nullptr);

}  // namespace ui
