/*
 * Lays arrows at even distances along a route and lets a light run over them. loadCityRoad
 * replaces the arrows and turns the updates on or off, update counts the frames, and draw picks
 * each arrow's picture by that count.
 */
#include "ui/screens/sailing/markers/route_arrows.h"

#include "data/static/records/windows.h"
#include "engine/graphics/canvas.h"
#include "game/sea/coordinates.h"
#include "game/sea/sail_road.h"

namespace {

constexpr float SPACING = 30;
constexpr int GROUP = 8, FRAMES_A_STEP = 16;

}  // namespace

void RouteArrows::loadCityRoad(std::span<const Point> points) {
    arrows.clear();
    const std::vector<Point> marks = marksAlong(points, SPACING);
    for (size_t i = 1; i < marks.size(); ++i) {
        const float heading = headingTo(marks[i - 1], marks[i]), cos = std::cos(heading),
                    sin = std::sin(heading);
        // Each arrow stands on one mark and points to the next, so ten marks give nine arrows.
        // Heading north, cos is 0 and sin is 1, which turns the east-pointing picture upwards.
        arrows.push_back({cos, sin, -sin, cos, marks[i - 1].x, marks[i - 1].y});
    }
    if (arrows.empty()) return stopUpdate();
    m_arrowLitTexture = Picture(SDModulePath::row("NAVREL_ARROW_YELLOW").path);
    m_arrowUnlitTexture = Picture(SDModulePath::row("NAVREL_ARROW_CYAN").path);
    startUpdate();
}

bool RouteArrows::isLit(int index) const {
    // Frames 0 to 15 light arrows 0, 8 and 16, frames 16 to 31 light 1, 9 and 17, and after 128
    // frames it starts over.
    return index % GROUP == frame / FRAMES_A_STEP;
}

void RouteArrows::update(double) {
    frame = (frame + 1) % (GROUP * FRAMES_A_STEP);
}

void RouteArrows::draw(Canvas& canvas) const {
    const Point middle = canvas.visibleArea().centre();
    for (int index = 0; index < count(); ++index) {
        const Transform& arrow = arrows[index];
        if (!isInSight(middle, {arrow.tx, arrow.ty})) continue;
        const Picture& picture = isLit(index) ? m_arrowLitTexture : m_arrowUnlitTexture;
        const Size size = picture.size().value_or(Size{SPACING, SPACING});
        // The picture is drawn around the origin, so that it turns about its middle and sits
        // centred on the mark.
        canvas.within(arrow, [&] {
            picture.draw(canvas, {-size.width / 2, -size.height / 2, size.width, size.height});
        });
    }
}
