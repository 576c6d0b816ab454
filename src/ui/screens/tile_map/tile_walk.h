// The rules of walking over a staggered map of diamonds, whose odd rows stand half a tile to the right.
#pragma once
#include <optional>

#include "engine/core/geometry.h"

struct Tile {
    int column = 0, row = 0;  // row 0 is on top

    bool operator==(const Tile&) const = default;
};

struct TileGrid {
    Size tiles;     // columns and rows
    Size tileSize;  // not empty

    Tile tileAt(Point inMap) const;
    bool isBorder(Tile tile) const;  // those always block
};

// The walk cycle for a push of the stick: 0 is down, and they go round clockwise to 7. None at rest.
std::optional<int> walkDirection(Point push);

// One axis of the view. The walker stays in the middle while the map scrolls, and moves when that is at its
// end.
struct WalkAxis {
    float middle = 0;
    float mapAtStart = 0, mapAtEnd = 0;  // the map's position when its left or lower end shows, and the other
    float map = 0, walker = middle;

    enum class Held { no, atStart, atEnd } held = Held::no;

    void walk(float distance);
};
