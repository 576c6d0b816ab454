// The plantation of the hero's city, and the way to get one.
#pragma once
#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_PLANTATION_HALL_{232};
inline constexpr _E_WINDOWS _UI_PLANTATION_UNLOCK{239};
