// For the frame: what was fed since the last one is handed out here, in the order in which it came.
#pragma once
#include "engine/core/geometry.h"

void handOutInput();
void feedWheel(Point pointer, float turn);  // in notches, above 0 towards the top
void forgetLastTap();                       // for tests, whose finger is quick but has looked
void resetInput();                          // forgets events, fingers, listeners and typing
