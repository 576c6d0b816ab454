// Small rules that many screens share: levels, the keys of stored values, sailing days, weights. Main thread
// only.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>

#include "core/things.h"

// Whose a stored value is. Without a session a player's is the server's, and without a server the device's.
enum class Scope { device, server, player };

namespace DataUtils {

inline std::string SafeString(const char* text) {
    return text ? text : "";
}

// Levels count from 1. That of experience ends at the server's "max_player_level".
int GetExpLevel(int64_t exp);
int GetFameLevel(int64_t fame);
// The total at which a level begins; beyond the table, that of its last level.
int64_t GetLevelExp(int level);
int64_t GetLevelFame(int level);

// The device's settings. The setters flush.
std::string GetUserDefaultPrefix(std::string_view key, Scope scope);  // the full key
std::string GetStringForKey(std::string_view key, std::string_view fallback, Scope scope);
int GetIntForKey(std::string_view key, int fallback, Scope scope);
bool GetBoolForKey(std::string_view key, bool fallback, Scope scope);
void SetStringForKey(std::string_view key, std::string_view value, Scope scope);
void SetIntForKey(std::string_view key, int value, Scope scope);
void SetBoolForKey(std::string_view key, bool value, Scope scope);

// A secret, wrapped for the settings, and back. Empty when that fails.
std::string GetEncryptedPasswordHex(const std::string& text);
std::string GetStringFromEncryptedHex(const std::string& wrapped);

// At the fleet's speed. 0 when it has none, or there is no route.
int GetSailRoadDaysBetweenCities(int fromCityId, int toCityId);
int GetSailRoadDays(int toCityId);                        // from the current city
bool CouldAutoSailBetween(int fromCityId, int toCityId);  // the supplies last that long

float GetItemWeight(int id, ThingKind kind);  // of one piece

}  // namespace DataUtils
