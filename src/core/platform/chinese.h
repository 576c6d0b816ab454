// Chinese, in either script, has three bytes to a character and its own way to write a discount.
#pragma once
#include "core/platform/utils.h"

inline bool isChinese(int language = Utils::getLanguage()) {
    return language == LANGUAGE_SIMPLIFIED_CHINESE || language == LANGUAGE_TRADITIONAL_CHINESE;
}
