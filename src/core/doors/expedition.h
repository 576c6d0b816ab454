// What prepares an expedition into a maze.
#pragma once
#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_LANDWARRIOR_TROOPS{137};
inline constexpr _E_WINDOWS _UI_MAZE_HANDBOOK{221};
