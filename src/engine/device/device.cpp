/*
 * Turns a locale into the game's language number, and passes addresses and notifications on to the
 * Java side or the desktop. language() takes the locale from Java or else from the environment,
 * and languageOf() does the rest without asking the system.
 */
#include "engine/device/device.h"

#include <SDL.h>

#include <algorithm>
#include <cstdlib>

#include "engine/core/log.h"
#include "engine/java/java.h"

namespace {

constexpr int ENGLISH = 0, SIMPLIFIED_CHINESE = 1, NORWEGIAN = 13, TRADITIONAL_CHINESE = 19;

// By number.
constexpr std::string_view LANGUAGE_CODES[] = {"en", "zh", "fr", "it", "de", "es", "nl", "ru", "ko", "ja",
    "hu", "pt", "ar", "no", "pl", "tr", "uk", "ro", "bg", "zh", "ms", "vi", "th"};

bool isTraditional(std::string_view locale) {
    const auto names = [locale](std::string_view part) { return locale.find(part) != locale.npos; };
    // The script outranks the region: "zh-Hans-HK" is simplified, "zh_TW" traditional.
    return !names("Hans") && (names("Hant") || names("TW") || names("HK") || names("MO"));
}

std::string desktopLocale() {
    // The first that is set and not empty wins, in the order of precedence POSIX gives them.
    for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"})
        if (const char* value = std::getenv(variable); value && *value) return value;
    return "";
}

bool hasDesktop() {
    const char* driver = SDL_GetCurrentVideoDriver();
    return driver && driver != std::string_view("dummy") && driver != std::string_view("offscreen");
}

}  // namespace

namespace device {

int language() {
    return languageOf(java().locale().value_or(desktopLocale()));
}

int languageOf(std::string_view locale) {
    // "de_DE.UTF-8" gives "de", the fifth entry and so 4. Without a separator the whole text is
    // the code.
    const std::string_view code = locale.substr(0, locale.find_first_of("_-.@"));
    if (code == "zh") return isTraditional(locale) ? TRADITIONAL_CHINESE : SIMPLIFIED_CHINESE;
    if (code == "nb" || code == "nn") return NORWEGIAN;
    // "zh" stands twice in the list, but has been dealt with above. A locale such as "C" is not in
    // it and becomes English.
    const auto found = std::ranges::find(LANGUAGE_CODES, code);
    return found == std::end(LANGUAGE_CODES) ? ENGLISH : int(found - LANGUAGE_CODES);
}

void openAddress(const std::string& url) {
    if (!url.starts_with("https://") && !url.starts_with("http://"))
        return logLine("Not a web address: %s", url.c_str());
    if (java().callStatic("OpenURL", "(Ljava/lang/String;)V", url)) return;
    if (!hasDesktop() || SDL_OpenURL(url.c_str()) != 0) logLine("No browser for %s", url.c_str());
}

void notify(const std::string& title, const std::string& text) {
    java().callActivity("PushNotification", "(Ljava/lang/String;Ljava/lang/String;)V", title, text);
}

}  // namespace device
