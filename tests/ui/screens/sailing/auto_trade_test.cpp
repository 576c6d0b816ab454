/*
 * Runs the automatic trade from the port through its stops to the final report. The fixture starts
 * the trade while still in port, and leaveKingsmouth then puts the fleet to sea, where each stop
 * sends a request and its reply feeds the running totals. The tests go on to stop it in the ways a
 * player or the game can: a tap, a button, a landing, a refusal, a change of scene or a logout.
 * They also check when it has to wait and when the sea is given back.
 */
#include "game/sea/auto_trade.h"

#include "core/app_helper.h"
#include "core/doors/auto_trade.h"
#include "core/global_state.h"
#include "data/models/hero.h"
#include "data/models/port.h"
#include "support/sea_test.h"
#include "ui/framework/prompt.h"
#include "wire/players.h"
#include "wire/sailing.h"
#include "wire/tavern.h"

namespace {

class AutoTrade : public SeaTest {
protected:
    // Port, route and reply have to be set before StartAutoTrade or before the first stop, which
    // use them. crewToHire is the crew to reach: 20 wanted and 12 aboard means 8 are hired.
    AutoTrade() {
        hero().lastCityId = 3;
        PortData& port = PortData::getInstance();
        port.currentCrewNum = 12;
        port.maxCrewNum = 30;
        port.crewToHire = 20;
        port.maxSupply = 100;
        doors::SetAutoTradeCity(4, 2);
        doors::StartAutoTrade();
        reports(R"("sail_speed": 400)");
        // 3000000000 does not fit into 32 bits, so a total kept in an int would show. Each stop
        // brings 3,000,000,000 - 100 = 2,999,999,900 net.
        answers<wire::AutoTradeResult>(R"({"collect_coins": 3000000000, "pay_coins": -100, "coins": 25000000,
            "skills": [{"id": 9, "level": 1, "skillType": 4}, {"id": 10, "level": 0, "skillType": 4}]})");
    }

    void leaveKingsmouth() {
        putToSea(R"("shipX": 33430, "shipY": 7055, "speed": 400, "discoverdCityIds": [3, 4, 21])");
    }
};

TEST_F(AutoTrade, ItTradesAtEachStopAndIsSummedUpWhenThePlayerEndsIt) {
    EXPECT_EQ(sent<wire::GetCrew>()->count, 8);
    EXPECT_EQ(sent<wire::AddSupply>()->addAmount, 100);
    leaveKingsmouth();
    const wire::AutoTrade* stop = sent<wire::AutoTrade>();
    EXPECT_EQ(std::tuple(stop->crew_num, stop->city_index, stop->city_count, stop->allow_trade),
        std::tuple(20, 1, 2, 1));
    // The stop shows what was paid before what was collected, and the fleet does not sail on until
    // it is over.
    EXPECT_EQ(text("label_silver_num"), "-100");
    EXPECT_FALSE(voyage().isAutoSailing());

    ASSERT_TRUE(sailsUntil([] { return sees("panel_trading"); }));
    EXPECT_TRUE(voyage().isAutoSailing());
    EXPECT_EQ(text("title_0"), "25M (+2,999,999,900)");
    ASSERT_TRUE(sailsUntil([&] { return sentCount<wire::AutoTrade>() == 2; }));
    seconds(0.5);
    EXPECT_EQ(text("label_silver_num"), "3,000,000,000");
    EXPECT_EQ(voyage().days(), 0);
    ASSERT_TRUE(sailsUntil([] { return voyage().isAutoSailing(); }));
    // City 4 is behind the fleet, so the route turns round to city 3, where it set out.
    EXPECT_EQ(autoTrade().GetNextAutoTradeCityID(), 3);

    // A tap on the sea asks whether to end the trade, and the trading panel hides while the
    // question stands.
    tapSea({100, 60});
    EXPECT_FALSE(sees("panel_trading"));
    tap("button_confirm_yes");
    frames(2);
    EXPECT_FALSE(sees("UISailAutoTradeReport"));
    // Two stops of 2,999,999,900 make 5,999,999,800. Skill 10 has level 0 and gets no icon, and
    // skill 9, though it came with both stops, gets one.
    EXPECT_EQ(text("panel_coins/label_hosted_num"), "5,999,999,800");
    EXPECT_EQ(text("label_time"), "2 IDS_COMMON_TIMES");
    EXPECT_TRUE(sees("image_skill_1") && !sees("image_skill_2"));
    // A reply that arrives after the trade has ended still counts: the 200 bring the open report
    // to a round 6,000,000,000.
    push<wire::AutoTradeResult>(R"({"collect_coins": 200})");  // the last stop's, late
    EXPECT_EQ(text("panel_coins/label_hosted_num"), "6,000,000,000");
    EXPECT_TRUE(sea().isHeld());
    tap("button_yes");
    frames(2);
    EXPECT_FALSE(sea().isHeld());
}

TEST_F(AutoTrade, AStopThatTheServerRefusesIsToldAndEndsIt) {
    refuses<wire::AutoTradeResult>(3);
    leaveKingsmouth();
    EXPECT_EQ(askedFor(_UI_TIP), "TIP_CENTER_OPERATE_FAIL");
    // The refusal has a notice of its own, and the report of the trade is opened as well.
    EXPECT_TRUE(!autoTrade().IsStartedAutoTrade() && askedFor(_UI_SAIL_AUTOTRADE_RESULT));
}

