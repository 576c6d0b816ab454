/*
 * Places two boxes as Box2D polygons and collides them once, without a world or bodies, then
 * scales the way out back to units.
 */
#include "engine/physics/overlap.h"

#include <box2d/box2d.h>

#include <algorithm>

namespace {

constexpr float UNITS_PER_METRE = 100;

b2PolygonShape shapeOf(const TurnedBox& box) {
    const auto half = [](float length) { return std::max(length / 2 / UNITS_PER_METRE, b2_linearSlop); };
    b2PolygonShape shape;
    shape.SetAsBox(half(box.size.width), half(box.size.height));
    return shape;
}

b2Transform placeOf(const TurnedBox& box) {
    return {{box.centre.x / UNITS_PER_METRE, box.centre.y / UNITS_PER_METRE}, b2Rot(box.radians)};
}

}  // namespace

std::optional<Point> overlapOf(const TurnedBox& first, const TurnedBox& second) {
    const b2PolygonShape a = shapeOf(first), b = shapeOf(second);
    b2Manifold contact;
    b2CollidePolygons(&contact, &a, placeOf(first), &b, placeOf(second));
    if (contact.pointCount == 0) return std::nullopt;

    b2WorldManifold world;
    world.Initialize(&contact, placeOf(first), a.m_radius, placeOf(second), b.m_radius);
    const float depth = -*std::min_element(world.separations, world.separations + contact.pointCount);
    // The normal points from the first box to the second. Box2D leaves its slop, 0.005 by default,
    // between resting shapes: a depth of 0.105 gives a way of 10 units.
    return Point{world.normal.x, world.normal.y} * std::max(depth - b2_linearSlop, 0.f) * UNITS_PER_METRE;
}
