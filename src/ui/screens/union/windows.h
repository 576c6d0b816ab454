// The windows of a union. Their parameter says which: unions::kindOf reads it.
#pragma once
#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_UNION{196};
inline constexpr _E_WINDOWS _UI_UNION_TITLE{200};
inline constexpr _E_WINDOWS _UI_UNION_SHIP{201};
inline constexpr _E_WINDOWS _UI_UNION_EXCHANGE{245};
inline constexpr _E_WINDOWS _UI_UNION_BATTLE_EXCHANGE{246};
