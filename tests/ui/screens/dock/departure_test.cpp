/*
 * Checks the ways out of the dock and what may hold them up: setting off by hand, the autopilot
 * with its chart and list of cities, and the story scenes that play on arrival. Server replies and
 * the hooks into the rest of the game are set first, then the dock is entered, which fetches the
 * fleet and begins any waiting task. Where the player ends up is read from destination or from the
 * recorded calls. Such a record keeps growing through a test, so later counts include the earlier
 * ones.
 */
#include "core/doors/sea.h"
#include "core/doors/sea_routes.h"
#include "core/doors/story.h"
#include "core/doors/story_fights.h"
#include "core/doors/world_notice.h"
#include "data/legacy/shop_data.h"
#include "dock_test.h"
#include "net/requests/sailing.h"
#include "ui/framework/story_fades.h"
#include "wire/ships.h"
#include "wire/tavern.h"

namespace {

using DockDeparture = DockTest;

TEST_F(DockDeparture, AFitFleetSetsOffAfterTheQuestionAndAnotherIsToldWhyNot) {
    fleetHas(R"("currentGoodsWeight": 11, "maxGoodsWeight": 10)");
    enter();
    press("button_setoff");
    EXPECT_EQ(text("label_content"), "TIP_WHARF_CABIN_CAPACITY_FULL");

    // This replaces the overweight reply, so the second visit has the practice server's usual
    // fleet again.
    fleetHas(R"("failed": 0)");
    enter();
    press("button_setoff");
    EXPECT_FALSE(destination);
    tap("button_s_yes");
    EXPECT_EQ(destination, SCENE_TAG::sea);
}

TEST_F(DockDeparture, AHullThatIsNearlyGoneIsToldBeforeTheFleetSails) {
    // The warning begins below a fifth of the hull: 20 of 100 sails with the plain question, 19
    // puts the warning in front of it.
    for (const auto& [hull, question] :
        {std::pair{"20", "TIP_WHARF_GO_SEA"}, {"19", "TIP_WHARF_FRAIL_SHIP TIP_WHARF_GO_SEA"}}) {
        answers<wire::GetShipListResult>(R"({"ship": [{"hp_max": 100, "hp": )" + std::string(hull) + "}]}");
        // Held back, the reply leaves the dock waiting under the loading sign; setting off is
        // tried only after the release, when the hull is known.
        holdsBack<wire::GetShipListResult>();
        enter();
        EXPECT_TRUE(sees("UICommonLoading")) << "nobody knows the hulls yet";
        release();
        press("button_setoff");
        EXPECT_EQ(text("label_content"), question);
    }
}

TEST_F(DockDeparture, WithoutTheFleetsFiguresThePlayerIsBackInTheCity) {
    enter();
    refuses<wire::GetVisitedCitiesResult>(1);
    // The refusal stays in force for the next visit too. With the dock already open it changes
    // nothing, while on entry the dock has no figures to work with and sends the player to the
    // city.
    request::getVisitedCities(nullptr);
    settle();
    EXPECT_FALSE(sees("button_error_yes")) << "a refused refresh leaves the dock as it is";

    enter();
    EXPECT_EQ(text("label_dropitem_tiptext"), "TIP_DOCK_GET_FLEET_FAIL");
    tap("button_error_yes");
    EXPECT_EQ(destination, SCENE_TAG::city);
}

TEST_F(DockDeparture, TheAutopilotSailsOnlyAsFarAsTheSuppliesLast) {
    const auto& sailed = watch(doors::sailToCity);
    for (const auto& [days, question] :
        {std::pair{"3", "TIP_WHARF_NOT_SUPPLE_AUTOSEA"}, {"5", "TIP_WHARF_SUPPLE_AUTOSEA1"}}) {
        // Checked at the start of each round: the question alone must not start the voyage.
        EXPECT_TRUE(sailed.empty());
        fleetHas(
            std::string(R"("city": [{"cityId": 3}, {"cityId": 4}], "shipSpeed": 62, "enduranceDays": )") +
            days);
        enter();
        press("button_autopilot");
        press("button_city_flag_4");
        EXPECT_EQ(text("label_content"), question);
        EXPECT_EQ(sees("button_s_yes"), std::string(days) == "5") << "a yes that leads nowhere";
    }
    // This answers the question left open by the last round, the one with five days of supplies.
    tap("button_s_yes");
    EXPECT_EQ(sailed, std::vector{std::tuple(HAVENSTAD)});
}

TEST_F(DockDeparture, TheChartWaitsUntilItIsInAndATapBetweenFlagsOffersThem) {
    // Any two cities get a route of two points, so the result does not depend on real sea routes.
    hang(doors::seaRoute, [](int, int) { return std::vector<Point>{{0, 0}, {1, 1}}; });
    fleetHas(R"("city": [{"cityId": 4}, {"cityId": 4, "friendValue": -1}, {"cityId": 21}, {"cityId": 3}])");
    enter();
    tap("button_autopilot");
    // The chart takes about a second to slide in. At 0.9 seconds a tap outside is ignored, and 0.2
    // seconds later the flags can be pressed.
    seconds(0.9);
    tap("button_under");
    EXPECT_TRUE(sees("label_city_4")) << "it is still sliding in";
    seconds(0.2);
    press("button_city_flag_3");
    EXPECT_EQ(text("label_content"), "TIP_WHARF_SAME_CITY_INFO");
    tap("button_escort_yes");

    const Point flag = widget("button_city_flag_4")->worldPosition();
    // 35 to the side misses the flag itself but is near enough for the chart to offer the cities
    // around that point.
    tapAt(flag + Point{35, 0});
    frames(2);
    press("button_option_1");
    EXPECT_EQ(text("label_content"), "TIP_WHARF_SUPPLE_AUTOSEA1");
}

TEST_F(DockDeparture, ACrowdedFlagZoomsInAndThenOffersItselfAndItsNeighbour) {
    CITYINFO suburb = tables().m_cities[HAVENSTAD];
    // A copy of Havenstad moved by 40 gives two flags that stand too close together to be told
    // apart by a tap.
    suburb.id = 70, suburb.y += 40, suburb.name = "Suburb";
    tables().m_cities.put(70, suburb);
    fleetHas(R"("city": [{"cityId": 4}, {"cityId": 70}, {"cityId": 3}])");
    enter();
    press("button_autopilot");
    press("button_city_flag_70");
    // The first press on a crowded flag only doubles the scale; the list of neighbours comes with
    // the second, when zooming has already been done.
    EXPECT_EQ(widget("image_map_1")->scale().x, 2);
    EXPECT_FALSE(sees("button_backcity_1"));
    press("button_city_flag_70");
    EXPECT_EQ(text("listview_1/0"), "Suburb");
    EXPECT_EQ(text("listview_1/1"), "Havenstad");
    tap("button_close_1");
    press("button_zoomout");
    EXPECT_EQ(widget("image_map_1")->scale().x, 1);
}

TEST_F(DockDeparture, TheListLeavesOutThisCityAndGreysThoseWithoutARoute) {
    fleetHas(R"("city": [{"cityId": 3}, {"cityId": 999}])");
    enter();
    press("button_autopilot");
    press("button_map_autopilot");
    // Kingsmouth is left out because the fleet lies there, so the first row is city 999. It has no
    // route and cannot be confirmed, but a press on it still explains why.
    EXPECT_FALSE(widget("button_yes_1")->touchable());
    EXPECT_EQ(widget("panel_city_1/image_flag")->look(), Look::grey);
    press("panel_city_1");
    EXPECT_EQ(text("label_content"), "TIP_WHARF_AUTO_SAILING_FAILED");
}

TEST_F(DockDeparture, HostileAndHuntingCitiesFlyRedFlags) {
    // City 4 is hostile through its negative friendValue, and city 9 because its nation, 2, is
    // among wantedForceIds. City 3 is neither and keeps the ordinary colour.
    fleetHas(R"("city": [{"cityId": 3, "nation": 3}, {"cityId": 4, "nation": 4, "friendValue": -1},
        {"cityId": 9, "nation": 2}], "wantedForceIds": [2])");
    enter();
    tap("button_autopilot");
    // A second tap on the same spot while the chart is still coming in. If it opened another
    // chart, one press on the back button would not be enough to clear the screen.
    tapAt(widget("button_autopilot")->worldPosition());
    seconds(1.1);
    EXPECT_EQ(widget<Text>("label_city_3")->colour(), Colour::rgb(0x16263D));
    for (const char* name : {"label_city_4", "label_city_9"})
        EXPECT_EQ(widget<Text>(name)->colour(), Colour::rgb(0x8F1F1A)) << name;
    press("button_backcity_1");
    EXPECT_FALSE(sees("image_map_1")) << "the second tap has opened no second chart";
}

