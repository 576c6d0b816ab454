/*
 * Picks the ships of a reply and works out what their repair costs. Both prices go through
 * sumOver, which weights each ship by the square root of its rarity and leaves out costs that are
 * not finite or not above zero.
 */
#include "ui/common/ships/repair_rules.h"

#include <algorithm>
#include <cmath>

#include "data/legacy/thing_names.h"
#include "wire/shared.h"
#include "wire/ships.h"

namespace {

// The sum is cut to a whole number after each ship, as on the server, whose factors can be anything.
int64_t sumOver(const ShipList& ships, auto costOf) {
    // Below the limit of int64_t, so that the conversion from double stays defined.
    constexpr double MOST = 1e18;
    int64_t total = 0;
    for (const wire::ShipDefine* ship : ships) {
        const double cost = costOf(*ship, std::sqrt(rarityOf(ship->sid, ThingKind::ship)));
        // Two ships at 2.6 cost 4 and not 5: 2.6 is cut to 2, then 4.6 to 4.
        if (std::isfinite(cost) && cost > 0) total = int64_t(std::min(total + cost, MOST));
    }
    return total;
}

}  // namespace

ShipList shipsOf(const wire::GetFleetAndDockShipsResult& reply, RepairList list) {
    if (list == RepairList::dock) return ShipList(reply.dockShips, reply.dockShips + reply.n_dockShips);
    ShipList ships(reply.fleetShips, reply.fleetShips + reply.n_fleetShips);
    ships.insert(ships.end(), reply.catchShips, reply.catchShips + reply.n_catchShips);
    return ships;
}

bool isDamaged(const wire::ShipDefine* ship) {
    return ship->hp < ship->current_hp_max;
}

bool isWorn(const wire::ShipDefine* ship) {
    return ship->current_hp_max < ship->hp_max;
}

// With 300 of 800 points left, hp_max 1000, price 5000, weight 2 and divisor 10, it is 500 * 5000
// * 2 / 10 / 1000 = 500.
int64_t repairCost(const ShipList& ships, const wire::GetFleetAndDockShipsResult& prices) {
    const double divisor = prices.shipyard_repair_ship_cost_coin;
    return sumOver(ships, [divisor](const wire::ShipDefine& ship, double weight) {
        if (divisor <= 0 || ship.hp_max <= 0) return 0.0;
        return (double(ship.current_hp_max) - ship.hp) * ship.price * weight / divisor / ship.hp_max;
    });
}

// Rounded up for each ship: wear 3 at price 0.5 and weight 1 gives 1.5, so 2.
int64_t restoreCost(const ShipList& ships, const wire::GetFleetAndDockShipsResult& prices) {
    return sumOver(ships, [&](const wire::ShipDefine& ship, double weight) {
        const float wear = float(int64_t(ship.hp_max) - ship.current_hp_max);
        return std::ceil(wear * prices.shipyard_repair_ship_cost_gold * weight);
    });
}
