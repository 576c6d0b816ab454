/*
 * Runs the siege screen against a scripted start and pushed battle turns, and checks what it shows
 * and how it ends. The start reply fills the screen; each turn then brings new fleets and losses,
 * which appear only as the shots land, seconds later. An end shows a notice, and answering it
 * leads back to the sea, which the fixture records in place of opening the real one. Three clocks
 * run beside the turns: the time left of the war, the three minutes until a safe retreat, and the
 * silence of the server. Each attack() has to come before the turns meant for it.
 */
#include "core/doors/sea.h"
#include "data/models/fleet_place.h"
#include "data/models/hero.h"
#include "engine/ui/controls.h"
#include "support/screen_test.h"
#include "ui/framework/widgets.h"
#include "ui/screens/nationwar/siege/war_manage.h"
#include "wire/nationwar.h"

namespace {

using Turn = wire::NationWarBattleTurnResult;

class WarSiege : public ScreenTest {
protected:
    static constexpr const char* NOTICE = "label_dropitem_tiptext";
    // A ship as it stands after the turn: it lost 30 of 100 to the city, which leaves 70, and took
    // 10 from the wall.
    static constexpr const char* SHIP =
        R"({"ship_id": 1, "hp": 70, "max_hp": 100, "city_hurt": 10, "ship_hurt": 30})";
    std::vector<Point> returns;  // to the sea
    // Owned here, so that a siege that has already left the scene can still be asked for its
    // state.
    RefPtr<WarManage> battle;

    WarSiege() {
        hang(doors::seaLayer, [this](Point place, int) {
            returns.push_back(place);
            return make<Node>();
        });
    }

