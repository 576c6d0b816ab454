/*
 * Checks that cutChart enlarges and shifts a picture so that the given places lie inside its
 * frame, with isOnChart as the test for each place.
 */
#include "ui/common/cities/chart_cut.h"

#include <gtest/gtest.h>

#include "engine/ui/widget.h"

namespace {

TEST(ChartCut, ThePlacesFillTheFrameAndNoEdgeOfThePageShows) {
    const auto frame = make<Widget>(), picture = make<Widget>();
    frame->setSize({900, 460});
    frame->add(picture);
    const Point corner = {890, 10};

    // At scale 2 the frame covers half the page, so the anchor has to stay between 0.25 and 0.75:
    // the corner would ask for 0.99 and gets 0.75. Places too far apart for that leave the scale
    // at 1. The last pair is centred on 455, halfway between 310 and 600.
    const struct {
        std::vector<Point> places;
        float scale;
        Point anchor;
    } cases[] = {{{}, 1, {0.5, 0.5}}, {{corner}, 2, {0.75, 0.25}}, {{{10, 10}, corner}, 1, {0.5, 0.5}},
        {{{310, 230}, {600, 230}}, 2, {455 / 900.f, 0.5}}};

    for (const auto& [places, scale, anchor] : cases) {
        ui::cutChart(*picture, places);
        EXPECT_EQ(picture->size(), Size(900 * scale, 460 * scale));
        EXPECT_EQ(picture->anchor(), anchor);
        // Places are given for the unscaled page, but isOnChart takes points of the enlarged
        // picture.
        for (const Point place : places) EXPECT_TRUE(ui::isOnChart(*picture, place * scale));
    }
    // Still the picture of the last case, where the lower left corner lies outside the frame.
    EXPECT_FALSE(ui::isOnChart(*picture, {10, 10}));
}

}  // namespace
