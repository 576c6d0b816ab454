// The HUD's readouts and panels, the landing, and the discovery of a city.
#include "core/doors/nation_war.h"
#include "core/doors/offers.h"
#include "core/doors/quest_book.h"
#include "core/doors/sea.h"
#include "data/data_utils.h"
#include "data/legacy/shop_data.h"
#include "data/legacy/thing_names.h"
#include "data/models/center_character.h"
#include "data/models/hero.h"
#include "data/models/hero_events.h"
#include "data/models/land_warrior.h"
#include "data/static/records/sailing.h"
#include "game/sea/auto_trade.h"
#include "support/sea_test.h"
#include "support/test_tables.h"
#include "support/wire_json.h"
#include "ui/common/voyages/race.h"
#include "ui/framework/window.h"
#include "ui/screens/sailing/hud/sea_area.h"
#include "ui/screens/sailing/hud/voyage_rules.h"
#include "wire/hero.h"
#include "wire/items.h"
#include "wire/mail.h"
#include "wire/maze.h"
#include "wire/nationwar.h"
#include "wire/pirates.h"
#include "wire/racing.h"
#include "wire/rewards.h"
#include "wire/sailing.h"
#include "wire/tavern.h"

namespace {

// Shortcuts for the tests below. They act on a HUD that is already on screen, so a test calls
// putToSea() before it uses one of them.
class SeaHud : public SeaTest {
protected:
    // Puts city 40 in the table, scripts the answer about it and asks to land. The order matters:
    // the row and the answer must be there before askToLand() sends its question. The status is
    // one JSON object, set into the list of cases; the default {} is a port with nothing special
    // about it. The last half second lets the landing panel come up.
    void comeToPort(const std::string& status = "{}") {
        tables().m_cities.put(40, {.id = 40, .x = 12000, .y = 5000, .name = "Lonely Rock", .nation = 2});
        answers<wire::GetCityStatusResult>(R"({"cityId": 40, "$cases": [)" + status + "]}");
        hud().askToLand(40);
        settle();
        seconds(0.5);
    }

    // The stored key has to be set before the panel opens. Without it the first opening shows the
    // explanations tested in TheThreeWaysToExploreAreExplainedOnce, and they would stand between
    // the first tap and the second.
    void explore(const char* button) {
        DataUtils::SetIntForKey("button_salvageAll", 1, Scope::player);
        tap("button_salvageAll");
        tap(button);
    }

    // Puts the ship on the road between cities 3 and 4, which makes isAutoSailing() true until
    // something leaves the route.
    void setOnRoute() { voyage().follow(SailRoad::getSailRoad(3, 4)); }

