/*
 * Adds up the price of a full repair, ship by ship, over the fleet and then its prizes. Both
 * currencies are cut to whole numbers after each ship, so the rounding is part of the result.
 */
#include "ui/screens/city/fleet_rules.h"

#include <algorithm>
#include <cmath>

#include "data/legacy/thing_names.h"
#include "net/proto/wire.h"

namespace {

// The server's factors can be anything.
int64_t whole(double cost) {
    // Converting a double beyond the range of int64_t is undefined, so it is clamped well inside
    // that range first. NaN would pass through the clamp and is made 0 before.
    constexpr double BEYOND_ANY_PURSE = 1e18;
    return std::isnan(cost) ? 0 : int64_t(std::clamp(cost, -BEYOND_ANY_PURSE, BEYOND_ANY_PURSE));
}

// The precision of each step is the server's, so that both come to the same sum.
void addShip(Money& total, const wire::ShipDefine& ship, const wire::GetFleetAndDockShipsResult& fleet) {
    // hp_max is a divisor below.
    if (ship.hp_max <= 0) return;
    const double weight = std::sqrt(rarityOf(ship.sid, ThingKind::ship));
    // With hp 60, current_hp_max 80 and hp_max 100, damage is 20 and wear is 20.
    const int64_t damage = int64_t(ship.current_hp_max) - ship.hp;
    const int64_t wear = int64_t(ship.hp_max) - ship.current_hp_max;
    if (const double divisor = fleet.shipyard_repair_ship_cost_coin; divisor > 0)
        total.coins = whole(total.coins + double(damage) * ship.price * weight / ship.hp_max / divisor);
    // Rounded up per ship: two ships at 1.5 each cost 4, not 3.
    total.golds = whole(total.golds + std::ceil(float(wear) * fleet.shipyard_repair_ship_cost_gold * weight));
}

}  // namespace

Money repairCostOf(const wire::GetFleetAndDockShipsResult& fleet) {
    Money total;
    for (const auto& ship : wire::list(fleet.fleetShips, fleet.n_fleetShips)) addShip(total, ship, fleet);
    for (const auto& ship : wire::list(fleet.catchShips, fleet.n_catchShips)) addShip(total, ship, fleet);
    return total;
}
