/*
 * Drives salvage, search and scout from the sailing HUD against prepared replies, and checks that
 * the game is held or paused while results are open and goes on afterwards. A typical test puts to
 * sea, calls explore with the JSON members that matter to it, awaits a window by name, taps or
 * closes it and then asks isFree. One parameterised test crosses kinds of result with ways in
 * which a request can end. The others look at single windows, at the hand-over to a land
 * expedition and at what one exploration may leave behind for the next.
 */
#include "core/doors/details.h"
#include "core/doors/expedition.h"
#include "core/doors/proficiency.h"
#include "core/doors/sea.h"
#include "data/models/land_warrior.h"
#include "engine/core/app.h"
#include "support/sea_test.h"
#include "support/wire_json.h"
#include "ui/screens/sailing/exploration/windows.h"
#include "wire/maze.h"
#include "wire/sailing.h"
#include "wire/ships.h"

namespace {

// isFree passes only if none of these is open, so a window that an exploration can raise has to be
// listed here, or a leftover one would go unnoticed.
constexpr _E_WINDOWS WINDOWS[] = {_UI_SAIL_EXPLORE_SHIP_ACTION, _UI_SAIL_EXPLORE_EVENTS, _UI_EXPLORE_WARN,
    _UI_SAIL_SEARCH_RESULT, _UI_SAIL_SCOUT_RESULT, _UI_NEW_LAND_SPACE, _UI_EXPLORE_SALVAGE_RESULT,
    _UI_SAIL_FLOATING, _UI_PROFICIENCY_ADD_ACTION, _UI_PROFICIENCY_LEVER_UP};
constexpr int COMMON_ITEM = 25, RARE_ITEM = 28;
// COURSES copies these strings during its own initialisation, which follows the order of
// definition, so they must stay above it.
const std::string SALVAGE = "button_salvage", SEARCH = "button_search", SCOUT = "button_scout";

class Exploring : public SeaTest {
protected:
    // The reply to that button has these members.
    void explore(const std::string& button, const std::string& members) {
        // The members land in the single entry of $cases, and empty members give an empty entry.
        // The outer object is left open here, because the salvage reply adds packagesize before
        // its closing brace while the other two just close it.
        const std::string reply = R"({"sailors": 17, "supply": 120, "$cases": [{)" + members + "}]";
        if (button == SALVAGE) answers<wire::NewSalvageResult>(reply + R"(, "packagesize": 10})");
        if (button == SEARCH) answers<wire::SeaSearchResult>(reply + "}");
        if (button == SCOUT) answers<wire::GeographyResult>(reply + "}");
        // The handler is called directly, so it runs even if something lies over the button.
        hud().menuCall_func(*hud().find<Widget>(button));
    }

    // A failed ASSERT_TRUE returns from this helper only; the calling test runs on and may report
    // further failures.
    void await(const char* name) {
        ASSERT_TRUE(sailsUntil([name] { return sees(name); })) << name;
    }

    // One missing release is enough to fail this: an open window, a pause, a hold on the sea, an
    // exploration still under way, a ship that no longer ticks or a HUD button that can't be
    // touched.
    static bool isFree() {
        return std::ranges::none_of(WINDOWS, UIManager::GetUIInst) && !app().isPaused() && !sea().isHeld() &&
               !voyage().isExploring() && ship().isTicking() &&
               hud().find<Widget>("button_salvageAll")->touchable();
    }
};

// The taps are used only when the request is agreed; they are awaited and tapped in this order.
struct Course {
    const char* name;
    std::string button, members;
    std::vector<const char*> taps;

