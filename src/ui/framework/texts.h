// Counting, cutting and checking UTF-8 texts. Nothing here cuts inside a character or reads past the end,
// whatever the bytes are.
#pragma once
#include <string>
#include <string_view>

namespace ui {

int my_strlen_utf8_c(std::string_view text);       // in characters
bool isChineseCharacterIn(std::string_view text);  // or any other that is not ASCII

// The bytes of the character there; 0 at the end.
int chatGetUtf8CharLen(std::string_view text, size_t at = 0);

// A longer text is cut and ends with "...".
std::string apostrophe(std::string_view text, int characters);
std::string apostrophe(std::string_view text, int ifChinese, int otherwise);

std::string_view firstCharacters(std::string_view text, int characters);
std::string_view firstBytes(std::string_view text, size_t bytes);  // the whole characters among them

// Of blanks alone, unlike StrUtils::trim. A text of nothing but blanks stays.
std::string_view TrimLeft(std::string_view text);
std::string_view TrimRight(std::string_view text);
std::string_view TrimAll(std::string_view text);

// In bytes. A range beyond the end gives the whole text, and is noted in "safestr_debug.txt".
std::string SafeSubStr(std::string_view text, size_t start, size_t length);

// Of what the player typed.
bool isNumber(std::string_view text);                 // digits only, or empty
bool illegal_character_check(std::string_view text);  // it holds a tag of mark-up
bool containsEmoji(std::string_view text);

// Mark-up for a plain text. The colour is written as in TEXT_COLOR_CODES.
std::string setTextUnderline(std::string_view text, std::string_view colour = "#FFFFFF");
std::string literally(std::string_view text);  // what another player wrote, so that no tag in it counts

}  // namespace ui
