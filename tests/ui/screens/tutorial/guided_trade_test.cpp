// The lessons of the shipyard, the market and the dock.
#include "core/doors/reconnection.h"
#include "data/data_utils.h"
#include "data/models/hero.h"
#include "host/desktop/finder.h"
#include "net/protocol.h"
#include "support/screen_test.h"
#include "ui/scenes/places.h"
#include "ui/screens/dock/purchase_rules.h"
#include "ui/screens/tutorial/guided_screen.h"
#include "ui/screens/tutorial/progress.h"
#include "ui/screens/tutorial/story/novice_story_line.h"
#include "wire/items.h"
#include "wire/market.h"
#include "wire/sailing.h"

namespace {

// Plays a lesson the way an obedient player would: enter() opens the guided screen at a chosen
// stage, followUntil() taps whatever that screen waits for, and the tests read the labels at the
// stops in between. The helpers share screen and dereference it unchecked, so enter() comes first
// in a test.
class GuidedHarbour : public ScreenTest {
protected:
    RefPtr<GuidedScreen> screen;

    // The place alone does not pick the lesson: guidedMarket buys at tavernRewarded and sells at
    // palaceRewarded. Stage and silver are therefore set before the screen is created. The silver
    // starts again from 10000 on each call, and the amounts expected further down are reckoned
    // from it.
    void enter(SCENE_TAG place, tutorial::Stage stage) {
        protocol().isNovice = true;
        hero().nation = 3;
        tutorial::setStage(stage);
        tutorial::setAmounts({.silver = 10000});
        // Tests that enter several times in a loop would otherwise pile one guided screen on
        // another.
        if (screen) screen->remove();
        const RefPtr<Node> made = Place::create(place);
        screen = as<GuidedScreen>(made.get());
        scene().add(made);
        settle();
    }

    // Drops the story and starts the lesson by hand. guide() is called at step 0 alone, so a
    // lesson that has already begun is not started again.
    void skipStory() {
        for (const RefPtr<Node>& child : screen->children())
            if (as<UINoviceStoryLine>(child)) child->remove();
        if (screen->guideStep() == 0) screen->guide();
    }

    // Once more, as if the screen had just asked.
    template <class Result>
    void repeat(int failed) {
        // The fields stay empty; the outcome travels beside them, in failed. The reply lives on
        // the stack, so the message pointer holds just for this call.
        const Result reply = {};
        screen->onServerEvent({.type = wire::type<Result>.descriptor,
            .message = &reply.base,
            .failed = failed,
            .asker = screen.get()});
    }

    // With its story told, and the automatic purchase confirmed.
    void confirmAtTheDock(const char* fleet, int64_t coins) {
        answers<wire::GetVisitedCitiesResult>(fleet);
        enter(SCENE_TAG::guidedDock, tutorial::Stage::marketRewarded);
        owns({.coins = coins});
        skipStory();
        followUntil("button_yes_1");
        tap("button_yes_1");
        seconds(1.1);
        settle();
    }

