/*
 * Joins a text with the opening and closing tag that the switch picks.
 */
#include "ui/framework/rich_wrap.h"

#include "data/static/catalogue/fonts.h"

std::string ui::wrapRichText(const std::string& text, RichTag tag, int colour, int fontSize) {
    // The cast makes a negative index huge, so one comparison catches both ends; the colour
    // attribute is then empty.
    const char* code = size_t(colour) < TEXT_COLOR_CODES.size() ? TEXT_COLOR_CODES[colour] : "";
    switch (tag) {
        case RichTag::html: return "<html>" + text + "</html>";
        case RichTag::font:
            return "<font size='" + std::to_string(fontSize) + "' color='" + code + "'>" + text + "</font>";
        case RichTag::link: return "<a href='reflink here'>" + text + "</a>";
    }
    return "";
}
