// Numbers as the player reads them, and the short ways to put them into a view (see widgets.h).
#pragma once
#include "ui/framework/widgets.h"

namespace ui {

std::string numSegment(int64_t amount);                 // 1,234,567
std::string numSegment(std::string decimal);            // -1,234.5
std::string GetBigMoneyString(int64_t amount);          // 1000, 1K, 25M, 2B
std::string LvFormat(int level);                        // Lv. 12
std::string fraction(int64_t part, int64_t whole);      // 3/20
std::string withDecimals(double number, int decimals);  // 2.50
Colour GetTaxRateFontColor(int rate);

float percentOf(int64_t part, int64_t whole);  // 0 to 100; of nothing 0

// Gets a smaller font when its box is too narrow.
void setMoney(Widget* view, std::string_view path, int64_t amount);

void setCount(Widget* view, std::string_view path, int64_t count);  // x 3
void setLevel(Widget* view, std::string_view path, int level);
void setFraction(Widget* view, std::string_view path, int64_t part, int64_t whole);
void setProgress(Widget* view, std::string_view path, int64_t part, int64_t whole);  // of a bar

// A count that stands on an icon: outlined, and smaller from five digits on.
void setTextSizeAndOutline(Widget* view, std::string_view path, int64_t count);

// For a NumberText: the number, and the picture whose cells hold the characters from `first` on.
void setTextProperty(Widget* view, std::string_view path, int64_t number, const std::string& picture,
    Size cell, char first = '0');

}  // namespace ui
