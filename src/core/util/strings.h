// Trimming, splitting, replacing and signing. Texts are bytes here: nothing decodes UTF-8. Any thread.
#pragma once
#include <array>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace StrUtils {

std::string ltrim(std::string_view text);
std::string rtrim(std::string_view text);
std::string trim(std::string_view text);
std::string toLower(std::string_view text);  // of the ASCII letters
int toInt(std::string_view text);  // the number that it begins with, else 0; cut to the range of int

// Mind the order. What was put in is not searched again; an empty placeholder changes nothing.
std::string ReplaceString(std::string_view text, std::string_view replacement, std::string_view placeholder);

// Appends the value of a placeholder. An empty one takes a blank of the rest with it where two would meet.
void putIn(std::string& text, std::string_view value, std::string_view& rest);

// The pieces are trimmed, and empty ones dropped.
std::vector<std::string> SplitString(std::string_view text, char delimiter, char secondDelimiter = 0);
std::vector<int> SplitStringToInt(std::string_view text);  // at "," and "|"

// What stands before the first separator and what stands behind it; empty when there is none.
std::vector<std::string> SplitAndDeleteString(std::string_view text, std::string_view separator);

std::string ToHex(std::span<const uint8_t> bytes);

// The signature of a data file, as the server and the index of downloads know it. Despite its name no MD5.
uint32_t contentHash(std::string_view bytes);
std::array<uint8_t, 4> Md5Sum(std::string_view bytes);  // the same, lowest byte first

}  // namespace StrUtils
