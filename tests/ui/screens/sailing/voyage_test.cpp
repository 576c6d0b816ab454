/*
 * Plays voyages from departure to landing against scripted server replies and checks the ship, the
 * windows and the requests that go out. A test queues replies with answers, refuses, holdsBack or
 * reports, puts to sea, steers with taps and lets game time pass; push delivers messages that
 * nobody asked for. A reply has to be queued before the step that sends its request. State is
 * shared through hero(), voyage(), sea() and tables(), so a test sets the hero fields that it
 * depends on before it sails.
 */
#include "core/doors/sea.h"
#include "core/doors/story.h"
#include "core/doors/story_at_sea.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "net/requests/sailing.h"
#include "net/worker.h"
#include "support/sea_test.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/prompt.h"
#include "wire/battle.h"
#include "wire/sailing.h"
#include "wire/tasks.h"

namespace {

class Voyage : public SeaTest {
protected:
    // City ids count from 1 but the found cities from 0, so this city 40 is looked up as
    // getFindCityStatus(39).
    void cityAt(Point place) {
        tables().m_cities.put(40, {.id = 40, .x = int(place.x), .y = int(place.y), .name = "Lonely Rock"});
    }

    // Puts the ship exactly on the first point of the route from city 3, so that sailing to cityId
    // follows that route from its start. The reply has to be queued before sailToCity asks for it.
    // The found list is JSON text such as "[3, 4]"; a destination left out of it is discovered on
    // the way.
    void sailFrom3To(int cityId, const std::string& found) {
        const Point start = SailRoad::getSailRoad(3, cityId).points().front();
        // The wire counts y from the opposite edge of a map 36000 high, so y 5000 here is sent as
        // 31000.
        answers<wire::LeaveCityResult>(departure("\"shipX\": " + std::to_string(int(start.x)) +
                                                 ", \"shipY\": " + std::to_string(36000 - int(start.y)) +
                                                 ", \"discoverdCityIds\": " + found));
        hero().lastCityId = 3;
        doors::sailToCity(cityId);
        frames();
        settle();
        seconds(0.2);
    }

    // Asks for the arrival directly instead of sailing to a port; settle then lets the queued
    // reply take effect.
    void arrive(const std::string& reply) {
        answers<wire::ReachCityResult>(reply);
        request::reachCity(1, 1, &hud());
        settle();
    }

    // A failed ASSERT in a helper leaves just the helper, so the calling test would still run on.
    // The pauses of a second let each window come up before it is tapped.
    void confirmDiscovery() {
        ASSERT_TRUE(sailsUntil([] { return sees("button_findnew_city"); }));
        seconds(1);
        tap("button_findnew_city");
        seconds(1);
        tap("button_result_yes");
    }

