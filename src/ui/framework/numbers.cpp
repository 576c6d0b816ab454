/*
 * Turns numbers into the text a player reads and puts it into labels. Most notations build on
 * numSegment, which groups the thousands; levels, coordinates, decimals and the short money form
 * do not. The setters find a label by its path and hand it the finished string. Those that may
 * shrink a font first call restoreFont, so that each number starts from the label's own size.
 */
#include "ui/framework/numbers.h"

#include <algorithm>
#include <cstdio>

#include "core/util/thousands.h"
#include "engine/core/log.h"
#include "ui/framework/layout.h"

namespace ui {

namespace {

// A label that was made smaller for a long number grows back for the next one.
void restoreFont(Text& label) {
    constexpr const char* OWN_SIZE = "own font size";
    // The size is stored on the label at the first call, with 0 meaning not yet stored, so this
    // has to run before anything shrinks the font. It is kept as a whole number: 20.5 comes back
    // as 20.
    if (!label.getInt(OWN_SIZE)) label.setInt(OWN_SIZE, int(label.fontSize()));
    label.setFontSize(float(label.getInt(OWN_SIZE)));
}

void setFitted(Widget* widget, const std::string& text) {
    setText(widget, "", text);
    auto* label = as<Text>(widget);
    // Without a wrap width there is no box to fit, and the font stays as it is.
    if (!label || label->wrapWidth() <= 0) return;
    restoreFont(*label);
    label->shrinkToWidth();
}

}  // namespace

std::string numSegment(int64_t amount) {
    return inThousands(amount);
}

std::string numSegment(std::string decimal) {
    return inThousands(std::move(decimal));
}

std::string GetBigMoneyString(int64_t amount) {
    // The largest unit comes first, because the first match wins. An amount must exceed the unit,
    // and the division cuts off the rest: 1,000 stays 1000, 1,999 gives 1K and 25,999,999 gives
    // 25M. Negative amounts match no unit and are written in full.
    constexpr std::pair<int64_t, char> UNITS[] = {{1'000'000'000, 'B'}, {1'000'000, 'M'}, {1'000, 'K'}};
    for (const auto& [unit, letter] : UNITS)
        if (amount > unit) return std::to_string(amount / unit) + letter;
    return std::to_string(amount);
}

std::string LvFormat(int level) {
    return "Lv. " + std::to_string(level);
}

std::string fraction(int64_t part, int64_t whole) {
    return fraction(numSegment(part), numSegment(whole));
}

std::string fraction(const std::string& part, const std::string& whole) {
    return part + "/" + whole;
}

std::string withSign(int64_t change) {
    // A negative number brings its own minus; zero becomes +0.
    return (change < 0 ? "" : "+") + numSegment(change);
}

std::string times(int64_t count) {
    return "x " + numSegment(count);
}

std::string inPercent(int64_t percent) {
    return numSegment(percent) + "%";
}

std::string perDay(int64_t amount) {
    return numSegment(amount) + "/" + phrase("TIP_DAY");
}

std::string coordinates(int64_t x, int64_t y) {
    return std::to_string(x) + "," + std::to_string(y);
}

std::string withDecimals(double number, int decimals) {
    char digits[64];
    // Longer results are cut to 63 characters to fit the buffer.
    snprintf(digits, sizeof digits, "%.*f", decimals, number);
    return digits;
}

Colour GetTaxRateFontColor(int rate) {
    constexpr Colour BROWN = {46, 29, 14};
    // Each limit belongs to its own band: 10 is still brown, 11 to 30 take the second colour.
    // Rates above 100 fall through to brown again.
    constexpr std::pair<int, Colour> UP_TO[] = {
        {10, BROWN}, {30, {5, 101, 168}}, {50, {223, 89, 0}}, {70, {125, 0, 5}}, {100, {100, 0, 157}}};
    for (const auto& [highest, colour] : UP_TO)
        if (rate <= highest) return colour;
    return BROWN;
}

float percentOf(int64_t part, int64_t whole) {
    // Multiplying as doubles keeps large amounts from overflowing. 150 of 100 gives 100, a
    // negative part gives 0, and so does a whole of zero or less.
    return whole > 0 ? float(std::clamp(100.0 * double(part) / double(whole), 0.0, 100.0)) : 0;
}

void setMoney(Widget* view, std::string_view path, int64_t amount) {
    setFitted(find(view, path), numSegment(amount));
}

void setCount(Widget* view, std::string_view path, int64_t count) {
    setText(view, path, times(count));
}

void setGain(Widget* view, std::string_view path, int64_t change) {
    setText(view, path, withSign(change));
}

void setLevel(Widget* view, std::string_view path, int level) {
    setText(view, path, LvFormat(level));
}

void setFraction(Widget* view, std::string_view path, int64_t part, int64_t whole) {
    setText(view, path, fraction(part, whole));
}

void setFraction(
    Widget* view, std::string_view partLabel, std::string_view wholeLabel, int64_t part, int64_t whole) {
    setFraction(view, partLabel, wholeLabel, numSegment(part), numSegment(whole));
}

void setFraction(Widget* view, std::string_view partLabel, std::string_view wholeLabel,
    const std::string& part, const std::string& whole) {
    setText(view, partLabel, part);
    // The empty part leaves just the slash and the whole, such as /1,200.
    setText(view, wholeLabel, fraction("", whole));
    const Widget* second = find(view, wholeLabel);
    // Both texts are set by now, since the place of one label depends on the width of the other.
    // An anchor of 1 marks a right edge: the second label stays and the first moves.
    if (second && second->anchor().x == 1)
        placeBefore(view, partLabel, wholeLabel, 0);
    else
        placeAfter(view, wholeLabel, partLabel, 0);
}

void setProgress(Widget* view, std::string_view path, int64_t part, int64_t whole) {
    setPercent(view, path, percentOf(part, whole));
}

void setTextSizeAndOutline(Widget* view, std::string_view path, int64_t count) {
    constexpr int64_t FIVE_DIGITS = 10'000;
    constexpr float SMALL_FONT = 18;
    setNumber(view, path, count);
    auto* label = find<Text>(view, path);
    if (!label) return logLine("Text erorr !!!");
    label->setOutline({0, 0, 0}, 2);
    restoreFont(*label);
    // With an own size of 24, 9,999 keeps 24 and 10,000 gets 18; a label of 16 stays at 16 because
    // the smaller size wins.
    if (count >= FIVE_DIGITS || count <= -FIVE_DIGITS)
        label->setFontSize(std::min(label->fontSize(), SMALL_FONT));
}

void setTextProperty(
    Widget* view, std::string_view path, int64_t number, const std::string& picture, Size cell, char first) {
    auto* digits = find<NumberText>(view, path);
    if (!digits) return;
    // With '0' as the first character a minus has no cell, as it comes before the digits. Negative
    // numbers need a picture that begins at '-' or earlier.
    digits->setCells(picture, cell, first);
    digits->setString(std::to_string(number));
}

}  // namespace ui
