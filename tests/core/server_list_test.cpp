/*
 * Checks how the client asks for its list of zones, reads it and chooses one. The answer to a
 * request arrives in a later frame and ends in OnServerListResponse, which fills the list, selects
 * a zone and pushes EVT_SERVER_LIST_RECEIVED; several tests hand it a page directly. The choice
 * rests on settings that outlast a restart. The selected zone and the player in turn shape the
 * keys under which other values are stored.
 */
#include "core/server_list.h"

#include "core/doors/reconnection.h"
#include "core/doors/session.h"
#include "core/shared_context.h"
#include "data/data_utils.h"
#include "engine/files/settings.h"
#include "engine/http/http.h"
#include "engine/java/java.h"
#include "host/practice/server.h"
#include "support/game_test.h"
#include "ui/framework/window_manager.h"

namespace {

constexpr const char* NAME_KEY = "local_server_index_select_by_name_ap_na_eu";

// East is complete. West leaves fields out and gives its time as text. Odd has a number for its
// host, a text for its port and a time too large for 64 bits. The last entry is no object, yet it
// takes a place in the list, so there are four zones.
constexpr const char* PAGE = R"({"version": 12, "default_zone_name": "West", "zones": [
    {"name": "East", "host": "abc", "port": 1, "chat": "c", "chat_port": 2, "api": "a", "status": "ok"},
    {"name": "West", "host": "w", "status": "maintain", "maintain_end": "4102444800"},
    {"name": "Odd", "host": 5, "port": "80", "status": "Maintain", "maintain_end": "99999999999999999999"},
    7]})";

class ServerList : public GameTest {
protected:
    static ServerManager& servers() { return ServerManager::getInstance(); }

    // With no selection this gives a name to compare, where reading through the null would crash
    // the test.
    static std::string selected() {
        return ServerManager::CurSelectedServer() ? ServerManager::CurSelectedServer()->name : "none";
    }
};

TEST_F(ServerList, ComesFromThePracticeServersStatusPage) {
    const practice::Server server;
    server.serveThisClient();
    servers().RequestServerList();
    // The request puts up one loading sign, which must be gone once the list has arrived.
    EXPECT_EQ(UIManager::getIGLoadingCnt(), 1);
    ASSERT_TRUE(eventually([&] { return pushed(EVT_SERVER_LIST_RECEIVED); }));
    EXPECT_EQ(UIManager::getIGLoadingCnt(), 0);
    ASSERT_TRUE(ServerManager::CurSelectedServer());
    EXPECT_EQ(ServerManager::CurSelectedServer()->host, "127.0.0.1");
}

TEST_F(ServerList, OtherHostsAreAskedOverHttpsAndSilenceIsTracedAndTold) {
    std::vector<HttpRequest> asked;
    // A response left as it was made counts as silence: the trace reports its code as -1.
    http().answerWith([&](const HttpRequest& request) { return asked.push_back(request), HttpResponse(); });
    java().answer("GetVersionCode", [](const JavaArguments&) { return 34; });
    // The name begins like the address of this machine but belongs to another host. A check of the
    // beginning alone would mistake it.
    settings().setText("status_host", "127.0.0.1.example.org");
    settings().setText("trace_host", "trace.example.org");

    // The argument returns in the address as useback=1, and the version is the 34 that Java
    // answers.
    servers().RequestServerList(true);
    frames(3);
    ASSERT_EQ(asked.size(), 2u);
    EXPECT_EQ(asked[0].address, "https://127.0.0.1.example.org/status.php?useback=1&os_type=1&version=34");
    EXPECT_TRUE(asked[1].address.starts_with(
        "https://trace.example.org/debug_info.php/debug_info.php.php?filename=trace_SPECIAL_LOOP_"));
    EXPECT_EQ(asked[1].body, "SPECIAL_LOOP-->status_-->-1");
    EXPECT_EQ(askedFor(_UI_RECONNECT), "IDS_FETCH_SERVER_LIST_FAIL");
    EXPECT_EQ(pushed(EVT_SERVER_LIST_RECEIVED), 0);
}

TEST_F(ServerList, TheProbeChoosesBetweenTheUsualPageAndTheChineseOne) {
    settings().setText("probe_host", "probe.example.org");
    settings().setText("status_host", "example.org");
    settings().setText("cn_status_host", "cn.example.org");
    // A probe answered with 200 leads to the usual host over https. One that fails with -1 leads
    // to the Chinese host over plain http on port 8082.
    for (const auto& [probed, page] :
        {std::pair(200, "https://example.org"), {-1, "http://cn.example.org:8082"}}) {
        std::vector<std::string> asked;
        http().answerWith([&](const HttpRequest& request) {
            asked.push_back(request.address);
            // The first request is the probe. The page itself is answered with 200 in both passes,
            // so the address depends on the probe alone.
            return HttpResponse{.code = asked.size() == 1 ? probed : 200, .body = PAGE};
        });
        // Empties the list, so that the four zones counted below come from this pass.
        servers().ClearServer();
        servers().TestGoogle(true);
        frames(3);
        EXPECT_EQ(asked, (std::vector<std::string>{"https://probe.example.org/",
                             page + std::string("/status.php?useback=1&os_type=1&version=0")}));
        EXPECT_EQ(servers().servers().size(), 4u);
    }
}