TEST_F(AutoTrade, ItGoesOnAfterANoAndEndsWhenItsRouteIsLeftForAnotherPlayer) {
    leaveKingsmouth();
    ASSERT_TRUE(sailsUntil([] { return voyage().isAutoSailing(); }));
    for (int report = 0; report < 2; ++report)
        push<wire::GetNextMapBlockResult>(R"({"totalSailors": 20, "sail_speed": 100,
            "players": [{"cid": 21, "sid": 1, "shipRoutine": {"roads": [{"x": 33700, "y": 7200}]}}]})");
    // The no comes first, as the yes ends the trade. After a no nothing is asked of the server;
    // after a yes the other player's data is.
    for (const bool leaves : {false, true}) {
        tapAt(scene().find("UIShadowShip")->worldPosition());
        tap(leaves ? "button_confirm_yes" : "button_confirm_no");
        frames(2);
        EXPECT_EQ(sees("panel_trading"), !leaves);
        EXPECT_EQ(autoTrade().IsStartedAutoTrade(), !leaves);
        EXPECT_EQ(bool(sent<wire::GetUserInfoById>()), leaves);
    }
}

TEST_F(AutoTrade, TheHudsButtonsAskToEndItInsteadOfActing) {
    leaveKingsmouth();
    ASSERT_TRUE(sailsUntil([] { return voyage().isAutoSailing(); }));
    // Goes straight to the HUD's handler, so the check is on how it treats each button during a
    // trade and not on whether a tap can reach it.
    const auto press = [&](const char* button, const char* answer) {
        hud().menuCall_func(*hud().find<Widget>(button));
        tap(answer);
    };
    for (const char* button : {"button_head_player_bg", "button_map", "button_scout", "button_outlook"}) {
        press(button, "button_confirm_no");
        EXPECT_TRUE(autoTrade().IsStartedAutoTrade() && voyage().isAutoSailing()) << button;
    }
    press("button_search", "button_confirm_yes");
    // The yes ends the trade and the sailing, but does not go on to the exploring that this button
    // stands for.
    EXPECT_FALSE(autoTrade().IsStartedAutoTrade() || voyage().isAutoSailing() || voyage().isExploring());
}

TEST_F(AutoTrade, ItWaitsBehindAViewButNotWhileAnIconIsExplained) {
    leaveKingsmouth();
    ASSERT_TRUE(sailsUntil([] { return sees("panel_trading"); }));
    // The explanation of an icon appears beside the trading panel. A view opened over the HUD
    // hides the panel until it is closed again.
    tap("image_clock");
    frames(2);
    EXPECT_TRUE(sees("panel_attribute") && sees("panel_trading"));
    hud().openView("sailing/navrelUI_sailing_offlineresult1.csb");
    frames(2);
    EXPECT_FALSE(sees("panel_trading"));
    hud().closeView();
    frames(2);
    EXPECT_TRUE(sees("panel_trading"));
}

TEST_F(AutoTrade, BehindTheMailNoDayPassesAtAStop) {
    leaveKingsmouth();
    hud().openView("sailing/navrelUI_sailing_offlineresult1.csb");
    // Thirty seconds behind the view must neither count a day nor let the fleet leave the stop.
    // Closing the view is enough for it to go on.
    seconds(30);
    EXPECT_EQ(voyage().days(), 0);
    EXPECT_FALSE(voyage().isAutoSailing());
    hud().closeView();
    EXPECT_TRUE(sailsUntil([] { return voyage().isAutoSailing(); }));
}

TEST_F(AutoTrade, ItGoesOnPastAPortUnlessThePlayerLands) {
    answers<wire::GetCityStatusResult>(R"({"cityId": 3})");
    leaveKingsmouth();
    ASSERT_TRUE(sailsUntil([] { return voyage().isAutoSailing(); }));
    for (const char* answer : {"button_close", "button_land"}) {
        // Checked at the start of each round, this also proves in the second one that closing the
        // question left the trade running.
        EXPECT_TRUE(autoTrade().IsStartedAutoTrade() && voyage().isAutoSailing());
        hud().askToLand(3);
        settle();
        seconds(1);
        tap(answer);
        frames(2);
    }
    EXPECT_FALSE(autoTrade().IsStartedAutoTrade() || voyage().isAutoSailing());
}

TEST_F(AutoTrade, ItOutlivesTheWayToTheSeaButNoLaterScene) {
    seconds(2);
    // The trade began in port, so this first change of scene lies on its way to the sea and must
    // not end it. The one after the sea does.
    AppHelper::ReplaceWithScene(make<Scene>());
    frames();
    leaveKingsmouth();
    EXPECT_TRUE(autoTrade().IsStartedAutoTrade());
    AppHelper::ReplaceWithScene(make<Scene>());
    frames(2);
    EXPECT_FALSE(autoTrade().IsStartedAutoTrade());
    EXPECT_EQ(sent<wire::SetAutoTradeStatus>()->status, 0);
    // With the sea gone there is no report, though the server is still told that the trade is off.
    EXPECT_FALSE(askedFor(_UI_SAIL_AUTOTRADE_RESULT));
}

TEST_F(AutoTrade, ItEndsWithTheLogout) {
    // Logging in first makes the next call a real change of state. The logout then clears the
    // chosen route along with the trade.
    globalState().setLoginState(E_G_LOGIN_STATE::loggedIn);
    globalState().setLoginState(E_G_LOGIN_STATE::loggedOut);
    EXPECT_FALSE(autoTrade().IsStartedAutoTrade());
    EXPECT_TRUE(doors::autoTradeRoute().empty());
}

}  // namespace