    // The two frames give the listeners time to act on the event before the test looks at the
    // result.
    static void announce(const Event<>& event) { NREventManager::PushEvent(event), frames(2); }
};

TEST_F(SeaHud, WarnsOfShortSuppliesAndCrewAndUrgentlyOfVeryShortOnes) {
    // The first question about the crew is refused, so the required 12 can come only from a later
    // poll, which has to fall within the six seconds run below.
    refuses<wire::GetAvailCrewNumResult>(1);
    putToSea();
    answers<wire::GetAvailCrewNumResult>(R"({"totalRequired": 12})");
    seconds(6);
    // The two degrees of warning share one button: hidden means no warning, bright means short,
    // and visible but not bright means urgent.
    const auto warning = [](const char* button) {
        return !sees(button) ? "none" : widget(button)->bright() ? "short" : "urgent";
    };
    // Supplies are short below 90 percent and very short below 20: 180 of 200 is still enough and
    // 179 is not, 40 is short and 39 urgent. A ship with room for none gets no warning, and an
    // amount below zero counts as urgent.
    for (const auto& [supplies, most, expected] : {std::tuple{180, 200, "none"}, {179, 200, "short"},
             {40, 200, "short"}, {39, 200, "urgent"}, {0, 0, "none"}, {-5, 200, "urgent"}}) {
        voyage().supplies = {supplies, most};
        hud().showStocks();
        EXPECT_STREQ(warning("button_warning_1"), expected) << supplies;
    }
    // The last row left the amount at -5, but the readout stops at 0.
    EXPECT_EQ(text("listview_supply_num/label_ship_durable_num_1"), "0");
    // For the crew the first limit is the full number, not 90 percent: 11 of 12 is about 92
    // percent and already short. The urgent limit lies between 3 of 12, which is 25 percent, and 2
    // of 12, about 17.
    for (const auto& [crew, expected] : {std::pair{12, "none"}, {11, "short"}, {3, "short"}, {2, "urgent"}}) {
        hud().setStocks(crew, voyage().supplies.amount);
        EXPECT_STREQ(warning("button_warning_2"), expected) << crew;
    }
    // The loop ended with a crew of 2, so the tap must explain the urgent case.
    tap("button_warning_2");
    EXPECT_EQ(text("label_goods_name"), "TIP_SAILING_LACK_URGNET_SAILOR_TITLE");
}

// Idle frames are checked by leaving traces: labels are overwritten and the map is moved by hand,
// and a HUD that writes its values anew without a change would wipe them out.
TEST_F(SeaHud, DoesNothingInAFrameInWhichNothingHasChanged) {
    serverRemembers("warPhase", "0");  // no clock
    // With days and reports 100 seconds long, neither a new day nor a report falls into the four
    // seconds of the test.
    putToSea(R"("secondsPerSailDay": 100, "reportIntervalSec": 100, "drop_rate_increase_ramian_time": 50)");
    std::vector<Text*> labels;
    // Walks the whole tree below the HUD, collects the labels and overwrites their text.
    const std::function<void(Node&)> mark = [&](Node& node) {
        if (auto* label = as<Text>(&node)) labels.push_back(label), label->setString("untouched");
        for (Node* child : node.childrenInPlace()) mark(*child);
    };
    mark(hud());
    // The coordinates are taken off the list because they have to change once the ship sails.
    std::erase(labels, hud().find<Text>("label_coordinates_num"));
    Node* map = hud().find("image_map_2_m");
    // Neither this place nor the mask is one the HUD has set itself, so a needless update of the
    // map would show.
    map->setPosition({1, 2});
    map->setMask(8);
    seconds(3);
    EXPECT_EQ(map->position(), (Point{1, 2}));
    const std::string place = text("label_coordinates_num");

    // Once the ship moves, the map and the coordinates must follow, while the mask and the other
    // labels still keep their traces.
    tapSea({150, 0});
    seconds(1);
    EXPECT_NE(map->position(), (Point{1, 2}));
    EXPECT_EQ(map->mask(), 8);
    EXPECT_NE(text("label_coordinates_num"), place);
    for (const Text* label : labels) EXPECT_EQ(label->string(), "untouched") << label->name();
}

// The voyage starts in dangerous waters. The ship is then set down at the point where ships leave
// city 3, and the banner, the area's name and the hero's stored position must all follow. That
// position matters later: it is where the sea is opened again on the way back from a pirate boss.
TEST_F(SeaHud, FollowsTheShipIntoAnotherSeaAndOutOfSafeWaters) {
    putToSea();
    EXPECT_FALSE(voyage().isInSafeArea());
    EXPECT_EQ(hud().find<Text>("label_warning_name")->string(), "TIP_DANGEROUS_AREA");

    const CITYINFO& port = tables().m_cities[3];
    voyage().putAt(Point(port.leave_x, port.leave_y));
    seconds(2);
    EXPECT_TRUE(voyage().isInSafeArea());
    EXPECT_EQ(text("label_warning_name"), "TIP_SAFE_AREA");
    EXPECT_EQ(text("label_map_name"), tables().m_oceans[2].name);
    EXPECT_EQ(hero().seaPosition, ship().position());
}

// A scene is due on a day that leaves a remainder of 1 when divided by its period. On day 4 that
// holds for period 3, so scene 1 is due; on day 7 it holds for 3 and 6, and scene 2 is chosen.
// Period 0 is passed over, and period 1 can leave no remainder of 1, so on day 3 nothing is due.
TEST_F(SeaHud, TheChiefMateSpeaksOnTheDaysOfHisScenes) {
    rowsOf<SDSailingScenes>() = {};
    for (const auto& [id, period] : {std::pair{1, 3}, {2, 6}, {3, 0}, {4, 1}, {5, 10}})
        putRow(id, SDSailingScenes{.id = id, .type = 1, .parameter = period});
    for (const auto& [day, scene] : {std::pair{0, 0}, {1, 5}, {3, 0}, {4, 1}, {7, 2}})
        EXPECT_EQ(GetDalogWithType(day), scene) << day;

    // Days of 100 seconds keep the day from turning by itself while the test sets it by hand.
    putToSea(R"("secondsPerSailDay": 100)");
    // The hold lasts to the end of the test, so the mate is seen to speak while the sea is held.
    const Hold hold = sea().hold();
    hud().setSailingDay(1);  // that scene has no remarks
    seconds(1);
    EXPECT_FALSE(sees("Text_talk"));
    // Day 4 belongs to scene 1. The remark is still there after three seconds and gone after four.
    hud().setSailingDay(4);
    seconds(3);
    EXPECT_TRUE(text("Text_talk").starts_with("IDS_SAIL_REMARK"));
    seconds(1);
    EXPECT_FALSE(sees("Text_talk"));
}

// Of the four skills in the message, two are listed while the trade is off and three while it
// runs. The captain type decides whose skill it is: type 2 with id 6 becomes a companion's skill
// whose owner is 6.
TEST_F(SeaHud, TheSkillsOfTheTradeCountOnlyWhileItRuns) {
    const auto departure =
        messageOf<wire::LeaveCityResult>(R"({"skill_good_cook": 2, "captain_skill_outlook": 1,
        "captain_skill_logistics": 4, "captain_skill_logistics_captain_type": 2,
        "captain_skill_logistics_captain_id": 6, "companion_special_high_price_sale": 1})");
    const std::vector<SKILL_DEFINE> skills = skillsAtSea(*departure, false);
    // The check has to stop the test here, since the next line reads the second entry.
    ASSERT_EQ(skills.size(), 2u);
    EXPECT_EQ(std::tuple(skills[1].id, skills[1].level, skills[1].skillType, skills[1].ownerId),
        std::tuple(17, 4, SkillKind::companion, 6));
    EXPECT_EQ(skillsAtSea(*departure, true).size(), 3u);
}

