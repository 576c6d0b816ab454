// Sizes of texts, without a widget. A line is exactly as high as the font size; mark-up does not count.
#pragma once
#include <string>
#include <string_view>

#include "engine/core/geometry.h"

// `font` is a file on the search paths; any other name gives the default font. Width 0 does not wrap.
Size measure(std::string_view text, const std::string& font, float size, float width = 0);
