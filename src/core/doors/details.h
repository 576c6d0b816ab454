// The details of a thing, for the toolkit, which knows no pop-up. Screens call ui::openGoodInfo themselves.
#pragma once
#include "core/doors/door.h"
#include "core/things.h"
#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_COMMON_ICON_DETAILS{136};

class Node;

namespace doors {

inline Door<void(Node& owner, ThingKind kind, int id)> openGoodInfo{"details of a thing"};
inline Door<void(ThingKind kind, int itemId)> showItemInfo{"window of an item"};
inline Door<void(int itemId)> showClothing{"window of a piece of clothing"};

}  // namespace doors
