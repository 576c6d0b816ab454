// Out of reach: lines that a ship must not cross, and the tests of a way against them.
#pragma once
#include <vector>

#include "engine/core/geometry.h"

struct BlockLine {
    Point from, to;
};

inline double mult(Point a, Point b, Point origin) {  // the cross product
    return double(a.x - origin.x) * (b.y - origin.y) - double(b.x - origin.x) * (a.y - origin.y);
}

bool intersectLine(Point a, Point b, Point c, Point d);  // a-b with c-d; touching counts
float slopeAngle(Point a, Point b);                      // in radians, at most a right angle either way

struct Walls {
    std::vector<BlockLine> m_vBlockLines;

    // True when the line is clear, or the corridor of that width around it.
    bool checkSigleLine(Point a, Point b) const;
    bool checkLine(Point a, Point b, double width) const;
};
