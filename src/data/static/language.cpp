/*
 * Turns a language number into its code through a table read by position, and uses that code to
 * find out whether a dictionary file for the language exists.
 */
#include "data/static/language.h"

#include <iterator>

#include "engine/files/files.h"

std::string_view GetLangCodeStr(int language) {
    // The number is the index, so 2 gives "fr" and 22 gives "th". The empty places 0, 1 and 19
    // hold the later codes in position.
    static constexpr std::string_view CODES[] = {"", "", "fr", "it", "de", "es-ES", "nl", "ru", "ko", "ja",
        "hu", "pt-PT", "ar", "no", "pl", "tr", "uk", "ro", "bg", "", "ms", "vi", "th"};
    return language >= 0 && language < std::ssize(CODES) ? CODES[language] : "";
}

bool hasTextsOfItsOwn(int language) {
    const std::string code(GetLangCodeStr(language));
    // An empty code ends the test before any file is looked for. Number 4 asks for
    // "StaticData/SDLangDict.de.json".
    return !code.empty() && files().exists("StaticData/SDLangDict." + code + ".json");
}
