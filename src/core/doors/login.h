// The windows before the game that others lead to.
#pragma once
#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_SPLASH{101};
inline constexpr _E_WINDOWS _UI_CREATEROLE_CHARACTOR{109};
inline constexpr _E_WINDOWS _UI_MANAGEROLE{112};
inline constexpr _E_WINDOWS _UI_LANGUAGE_INFORM{198};
