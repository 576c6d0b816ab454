// The numbers that the server sends after a login: fees, limits, switches of events. They outlive a logout
// and are overwritten key by key.
#pragma once
#include <map>
#include <string>
#include <string_view>

#include "core/singleton.h"

namespace wire {
struct GetGlobalConfResult;
}

class NRGlobalConfig : public SingletonPtr<NRGlobalConfig> {
public:
    static int GetConfigValue(std::string_view key);  // 0 when the server never sent it
    static void AppendConfig(const std::string& key, int value);

    void ParseGlobalConfigs(const wire::GetGlobalConfResult& reply);

private:
    std::map<std::string, int, std::less<>> configs;
};