    // GoogleTest finds this by argument lookup and prints the name in place of the raw bytes.
    friend void PrintTo(const Course& course, std::ostream* out) { *out << course.name; }
};

// Ids that lead to nothing known, 999 and 0, end at the same button as a scouting that sights
// nothing. In newLevel an exp of 100 with 1 added is enough to raise the level window before the
// loot is closed. goodsAndWreck names one button twice, as the wreck's window follows that of the
// goods and has to be closed too.
const Course COURSES[] = {
    {"landscape", SCOUT, R"("discovery": {"id": 1})", {"button_salvage_yes", "text_name"}},
    {"unknownLandscape", SCOUT, R"("discovery": {"id": 999})", {"button_search_yes"}},
    {"nothingSighted", SCOUT, "", {"button_search_yes"}},
    {"entrance", SEARCH, R"("entrance": {"id": 1})", {"button_leave"}},
    {"unknownEntrance", SEARCH, R"("entrance": {"id": 0})", {"button_search_yes"}},
    {"incident", SEARCH, R"("event": {"id": 1})", {"button_salvage_yes", "button_search_yes"}},
    {"nothingSalvaged", SALVAGE, "", {"button_salvage_no"}},
    {"newLevel", SALVAGE,
        R"("discovery": {"coins": 5}, "skills": [{"skill_id": 3, "exp": 100, "added_exp": 1}])",
        {"text_lv_2", "button_salvage_no"}},
    {"goodsAndWreck", SALVAGE, R"("discovery": {"consumed_floating": 1, "consumed_wreck": 2})",
        {"button_salvage_no", "button_salvage_no"}},
};

// nameOf uses these values as indices into WAYS, so both lists must keep the same order.
enum class WayOut { agreed, refused, timedOut, linkLost, linkLostAtWork };

class ExplorationCourse : public Exploring, public testing::WithParamInterface<std::tuple<Course, WayOut>> {};

TEST_P(ExplorationCourse, GivesTheSeaBack) {
    const auto& [course, wayOut] = GetParam();
    putToSea();
    // Both switches have to be set before explore calls the button, or the request could still get
    // its normal answer.
    isSilent = wayOut == WayOut::timedOut;
    refusesConnections = true;
    explore(course.button, wayOut == WayOut::refused ? R"("failed": 2)" : course.members);
    // No frame has run since the button was called, so the hold must be taken within the handler
    // itself.
    EXPECT_FALSE(isFree());
    if (wayOut == WayOut::linkLostAtWork) await("panel_salvage");
    if (wayOut == WayOut::linkLost || wayOut == WayOut::linkLostAtWork) loseLink();
    if (wayOut == WayOut::agreed)
        for (const char* name : course.taps) {
            await(name);
            // An incident pauses the whole app where other results hold the sea, so either will
            // do.
            EXPECT_TRUE(sea().isHeld() || app().isPaused());
            seconds(0.6);
            tapAt(widget(name)->worldPosition());
            // In goodsAndWreck the next round awaits the same name, and without these frames it
            // could find the button just tapped.
            frames(2);
        }
    // In the four ways other than agreed nothing is tapped, so the sea has to come free by itself
    // within this time.
    seconds(6);
    EXPECT_TRUE(isFree());
}

std::string nameOf(const testing::TestParamInfo<ExplorationCourse::ParamType>& info) {
    // Gives names such as landscape_agreed. GoogleTest needs them unique and made of letters,
    // digits and underscores.
    constexpr const char* WAYS[] = {"_agreed", "_refused", "_timedOut", "_linkLost", "_linkLostAtWork"};
    return std::get<Course>(info.param).name + std::string(WAYS[int(std::get<WayOut>(info.param))]);
}

// Nine courses by five ways out give 45 tests.
INSTANTIATE_TEST_SUITE_P(All, ExplorationCourse,
    testing::Combine(
        testing::ValuesIn(COURSES), testing::Values(WayOut::agreed, WayOut::refused, WayOut::timedOut,
                                        WayOut::linkLost, WayOut::linkLostAtWork)),
    nameOf);

TEST_F(Exploring, AnIncidentStopsTheGameUntilItsWindowGoes) {
    putToSea();
    explore(SEARCH, R"("event": {"id": 1, "sailor_change": -3, "supply_change": 20})");
    await("Node_1");
    EXPECT_TRUE(app().isPaused());
    // The window shows the changes, while the voyage takes over the totals sent by explore: 17
    // sailors and 120 supplies, with neither -3 nor +20 applied on top.
    EXPECT_EQ(text("Node_1/text_4") + text("text_4_0"), "-3+20");
    EXPECT_EQ(std::pair(voyage().crew.amount, voyage().supplies.amount), std::pair(17, 120));
    // Closing it through the manager passes by its button, so the end of the pause must hang on
    // the window going, and no warning may follow.
    UIManager::CloseUI(UIManager::GetUIInst(_UI_SAIL_EXPLORE_EVENTS));
    frames(2);
    EXPECT_FALSE(app().isPaused() || sees("UIExploreEventWarn"));
}

TEST_F(Exploring, ItEndsWithTheCrew) {
    // The crew is lost once while the work panel is up and once while the reply is still held
    // back.
    for (const bool isAtWork : {true, false}) {
        // The round before ended in a dialog, so each round starts from a new scene.
        app().show(make<Scene>());
        frames();
        putToSea();
        if (!isAtWork) holdsBack<wire::SeaSearchResult>();
        explore(SEARCH, R"("event": {"id": 1})");
        if (isAtWork) await("panel_salvage");
        push<wire::GetNextMapBlockResult>(R"({"totalSailors": 0})");
        // In the second round the search reply arrives only now, after the crew has gone, and must
        // not open a window.
        release();
        seconds(8);
        EXPECT_TRUE(scene().find("TripDialog"));
        EXPECT_TRUE(std::ranges::none_of(WINDOWS, UIManager::GetUIInst) && !app().isPaused());
    }
}

TEST_F(Exploring, AWindowWithNothingToShowClosesItself) {
    for (const _E_WINDOWS window : {_UI_EXPLORE_WARN, _UI_PROFICIENCY_ADD_ACTION, _UI_PROFICIENCY_LEVER_UP}) {
        // Opened without an exploration behind them, these have no content to wait for the player
        // with.
        openWindow(window);
        seconds(2);
        EXPECT_FALSE(UIManager::GetUIInst(window)) << window;
    }
}

TEST_F(Exploring, TheSeaGoesOnHoweverItsLastWindowCloses) {
    putToSea();
    explore(SCOUT, R"("discovery": {"id": 1})");
    await("button_salvage_yes");
    // No button handler runs here, so the hold has to be given up by the closing itself.
    UIManager::CloseUI(UIManager::GetUIInst(_UI_SAIL_SCOUT_RESULT));
    frames(3);
    EXPECT_TRUE(isFree());
}

TEST_F(Exploring, TheWreckIsShownAfterTheGoodsAndBothLeaveTheSea) {
    answers<wire::GetWrecksResult>(R"({"wrecks": [{"id": 2, "life": 60, "x": 4900, "y": 31000}]})");
    // The ids match those consumed below: floating goods 1 and wreck 2.
    putToSea("", R"({"eventId": 1, "type": 3, "x": 5100, "y": 31000})");
    EXPECT_TRUE(sees("wreck") && sees("WreckTextContent") && sees("sail_Salvage_float"));
    explore(
        SALVAGE, R"("discovery": {"item": [{"item_type": 3, "item_id": 28, "item_amount": 2}], "coins": 70,
        "sailor_coins": 5, "consumed_floating": 1, "consumed_wreck": 2})");
    await("UISailFloating");
    EXPECT_TRUE(sea().isHeld());
    // Both have left the sea while the first window is still open, before the wreck's own result
    // is shown.
    EXPECT_FALSE(sees("wreck") || sees("WreckTextContent") || sees("sail_Salvage_float"));
    EXPECT_EQ(text("label_item_num"), "70");
    // Taken before the tap, since the button goes away with its window.
    const Point button = widget("button_salvage_no")->worldPosition();
    tap("button_salvage_no");
    touch(TouchPhase::began, button);  // it was a double tap
    touch(TouchPhase::ended, button);
    frames(2);
    // The second touch fell where the next window has its button, yet the wreck's result must
    // still be there to read.
    EXPECT_EQ(text("label_content_1"), "TIP_MAPUI_SALAVE_TREASURE_TIP");
    const auto& explained = watch(doors::showItemInfo);
    tapAt({345 + 295 - 110, 180});  // the first of two cells
    EXPECT_EQ(explained.back(), std::tuple(ThingKind::item, 28));
    tap("button_salvage_no");
    frames(2);
    EXPECT_TRUE(isFree());
}