    // The comma lets frames pass before the screen is looked for, since it does not go in the same
    // moment as the tap.
    static bool isLeaving() { return frames(), !UISailManage::onShow(); }
};

// Each pair holds a reply and whether a voyage is being resumed. A reply without usable sea data
// counts as a failure just like an explicit "failed", and for a resumed voyage even seaData with
// nothing but a shipId does.
TEST_F(Voyage, ADepartureThatFailsLeadsBackToTheCityAndAVoyageUnderWayIsAskedForAgain) {
    for (const auto& [reply, resumes] : {std::pair(R"({"failed": 1})", false), std::pair("{}", false),
             std::pair(R"({"failed": 1})", true), std::pair(R"({"seaData": {"shipId": 1}})", true)}) {
        app().show(make<Scene>());
        frames();
        resumes ? answers<wire::GetSailInfoResult>(reply) : answers<wire::LeaveCityResult>(reply);
        show(UISailManage::create({-1, -1}, resumes));
        // A map block and a hold both arrive before there is a voyage to apply them to; neither
        // may disturb the failure notice.
        push<wire::GetNextMapBlockResult>();
        const Hold early = doors::holdVoyage();
        EXPECT_EQ(text("label_dropitem_tiptext"), "TIP_LEAVE_CITY_FAIL");
        // The good answer matters to the resumed cases alone: there the button asks again and the
        // sea appears, while a failed departure goes back to the city.
        answers<wire::GetSailInfoResult>(R"({"seaData": )" + departure() + "}");
        tap("button_error_yes");
        EXPECT_EQ(isLeaving(), !resumes);
        EXPECT_EQ(sees("button_fleetinfo"), resumes);
    }
}

// The four discovered ids probe the range of the bit set. City 2 sets bit 1, which gives 0b10,
// while 0, 61 and the smallest int must leave no bit behind.
TEST_F(Voyage, AResumedOneKeepsItsPlaceItsDaysAndThePeaceOfItsLastFight) {
    answers<wire::GetSailInfoResult>(
        R"({"sailDays": 4, "lastFightEventId": 12, "wantedForceIds": [3], "seaData": )" +
        departure(R"("shipId": 999, "discoverdCityIds": [2, 0, 61, -2147483648])") + "}");
    show(make<UISailManage>(Point{5100, 5200}, true, 1));
    EXPECT_EQ(ship().position(), (Point{5100, 5200}));
    // The ship stays in the middle of the screen although its sea position is far from there, so
    // the sea has to move beneath it.
    EXPECT_EQ(ship().worldPosition(), DESIGN_SIZE.centre());
    EXPECT_EQ(voyage().days(), 5);
    EXPECT_EQ(hero().foundCities, 0b10);
    EXPECT_EQ(hero().wantedForceIds, std::vector{3});
    // The peace after the last fight lasts 30 seconds: event 12 is still remembered at 29 and
    // forgotten at 30.
    seconds(29);
    EXPECT_EQ(voyage().lastFightEventId(), 12);
    seconds(1);
    EXPECT_EQ(voyage().lastFightEventId(), 0);
}

TEST_F(Voyage, TheShipSailsTowardsATapAndReportsItsTurns) {
    const auto& told = watch(doors::reportSeaXY);
    putToSea();
    tapSea({150, 0});
    EXPECT_TRUE(sees("TickIcon"));
    seconds(2);
    // Two seconds bring the ship 121 units on from x 5000, which is about 60.5 a second.
    EXPECT_NEAR(ship().position().x, 5121, 1);
    EXPECT_FALSE(sees("TickIcon"));
    tapSea({0, -100});
    // The first report goes out after five seconds at sea, and its roadmap holds the start, the
    // turn and the place reached.
    ASSERT_TRUE(sailsUntil([&] { return sent<wire::GetNextMapBlock>(); }));

    const wire::ShipRoutine& way = *sent<wire::GetNextMapBlock>()->roadmap;
    // Each milliSec counts from the road before it, not from the start. The leg before the turn
    // takes about 2033, and the three entries after the start add up to the 5000 of the whole
    // report.
    ASSERT_EQ(way.n_roads, 4u);
    EXPECT_EQ(
        std::tuple(way.roads[0]->x, way.roads[0]->y, way.roads[0]->milliSec), std::tuple(5000, 31000, 0));
    EXPECT_NEAR(way.roads[2]->milliSec, 2033, 20);
    // The second tap was below the ship, yet y grows here because the wire's axis runs the other
    // way: from 31000 to more than 31100.
    EXPECT_GT(way.roads[3]->y, 31100);
    EXPECT_NEAR(way.roads[1]->milliSec + way.roads[2]->milliSec + way.roads[3]->milliSec, 5000, 20);
    EXPECT_NEAR(std::get<0>(told.back()), ship().position().x, 1);

    // Without forgetting the first report, the wait below would end at once on the old message.
    forgetSent();
    ASSERT_TRUE(sailsUntil([&] { return sent<wire::GetNextMapBlock>(); }));  // the first day is over
    EXPECT_EQ(sent<wire::GetNextMapBlock>()->days, 1);
    // A roadmap starts afresh after each report, so a straight course gives just two roads, its
    // start and its end.
    EXPECT_EQ(sent<wire::GetNextMapBlock>()->roadmap->n_roads, 2u);
}

TEST_F(Voyage, ACoastStopsTheShipAndLetsItGoAgain) {
    putToSea(R"("shipX": 33250, "shipY": 7197, "discoverdCityIds": [3])");
    tapSea({-150, 20});
    ASSERT_TRUE(sailsUntil([] { return !voyage().isMoving(); }));
    const Point stopped = ship().position();
    // The two checks enclose the coast: the ship stands on water, and five units further left it
    // would touch land. HistCheck() is a fresh one each time, so nothing carries over from the
    // voyage.
    EXPECT_FALSE(touchesLand(HistCheck(), stopped));
    EXPECT_TRUE(touchesLand(HistCheck(), stopped - Point{5, 0}));
    tapSea({150, 0});
    seconds(1);
    // Stopping at a coast must not lock the ship; a tap the other way gives it a full second's
    // distance, about 61 units.
    EXPECT_NEAR(ship().position().x, stopped.x + 61, 2);
}

TEST_F(Voyage, LeavingItsBlockIsReportedAtOnce) {
    // Starting at x 5990 and heading right, the ship crosses the edge of its block within 20
    // frames, long before the report due after five seconds.
    putToSea(R"("shipX": 5990)");
    tapSea({150, 0});
    frames(20);
    EXPECT_EQ(sentCount<wire::GetNextMapBlock>(), 1);
}

// Unanswered reports hold back the ones in the middle of a day but not the ones at its end. With
// no reply at all, two days give three requests: the first one, then one for day 1 and one for day
// 2.
TEST_F(Voyage, ASlowServerHearsOfEachDayAllTheSame) {
    holdsBack<wire::GetNextMapBlockResult>();
    putToSea();
    tapSea({150, 0});
    ASSERT_TRUE(sailsUntil([] { return voyage().days() == 2; }));
    frames();
    ASSERT_TRUE(sent<wire::GetNextMapBlock>());
    EXPECT_EQ(sent<wire::GetNextMapBlock>()->days, 2);
    EXPECT_EQ(sentCount<wire::GetNextMapBlock>(), 3) << "the first, and one for each day";
}

// Holds are counted by their owners: resumeSailing cannot override them, and releasing the first
// still leaves the second. The loop spends 40 seconds in all under a hold without a day or a
// report, and after the last reset the ship takes up its old course without a new tap.
TEST_F(Voyage, ShipDaysAndReportsStandStillUntilTheLastHoldIsGone) {
    putToSea();
    tapSea({150, 0});
    Hold first = doors::holdVoyage(), second = doors::holdVoyage();
    const Point held = ship().position();
    for (Hold* hold : {&first, &second}) {
        seconds(20);
        doors::resumeSailing();
        EXPECT_EQ(ship().position(), held);
        hold->reset();
    }
    EXPECT_EQ(voyage().days(), 0);
    EXPECT_FALSE(sent<wire::GetNextMapBlock>());
    frames(10);
    EXPECT_GT(ship().position().x, held.x);
}

// With the city at x 5300, the ship discovers it at 5091, about 209 units away, and stops to open
// it at 5171, about 129 away.
TEST_F(Voyage, ACityIsFoundFromAfarAndOpensNearby) {
    cityAt({5300, 5000});
    // The status reply is held back so that the ship's place and the request can be checked before
    // any landing window opens.
    holdsBack<wire::GetCityStatusResult>();
    putToSea();
    EXPECT_FALSE(sees("button_city"));
    tapSea({150, 0});
    ASSERT_TRUE(sailsUntil([] { return sea().isHeld(); }));
    EXPECT_NEAR(ship().position().x, 5091, 1);
    EXPECT_EQ(text("label_marker_name"), "Lonely Rock");
    EXPECT_TRUE(hero().getFindCityStatus(39));

    EXPECT_EQ(sentCount<wire::CompleteSecondaryTask>(), 2);  // one of them at the departure
    confirmDiscovery();
    doors::resumeSailing();
    ASSERT_TRUE(sailsUntil([] { return !voyage().isMoving(); }));
    EXPECT_NEAR(ship().position().x, 5171, 1);
    EXPECT_EQ(sent<wire::GetCityStatus>()->cityId, 40);
}

TEST_F(Voyage, ALateAnswerStillLetsHerLandAndCostsNoDay) {
    // The reply is queued and then withheld until release(), so the voyage waits for an answer
    // that is already decided.
    answers<wire::GetCityStatusResult>(R"({"cityId": 40})");
    holdsBack<wire::GetCityStatusResult>();
    putToSea(R"("secondsPerSailDay": 1)", R"({"type": 8, "days": 1, "rate": 101})");
    hud().askToLand(40);
    netWorker().stopWaiting();  // the player has taken the loading window away
    // At one second a day this would be 30 days, and the storm event set for day 1 would strike if
    // time ran on.
    seconds(30);
    EXPECT_EQ(voyage().days(), 0);
    release();
    EXPECT_TRUE(sees("button_land"));
}

// The distance at the start is 211, just too far, so the first tap merely sends the ship towards
// the city. Five frames later it is near enough, and the same button opens it.
TEST_F(Voyage, ATapOnACityOpensItOnlyFromNearby) {
    cityAt({5211, 5000});
    holdsBack<wire::GetCityStatusResult>();
    putToSea(R"("discoverdCityIds": [40])");
    tap("button_city");
    EXPECT_FALSE(sent<wire::GetCityStatus>());
    frames(5);
    tap("button_city");
    EXPECT_TRUE(sent<wire::GetCityStatus>());
}

TEST_F(Voyage, AStoppedShipCanBeSentToTheSameCityAgain) {
    cityAt({5300, 5000});
    putToSea(R"("discoverdCityIds": [40])");
    // The second round shows that stopping also clears the destination; a ship that still believed
    // itself under way to city 40 could ignore the tap.
    for (int time = 0; time < 2; ++time) {
        tap("button_city");
        EXPECT_TRUE(voyage().isMoving()) << time;
        tap("button_stopping");
        EXPECT_FALSE(voyage().isMoving());
    }
}

TEST_F(Voyage, ARouteGoesOnAfterADiscoveryAndEndsAtTheCity) {
    // The port refuses the status request, so the arrival has to end in a tip instead of a landing
    // window.
    refuses<wire::GetCityStatusResult>(1);
    // City 4 is left out of the found list, so its discovery interrupts the route once before the
    // ship gets there.
    sailFrom3To(4, "[3]");
    EXPECT_TRUE(doors::isAutoSailing());
    ASSERT_TRUE(sailsUntil([] { return sea().isHeld(); }));
    confirmDiscovery();
    tap("button_confirm_no");
    ASSERT_TRUE(sailsUntil([&] { return sent<wire::GetCityStatus>(); }));
    EXPECT_EQ(sent<wire::GetCityStatus>()->cityId, 4);
    // Exact equality holds because the route ends on its last point itself, not somewhere within
    // reach of the city.
    EXPECT_EQ(ship().position(), SailRoad::getSailRoad(3, 4).points().back());
    EXPECT_FALSE(doors::isAutoSailing());
    settle();
    EXPECT_TRUE(askedFor(_UI_TIP)) << "a port that lets nobody in says so";
}

// Both cities are found already, so nothing but the question can stop the ship. "No" keeps to the
// route and the ship moves on; "yes" gives the route up and it stays where it is.
TEST_F(Voyage, ATapOnARouteAsksWhileAllStandsStill) {
    sailFrom3To(4, "[3, 4]");
    for (const char* answer : {"button_confirm_no", "button_confirm_yes"}) {
        tapSea({100, -80});
        const Point asked = ship().position();
        seconds(1);
        EXPECT_EQ(ship().position(), asked);
        tap(answer);
        const Point answered = ship().position();
        seconds(1);
        // Converting one side to std::string compares the text; two const char* would compare
        // addresses.
        EXPECT_EQ(ship().position() != answered, answer == std::string("button_confirm_no"));
    }
    EXPECT_FALSE(voyage().isAutoSailing());
    EXPECT_FALSE(app().isPaused());
}

// The storm is the event of type 8 on day 1, and a fleet on a route passes through it without a
// hold. The enemy is an event of type 1 whose force 9 is on the hero's wanted list, with a radius
// of 5000 that takes in the fleet.
TEST_F(Voyage, AFleetOnARouteSailsThroughAStormButNotPastAnEnemy) {
    owns({.exp = DataUtils::GetLevelExp(25)});
    // The fight's reply is withheld so that the hold can be seen before any battle begins.
    holdsBack<wire::EngageInFightResult>();
    reports(R"("eventChanged": 1, "blockInfo": {"events": [{"type": 8, "days": 1, "rate": 101}]})");
    sailFrom3To(4, "[3, 4]");
    ASSERT_TRUE(sailsUntil([] { return voyage().days() == 1; }));
    frames(5);
    EXPECT_FALSE(sea().isHeld());

    hero().wantedForceIds = {9};
    reports();
    push<wire::GetNextMapBlockResult>(
        R"({"totalSailors": 20, "sail_speed": 100, "eventChanged": 1, "blockInfo": {"events": [{"eventId": 8,
        "type": 1, "x": 33800, "y": 7000, "r": 5000, "rate": 100, "npcForceId": 9, "npcLevel": 20}]}})");
    frames(2);
    EXPECT_TRUE(sea().isHeld());
}

