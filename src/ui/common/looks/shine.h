// A gleam that passes over an icon every few seconds.
#pragma once
#include "engine/graphics/animation.h"

class Widget;

namespace ui {

void setShining(Widget* icon, bool shines);           // one that shines already goes on undisturbed
Animation shineAnimation(double frameSeconds = 0.1);  // one pass, for a sprite of the caller

}  // namespace ui
