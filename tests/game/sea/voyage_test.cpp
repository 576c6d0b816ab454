// Voyages without a screen.
#include "game/sea/voyage.h"

#include "core/doors/auto_trade.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "engine/core/random.h"
#include "engine/core/wall_clock.h"
#include "game/sea/auto_trade.h"
#include "game/sea/coordinates.h"
#include "net/requests/sailing.h"
#include "support/game_test.h"
#include "support/wire_json.h"
#include "wire/sailing.h"
#include "wire/shared.h"

namespace {

using namespace at_sea;

// The test is the server too: it answers each report, and the crew eats.
class VoyageTest : public GameTest {
protected:
    // Empty until leave is called, which each test does directly or through startTrade.
    std::optional<Voyage> voyage;
    // What has happened since the last departure, including what the server's answers brought.
    std::vector<Happening> happenings;

    void leave(Point place, const std::string& events = "") {
        const auto departure = messageOf<wire::LeaveCityResult>(
            R"({"speed": 400, "sailorCount": 20, "tatalSupply": 100, "blockInfo": {"width": 2000,
            "height": 2000, "events": [)" +
            events + "]}}");
        // Replaces any earlier voyage, so one test can depart many times.
        voyage.emplace(*departure, place, 0);
        voyage->enterBlock(*departure->blockInfo);
        happenings.clear();
    }

    void answerReport() {
        // The report is marked as sent before its answer is taken, as it would be with a real
        // server.
        voyage->reported();
        wire::GetNextMapBlockResult answer = {};
        answer.sail_speed = 400;
        answer.maxSailorNum = 20;
        // An answer takes 10 supplies. When fewer than 10 are left it also takes 5 sailors, so a
        // crew of 20 lasts four such answers. Both amounts are read before take changes them.
        answer.currentSupply = std::max(voyage->supplies.amount - 10, 0);
        answer.totalSailors = std::max(voyage->crew.amount - (voyage->supplies.amount < 10 ? 5 : 0), 0);
        std::ranges::move(voyage->take(answer), std::back_inserter(happenings));
    }

    // A frame.
    std::vector<Happening> sail() {
        // The wall clock moves by the same time as the voyage, since parts of sailing read the
        // clock instead of the frame's length.
        wallClock::pass(1 / 60.0);
        std::vector<Happening> news = voyage->advance(1 / 60.0);
        // What the answer brings goes into happenings only; the caller gets the news of the frame
        // alone.
        if (count<ReportDue>(news) > 0) answerReport();
        happenings.insert(happenings.end(), news.begin(), news.end());
        return news;
    }

    // Counts the news of one kind, in a single frame's list here or in everything since departure
    // below.
    template <class Kind>
    static int count(const std::vector<Happening>& among) {
        return int(std::ranges::count_if(
            among, [](const Happening& one) { return std::holds_alternative<Kind>(one); }));
    }

    template <class Kind>
    int count() const {
        return count<Kind>(happenings);
    }

    // From city 1 to 2 and 3. She lies at the first stop.
    NRAutoTradeMgr& startTrade() {
        // The order matters: the trade starts from the last city with 2 and 3 in their slots, and
        // only then does she depart, from where the road from 1 to 2 begins.
        hero().lastCityId = 1;
        for (const int cityId : {2, 3}) doors::SetAutoTradeCity(cityId, cityId);
        doors::StartAutoTrade();
        leave(SailRoad::getSailRoad(1, 2).points().front());
        return autoTrade();
    }