TEST_F(DockDeparture, TheMainTaskPlaysFirstAndAWaitingDialogueLast) {
    hang(doors::checkTaskAction, [] { return 1; });
    hang(doors::checkCompanionTaskAction, [] { return 0; });
    const auto& tasks = watch(doors::playMainTaskAction);
    const auto& dialogues = watch(doors::onTriggerDialogMessage);
    ui::pendingDialog().triggerDialogId = 2;
    hero().worldNotices = {{.kind = NoticeKind::systemInfo}};
    scene().add(doors::worldNotice());  // holds up neither
    enter();
    EXPECT_EQ(tasks.size(), 1u);
    EXPECT_TRUE(dialogues.empty());
    // The dialogue waits for this report that the main task is over; without it the queue would
    // not move on.
    dock->notifyCompleted(JOB_MAIN_TASK);
    seconds(1);
    EXPECT_EQ(dialogues, std::vector{std::tuple(2)});
}

TEST_F(DockDeparture, ATalesFightWaitsForTheOrdersAndForAFitFleet) {
    hang(doors::checkTaskAction, [] { return 0; });
    hang(doors::checkCompanionTaskAction, [] { return 1002; });
    hang(doors::companionTaskProgress, [] { return CompanionTaskProgress{2, 1, 2, 10}; });
    const auto& fights = watch(doors::playCompanionTaskAction);
    AutoBuy::turn(true);
    // With the crew order unanswered the purchase is unfinished, and the fight must not begin
    // before it is.
    holdsBack<wire::GetCrewResult>();
    enter();
    EXPECT_TRUE(sent<wire::GetCrew>() && fights.empty());
    release();
    // The dock's buttons have slid out past the right edge to clear the screen for the scene.
    EXPECT_GT(widget("button_setoff")->worldPosition().x, app().visibleSize().width) << "past the tale";
    seconds(2);
    EXPECT_EQ(fights.size(), 1u);
    // Puts the fleet back to a state with something to buy, so that this visit orders again and
    // meets the refusal.
    fleetHas(R"("currentSupply": 9, "currentCrewNum": 20)");
    refuses<wire::GetCrewResult>(1);
    enter();
    EXPECT_EQ(fights.size(), 1u) << "over the notice";
    tap("button_error_yes");
    seconds(1);
    EXPECT_EQ(fights.size(), 2u);
    refuses<wire::AddSupplyResult>(1);
    enter();
    EXPECT_EQ(fights.size(), 2u) << "over the notice";
    tap("button_escort_yes");
    seconds(1);
    EXPECT_EQ(fights.size(), 3u);
    // One silver piece cannot pay for the purchase, so the player is asked about more silver;
    // declining lets the fight go on.
    owns({.coins = 1});
    enter();
    EXPECT_EQ(fights.size(), 3u) << "over the question whether to get more silver";
    tap("button_two_no");
    seconds(1);
    EXPECT_EQ(fights.size(), 4u);

    AutoBuy::turn(false);
    fleetHas(R"("maxCrewNum": 0)");
    enter();
    EXPECT_EQ(fights.size(), 4u) << "without a ship";
}

TEST_F(DockDeparture, ACompanionsCutSceneGetsTheBackgroundOnce) {
    hang(doors::checkTaskAction, [] { return 0; });
    hang(doors::checkCompanionTaskAction, [] { return 1001; });
    const auto& played = watch(doors::playCompanionTaskAction);
    enter();
    EXPECT_EQ(played.size(), 1u);
    ASSERT_TRUE(dock->child("image_bg"));
    NREventManager::PushEvent(EVT_DRAMA_ENDED);
    seconds(1);
    // The end is reported again, by event and by job, and the background must neither return nor
    // be removed twice.
    NREventManager::PushEvent(EVT_DRAMA_ENDED);
    dock->notifyCompleted(JOB_MAIN_TASK);
    EXPECT_FALSE(dock->child("image_bg"));

    enter();
    ASSERT_TRUE(dock->child("image_bg"));
    dock->notifyCompleted(JOB_COMPANION_TASK);  // the fight that comes before the cut-scene was refused
    seconds(1);
    EXPECT_FALSE(dock->child("image_bg"));
}

}  // namespace