// Follows the row of icons through one voyage: services with a remaining time, the mail's marks,
// and the bag, which is one unit over its limit.
TEST_F(SeaHud, ServicesRunOutAndAnOverloadedBagCanBeEnlarged) {
    putText("TIP_DROPBUFF_1", "[time] left");
    answers<wire::CheckMailBoxResult>(R"({"insuranceStatus": 1, "can_pray": 1})");
    answers<wire::ExpandPackageSizeResult>(R"({"newPackageSize": 70000})");
    // 90000 seconds are shown as 25:00:00, so hours run on past a day. The 7 seconds of the union
    // service are chosen to outlast the first five seconds below but not the two after them.
    putToSea(R"("skill_good_cook": 2, "drop_rate_increase_type": 1, "drop_rate_increase_ramian_time": 90000,
        "service_union_score_left_time": 7, "current_package_size": 60001, "max_package_size": 60000)");
    tap("image_dorp_service");
    EXPECT_EQ(text("label_dropitem_tiptext"), "25:00:00 left");
    tap("button_error_yes");
    seconds(5);
    shot("hud_icons");
    // Goes through the icons from left to right: each must begin no further left than the end of
    // the one before, so none overlap.
    float right = 0;
    for (const char* icon : {"image_skill_bg", "image_hints_insurance", "image_dorp_service", "service_union",
             "image_bag_over_weight"}) {
        EXPECT_GE(widget(icon)->bounds().x, right) << icon;
        right = widget(icon)->bounds().right();
    }
    EXPECT_TRUE(sees("image_unread_2"));
    seconds(2);
    EXPECT_FALSE(sees("service_union"));

    // The answer raises the limit to 70000, above the 60001 carried, so the icon for the
    // overloaded bag must go.
    tap("image_bag_over_weight");
    tap("button_game_reconn");
    EXPECT_EQ(text("label_cost_num"), "4,000");
    tap("button_s_yes");
    EXPECT_FALSE(sees("image_bag_over_weight"));

    // The bag is again one over its limit, but this time the same two taps lead to a notice
    // instead of a price.
    hud().setBag(124, 123);
    seconds(3);
    tap("image_bag_over_weight");
    tap("button_game_reconn");
    EXPECT_EQ(text("label_dropitem_tiptext"), "TIP_CENTER_ITEM_BAG_EXPAND_MAX");
}

