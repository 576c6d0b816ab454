// What the phone, or the desktop, does for the game.
#pragma once
#include <string>
#include <string_view>

namespace device {

int language();                           // 0 English to 22; English for a language without number
int languageOf(std::string_view locale);  // "de_DE.UTF-8", "zh-Hant"

void openAddress(const std::string& url);                        // in the browser; http and https only
void notify(const std::string& title, const std::string& text);  // any thread

}  // namespace device
