// A gleam that passes over an icon every few seconds.
#pragma once

class Widget;

namespace ui {

void setShining(Widget* icon, bool shines);  // one that shines already goes on undisturbed

}  // namespace ui
