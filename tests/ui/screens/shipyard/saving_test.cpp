// No change is lost or sent twice, wherever the player goes next and whatever the server says.
#include "ui/common/ships/broken_equipment.h"
#include "wire/ships.h"
#include "yard_test.h"

namespace {

using Names = std::vector<std::string>;

// A changed formation is saved when the player goes on, changed gear at once on its OK button. A
// save that was refused stays due and is tried again at the next step.
class ShipyardSaving : public YardTest {
protected:
    // Weak, because leaving may destroy the screen while a test still asks about it; hasLeft()
    // takes a dead pointer as having left.
    WeakPtr<UIShipyard> yard;

    ShipyardSaving() {
        owns({.exp = DataUtils::GetLevelExp(5)});
        yard = &enter();
        press("button_items");
    }

    bool hasLeft() const { return !yard || !yard->onScene(); }

    // Sparrow joins the fleet, as its third ship.
    void changeFormation() {
        tap("listview_dock/0/label_ship_name");
        press("button_change");
    }

    // The flagship gets armour, which raises its defence to 25.
    void changeGear() {
        press("button_gear_equip");
        press("button_armor_1");
        tap("image_items_1/button_items");
        press("button_ok");
    }

    // The refusal stays in force afterwards, so later saves fail too until answers() replaces it.
    void changeGearInVain() {
        refuses<wire::EquipShipResult>(1);
        changeGear();
        press("button_error_yes");
    }
};

// The button of the page that is opened next, or "other" for the other editing page; and whether the server
// accepts the save.
class ShipyardSavingOnTheWay : public ShipyardSaving,
                               public testing::WithParamInterface<std::tuple<std::string, bool>> {
protected:
    const std::string next = std::get<0>(GetParam());
    const bool isAccepted = std::get<1>(GetParam());

    // Goes to another page with a change unsaved, then back with a server that accepts. Request
    // must be the one that saves the change, Result its answer.
    template <class Request, class Result>
    void goOnAndLeave(const std::string& button) {
        isAccepted ? answers<Result>("{}") : refuses<Result>(1);
        press(button);
        EXPECT_EQ(sentCount<Request>(), 1);
        if (!isAccepted) press("button_error_yes");
        seconds(2.5);
        EXPECT_FALSE(widget(button)->touchable()) << "its page is on show";

        answers<Result>("{}");
        press("button_back");
        // The count starts anew with a press: an accepted change was already sent above and gives
        // 0 here, a refused one is still due and goes out once more.
        EXPECT_EQ(sentCount<Request>(), isAccepted ? 0 : 1);
        EXPECT_TRUE(hasLeft());
    }
};

TEST_P(ShipyardSavingOnTheWay, TheFormation) {
    changeFormation();
    goOnAndLeave<wire::FleetFormation, wire::FleetFormationResult>(
        next == "other" ? "button_gear_equip" : next);
}

TEST_P(ShipyardSavingOnTheWay, TheGear) {
    changeGearInVain();
    goOnAndLeave<wire::EquipShip, wire::EquipShipResult>(next == "other" ? "button_formation" : next);
}

INSTANTIATE_TEST_SUITE_P(Shipyard, ShipyardSavingOnTheWay,
    testing::Combine(
        testing::Values("button_role", "button_localitems", "button_appearence", "other"), testing::Bool()));

TEST_F(ShipyardSaving, OfThePagesChosenDuringASaveOnlyTheLastOpens) {
    changeFormation();
    holdsBack<wire::FleetFormationResult>();
    forgetSent();
    // menuCall_func is called directly, as press() would clear the requests that are checked
    // below. Four choices lead to one save, and the last page, though chosen twice, asks for its
    // data once.
    for (const char* button : {"button_role", "button_back", "button_localitems", "button_localitems"})
        yard->menuCall_func(*widget(button));
    release();
    EXPECT_EQ(sentNames(), (Names{"FleetFormation", "GetBuildingShips"}));
    EXPECT_TRUE(sees("label_building_list"));
}

// The gear page waits for the ship list. Another page is chosen before the list arrives, and the
// late answer must not bring the gear up.
TEST_F(ShipyardSaving, TheGearDoesNotOpenOverAPageThatWasChosenLater) {
    holdsBack<wire::GetShipListResult>();
    for (const char* button : {"button_gear_equip", "button_role"}) yard->menuCall_func(*widget(button));
    release();
    EXPECT_TRUE(sees("panel_repair"));
    EXPECT_FALSE(sees("panel_gear"));
}

TEST_F(ShipyardSaving, TheWayBackWaitsForTheAnswer) {
    changeFormation();
    holdsBack<wire::FleetFormationResult>();
    press("button_back");
    EXPECT_FALSE(hasLeft());
    release();
    frames(2);
    EXPECT_EQ(sentCount<wire::FleetFormation>(), 1);
    EXPECT_TRUE(hasLeft());
}

// The second way back sends the formation again, is refused again and leaves all the same. As the
// server never took the change, the marks must still be 0b01.
TEST_F(ShipyardSaving, AFirstRefusalOnTheWayBackIsToldAndASecondOneHoldsNobody) {
    BrokenMarks::restore(0b01);
    press("listview_fleet/0/button_ranking");
    press("listview_result/0");
    refuses<wire::FleetFormationResult>(1);
    press("button_back");
    press("button_error_yes");
    press("button_back");
    EXPECT_EQ(sentCount<wire::FleetFormation>(), 1);
    EXPECT_TRUE(hasLeft());
    EXPECT_EQ(BrokenMarks::all(), 0b01);
}

// Going to ship 2 tries the save again and is refused, yet the ship opens. Ship 1 shows 115 in
// both rounds, so its unsaved armour was kept. The last save names ship 1 although ship 2 is on
// show.
TEST_F(ShipyardSaving, GearThatWasRefusedTwiceWaitsForItsShipAndForTheWayBack) {
    changeGearInVain();
    for (int round = 0; round < 2; ++round) {
        if (round > 0) press("button_ship_1");
        EXPECT_EQ(text("label_defense_num"), "115");
        press("button_ship_2");
        press("button_error_yes");
        EXPECT_FALSE(widget("button_ship_2")->touchable());
    }
    press("button_back");
    ASSERT_EQ(sentCount<wire::EquipShip>(), 1);
    EXPECT_EQ(sent<wire::EquipShip>()->shipId, 1);
    EXPECT_STREQ(sent<wire::EquipShip>()->armorIds, "804");
}

TEST_F(ShipyardSaving, ASaveThatTimedOutIsStillDue) {
    changeFormation();
    isSilent = true;
    press("button_back");
    EXPECT_FALSE(hasLeft());
    isSilent = false;
    restoreLinks();
    forgetSent();
    yard->menuCall_func(*widget("button_back"));
    EXPECT_EQ(sentCount<wire::FleetFormation>(), 1);
}

TEST_F(ShipyardSaving, SoIsOneThatWentDownWithTheLink) {
    holdsBack<wire::EquipShipResult>();
    changeGear();
    // The request is out but its answer is lost with the link, so the change has to be sent again.
    loseLink();
    restoreLinks();
    forgetSent();
    yard->menuCall_func(*widget("button_back"));
    EXPECT_EQ(sentCount<wire::EquipShip>(), 1);
}

}  // namespace
