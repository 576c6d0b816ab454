/*
 * Works out where the player's ship is, when days pass and which port she has come to. Course
 * moves the ship through stepAhead(), which asks touchesLand() about each place it tries. ShipLog
 * gathers the turns between two reports and writes them in the server's coordinates. PortWatch
 * compares places with the cities and remembers, in its latch, whether the ship was already near
 * one.
 */
#include "game/sea/sailing.h"

#include <algorithm>
#include <climits>
#include <numbers>
#include <utility>

#include "core/platform/utils.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "engine/core/app.h"
#include "game/sea/coordinates.h"
#include "net/requests/sailing.h"
#include "wire/shared.h"

namespace {

constexpr int USUAL_SECONDS_PER_DAY = 6;
constexpr int LOWEST_SPEED = 10;
constexpr int HULL_RADIUS = 20, LONGEST_LEAP = 20;
// Keeps the end of a step a little inside the world, so that the row asked of the land map is one
// that exists.
constexpr Rect NAVIGABLE = {0.1f, 0.1f, WORLD_WIDTH - 1.1f, WORLD_HEIGHT - 1.1f};
constexpr float EASTERNMOST_VIEW = 68700;
constexpr float ARRIVAL_REACH = 130, DOCK_REACH = 20, SHORE_REACH = 500;

bool isNear(Point ship, Point place, float reach) {
    return squaredDistance(ship, place) < reach * reach;
}

}  // namespace

int64_t SailingClock::now() const {
    return Utils::gettime() - m_clockOffset;
}

void SailingClock::resume() {
    // The clock runs on during a pause, and only here is the pause taken out. Paused at 1000 and
    // resumed 3000 ms later, it shows 1000 again. Without a pause nothing changes.
    if (m_pausedAt) m_clockOffset += now() - *m_pausedAt;
    m_pausedAt.reset();
}

DayCounter::DayCounter(int days, int secondsPerDay)
    : m_days(days), m_msPerDay(int64_t(secondsPerDay >= 1 ? secondsPerDay : USUAL_SECONDS_PER_DAY) * 1000) {}

// At most one day passes in a call, and what is over is dropped. A frame of a sixtieth counts as
// 16 ms, so a day of 6 seconds takes 375 frames.
bool DayCounter::pass(double frameTime) {
    m_dayMs += int64_t(frameTime * 1000);
    if (m_dayMs < m_msPerDay) return false;
    m_dayMs = 0;
    if (m_days == INT_MAX) return false;
    ++m_days;
    return true;
}

// Each point carries the time since the one before it, and the first carries 0. Entries at 1000
// and 3000, reported at 4500, give 0, 2000 and 1500.
request::Route ShipLog::makeShipRoutine(Point place, int64_t time) const {
    request::Route route;
    int64_t earlier = entries.empty() ? time : entries.front().time;
    const auto append = [&](const Entry& entry) {
        route.roads.push_back({int(entry.place.x), serverY(entry.place), int(entry.time - earlier)});
        earlier = entry.time;
    };
    std::ranges::for_each(entries, append);
    append({place, time});
    return route;
}

void ShipLog::cleanShipPostions(Point place, int64_t time) {
    // One entry stays, so the next report starts where this one ended.
    entries = {{place, time}};
}

MapBlock MapBlock::of(const wire::SeaBlockInfo& block) {
    const Point top = fromServer(block.x, block.y);
    // The server names the upper edge, while the area starts at its lower one. A block at y 0 with
    // a height of 1000 covers 35000 to 36000 here.
    return {Rect(top.x, top.y - block.height, block.width, block.height)};
}

bool MapBlock::moveTo(Point ship) {
    if (area.width <= 0 || area.height <= 0 || area.contains(ship)) return false;
    // Blocks lie on a grid that starts at the world's south-west corner: with a width of 1000, a
    // ship at 2300 is in the block from 2000. The test above keeps a block without size from being
    // divided by.
    area.x = int(ship.x / area.width) * area.width;
    area.y = int(ship.y / area.height) * area.height;
    return true;
}

