/*
 * Splits one widget's description into a name and words, and writes the words' values into a
 * Sketch. WidgetLine cuts the string into views of keys and values; applyWord looks a key up in
 * WORDS and runs its entry, which parses the value and stores it. A number that can't be read to
 * its end comes back as nullopt, which set turns into false. No state is kept between calls.
 */
#include "engine/scenefile/words.h"

#include <strings.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdlib>
#include <utility>

#include "engine/ui/theme.h"

namespace {

using Kind = Sketch::Kind;
using Value = std::string_view;

// Takes what stands before the separator off the text, and the separator too.
Value takeUntil(Value& text, char separator) {
    // With no separator, find gives npos and the size caps it: all is taken and nothing is left.
    // "tag=3" cut at '=' leaves "3"; "dim" leaves an empty value.
    const size_t end = std::min(text.find(separator), text.size());
    const Value taken = text.substr(0, end);
    text.remove_prefix(std::min(end + 1, text.size()));
    return taken;
}

// The number must fill the whole text: empty text, a leading plus, leftovers as in "3px" and
// values too large for the type give nullopt.
template <class Number, class... Base>
std::optional<Number> parse(Value text, Base... base) {
    Number number{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number, base...);
    if (error != std::errc() || end != text.data() + text.size()) return {};
    return number;
}

std::optional<float> real(Value text) {
    constexpr float LARGEST = 1e6;
    const std::string digits(text);
    char* end = nullptr;
    const float number = std::strtof(digits.c_str(), &end);
    const bool isNumber = !digits.empty() && end == digits.c_str() + digits.size();
    // False for NaN and infinity too, which strtof accepts as numbers.
    return isNumber && std::abs(number) <= LARGEST ? std::optional(number) : std::nullopt;
}

template <class Pair>
std::optional<Pair> pairOf(Value text, char separator) {
    // Initialised from left to right, so takeUntil has shortened the text before the second is
    // read. "3" leaves the second empty and fails; "3,4,5" fails at "4,5".
    const auto first = real(takeUntil(text, separator)), second = real(text);
    if (!first || !second) return {};
    return Pair{*first, *second};
}

// Each axis picks its own field: "50%,-20" sets share.x to 0.5 and units.y to -20, and the other
// two keep their defaults.
std::optional<Sketch::Place> placeOf(Value text) {
    Sketch::Place place;
    const auto read = [](Value number, float& units, float& share) {
        const bool isShare = number.ends_with('%');
        const auto value = real(number.substr(0, number.size() - isShare));
        if (value) (isShare ? share : units) = isShare ? *value / 100 : *value;
        return value.has_value();
    };
    if (!read(takeUntil(text, ','), place.units.x, place.share.x)) return {};
    if (!read(text, place.units.y, place.share.y)) return {};
    return place;
}

std::optional<Colour> colourOf(Value text) {
    const auto hex = parse<uint32_t>(text, 16);
    // The length decides, since parse takes shorter hex as well. Of eight digits the last two go
    // separately: 11223380 gives 0x112233 and 0x80.
    if (hex && text.size() == 6) return Colour::rgb(*hex);
    if (hex && text.size() == 8) return Colour::rgb(*hex >> 8, uint8_t(*hex));
    return theme::named(text);
}

// The casts need enums that number their values 0, 1, 2 in the order first, centre, last.
template <class Side>
std::optional<Side> sideOf(Value text, Value first, Value last) {
    if (text == first) return Side(0);
    if (text == "centre") return Side(1);
    if (text == last) return Side(2);
    return {};
}

// A value that failed to parse leaves the field as it was.
template <class Field>
bool set(std::optional<Field>& field, std::optional<Field> value) {
    if (value) field = value;
    return value.has_value();
}

template <class Field, class Given>
bool put(Field& field, Given value) {
    field = value;
    return true;
}

bool paint(Sketch& sketch, Colour face, Colour edge) {
    return put(sketch.fill, face) && put(sketch.border, edge);
}

// Flags demand an empty value, so "dim=1" is refused. main and danger write the same fields as
// fill and border, so the one applied last decides.
constexpr std::pair<Value, bool (*)(Sketch&, Value)> WORDS[] = {
    {"at", [](Sketch& s, Value v) { return set(s.place, placeOf(v)); }},
    {"anchor", [](Sketch& s, Value v) { return set(s.anchor, pairOf<Point>(v, ',')); }},
    {"z", [](Sketch& s, Value v) { return set(s.z, wholeNumber(v)); }},
    {"tag", [](Sketch& s, Value v) { return set(s.tag, wholeNumber(v)); }},
    {"opacity", [](Sketch& s, Value v) { return set(s.opacity, wholeNumber(v)); }},
    {"scale", [](Sketch& s, Value v) { return set(s.scale, real(v)); }},
    {"font", [](Sketch& s, Value v) { return set(s.fontSize, real(v)); }},
    {"percent", [](Sketch& s, Value v) { return set(s.percent, real(v)); }},
    {"gap", [](Sketch& s, Value v) { return set(s.gap, real(v)); }},
    {"pad", [](Sketch& s, Value v) { return set(s.pad, real(v)); }},
    {"fill", [](Sketch& s, Value v) { return set(s.fill, colourOf(v)); }},
    {"border", [](Sketch& s, Value v) { return set(s.border, colourOf(v)); }},
    {"colour", [](Sketch& s, Value v) { return set(s.colour, colourOf(v)); }},
    {"align", [](Sketch& s, Value v) { return set(s.align, sideOf<Align>(v, "left", "right")); }},
    {"valign",
        [](Sketch& s, Value v) { return set(s.verticalAlign, sideOf<VerticalAlign>(v, "top", "bottom")); }},
    {"kind", [](Sketch& s, Value v) { return set(s.kind, kindNamed(v)); }},
    {"picture", [](Sketch& s, Value v) { return put(s.picture, v); }},
    {"dimpicture", [](Sketch& s, Value v) { return put(s.dimPicture, v); }},
    {"plays", [](Sketch& s, Value v) { return put(s.plays, v); }},
    {"key", [](Sketch& s, Value v) { return put(s.key, v); }},
    {"text", [](Sketch& s, Value v) { return put(s.text, v); }},
    {"title", [](Sketch& s, Value v) { return put(s.title, v); }},
    {"touch", [](Sketch& s, Value v) { return v.empty() && put(s.touchable, true); }},
    {"notouch", [](Sketch& s, Value v) { return v.empty() && put(s.touchable, false); }},
    {"hidden", [](Sketch& s, Value v) { return v.empty() && put(s.hidden, true); }},
    {"dim", [](Sketch& s, Value v) { return v.empty() && put(s.dim, true); }},
    {"clip", [](Sketch& s, Value v) { return v.empty() && put(s.clip, true); }},
    {"horizontal", [](Sketch& s, Value v) { return v.empty() && put(s.horizontal, true); }},
    {"serif", [](Sketch& s, Value v) { return v.empty() && put(s.serif, true); }},
    {"slice", [](Sketch& s, Value v) { return v.empty() && put(s.slice, true); }},
    {"fits", [](Sketch& s, Value v) { return v.empty() && put(s.fits, true); }},
    {"column", [](Sketch& s, Value v) { return v.empty() && put(s.column, true); }},
    {"main", [](Sketch& s, Value v) { return v.empty() && paint(s, theme::MAIN, theme::GOLD); }},
    {"danger", [](Sketch& s, Value v) { return v.empty() && paint(s, theme::DANGER, theme::BRASS); }},
};

// Where one start begins with another, the longer stands first.
constexpr std::pair<Value, Kind> KINDS[] = {{"button", Kind::button}, {"b_", Kind::button},
    {"image", Kind::image}, {"label", Kind::text}, {"labe_", Kind::text}, {"textfield", Kind::textField},
    {"text", Kind::text}, {"panel", Kind::panel}, {"listview", Kind::list}, {"scrollview", Kind::scrollArea},
    {"checkbox", Kind::checkBox}, {"slider", Kind::slider}, {"progressbar", Kind::bar},
    {"loadingbar", Kind::bar}, {"node", Kind::node}, {"sprite", Kind::sprite},
    {"atlaslabel", Kind::numberText}};

}  // namespace

