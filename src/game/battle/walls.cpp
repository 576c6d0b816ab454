/*
 * Checks a way against the stored lines one by one, as a bare line or as a corridor of three
 * parallel lines.
 */
#include "game/battle/walls.h"

#include <algorithm>
#include <cmath>
#include <numbers>

bool intersectLine(Point a, Point b, Point c, Point d) {
    const auto boxOf = [](Point p, Point q) {
        return Rect{std::min(p.x, q.x), std::min(p.y, q.y), std::abs(p.x - q.x), std::abs(p.y - q.y)};
    };
    // Points on one straight line make all four products 0, so there only the boxes can tell
    // separate segments apart.
    return boxOf(a, b).intersects(boxOf(c, d)) && mult(c, b, a) * mult(b, d, a) >= 0 &&
           mult(a, d, c) * mult(d, b, c) >= 0;
}

float slopeAngle(Point a, Point b) {
    constexpr float RIGHT_ANGLE = std::numbers::pi_v<float> / 2;
    if (a.x == b.x) return a.y < b.y ? RIGHT_ANGLE : -RIGHT_ANGLE;
    return std::atan((b.y - a.y) / (b.x - a.x));
}

bool Walls::checkSigleLine(Point a, Point b) const {
    return std::ranges::none_of(
        m_vBlockLines, [&](const BlockLine& wall) { return intersectLine(a, b, wall.from, wall.to); });
}

bool Walls::checkLine(Point a, Point b, double width) const {
    const auto whole = [](Point p) { return Point{std::trunc(p.x), std::trunc(p.y)}; };
    const float angle = slopeAngle(a, b);
    // A unit normal times half the width: a level way has angle 0, so a width of 10 gives an
    // offset of {0, 5}.
    const Point aside = Point{-std::sin(angle), std::cos(angle)} * float(width / 2);
    return checkSigleLine(a, b) && checkSigleLine(whole(a + aside), whole(b + aside)) &&
           checkSigleLine(whole(a - aside), whole(b - aside));
}
