/*
 * Draws routes on an off-screen display and checks sample points for colour. The fixture opens the
 * display for each test and closes it afterwards; inkAt turns a picture into a string of "x" and
 * "-" that the tests compare.
 */
#include "ui/framework/route_line.h"

#include <SDL.h>

#include "engine/graphics/display.h"
#include "support/engine_test.h"

namespace {

class RouteLineTest : public EngineTest {
protected:
    RouteLineTest() {
        display().choose(Display::Kind::offScreen);
        display().open("");
    }

    ~RouteLineTest() override {
        display().close();
        display().choose(Display::Kind::none);
    }

    // For each point "x" where something is drawn within a pixel above or below it, else "-".
    static std::string inkAt(std::initializer_list<Point> points) {
        const auto shot = display().shot();
        const auto isInked = [&](int x, int y) {
            // Points count y from the bottom, pixel rows from the top, hence the flip. The mask
            // drops the top byte, so only colour counts. Points must lie inside the picture, as
            // nothing checks them.
            return static_cast<uint32_t*>(shot->pixels)[(shot->h - 1 - y) * shot->w + x] & 0xFFFFFF;
        };
        std::string marks;
        for (const auto [x, y] : points)
            marks += isInked(x, y - 1) || isInked(x, y) || isInked(x, y + 1) ? 'x' : '-';
        return marks;
    }

    // Made before the constructor's body opens the display, so creating the line must not need
    // one.
    const RefPtr<MyDrawLine> line = put<MyDrawLine>();
};

TEST_F(RouteLineTest, ARoadLeavesOutEveryThirdSegment) {
    // Samples the middle of each of the four segments, in a new picture per call.
    const auto segments = [] { return inkAt({{150, 100}, {250, 100}, {350, 100}, {450, 100}}); };
    line->drawLineByVector(std::vector<Point>{{100, 100}, {200, 100}, {300, 100}, {400, 100}, {500, 100}});
    EXPECT_EQ(segments(), "xxxx");
    line->setRoadType();
    EXPECT_EQ(segments(), "xx-x");
    line->drawLineByVector({});
    EXPECT_EQ(segments(), "----");
}

TEST_F(RouteLineTest, APathJoinsItsStraightLegsAndCirclesItsTurns) {
    RoadNode legs[3];
    legs[0].startPos = {100, 100};
    legs[0].endPos = {200, 100};
    legs[1].center = {250, 300};
    legs[1].radius = 50.9f;
    legs[2].startPos = {300, 100};
    legs[2].endPos = {400, 100};
    line->drawPathByVector(legs);
    // {250, 100} lies between the legs and shows the join. {250, 350} is 50 from the centre,
    // within a pixel of the radius 50.9, while the centre itself stays empty.
    EXPECT_EQ(inkAt({{150, 100}, {250, 100}, {350, 100}, {250, 350}, {250, 300}}), "xxxx-");
}

}  // namespace
