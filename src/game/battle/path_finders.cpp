/*
 * Looks for a way between two points by two independent means. FindPath tries the straight line
 * and then a row of detour points, each tested against the walls. AStarPathFinding turns the
 * points into cells, leaves the search to pathFinding() and turns the cells it finds back into
 * points.
 */
#include "game/battle/path_finders.h"

#include <cmath>
#include <numbers>

#include "engine/core/log.h"

// The candidates lie on a line from the lower end, up and to the left or the opposite way.
bool FindPath::selectRoad(Point start, Point goal) {
    // If nothing is found, the start alone remains here.
    m_vRoadPoints = {start};
    if (walls.checkLine(start, goal, m_dCorridorWidth)) {
        m_vRoadPoints.push_back(goal);
        return true;
    }
    const auto [lower, upper] = goal.y > start.y ? std::pair(start, goal) : std::pair(goal, start);
    const double slope = slopeAngle(start, goal);
    const double reach = (goal - start).length() * (std::cos(slope) + std::sin(slope));
    // Chosen so that the first candidate after angle 0 lies 1 aside. With a reach of 100 the angle
    // grows by about 0.02, and the candidates end before 100 aside.
    const double step = 2 * std::atan2(1, std::abs(reach));
    for (double angle = 0; angle < std::numbers::pi / 2; angle += step) {
        const auto aside = float(reach * std::tan(angle / 2));
        const Point detour = {std::trunc(lower.x - aside), std::trunc(lower.y + aside)};
        // Angle 0 gives the lower end itself, which is no detour, and truncation can lead back to
        // it.
        if (detour == Point{std::trunc(lower.x), std::trunc(lower.y)}) continue;
        if (!walls.checkLine(upper, detour, m_dCorridorWidth)) continue;
        m_vRoadPoints.push_back(detour);
        return true;
    }
    return false;
}

bool FindPath::RectIntersect(const ShipPoints& first, const ShipPoints& second) {
    for (int i = 0; i < 4; ++i)
        for (int k = 0; k < 4; ++k)
            if (intersectLine(first[i], first[(i + 1) % 4], second[k], second[(k + 1) % 4])) return true;
    return false;
}

AStarPathFinding::AStarPathFinding(int rows, int columns, IsSea isSea)
    : m_nRows(rows), m_nCols(columns), isSea(std::move(isSea)) {}

std::vector<Point> AStarPathFinding::getEnablePath(Point start, Point goal) const {
    static constexpr Coordinate STEPS[] = {{-1, 0}, {0, 1}, {1, 0}, {0, -1}};
    const auto cellOf = [this](Point point) {
        // Turns the rows round: of 10 rows, a point with y = 0 is in row 9, and one with y = 9 in
        // row 0.
        return Coordinate{int(point.x), int(float(m_nRows) - point.y - 1)};
    };
    if (cellOf(start) == cellOf(goal)) {
        logLine("WARNNING : The start point is the same as th destination ");
        return {};
    }
    const auto cells = pathFinding(cellOf(start), cellOf(goal), STEPS, [this](Coordinate cell) {
        const bool isInside = cell.x >= 0 && cell.x < m_nCols && cell.y >= 0 && cell.y < m_nRows;
        // The bounds come first, so isSea is never asked about a cell outside. It takes the row
        // before the column, hence y before x.
        return isInside && isSea(cell.y, cell.x) ? CellEntry::open : CellEntry::barred;
    });
    logLine("%s",
        cells.empty() ? "ERROR : unable to find the destination" : "OK : success to find the destination");
    std::vector<Point> path;
    for (const Coordinate cell : cells) path.push_back({float(cell.x), float(m_nRows - cell.y - 1)});
    return path;
}