// The sea is held from the moment the event is triggered until its reply arrives. A refusal and a
// reply with nothing but a type both have to release it, or the ship would stand still for good;
// the second round also shows that the first left no hold behind.
TEST_F(Voyage, AnEventWithoutAnOutcomeLetsTheShipSailOn) {
    putToSea(R"("tatalSupply": 0)");
    for (const char* reply : {R"({"failed": 1})", R"({"type": 7})"}) {
        answers<wire::TriggerSeaEventResult>(reply);
        hud().onSeaEvent_float(*make<Widget>());
        EXPECT_TRUE(sea().isHeld());
        settle();
        EXPECT_FALSE(sea().isHeld());
    }
}

TEST_F(Voyage, AStarvingCrewDiesInSightAndItsEndIsToldOnce) {
    putToSea(R"("tatalSupply": 0)");
    push<wire::GetNextMapBlockResult>(R"({"totalSailors": 8, "last_safe_city": 3})");
    // The crew was 20 before this report, and 20 - 8 = 12 are shown as lost.
    EXPECT_EQ(text("label_crew_loss"), "-12");
    EXPECT_EQ(hero().lastSafeCityId, 3);
    push<wire::GetNextMapBlockResult>(R"({"totalSailors": 0})");
    // Keeping a reference means that the dialog compared below cannot be a new one created at the
    // same address.
    const RefPtr<Node> dialog = scene().find("TripDialog");
    ASSERT_TRUE(dialog);
    push<wire::GetNextMapBlockResult>(R"({"totalSailors": 0})");
    EXPECT_EQ(scene().find("TripDialog"), dialog);
    // Seven seconds are more than the five after which a first report would be due, so none going
    // out shows that the voyage has ended.
    seconds(7);
    EXPECT_FALSE(sent<wire::GetNextMapBlock>());
}

