/*
 * Looks a name up in the settings and then in the shipped file, which is read anew at each such
 * call.
 */
#include "core/deployment.h"

#include "engine/files/files.h"
#include "engine/files/json.h"
#include "engine/files/settings.h"

namespace {

bool isLoopback(std::string_view host) {
    // "localhost:8080" is cut to "localhost". With an "@" the real host stands behind that sign,
    // so such a text never counts as loopback.
    const std::string_view name = host.substr(0, host.find(':'));
    return (name == "127.0.0.1" || name == "localhost") && host.find('@') == host.npos;
}

}  // namespace

std::string deployment::value(std::string_view name) {
    // A stored value that is empty still hides the shipped one.
    if (settings().has(name)) return settings().getText(name);
    return json::getText(json::parse(files().readText("deployment.json")), name);
}

std::string deployment::webAddress(std::string_view hostSetting, std::string_view path) {
    const std::string host = value(hostSetting);
    if (host.empty()) return "";
    return (isLoopback(host) ? "http://" : "https://") + host + std::string(path);
}
