// English and the two Chinese scripts have columns of their own in the text tables. Every other language has
// files of its own, marked with its code.
#pragma once
#include <string_view>

#include "core/platform/utils.h"

// "fr", "es-ES" ...; empty for those three and for an unknown number.
std::string_view GetLangCodeStr(int language);

bool hasTextsOfItsOwn(int language);  // a file of the interface's texts, which players have translated
