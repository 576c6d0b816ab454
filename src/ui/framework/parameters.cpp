/*
 * Cuts a window's parameter text into pieces once, when a Parameters is built, so that later reads
 * go by index. Each read passes through text(), which answers a wrong index with an empty string.
 */
#include "ui/framework/parameters.h"

#include <charconv>

#include "core/util/strings.h"

namespace ui {

std::vector<std::string> ParserString(std::string_view text, char separator) {
    std::vector<std::string> pieces;
    // The `<=` keeps an empty last piece: "a,,b" gives "a", "", "b", and "a," gives "a", "".
    for (size_t start = 0; !text.empty() && start <= text.size(); start += pieces.back().size() + 1)
        pieces.emplace_back(text.substr(start, text.find(separator, start) - start));
    return pieces;
}

Parameters::Parameters(std::string_view text, char separator) : pieces(ParserString(text, separator)) {}

std::string Parameters::text(int index) const {
    return index >= 0 && index < size() ? StrUtils::trim(pieces[index]) : "";
}

int Parameters::number(int index, int fallback) const {
    const std::string piece = text(index);
    // On failure or overflow from_chars leaves `fallback` as it was; "12abc" still gives 12.
    std::from_chars(piece.data(), piece.data() + piece.size(), fallback);
    return fallback;
}

TextAndNumber splitOffNumber(std::string_view parameter) {
    const size_t comma = parameter.rfind(',');
    const std::string tail = comma == parameter.npos ? "" : StrUtils::trim(parameter.substr(comma + 1));
    int number = 0;
    const auto [end, error] = std::from_chars(tail.data(), tail.data() + tail.size(), number);
    // The whole tail must be a number: "Rum, 5" gives "Rum" and 5, but "Rum, 5 kg" stays text, and
    // so does a text without a comma.
    if (error != std::errc() || end != tail.data() + tail.size()) return {StrUtils::trim(parameter)};
    return {StrUtils::trim(parameter.substr(0, comma)), number};
}

}  // namespace ui
