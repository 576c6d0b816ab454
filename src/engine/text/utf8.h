// Walking a text by its characters.
#pragma once
#include <string_view>

// The character at `at`, which moves past it. A byte that starts no character reads as U+FFFD.
inline char32_t nextCharacter(std::string_view text, size_t& at) {
    constexpr char32_t BROKEN = 0xFFFD;
    const auto lead = static_cast<unsigned char>(text[at++]);
    if (lead < 0x80) return lead;
    if (lead < 0xC2 || lead > 0xF4) return BROKEN;

    int more = lead < 0xE0 ? 1 : lead < 0xF0 ? 2 : 3;
    char32_t character = lead & (0x3F >> more);
    for (; more > 0; --more) {
        if (at == text.size() || (text[at] & 0xC0) != 0x80) return BROKEN;
        character = character << 6 | (text[at++] & 0x3F);
    }
    return character <= 0x10FFFF ? character : BROKEN;
}

// Scripts that are written without blanks, and boxes.
inline bool standsAlone(char32_t character) {
    return character >= 0x2E80 && !(character >= 0xAC00 && character <= 0xD7AF);
}
