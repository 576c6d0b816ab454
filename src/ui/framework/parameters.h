// A window that is opened by its number may be given one text, with commas between its values:
//
//     UIManager::PushUI(_UI_COMMON_ITEM_DETAIL, ui::parameters(id, kind));
//     const ui::Parameters given(parameter);  ...  given.number(0), ThingKind(given.number(1))
#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

namespace ui {

// Empty pieces keep their places. An empty text has none.
std::vector<std::string> ParserString(std::string_view text, char separator = ',');

class Parameters {
public:
    explicit Parameters(std::string_view text, char separator = ',');

    int size() const { return int(pieces.size()); }

    std::string text(int index) const;              // trimmed; "" when it is missing
    int number(int index, int fallback = 0) const;  // the fallback when it is missing or no number

private:
    std::vector<std::string> pieces;
};

// A window parameter "text,5", whose text may hold commas itself. Without a number at its end all is text.
struct TextAndNumber {
    std::string text;
    int number = 0;
};

TextAndNumber splitOffNumber(std::string_view parameter);

// Of texts, numbers, flags and enumerators.
template <class... Values>
std::string parameters(const Values&... values) {
    const auto written = []<class Value>(const Value& value) {
        if constexpr (std::is_integral_v<Value> || std::is_enum_v<Value>)
            return std::to_string(int64_t(value));
        else
            return std::string(value);
    };
    return (("," + written(values)) + ...).substr(1);
}

}  // namespace ui
