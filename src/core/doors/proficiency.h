// The banner that tells what a proficiency has gained.
#pragma once
#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_PROFICIENCY_ADD_ACTION{153};
