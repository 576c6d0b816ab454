/*
 * Exercises the arrangement of a fleet at two levels. The first fixture loads a Formation from a
 * JSON reply and checks its rules directly: who moves, which captain stays, what keeps a ship out.
 * The second opens the shipyard page on the same reply, drives it by taps and reads back labels
 * and outgoing requests. Replies have to be prepared before the step that asks for them, so the
 * page fixture does this before it enters.
 */
#include "core/doors/store.h"
#include "engine/ui/controls.h"
#include "engine/ui/editbox.h"
#include "engine/ui/scroll.h"
#include "support/wire_json.h"
#include "ui/common/ships/broken_equipment.h"
#include "ui/screens/shipyard/fleet/formation.h"
#include "ui/screens/shipyard/gear/figures.h"
#include "wire/shared.h"
#include "wire/ships.h"
#include "yard_test.h"

namespace {

using Ids = std::vector<int>;

// Both captains have id 7 and differ in isCaptain, so a match by id alone would confuse protoId 1
// with protoId 2. A single addition uses up the limit of one catch ship.
constexpr const char* SHIPS = R"({"canTotalCatchShipNum": 1, "all_city_dock_ship_num": 3,
    "fleetShips": [{"id": 1, "sid": 1, "crew_num": 9},
        {"id": 2, "sid": 1, "captain_id": {"captainId": 7, "isCaptain": 1}},
        {"id": 3, "sid": 1, "captain_id": {"captainId": 7, "isCaptain": 0}}],
    "dockShips": [{"id": 11, "sid": 1}, {"id": 12, "sid": 1}, {"id": 13, "sid": 1}, {"id": 14, "sid": 4}],
    "captains": [{"id": 7, "isCaptain": 1, "protoId": 1}, {"id": 7, "isCaptain": 0, "protoId": 2}]})";

class FleetFormation : public GameTest {
protected:
    Formation formation;

    FleetFormation() {
        formation.load(*messageOf<wire::GetFleetAndDockShipsResult>(SHIPS));
        // The value 3 occurs once, at the flagship's position, so it can be followed when
        // positions shift.
        formation.strategies = {3, 1, 2, 1, 2};
    }

    Ids captainFaces() const {
        Ids faces;
        // A position without a captain gives 0, so the index in the result is the fleet position.
        for (int position = 0; position < std::ssize(formation.fleetShipIds()); ++position)
            faces.push_back(formation.captainAt(position) ? formation.captainAt(position)->protoId : 0);
        return faces;
    }
};

TEST_F(FleetFormation, ADockedFlagshipReleasesTheCaptainOfTheNextOne) {
    formation.addShipToDock(1);
    EXPECT_EQ(formation.fleetShipIds(), (Ids{2, 3}));
    // Ship 2 moves up to the flag and loses its captain, while ship 3 keeps its own. The
    // strategies rotate with the positions: 3 leaves the front and goes to the end.
    EXPECT_EQ(captainFaces(), (Ids{0, 2}));
    EXPECT_EQ(formation.strategies, (std::array{1, 2, 1, 2, 3}));
    EXPECT_EQ(formation.getShipDefine(1)->crew_num, 0);
    EXPECT_EQ(formation.dockFee(), 100);

    formation.addShipToDock(2);
    // This has no effect, because ship 3 is the only one left once ship 2 is docked.
    formation.addShipToDock(3);
    EXPECT_EQ(formation.fleetShipIds(), Ids{3}) << "the last ship stays";
}

TEST_F(FleetFormation, CaptainsGoWithTheirShipsExceptToAndFromTheFlag) {
    // Arguments are positions counted from zero. Exchanging 1 and 2 takes captains and strategies
    // along, so the faces go from 0,1,2 to 0,2,1.
    formation.switchShipOrder(1, 2);
    EXPECT_EQ(captainFaces(), (Ids{0, 2, 1}));
    EXPECT_EQ(formation.strategies, (std::array{3, 2, 1, 1, 2}));
    // An exchange with position 0 moves the ships only: captain 1 stays at position 2, now on ship
    // 1, and the flagship still has none.
    formation.switchShipOrder(2, 0);
    // Position 3 is past the end of a fleet of three, so the order does not change.
    formation.switchShipOrder(1, 3);
    EXPECT_EQ(formation.fleetShipIds(), (Ids{2, 3, 1}));
    EXPECT_EQ(captainFaces(), (Ids{0, 2, 1}));

    // The captain already at position 1 is left out, while the one serving at position 2 is on
    // offer. Choosing it is a move and no trade: position 2 ends up without a captain.
    EXPECT_EQ(formation.captainChoices(1), (std::vector<CaptainId>{{7, 1}}));
    formation.switchCaptain(1, {7, 1});
    EXPECT_EQ(captainFaces(), (Ids{0, 1, 0}));
}