TEST_F(Exploring, NeitherLootNorPracticeIsShownTwice) {
    putToSea();
    explore(
        SALVAGE, R"("discovery": {"coins": 70}, "skills": [{"skill_id": 3, "exp": 50, "added_exp": 30}])");
    await("UIProficiencyAddAction");
    EXPECT_EQ(text("text_4"), "IDS_PROFICIENCY_NAME_3  Exp +30");
    // An absence can only be checked after waiting; 50 exp with 30 added brings no new level.
    seconds(3);
    EXPECT_FALSE(askedFor(_UI_PROFICIENCY_LEVER_UP));
    tap("button_salvage_no");

    // An empty result straight after a rich one shows whether the 70 coins are still remembered.
    explore(SALVAGE, "");
    await("UISavalageResult");
    EXPECT_EQ(text("label_content_2"), "TIP_MAPUI_SALAVE_NOTHING_TIP");
    tap("button_salvage_no");

    // This time there is loot but no skills, so the practice of the first salvage must not come up
    // again.
    explore(SALVAGE, R"("discovery": {"coins": 5})");
    await("UISavalageResult");
    seconds(1.5);
    EXPECT_FALSE(sees("UIProficiencyAddAction"));
}

TEST_F(Exploring, ANewLevelIsToldEvenIfTheResultIsReadAtOnceAndOtherSkillsHaveGained) {
    putToSea();
    // Skill 4 rises from level 2 to 3 and skill 3 only gains, so the later entry must not displace
    // the news of the first.
    explore(SALVAGE, R"("discovery": {"coins": 5}, "skills": [{"skill_id": 4, "exp": 320, "added_exp": 30},
        {"skill_id": 3, "exp": 50, "added_exp": 5}])");
    await("button_salvage_no");
    tap("button_salvage_no");
    await("LeverUp");
    EXPECT_EQ(text("text_name") + " " + text("text_lv_1") + " " + text("text_lv_2"),
        "IDS_PROFICIENCY_NAME_4 Lv. 2 Lv. 3");
    tap("LeverUp");
    EXPECT_FALSE(sees("LeverUp"));
}

