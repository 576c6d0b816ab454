// A siege as the server tells it, turn by turn, and how much of that is shown.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

namespace wire {
struct CityStatus;
struct NationWarCharacterStatus;
}  // namespace wire

namespace nationwar {

inline constexpr int MOST_FLEETS = 5;  // on the map, the hero's among them
inline constexpr double SECONDS_A_VOLLEY = 5;

struct SiegeShip {
    int type = 0;
    int64_t hp = 0, maxHp = 0;           // at the end of the turn
    int64_t cityHurt = 0, shipHurt = 0;  // what it dealt and took in it

    bool canFire() const { return hp + shipHurt > 0; }  // it was afloat when the turn began
};

struct SiegeFleet {
    int cid = 0;
    std::string captain;
    std::vector<SiegeShip> ships;

    static SiegeFleet of(const wire::NationWarCharacterStatus& status);

    bool isSunk() const;
    float percentLeft() const;
    SiegeFleet beforeTheTurn() const;  // with what it took in it given back

    // The same fleet before the city's shots have landed. A ship that is new keeps its own durability.
    SiegeFleet withHullsOf(const SiegeFleet& shown) const;
};

struct CityWall {
    int64_t startHp = 0, hp = 0;  // at the start and the end of the turn
    int64_t maxHp = 0;

    static CityWall of(const wire::CityStatus& status);
};

// Where in a turn's fleets the hero's neighbours are looked for: from his own on, or early enough to fill the
// map.
int firstShownFleet(int ownIndex, int fleetCount);

int ruinStage(int64_t hp, int64_t maxHp);  // from 1, whole, to 5

}  // namespace nationwar
