// A gleam that passes over an icon every few seconds.
#pragma once
#include "engine/graphics/animation.h"

class Widget;

namespace ui {

void setShining(Widget* icon, bool shines);  // one that shines already goes on undisturbed

// One pass of it, and the glow that swells behind something new, each for a sprite of the caller.
Animation shineAnimation(double frameSeconds = 0.1);
Animation glowAnimation(double frameSeconds = 0.1);

}  // namespace ui
