#include "ui/framework/parameters.h"

#include <charconv>

#include "app/util/strings.h"

namespace ui {

namespace {

template <class Number>
Number leadingNumber(const std::string& text, Number fallback) {
    std::from_chars(text.data(), text.data() + text.size(), fallback);
    return fallback;
}

}  // namespace

std::vector<std::string> ParserString(std::string_view text, char separator) {
    std::vector<std::string> pieces;
    for (size_t start = 0; !text.empty() && start <= text.size(); start += pieces.back().size() + 1)
        pieces.emplace_back(text.substr(start, text.find(separator, start) - start));
    return pieces;
}

Parameters::Parameters(std::string_view text, char separator) : pieces(ParserString(text, separator)) {}

std::string Parameters::text(int index) const {
    return index >= 0 && index < size() ? StrUtils::trim(pieces[index]) : "";
}

int Parameters::number(int index, int fallback) const {
    return leadingNumber(text(index), fallback);
}

int64_t Parameters::amount(int index) const {
    return leadingNumber<int64_t>(text(index), 0);
}

}  // namespace ui
