// The way back to a voyage that is under way. It does not pass the loading screen.
#pragma once
#include "engine/core/geometry.h"

namespace ui {

// It goes on from there, after so many days. A novice's is the guided one. False when the sea cannot be made.
bool backToSea(Point place, int moreDays = 0);

}  // namespace ui
