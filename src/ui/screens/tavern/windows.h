// The game of dice.
#pragma once
#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_TARVEN_GAMBLE{127};