// With a war target set, an empty fleet asks to reach a city without sending its own position,
// hence currentX -1, and no end is told while the answer is open. A refusal falls back to the
// usual dialog.
TEST_F(Voyage, AFleetThatLostItsCrewInAWarLandsWhereTheServerSays) {
    hero().warTargetCityId = 4;
    refuses<wire::ReachCityResult>(1);
    holdsBack<wire::ReachCityResult>();
    putToSea(R"("sailorCount": 0)");
    ASSERT_EQ(sentCount<wire::ReachCity>(), 1);
    EXPECT_EQ(sent<wire::ReachCity>()->currentX, -1);
    EXPECT_FALSE(scene().find("TripDialog"));
    release();
    EXPECT_TRUE(scene().find("TripDialog")) << "a refusal leaves nobody at sea";
}

TEST_F(Voyage, TheStoryIsMarkedFromAfarAndPlayedOnTheSpotBeforeAMatesTale) {
    bool isDue = false;
    const auto &played = watch(doors::playMainTaskAction), &told = watch(doors::playCompanionTaskAction);
    hang(doors::mainTaskSeaPart, [] { return SeaTaskPart{{5300, 5000}, 100}; });
    // std::exchange lets the story start once: it reports true a single time after isDue is set,
    // then false again.
    hang(doors::startMainTaskAction, [&] { return std::exchange(isDue, false); });
    hang(doors::companionTaskSeaPart, [] { return SeaTaskPart{}; });
    // The companion's tale would be ready as soon as the main story has played, so nothing but the
    // hold keeps it waiting until the drama has ended.
    hang(doors::startCompanionTaskAction, [&] { return !played.empty(); });
    putToSea();
    // The story is looked for about every five seconds, so each wait here covers one such check.
    seconds(5.1);
    EXPECT_TRUE(sees("imageSeaTask"));
    isDue = true;
    seconds(5);
    EXPECT_EQ(played.size(), 1u);
    EXPECT_FALSE(sees("imageSeaTask"));
    EXPECT_TRUE(sea().isHeld());
    EXPECT_TRUE(told.empty());
    NREventManager::PushEvent(EVT_DRAMA_ENDED);
    EXPECT_FALSE(sea().isHeld());
    seconds(5);
    EXPECT_EQ(told.size(), 1u);
}

