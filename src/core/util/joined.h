// Writes a list as one text: joined(goods, getGoodsName) gives "Wine, Olives, Salt".
#pragma once
#include <string>
#include <string_view>

template <class Values, class TextOf>
std::string joined(const Values& values, TextOf textOf, std::string_view separator = ", ") {
    std::string text;
    for (const auto& value : values) {
        if (!text.empty()) text += separator;
        text += textOf(value);
    }
    return text;
}
