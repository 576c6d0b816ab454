// The windows of a union.
#pragma once
#include "data/models/union.h"
#include "ui/framework/window_manager.h"

// _UI_UNION_TITLE and _UI_UNION_SHIP are each used twice, by a Window object and by an OpenUI
// call, which must name the same id.
inline constexpr _E_WINDOWS _UI_UNION_TITLE{200};
inline constexpr _E_WINDOWS _UI_UNION_SHIP{201};
inline constexpr _E_WINDOWS _UI_UNION_EXCHANGE{245};
inline constexpr _E_WINDOWS _UI_UNION_BATTLE_EXCHANGE{246};

namespace unions {

void openHall(TITLE_TYPE kind);
void openTitles(TITLE_TYPE kind);
void openShop(TITLE_TYPE kind);

}  // namespace unions