// The war is asked about three times in all: when the voyage starts, when the announced 3 seconds
// have passed, and once more because that second question was refused. A count of exactly 3 shows
// that a refusal neither ends the asking nor leads to a question in every frame.
TEST_F(SeaHud, AWarThatIsAboutToStartIsAskedForAgainWhenItsTimeHasCome) {
    putText("TIP_SAILING_START_TIME", "in [time]");
    answers<wire::GetMyNationWarResult>(R"({"war_status": 1, "time_left": 3, "nation1": 1, "nation2": 2})");
    putToSea();
    EXPECT_EQ(hud().find<Text>("label_derable")->string(), "in 00:00:03");
    refuses<wire::GetMyNationWarResult>(1);
    seconds(4);
    // The new answer is scripted only after the refusal has been used up; it reports a war under
    // way, so the label changes from the start time to the end time.
    answers<wire::GetMyNationWarResult>(R"({"war_status": 2, "time_left": 60, "nation1": 1, "nation2": 2})");
    seconds(6);
    EXPECT_EQ(sentCount<wire::GetMyNationWar>(), 3);
    EXPECT_EQ(text("label_derable"), "TIP_SAILING_END_TIME");
}

// One race runs out of time and a second ends at its goal. The answers are scripted after
// putToSea(), so the race begins when begin() asks about it.
TEST_F(SeaHud, ARaceIsTimedUntilItClosesAndEndsAtItsGoal) {
    putToSea();
    answers<wire::GetEventStatusResult>(R"({"events": [{"event_id": 1, "event_status": 1}]})");
    answers<wire::GetRacingStatusResult>(R"({"in_event": 1, "use_time": 3723})");
    // The goal is city 40, the one comeToPort() lands at. The detail must be scripted before
    // askAboutTheRace() sends its questions.
    const auto begin = [&](int secondsLeft) {
        answers<wire::GetRacingEventDetailResult>(
            R"({"end_city": 40, "left_time": )" + std::to_string(secondsLeft) + "}");
        askAboutTheRace(withoutLoading(&hud()));
        settle();
    };
    begin(3);
    // Two seconds on, the time used has risen from 3723 seconds, 01:02:03, to 01:02:05, while the
    // time left has fallen from 3 seconds to 1.
    seconds(2);
    shot("hud_race");
    EXPECT_EQ(text("text_time"), "01:02:05");
    EXPECT_EQ(text("Text_2"), "00:00:01");
    // During a race the button must not open the panel for exploring.
    tap("button_salvageAll");
    EXPECT_FALSE(sees("panel_explore"));
    seconds(3);
    EXPECT_EQ(text("label_dropitem_tiptext"), "TIP_RACE_OVER_TIPS");
    tap("button_error_yes");

    putText("IDS_RACE_FINISH", "in [time]");
    // 125 seconds come out as 02:05, without hours. Landing at the goal shows this result first,
    // and a further tap is needed to go ashore.
    answers<wire::EndRacingEventResult>(R"({"use_time": 125})");
    begin(100);
    comeToPort();
    tap("button_land");
    seconds(2);
    EXPECT_EQ(text("label_dropitem_tiptext"), "in 02:05");
    tap("button_error_yes");
    tap("button_landCity");
    frames();
    // The landing has led away from the sea, so its screen no longer counts as shown.
    EXPECT_FALSE(UISailManage::onShow());
}

TEST_F(SeaHud, TheFleetLandsAtTheCitysPlaceAndAtNoUnknownOne) {
    putToSea();
    // The status names city 59 although landing was asked for at 40. The button must then send
    // nothing and leave the sea free.
    comeToPort(R"({"cityId": 59})");
    tap("button_land");
    EXPECT_FALSE(sent<wire::ReachCity>());
    EXPECT_FALSE(sea().isHeld());

    comeToPort(R"({"hasLicense": 1})");
    EXPECT_EQ(text("label_goods_name"), "Lonely Rock");
    EXPECT_EQ(text("label_price_num"), "TIP_SAILING_HAVE_CITY_LICENSE");
    EXPECT_EQ(hero().curCityAreaId, 2);
    tap("button_land");
    // The request counts y from the opposite edge: the city's 5000 becomes 36000 - 5000 = 31000,
    // while x stays as it is.
    EXPECT_EQ(std::pair(sent<wire::ReachCity>()->currentX, sent<wire::ReachCity>()->currentY),
        std::pair(12000, 31000));
}

