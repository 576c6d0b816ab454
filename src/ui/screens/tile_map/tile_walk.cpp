/*
 * Does the arithmetic of the walk without touching a node: which diamond a point lies in, which
 * cycle suits a push, and whether the map or the walker moves along an axis.
 */
#include "ui/screens/tile_map/tile_walk.h"

#include <cmath>
#include <numbers>

Tile TileGrid::tileAt(Point inMap) const {
    // First the box around a diamond of an even row, in tiles. Its corners belong to the odd rows.
    const float across = inMap.x / tileSize.width, down = tiles.height / 2 - inMap.y / tileSize.height;
    // With 20 rows of 64 by 32 tiles, the point (70, 250) gives across 1.09 and down 2.19, so
    // column 1 and evenRow 2. Then right is -0.41 and below 0.19, together over 0.5: the lower
    // left corner, tile {0, 5}.
    const int column = int(std::floor(across)), evenRow = int(std::lround(down));
    const float right = across - (column + 0.5f), below = down - evenRow;
    if (std::abs(right) + std::abs(below) <= 0.5f) return {column, 2 * evenRow};
    return {right < 0 ? column - 1 : column, 2 * evenRow + (below < 0 ? -1 : 1)};
}

bool TileGrid::isBorder(Tile tile) const {
    return tile.column < 1 || tile.column >= tiles.width - 1 || tile.row < 2 || tile.row >= tiles.height - 1;
}

std::optional<int> walkDirection(Point push) {
    constexpr int DIRECTIONS = 8, RIGHT = 6;
    if (push == Point{}) return std::nullopt;
    const double eighths = std::atan2(double(push.y), double(push.x)) / (2 * std::numbers::pi / DIRECTIONS);
    // Left is 4 eighths and gives 2, down is -2 and gives 8, wrapped to 0. The difference stays
    // between 2 and 10, so the remainder is never negative.
    return (RIGHT - int(std::ceil(eighths - 0.5))) % DIRECTIONS;
}

void WalkAxis::walk(float distance) {
    if (held != Held::no) {
        walker += distance;
        if (held == Held::atStart ? walker < middle : walker > middle) return;
        // The step that crosses the middle ends there and its surplus is lost; the map scrolls
        // from the next step on.
        walker = middle;
        held = Held::no;
        return;
    }
    map -= distance;
    if (map >= mapAtStart) {
        map = mapAtStart;
        held = Held::atStart;
    } else if (map <= mapAtEnd) {
        map = mapAtEnd;
        held = Held::atEnd;
    }
}