TEST_F(Voyage, TheSummaryAddsUpLargeCostsAndShowsLastingDamage) {
    putToSea();
    arrive(
        R"({"sailingDays": 1000, "wareHouseDailyCost": 3000000, "dockDailyCost": 20, "captainsDailyCost": 1,
        "addedFame": 5000000000, "fleetShips": [
        {"sid": 1, "hp": 100, "current_hp_max": 300, "hp_max": 400, "crew_num": 5, "max_crew_num": 20},
        {"sid": 2, "hp": 100, "current_hp_max": 300}]})");
    // 1000 days x (3,000,000 + 20 + 1) = 3,000,021,000, which no longer fits into 32 bits; the
    // hosted part is 1000 x 20 = 20,000.
    EXPECT_EQ(text("label_total_num"), "3,000,021,000");
    EXPECT_EQ(text("label_hosted_num"), "20,000");
    EXPECT_EQ(text("label_r_num"), "+5,000,000,000");
    EXPECT_EQ(text("panel_ship_1/label_ship_sailor_num_2"), "5/20");
    // The bar measures 100 against the full 400, not against the reduced maximum of 300. The mark
    // stands at 300 of 400, three quarters of the width, and a ship without hp_max gets none.
    EXPECT_EQ(widget<Bar>("panel_ship_1/progressbar_durable")->percent(), 25);
    EXPECT_EQ(widget("panel_ship_1/Image_17")->position().x,
        widget("panel_ship_1/progressbar_durable")->size().width * 3 / 4);
    EXPECT_FALSE(sees("panel_ship_2/Image_17"));
    EXPECT_FALSE(sees("panel_ship_3"));
    // The button cannot be touched at first and works after the wait, during which no report may
    // go out because the voyage is over.
    EXPECT_FALSE(widget("button_landCity")->touchable());

    seconds(7);
    EXPECT_FALSE(sent<wire::GetNextMapBlock>());
    tap("button_landCity");
    EXPECT_TRUE(isLeaving());
}

