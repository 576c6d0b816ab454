// What a union's title has gained in points.
#pragma once
#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_LEVEL_UP_ACTION{202};
