#include "data/static/language.h"

#include <iterator>

std::string_view GetLangCodeStr(int language) {
    static constexpr std::string_view CODES[] = {"", "", "fr", "it", "de", "es-ES", "nl", "ru", "ko", "ja",
        "hu", "pt-PT", "ar", "no", "pl", "tr", "uk", "ro", "bg", "", "ms", "vi", "th"};
    return language >= 0 && language < std::ssize(CODES) ? CODES[language] : "";
}
