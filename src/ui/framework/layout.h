// Placing and sizing what depends on the length of a text (see widgets.h). A label's edges are those of its
// letters, not of its box. The widgets need not have the same parent.
#pragma once
#include <span>

#include "ui/framework/widgets.h"

namespace ui {

inline constexpr float ICON_GAP = 8;

// Moves the first widget sideways, to the left or the right of the second.
void placeBefore(Widget* view, std::string_view path, std::string_view neighbour, float gap = ICON_GAP);
void placeAfter(Widget* view, std::string_view path, std::string_view neighbour, float gap = ICON_GAP);

// One row, on the height of the widget that stays: the first, or the last when the row grows to the left.
void LayoutFormat(
    Widget* view, std::initializer_list<std::string_view> paths, float gap, bool rightward = true);

// A row of two: the second moves up to the first, on the side where it is.
void LayoutFormat(Widget* view, std::string_view neighbour, std::string_view path, float gap);

// Puts them side by side into the middle of their parent's width.
void standInTheMiddle(std::span<Widget* const> row, float gap);

// The label becomes as high as its wrapped text and the extra, which is returned. The second writes it first.
float SetTextContentSize(Widget* view, std::string_view path, float extraHeight = 0);
float setParagraph(Widget* view, std::string_view path, const std::string& text, float extraHeight = 0);
float getLabelHeight(std::string_view text, float width, const std::string& font, float fontSize);

// For a label that is alone in an item of a list: that item becomes as high as the text and the space above.
void setItemParagraph(Widget* view, std::string_view path, const std::string& text, float spaceAbove = 0);

// Writes into the middle of a list or table that is empty. An empty text takes the hint away.
void showHint(Widget* view, std::string_view path, const std::string& text);

}  // namespace ui
