// A text that is too long for its place runs through it from right to left, again and again (see widgets.h).
#pragma once
#include "ui/framework/widgets.h"

namespace ui {

// While the text runs the label is hidden. It gives the running one its font, its colour and, by its box, its
// window. A text that runs there already keeps running.
void scrollText(Widget* view, std::string_view label, const std::string& text);
void stopScrolling(Widget* view, std::string_view label);

// For a label without a box, on a sign such as a button: it stands when it fits, else runs across the sign.
void setSignTitle(Widget* view, std::string_view label, const std::string& text);

}  // namespace ui
