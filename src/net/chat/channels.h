// The names of the chat channels. Each is empty while the player has no such channel.
#pragma once
#include <string>

inline constexpr const char* PUBLIC_CHANNEL = "#navrel";
inline constexpr const char* CHINESE_CHANNEL = "#navrel_zh";

// The channels that follow the player: he is in one of each kind at most.
enum class E_CHANNEL_TYPE { city = 2, sea = 3, guild = 4 };
inline constexpr E_CHANNEL_TYPE FOLLOWING_CHANNELS[] = {
    E_CHANNEL_TYPE::city, E_CHANNEL_TYPE::sea, E_CHANNEL_TYPE::guild};

std::string GetLangChannel();
std::string GetCountryChannel();
std::string currentChannel(E_CHANNEL_TYPE type);  // where he belongs now
bool isChannelOf(E_CHANNEL_TYPE type, const std::string& name);
