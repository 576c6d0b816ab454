// The files that the build generates, as the game reads them.
#include "data/legacy/shop_data.h"
#include "data/legacy/world_records.h"
#include "data/static/records/cities.h"
#include "data/voyages.h"
#include "engine/files/files.h"
#include "game/sea/collision_maps.h"
#include "game/sea/sail_road.h"
#include "support/game_test.h"

namespace {

using WorldTest = GameTest;

// Writes two numbers as the generated files do, such as "120,340" in a city's row and "120-340" in
// the roads.
std::string pair(int first, char separator, int second) {
    return std::to_string(first) + separator + std::to_string(second);
}

TEST_F(WorldTest, EveryCityStandsOnACoastInSafeWaterAtTheEndOfARoad) {
    const HistCheck land;
    const SpanMap grid(files().readText("res/map_cell/grid"));
    const std::string roads = files().readText("res/map_cell/road");
    for (const CITYINFO& city : tables().m_cities) {
        SCOPED_TRACE(city.name);
        // The tables count y from the opposite end to the maps, so y is turned over for the city
        // and its dock. leave_y is passed as it stands.
        EXPECT_EQ(SDCityInfo::row(city.id).xy, pair(city.x, ',', WORLD_HEIGHT - city.y));
        EXPECT_TRUE(land.landHitTest(city.x, WORLD_HEIGHT - city.y, 20));
        EXPECT_FALSE(land.landHitTest(city.dock_x, WORLD_HEIGHT - city.dock_y, 20));
        EXPECT_TRUE(SafeAreaCheck().landHitTest(city.leave_x, city.leave_y));
        // The line break pins the pair to the end of a line, so 12-34 is not found inside 12-345.
        EXPECT_NE(roads.find(pair(city.dock_x, '-', WORLD_HEIGHT - city.dock_y) + "\n"), roads.npos);

        // A cell is 100 units wide, a row has 700 cells, and the files count from 1. A city at x
        // 1250 and y 300 stands in column 12 and row 356, so its file is 356 * 700 + 12 + 1 =
        // 249213.svg.
        const int column = city.x / 100, row = 359 - city.y / 100;
        EXPECT_TRUE(grid.hits(column, row));
        EXPECT_TRUE(files().exists("res/map_cell/land/" + std::to_string(row * 700 + column + 1) + ".svg"));
    }
    // These two show that the checks can also say no.
    EXPECT_FALSE(land.landHitTest(100, 35900, 20));
    EXPECT_FALSE(SafeAreaCheck().landHitTest(100, 0));
}

TEST_F(WorldTest, NoRoadIsTwiceAsLongAsTheStraightLine) {
    for (const CITYINFO& from : tables().m_cities)
        for (const CITYINFO& to : tables().m_cities) {
            if (from.id == to.id) continue;
            SCOPED_TRACE(from.name + " to " + to.name);
            const std::span<const Point> road = SailRoad::getSailRoad(from.id, to.id).points();
            // This has to stop the test, since front() and back() of an empty span are undefined.
            ASSERT_FALSE(road.empty());
            EXPECT_LT(*routeLength(from.id, to.id), 2 * (road.back() - road.front()).length());
        }
}

}  // namespace
