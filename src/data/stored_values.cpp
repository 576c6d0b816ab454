/*
 * Keeps settings under keys that tell servers and players apart. Getters and setters build the
 * full key with the same function, so a value must be read with the scope it was written with. All
 * setters end in SetStringForKey, which flushes at once.
 */
#include "core/crypt.h"
#include "core/server_list.h"
#include "core/shared_context.h"
#include "data/data_utils.h"
#include "engine/files/settings.h"

std::string DataUtils::GetUserDefaultPrefix(std::string_view key, Scope scope) {
    const int server = scope == Scope::device ? 0 : ServerManager::getServerUrlHash();
    // With a server hash of 7, user 12 and character 3, the key "STAGELEVEL" of a player becomes
    // "v7_12_3_STAGELEVEL". Without a session it is "v7_STAGELEVEL", and with a hash of 0 the bare
    // key, as for the device.
    if (server == 0) return std::string(key);
    std::string prefix = "v" + std::to_string(server) + "_";
    if (const auto& session = netContext().session; session && scope == Scope::player)
        prefix += std::to_string(session->userId) + "_" + std::to_string(session->characterId) + "_";
    return prefix.append(key);
}

std::string DataUtils::GetStringForKey(std::string_view key, std::string_view fallback, Scope scope) {
    return settings().getText(GetUserDefaultPrefix(key, scope), fallback);
}

int DataUtils::GetIntForKey(std::string_view key, int fallback, Scope scope) {
    return settings().getInt(GetUserDefaultPrefix(key, scope), fallback);
}

bool DataUtils::GetBoolForKey(std::string_view key, bool fallback, Scope scope) {
    return settings().getBool(GetUserDefaultPrefix(key, scope), fallback);
}

void DataUtils::SetStringForKey(std::string_view key, std::string_view value, Scope scope) {
    settings().setText(GetUserDefaultPrefix(key, scope), value);
    settings().flush();
}

void DataUtils::SetIntForKey(std::string_view key, int value, Scope scope) {
    SetStringForKey(key, std::to_string(value), scope);
}

void DataUtils::SetBoolForKey(std::string_view key, bool value, Scope scope) {
    SetIntForKey(key, value, scope);
}

std::string DataUtils::GetEncryptedPasswordHex(const std::string& text) {
    // A failure gives "", which callers cannot tell from an empty result.
    return getEncryptedPasswordHex(text).value_or("");
}

std::string DataUtils::GetStringFromEncryptedHex(const std::string& wrapped) {
    return getStringFromEncryptedHex(wrapped).value_or("");
}
