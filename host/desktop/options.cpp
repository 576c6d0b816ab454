/*
 * Reads the arguments in one pass, with a table that leads from a word to the member it fills, and
 * cuts the host out of the server's URL.
 */
#include "host/desktop/options.h"

#include <map>

std::optional<Options> Options::parse(std::span<const char* const> arguments) {
    static const std::map<std::string, std::string Options::*> VALUES = {{"--server", &Options::server},
        {"--key", &Options::key}, {"--steps", &Options::steps}, {"--shots", &Options::shots},
        {"--data", &Options::data}};

    Options options;
    for (size_t at = 0; at < arguments.size(); ++at) {
        const std::string word = arguments[at];
        if (word == "--headless") {
            options.headless = true;
        } else if (word == "--sockets") {
            options.sockets = true;
        } else if (VALUES.contains(word) && ++at < arguments.size()) {
            // The condition has already moved on to the value, which is taken even if it begins
            // with dashes. A repeated word keeps its last value.
            options.*VALUES.at(word) = arguments[at];
        } else {
            return {};
        }
    }
    return options;
}

std::string Options::statusHost() const {
    constexpr std::string_view AFTER_SCHEME = "://";
    const size_t scheme = server.find(AFTER_SCHEME);
    const std::string rest = server.substr(scheme == server.npos ? 0 : scheme + AFTER_SCHEME.size());
    return rest.substr(0, rest.find('/'));
}
