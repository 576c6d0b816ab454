// The details of a thing, for the toolkit, which knows no pop-up. Screens call ui::openGoodInfo themselves.
#pragma once
#include "core/doors/door.h"
#include "core/things.h"
#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_COMMON_ICON_DETAILS{136};
inline constexpr _E_WINDOWS _UI_COMMON_ITEM_DETAIL{160};
inline constexpr _E_WINDOWS _UI_COMMON_DRAWING_DETAIL{161};
inline constexpr _E_WINDOWS _UI_COMMON_EQUIP_DETAIL{162};
inline constexpr _E_WINDOWS _UI_HUMAN_EQUIP{183};
inline constexpr _E_WINDOWS _UI_ITEM_ACQUISITION_METHOD{209};

class Node;

namespace doors {

inline Door<void(Node& owner, ThingKind kind, int id)> openGoodInfo{"details of a thing"};

}  // namespace doors