// Experience and fame lie exactly on the thresholds of levels 9 and 4, so the totals in the reply
// and its new levels agree.
TEST_F(Voyage, NewLevelsPlayOverTheSummary) {
    putToSea();
    arrive(R"({"newLevel": 9, "newFameLevel": 4, "captains": [{"captain": {}, "lootExp": 10}], "exp": )" +
           std::to_string(DataUtils::GetLevelExp(9)) + R"(, "fame": )" +
           std::to_string(DataUtils::GetLevelFame(4)) + "}");
    seconds(0.6);
    EXPECT_EQ(std::pair(hero().expLevel(), hero().fameLevel()), std::pair(9, 4));
    EXPECT_EQ(UICommon::of(hud())->viewCount(), 2);
    EXPECT_EQ(UICommon::of(sea())->viewCount(), 1);
}

TEST_F(Voyage, AnAutomaticFightThatIsLostEndsWithoutASummary) {
    putToSea();
    // The result of the automatic fight has to come before the arrival; it is what lets the screen
    // leave without a tap on a summary.
    push<wire::EndFightResult>(R"({"isAutoFight": 1, "reason": 2})");
    arrive("{}");
    EXPECT_TRUE(isLeaving());
}

TEST_F(Voyage, ARefusedArrivalSailsOnAndOneForTheStoryHasNoSummary) {
    putToSea();
    arrive(R"({"failed": 1})");
    EXPECT_EQ(text("label_dropitem_tiptext"), "TIP_VIST_CITY_FAIL");
    tap("button_error_yes");
    EXPECT_FALSE(sea().isHeld());

    // The finished story task sends the arrival by itself, without a position. Even a new level in
    // its reply must not bring up a window that keeps the screen open.
    answers<wire::ReachCityResult>(R"({"mainTaskFlag": 1, "newLevel": 9})");
    push<wire::CompleteMainTaskResult>(R"({"shouldReachCity": 1})");
    EXPECT_EQ(sent<wire::ReachCity>()->currentX, -1);
    EXPECT_TRUE(isLeaving());
}

}  // namespace
