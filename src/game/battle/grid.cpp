/*
 * Keeps the outlines of other hulls twice, as exact lines and as marked cells, and finds a road
 * between them for a hull of a given size. The search works on the cells and asks entryTo about
 * them; the exact lines then serve to drop needless points. Walls and the own hull must be entered
 * before selectRoad. removeAllWallShip forgets the walls but not the own hull.
 */
#include "game/battle/grid.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr double CLEARANCE = 16;
constexpr Coordinate NEIGHBOURS[] = {{-1, -1}, {-1, 0}, {-1, 1}, {0, -1}, {0, 1}, {1, -1}, {1, 0}, {1, 1}};

Coordinate cellOf(Point point) {
    // Cut towards zero, so a point less than one cell below 0 still falls into cell 0.
    return {int(point.x / CMap::CELL), int(point.y / CMap::CELL)};
}

Point centreOf(Coordinate cell) {
    return Point{float(cell.x) + 0.5f, float(cell.y) + 0.5f} * CMap::CELL;
}

Point pointOf(Coordinate cell) {
    return {float(cell.x), float(cell.y)};
}

// From the end with the smaller x. The other end of a slanting line is optional: in an outline it belongs to
// the next edge.
template <class Visit>
void walkLine(Coordinate from, Coordinate to, bool withFarEnd, Visit visit) {
    if (to.x < from.x) std::swap(from, to);
    const int dx = to.x - from.x, dy = std::abs(to.y - from.y), sign = to.y < from.y ? -1 : 1;
    // One step per cell along the longer side leaves no gaps: (0,0) to (4,2) visits (0,0), (1,1),
    // (2,1), (3,2) and, with the far end, (4,2).
    const int length = std::max(dx, dy), last = withFarEnd || dx == 0 || dy == 0 ? length : length - 1;
    const auto part = [length](int k, int span) {
        return length == 0 ? 0 : int(k * (double(span) / length) + 0.5);
    };
    for (int k = 0; k <= last; ++k) visit(Coordinate{from.x + part(k, dx), from.y + sign * part(k, dy)});
}

}  // namespace

CMap::CMap(Size field)
    : m_nRows(int(field.width / CELL)), m_nCols(int(field.height / CELL)), wallCells(m_nRows * m_nCols) {}

void CMap::removeAllWallShip() {
    std::fill(wallCells.begin(), wallCells.end(), false);
    walls.m_vBlockLines.clear();
}

void CMap::addWallShip(const ShipPoints& hull) {
    for (size_t i = 0; i < hull.size(); ++i) setWallData({hull[i], hull[(i + 1) % hull.size()]});
}

void CMap::setWallData(const BlockLine& edge) {
    walls.m_vBlockLines.push_back(edge);
    drawLine1(cellOf(edge.from), cellOf(edge.to));
}

void CMap::addSelfPoints(const ShipPoints& hull) {
    // Corners 0, 1 and 2 span two adjoining sides, the shorter taken as the width. Sides of 30 and
    // 40 give a width of 46 with clearance and a radius of 2.5 cells.
    const auto [width, length] = std::minmax({(hull[0] - hull[1]).length(), (hull[2] - hull[1]).length()});
    m_dSelfAngle = std::atan2(width, length);
    m_dSelfWidth = width + CLEARANCE;
    m_dSelfRadius = (hull[2] - hull[0]).length() / (2 * CELL);
}

bool CMap::contains(Coordinate cell) const {
    return cell.x >= 0 && cell.x < m_nRows && cell.y >= 0 && cell.y < m_nCols;
}

// Cells outside the field count as free, so the own hull may overhang the edge, while entryTo bars
// its centre from doing so.
bool CMap::isWall(Coordinate cell) const {
    return contains(cell) && wallCells[cell.x * m_nCols + cell.y];
}

void CMap::drawLine1(Coordinate from, Coordinate to) {
    walkLine(from, to, false, [this](Coordinate cell) {
        // Parts of a hull outside the field are marked on its border cells, which also keeps the
        // index in range.
        wallCells[std::clamp(cell.x, 0, m_nRows - 1) * m_nCols + std::clamp(cell.y, 0, m_nCols - 1)] = true;
    });
}

bool CMap::drawLine2(Coordinate from, Coordinate to) const {
    bool isClear = true;
    walkLine(from, to, true, [&](Coordinate cell) { isClear &= !isWall(cell); });
    return isClear;
}

bool CMap::checkSelf(Coordinate cell, Coordinate goal) const {
    const double course = slopeAngle(pointOf(cell), pointOf(goal)), r = m_dSelfRadius;
    const double left = m_dSelfAngle + course, right = m_dSelfAngle - course;
    const Coordinate a = {int(r * std::cos(left) + 0.5), int(r * std::sin(left) + 0.5)};
    const Coordinate b = {int(r * std::cos(right) + 0.5), int(-(r * std::sin(right) + 0.5))};
    const Coordinate corners[] = {{cell.x + a.x, cell.y + a.y}, {cell.x + b.x, cell.y + b.y},
        {cell.x - a.x, cell.y - a.y}, {cell.x - b.x, cell.y - b.y}};
    for (int i = 0; i < 4; ++i)
        if (!drawLine2(corners[i], corners[(i + 1) % 4])) return false;
    return true;
}

// The goal lies on the hull's long axis.
bool CMap::checkIfTargetInSelf(Coordinate cell, Coordinate goal) const {
    // Radius times cosine is half the hull's length: for the sides of 30 and 40, 2.5 * 0.8 = 2
    // cells.
    return (pointOf(goal) - pointOf(cell)).length() <= m_dSelfRadius * std::cos(m_dSelfAngle);
}

CellEntry CMap::entryTo(Coordinate cell, Coordinate goal) const {
    if (!contains(cell) || isWall(cell)) return CellEntry::barred;
    if (checkSelf(cell, goal)) return CellEntry::open;
    return checkIfTargetInSelf(cell, goal) ? CellEntry::goalInReach : CellEntry::barred;
}

// Of the cells that were found, those stay at which the line of sight ends.
bool CMap::selectRoad(Point start, Point goal) {
    const auto cells = pathFinding(cellOf(start), cellOf(goal), NEIGHBOURS,
        [&](Coordinate cell) { return entryTo(cell, cellOf(goal)); });
    // A failed search leaves the list empty, not with the old road.
    m_vRoadPoints.clear();
    if (cells.empty()) return false;
    m_vRoadPoints.push_back(centreOf(cells.front()));
    for (size_t i = 2; i < cells.size(); ++i)
        if (!walls.checkLine(m_vRoadPoints.back(), centreOf(cells[i]), m_dSelfWidth))
            m_vRoadPoints.push_back(centreOf(cells[i - 1]));
    // Added without a check, so a road of one cell holds that point twice.
    m_vRoadPoints.push_back(centreOf(cells.back()));
    return true;
}
