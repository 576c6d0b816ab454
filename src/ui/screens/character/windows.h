// The windows that are pages of the character panel, and the one over its role page.
#pragma once
#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_CENTER_CHARACTOR_INFO{140};
inline constexpr _E_WINDOWS _UI_CENTER_CHARACTOR_EQUIP{186};
inline constexpr _E_WINDOWS _UI_CENTER_UNION_TITLE{197};
inline constexpr _E_WINDOWS _UI_CHARACTOR_WANTED{211};
