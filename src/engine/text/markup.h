// Mark-up in texts. Between <html> and its end these count, nested in any order:
// <font size='24' color='#2E1D0E'>, <u>, <a href='target'>, and &lt; &gt; &amp;.
// Other players write texts too, so whatever is unknown or broken shows as it stands.
#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/geometry.h"

// A stretch of text in one style.
struct TextRun {
    std::string text;
    float size = 0;                // 0 is the text's own
    std::optional<Colour> colour;  // so is none
    bool underlined = false;
    std::string link;
};

namespace markup {

std::vector<TextRun> parse(std::string_view text);
std::string plain(std::string_view text);   // what the player reads
std::string escape(std::string_view text);  // for putting it inside mark-up

}  // namespace markup