    // The target city must be set before the screen opens, because the screen asks for the start
    // itself. The start names captain 9 alone, which makes his the hero's fleet. An earlier siege
    // is removed first, so a test can start several.
    void attack(const std::string& members = "", int city = 4) {
        if (battle) battle->remove();
        fleet().isAtSea = true;
        hero().warTargetCityId = city;
        answers<wire::StartAttackCityResult>(R"({"left_time": 900,
            "city_status": {"start_hp": 1000, "hp": 1000, "max_hp": 1000},
            "status": {"cid": 9, "ships": [{"ship_id": 1, "hp": 100, "max_hp": 100}]}, "$cases": [{)" +
                                             members + "}]}");
        battle = RefPtr(&open<WarManage>());
    }

    void turn(const std::vector<int>& captains, const std::string& ships = SHIP, int wallLeft = 900) {
        std::string fleets;
        for (const int cid : captains)
            fleets += ui::fill(R"(,{"cid": CID, "ships": [SHIPS]})", {{"CID", cid}, {"SHIPS", ships}});
        // Each fleet was written with a comma before it, and substr(1) cuts the first one off.
        // With no captains the string is empty and substr(1) throws, so name at least one.
        push<Turn>(
            ui::fill(R"({"city_status": {"start_hp": 1000, "hp": LEFT, "max_hp": 1000}, "status": [FLEETS]})",
                {{"LEFT", wallLeft}, {"FLEETS", fleets.substr(1)}}));
    }

    // Each captain, and the slot that he lies in.
    using Line = std::vector<std::pair<int, int>>;

    // Keeps the order of the ships in the siege, not that of the slots, so a newcomer stands last
    // even when his slot is a low one.
    Line line() const {
        Line shown;
        for (const auto& ship : battle->getWarShips())
            shown.emplace_back(ship->getShipFleetInfo().cid, ship->getShipPosition());
        return shown;
    }

    // The 0.4 seconds count for the clocks under test: in the silence test they turn 44 seconds
    // into 44.4.
    void answer(std::string_view button) {
        seconds(0.4);
        tap(button);
    }
};

TEST(WarSiegeRules, TheRuinFollowsTheFifthsOfTheWall) {
    for (const auto& [hp, stage] : {std::pair{100, 1}, {80, 1}, {79, 2}, {40, 3}, {20, 4}, {19, 5}, {-5, 5}})
        EXPECT_EQ(nationwar::ruinStage(hp, 100), stage) << hp;
    // Multiplying such a wall before the division would overflow 32 bits; a full wall must still
    // be stage 1.
    EXPECT_EQ(nationwar::ruinStage(INT32_MAX, INT32_MAX), 1);
    // A wall with a maximum of 0 counts as ruined and must not be divided by.
    EXPECT_EQ(nationwar::ruinStage(5, 0), 5);
}

TEST_F(WarSiege, AStartThatCannotBeShownReturnsToTheSea) {
    attack(R"("failed": 2)");
    EXPECT_EQ(text("label_dropitem_tiptext"), "TIP_CENTER_OPERATE_FAIL");
    answer("button_error_yes");
    for (const char* start : {R"("city_status": null)", R"("status": null)", R"("status": {"ships": []})"})
        attack(start);
    attack("", 999);
    // One refusal, three starts that lack the wall, the fleet or its ships, and one unknown city
    // make five.
    EXPECT_EQ(returns.size(), 5u);
    turn({9});
    EXPECT_FALSE(battle->getWarUI());
}

TEST_F(WarSiege, ShowsTheHerosNeighboursAndFillsTheSlotsOfTheSunk) {
    attack();
    turn({1, 2, 3, 4, 5, 6, 7, 9, 10});
    // Five fleets fit. After captain 9 comes only 10, so the other three places go to those just
    // before him: 5, 6 and 7.
    EXPECT_EQ(line(), (Line{{9, 0}, {5, 1}, {6, 2}, {7, 3}, {10, 4}}));
    turn({1, 7, 10});
    // Captains 5 and 6 are gone, which frees slots 1 and 2, and captain 1 takes the lower. The
    // hero stays although the turn leaves him out.
    EXPECT_EQ(line(), (Line{{9, 0}, {7, 3}, {10, 4}, {1, 1}}));
    turn({9, 20}, "");
    EXPECT_EQ(line(), (Line{{9, 0}}));
}

TEST_F(WarSiege, LossesShowAsTheShotsLand) {
    attack();
    seconds(3);
    EXPECT_EQ(text("text_retreat_time"), "03:00") << "it waits for the first turn";
    turn({9, 1}, std::string(SHIP) + R"(, {"ship_id": 1, "hp": 50, "max_hp": 60, "city_hurt": 5},
        {"ship_id": 1, "hp": 0, "city_hurt": 400})");
    EXPECT_EQ(text("panel_ship_2/label_ship_durable_num_1"), "50/60") << "a ship that the start did not name";

    // The waits add up to 5.5, 6.5, 11.5 and 16.5 seconds. Each fleet takes 10 + 5 = 15 from the
    // wall, so it falls to 985 and then 970; the 400 of the sunk ship do not count, nor does the
    // 900 of the turn show. The city fires last.
    const struct {
        double seconds;
        const char *wall, *flagship;
    } moments[] = {{5.5, "1,000/1,000", "100/100"}, {1, "985/1,000", "100/100"}, {5, "970/1,000", "100/100"},
        {5, "970/1,000", "70/100"}};

    for (const auto& moment : moments) {
        seconds(moment.seconds);
        EXPECT_EQ(text("Text_1"), moment.wall);
        EXPECT_EQ(text("panel_ship_1/label_ship_durable_num_1"), moment.flagship);
    }
}

TEST_F(WarSiege, ATurnThatComesBeforeTheLastHasLandedAddsToItsLosses) {
    attack();
    for (const auto& [left, lost] : {std::pair{60, 40}, {30, 30}, {0, 30}}) {
        turn({9, 1, 2, 3, 4}, ui::fill(R"({"ship_id": 1, "hp": LEFT, "max_hp": 100, "ship_hurt": LOST})",
                                  {{"LEFT", left}, {"LOST", lost}}));
        seconds(30);
    }
    // With five fleets a turn outlasts the 30 seconds between pushes. The first two losses have
    // landed, 100 - 40 - 30 = 30, and the last 30 are still to come.
    EXPECT_EQ(text("label_ship_durable_num_1"), "30/100");
    seconds(1.5);
    EXPECT_EQ(text(NOTICE), "TIP_COUNTRY_WAR_PLAYER_DIED");
}

TEST_F(WarSiege, ASunkFleetLeavesWithoutEndingTheAttack) {
    attack();
    turn({9}, R"({"ship_id": 1, "hp": 0, "max_hp": 100, "ship_hurt": 300})");
    seconds(11.5);
    // The loss of 300 exceeds the 100 the ship had, and the label stops at 0.
    EXPECT_EQ(text("label_ship_durable_num_1"), "0/100");
    turn({9, 1}, SHIP, 0);
    EXPECT_EQ(text(NOTICE), "TIP_COUNTRY_WAR_PLAYER_DIED") << "later turns are ignored";
    answer("button_error_yes");
    EXPECT_FALSE(sent<wire::EndAttackCity>());
    EXPECT_EQ(returns.size(), 1u);
}

TEST_F(WarSiege, EveryOtherEndIsToldToTheServer) {
    const auto expectEnd = [this](const char* notice) {
        EXPECT_EQ(text(NOTICE), notice);
        answer("button_error_yes");
        EXPECT_TRUE(sent<wire::EndAttackCity>()) << notice;
    };
    attack(R"("city_status": {"start_hp": 0, "max_hp": 0})");
    expectEnd("TIP_COUNTRY_WAR_CITY_BREACHED");

    attack();
    hero().worldNotices.push_back({.suppressed = true});
    turn({9}, SHIP, 0);
    // World notices held back during the siege are let through once it ends.
    EXPECT_FALSE(hero().worldNotices.back().suppressed);
    expectEnd("TIP_COUNTRY_WAR_CITY_BREACHED");

    attack(R"("left_time": 1)");
    seconds(1.1);
    expectEnd("TIP_COUNTRY_WAR_TIME_OVER");

    attack();
    // Even a refused farewell must not keep the player here, as the count of four returns shows.
    refuses<wire::EndAttackCityResult>(1);
    push<Turn>(R"({"failed": 2, "city_status": {"hp": 1}})");
    expectEnd("TIP_COUNTRY_WAR_TIME_OVER");
    EXPECT_EQ(returns.size(), 4u);
}

TEST_F(WarSiege, ASilentServerIsNamedAndTheRetreatStaysOpen) {
    attack();
    tap("button_retreat");
    answer("button_confirm_no");
    seconds(44);
    EXPECT_FALSE(sees(NOTICE));
    seconds(2);
    EXPECT_EQ(text(NOTICE), "TIP_CONNECT_FAIL");
    answer("button_error_yes");
    EXPECT_FALSE(sent<wire::EndAttackCity>());

    refuses<wire::EndAttackCityResult>(7);
    pressBack();
    EXPECT_EQ(text(NOTICE), "TIP_COUNTRY_WAR_NOT_RETREAT_CONTENT");
    answer("button_confirm_yes");
    EXPECT_EQ(sent<wire::EndAttackCity>()->city_id, 4);
    EXPECT_TRUE(returns.empty());
    // After a lost link, closing the refusal sends the request again. With the link intact, as in
    // the next test, it returns to the siege.
    answers<wire::EndAttackCityResult>("{}");
    answer("button_error_yes");
    EXPECT_EQ(returns.size(), 1u) << "it is asked again";
}

TEST_F(WarSiege, ARefusedRetreatIsToldAndTheSiegeGoesOn) {
    attack();
    refuses<wire::EndAttackCityResult>(7);
    tap("button_retreat");
    answer("button_confirm_yes");
    EXPECT_EQ(text(NOTICE), "TIP_SERVER_DATA_FIAL");
    answer("button_error_yes");
    EXPECT_FALSE(sent<wire::EndAttackCity>() || sees(NOTICE));
}

TEST_F(WarSiege, AfterTheWarNoShotFallsAndTheSilenceIsNoLostLink) {
    attack(R"("left_time": 1)");
    seconds(2);
    turn({9}, SHIP, 0);
    seconds(47);
    EXPECT_EQ(text(NOTICE), "TIP_COUNTRY_WAR_TIME_OVER");
    answer("button_error_yes");
    EXPECT_TRUE(sent<wire::EndAttackCity>());
}

TEST_F(WarSiege, ANewcomerIsUnhurtUntilTheCityFires) {
    const auto shown = [this] {
        // Relies on the ship that joined last being the last child of the layer.
        return ui::find<Bar>(as<Widget>(battle->getLayer()->children().back()), "progressbar_fleet")
            ->percent();
    };
    attack();
    turn({9, 1});
    EXPECT_FLOAT_EQ(shown(), 100);
    seconds(16.5);
    EXPECT_FLOAT_EQ(shown(), 70);
}

TEST_F(WarSiege, TheRetreatIsSafeAfterThreeMinutes) {
    attack();
    for (int turns = 0; turns < 5; ++turns) {
        turn({9}, R"({"ship_id": 1, "hp": 100, "max_hp": 100})");
        // Five waits of 36.1 seconds make 180.5, just past the three minutes, while each stays
        // below the silence that counts as a lost link.
        seconds(36.1);
    }
    EXPECT_EQ(text(NOTICE), "TIP_WAR_RETREAT_SAFELY");
    EXPECT_FALSE(sees("text_retreat_time"));
    seconds(2.1);
    tap("button_retreat");
    EXPECT_EQ(text(NOTICE), "TIP_COUNTRY_WAR_RETREAT_CONTENT");
}

}  // namespace
