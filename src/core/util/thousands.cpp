/*
 * Inserts commas into the whole part of a decimal text.
 */
#include "core/util/thousands.h"

#include <algorithm>

std::string inThousands(std::string decimal) {
    constexpr size_t GROUP = 3;
    const size_t first = decimal.starts_with('-') ? 1 : 0;
    // Going from the right keeps the smaller positions valid. "-123" stays as it is.
    for (size_t end = std::min(decimal.find('.'), decimal.size()); end > first + GROUP; end -= GROUP)
        decimal.insert(end - GROUP, 1, ',');
    return decimal;
}

std::string inThousands(int64_t number) {
    return inThousands(std::to_string(number));
}