TEST_F(Exploring, EnteringPreparesTheExpeditionAndKeepsTheSeaHeld) {
    putToSea();
    explore(SEARCH, R"("entrance": {"id": 1})");
    await("button_enter");
    LandWarriorData::getInstance().extraId = 55;  // of a note, entered before
    // With the team's reply held back, the state between the tap and the answer can be examined.
    holdsBack<wire::GetExploreTeamResult>();
    tap("button_enter");
    EXPECT_EQ(LandWarriorData::getInstance().stageId, 1);
    EXPECT_EQ(LandWarriorData::getInstance().extraId, 0);
    EXPECT_EQ(sentNames(),
        (std::vector<std::string>{"GetAllTreasureMaps", "GetCompanies", "QueryItem", "GetExploreTeam"}));
    EXPECT_TRUE(sea().isHeld() && voyage().isExploring());
    // Cancelled before the reply is let through, so the late answer must neither open the
    // expedition nor keep the sea.
    doors::cancelExpedition();
    release();
    frames(10);
    EXPECT_TRUE(isFree());
}

TEST_F(Exploring, AnExpeditionThatDoesNotComeAboutGivesTheSeaBack) {
    putToSea();
    // The silent round has to come last: isSilent is set only after explore, so a round following
    // it would get no answer to its search.
    for (const WayOut wayOut : {WayOut::refused, WayOut::agreed, WayOut::timedOut}) {
        explore(SEARCH, R"("entrance": {"id": 1})");
        await("button_enter");
        answers<wire::GetExploreTeamResult>(wayOut == WayOut::refused ? R"({"failed": 2})" : "{}");
        isSilent = wayOut == WayOut::timedOut;
        tap("button_enter");
        EXPECT_TRUE(sailsUntil([&] { return sees("UILandWarriorTroops/button_enter") || isFree(); }))
            << int(wayOut);
        UIManager::CloseUI(UIManager::GetUIInst(_UI_LANDWARRIOR_TROOPS));
        doors::cancelExpedition();
        // A message left open would lie over the next round, which goes on in the same scene.
        if (sees("button_error_yes")) tap("button_error_yes");
    }
}