TEST_F(FleetFormation, WhatKeepsAShipOutOfTheFleet) {
    using enum Formation::Obstacle;
    // Level is judged before proficiency: at 15 ship 14 fails on level, at 16 it gets past that
    // and fails on proficiency.
    EXPECT_EQ(formation.obstacleFor(14, 15), level);
    EXPECT_EQ(formation.obstacleFor(14, 16), proficiency);
    EXPECT_EQ(formation.obstacleFor(11, 1), none);
    // Three ships plus 11 and 12 make five, so 13 finds no place and stays in the dock, from where
    // it can still join the catch ships.
    for (const int shipId : {11, 12, 13}) formation.addShipToFleet(shipId);
    EXPECT_EQ(formation.obstacleFor(13, 1), fleetFull);
    for (const int shipId : {13, 14}) formation.addShipToCatch(shipId);
    EXPECT_EQ(formation.catchShipIds(), Ids{13});
    EXPECT_EQ(formation.dockShipIds(), Ids{14});
}

TEST_F(FleetFormation, AnUnsavedArrangementOutlivesChangesInTheDockButNotInTheFleet) {
    // Passing true as the second argument of load carries the unsaved arrangement over to the new
    // reply.
    const auto reload = [this](const std::string& fleet, const std::string& dock) {
        formation.load(*messageOf<wire::GetFleetAndDockShipsResult>(
                           R"({"fleetShips": [)" + fleet + R"(], "dockShips": [)" + dock + "]}"),
            true);
    };
    formation.addShipToFleet(11);
    // The reply still lists ship 11 in the dock, yet it stays in the fleet where the edit put it.
    // In the dock 13 keeps its place ahead of the new 15, and 12 and 14 vanish because the reply
    // lacks them.
    reload(R"({"id": 1}, {"id": 2}, {"id": 3})", R"({"id": 11}, {"id": 15}, {"id": 13})");
    EXPECT_EQ(formation.fleetShipIds(), (Ids{1, 2, 3, 11}));
    EXPECT_EQ(formation.dockShipIds(), (Ids{13, 15}));
    // Ship 11 is now in neither list, so the edit can no longer hold it.
    reload(R"({"id": 1}, {"id": 2}, {"id": 3})", R"({"id": 13})");
    EXPECT_EQ(formation.fleetShipIds(), (Ids{1, 2, 3}));
}

class FleetPage : public YardTest {
protected:
    FleetPage() {
        owns({.exp = DataUtils::GetLevelExp(5)});
        answers<wire::GetFleetAndDockShipsResult>(SHIPS);
        answers<wire::FleetFormationResult>("{}");
        enter();
        press("button_items");
    }

    void move(const std::string& row) {
        tap(row + "/label_ship_name");
        press("button_change");
    }

    void rename(const std::string& name) {
        tap("listview_dock/0/button_changename");
        widget<EditBox>("editbox_ship_name")->enter(name);
        seconds(0.4);
    }

    // An empty result means that no save was sent. The request has a bare array with its length
    // beside it, hence the copy into a comparable vector.
    Ids sentOrder() const {
        const auto* request = sent<wire::FleetFormation>();
        return request ? Ids(request->shipIds, request->shipIds + request->n_shipIds) : Ids{};
    }
};

TEST_F(FleetPage, ARefusedSaveKeepsOrderNamesAndMarksForTheNextOne) {
    BrokenMarks::restore(0b001);
    rename("Gull");
    move("listview_fleet/0");
    press("button_confirm_yes");
    refuses<wire::FleetFormationResult>(1);
    press("button_role");
    // A refused save leaves the old order in force, so the marks must not shift yet.
    EXPECT_EQ(BrokenMarks::all(), 0b001);
    press("button_error_yes");
    press("button_items");
    EXPECT_EQ(text("listview_dock/0/label_ship_name"), "Gull");

    BrokenMarks::restore(0b100);
    answers<wire::FleetFormationResult>("{}");
    press("button_role");
    EXPECT_EQ(sentOrder(), (Ids{2, 3}));
    // A wrong count has to end the test here, because the next line reads element 0.
    ASSERT_EQ(sent<wire::FleetFormation>()->n_shipNames, 1u);
    EXPECT_STREQ(sent<wire::FleetFormation>()->shipNames[0]->utf8Name, "Gull");
    // A bit stands for a fleet position, lowest first. Ship 3 moves from position 2 to 1 when the
    // flagship is docked, and its mark goes from 0b100 to 0b010.
    EXPECT_EQ(BrokenMarks::all(), 0b010);
}

