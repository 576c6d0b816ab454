/*
 * Walks along lists of numbers without copying them: a function reads the number at the front of a
 * view, then skipPiece moves the view behind the next separator. The functions differ in what they
 * keep, such as the positive numbers, a fixed number of slots or the first two that are not 0.
 */
#include "data/number_lists.h"

#include <algorithm>
#include <charconv>

#include "core/util/strings.h"

namespace {

// Takes the piece up to the first of the separators off the front, and returns that separator; 0 at the end.
char skipPiece(std::string_view& text, std::string_view separators, size_t from = 0) {
    const size_t end = text.find_first_of(separators, from);
    const char separator = end == text.npos ? 0 : text[end];
    text.remove_prefix(separator ? end + 1 : text.size());
    return separator;
}

Enhancement takeEnhancement(std::string_view& text, bool endsAtDash) {
    Enhancement read;
    size_t changes = 0;
    for (size_t place = 0; place < read.values.size() && !text.empty(); ++place) {
        const int value = read.values[place] = my_atoi(text);
        if (value != 0 && changes < read.changed.size()) read.changed[changes++] = int(place);
        // A minus sign looks like the dash between the two halves, so for a negative value the
        // search starts behind it: in "-3,5" it starts at 1 and stops at the comma.
        const size_t behindSign = value < 0 ? text.find('-') + 1 : 0;
        if (skipPiece(text, ",-", behindSign) == '-' && endsAtDash) break;
    }
    return read;
}

}  // namespace

int my_atoi(std::string_view text) {
    text.remove_prefix(std::min(text.find_first_not_of(" \t"), text.size()));
    const char* end = text.data() + text.size();
    if (text.starts_with("0x") || text.starts_with("0X")) {
        // Read as unsigned so that all eight digits fit: "0xFFFFFFFF" gives -1. A number too large
        // for its type leaves the 0 in place, as from_chars then stores nothing.
        unsigned bits = 0;
        std::from_chars(text.data() + 2, end, bits, 16);
        return int(bits);
    }
    int number = 0;
    std::from_chars(text.data(), end, number);
    return number;
}

std::vector<int> positiveNumbers(std::string_view list) {
    std::vector<int> numbers;
    for (; !list.empty(); skipPiece(list, ","))
        if (const int number = StrUtils::toInt(list); number > 0) numbers.push_back(number);
    return numbers;
}

std::vector<int> numbersInSlots(std::string_view list, int slots) {
    std::vector<int> numbers(std::max(slots, 0));
    for (int& number : numbers) {
        number = StrUtils::toInt(list);
        skipPiece(list, ",");
    }
    return numbers;
}

std::array<NumberAt, 2> getNotZeroFromString(std::string_view list) {
    std::array<NumberAt, 2> found;
    auto next = found.begin();
    for (int position = 0; !list.empty() && next != found.end(); ++position, skipPiece(list, ","))
        if (const int value = StrUtils::toInt(list))
            *next++ = {value, position, std::string(list.substr(0, list.find(',')))};
    return found;
}

std::vector<int> GetEquipAttribute(std::string_view list) {
    constexpr size_t ATTRIBUTES = 5;
    std::vector<int> numbers;
    // Goes by the separator and not by emptiness, so a comma at the end still opens one more
    // piece: "1,2,3,4,5," gives six numbers.
    for (bool goesOn = !list.starts_with(','); goesOn; goesOn = skipPiece(list, ","))
        numbers.push_back(StrUtils::toInt(list));
    numbers.resize(std::max(numbers.size(), ATTRIBUTES));
    return numbers;
}

std::array<Enhancement, 2> get_ship_enhance_value_array_from_string(std::string_view text) {
    // Braces evaluate from left to right, which matters here: the first call takes its half off
    // the text and the second reads what is left.
    return {takeEnhancement(text, true), takeEnhancement(text, false)};
}
