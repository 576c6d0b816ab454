// What a push notification says of another player's find, ship or deal becomes links for the chat. Main
// thread only.
#pragma once
#include <string_view>

namespace Utils {

void ParseGCM(
    int type, std::string_view payload);  // an unknown type, or what is no json object, gives nothing

}  // namespace Utils
