/*
 * Byte-wise helpers that take views and hand back new strings. The trims share one set of white
 * space, and SplitString sends its pieces through trim, so SplitStringToInt parses numbers without
 * blanks around them. ReplaceString builds its result from left to right through putIn, which may
 * also shorten the text still to be searched. Md5Sum is contentHash laid out as four bytes.
 */
#include "core/util/strings.h"

#include <algorithm>
#include <charconv>
#include <climits>
#include <cstdlib>

namespace {

constexpr std::string_view WHITE_SPACE = " \t\n\v\f\r";

// What each byte of a block counts in contentHash: the powers of 33, falling to 1.
constexpr size_t HASH_BLOCK = 128;
constexpr auto HASH_WEIGHTS = [] {
    std::array<uint32_t, HASH_BLOCK> weights = {};
    uint32_t power = 1;
    // Runs from the last place to the first: 1 at 127, 33 at 126, 1089 at 125. The products wrap
    // modulo 2^32, just as the hash does.
    for (size_t at = HASH_BLOCK; at-- > 0; power *= 33) weights[at] = power;
    return weights;
}();

std::string_view withoutLeadingSpace(std::string_view text) {
    // In a text of blanks alone nothing is found, and npos would make substr throw. The min turns
    // it into size(), which gives an empty view.
    return text.substr(std::min(text.find_first_not_of(WHITE_SPACE), text.size()));
}

}  // namespace

std::string StrUtils::ltrim(std::string_view text) {
    return std::string(withoutLeadingSpace(text));
}

std::string StrUtils::rtrim(std::string_view text) {
    return std::string(text.substr(0, text.find_last_not_of(WHITE_SPACE) + 1));  // npos + 1 is 0
}

std::string StrUtils::trim(std::string_view text) {
    return rtrim(withoutLeadingSpace(text));
}

std::string StrUtils::toLower(std::string_view text) {
    std::string lower(text);
    for (char& letter : lower)
        if (letter >= 'A' && letter <= 'Z') letter += 'a' - 'A';
    return lower;
}

int StrUtils::toInt(std::string_view text) {
    // Most texts, such as the ids of all table rows, begin with their number and need no copy.
    if (int number; std::from_chars(text.data(), text.data() + text.size(), number).ec == std::errc())
        return number;
    // Reached when no number stands at the very start or it does not fit an int. strtoll skips
    // leading space and takes a plus sign: " +7" gives 7, "abc" gives 0, "3000000000" gives
    // INT_MAX. The copy supplies the closing zero.
    return std::clamp<long long>(std::strtoll(std::string(text).c_str(), nullptr, 10), INT_MIN, INT_MAX);
}

std::string StrUtils::ReplaceString(
    std::string_view text, std::string_view replacement, std::string_view placeholder) {
    if (placeholder.empty()) return std::string(text);
    std::string result;
    for (size_t at = text.find(placeholder); at != text.npos; at = text.find(placeholder)) {
        result.append(text.substr(0, at));
        // The placeholder must be gone before putIn runs, which looks for a blank at the very
        // front of the rest.
        text.remove_prefix(at + placeholder.size());
        putIn(result, replacement, text);
    }
    return result.append(text);
}

void StrUtils::putIn(std::string& text, std::string_view value, std::string_view& rest) {
    const bool standsAfterBlank = text.empty() || text.back() == ' ';
    // With "a {} b" and an empty value, text is "a " and rest is " b": one blank goes, and the
    // result is "a b".
    if (value.empty() && standsAfterBlank && rest.starts_with(' ')) rest.remove_prefix(1);
    text += value;
}

std::vector<std::string> StrUtils::SplitString(std::string_view text, char delimiter, char secondDelimiter) {
    // Without a second delimiter the first stands twice, as a 0 in the array would split at zero
    // bytes.
    const char delimiters[] = {delimiter, secondDelimiter ? secondDelimiter : delimiter};
    std::vector<std::string> pieces;
    for (size_t start = 0; start < text.size();) {
        const size_t end =
            std::min(text.find_first_of(delimiters, start, std::size(delimiters)), text.size());
        std::string piece = trim(text.substr(start, end - start));
        if (!piece.empty()) pieces.push_back(std::move(piece));
        start = end + 1;
    }
    return pieces;
}

std::vector<int> StrUtils::SplitStringToInt(std::string_view text) {
    std::vector<int> numbers;
    for (const std::string& piece : SplitString(text, ',', '|')) numbers.push_back(toInt(piece));
    return numbers;
}

std::vector<std::string> StrUtils::SplitAndDeleteString(std::string_view text, std::string_view separator) {
    const size_t at = text.find(separator);
    // The test for an empty text matters when the separator is empty too: find would then report
    // 0.
    if (text.empty() || at == text.npos) return {};
    return {std::string(text.substr(0, at)), std::string(text.substr(at + separator.size()))};
}

std::string StrUtils::ToHex(std::span<const uint8_t> bytes) {
    constexpr std::string_view DIGITS = "0123456789abcdef";
    std::string text;
    for (const uint8_t byte : bytes) text += {DIGITS[byte / 16], DIGITS[byte % 16]};
    return text;
}

uint32_t StrUtils::contentHash(std::string_view bytes) {
    uint32_t hash = 5381;
    // Every table is hashed at each start. Whole blocks give the same sum in a form that is vectorised.
    for (; bytes.size() >= HASH_BLOCK; bytes.remove_prefix(HASH_BLOCK)) {
        // This factor is 33^128, by which the earlier hash grows when 128 more bytes follow.
        hash *= HASH_WEIGHTS.front() * 33;
        for (size_t at = 0; at < HASH_BLOCK; ++at) hash += HASH_WEIGHTS[at] * uint8_t(bytes[at]);
    }
    // The last bytes, fewer than 128, go singly: "ab" gives (5381 * 33 + 97) * 33 + 98 = 5863208.
    for (const uint8_t byte : bytes) hash = hash * 33 + byte;
    return hash;
}

std::array<uint8_t, 4> StrUtils::Md5Sum(std::string_view bytes) {
    const uint32_t hash = contentHash(bytes);
    return {uint8_t(hash), uint8_t(hash >> 8), uint8_t(hash >> 16), uint8_t(hash >> 24)};
}
