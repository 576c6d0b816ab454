// Wraps a piece of mark-up in one more tag. Unlike the helpers of texts.h it escapes nothing, so wraps can
// nest.
#pragma once
#include <string>

namespace ui {

enum class RichTag { html = 1, font = 2, link = 3 };

// The colour is an index into TEXT_COLOR_CODES. Only a font has a colour and a size.
std::string wrapRichText(const std::string& text, RichTag tag, int colour = 0, int fontSize = 24);

}  // namespace ui
