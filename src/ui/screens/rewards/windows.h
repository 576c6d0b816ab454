// The window that the list of bonuses opens.
#pragma once
#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_ACCOUNT_MAIL{219};
