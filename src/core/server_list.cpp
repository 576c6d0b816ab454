/*
 * Fetches the status page, turns its zones into the list and settles which of them is selected.
 * Each way of asking ends in fetchList, whose answer goes to OnServerListResponse. There takeList
 * has to replace the list before SelectServerBySettings searches it, and only then are the
 * listeners told. The choice is remembered in the settings by name and by position, and the name
 * is tried first.
 */
#include "core/server_list.h"

#include <algorithm>
#include <cstdlib>
#include <ctime>

#include "core/deployment.h"
#include "core/doors/reconnection.h"
#include "core/doors/session.h"
#include "core/events.h"
#include "core/platform/utils.h"
#include "core/util/hashes.h"
#include "engine/core/log.h"
#include "engine/files/json.h"
#include "engine/files/limits.h"
#include "engine/files/settings.h"
#include "engine/http/http.h"
#include "ui/framework/window_manager.h"

namespace {

constexpr const char* NAME_KEY = "local_server_index_select_by_name_ap_na_eu";
constexpr const char* POSITION_KEY = "server_local_index";
constexpr int HTTP_OK = 200;

// With backup and version 120 this gives "/status.php?useback=1&os_type=1&version=120".
std::string statusPath(bool backup) {
    return std::string("/status.php?") + (backup ? "useback=1&" : "") +
           "os_type=" + std::to_string(Utils::GetOSType()) +
           "&version=" + std::to_string(Utils::getIntVersionCode());
}

// Any word but the two known ones counts as closed, so an unfamiliar status never makes a zone the
// open one that SelectServerBySettings falls back on.
ServerStatus statusOf(std::string_view text) {
    if (text == "ok") return ServerStatus::ok;
    return text == "maintain" ? ServerStatus::maintain : ServerStatus::closed;
}

std::string localDate(std::time_t seconds) {
    std::tm local;
    if (!localtime_r(&seconds, &local)) return "";
    char text[32];
    // strftime returns the number of characters written, which becomes the length of the string:
    // 16 for "2024/12/31 23:59".
    return {text, std::strftime(text, sizeof text, "%Y/%m/%d %H:%M", &local)};
}

ServerInfo readZone(const json::Value& zone, int position) {
    // The page gives the seconds as a text; one that does not begin with a number gives 0.
    const int64_t maintainEnd = std::strtoll(json::getText(zone, "maintain_end").c_str(), nullptr, 10);
    return {
        .position = position,
        .name = json::getText(zone, "name"),
        .host = json::getText(zone, "host"),
        .port = json::getInt(zone, "port"),
        .chat = json::getText(zone, "chat"),
        .chat_port = json::getInt(zone, "chat_port"),
        .api = json::getText(zone, "api"),
        .status = statusOf(json::getText(zone, "status")),
        .maintain_end = localDate(maintainEnd),
        .maintainEndSeconds = maintainEnd,
    };
}

}  // namespace

// The pointer leads to the manager's one stored copy. Do not keep it across setSelectedServer,
// which overwrites or empties that copy.
const ServerInfo* ServerManager::CurSelectedServer() {
    const auto& selected = getInstance().selected;
    return selected ? &*selected : nullptr;
}

int ServerManager::getClientVersion() {
    return getInstance().clientVersion;
}

int ServerManager::getServerUrlHash() {
    const ServerInfo* server = CurSelectedServer();
    // Only the host counts, so zones that share a host share the hash, whatever their ports.
    return server ? StrHash::SDBMHash(server->host) : 0;
}

// Of several zones with one name the first is found. The pointer leads into the list and is valid
// only until the list changes.
const ServerInfo* ServerManager::GetServerByName(std::string_view name) const {
    const auto found = std::ranges::find(list, name, &ServerInfo::name);
    return found == list.end() ? nullptr : &*found;
}

void ServerManager::AddServer(ServerInfo server) {
    list.push_back(std::move(server));
}

void ServerManager::RemoveServerByName(std::string_view name) {
    // The list is contiguous, so the distance from its first element is the index to erase. The
    // zones behind it move up but keep their position numbers.
    if (const ServerInfo* server = GetServerByName(name)) list.erase(list.begin() + (server - list.data()));
}

void ServerManager::ClearServer() {
    list.clear();
}

void ServerManager::setSelectedServer(const ServerInfo* server) {
    // The copy is made before the old selection is replaced, so the argument may be the pointer
    // that CurSelectedServer returned.
    getInstance().selected = server ? std::optional(*server) : std::nullopt;
}

void ServerManager::RequestServerList(bool backup) {
    // Opened here once and closed in fetchList, so every branch below has to end there, or the
    // window would stay.
    UIManager::OpenIGLoading();
    if (Utils::GetCountryCode() == "CN") return TestGoogle(backup);
    RequestNormalServerList(backup);
}

