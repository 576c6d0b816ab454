/*
 * Plans the way to a target by trying the turning circle on the target's side first, then the
 * opposite one, which serves when the target lies inside the first.
 */
#include "game/battle/smooth_road.h"

#include "engine/core/log.h"
#include "game/battle/field.h"

// Worked out with the ship at the origin, heading along x.
std::vector<RoadNode> getSmoothRoad(Point heading, Point start, Point target, float radius) {
    if (target == start) return {};
    const float course = std::atan2(heading.y, heading.x);
    const Point ahead = getRotated(target - start, course);
    const auto inField = [&](Point local) { return start + getRotated(local, -course); };

    const float nearSide = ahead.y >= 0 ? 1 : -1;
    for (const float side : {nearSide, -nearSide}) {
        const Point centre = {0, side * radius}, outward = ahead - centre;
        if (!(radius > 0 && outward.length() >= radius)) continue;  // the target lies within this circle
        // With radius 10 and the target at (20, 10), outward is 20 long, the cosine 0.5 and the
        // angle 60 degrees, so the arc ends near (5, 1.34).
        const float cosine = radius / outward.length();
        const Point tangent = inField(centre + getRotated(outward * cosine, side * std::acos(cosine)));
        return {{start, tangent, side * std::abs(std::atan2(ahead.y, ahead.x)), radius, inField(centre)},
            {tangent, target, 0, 0, target}};
    }
    logOnce("god save me.");
    return {};
}
