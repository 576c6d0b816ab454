/*
 * Checks the rules of sailing one at a time, mostly as plain functions and small objects without a
 * voyage: roads and marks, days and clock, steps past land, view, ports, world pages and the order
 * of trade stops. Tests that need cities or oceans put rows into the tables first. World heights
 * grow upwards to 36000, while the road file and the land map count from the top.
 */
#include <numbers>

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "engine/core/wall_clock.h"
#include "game/sea/auto_trade.h"
#include "game/sea/nearby_player.h"
#include "game/sea/sail_road.h"
#include "game/sea/sailing.h"
#include "game/sea/world_page.h"
#include "support/game_test.h"

namespace {

using SeaRules = GameTest;

// A line reads from-to-kind:count:points. Lines are dropped when their points do not match the
// count, when there are none or when a number is missing. The road 9-9-1 is sound but comes after
// the six that the first line announces.
TEST_F(SeaRules, TheRoadFileGivesItsWholeLinesAndNoMoreThanItAnnounces) {
    const auto roads = readSailRoads(
        "6\r\n1-2-1:2:10-20,30-40\r\n\r\n2-1-2:1:5-6\n"
        "3-4-1:3:1-1,2-2\n3-4-1:0:\n3-4-1:1:7-\nx\n9-9-1:1:1-1");
    ASSERT_EQ(roads.size(), 2u);
    // Heights are turned over: 36000 - 20 = 35980.
    EXPECT_EQ(roads[0].points, (std::vector<Point>{{10, 35980}, {30, 35960}}));
    EXPECT_EQ(std::tuple(roads[1].fromCityId, roads[1].toCityId, roads[1].kind),
        std::tuple(2, 1, RoadKind::onward));
    for (const char* broken : {"", "many\n1-2-1:1:1-1", "2000000000"})
        EXPECT_TRUE(readSailRoads(broken).empty());
    EXPECT_TRUE(SailRoad::getSailRoad(3, 4));
    EXPECT_TRUE(SailRoad::getSailRoad(3, 61).points().empty());
}

TEST_F(SeaRules, MarksCarryTheirRestRoundACorner) {
    // The repeated corner makes a stretch of no length, which must not add a mark.
    const Point line[] = {{0, 0}, {40, 0}, {40, 0}, {40, 50}};
    // After the mark at 30 the first side has 10 left, so the next mark is 20 up the second side.
    EXPECT_EQ(marksAlong(line, 30), (std::vector<Point>{{0, 0}, {30, 0}, {40, 20}, {40, 50}}));
}

TEST_F(SeaRules, ADayTakesWholeMillisecondsAndDropsItsExcess) {
    DayCounter counter(4, 0);
    int frames = 1;
    while (!counter.pass(1 / 60.0)) ++frames;
    // A frame of 16.67 ms counts as 16, and 375 * 16 = 6000 ms make a day.
    EXPECT_EQ(frames, 375);
    EXPECT_FALSE(counter.pass(5.8));
    EXPECT_TRUE(counter.pass(0.5));
    // 5.8 + 0.5 passed the day by 0.3. Had that been kept, 5.9 more would have ended another.
    EXPECT_FALSE(counter.pass(5.9));
    EXPECT_EQ(counter.days(), 6);
}

TEST_F(SeaRules, OfTwoPausesTheClockLosesTheLater) {
    SailingClock clock;
    const int64_t start = clock.now();
    // To resume without a pause changes nothing.
    clock.resume();
    clock.pause();
    wallClock::pass(2);
    clock.pause();
    wallClock::pass(5);
    clock.resume();
    // The second pause takes the place of the first: its 5 seconds are left out, and the 2 before
    // it count as sailed.
    EXPECT_NEAR(clock.now() - start, 2000, 1);
}

TEST_F(SeaRules, AShipLeapsACornerOfLandButNeitherACoastNorTheEdge) {
    // The row of y = 35950 has a rock at 121 to 124, and a coast from 221 on.
    const SpanMap map("100\n50:121 124 221 400 \n");
    const HistCheck land(map);
    // A step that is refused gives no point; -1 stands for that here.
    const auto east = [&](float x) { return stepAhead(land, {x, 35950}, 0, 1).value_or(Point{-1, -1}).x; };
    EXPECT_EQ(east(90), 91);
    // A step to 101 would bring the point 20 ahead onto the rock at 121. From 105 it reaches 125,
    // just past the end. The coast at 221 is too wide for such a leap.
    EXPECT_EQ(east(100), 105);
    EXPECT_EQ(east(200), -1);
    EXPECT_FALSE(stepAhead(land, {0.5, 35950}, std::numbers::pi, 1));
    // The speed is divided by 100, but does not fall below 0.1.
    EXPECT_FLOAT_EQ(unitsPerFrame(5), 0.1);
    EXPECT_FLOAT_EQ(unitsPerFrame(11), 0.11);
}

TEST_F(SeaRules, TheViewStopsAtTheWorldsEdges) {
    // In open water the ship is in the middle of the screen: 5000 - 640 and 5000 - 360.
    EXPECT_EQ(viewOffset({5000, 5000}), (Point{-4360, -4640}));
    EXPECT_EQ(viewOffset({100, 100}), (Point{0, 0}));
    EXPECT_EQ(viewOffset({69990, 35990}), (Point{-68700, -35280}));
}

TEST_F(SeaRules, ABlockWithoutSizeIsNeverLeft) {
    MapBlock block = {{1000, 1000, 500, 500}}, none = {};
    // The block's far edge still belongs to it.
    EXPECT_FALSE(block.moveTo({1500, 1000}));
    EXPECT_TRUE(block.moveTo({1501, 999}));
    // The new area is found in whole blocks from the old one, not around the ship.
    EXPECT_EQ(block.area, (Rect{1500, 500, 500, 500}));
    EXPECT_FALSE(none.moveTo({7, 7}));
}

TEST_F(SeaRules, ACityOpensOnceUntilTheShipHasBeenClearOfIt) {
    tables().m_cities.put(40, {.id = 40, .x = 5000, .y = 5000, .dock_x = 5300, .dock_y = 5000});
    PortWatch ports;
    std::vector<int> arrivals;
    for (const float distance : {100, 130, 129, 100, 200, 50})
        arrivals.push_back(ports.arrivalAt({5000 - distance, 5000}));
    // The first 100 opens nothing, since she has not been clear of the city yet. 130 is clear and
    // 129 is not, so the city opens there, and again only after the 200.
    EXPECT_EQ(arrivals, (std::vector{0, 0, 40, 0, 0, 40}));
    // A route ends at the dock, at 5300, and not at the city itself: 15 away is near enough, 50 is
    // not.
    EXPECT_EQ(ports.cityAtRouteEnd({5315, 5000}), 40);
    EXPECT_EQ(ports.cityAtRouteEnd({5250, 5000}), 0);
    EXPECT_EQ(ports.unfoundCityAt({10, 10}), 0);  // cities that the table lacks are nowhere
}

TEST_F(SeaRules, OnlyWhoSteersForAPortLandsFromItsShore) {
    tables().m_cities.put(40, {.id = 40, .x = 5000, .y = 5000});
    // The status is kept by index from 0, so 39 belongs to city 40.
    hero().setFindCityStatus(39, true);
    const PortWatch ports;
    // What counts is the goal, 10 from the city, and not the ship, which is 400 off. Below she is
    // nearer but bound elsewhere.
    EXPECT_EQ(ports.cityBeyondShore({5400, 5000}, {5010, 5000}), 40);
    EXPECT_EQ(ports.cityBeyondShore({5150, 5000}, {7000, 5000}), 0);
}

TEST_F(SeaRules, EachSectorIncludesItsLowerBound) {
    using enum SHIP_DIRECTION;
    // A sector is 45 degrees wide with its direction in the middle, so north-east begins at 22.5.
    // West lies across the seam and takes both 180 and -180.
    for (const auto& [degrees, direction] : std::vector<std::pair<float, SHIP_DIRECTION>>{{0, east},
             {22.5, northEast}, {67.5, north}, {112.5, northWest}, {157.5, west}, {180, west}, {-180, west},
             {-157.5, southWest}, {-112.5, south}, {-67.5, southEast}, {-22.5, east}})
        EXPECT_EQ(confirmShipDir(degrees), direction) << degrees;
}

TEST_F(SeaRules, APageShowsCitiesAndTheShipWhereTheyLie) {
    constexpr Size PICTURE = {894, 462};
    // Both pages cover the same water, which shows that a ship is looked up among other pages than
    // a city.
    for (const int page : {2, 10})
        tables().m_oceans.put(
            page, {.id = page, .left_down_x = 1000, .left_down_y = 1000, .right_up_x = 4759});
    EXPECT_EQ(WorldPage::ofShip({2000, 2000}).number(), 2);
    EXPECT_EQ(WorldPage::ofCity({2000, 2000}).number(), 10);
    EXPECT_NEAR(WorldPage(2).positionOf({1000, 1000}, PICTURE).x, 447, 0.1);  // half as wide, at the right
    EXPECT_NEAR(WorldPage(10).positionOf({1000, 1000}, PICTURE).x, 17, 0.1);
    EXPECT_EQ(WorldPage().positionOf({2000, 2000}, PICTURE), PICTURE.centre());
    EXPECT_TRUE(WorldPage(2).holds({2000, 4724}));
    // The page reaches a little higher than the part where a flag is shown.
    EXPECT_FALSE(WorldPage(2).showsFlagAt({2000, 4724}));
    EXPECT_FALSE(WorldPage::ofShip({60000, 100}).neighbour(MAP_DIRCT::down));
}

TEST_F(SeaRules, ATradeLoopsOrTurnsBackAndTradesOnlyOnItsWayOut) {
    // The walk is taken by value and starts afresh for each call. A minus marks a stop without
    // trade, a p one that is only passed.
    const auto stops = [](TradeWalk walk) {
        std::string told;
        for (int stop = 0; stop < 7; ++stop) {
            walk.CalcNextCityIndex();
            told += std::to_string(walk.current) + (walk.allowsTrade() ? "" : "-") +
                    (walk.isPassingThrough() ? "p " : " ");
        }
        return told;
    };
    EXPECT_EQ(stops({.slots = 2}), "1 2 1 2 1 2 1 ");
    EXPECT_EQ(stops({.slots = 3}), "1 2 3 1 2 3 1 ");
    // On an open route she turns at 3, passes 2 on the way back and trades again from 1.
    EXPECT_EQ(stops({.slots = 3, .isClosedLoop = false}), "1 2 3 2-p 1 2 3 ");
}

}  // namespace
