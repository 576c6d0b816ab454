#pragma once
#include "engine/ui/widget.h"

// Makes a part of a window higher, or lower by what is negative. What stands above it moves along, and so
// does the upper edge of all that holds it, up to the window.
void raiseTop(Widget& part, float by);

// Hides a part, and lets the rest of the window move into its place.
void leaveOut(Widget* part);