// The city belongs to nation 2, so the entry of 62 seconds counts and the 500 of nation 1 must not
// be taken. After one second 61 remain, shown as 00:01:01; when they have passed, the ordinary
// landing panel takes over.
TEST_F(SeaHud, APortThatHuntsTheHeroCountsDownToItsWelcome) {
    // The server's own answer is held back so that it cannot replace the times set by hand below.
    holdsBack<wire::GetWantedStatusResult>();
    putToSea();
    CenterCharactorData::getInstance().wantedInfos = {{1, 500}, {2, 62}};
    announce(EVT_WANTED_STATUS_CHANGED);
    seconds(1);
    comeToPort(R"({"isWanted": 1})");
    shot("hud_wanted");
    EXPECT_TRUE(sees("button_wanted"));
    EXPECT_EQ(text("label_wanted_time"), "00:01:01");
    seconds(61);
    EXPECT_FALSE(sees("Node_wanted"));
    EXPECT_EQ(text("label_goods_name"), "Lonely Rock");
}

TEST_F(SeaHud, APortAtWarHoldsTheSeaUntilItsLandingIsLeft) {
    const auto landing = make<Node>();
    // An empty node stands in for the war's landing screen, so that the test can decide when it is
    // left.
    hang(doors::createCountryWarLand, [&](const wire::GetCityStatusResult&) { return landing; });
    putToSea();
    comeToPort(R"({"in_war": 1})");
    EXPECT_FALSE(sees("button_land"));
    EXPECT_TRUE(sea().isHeld());
    // Removing the node must free the sea at once: no frame is run before the check.
    landing->remove();
    EXPECT_FALSE(sea().isHeld());
}

// A hold that outlived a failed opening would stop the voyage for good. Two ways to fail are
// tried: a door that returns no node, and a window whose row is missing from the emptied table.
TEST_F(SeaHud, TheSeaIsNotHeldForWhatFailsToOpen) {
    hang(doors::createCountryWarLand, [](const wire::GetCityStatusResult&) { return RefPtr<Node>(); });
    rowsOf<SDUIList>() = {};
    putToSea();
    comeToPort(R"({"in_war": 1})");
    EXPECT_FALSE(sea().isHeld());
    hud().menuCall_func(*hud().find<Widget>("image_sailracing"));
    EXPECT_TRUE(askedFor(_UI_SAIL_RACING));
    EXPECT_FALSE(sea().isHeld());
}

// Fills the row with many skills, those of the trade included, and looks up a name for each. A
// failure prints the id that has none.
TEST_F(SeaHud, EverySkillOfTheRowHasItsName) {
    putToSea(R"("skill_ocean_exploration": 1, "skill_good_cook": 2, "captain_skill_good_cook": 3,
        "captain_skill_sail_operation": 4, "captain_skill_logistics": 5, "captain_skill_logistics_captain_type": 1,
        "companion_special_chasing_profit": 1, "companion_special_high_price_sale": 1)");
    shot("hud_skills");
    for (const SKILL_DEFINE& skill : skillsAtSea(*sea().departure(), true))
        EXPECT_NE(getSkillName(skill.id, skill.skillType), "") << skill.id;
}

TEST_F(SeaHud, TheThreeWaysToExploreAreExplainedOnce) {
    putToSea();
    tap("button_salvageAll");
    for (const char* way : {"SCOUT", "SEARCH", "SALVAGE"}) {
        EXPECT_EQ(text("text_content_1"), std::string("IDS_PROFICIENCY_SKILLNAME_") + way);
        EXPECT_TRUE(sea().isHeld());
        // A tap on the open sea turns to the next explanation and after the last closes the panel.
        // It must not set a course, which is why isMoving() is checked afterwards.
        tapSea({0, 100});
        frames();
    }
    EXPECT_FALSE(sees("panel_explore") || sees("panel_tutorial") || voyage().isMoving() || sea().isHeld());
    tap("button_salvageAll");
    EXPECT_TRUE(sees("button_scout"));
    EXPECT_FALSE(sees("panel_tutorial"));
    tapSea({0, 100});
    EXPECT_FALSE(sees("button_scout"));
}

