// Out of reach: two further ways to find a route, beside the battle's grid.
#pragma once
#include <functional>

#include "game/battle/grid.h"

// Straight past the walls, or by one detour.
struct FindPath {
    Walls walls;
    double m_dCorridorWidth = 0;
    std::vector<Point> m_vRoadPoints;  // the start, and then the goal or the point of the detour

    bool selectRoad(Point start, Point goal);

    static bool RectIntersect(const ShipPoints& first, const ShipPoints& second);  // by their edges
};

// Over the cells of a sea, never slanting. The sea's rows count from the north, those of the points from the
// south.
class AStarPathFinding {
public:
    using IsSea = std::function<bool(int row, int column)>;

    AStarPathFinding(int rows, int columns, IsSea isSea);

    std::vector<Point> getEnablePath(Point start, Point goal) const;  // empty without a way, or without need

private:
    int m_nRows, m_nCols;
    IsSea isSea;
};