void ServerManager::TestGoogle(bool backup) {
    const auto OnGoogleResponse = [this, backup](const HttpResponse& response) {
        // Any code but 200, including that of no answer, leads to the CN page. The backup wish is
        // carried along to either page.
        if (response.code == HTTP_OK) return RequestNormalServerList(backup);
        RequestCNServerList(backup);
    };
    http().send(*asker, {.address = deployment::webAddress(deployment::PROBE_HOST, "/")}, OnGoogleResponse);
}

void ServerManager::RequestNormalServerList(bool backup) {
    fetchList(deployment::webAddress(deployment::STATUS_HOST, statusPath(backup)), "log_test");
}

// That host speaks plain HTTP only.
void ServerManager::RequestCNServerList(bool backup) {
    const std::string host = deployment::value(deployment::CN_STATUS_HOST);
    fetchList(host.empty() ? "" : "http://" + host + ":8082" + statusPath(backup), "status2");
}

void ServerManager::fetchList(const std::string& address, const char* tag) {
    http().send(*asker, {.address = address, .tag = tag}, [this](const HttpResponse& response) {
        // Closed before the answer is looked at, whatever the code, so that the loading window is
        // gone when OnServerListResponse opens the dialog.
        UIManager::CloseIGLoading();
        Utils::TrackKeyValues("SPECIAL_LOOP", "status_", std::to_string(response.code));
        OnServerListResponse(response.code, response.body);
    });
}

void ServerManager::OnServerListResponse(int code, std::string_view body) {
    // A body that the limit refuses is treated like no answer: the dialog opens, and list and
    // selection stay as they were.
    if (Limit limit = limits::FETCHED; code == HttpResponse::NO_ANSWER || !limit.take(body)) {
        UIManager::PushUI(_UI_RECONNECT, "IDS_FETCH_SERVER_LIST_FAIL");
        return;
    }
    // Only a 200 brings a new list. With another code, such as 404, the body is ignored and the
    // selection is made again from the list at hand.
    if (code == HTTP_OK && !takeList(body)) return;
    SelectServerBySettings();
    NREventManager::PushEvent(EVT_SERVER_LIST_RECEIVED);
}

bool ServerManager::takeList(std::string_view body) {
    logLine("server config:%s", std::string(body).c_str());
    const json::Document page = json::parse(body);
    // Checked before anything is changed, so a body that is no JSON object leaves the earlier
    // list, version and default zone in place.
    if (!page.IsObject()) return false;
    clientVersion = json::getInt(page, "version");
    // The earlier default is the fallback, so a page that does not name one keeps it.
    defaultZoneName = json::getText(page, "default_zone_name", defaultZoneName);
    ClearServer();
    // The size is read before the zone is added, and the list has just been emptied, so positions
    // run 1, 2, 3.
    for (const json::Value& zone : json::getArray(page, "zones")) AddServer(readZone(zone, list.size() + 1));
    return true;
}

// The zone that the player chose may have another name by now, or be gone, and the page's default may not be
// on its list. An open zone lets him in all the same.
void ServerManager::SelectServerBySettings() {
    // Four attempts in falling order: the remembered name, the remembered position, the page's
    // default, the first open zone. Whichever finds a zone goes through SelectServerByName, which
    // remembers its name for the next time.
    const std::string name = getServerLocalSaveStrIndex();
    if (!name.empty() && GetServerByName(name)) return SelectServerByName(name);
    const int position = getServerLocalSaveIndex();
    // Positions count from 1 and indexes from 0: with five zones, position 5 gives index 4.
    // Position 0 is raised to the first zone, and 6 falls through to the default.
    if (position >= 0 && position <= std::ssize(list)) return SelectServerByIndex(std::max(position - 1, 0));
    if (GetServerByName(defaultZoneName)) return SelectServerByName(defaultZoneName);
    if (name.empty() && position < 0 && defaultZoneName.empty()) return;  // there was none to replace
    const auto open = std::ranges::find(list, ServerStatus::ok, &ServerInfo::status);
    SelectServerByName(open != list.end() ? open->name : "");
}

void ServerManager::SelectServerByName(const std::string& name) {
    const ServerInfo* server = GetServerByName(name);
    // An unknown name clears the selection but leaves the remembered name, and no event follows.
    // For a known one the selection is set and saved before the event, so listeners already find
    // the new zone.
    setSelectedServer(server);
    if (!server) return;
    settings().setText(NAME_KEY, server->name);
    settings().flush();
    NREventManager::PushEvent(EVT_SERVER_SELECTED);
}

void ServerManager::SelectServerByIndex(int index) {
    if (index < 0 || index >= std::ssize(list)) return logLine("Error index when select server");
    // Stored before the call below, whose flush then follows both the position and the name.
    settings().setInt(POSITION_KEY, list[index].position);
    SelectServerByName(list[index].name);
}

std::string ServerManager::getServerLocalSaveStrIndex() {
    return settings().getText(NAME_KEY);
}

int ServerManager::getServerLocalSaveIndex() {
    return settings().getInt(POSITION_KEY, -1);
}