TEST_F(FleetPage, ANameThatIsTooLongIsNotTaken) {
    // Sixteen characters with one outside ASCII are refused, whereas forty plain letters are taken
    // below, so the count alone does not decide.
    rename(std::string(15, 'a') + "é");
    EXPECT_EQ(text("listview_dock/0/label_ship_name"), getShipName(1));
    press("button_error_yes");
    rename(std::string(40, 'a'));
    EXPECT_EQ(text("listview_dock/0/label_ship_name"), std::string(40, 'a'));
}

TEST_F(FleetPage, ANameIsSeenWhileItIsTyped) {
    tap("listview_dock/0/button_changename");
    feedText("Gu");
    frames(2);
    EXPECT_EQ(text("listview_dock/0/label_ship_name"), getShipName(1) + "Gu");
}

TEST_F(FleetPage, AShipFromTheStoreLiesInTheDockAtOnce) {
    // The new reply must be in place before the event, which makes the page ask for its ships
    // again.
    answers<wire::GetFleetAndDockShipsResult>(
        R"({"dockShips": [{"id": 15, "sid": 1, "user_define_name": "Heron"}]})");
    NREventManager::PushEvent(EVT_STORE_DELIVERED);
    settle();
    EXPECT_EQ(text("listview_dock/0/label_ship_name"), "Heron");
}

TEST_F(FleetPage, AFigureTellsWhetherReinforcementsRaisedOrLoweredIt) {
    // The text holds two slots of seven values. The dash between them follows a digit, while a
    // minus sign follows a comma. The first value, 8, raises defence and the third, -2, lowers
    // speed.
    answers<wire::GetFleetAndDockShipsResult>(
        R"({"dockShips": [{"id": 15, "sid": 1, "optionId1": 1, "optional_value": "8,0,-2,0,0,0,0-0,0,0,0,0,0,0"}]})");
    NREventManager::PushEvent(EVT_STORE_DELIVERED);
    settle();
    EXPECT_EQ(widget<Text>("listview_dock/0/label_defnum")->colour(), figures::REINFORCED);
    EXPECT_EQ(widget<Text>("listview_dock/0/label_speed_num")->colour(), figures::WARNING);
}

TEST_F(FleetPage, TheCabinsWaitForTheFormationToBeAccepted) {
    move("listview_dock/0");
    refuses<wire::FleetFormationResult>(1);
    press("button_cabin");
    EXPECT_FALSE(sees("button_cabin_4"));
    press("button_error_yes");
    answers<wire::FleetFormationResult>("{}");
    press("button_cabin");
    EXPECT_TRUE(sees("button_cabin_4"));
    seconds(2);
    press("button_back");
    // Going back loads the fleet anew but sends no second formation, since the first was accepted.
    EXPECT_EQ(sentNames(), std::vector<std::string>{"GetFleetAndDockShips"});
    EXPECT_FALSE(sees("button_cabin_4"));
}

TEST_F(FleetPage, ALargeFleetShowsItsFlagshipFirst) {
    // Five fleet ships and two catch ships fill seven rows, so row 6 is the last.
    answers<wire::GetFleetAndDockShipsResult>(R"({"fleetShips": [{"id": 1, "sid": 1}, {"id": 2, "sid": 1},
        {"id": 3, "sid": 1}, {"id": 4, "sid": 1}, {"id": 5, "sid": 1}],
        "catchShips": [{"id": 6, "sid": 1}, {"id": 7, "sid": 1}]})");
    enter();
    press("button_items");
    auto& list = *widget<List>("listview_fleet");
    EXPECT_FLOAT_EQ(list.scrolledPercent().y, 0);
    list.jumpTo(Edge::bottom);
    tap("listview_fleet/6/label_ship_name");
    EXPECT_FLOAT_EQ(list.scrolledPercent().y, 100) << "a tap moved it";
}

TEST_F(FleetPage, AStrategyIsStoredAtOnceAndNeedsNoSave) {
    press("listview_fleet/2/button_tastics");
    tap("button_tactics_1");
    press("button_Ok_change");
    EXPECT_EQ(GetShipStratgyForKey(2, 0), 1);
    EXPECT_EQ(text("listview_fleet/2/label_strategy"), "IDS_SHIP_STRATEGY_1");
    // Leaving the page would send a formation if the strategy counted as an unsaved change.
    press("button_role");
    EXPECT_EQ(sentCount<wire::FleetFormation>(), 0);
}

}  // namespace
