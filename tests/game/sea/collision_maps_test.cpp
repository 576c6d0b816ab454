/*
 * Checks the land maps that stop ships. A SpanMap reads a row count and then lines of a row with
 * pairs of first and last column; HistCheck asks it about a ship's surroundings, and SafeAreaCheck
 * about places whose y grows upwards.
 */
#include "game/sea/collision_maps.h"

#include <gtest/gtest.h>

namespace {

std::string drawRow(const SpanMap& map, int row) {
    std::string picture;
    for (int column = 0; column < 8; ++column) picture += map.hits(column, row) ? '#' : '.';
    return picture;
}

TEST(CollisionMaps, ARowHoldsTheWholeSpansOfItsLine) {
    // Row 1 of each map is drawn. A number counts only when something follows it, so the 6 at the
    // end of the third file is lost with its span. Rows beyond the map are land.
    const std::pair<const char*, const char*> cases[] = {
        {"3\r\n\r\n2:0 7 \r\n1:5 6 1 2 \r\n", ".##..##."},
        {"3\n2:0 7 \n", "........"},
        {"3\n1:1 2 4 6", ".##....."},
        {"3\n1:1 2 4 \n2:6 7 \n", ".##....."},
        {"3\n3:0 7 \n-1:0 7 \n99999999999:0 7 \nrubbish\n1:3 3 x y \n", "...#...."},
        {"2000000000\n1:7 9 \n", ".......#"},
        {"1\n", "########"},
        {"", "########"},
    };
    for (const auto& [file, picture] : cases) EXPECT_EQ(drawRow(SpanMap(file), 1), picture) << file;
}

TEST(CollisionMaps, AShipIsStoppedByLandAtEightPointsAroundIt) {
    std::vector<std::pair<int, int>> stopping;
    for (int row = 78; row <= 122; ++row) {
        for (int x = 78; x <= 122; ++x) {
            const std::string column = std::to_string(x) + " ";
            const SpanMap rock("200\n" + std::to_string(row) + ":" + column + column);
            if (HistCheck(rock).landHitTest(100, 100, 20)) stopping.push_back({x, row});
        }
    }
    // Diagonally 20 * 0.707 is 14.1, so 85.9 and 114.1 are cut to 85 and 114.
    EXPECT_EQ(stopping, (decltype(stopping){{100, 80}, {85, 85}, {114, 85}, {80, 100}, {120, 100}, {85, 114},
                            {114, 114}, {100, 120}}));
    EXPECT_TRUE(HistCheck(SpanMap("200\n")).landHitTest(100, 19, 20));
}

TEST(CollisionMaps, SafeAreasCountUpwards) {
    const SpanMap map("36000\n1000:5 9 \n");
    const SafeAreaCheck safe(map);
    // Height 35000 is row 36000 - 35000 = 1000.
    EXPECT_TRUE(safe.landHitTest(7, 35000));
    EXPECT_FALSE(safe.landHitTest(7, 1000));
    EXPECT_TRUE(safe.landHitTest(7, 34980, 20));
    EXPECT_TRUE(safe.landHitTest(500, 0));
}

}  // namespace
