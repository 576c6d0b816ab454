// Another player at sea, as the server reports him with each answer to the ship's position.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/geometry.h"

namespace wire {
struct NearbyPlayer;
}

// A straight piece of his way, on the sea map.
struct ShipRoadLines {
    Point start, end;
    double seconds = 0;
};

struct NearByPlayerItem {
    int cid = 0;
    int sid = 0;      // the class of his ship
    int ship_id = 0;  // the ship itself
    int lv = 0, nation = 0;
    std::string name;
    std::vector<ShipRoadLines> roads;
    int64_t startTime = 0;  // another one means a new way

    static NearByPlayerItem of(const wire::NearbyPlayer& player);
};

// In the order of a ship's slanted pictures.
enum class SHIP_DIRECTION { south = 1, southWest, west, northWest, north, northEast, east, southEast };

SHIP_DIRECTION confirmShipDir(float degrees);  // from -180 to 180, anticlockwise from the east