float unitsPerFrame(int fleetSpeed) {
    // The floor keeps the result above zero, because the time of a route's leg is found by
    // dividing by it. A speed of 300 gives 3 units.
    return std::max(fleetSpeed, LOWEST_SPEED) / 100.f;
}

bool touchesLand(const HistCheck& land, Point ship) {
    constexpr Rect WORLD = {0, 0, WORLD_WIDTH, WORLD_HEIGHT};
    return !WORLD.contains(ship) || land.landHitTest(int(ship.x), serverY(ship), HULL_RADIUS);
}

// Only the end of the step is tested, not the way to it. A step of 3 tries 3, 4 and so on up to 23
// units, and takes the first place that is free.
std::optional<Point> stepAhead(const HistCheck& land, Point from, float heading, float length) {
    const Point direction = {std::cos(heading), std::sin(heading)};
    for (int leap = 0; leap <= LONGEST_LEAP; ++leap) {
        const Point to = from + direction * (length + leap);
        if (!NAVIGABLE.contains(to)) break;
        if (!touchesLand(land, to)) return to;
    }
    return std::nullopt;
}

float Course::headFor(Point target) {
    return heading = headingTo(place, target);
}

bool Course::sail(double seconds) {
    const float frames = float(seconds / App::FRAME_SECONDS);
    const std::optional<Point> ahead = stepAhead(land, place, heading, frames * unitsPerFrame(speed));
    if (!ahead) return isMoving = false;
    place = *ahead;
    return true;
}

Point viewOffset(Point ship) {
    // The map moves against the ship, hence the minus signs, and the corner is clamped before they
    // are applied.
    const Point corner = ship - DESIGN_SIZE.centre();
    return {-std::clamp(corner.x, 0.f, EASTERNMOST_VIEW),
        -std::clamp(corner.y, 0.f, WORLD_HEIGHT - DESIGN_SIZE.height)};
}

// It also heels by up to one degree.
Point3 modelRotation(float heading) {
    if (heading < 0) heading += 2 * std::numbers::pi_v<float>;
    // The heading must be made positive first, so the turn runs from 180 degrees in the east over
    // 270 in the north to just under 540.
    return {std::cos(heading), heading / RADIANS_PER_DEGREE + 180, 0};
}

PortWatch::PortWatch() {
    for (int id = 1; id <= HeroState::CITY_COUNT; ++id)
        if (const CITYINFO* city = tables().m_cities.find(id))
            m_cityPorts.push_back({id, Point(city->x, city->y), Point(city->dock_x, city->dock_y)});
}

template <class Test>
int PortWatch::firstCity(Test fits) const {
    // Where several cities fit, the one with the lowest id wins, as the list was filled in that
    // order.
    const auto found = std::ranges::find_if(m_cityPorts, fits);
    return found != m_cityPorts.end() ? found->id : 0;
}

int PortWatch::unfoundCityAt(Point ship) const {
    return firstCity([&](const CityPortPos& port) {
        // The hero's list of found cities counts from 0, the ids from 1.
        return isNear(ship, port.city, CITY_SIGHT) && !hero().getFindCityStatus(port.id - 1);
    });
}

int PortWatch::arrivalAt(Point ship) {
    const int cityId =
        firstCity([&](const CityPortPos& port) { return isNear(ship, port.city, ARRIVAL_REACH); });
    // Each call also renews the latch, so it must be asked while the ship sails on, or the latch
    // would not open again. Coming within reach of city 5 gives 5 once, then 0 until a call finds
    // no city near.
    return std::exchange(m_arrivalLatched, cityId != 0) ? 0 : cityId;
}

int PortWatch::cityAtRouteEnd(Point ship) const {
    return firstCity([&](const CityPortPos& port) {
        return isNear(ship, port.city, CITY_SIGHT) || isNear(ship, port.dock, DOCK_REACH);
    });
}

int PortWatch::cityBeyondShore(Point ship, Point target) const {
    return firstCity([&](const CityPortPos& port) {
        return isNear(target, port.city, CITY_SIGHT) && isNear(ship, port.city, SHORE_REACH) &&
               hero().getFindCityStatus(port.id - 1);
    });
}