TEST_F(ServerList, ZonesAreReadWithoutTrustingTheirTypes) {
    servers().OnServerListResponse(200, PAGE);
    const auto& zones = servers().servers();
    ASSERT_EQ(zones.size(), 4u);
    EXPECT_EQ(
        std::tie(zones[0].port, zones[0].chat, zones[0].chat_port, zones[0].api), std::tuple(1, "c", 2, "a"));
    EXPECT_EQ(zones[1].status, ServerStatus::maintain);
    // 4102444800 is the first second of 2100 in UTC, which is still the last day of 2099 where
    // local time lags behind.
    EXPECT_TRUE(
        zones[1].maintain_end.starts_with("2100/01/01 ") || zones[1].maintain_end.starts_with("2099/12/31 "));
    // A value of the wrong type reads as empty or 0, and a status that is not known letter for
    // letter, here with a capital M, as closed.
    EXPECT_EQ(
        std::tie(zones[2].host, zones[2].port, zones[2].status), std::tuple("", 0, ServerStatus::closed));
    EXPECT_EQ(ServerManager::getClientVersion(), 12);

    // None of these may push the event or disturb the selection, even though each comes with a
    // 200.
    for (const char* broken : {"", "[]", "{\"zones\": ["}) servers().OnServerListResponse(200, broken);
    EXPECT_EQ(pushed(EVT_SERVER_LIST_RECEIVED), 1);
    // The body counts here, not the code: an empty object is announced even with a 503, and West
    // stays selected.
    servers().OnServerListResponse(503, "{}");
    EXPECT_EQ(pushed(EVT_SERVER_LIST_RECEIVED), 2);
    EXPECT_EQ(selected(), "West");
}

TEST_F(ServerList, AStoredNameGoesBeforeAStoredPositionAndThatBeforeTheDefault) {
    // Position 3 is the third zone, Odd, while 0 and 1 both give the first, East. -1 and 9 fit no
    // zone and leave the choice to the page's default, West. A stored name that is on the list
    // wins over the position, as in the case of East and 3.
    const std::tuple<const char*, int, const char*> cases[] = {{"", -1, "West"}, {"", 0, "East"},
        {"", 3, "Odd"}, {"East", 3, "East"}, {"Renamed", 1, "East"}, {"Gone", 9, "West"},
        {"Gone", -1, "West"}};
    for (const auto& [name, position, chosen] : cases) {
        settings().setText(NAME_KEY, name);
        settings().setInt("server_local_index", position);
        servers().OnServerListResponse(200, PAGE);
        EXPECT_EQ(selected(), chosen) << name << position;
    }
    // Neither the stored name nor the default is on this page, so the first zone that is not
    // closed is taken, not simply the first.
    settings().setText(NAME_KEY, "Gone");
    servers().OnServerListResponse(200, R"({"default_zone_name": "Gone too",
        "zones": [{"name": "Shut", "status": "closed"}, {"name": "Open", "status": "ok"}]})");
    EXPECT_EQ(selected(), "Open");

    servers().OnServerListResponse(200, PAGE);
    servers().SelectServerByIndex(0);
    // An index outside the list must leave the selection alone. After the restart the stored
    // choice of East has to win over the default.
    servers().SelectServerByIndex(-1);
    restart();
    servers().OnServerListResponse(200, PAGE);
    EXPECT_EQ(selected(), "East");
}

TEST_F(ServerList, AZoneThatIsTakenOffTheListStaysSelected) {
    servers().OnServerListResponse(200, PAGE);
    servers().SelectServerByName("East");
    const size_t count = servers().servers().size();
    // Removing East again, or a name that is not there, must do nothing, so the count falls by one
    // only.
    for (const char* name : {"East", "East", "Nowhere"}) servers().RemoveServerByName(name);
    EXPECT_EQ(servers().servers().size(), count - 1);
    EXPECT_FALSE(servers().GetServerByName("East"));
    // The selected zone may be missing from the list, so code that looks it up there by name must
    // be ready to find nothing.
    EXPECT_EQ(selected(), "East");
}

TEST_F(ServerList, StoredValuesBelongToTheServerAndThePlayerAsFarAsTheyAreKnown) {
    // No server is selected yet, so even the player's scope has nothing to put before the key.
    EXPECT_EQ(DataUtils::GetUserDefaultPrefix("k", Scope::player), "k");
    servers().OnServerListResponse(200, PAGE);
    servers().SelectServerByName("East");
    DataUtils::SetIntForKey("k", 1, Scope::device);
    DataUtils::SetIntForKey("k", 2, Scope::server);
    DataUtils::SetIntForKey("k", 3, Scope::player);
    EXPECT_EQ(settings().getInt("k"), 1);
    // The prefixes are written out because stored values lie under exactly these keys; a change to
    // them would lose what players have stored.
    EXPECT_EQ(settings().getInt("v807794786_k"), 2);
    EXPECT_EQ(settings().getInt("v807794786_7_9_k"), 3);
    // Without a session the player is unknown, and the player's scope falls back to the server's
    // key, which holds 2.
    netContext().resetSession();
    EXPECT_EQ(DataUtils::GetIntForKey("k", 0, Scope::player), 2);
}

}  // namespace
