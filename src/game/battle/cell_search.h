// Out of reach: the A* search that the battle's grid and the sea's share.
#pragma once
#include <compare>
#include <functional>
#include <span>
#include <vector>

struct Coordinate {  // of a cell
    int x = 0, y = 0;

    auto operator<=>(const Coordinate&) const = default;
};

enum class CellEntry {
    open,
    barred,
    goalInReach,  // barred, but the way ends before it
};

// The cells from the start to the goal, both included; none when there is no way. A straight step costs 10,
// a slanting one 14.
std::vector<Coordinate> pathFinding(Coordinate start, Coordinate goal, std::span<const Coordinate> steps,
    const std::function<CellEntry(Coordinate)>& entryTo);
