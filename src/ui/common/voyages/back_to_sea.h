// The ways back to where the server has the fleet. They do not depend on where the player has come from, so a
// refused request leads nobody astray.
#pragma once
#include "engine/core/geometry.h"

namespace ui {

// To the voyage that is under way, or to the port. The voyage goes on from there; without a place it goes on
// where the server says.
void backToFleet(Point place = {});

// The voyage goes on from there, after so many days. A novice's is the guided one. It does not pass the
// loading screen. False when the sea cannot be made.
bool backToSea(Point place, int moreDays = 0);

}  // namespace ui
