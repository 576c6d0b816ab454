/*
 * Keeps line segments in a list and paints them in the order in which they were added, a circle
 * being a ring of such segments.
 */
#include "engine/graphics/shapes.h"

#include <cmath>
#include <numbers>

#include "engine/graphics/canvas.h"

void Lines::addSegment(Point from, Point to, float width, Colour colour) {
    segments.push_back({from, to, width, colour});
}

void Lines::addCircle(Point centre, float radius, Colour colour, float width) {
    constexpr int SIDES = 48;
    const auto corner = [&](int index) {
        const float angle = 2 * std::numbers::pi_v<float> * index / SIDES;
        return centre + Point{std::cos(angle), std::sin(angle)} * radius;
    };
    // Each side spans 7.5 degrees, and the last one ends at corner(48), a full turn, which closes
    // the ring.
    for (int side = 0; side < SIDES; ++side) addSegment(corner(side), corner(side + 1), width, colour);
}

void Lines::clear() {
    segments.clear();
}

void Lines::draw(Canvas& canvas) const {
    for (const auto& [from, to, width, colour] : segments) canvas.line(from, to, width, colour);
}
