// The choice between the trade union and the battle union.
#pragma once
#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_UNION_SELECT{194};
