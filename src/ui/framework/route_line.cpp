/*
 * Stores a route as points and turns and draws it anew from them after each change, so
 * setRoadType() may come before or after the points.
 */
#include "ui/framework/route_line.h"

#include <cmath>

void MyDrawLine::setRoadType() {
    isRoad = true;
    redraw();
}

void MyDrawLine::drawLineByVector(std::span<const Point> points) {
    chain.assign(points.begin(), points.end());
    turns.clear();
    redraw();
}

void MyDrawLine::drawPathByVector(std::span<const RoadNode> legs) {
    chain.clear();
    turns.clear();
    for (const RoadNode& leg : legs) {
        // A leg with a radius is a turn; one without adds both its ends to the chain. Legs A-B and
        // C-D thus also draw a line from B to C.
        if (leg.radius != 0)
            turns.push_back(leg);
        else
            chain.insert(chain.end(), {leg.startPos, leg.endPos});
    }
    redraw();
}

void MyDrawLine::redraw() {
    constexpr Colour RED = {255, 0, 0}, ROAD = {150, 208, 255, 150};
    constexpr float ROAD_WIDTH = 4;
    constexpr size_t GAP_EVERY = 3;
    clear();
    // A road leaves out each third segment: of segments 1 to 6, the gaps are 3 and 6.
    for (size_t end = 1; end < chain.size(); ++end) {
        if (!isRoad)
            addSegment(chain[end - 1], chain[end], 1, RED);
        else if (end % GAP_EVERY != 0)
            addSegment(chain[end - 1], chain[end], ROAD_WIDTH, ROAD);
    }
    for (const RoadNode& turn : turns) addCircle(turn.center, std::trunc(turn.radius), RED);
}
