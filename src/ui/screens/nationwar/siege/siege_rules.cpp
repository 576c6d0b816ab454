/*
 * Turns the server's account of a siege turn into plain values, and works out from them what can
 * be shown. Nothing here touches a widget or keeps state between calls; the functions that alter a
 * fleet return a changed copy.
 */
#include "ui/screens/nationwar/siege/siege_rules.h"

#include <algorithm>
#include <utility>

#include "data/data_utils.h"
#include "ui/framework/numbers.h"
#include "wire/nationwar.h"

namespace nationwar {

SiegeFleet SiegeFleet::of(const wire::NationWarCharacterStatus& status) {
    // Damage is held between 0 and INT32_MAX, so a told -5 counts as 0.
    const auto hurt = [](int64_t told) { return std::clamp<int64_t>(told, 0, INT32_MAX); };
    SiegeFleet fleet = {status.cid, DataUtils::SafeString(status.heroName), {}};
    for (const wire::NationWarCharacterShip& ship : wire::list(status.ships, status.n_ships))
        fleet.ships.push_back(
            {ship.ship_id, ship.hp, ship.max_hp, hurt(ship.city_hurt), hurt(ship.ship_hurt)});
    return fleet;
}

bool SiegeFleet::isSunk() const {
    // A fleet without ships counts as sunk too.
    return std::ranges::all_of(ships, [](const SiegeShip& ship) { return ship.hp < 1; });
}

float SiegeFleet::percentLeft() const {
    int64_t left = 0, most = 0;
    for (const SiegeShip& ship : ships) {
        // A hull below zero must not eat into the others: 50 of 100 and -20 of 100 make 50 of 200.
        left += std::max<int64_t>(ship.hp, 0);
        most += ship.maxHp;
    }
    return ui::percentOf(left, most);
}

SiegeFleet SiegeFleet::beforeTheTurn() const {
    SiegeFleet fleet = *this;
    // At 30 of 70 with 50 taken, the ship returns to 70, not 80. The damage is cleared, so it
    // cannot be given back twice.
    for (SiegeShip& ship : fleet.ships)
        ship.hp = std::min(ship.hp + std::exchange(ship.shipHurt, 0), ship.maxHp);
    return fleet;
}

SiegeFleet SiegeFleet::withHullsOf(const SiegeFleet& shown) const {
    SiegeFleet fleet = *this;
    // Ships are matched by their place in the list, not by type.
    for (size_t index = 0; index < std::min(ships.size(), shown.ships.size()); ++index)
        fleet.ships[index].hp = shown.ships[index].hp;
    return fleet;
}

CityWall CityWall::of(const wire::CityStatus& status) {
    return {status.start_hp, status.hp, status.max_hp};
}

int firstShownFleet(int ownIndex, int fleetCount) {
    // With 8 fleets and the hero's at 6 it starts at 3, which leaves five to show. With 3 fleets
    // the difference is negative and it starts at 0.
    return std::max(0, std::min(ownIndex, fleetCount - MOST_FLEETS));
}

int ruinStage(int64_t hp, int64_t maxHp) {
    constexpr int STAGES = 5;
    // Of 100, 80 and above gives stage 1, 79 has three full fifths left and gives 2, and below 20
    // gives 5. A wall without a maximum counts as ruined, which also avoids dividing by zero.
    const int64_t fifthsLeft = maxHp > 0 ? hp * STAGES / maxHp : 0;
    return int(std::clamp<int64_t>(STAGES - fifthsLeft, 1, STAGES));
}

}  // namespace nationwar
