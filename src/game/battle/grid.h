// Out of reach: ships sail by smooth_road.h, which minds no obstacles. This grid finds a way round the hulls
// that were entered before.
#pragma once
#include <array>
#include <vector>

#include "game/battle/cell_search.h"
#include "game/battle/walls.h"

using ShipPoints = std::array<Point, 4>;  // the corners of a hull, in their order

class CMap {
public:
    static constexpr float CELL = 10;

    std::vector<Point> m_vRoadPoints;  // what selectRoad has found, from the start

    explicit CMap(Size field);

    void removeAllWallShip();
    void addWallShip(const ShipPoints& hull);
    void addSelfPoints(const ShipPoints& hull);
    bool isWall(Coordinate cell) const;

    bool selectRoad(Point start, Point goal);

private:
    int m_nRows, m_nCols;  // cells along x and along y
    Walls walls;
    std::vector<bool> wallCells;
    double m_dSelfAngle = 0, m_dSelfRadius = 0;  // of the own hull's diagonals; in cells
    double m_dSelfWidth = 0;

    bool contains(Coordinate cell) const;
    void setWallData(const BlockLine& edge);
    void drawLine1(Coordinate from, Coordinate to);
    bool drawLine2(Coordinate from, Coordinate to) const;
    // The own hull at a cell, turned to the goal: whether it fits, and whether it covers the goal.
    bool checkSelf(Coordinate cell, Coordinate goal) const;
    bool checkIfTargetInSelf(Coordinate cell, Coordinate goal) const;
    CellEntry entryTo(Coordinate cell, Coordinate goal) const;
};
