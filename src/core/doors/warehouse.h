// The warehouse of the hero's city.
#pragma once
#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_WAREHOUSE{182};
