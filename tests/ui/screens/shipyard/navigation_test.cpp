/*
 * Follows a visitor through the shipyard's pages and checks what is asked for, what stays visible
 * meanwhile and what closes on leaving. Pages appear only once their reply has come, so the tests
 * hold replies back, refuse them or let time pass between taps. Calls that leave the shipyard pass
 * through doors, which a test can watch or replace.
 */
#include "core/doors/story.h"
#include "ui/screens/shipyard/skin_guide.h"
#include "wire/ships.h"
#include "wire/shipyard.h"
#include "wire/skills.h"
#include "yard_test.h"

namespace {

using ShipyardPages = YardTest;

TEST_F(ShipyardPages, TheChiefAsksForNothingUntilAPageIsChosen) {
    // Bound by reference, so the record keeps growing after this line. The watch has to begin
    // before the shipyard opens and reports its area.
    const auto& areas = watch(doors::reportCityArea);
    open<UIShipyard>();
    seconds(1.5);
    EXPECT_EQ(areas.size(), 1u);
    EXPECT_TRUE(sent<wire::GetProficiencyValues>());
    EXPECT_FALSE(sent<wire::GetFleetAndDockShips>());
    tap("button_localitems");
    seconds(0.7);
    settle();
    EXPECT_TRUE(sees("label_building_list"));
    EXPECT_FALSE(sees("panel_greeting") || sees("UILoadingIndicator"));
}

TEST_F(ShipyardPages, ARefusedFirstPageLeavesTheButtonsInReach) {
    refuses<wire::GetFleetAndDockShipsResult>(1);
    UIShipyard& yard = open<UIShipyard>();
    seconds(1.5);
    tap("button_role");
    seconds(1.5);
    EXPECT_FALSE(sees("UILoadingIndicator"));
    UIInform::closeOneButtonInform(yard);
    // After the refusal the same button must ask again. If the failed page counted as the current
    // one, this tap would do nothing.
    answers<wire::GetFleetAndDockShipsResult>("{}");
    tap("button_role");
    EXPECT_TRUE(sees("panel_repair"));
}

TEST_F(ShipyardPages, TheOldPageStaysUntilTheNextOneHasCome) {
    enter();
    holdsBack<wire::GetBuildingShipsResult>();
    tap("button_localitems");
    // The new page is still waiting for its data, so the repair page remains in view instead of a
    // gap.
    EXPECT_TRUE(sees("panel_repair"));
    release();
    EXPECT_FALSE(sees("panel_repair"));
    EXPECT_FALSE(widget("button_localitems")->touchable() || widget("button_ship_building")->touchable());
}

TEST_F(ShipyardPages, TheUpgradeWindowsTakeEachOthersPlace) {
    enter();
    tap("button_localitems");
    tap("button_upgrade_ship");
    frames(2);
    EXPECT_TRUE(sees("UIShipyardShipUpgrade"));
    EXPECT_EQ(sent<wire::GetShipList>()->include_ship_yard, 1);
    EXPECT_FALSE(sees("panel_build"));
    tap("button_upgrade_gear");
    frames(2);
    EXPECT_TRUE(sees("UIShipyardEquipUpgrade") && !sees("UIShipyardShipUpgrade"));
    tap("button_role");
    EXPECT_FALSE(sees("UIShipyardEquipUpgrade"));
}

TEST_F(ShipyardPages, TheStoryGoesOnInItsOrderOnTheFleetPage) {
    int mainAction = 1;
    // The lambda reads the variable by reference, so a later assignment changes what the door
    // answers.
    hang(doors::checkTaskAction, [&] { return mainAction; });
    hang(doors::checkCompanionTaskAction, [] { return 1; });
    const auto &main = watch(doors::playMainTaskAction), &companion = watch(doors::playCompanionTaskAction);
    enter();
    EXPECT_TRUE(main.empty());
    tap("button_items");
    // Both stories have an action ready, but the main one goes first and holds the companion's
    // back.
    EXPECT_EQ(std::pair(main.size(), companion.size()), std::pair(size_t(1), size_t(0)));
    mainAction = 0;
    tap("button_role");
    // The counts run over both visits: the main story stays at 1 and the companion's gets its
    // turn.
    tap("button_items");
    EXPECT_EQ(std::pair(main.size(), companion.size()), std::pair(size_t(1), size_t(1)));
}

TEST_F(ShipyardPages, TheSkinGuideGivesUpAtARefusal) {
    shipyard::SkinGuide::skinHint() = true;
    refuses<wire::GetShipModResult>(1);
    open<UIShipyard>();
    seconds(1);
    // One request and no more shows that the refusal ends the guide instead of starting another
    // try.
    EXPECT_EQ(sentCount<wire::GetShipMod>(), 1);
    EXPECT_FALSE(sees("UILoadingIndicator") || sees("button_apply"));
}

TEST_F(ShipyardPages, AShipIsUpgradedFromTheListWhichThenAsksAnew) {
    answers<wire::GetShipListResult>(R"({"ship": [{"id": 5, "sid": 2, "city_id": 3, "position": -1}]})");
    answers<wire::GetShipUpgradeRequireResult>(R"({"new_id": 4})");
    enter();
    tap("button_localitems");
    press("button_upgrade_ship");
    press("UIShipyardShipUpgrade/button_repair_n");
    ASSERT_TRUE(sent<wire::GetShipUpgradeRequire>());
    press("UIShipyardShipUpgradeDialog/button_upgrade");
    // The confirmation does not come in every case, so it is answered only when it is there.
    if (sees("button_two_yes")) press("button_two_yes");
    ASSERT_TRUE(sent<wire::ShipUpgrade>());
    frames(2);
    press("panel_p_levelup");
    // The list had already been loaded when its window opened; this request follows the closing of
    // the level-up panel.
    EXPECT_EQ(sentCount<wire::GetShipList>(), 1);
}

TEST_F(ShipyardPages, AnUpgradeWindowEndsWithTheVisit) {
    enter();
    tap("button_localitems");
    press("button_upgrade_ship");
    press("button_back");
    EXPECT_FALSE(sees("UIShipyardShipUpgrade"));
}

}  // namespace
