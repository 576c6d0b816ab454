/*
 * Searches a grid for a way by always expanding the open cell with the lowest sum of cost so far
 * and estimated rest. `seen` keeps each cell's cost and the cell it was reached from, and
 * generatePath() follows these back from the end.
 */
#include "game/battle/cell_search.h"

#include <algorithm>
#include <cstdlib>
#include <map>
#include <queue>
#include <utility>

namespace {

struct tagNode {
    int g = 0;  // the cost from the start
    Coordinate parent;
    bool isClosed = false;
};

// The open cells by their estimated whole cost. One that got cheaper is in it twice, and closed the second
// time.
using Estimate = std::pair<int, Coordinate>;
using CHeap = std::priority_queue<Estimate, std::vector<Estimate>, std::greater<>>;

std::vector<Coordinate> generatePath(
    const std::map<Coordinate, tagNode>& seen, Coordinate start, Coordinate end) {
    // The start has no parent of its own, so the walk must stop there. If start and end are the
    // same, the path is that one cell.
    std::vector<Coordinate> path = {end};
    while (path.back() != start) path.push_back(seen.at(path.back()).parent);
    std::ranges::reverse(path);
    return path;
}

}  // namespace

std::vector<Coordinate> pathFinding(Coordinate start, Coordinate goal, std::span<const Coordinate> steps,
    const std::function<CellEntry(Coordinate)>& entryTo) {
    const auto judge = [goal](Coordinate cell) {
        return 10 * (std::abs(goal.x - cell.x) + std::abs(goal.y - cell.y));
    };
    std::map<Coordinate, tagNode> seen = {{start, {}}};
    CHeap open;
    open.emplace(judge(start), start);
    while (!open.empty()) {
        const Coordinate cell = open.top().second;
        open.pop();
        if (cell == goal) return generatePath(seen, start, cell);
        if (std::exchange(seen[cell].isClosed, true)) continue;
        for (const Coordinate step : steps) {
            const Coordinate next = {cell.x + step.x, cell.y + step.y};
            const CellEntry entry = entryTo(next);
            // The path ends at the present cell, since the next one cannot be entered.
            if (entry == CellEntry::goalInReach) return generatePath(seen, start, cell);
            if (entry == CellEntry::barred) continue;
            const int g = seen[cell].g + (step.x != 0 && step.y != 0 ? 14 : 10);
            // A new entry has cost 0 and would seem cheaper than any way to it, hence the look at
            // isNew first.
            const auto [known, isNew] = seen.try_emplace(next);
            if (!isNew && (known->second.isClosed || known->second.g <= g)) continue;
            known->second = {g, cell};
            open.emplace(g + judge(next), next);
        }
    }
    return {};
}
