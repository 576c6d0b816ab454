/*
 * Checks the world map, the report on what happened while the player was away, and the small
 * helpers that show morale and elapsed time. The map tests set the hero's city or sea position
 * before opening it and then read the page, arrows and flags. The report tests all start through
 * comeBack, which marks the report as pending before the ship puts to sea.
 */
#include "core/doors/quest_book.h"
#include "core/doors/sea_map.h"
#include "data/legacy/shop_data.h"
#include "data/models/account.h"
#include "data/models/hero.h"
#include "support/sea_test.h"
#include "support/test_tables.h"
#include "ui/framework/clocks.h"
#include "ui/screens/sailing/fight_comparison.h"
#include "ui/screens/sailing/reports/offline.h"
#include "ui/screens/sailing/world_map/map.h"
#include "wire/battle.h"
#include "wire/pirates.h"

namespace {

class WorldMap : public ScreenTest {
protected:
    // City 3 lies on page 2, which is why that page opens in the city and is offered from unknown
    // waters.
    WorldMap() { hero().lastCityId = hero().bornCityId = 3; }

    // Lists the visible arrows in the fixed order on, left, under, right, each followed by a
    // space, so the expected text ends with one: "under right ".
    static std::string arrows() {
        std::string shown;
        for (const std::string side : {"on", "left", "under", "right"})
            if (sees("button_" + side)) shown += side + " ";
        return shown;
    }

    static bool showsPage(int page) { return text("label_title") == tables().m_oceans[page].name; }
};

TEST_F(WorldMap, InACityItShowsThatPageWithFriendsAndEnemies) {
    // City 4 belongs to a wanted force and gets the enemy flag, city 1 lies on another page, and
    // the unknown city 999 must be passed over.
    answers<wire::GetVisitedCitiesResult>(R"({"visitedCityNum": 4, "wantedForceIds": [4],
        "city": [{"cityId": 3, "nation": 3}, {"cityId": 4, "nation": 4}, {"cityId": 1}, {"cityId": 999}]})");
    scene().add(doors::createMap());
    settle();
    // The flag is looked up at every call, so the same lambda can be used again after the page has
    // changed.
    const auto flag = [](int cityId) { return widget("panel_cities")->child<Button>(cityId); };
    EXPECT_TRUE(showsPage(2));
    EXPECT_EQ(arrows(), "under right ");
    EXPECT_EQ(flag(3)->picture(), "res/wharfRes/city_1.png");
    EXPECT_EQ(flag(4)->picture(), "res/wharfRes/eu_enemy_s.png");
    EXPECT_FALSE(flag(1));
    EXPECT_EQ(widget("image_ship_mark")->position(), flag(3)->position());
    const auto name = [](int cityId) {
        // The parent's bounds cover the whole name plate, so the check is that neighbouring plates
        // do not overlap.
        return widget("label_city_" + std::to_string(cityId))->parent()->bounds();
    };
    EXPECT_FALSE(name(3).intersects(name(4)));

    tap("button_under");
    EXPECT_TRUE(flag(1) && !flag(3) && !sees("image_ship_mark"));
    tap("button_on");
    EXPECT_TRUE(sees("image_ship_mark"));
    tap("button_map_close");
    EXPECT_FALSE(sees("UIMap"));
}

TEST_F(WorldMap, UnchartedWatersOfferTheKnownSeas) {
    // This point belongs to none of the known seas, so there is no page to turn from and no arrow
    // to show.
    hero().seaPosition = {100, 100};
    open<UIMap>(UIMap::Mode::sea);
    EXPECT_EQ(text("label_title"), "TIP_SAILING_UNKNOW_SEA");
    EXPECT_EQ(arrows(), "");
    tap("button_look");
    EXPECT_TRUE(showsPage(2));
    EXPECT_FALSE(sees("image_ship_mark"));
    tap("button_map_close");
}

TEST_F(WorldMap, ItFollowsAShipOnARoute) {
    hero().seaPosition = {35000, 29000};
    open<UIMap>(UIMap::Mode::sea, true);
    // The ship moves while the map is open, and the wait gives the map time to read the position
    // again and show the page for it.
    hero().seaPosition.x += 200;
    seconds(0.4);
    EXPECT_TRUE(showsPage(3));
    EXPECT_EQ(arrows(), "");
    tap("button_map_close");
}

class OfflineReport : public SeaTest {
protected:
    // The account fields have to be set before putToSea, since the report comes up with the
    // voyage; 1.5 seconds let its window appear. With attacks above 0, the first tap on continue
    // asks for the list of attackers instead of closing.
    void comeBack(int attacks) {
        AccountData::getInstance().delegateCoins = 1234567;
        AccountData::getInstance().offlineReportPending = true;
        AccountData::getInstance().attackedTimes = attacks;
        putToSea();
        seconds(1.5);
    }
};

