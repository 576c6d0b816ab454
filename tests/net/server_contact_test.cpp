// The keep-alive, the server's system messages, the tracking of new players and the file of packets.
#include "app/platform/push_payload.h"
#include "core/debug_log.h"
#include "core/doors/reconnection.h"
#include "core/doors/world_notice.h"
#include "core/global_state.h"
#include "core/shared_context.h"
#include "core/util/strings.h"
#include "data/models/hero.h"
#include "data/static/records/guides.h"
#include "engine/files/files.h"
#include "engine/java/java.h"
#include "net/analytics.h"
#include "net/chat/item_links.h"
#include "net/login_handler.h"
#include "net/reply.h"
#include "support/game_test.h"
#include "support/test_tables.h"
#include "ui/framework/window_manager.h"
#include "wire/login.h"
#include "wire/service.h"

namespace {

class ServerContact : public GameTest {
protected:
    // Sends a system message whose param is itself JSON inside a string. Callers write it with
    // single quotes, which are turned into escaped double quotes here: {'city': 7} travels as
    // {\"city\": 7}.
    void systemMessage(int type, int index, const std::string& parameter = "") {
        push<wire::SysMessage>("{\"type\": " + std::to_string(type) +
                               ", \"index\": " + std::to_string(index) + ", \"param\": \"" +
                               StrUtils::ReplaceString(parameter, "\\\"", "'") + "\"}");
    }

