// The window that shows which button has been unlocked.
#pragma once
#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_COMMON_UNLOCK_BUTTON{217};