TEST_F(OfflineReport, ItHoldsTheSeaOnceALogin) {
    comeBack(0);
    EXPECT_EQ(text("label_hosted_num"), "+1,234,567");
    EXPECT_TRUE(sea().isHeld());
    tap("button_continue_1");
    // Closing has to do three things together: remove the window, release the sea and clear the
    // pending flag, so that the report does not come again.
    EXPECT_FALSE(sees("UIOffLine") || sea().isHeld() || AccountData::getInstance().offlineReportPending);
    EXPECT_TRUE(askedFor(_UI_TASKNOTICE));
}

TEST_F(OfflineReport, ItClosesWithoutTheListThatTheServerRefuses) {
    comeBack(3);
    refuses<wire::GetLootPlayerLogResult>(1);
    // The first tap asks for the list and is refused, which leaves the window open; the second
    // must close it instead of asking again.
    for (const bool isOpen : {true, false}) {
        tap("button_continue_1");
        EXPECT_EQ(sees("UIOffLine"), isOpen);
    }
}

TEST_F(OfflineReport, OnlyARevengeWithAFightLeavesIt) {
    comeBack(3);
    tap("button_continue_1");
    seconds(0.5);
    EXPECT_FALSE(sees("listview_content/1/button_revenge"));
    // None of the three replies may start a fight, not even the second, where battleData is
    // present but lootForbid outranks it. The report stays usable after each notice, and
    // lastFightResult stays empty.
    for (const auto& [reply, notice] : {std::pair(R"({"failed": 2})", "TIP_LOOT_PLAYER_INFO"),
             std::pair(R"({"info": {"lootForbid": 1}, "battleData": {}})", "TIP_CANNOT_LOOT_PLAYER_INFO"),
             std::pair("{}", "TIP_SERVER_DATA_FIAL")}) {
        answers<wire::FindLootPlayerResult>(reply);
        tap("listview_content/0/button_revenge");
        EXPECT_EQ(text("label_dropitem_tiptext"), notice);
        tap("button_error_yes");
    }
    EXPECT_FALSE(hero().lastFightResult);
    answers<wire::FindLootPlayerResult>(R"({"battleData": {"morale": 2500}})");
    tap("listview_content/0/button_revenge");
    EXPECT_EQ(sent<wire::StartRevengeOnLootPlayer>()->logId, 1);
    EXPECT_EQ(hero().lastFightResult->morale, 2500);
}

TEST_F(OfflineReport, ARevengeIsComparedWithItsChance) {
    comeBack(1);
    // The fight keeps a plain pointer to this summary, so it has to live as long as the fight
    // does.
    auto mine = wire::fresh<wire::FightSummary>();
    mine.power = 120;
    auto fight = wire::fresh<wire::EngageInFightResult>();
    fight.myinfo = &mine;
    for (const int chance : {29, 30}) {
        fight.victoryPercent = chance;
        as<UIOffLine>(scene().find("UIOffLine"))->openBattleView(fight, {.name = "Black Isolde"});
        seconds(0.5);
        EXPECT_EQ(text("label_win_num"), std::to_string(chance) + "%");
        // The warning skull belongs to chances below 30: 29 shows it, 30 does not.
        EXPECT_EQ(sees("image_skeleton"), chance == 29);
    }
    EXPECT_EQ(text("label_name_right"), "Black Isolde");
    EXPECT_EQ(text("label_combat_left"), "120");
}

TEST_F(OfflineReport, MoraleShowsInFullAndHalfMarks) {
    const auto marks = make<Panel>();
    for (int mark = 1; mark <= 5; ++mark) {
        const auto image = make<Image>();
        image->setName("image_moral_" + std::to_string(mark));
        marks->add(image);
    }
    // Each mark stands for 1000, and a remainder gives a half mark from halfFrom on. 2049 fills
    // two marks and its remainder 49 is below 50, giving 11333; 4950 fills four and its 950 gives
    // a half, 11112. 5999 stops at five.
    for (const auto& [morale, halfFrom, expected] :
        std::vector<std::tuple<int, int, std::string>>{{0, 1, "33333"}, {2001, 1, "11233"},
            {2049, 50, "11333"}, {4950, 50, "11112"}, {5999, 1, "11111"}}) {
        flushMoral(marks, morale, halfFrom);
        std::string shown;
        // The fifth character from the end is the digit before ".png": 1 for a full mark, 2 for a
        // half, 3 for an empty one.
        for (const RefPtr<Node>& mark : marks->children()) shown += *(as<Image>(mark)->picture().end() - 5);
        EXPECT_EQ(shown, expected) << morale;
    }
}

TEST_F(OfflineReport, MinutesAreRoundedUpAndHoursDown) {
    showRealTexts();
    // 3599 seconds round up to 60 minutes because hours begin at 3600, while 86399 seconds are cut
    // down to 23 hours and days begin at 86400.
    for (const auto& [ago, told] : std::vector<std::pair<int, std::string>>{
             {0, "0m ago"}, {59, "1m ago"}, {3599, "60m ago"}, {86399, "23h ago"}, {86400, "1d ago"}})
        EXPECT_EQ(ui::agoText(ago), told);
}

}  // namespace
