/*
 * Checks how far, and which way, two overlapping boxes must move apart.
 */
#include "engine/physics/overlap.h"

#include <gtest/gtest.h>

#include <numbers>

TEST(Overlap, TouchingBoxesArePartedTheShortestWay) {
    const TurnedBox hull = {{500, 500}, {100, 40}};
    const std::optional<Point> way = overlapOf(hull, {{520, 530}, {100, 40}});
    ASSERT_TRUE(way);
    // The centres are 30 apart where 40 is needed, so 10 upwards; sideways it would be 80.
    EXPECT_NEAR(way->x, 0, 0.01);
    EXPECT_NEAR(way->y, 10, 2);

    EXPECT_FALSE(overlapOf(hull, {{500, 560}, {100, 40}}));
    // Turned, it reaches 50 instead of 20 towards the hull.
    EXPECT_TRUE(overlapOf(hull, {{500, 560}, {100, 40}, std::numbers::pi_v<float> / 2})) << "bow on";
}
