// The sea map counts y upwards from the world's south edge, the server downwards from its north edge.
#pragma once
#include <algorithm>
#include <cmath>

#include "engine/core/geometry.h"
#include "game/sea/collision_maps.h"

// Whatever the server names lies in the world.
constexpr Point fromServer(float x, float y) {
    return {std::clamp<float>(x, 0, WORLD_WIDTH), std::clamp<float>(WORLD_HEIGHT - y, 0, WORLD_HEIGHT)};
}

constexpr int serverY(Point place) {
    return int(double(WORLD_HEIGHT) - place.y);
}

constexpr float squaredDistance(Point one, Point other) {
    const Point way = other - one;
    return way.x * way.x + way.y * way.y;
}

// In radians; 0 is east, and north lies at a quarter turn.
inline float headingTo(Point from, Point to) {
    return std::atan2(to.y - from.y, to.x - from.x);
}

// Whether a marker is near enough to be on the screen of a ship.
inline bool isInSight(Point ship, Point marker) {
    return std::abs(ship.x - marker.x) < 750 && std::abs(ship.y - marker.y) < 460;
}