TEST_F(Exploring, TheHaulChoosesItsPictureAndWords) {
    struct Case {
        bool isWreck;
        std::vector<int> items;
        int coins, other;  // supplies, or a wreck's sailor coins
        size_t cells;
        std::string picture, tip;
    };

    // In open water three equal items, a different one and coins fill 3 cells, so equal items
    // share one; in a wreck two equal items, a different one and both kinds of coins fill 5, so
    // they don't. The unknown id 9999 still takes a cell but leaves the picture to the coins. A
    // single coin gets the words for supplies, two get those for coins.
    const Case cases[] = {
        {false, {}, 1, 0, 1, "coins", "SUPPLIES"},
        {false, {}, 2, 9, 1, "coins", "COIN"},
        {false, {}, 0, 9, 1, "supply", "SUPPLIES"},
        {false, {9999}, 5, 0, 2, "coins", "ITEM"},
        {false, {COMMON_ITEM, COMMON_ITEM, COMMON_ITEM, RARE_ITEM}, 5, 0, 3, "prop", "ITEM"},
        {true, {COMMON_ITEM, COMMON_ITEM, RARE_ITEM}, 5, 5, 5, "precious", "TREASURE"},
        {true, {}, 5, 5, 2, "supply", "COIN"},
        {true, {}, 0, 0, 0, "prop", "SUPPLIES"},
    };
    for (const Case& found : cases) {
        std::string items;
        for (const int id : found.items)
            items += (items.empty() ? "" : ", ") +
                     (R"({"item_type": 3, "item_amount": 1, "item_id": )" + std::to_string(id)) + "}";
        const std::string other = std::to_string(found.other);
        // The one number is sent both as supply and as sailor_coins, and each kind of haul picks
        // the member that concerns it.
        const auto find = messageOf<wire::NewSalvageDiscovery>(
            R"({"item": [)" + items + R"(], "coins": )" + std::to_string(found.coins) + R"(, "supply": )" +
            other + R"(, "sailor_coins": )" + other + "}");
        const Haul haul = found.isWreck ? Haul::ofWreck(*find) : Haul::ofOpenWater(find.get());
        EXPECT_EQ(haul.cells.size(), found.cells);
        EXPECT_EQ(haul.picture(), "res/salvage_bg/" + found.picture + ".jpg");
        EXPECT_EQ(haul.tip(), "TIP_MAPUI_SALAVE_" + found.tip + "_TIP");
    }
}

TEST(ExplorationHint, PointsFromTheShipToWhatIsNear) {
    // The ship is at {5, 5} and y grows to the north. {0, 0} stands for nothing near, though by
    // position it would be southwest, as {1, 1} is.
    const std::pair<Point, std::string> cases[] = {{{0, 0}, "NOTHING"}, {{5, 5}, "NOTHING"}, {{9, 5}, "EAST"},
        {{1, 5}, "WEST"}, {{5, 1}, "SOUTH"}, {{5, 9}, "NORTH"}, {{9, 1}, "SOUTHEAST"}, {{9, 9}, "NORTHEAST"},
        {{1, 1}, "SOUTHWEST"}, {{1, 9}, "NORTHWEST"}};
    for (const auto& [nearby, way] : cases)
        EXPECT_EQ(directionHint(guidePlayerPos({5, 5}, nearby)), "TIP_DIRECTION_GUIDE_" + way);
}

}  // namespace