    // For an hour at most. No discovery keeps her.
    template <class Kind>
    Kind sailUntil() {
        // Without a find the result is an empty Kind, whose values the callers' checks then
        // refuse.
        for (int frame = 0; frame < 60 * 3600 && !voyage->isOver(); ++frame)
            for (const Happening& news : sail()) {
                if (const auto* found = std::get_if<Kind>(&news)) return *found;
                // A discovery halts a route until it is resumed, and nobody is here to close its
                // window.
                if (std::holds_alternative<CityFound>(news)) voyage->resumeRoute();
            }
        return {};
    }
};

TEST_F(VoyageTest, ARouteLeadsFromPortToPortAndCostsDaysAndSupplies) {
    const SailRoad road = SailRoad::getSailRoad(3, 1);
    // Index 2 is city 3, where she starts; if it were unknown, its discovery would come first.
    hero().setFindCityStatus(2, true);
    leave(road.points().front());
    voyage->follow(road);
    EXPECT_FALSE(voyage->steerTo({1, 1})) << "the player is asked first";
    EXPECT_EQ(sailUntil<PortReached>().cityId, 1);
    EXPECT_EQ(voyage->position(), road.points().back());
    // Six reports at 10 supplies each leave 40 of the 100.
    EXPECT_EQ(std::pair(voyage->days(), voyage->supplies.amount), std::pair(3, 40));
    EXPECT_TRUE(hero().getFindCityStatus(0));
    EXPECT_FALSE(voyage->isAutoSailing());
}

TEST_F(VoyageTest, WhoSteersForAPortInSightComesToItWhateverShoreLiesBetween) {
    // With every city known no discovery can stop her on the way.
    hero().foundCities.set();
    for (const CITYINFO& city : tables().m_cities)
        for (const Point side : {Point(500, 0), Point(0, 500), Point(-500, 0), Point(0, -500)}) {
            const Point port(city.x, city.y);
            // A start on land would be no voyage at all.
            if (touchesLand(HistCheck(), port + side)) continue;
            leave(port + side);
            voyage->steerTo(port);
            while (voyage->isMoving()) sail();
            // One arrival exactly: she neither gives up at a shore nor reports the port twice.
            EXPECT_EQ(count<PortReached>(), 1) << city.name;
        }
}

TEST_F(VoyageTest, ALostCrewEndsIt) {
    leave({5000, 5000});
    voyage->steerTo({60000, 5000});
    // The goal is too far to be reached, so this ends when the voyage is over.
    sailUntil<PortReached>();
    // Ten answers use up the 100 supplies, and the next four take 5 sailors each from the 20.
    EXPECT_EQ(std::pair(count<CrewLost>(), count<Starved>()), std::pair(1, 4));
    EXPECT_FALSE(voyage->isMoving());
}

TEST_F(VoyageTest, AnAutomaticTradeSailsRoundItsRouteAndSumsItsDays) {
    NRAutoTradeMgr& trade = startTrade();
    // She already lies at the first stop, and the trade has to notice that before the first
    // request.
    sailUntil<TradeStopReached>();
    int days = 0;
    // Cities 1, 2 and 3 form a ring, so the walk goes on from 3 to 1.
    for (const int cityId : {1, 2, 3, 1, 2}) {
        trade.SendAutotradeRequest();
        EXPECT_EQ(
            std::pair(trade.GetCurAutoTradeCityID(), trade.totals().finishedDays), std::pair(cityId, days));
        // Fifteen seconds would be more than two days at sea.
        for (int frame = 0; frame < 15 * 60; ++frame) sail();
        EXPECT_EQ(voyage->days(), 0) << "no day passes at a stop";
        // Filled up as at a port, so that hunger does not end the long round.
        voyage->supplies.amount = 100;
        voyage->startTradeLeg();
        sailUntil<TradeStopReached>();
        EXPECT_EQ(voyage->position(), trade.road().points().back());
        // Added after the leg ends; the next request must show the same sum among its finished
        // days.
        days += trade.totals().legDays;
    }
    // Guards against a round in which no day was counted and the sums agreed at 0.
    EXPECT_GT(days, 4);

    doors::StopAutoTrade(false);
    EXPECT_TRUE(voyage->steerTo(voyage->position() + Point(0, 500)));
    // The last leg led from 2 to 3, so 3 is the port she can enter although she was steering away.
    EXPECT_EQ(sailUntil<PortReached>().cityId, 3) << "she lies in port, and can land";
}

TEST_F(VoyageTest, ALegWhoseTradeHasEndedLeadsToAnOrdinaryPort) {
    NRAutoTradeMgr& trade = startTrade();
    trade.SendAutotradeRequest();
    voyage->startTradeLeg();
    doors::StopAutoTrade(false);
    // The trade is over before she arrives, so the news is of a port and no longer of a trade
    // stop.
    EXPECT_EQ(sailUntil<PortReached>().cityId, 2);
}

TEST_F(VoyageTest, AnEnemyThatSheHasFledFromLetsHerPassOnHerRoute) {
    // The enemy below belongs to this force, which makes it fight whatever its level.
    hero().wantedForceIds = {9};
    for (const bool hasFled : {false, true}) {
        leave(SailRoad::getSailRoad(3, 1).points().front());
        hero().foundCities.set();
        voyage->follow(SailRoad::getSailRoad(3, 1));
        // Four seconds let an enemy's waiting time run out, so the very next frame can bring the
        // meeting.
        for (int frame = 0; frame < 4 * 60; ++frame) sail();
        // Told before the block arrives, since the meeting would follow in the first frame after
        // it.
        if (hasFled) voyage->keepPeaceWith(8);
        // The enemy is put right on the ship, with the height turned into the server's, so reach
        // plays no part.
        voyage->enterBlock(*messageOf<wire::SeaBlockInfo>(
            R"({"events": [{"eventId": 8, "type": 1, "r": 50, "rate": 100, "npcForceId": 9, "x": )" +
            std::to_string(int(voyage->position().x)) + R"(, "y": )" +
            std::to_string(serverY(voyage->position())) + "}]}"));
        EXPECT_EQ(count<EventMet>(sail()), !hasFled);
    }
}

TEST_F(VoyageTest, ATapDuringADiscoveryGivesTheRouteUp) {
    const SailRoad road = SailRoad::getSailRoad(3, 1);
    for (const bool taps : {false, true}) {
        // Forgotten again for each round, so that the first frame of the route finds a city and
        // halts her.
        hero().foundCities.reset();
        leave(road.points().front());
        voyage->follow(road);
        EXPECT_EQ(count<CityFound>(sail()), 1);
        if (taps) EXPECT_TRUE(voyage->steerTo({33400, 20000}));
        // The tap has replaced the route, and there is nothing left to resume.
        EXPECT_EQ(voyage->resumeRoute(), !taps);
        // A resumed route does not count as moving here; only a goal set by the tap does.
        EXPECT_EQ(voyage->isMoving(), taps);
    }
}

TEST_F(VoyageTest, WhateverPlaceTheServerNamesLiesInTheWorld) {
    for (const float far : {-3e9f, 3e9f}) {
        // Far beyond the world on either side, so both coordinates are held at its edges, 0 or
        // 70000 and 36000.
        const Point place = fromServer(far, far);
        EXPECT_EQ(
            std::pair(place.x, serverY(place)), far < 0 ? std::pair(0.f, 0) : std::pair(70000.f, 36000));
    }
}

TEST_F(VoyageTest, NothingIsMetWhileTheCrewExplores) {
    // The server's height 31000 is 36000 - 5000, the ship's own place.
    leave({5000, 5000}, R"({"type": 1, "x": 5000, "y": 31000, "isFriendNPC": 1})");
    // Exploring goes first because the count runs over both rounds, and a meeting in an earlier
    // one would spoil the zero.
    for (const bool explores : {true, false}) {
        voyage->explore(explores);
        for (int frame = 0; frame < 11 * 60; ++frame) sail();
        EXPECT_EQ(count<EventMet>() > 0, !explores);
    }
}

}  // namespace