    static std::vector<std::string> debugLines() {
        return StrUtils::SplitString(files().readText(files().writableFolder() + "socket_debug.txt"), '\n');
    }
};

TEST_F(ServerContact, APingFollowsThirtySecondsOfSilenceWhileLoggedIn) {
    NRLoginHandler& keepAlive = NRLoginHandler::getInstance();
    // The message after 20 seconds starts the count anew, which is why 49 seconds pass without a
    // ping. The timed-out reply at 29 does not count as a sign of life: if it did, the ping would
    // not come 2 seconds later, at 31.
    seconds(20);
    systemMessage(9, 9);
    seconds(29);
    keepAlive.OnRecvMsg({.failed = TIMED_OUT});
    EXPECT_EQ(sentCount<wire::PingServer>(), 0);
    seconds(2);
    EXPECT_EQ(sentCount<wire::PingServer>(), 1);

    // After logging out even 40 seconds of silence bring no further ping, so the count stays at 1.
    globalState().setLoginState(E_G_LOGIN_STATE::loggedOut);
    seconds(40);
    EXPECT_EQ(sentCount<wire::PingServer>(), 1);
}

TEST_F(ServerContact, NoticesQueueUpForOneBannerAndOneOwnWarIsKeptQuiet) {
    int banners = 0;
    // Stands in for the door that opens the banner and counts its calls. Five notices are queued
    // before the count is checked, yet one call is expected.
    hang(doors::worldNotice, [&] {
        const auto banner = make<Node>();
        banner->setName(WORLD_NOTICE_NAME);
        return ++banners, banner;
    });
    // Nation 2 and city 7 make some of the wars below the player's own.
    hero().nation = 2;
    hero().warTargetCityId = 7;

    systemMessage(0, 64, "15");
    systemMessage(1, 3, "{'nation1': 1, 'nation2': 2}");
    // From here on a node of this name is present. Of the notices that follow, the war in progress
    // and the fall of city 7 are queued as suppressed, the ended war is not.
    put()->setName("WarManage");
    systemMessage(1, 4, "{'nation1': 1, 'nation2': 2}");
    // A nation given as text is read as 0, not as 2, and the city of an ended war is not taken
    // over.
    systemMessage(1, 1, "{'nation1': '2', 'nation2': 3, 'city': 7}");
    systemMessage(1, 2, "{'city': 7}");
    // Missing, wrongly shaped or cut off JSON queues nothing, and neither does index 5 after it.
    for (const char* broken : {"", "[7]", "{'city'"}) systemMessage(1, 2, broken);
    systemMessage(1, 5, "{}");

    using enum NoticeKind;
    std::vector<std::tuple<NoticeKind, int, int, int, bool, int>> queue;
    // Unpacks the members by position into tuples, which can be compared as a whole. A member
    // added to the notice or moved within it must be followed here and in the expected rows.
    for (const auto& [kind, nation1, nation2, city, suppressed, number] : hero().worldNotices)
        queue.push_back({kind, nation1, nation2, city, suppressed, number});
    EXPECT_EQ(queue, (decltype(queue){{systemInfo, 0, 0, 0, false, 15}, {warStarted, 1, 2, 0, false, 0},
                         {warInProgress, 1, 2, 0, true, 0}, {warEnded, 0, 3, 0, false, 0},
                         {cityFallen, 0, 0, 7, true, 0}}));
    EXPECT_EQ(banners, 1);

    // With the five from before, 125 notices would be waiting; the queue stops at 100.
    for (int flood = 0; flood < 120; ++flood) systemMessage(0, 64, "15");
    EXPECT_EQ(hero().worldNotices.size(), 100u);
}

TEST_F(ServerContact, TheServersReasonsToEndASessionOpenTheDialogOfTheLostLink) {
    std::string reasons;
    UIManager::getInstance().watcher = [&](_E_WINDOWS id, const std::string& text) {
        if (id == _UI_RECONNECT) reasons += text + " ";
    };
    // Index 17 is the exception: it opens no dialog and leaves the link up, so three texts are
    // gathered from four messages.
    for (const int index : {0, 16, 17, 32}) {
        systemMessage(0, index);
        settle();
        EXPECT_EQ(netWorker().IsConnectedLogicServer(), index == 17) << "the dialog closes the link";
        // The dialog is closed and the links are restored, so that the next reason again meets a
        // working link.
        UIManager::CloseUI(UIManager::GetUIInst(_UI_RECONNECT));
        restoreLinks();
    }
    EXPECT_EQ(reasons, "TIP_USER_LOGINED MULTI_CONNECTION SYS_MAINTENANCE ");
    UIManager::getInstance().watcher = nullptr;  // it must not outlive what it writes to
}

TEST_F(ServerContact, GuideStepsWaitForTheSessionAndLeaveOneByOne) {
    std::vector<int> submitted;
    java().answer("submitEvent", [&](const JavaArguments& arguments) {
        submitted.push_back(std::get<int>(arguments[0]));
        return JavaVoid();
    });
    // Only 9001 has a row in the table, and the row's name becomes the param of its report.
    putRow(1, SDNewGuideTrack{.track_id = 9001, .track_name = "first sail"});
    // Takes the session away but keeps it for later. Both steps are then asked for while nothing
    // can be sent, and three frames pass in vain.
    const auto session = std::exchange(netContext().session, std::nullopt);
    NRAnalyster::SendAnalyster(9001);
    NRAnalyster::SendAnalyster(9002);
    frames(3);

    netContext().session = session;
    // One frame releases one step: 9001 goes first, and 9002 needs the next frame.
    frames();
    EXPECT_EQ(submitted, std::vector{9001});
    EXPECT_STREQ(sent<wire::NewPlayerReport>()->param, "first sail");
    frames();
    EXPECT_EQ(sent<wire::NewPlayerReport>()->action, 9002);
}

TEST_F(ServerContact, PushNotificationsBecomeLinksForTheChat) {
    // The first number becomes the kind of the link. An entry that is no object still yields a
    // link, with id and type 0, so this call adds two.
    Utils::ParseGCM(8, R"({"name": "Anne", "items": [{"item_id": 1, "item_type": 3}, "odd"]})");
    // A null name becomes empty text, and a ship_id makes the type 1 whatever item_type says.
    Utils::ParseGCM(9, R"({"name": null, "ship_id": 2, "item_type": 5})");
    Utils::ParseGCM(
        11, R"({"name": "Bo", "item_id": 3, "item_type": 2, "item_price": 40, "count": 5, "city_id": 6})");
    // An empty object and a bare array add no link.
    Utils::ParseGCM(12, "{}");
    Utils::ParseGCM(10, "[]");

    std::vector<std::tuple<std::string, int, int, int, int, int, int>> links;
    for (const auto& [name, id, type, kind, price, count, city] :
        ChatItemDataMgr::getInstance().GetItemList())
        links.push_back({name, id, type, int(kind), price, count, city});
    EXPECT_EQ(links, (decltype(links){{"Anne", 1, 3, 8, 0, 0, 0}, {"Anne", 0, 0, 8, 0, 0, 0},
                         {"", 2, 1, 9, 0, 0, 0}, {"Bo", 3, 2, 11, 40, 5, 6}}));
}

TEST_F(ServerContact, ThePacketFileHoldsNoSecretsAndStaysShort) {
    if (!NRDebugUtils::IsShowSendRecvLog()) GTEST_SKIP();
    // These three bytes are AQID in base64, the form in which the file keeps contents.
    const uint8_t bytes[] = {1, 2, 3};
    Utils::FileLogMsgDebug(559, bytes, false);
    Utils::FileLogMsgDebug(559, {}, false);
    Utils::FileLogMsgDebug(7, bytes, false);
    Utils::FileLogMsgDebug(7, bytes, true);
    Utils::FileLogMsgDebug(1, bytes, true);
    // Five calls give four lines, since the one without bytes writes none. Type 7 loses its
    // contents on the game link but keeps them on the chat link, so what is hidden depends on the
    // link as well as the type.
    EXPECT_EQ(debugLines(), (std::vector<std::string>{"game 559->0.00->AQID", "game 7->0.00->",
                                "chat 7->0.00->AQID", "chat 1->0.00->"}));

    // Four lines are in the file already and 5 to 15 make fifteen. The next one starts the file
    // afresh, so 16 stands alone.
    for (int line = 5; line <= 16; ++line) Utils::FileLogDebug("drama", std::to_string(line));
    EXPECT_EQ(debugLines(), std::vector<std::string>{"oStr:drama @0.00->16"});
}

}  // namespace
