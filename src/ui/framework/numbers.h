// Numbers as the player reads them, and the short ways to put them into a view. Each kind has one notation,
// and no label is written with std::to_string: a test looks for that.
#pragma once
#include "ui/framework/widgets.h"

namespace ui {

std::string numSegment(std::string decimal);            // -1,234.5; widgets.h has that of whole numbers
std::string GetBigMoneyString(int64_t amount);          // 1000, 1K, 25M, 2B
std::string LvFormat(int level);                        // Lv. 12
std::string fraction(int64_t part, int64_t whole);      // 3/1,200
std::string withSign(int64_t change);                   // +1,200, -3
std::string times(int64_t count);                       // x 3, also behind the name of a thing
std::string inPercent(int64_t percent);                 // 12%
std::string perDay(int64_t amount);                     // 1,200/day
std::string coordinates(int64_t x, int64_t y);          // 4120,980
std::string withDecimals(double number, int decimals);  // 2.50
Colour GetTaxRateFontColor(int rate);

// Of figures with decimals or a unit.
std::string fraction(const std::string& part, const std::string& whole);

float percentOf(int64_t part, int64_t whole);  // 0 to 100; of nothing 0

// Gets a smaller font when its box is too narrow.
void setMoney(Widget* view, std::string_view path, int64_t amount);

void setCount(Widget* view, std::string_view path, int64_t count);
void setGain(Widget* view, std::string_view path, int64_t change);
void setLevel(Widget* view, std::string_view path, int level);
void setFraction(Widget* view, std::string_view path, int64_t part, int64_t whole);

// In two labels, each with a colour of its own: 3 and /1,200. The second moves up to the first, or where it
// stands at a right edge the first to the second.
void setFraction(
    Widget* view, std::string_view partLabel, std::string_view wholeLabel, int64_t part, int64_t whole);
void setFraction(Widget* view, std::string_view partLabel, std::string_view wholeLabel,
    const std::string& part, const std::string& whole);

void setProgress(Widget* view, std::string_view path, int64_t part, int64_t whole);  // of a bar

// A count that stands on an icon: outlined, and smaller from five digits on.
void setTextSizeAndOutline(Widget* view, std::string_view path, int64_t count);

// For a NumberText: the number, and the picture whose cells hold the characters from `first` on.
void setTextProperty(Widget* view, std::string_view path, int64_t number, const std::string& picture,
    Size cell, char first = '0');

}  // namespace ui
