/*
 * Turns the server's report of another ship into an item for the sea map, and a heading into one
 * of eight pictures. The points of a routine are joined in pairs, so n points give n - 1 straight
 * pieces, and each piece takes the time that its end point bears.
 */
#include "game/sea/nearby_player.h"

#include <algorithm>

#include "engine/core/log.h"
#include "game/sea/coordinates.h"
#include "wire/sailing.h"

namespace {

constexpr double STANDING_SECONDS = 0.1;

Point placeOf(const wire::ShipPoint& point) {
    return fromServer(point.x, point.y);
}

// A point bears the time that it took to get there.
std::vector<ShipRoadLines> linesOf(std::span<wire::ShipPoint* const> points) {
    // A lone point still gives a piece, so a ship that lies still has a place to be drawn at. No
    // points give no pieces.
    if (points.size() == 1) return {{placeOf(*points[0]), placeOf(*points[0]), STANDING_SECONDS}};
    std::vector<ShipRoadLines> lines;
    for (size_t i = 1; i < points.size(); ++i) {
        const wire::ShipPoint &from = *points[i - 1], &to = *points[i];
        logEveryFrame(
            "nearby ship (%d,%d) --------> (%d,%d) (time:%d)", from.x, from.y, to.x, to.y, to.milliSec);
        lines.push_back({placeOf(from), placeOf(to), std::max(to.milliSec, 0) / 1000.0});
    }
    return lines;
}

}  // namespace

NearByPlayerItem NearByPlayerItem::of(const wire::NearbyPlayer& player) {
    NearByPlayerItem item = {player.cid, player.sid, player.ship_id, player.lv, player.nation, player.name};
    if (const wire::ShipRoutine* routine = player.shipRoutine) {
        item.roads = linesOf({routine->roads, routine->n_roads});
        item.startTime = routine->startTime;
    }
    return item;
}

SHIP_DIRECTION confirmShipDir(float degrees) {
    using enum SHIP_DIRECTION;
    constexpr SHIP_DIRECTION SECTORS[] = {
        west, southWest, south, southEast, east, northEast, north, northWest};
    // Each sector is 45 degrees wide and centred on its direction. East, 0, gives 202.5 / 45 = 4.5
    // and so index 4; 180 gives 8.5, and the mask turns 8 into 0, west, the same as for -180.
    return SECTORS[int(std::floor((degrees + 202.5) / 45)) & 7];
}