// The search reply is held back, so the exploration stays open while the test tries to do other
// things.
TEST_F(SeaHud, AnExplorationKeepsThePlayerFromAllElseUntilItsEnd) {
    const auto& questBook = watch(doors::openTaskLayer);
    holdsBack<wire::SeaSearchResult>();
    putToSea();
    // The fractions show that the place is cut to whole numbers, not rounded: 1234.9 is sent as
    // 1234.
    voyage().putAt({1234.9, 5567.2});
    explore("button_search");
    EXPECT_EQ(std::pair(sent<wire::SeaSearch>()->position_x, sent<wire::SeaSearch>()->position_y),
        std::pair(1234, 5567));
    EXPECT_TRUE(voyage().isExploring() && doors::isExploring());
    hud().menuCall_func(*widget("button_task"));  // under the loading window
    seconds(0.5);
    EXPECT_EQ(text("label_dropitem_tiptext"), "IDS_SAIL_BUSY_SEARCH");
    EXPECT_TRUE(questBook.empty());

    // A result that arrives unasked must not end the exploration, but losing the link must, since
    // the awaited reply can no longer come.
    push<wire::SeaSearchResult>(R"({"failed": 2})");
    EXPECT_TRUE(voyage().isExploring()) << "nobody asked for that";
    loseLink();
    EXPECT_FALSE(voyage().isExploring());
}

// Both ways of leaving a route are tried, first with a no and then with a yes. A no sends nothing
// and keeps the ship on her route; a yes sends one request and ends it. The refused replies end
// each exploration, so the next round starts free.
TEST_F(SeaHud, WhatLeavesARouteAsksFirst) {
    refuses<wire::GeographyResult>(1);
    refuses<wire::FindLootPlayerResult>(1);
    putToSea(R"("delegateActive": 1)");
    for (const bool scouts : {true, false})
        for (const bool agrees : {false, true}) {
            setOnRoute();
            scouts ? explore("button_scout") : tap("button_outlook");
            tap(agrees ? "button_confirm_yes" : "button_confirm_no");
            EXPECT_EQ(sentCount<wire::Geography>() + sentCount<wire::FindLootPlayer>(), int(agrees));
            EXPECT_EQ(voyage().isAutoSailing(), !agrees);
            EXPECT_FALSE(app().isPaused() || sea().isHeld() || voyage().isExploring());
        }
}

TEST_F(SeaHud, ATreasuresMarkOpensItsNote) {
    // The mark lies 100 to the right and 50 above the ship's starting place at 5000, 5000, so it
    // is in view. Status 2 is a treasure that can still be entered.
    answers<wire::GetAllTreasureMapsResult>(
        R"({"maps": [{"id": 3, "status": 2, "location_x": 5100, "location_y": 5050}]})");
    putToSea();
    shot("hud_treasure");
    tap("panel_treasure/image_1");
    EXPECT_EQ(text("label_result"), "IDS_TREASUREMAP_ENTRANCE");
    tap("button_enter");
    // The map's id becomes the stage, and the extra id must be 0, unlike for a maze note, which
    // puts its own unique id there.
    EXPECT_EQ(LandWarriorData::getInstance().stageId, 3);
    EXPECT_EQ(LandWarriorData::getInstance().extraId, 0);
    EXPECT_TRUE(sea().isHeld());
    // The sea stays held while the expedition is being prepared; calling it off has to free it.
    doors::cancelExpedition();
    seconds(1);
    EXPECT_FALSE(sea().isHeld());
}

// Differs from the test above in the status alone: with 3 instead of 2 the same mark opens a note
// that the place is emptied.
TEST_F(SeaHud, TheMarkOfATreasureThatWasTakenSaysSo) {
    answers<wire::GetAllTreasureMapsResult>(
        R"({"maps": [{"id": 3, "status": 3, "location_x": 5100, "location_y": 5050}]})");
    putToSea();
    tap("panel_treasure/image_1");
    EXPECT_EQ(text("label_content_1"), "IDS_ENTRANCE_EMPTIED");
}

