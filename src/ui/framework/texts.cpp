/*
 * Works on UTF-8 texts byte by byte and relies on one property of that encoding: each byte of a
 * character after its first has the top bits 10. Counting and cutting ask continuesCharacter where
 * a character starts, while the emoji search and the length of one character let nextCharacter
 * decode. The cutters hand back views into the caller's text, which must outlive them; what adds
 * dots or mark-up returns a string of its own. The one state kept is the log file that SafeSubStr
 * writes.
 */
#include "ui/framework/texts.h"

#include <algorithm>

#include "core/crypt.h"
#include "engine/files/files.h"
#include "engine/text/markup.h"
#include "engine/text/utf8.h"

namespace ui {

namespace {

// The mask keeps the two top bits: 0xA9, the second byte of "é", gives 0x80, while its first byte
// 0xC3 gives 0xC0 and an ASCII letter 0x00 or 0x40.
bool continuesCharacter(char byte) {
    return (byte & 0xC0) == 0x80;
}

bool isEmoji(char32_t character) {
    constexpr std::pair<char32_t, char32_t> RANGES[] = {
        {0x20E3, 0x20E3},    // key caps
        {0x231A, 0x231B},    // watch and hourglass
        {0x23E9, 0x23FA},    // a player's controls
        {0x2600, 0x27BF},    // symbols and dingbats
        {0x2B00, 0x2BFF},    // arrows and stars
        {0xFE0F, 0xFE0F},    // makes a picture of what stands before it
        {0x1F000, 0x1FAFF},  // faces, things and flags
    };
    return std::ranges::any_of(
        RANGES, [character](auto range) { return character >= range.first && character <= range.second; });
}

// The file holds the latest few.
void SafeSubstrDebug(std::string_view text, size_t start, size_t length) {
    // Base64 holds no blank, so the blanks counted are those after "str". At seven the file starts
    // anew with the next entry, which bounds its size.
    constexpr int MOST_ENTRIES = 7;  // each has one blank
    const std::string path = files().writableFolder() + "safestr_debug.txt";
    std::string entries = files().readText(path);
    if (std::ranges::count(entries, ' ') >= MOST_ENTRIES) entries.clear();
    entries += "str " + std::to_string(start) + "->" + std::to_string(length) + "->" +
               base64_encode({reinterpret_cast<const uint8_t*>(text.data()), text.size()});
    files().replace(path, entries);
}

}  // namespace

// "aé" has three bytes, one of which continues a character, so the result is 2.
int my_strlen_utf8_c(std::string_view text) {
    return int(text.size() - std::ranges::count_if(text, continuesCharacter));
}

int chatGetUtf8CharLen(std::string_view text, size_t at) {
    if (at >= text.size()) return 0;
    size_t end = at;
    nextCharacter(text, end);
    return int(end - at);
}

bool isChineseCharacterIn(std::string_view text) {
    return std::ranges::any_of(text, [](unsigned char byte) { return byte >= 130; });
}

// The dots come on top of the count: "Hello" with 3 gives "Hel...", six characters. A text of
// exactly that length stays as it is.
std::string apostrophe(std::string_view text, int characters) {
    const std::string_view start = firstCharacters(text, characters);
    return std::string(start) + (start.size() < text.size() ? "..." : "");
}

// One character beyond ASCII anywhere in the text selects the first limit for all of it.
std::string apostrophe(std::string_view text, int ifChinese, int otherwise) {
    return apostrophe(text, isChineseCharacterIn(text) ? ifChinese : otherwise);
}

std::string_view firstCharacters(std::string_view text, int characters) {
    // The count drops only where a character starts, and the cut falls at the first start for
    // which none is left. "aéb" with 2 passes "a" and "é" and is cut before "b", after three
    // bytes. Zero or less cuts at the first start.
    for (size_t at = 0; at < text.size(); ++at)
        if (!continuesCharacter(text[at]) && characters-- <= 0) return text.substr(0, at);
    return text;
}

std::string_view firstBytes(std::string_view text, size_t bytes) {
    while (bytes > 0 && bytes < text.size() && continuesCharacter(text[bytes])) --bytes;
    return text.substr(0, bytes);
}

std::string_view TrimLeft(std::string_view text) {
    const size_t first = text.find_first_not_of(' ');
    return first == text.npos ? text : text.substr(first);
}

std::string_view TrimRight(std::string_view text) {
    const size_t last = text.find_last_not_of(' ');
    return last == text.npos ? text : text.substr(0, last + 1);
}

std::string_view TrimAll(std::string_view text) {
    return TrimRight(TrimLeft(text));
}

std::string SafeSubStr(std::string_view text, size_t start, size_t length) {
    // The order matters: only once start is known to lie within the text can the unsigned
    // subtraction not wrap. Adding start and length instead could overflow for huge values. With
    // five bytes, 3 and 2 fit, but 3 and 3 give the whole text.
    if (start <= text.size() && length <= text.size() - start) return std::string(text.substr(start, length));
    SafeSubstrDebug(text, start, length);
    return std::string(text);
}

bool isNumber(std::string_view text) {
    return text.find_first_not_of("0123456789") == text.npos;
}

bool illegal_character_check(std::string_view text) {
    constexpr std::string_view TAGS[] = {"<html>", "</html>", "<font>", "</font>"};
    return std::ranges::any_of(TAGS, [text](std::string_view tag) { return text.find(tag) != text.npos; });
}

bool containsEmoji(std::string_view text) {
    // The loop has no step of its own, since nextCharacter moves the position on.
    for (size_t at = 0; at < text.size();)
        if (isEmoji(nextCharacter(text, at))) return true;
    return false;
}

std::string setTextUnderline(std::string_view text, std::string_view colour) {
    return "<html><u ><font color='" + std::string(colour) + "'>" + markup::escape(text) +
           "</font></u></html>";
}

std::string literally(std::string_view text) {
    return text.find('<') == text.npos ? std::string(text) : "<html>" + markup::escape(text) + "</html>";
}

}  // namespace ui
