// A heading over a text of any length, as an item of a list: help, lessons, the story of a map.
#pragma once
#include "ui/framework/widgets.h"

namespace handbook {

// Writes the label, which hangs from its upper edge. The item grows or shrinks with it, downwards.
void setArticleBody(Widget* item, std::string_view label, const std::string& text);

}  // namespace handbook
