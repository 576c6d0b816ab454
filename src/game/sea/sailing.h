// The rules of the player's ship, each a small type: its clocks, its log, its way round the land, and the
// ports that it comes near. Places are on the sea map.
#pragma once
#include <cstdint>
#include <optional>
#include <vector>

#include "engine/core/geometry.h"
#include "game/sea/collision_maps.h"

namespace wire {
struct SeaBlockInfo;
}

namespace request {
struct Route;
}

// The wall clock without the pauses, in milliseconds.
class SailingClock {
public:
    int64_t now() const;

    bool isPaused() const { return m_pausedAt.has_value(); }

    void pause() { m_pausedAt = now(); }  // of two, the later counts

    void resume();

private:
    std::optional<int64_t> m_pausedAt;
    int64_t m_clockOffset = 0;
};

// The days at sea. They run on frame time, in whole milliseconds.
class DayCounter {
public:
    DayCounter(int days, int secondsPerDay);  // a length below 1 gives the usual six seconds

    int days() const { return m_days; }

    bool pass(double frameTime);  // true when a new day has begun

    void restart() { m_days = 0; }  // what has passed of a day counts on

private:
    int m_days;
    int64_t m_dayMs = 0, m_msPerDay;
};

// The way since the last report: where the ship was then, and each turn. Times are the wall clock's.
class ShipLog {
public:
    void note(Point place, int64_t time) { entries.push_back({place, time}); }

    request::Route makeShipRoutine(Point place, int64_t time) const;  // up to here and now
    void cleanShipPostions(Point place, int64_t time);                // and begins anew here

private:
    struct Entry {
        Point place;
        int64_t time;
    };

    std::vector<Entry> entries;
};

// The part of the sea whose events the server has sent.
struct MapBlock {
    Rect area;

    static MapBlock of(const wire::SeaBlockInfo& block);

    bool moveTo(Point ship);  // true when the ship has left it: it is then the ship's new block
};

float unitsPerFrame(int fleetSpeed);  // at sixty a second
bool touchesLand(const HistCheck& land, Point ship);

// Where a step of that length leads. It grows by up to 20 units to clear a corner of land. None when the land
// or the world's edge stops the ship.
std::optional<Point> stepAhead(const HistCheck& land, Point from, float heading, float length);

// A steered ship keeps the heading that she is given until land or the world's edge stops her.
class Course {
public:
    Point place;
    int speed;  // the fleet's
    bool isMoving = false;

    Course(Point place, int speed) : place(place), speed(speed) {}

    float headFor(Point target);  // gives the new heading, in radians
    bool sail(double seconds);    // false when she has been stopped

private:
    HistCheck land;
    float heading = 0;
};

// The position of the map on the screen: the ship in the middle, unless the world's edge would show.
Point viewOffset(Point ship);

Point3 modelRotation(float heading);  // of a ship's model, in degrees

inline constexpr float CITY_SIGHT = 210;  // a city is found, and answers a tap

// Cities by their id; 0 is none.
class PortWatch {
public:
    PortWatch();

    int unfoundCityAt(Point ship) const;

    // The city that a steered ship has just reached. After one, and after the start, the ship must have been
    // clear of them all.
    int arrivalAt(Point ship);

    int cityAtRouteEnd(Point ship) const;
    int cityBeyondShore(Point ship, Point target) const;  // of a ship that land has stopped on her way

    void latch() { m_arrivalLatched = true; }

    void unlatch() { m_arrivalLatched = false; }  // the same city can be reached again

private:
    struct CityPortPos {
        int id;
        Point city, dock;
    };

    std::vector<CityPortPos> m_cityPorts;
    bool m_arrivalLatched = true;

    template <class Test>
    int firstCity(Test fits) const;
};