TEST_F(SeaHud, AMarkedMazeShowsItsPlace) {
    answers<wire::GetBookmarkPointResult>("{}");
    putToSea();
    EXPECT_FALSE(sees("Panel_mark"));
    answers<wire::GetBookmarkPointResult>(R"({"points": [{"x": 12, "y": 34}]})");
    // The new answer is picked up by going to sea again.
    putToSea();
    EXPECT_EQ(text("Text_Mark_0"), "12,34");
}

// City 40 lies close to the starting place, so the ship finds it soon after sailing on. The
// windows for the rewards, the level and the fame level then follow one another, and the sea is
// held until the last is closed.
TEST_F(SeaHud, ADiscoveryIsRewardedAndItsLevelsAreToldBeforeTheSeaGoesOn) {
    tables().m_cities.put(40, {.id = 40, .x = 5100, .y = 5100, .name = "Lonely Rock"});
    // The experience is read from the table of levels, so the total is what level 9 needs whatever
    // figures the table holds. The same total goes into the remembered data, which the level in
    // the HUD must agree with at the end.
    const std::string exp = std::to_string(DataUtils::GetLevelExp(9));
    answers<wire::AddDiscoveredCityResult>(
        R"({"addedExp": 0, "addedFame": 7, "newLevel": 9, "new_fame_level": 4, "totalExp": )" + exp +
        R"(, "$remember": {"exp": )" + exp + "}}");
    putToSea();
    voyage().sailOn();
    seconds(2.5);
    // The same tap is made twice: 2.5 seconds after sailing on it must do nothing, and a second
    // later it must claim the city.
    tapAt({100, 100});
    EXPECT_FALSE(sent<wire::AddDiscoveredCity>());
    seconds(1);
    tapAt({100, 100});
    settle();
    EXPECT_EQ(sent<wire::AddDiscoveredCity>()->cityId, 40);
    // An added experience of 0 is still listed, as +0.
    EXPECT_EQ(text("listview_result/0/label_buy_num"), "+0");
    EXPECT_EQ(text("listview_result/2/label_buy_num"), "+7");
    for (const char* next : {"button_result_yes", "panel_levelup", "panel_r_levelup"}) {
        seconds(2);
        EXPECT_TRUE(sea().isHeld()) << next;
        tap(next);
    }
    EXPECT_FALSE(sea().isHeld() || sees("panel_gains"));
    EXPECT_EQ(text("image_head_lv/label_lv"), "9");
}

TEST_F(SeaHud, ARefusedDiscoveryCanBeMadeAgainOnTheNextVoyage) {
    tables().m_cities.put(40, {.id = 40, .x = 5100, .y = 5100, .name = "Lonely Rock"});
    refuses<wire::AddDiscoveredCityResult>(1);
    putToSea();
    voyage().sailOn();
    seconds(2.5);
    tap("button_findnew_city");
    settle();
    EXPECT_FALSE(sea().isHeld());
    // The index is one less than the city's id, so 39 stands for city 40. After the refusal the
    // mark stays for the rest of this voyage; removing the sea clears it, and the city can be
    // found again.
    EXPECT_TRUE(hero().getFindCityStatus(39));
    sea().remove();
    frames();
    EXPECT_FALSE(hero().getFindCityStatus(39));
}

TEST_F(SeaHud, ATipOrAWarningTakesTheSeasBannerAndLeavesAgain) {
    putToSea();
    SeaArea area(hud());
    area.avoidSeaEventTipAction("TIP_SAFE_AREA");
    EXPECT_EQ(text("label_map_name"), "TIP_SAFE_AREA");
    // The warning comes while the tip is still showing and must take its place. It is fully
    // visible after two seconds and faded out after six.
    area.WarningAction("Rocks ahead");
    seconds(2);
    EXPECT_EQ(text("label_map_name"), "Rocks ahead");
    EXPECT_EQ(widget("image_cityname_bg")->opacity(), 255);
    seconds(4);
    EXPECT_EQ(hud().find("image_cityname_bg")->opacity(), 0);
}

}  // namespace
