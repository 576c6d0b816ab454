// What another player wrote, where there is room for one line only, and boxes for what others will read.
#pragma once
#include "ui/framework/widgets.h"

class TextEntry;

namespace ui {

std::string withoutBreaks(std::string_view text);  // control characters become blanks

// As written, on one line, and cut with "..." where the label's box ends. Gives the width that it takes.
float setOneLine(Widget* view, std::string_view path, std::string_view text);

// The box is pale while it is empty. A text with a tag of mark-up is wiped, with a notice over the owner.
void refuseMarkup(TextEntry* box, Node& owner);
void paleIfEmpty(TextEntry& box);

}  // namespace ui
