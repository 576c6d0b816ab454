// The settings of the automatic trade.
#pragma once
#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_DOCK_AUTOTRADE_SET{117};