// After a closing quote the next blank yields an empty word, which the loop skips, as it does for
// doubled blanks. Without a closing quote the whole line becomes the name.
WidgetLine::WidgetLine(std::string_view line) {
    const bool isQuoted = line.starts_with('\'');
    line.remove_prefix(isQuoted);
    name = takeUntil(line, isQuoted ? '\'' : ' ');
    while (!line.empty()) {
        // These may hold blanks, so they must come last: in "text=Hi dim", dim is part of the
        // text.
        const bool runsToEnd = line.starts_with("text=") || line.starts_with("title=");
        Value word = runsToEnd ? std::exchange(line, {}) : takeUntil(line, ' ');
        if (word.empty()) continue;
        // Cuts at the first '=' only, so "text=a=b" keeps "a=b".
        const Value key = takeUntil(word, '=');
        words.push_back({key, word});
    }
}

// The first of repeated keys counts. A key alone gives an empty value, not nullopt.
std::optional<std::string_view> WidgetLine::valueOf(std::string_view key) const {
    const auto word = std::ranges::find(words, key, &Word::key);
    return word == words.end() ? std::nullopt : std::optional(word->value);
}

bool applyWord(Sketch& sketch, Word word) {
    for (const auto& [key, apply] : WORDS)
        if (key == word.key) return apply(sketch, word.value);
    // A size has no key of its own: "120x40" arrives as a key without a value, and is tried only
    // after the table has no match.
    return word.value.empty() && set(sketch.size, pairOf<Size>(word.key, 'x'));
}

// Ignores case, and the first match wins: "TextField_1" is a textField because that start stands
// before "text". The size check keeps strncasecmp from reading past the end of the view.
std::optional<Kind> kindNamed(std::string_view name) {
    for (const auto& [start, kind] : KINDS)
        if (name.size() >= start.size() && strncasecmp(name.data(), start.data(), start.size()) == 0)
            return kind;
    return {};
}

std::optional<int> wholeNumber(std::string_view text) {
    return parse<int>(text);
}