    // Taps what the lesson asks for until it asks for that.
    void followUntil(const std::string& goal) {
        // Returns with the goal awaited but not yet tapped: the next followUntil() taps it first,
        // and after the last one the test taps it itself. A round with nothing awaited also uses
        // up one of the twenty, and FAIL() leaves just this helper, not the test.
        for (int step = 0; step < 20; ++step) {
            seconds(1.5);
            if (sees("button_error_yes")) tap("button_error_yes");
            const Widget* awaited = screen->awaitedWidget();
            if (!awaited) continue;
            if (awaited->name() == goal) return;
            tapAt(awaited->toWorld(awaited->size().centre()));
            settle();
        }
        FAIL() << "the lesson never asked for " << goal;
    }
};

TEST_F(GuidedHarbour, TheShipyardFitsArmourAndTwoCannonsWithoutTheServer) {
    DataUtils::SetStringForKey("LUASHIPNAME", "Petrel", Scope::player);
    enter(SCENE_TAG::guidedShipyard, tutorial::Stage::storyTold);
    followUntil("button_gear_equip");
    EXPECT_EQ(text("listview_fleet/label_ship_name"), "Petrel");
    EXPECT_FALSE(sees("listview_dock/label_ship_name"));

    // This call begins by tapping button_gear_equip, the goal of the one before, so the 125 below
    // is read with the armour on.
    followUntil("button_gun_1");
    EXPECT_EQ(text("label_defense_num"), "125");
    followUntil("button_items");
    EXPECT_TRUE(sees("image_items_2/image_goods"));
    followUntil("button_back");
    EXPECT_EQ(text("label_attack_num"), "200");
    EXPECT_TRUE(sees("button_gun_2/image_equip"));
    tap("button_back");
    EXPECT_EQ(tutorial::mark(), tutorial::Mark::shipyard);
    EXPECT_EQ(sentText(), "");
}

TEST_F(GuidedHarbour, TheFirstVisitToTheMarketBuysTenUnits) {
    enter(SCENE_TAG::guidedMarket, tutorial::Stage::tavernRewarded);
    EXPECT_TRUE(sees("button_drawings"));
    EXPECT_FALSE(sees("button_miscs"));
    followUntil("button_yes");
    EXPECT_EQ(text("listview_item/1/label_pice"), "200");
    followUntil("button_ok");
    EXPECT_EQ(text("panel_tax_num/label_price_num"), "50");
    // This total comes off the 10000 from enter(), which leaves the 8,950 read below.
    EXPECT_EQ(text("label_cost_num"), "1,050");
    followUntil("button_backmaincity");
    EXPECT_EQ(text("label_silver_num"), "8,950");
    EXPECT_EQ(tutorial::mark(), tutorial::Mark::purchaseOrVoyage);
    EXPECT_EQ(sentText(), "");
}

TEST_F(GuidedHarbour, TheSecondVisitSellsThemWhateverTheServerSays) {
    for (const char* reply : {R"({"items": [{"itemId": 1}]})", "{}", R"({"failed": 2})"}) {
        SCOPED_TRACE(reply);
        answers<wire::GetItemsBeingSoldResult>(reply);
        // The failing round spoils both queries. It comes last, so its refusal cannot reach the
        // other two.
        if (std::string_view(reply).find("failed") != std::string::npos)
            refuses<wire::GetPersonalItemResult>(2);
        enter(SCENE_TAG::guidedMarket, tutorial::Stage::palaceRewarded);
        followUntil("button_ok");
        EXPECT_EQ(text("label_cost_num"), "1,900");
        // 1,900 less 900 gives the 1000 that the goods cost without the 50 of tax. The whole 1,900
        // is added to the 10000 from enter(), hence 11900.
        EXPECT_EQ(text("panel_profit_num/label_price_num"), "900");
        EXPECT_EQ(text("listview_price/label_down_num"), "100%");
        followUntil("button_backmaincity");
        EXPECT_EQ(tutorial::amounts().silver, 11900);
        EXPECT_EQ(tutorial::mark(), tutorial::Mark::sale);
        // The goods are gone by now, and a late copy of the list must not lay them out again.
        repeat<wire::GetPersonalItemResult>(0);
        EXPECT_FALSE(sees("button_item_0"));
        EXPECT_FALSE(sent<wire::SellItem>());
    }
}

TEST_F(GuidedHarbour, TheDockBuysWhatTheRealPurseAllowsAndLeadsToTheSeaInAnyCase) {
    constexpr const char *SHORT = R"({"maxSupply": 100, "currentSupply": 40, "costPerSupply": 2})",
                         *FULL = "{}";

    // The first two rows mark the limit: 60 missing supplies at 2 cost 120, bought with 1120 coins
    // but not with 1119, so 1000 must be left over. FULL lacks nothing, so nothing is bought even
    // with 5000. In the last row the request goes out and is refused.
    constexpr struct {
        const char* fleet;
        int64_t coins;
        int refusal;
        bool buys;
        const char* told;
    } CASES[] = {
        {SHORT, 1120, 0, true, nullptr},
        {SHORT, 1119, 0, false, "button_error_yes"},
        {FULL, 5000, 0, false, nullptr},
        {SHORT, 5000, 1, true, "button_escort_yes"},
    };

    // Off to begin with, so that the check after the loop shows the lesson turned it on.
    AutoBuy::turn(false);
    for (const auto& [fleet, coins, refusal, buys, told] : CASES) {
        SCOPED_TRACE(testing::Message() << fleet << coins);
        refuses<wire::AddSupplyResult>(refusal);
        confirmAtTheDock(fleet, coins);
        // buys counts as 1 or 0 here. The rows expect 1, 0, 0, 1, so the count must not carry
        // requests over from earlier rows.
        EXPECT_EQ(sentCount<wire::AddSupply>(), buys);
        EXPECT_TRUE(!told || sees(told));
        // The lesson's own silver, 3,500 down from 10000, whatever happens to the real coins.
        EXPECT_EQ(text("label_silver_num"), "6,500");
        followUntil("button_setoff");
    }
    EXPECT_TRUE(AutoBuy::isOn());
    tap("button_setoff");
    seconds(0.5);
    EXPECT_TRUE(sent<wire::LeaveCity>());
}

TEST_F(GuidedHarbour, ALateAnswerAboutTheSuppliesMovesNothing) {
    refuses<wire::AddSupplyResult>(1);
    confirmAtTheDock(R"({"maxSupply": 100})", 5000);
    repeat<wire::AddSupplyResult>(0);
    followUntil("button_escort_yes");
    followUntil("button_setoff");
    // Now set-off is awaited, and a stray reply must not pass for the player's tap.
    repeat<wire::AddSupplyResult>(1);
    seconds(0.5);
    EXPECT_FALSE(sent<wire::LeaveCity>());
    tap("button_setoff");
}

// A login then begins at the last milestone, so no step may have touched what the device keeps.
TEST_F(GuidedHarbour, ALostLinkAtAnyStepCanBeAnsweredAndLeavesTheMilestoneAlone) {
    using enum tutorial::Stage;

    constexpr struct {
        SCENE_TAG place;
        tutorial::Stage stage;
        const char* last;
    } VISITS[] = {
        {SCENE_TAG::guidedShipyard, storyTold, "button_back"},
        {SCENE_TAG::guidedMarket, tavernRewarded, "button_backmaincity"},
        {SCENE_TAG::guidedDock, marketRewarded, "button_setoff"},
        {SCENE_TAG::guidedMarket, palaceRewarded, "button_backmaincity"},
    };

    owns({.coins = 1000000});
    for (const auto& [place, stage, last] : VISITS) {
        enter(place, stage);
        if (place == SCENE_TAG::guidedDock) skipStory();
        for (bool isOver = false; !isOver;) {
            seconds(3);
            // Held, so that the comparison after the tap cannot be fooled by a new widget at a
            // freed address.
            const RefPtr<Widget> awaited = screen->awaitedWidget();
            ASSERT_TRUE(awaited) << finder::describeScreen();
            SCOPED_TRACE(awaited->name());
            UIManager::PushUI(_UI_RECONNECT);
            seconds(0.5);
            EXPECT_EQ(finder::aimAt(*finder::find("button_two_yes")).obstacle, "");
            EXPECT_EQ(tutorial::stage(), stage);
            // enter() handed out 10000 silver, yet the saved amounts are still the defaults: the
            // lesson works on amounts kept apart from them.
            EXPECT_EQ(tutorial::savedAmounts(), tutorial::Amounts{});
            UIManager::GetUIInst(_UI_RECONNECT)->CloseNow();
            restoreLinks();
            // The visit stops with its last button awaited but untapped, one tap short of the
            // lesson's end.
            isOver = awaited->name() == last;
            if (!isOver) tapAt(finder::aimAt(*awaited).point);
            // Were the same widget still awaited, the loop would tap it for ever.
            ASSERT_TRUE(isOver || screen->awaitedWidget() != awaited);
        }
    }
}

}  // namespace
