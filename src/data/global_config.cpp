/*
 * Keeps the server's numbers in one map, which the static calls reach through getInstance. A later
 * reply overrides equal keys and leaves the others as they were.
 */
#include "data/global_config.h"

#include "wire/service.h"

int NRGlobalConfig::GetConfigValue(std::string_view key) {
    const auto& configs = getInstance().configs;
    const auto found = configs.find(key);
    return found == configs.end() ? 0 : found->second;
}

void NRGlobalConfig::AppendConfig(const std::string& key, int value) {
    getInstance().configs[key] = value;
}

void NRGlobalConfig::ParseGlobalConfigs(const wire::GetGlobalConfResult& reply) {
    for (const wire::GlobalConfig& entry : wire::list(reply.configs, reply.n_configs))
        if (entry.key) AppendConfig(entry.key, entry.value);
}
