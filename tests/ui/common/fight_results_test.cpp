/*
 * Feeds end-of-fight messages, written as JSON, to the result pages and walks through them as a
 * player would. The first page tells the gains and the second the state of each ship, with notices
 * of new levels and broken equipment in between. Leaving the second page closes the window and
 * calls the callback given at opening, which the fixture counts. Robbery and the tutorial are
 * checked for the first pages they have instead.
 */
#include "ui/common/fight/fight_results.h"

#include "data/tutorial_stage.h"
#include "engine/ui/scroll.h"
#include "net/protocol.h"
#include "support/plain_screen.h"
#include "support/screen_test.h"
#include "support/test_tables.h"
#include "support/wire_json.h"
#include "ui/common/progress/union_points.h"
#include "ui/framework/window_manager.h"
#include "wire/battle.h"

namespace {

struct FightResultsTest : ScreenTest {
    int finished = 0;

    // Derives the fleet from the same message that fills the pages, then lets a second pass so
    // that the caller can tap at once.
    void show(const std::string& json) {
        const auto result = messageOf<wire::EndFightResult>(json);
        FightResultPages::open(open<PlainScreen>(), *result, ui::fleetAfter(*result), [this] { ++finished; });
        seconds(1);
    }
};

TEST_F(FightResultsTest, TheFirstPageTellsTheGains) {
    // One item and nine more make ten, one more than a row holds: the list's row 3 takes nine and
    // row 4 the last.
    std::string loot = R"({"itemType": 0, "itemId": 1, "count": 4})";
    for (int i = 1; i < 10; ++i) loot += R"(, {"itemType": 0, "itemId": 2, "count": 7})";
    show(
        R"({"reason": 1, "lootCoins": 900, "extraLootCoins": 100, "supply": 5, "lootEnemySupply": 7, "lootFame": -50,
        "starForLoot": 2, "skill_stealing_from_thieves": 2, "add_battle_score": 6,
        "CatchShipDefine": [{"sid": 2}], "lootItemsArray": [)" +
        loot + "]}");
    shot("fight_gains");

    // Coins and extra coins are summed, 900 + 100, and so are the two supplies, 5 + 7. Lost fame
    // keeps its minus and gets no plus sign.
    EXPECT_EQ(text("panel_hosted/label_hosted_num"), "+1,000");
    EXPECT_EQ(text("panel_hosted_2/label_hosted_num"), "+12");
    EXPECT_EQ(text("panel_addexp/label_exp_num"), "+0");
    EXPECT_EQ(text("panel_addexp/label_r_num"), "-50");
    EXPECT_EQ(widget("image_head_player_bg/panel_exp")->size().height, 0);
    EXPECT_TRUE(widget("button_star_1")->bright());
    EXPECT_FALSE(widget("button_star_2")->bright());
    EXPECT_EQ(widget("image_skill_bg_2_2")->tag(), 34);
    EXPECT_EQ(widget<List>("listview_content/3/list_item")->count(), 9);
    EXPECT_EQ(widget<List>("listview_content/4/list_item")->count(), 1);
    EXPECT_TRUE(askedFor(_UI_LEVEL_UP_ACTION));

    // The level window was asked for as well and has to go before the captured ship can be tapped.
    UIManager::CloseUI(UIManager::GetUIInst(_UI_LEVEL_UP_ACTION));
    tap("image_captured");
    EXPECT_TRUE(sees("button_close"));
}

TEST_F(FightResultsTest, TheNoticesOfNewLevelsComeBetweenThePages) {
    // The player's totals are set to match the levels in the message. The minus in new_fame_level
    // marks a fall in rank, so the notice for a lower level is the one to expect.
    owns({.exp = DataUtils::GetLevelExp(9), .fame = DataUtils::GetLevelFame(3)});
    show(R"({"reason": 1, "newLevel": 9, "new_fame_level": -3, "captains": [{"lootExp": 5}],
        "brokenEquips": [{"iid": 2}, {"iid": 11}]})");

