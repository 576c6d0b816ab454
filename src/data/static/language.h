// The game's language numbers, as Utils::getLanguage gives them. Three languages have columns of their own
// in the text tables; every other has files of its own, marked with its code.
#pragma once
#include <string_view>

inline constexpr int LANGUAGE_ENGLISH = 0;
inline constexpr int LANGUAGE_SIMPLIFIED_CHINESE = 1;
inline constexpr int LANGUAGE_TRADITIONAL_CHINESE = 19;

// "fr", "es-ES" ...; empty for the three above and for an unknown number.
std::string_view GetLangCodeStr(int language);
