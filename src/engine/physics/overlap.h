// Whether two boxes touch, for what moves without nodes.
#pragma once
#include <optional>

#include "engine/core/geometry.h"

struct TurnedBox {
    Point centre;
    Size size;
    float radians = 0;  // counter-clockwise
};

// The shortest way by which the second gets out of the first; none when they do not touch. After it they
// still do, if only just.
std::optional<Point> overlapOf(const TurnedBox& first, const TurnedBox& second);
