// The zones of the sea map, in its units.
#pragma once
#include <array>
#include <cstddef>

#include "engine/core/geometry.h"

inline constexpr float WORLD_ZONE_WIDTH = 7518, WORLD_ZONE_HEIGHT = 3727;

inline constexpr std::array<Rect, 19> WORLD_ZONE_RECTS = {{
    {35135, 31553, WORLD_ZONE_WIDTH, WORLD_ZONE_HEIGHT},  // zone 1
    {27617, 27826, WORLD_ZONE_WIDTH, WORLD_ZONE_HEIGHT},  // zone 2
    {35135, 27826, WORLD_ZONE_WIDTH, WORLD_ZONE_HEIGHT},  // zone 3
    {27617, 24099, WORLD_ZONE_WIDTH, WORLD_ZONE_HEIGHT},  // zone 4
    {35135, 24098, WORLD_ZONE_WIDTH, WORLD_ZONE_HEIGHT},  // zone 5
    {27617, 20372, WORLD_ZONE_WIDTH, WORLD_ZONE_HEIGHT},  // zone 6
    {35135, 20371, WORLD_ZONE_WIDTH, WORLD_ZONE_HEIGHT},  // zone 7
    {9577, 16506, WORLD_ZONE_WIDTH, WORLD_ZONE_HEIGHT},   // zone 8
    {9577, 20233, WORLD_ZONE_WIDTH, WORLD_ZONE_HEIGHT},   // zone 9
    {17095, 16506, WORLD_ZONE_WIDTH, WORLD_ZONE_HEIGHT},  // zone 10
    {25654, 16645, WORLD_ZONE_WIDTH, WORLD_ZONE_HEIGHT},  // zone 11
    {29057, 12918, WORLD_ZONE_WIDTH, WORLD_ZONE_HEIGHT},  // zone 12
    {34036, 9191, WORLD_ZONE_WIDTH, WORLD_ZONE_HEIGHT},   // zone 13
    {34164, 5464, WORLD_ZONE_WIDTH, WORLD_ZONE_HEIGHT},   // zone 14
    {37627, 5464, WORLD_ZONE_WIDTH, WORLD_ZONE_HEIGHT},   // zone 15
    {38432, 9191, WORLD_ZONE_WIDTH, WORLD_ZONE_HEIGHT},   // zone 16
    {39907, 12918, WORLD_ZONE_WIDTH, WORLD_ZONE_HEIGHT},  // zone 17
    {40619, 16645, WORLD_ZONE_WIDTH, WORLD_ZONE_HEIGHT},  // zone 18
    {42653, 20371, WORLD_ZONE_WIDTH, WORLD_ZONE_HEIGHT},  // zone 19
}};

// From 1; 0 outside all zones. Where zones touch or overlap, the lowest counts.
constexpr int worldZoneAt(Point place) {
    for (size_t index = 0; index < WORLD_ZONE_RECTS.size(); ++index) {
        if (WORLD_ZONE_RECTS[index].contains(place)) return int(index) + 1;
    }
    return 0;
}
