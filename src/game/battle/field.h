// Space and time of a battle. Headings are in degrees, counter-clockwise from the x axis.
#pragma once
#include <cmath>

#include "engine/core/geometry.h"

inline constexpr Size BATTLE_FIELD = {3 * DESIGN_SIZE.width, 3 * DESIGN_SIZE.height};

// A battle goes on in equal steps, whatever the frame rate. Speeds are in units a step.
inline constexpr int STEPS_A_SECOND = 60;

// What is due once in so many steps.
struct Beat {
    int steps = STEPS_A_SECOND, passed = 0;

    bool strikes() {
        passed = (passed + 1) % steps;
        return passed == 0;
    }
};

inline Point unitToward(float heading) {
    return {std::cos(heading * RADIANS_PER_DEGREE), std::sin(heading * RADIANS_PER_DEGREE)};
}

inline float headingOf(Point way) {
    return std::atan2(way.y, way.x) / RADIANS_PER_DEGREE;
}

// Between -180 and 180.
inline float normalDriect(float heading) {
    const float rest = std::fmod(heading, 360.f);
    return rest < -180 ? rest + 360 : rest > 180 ? rest - 360 : rest;
}

// Clockwise.
inline Point getRotated(Point way, float radians) {
    const float cos = std::cos(radians), sin = std::sin(radians);
    return {way.x * cos + way.y * sin, way.y * cos - way.x * sin};
}
