// The dialog that tells of a lost connection. Its parameter is the text key of the reason.
#pragma once
#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_RECONNECT{126};
