/*
 * Turns an entry of the server list into what the player reads and sees. The region comes from the
 * server's name, while the sentence and the icon for its status both come from lookOf, so the two
 * agree. Sentences with a time in them, the maintenance notice included, are filled in by
 * withTime.
 */
#include "ui/screens/login/server_display.h"

#include "data/static/records/windows.h"
#include "ui/framework/widgets.h"

namespace {

constexpr std::pair<std::string_view, const char*> REGIONS[] = {
    {"ap", "TIP_START_SELECT_SERVER_AP"},
    {"eu", "TIP_START_SELECT_SERVER_EU"},
    {"na", "TIP_START_SELECT_SERVER_NA"},
    {"cn", "TIP_START_SELECT_SERVER_CN"},
};

struct StatusLook {
    const char* icon;  // a row of SDModulePath
    const char* text;
};

StatusLook lookOf(ServerStatus status) {
    switch (status) {
        case ServerStatus::ok: return {"NAVREL_ONLINE", "TIP_START_SERVER_STATUS_OPEN"};
        case ServerStatus::maintain: return {"NAVREL_MAINTAIN", "TIP_START_SERVER_STATUS_MAINTAIN"};
        // Whatever is neither ok nor maintain looks offline, closed servers among them.
        default: return {"NAVREL_OFFLINE", "TIP_START_SERVER_STATUS_CLOSE"};
    }
}

std::string withTime(std::string_view key, const std::string& time) {
    return ui::fill(ui::phrase(key), {{"[time]", time}});
}

}  // namespace

std::string regionName(const ServerInfo& server) {
    // Only an exact match counts: "eu" finds its phrase, "EU" gives the empty string.
    for (const auto& [code, key] : REGIONS)
        if (code == server.name) return ui::phrase(key);
    return "";
}

std::string statusText(const ServerInfo& server) {
    return withTime(lookOf(server.status).text, server.maintain_end);
}

std::string statusIcon(const ServerInfo& server) {
    return SDModulePath::row(lookOf(server.status).icon).path;
}

std::string maintenanceNotice(const std::string& end) {
    return withTime("TIP_START_SERVER_MAINTAIN", end);
}
