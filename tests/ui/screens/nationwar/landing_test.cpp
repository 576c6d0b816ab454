/*
 * Plays the server to the landing window of a city at war and checks what the window then shows,
 * asks for and allows. The fixture scripts the entrance reply and opens the window on city 4. A
 * test may change that reply while the window is up and let a few seconds pass, since the window
 * fetches its state again by itself. The later tests follow the ways out of it, to the siege and
 * to the depot with its repairs and crews. A reply has to be scripted before the step that asks
 * for it.
 */
#include "core/doors/store.h"
#include "data/models/hero.h"
#include "support/screen_test.h"
#include "ui/screens/nationwar/landing/war_land.h"
#include "wire/nationwar.h"
#include "wire/ships.h"
#include "wire/tavern.h"

namespace {

class WarLanding : public ScreenTest {
protected:
    static constexpr const char* NOTICE = "label_dropitem_tiptext";

    // The members join the fixed reply as a case without a condition and win over it: with
    // extra_attack 30 the gun label reads 120 + 30 = 150.
    void war(const std::string& members = "") {
        answers<wire::GetNationWarEntranceResult>(R"({"current_hp": 500, "max_hp": 1000, "attack": 120,
            "can_depot": 1, "fight_nations": [{"dis_to_end": 90000}], "$cases": [{)" +
                                                  members + "}]}");
    }

    void land(const std::string& members = "") {
        war(members);
        open<UINationWarLand>(4);
    }
};

TEST_F(WarLanding, FollowsTheWallUntilItFalls) {
    land(R"("extra_attack": 30, "can_depot": 0)");
    seconds(0.1);
    // The reply gives 90000 seconds, which is a day of 86400 and 3600 more; the label shows the
    // 3600.
    EXPECT_EQ(text("label_event_0"), "01:00:00");
    EXPECT_EQ(text("label_gun_number"), "150");
    seconds(3);
    EXPECT_EQ(widget("image_icon_3")->childCount(), 1) << "one shine, however many refreshes";
    press("button_depot_enter");
    EXPECT_EQ(text(NOTICE), "TIP_SAIL_WAR_LAND_NO_DEPOT_DESC");

    war(R"("current_hp": 0)");
    seconds(3);
    EXPECT_TRUE(sees("panel_fallen") && !sees("panel_city"));
    EXPECT_FALSE(widget("button_start")->touchable());
    press("button_depot_enter");
    EXPECT_EQ(text(NOTICE), "TIP_SAIL_WAR_LAND_DEPOT_CLOSE_DESC");
    EXPECT_FALSE(sent<wire::ReachDepot>());
}

TEST_F(WarLanding, OnlyTheEndOfTheWarMakesANoticeLeave) {
    land(R"("failed": 1)");
    EXPECT_FALSE(widget("button_start")->touchable());
    seconds(0.4);
    press("button_error_yes");
    EXPECT_TRUE(sees("UINationWarLand"));
    war();
    seconds(3);
    EXPECT_TRUE(widget("button_start")->touchable());
    press("b_close_land");
    EXPECT_FALSE(sees("UINationWarLand"));

    land(R"("fight_nations": [])");
    seconds(2);
    EXPECT_FALSE(sees("image_country") || sees(NOTICE));
    war(R"("fight_nations": [{"dis_to_end": 0}])");
    seconds(3);
    EXPECT_EQ(text(NOTICE), "TIP_COUNTRY_WAR_TIME_OVER");
    // Drops the requests made so far, so that the check below tells whether the polling has
    // stopped.
    forgetSent();
    seconds(4);
    EXPECT_FALSE(sent<wire::GetNationWarEntrance>());
    press("button_error_yes");
    EXPECT_FALSE(sees("UINationWarLand"));
}

TEST_F(WarLanding, TheAttackIsLeftToTheSiege) {
    land();
    tap("button_start");
    EXPECT_EQ(hero().warTargetCityId, 4);
    EXPECT_TRUE(eventually([] { return sees("text_cityname"); }));
    EXPECT_EQ(sentCount<wire::StartAttackCity>(), 1);
    EXPECT_EQ(sent<wire::StartAttackCity>()->city_id, 4);
}

TEST_F(WarLanding, AShortfallOfGoldDoesNotAnswerTheNextQuestion) {
    const auto& store = watch(doors::store);
    answers<wire::GetFleetAndDockShipsResult>(R"({"shipyard_repair_ship_cost_gold": 1, "fleetShips": [
        {"id": 5, "sid": 1, "hp": 90, "current_hp_max": 90, "hp_max": 100},
        {"id": 6, "sid": 1, "hp": 80, "current_hp_max": 80, "hp_max": 100}]})");
    land();
    press("button_depot_enter");
    press("button_fleet_repair");
    owns({.golds = 0});
    press("listview_fleet/0/button_repair_n");
    // This "no" must also forget what was asked: were the gold question still pending, the "yes"
    // to the repair below would open the store.
    press("button_confirm_no");
    owns({.golds = 1000});
    EXPECT_EQ(text("label_gold_num"), "1,000");
    press("button_repair");
    press("button_confirm_yes");
    press("button_n_yes");
    EXPECT_EQ(sent<wire::RepairShip>()->shipId, 0);
    EXPECT_TRUE(store.empty());
}

TEST_F(WarLanding, TheDepotSellsNothingWithoutAPriceOrABerth) {
    land();
    owns({.coins = 5000});
    press("button_depot_enter");
    answers<wire::CalFastHireCrewResult>(R"({"availMaxCrewNum": 5, "hireCrewNumOnce": 0})");
    // The last case has 9 - 4 = 5 free berths, so what stops it is the hireCrewNumOnce of 0
    // scripted above.
    const std::pair<const char*, const char*> cases[] = {
        {R"({"failed": 3})", "TIP_PUP_HAVENOSHIP_HIRE_CREWS"},
        {R"({"currentCrewNum": 9, "maxCrewNum": 9})", "TIP_PUP_CREW_FULL"},
        {R"({"currentCrewNum": 4, "maxCrewNum": 9})", "TIP_PUP_BUY_CREW_FAIL"},
    };
    for (const auto& [berths, notice] : cases) {
        answers<wire::GetAvailCrewNumResult>(berths);
        press("button_sailor_result");
        EXPECT_EQ(text(NOTICE), notice);
        press("button_error_yes");
    }
    answers<wire::GetFleetAndDockShipsResult>(
        R"({"fleetShips": [{"sid": 1, "price": 900, "hp": 1, "current_hp_max": 90, "hp_max": 90}]})");
    press("button_fleet_repair");
    press("button_repair");
    EXPECT_EQ(text(NOTICE), "TIP_DOCK_REPAIR_ALL_FAIL");
}

}  // namespace
