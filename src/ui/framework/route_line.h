// Out of reach: no map shows one. A route drawn over a map: a thin red line, or a dashed light blue road, and
// the circles of its turns.
#pragma once
#include <span>
#include <vector>

#include "data/road_node.h"
#include "engine/graphics/shapes.h"

class MyDrawLine : public Lines {
public:
    void setRoadType();

    // Each replaces what was shown. No points show nothing.
    void drawLineByVector(std::span<const Point> points);
    void drawPathByVector(std::span<const RoadNode> legs);

private:
    std::vector<Point> chain;
    std::vector<RoadNode> turns;
    bool isRoad = false;

    void redraw();
};