    tap("panel_captain_addexp");
    seconds(1);
    // While a level notice is up, neither page may offer its button to continue.
    EXPECT_FALSE(sees("button_continue_1") || sees("button_continue_2"));
    tap("panel_levelup");
    seconds(1);
    tap("panel_r_leveldown");
    // Each broken piece has a notice of its own, to be closed one by one.
    for (int worn = 0; worn < 2; ++worn) tap("Panel_broken/button_close");
    tap("button_continue_2");
    EXPECT_EQ(finished, 1);
    EXPECT_FALSE(sees("FightResultPages"));
}

TEST_F(FightResultsTest, TheSecondPageTellsWhatBecameOfEachShip) {
    // A text with a placeholder makes the number of lost goods visible in the labels below.
    putText("TIP_FIGHT_LOST_GOODS", "lost [num]");
    // Positions count from 0 and the ship panels from 1. Position 2 is empty, so panel 3 stays
    // hidden while position 3 fills panel 4, and position 7 must not turn up as a fifth ship.
    const std::string ships = R"("lostShips": [{"sid": 1, "position": 1, "lostMaxHP": 40}],
        "survivedShips": [{"sid": 2, "position": 0, "hp": 50, "maxHp": 200}, {"sid": 1, "position": 3}, {"position": 7}]})";
    // The first entry spells out std::tuple because the type of the list is deduced from it; the
    // bare braces after it convert to that type.
    for (const auto& [reason, first, second] :
        {std::tuple{"1", "TIP_FIGHT_NOT_LOST_GOODS", "lost 5"}, {"4", "TIP_FIGHT_NOT_LOST_GOODS", "lost 10"},
            {"2", "TIP_FIGHT_SHIP_SINK", "TIP_FIGHT_SHIP_SINK"}}) {
        show(std::string(R"({"reason": )") + reason + "," + ships);
        tap("button_continue_1");
        EXPECT_EQ(text("image_ship_bg_1/label_sailors_num"), first);
        EXPECT_EQ(text("image_ship_bg_2/label_sailors_num"), second);
        // 50 of 200 is 25 percent, but with reason 2 the ships count as sunk and the bar is empty
        // whatever hp says.
        EXPECT_EQ(widget<Bar>("image_ship_bg_1/progressbar_durable")->percent(), *reason == '2' ? 0 : 25);
        EXPECT_FALSE(sees("image_ship_bg_3"));  // a gap in the fleet
        EXPECT_TRUE(sees("image_ship_bg_4"));
        EXPECT_FALSE(sees("image_ship_bg_5"));
        // Closes the pages, so that the next round starts without the old ones.
        tap("button_continue_2");
    }
}

TEST_F(FightResultsTest, ARobberyAndTheTutorialHaveFirstPagesOfTheirOwn) {
    show(R"({"reason": 1, "fightType": 4, "addSailorCoinsForLoot": 8})");
    shot("fight_robbery");
    EXPECT_EQ(text("panel_hosted_0/label_hosted_num"), "+8");

    protocol().isNovice = true;
    // The message is empty, so the amounts shown and saved come from the tutorial itself. There is
    // no callback either, and the last tap has to cope with that.
    FightResultPages::openForNovice(open<PlainScreen>(), *messageOf<wire::EndFightResult>("{}"), {}, nullptr);
    EXPECT_EQ(text("label_exp_num"), "+80");
    EXPECT_EQ(tutorial::savedAmounts(), (tutorial::Amounts{.exp = 80, .fame = 9}));
    // The button is locked at first, hence the wait of a little over a second before the tap.
    EXPECT_FALSE(widget("button_continue_1")->touchable());
    seconds(1.1);
    tap("button_continue_1");
    seconds(0.6);
    tap("button_continue_2");
}

}  // namespace
