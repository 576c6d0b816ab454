#include "engine/files/limits.h"

#include <algorithm>

bool Limit::take(std::string_view text) {
    if (text.size() > bytes) return false;
    // Before each value of json but the first stands one of these. Some in its texts are counted too.
    const size_t values = std::ranges::count_if(
        text, [](char mark) { return mark == ',' || mark == '[' || mark == '{' || mark == '<'; });
    if (values > elements) return false;
    bytes -= text.size();
    elements -= values;
    return true;
}
