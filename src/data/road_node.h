#pragma once
#include "engine/core/geometry.h"

// One leg of a ship's route in a battle: straight, or an arc around its centre.
struct RoadNode {
    Point startPos, endPos;
    float angle = 0;   // in radians; above 0 it turns left
    float radius = 0;  // 0 for a straight leg
    Point center;
};
