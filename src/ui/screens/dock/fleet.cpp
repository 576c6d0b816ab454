/*
 * Turns the server's reply into the dock's figures and decides from them what holds the fleet
 * back. The obstacle methods change nothing and take the coins from the caller. Each returns at
 * its first hit, so the order of its lines decides which message the player gets.
 */
#include "ui/screens/dock/fleet.h"

#include "data/sums.h"
#include "data/voyages.h"
#include "wire/sailing.h"
#include "wire/shared.h"

namespace {

using enum Obstacle::Kind;

constexpr Obstacle WRECK = {report, "TIP_WHARF_SHIP_DURABLE"};
constexpr Obstacle NO_SHIP = {report, "TIP_WHARF_NOT_SHIP"};
constexpr Obstacle NO_CREW = {report, "TIP_WHARF_SHIP_NO_CREW"};
constexpr Obstacle NO_SUPPLIES = {report, "TIP_WHARF_WITHOUT_SUPPLY_CANNOTSEA"};
constexpr Obstacle FULL_BAG = {report, "TIP_WHARF_BAG_OVERWEIGHT"};
constexpr Obstacle FULL_HOLD = {report, "TIP_WHARF_CABIN_CAPACITY_FULL"};

}  // namespace

// In double, as room times percent could overflow an int. 30 percent of 250 is 75.
int Stock::share(int percent) const {
    return limitedInt(double(room) * percent / 100);
}

// 50 in a room of 200 is 25 percent. Without room it is 0, not a division by zero.
int Stock::percentOf(int amount) const {
    return room > 0 ? limitedInt(amount * 100.0 / room) : 0;
}

// The initialisers must keep the order of the members. The lowest of four values decides isUnfit,
// and 0 still passes, as does a bag or hold filled exactly to its limit.
FleetInPort FleetInPort::of(const wire::GetVisitedCitiesResult& reply) {
    FleetInPort fleet = {.supply = {reply.currentSupply, reply.maxSupply},
        .crew = {reply.currentCrewNum, reply.maxCrewNum},
        .costPerSupply = reply.costPerSupply,
        .costPerSailor = reply.costPerCrew,
        .enduranceDays = reply.enduranceDays,
        .shipSpeed = reply.shipSpeed,
        .secondsPerSailDay = reply.secondsPerSailDay,
        .isUnfit =
            std::min({reply.shipSpeed, reply.min_defense, reply.min_attack, reply.min_steer_speed}) < 0,
        .isBagOverfull = reply.currentPackageSize > reply.maxPackageSize,
        .isHoldOverfull = reply.currentGoodsWeight > reply.maxGoodsWeight,
        .cities = VisitedCity::allOf(reply)};
    // One ship without hit points is enough.
    for (const wire::ShipCrewDefine& ship : wire::list(reply.shipCrew, reply.n_shipCrew))
        fleet.hasWreck |= ship.shipHP <= 0;
    return fleet;
}

// No room for crew means no ship. It is asked first, or the missing sailors would be blamed. 0
// coins are no debt.
std::optional<Obstacle> FleetInPort::obstacleToSetOff(int64_t coins) const {
    if (crew.room == 0) return Obstacle{notice, "TIP_NOSHIP_TO_DOCK"};
    if (hasWreck || isUnfit) return Obstacle{notice, "TIP_SHIPPARAMENT_TO_DOCK"};
    if (isHoldOverfull) return FULL_HOLD;
    if (crew.aboard <= 0) return NO_CREW;
    if (supply.aboard <= 0) return NO_SUPPLIES;
    if (isBagOverfull) return FULL_BAG;
    if (enduranceDays <= 0) return Obstacle{lastDay};
    if (coins < 0) return Obstacle{debt};
    return std::nullopt;
}

// Supplies, load and days do not count yet. DockStory::hasToWait uses this test too.
std::optional<Obstacle> FleetInPort::obstacleToChoice(int64_t coins) const {
    if (hasWreck) return WRECK;
    if (crew.room == 0) return NO_SHIP;
    if (crew.aboard <= 0) return NO_CREW;
    if (coins < 0) return Obstacle{debt};
    return std::nullopt;
}

// Stricter than the choice: a fleet that could pick a city may still be stopped here, for instance
// by an overfull bag.
std::optional<Obstacle> FleetInPort::obstacleToAutopilot(int64_t coins) const {
    if (hasWreck) return WRECK;
    if (isUnfit) return Obstacle{report, "TIP_WHARF_SHIP_NOT_SPEED"};
    if (isBagOverfull) return FULL_BAG;
    if (isHoldOverfull) return FULL_HOLD;
    if (crew.aboard <= 0) return NO_CREW;
    if (supply.aboard <= 0) return NO_SUPPLIES;
    if (crew.room == 0) return NO_SHIP;
    if (enduranceDays <= 0) return Obstacle{lastDay};
    if (coins < 0) return Obstacle{debt};
    return std::nullopt;
}

std::optional<int> FleetInPort::daysBetween(int fromCityId, int toCityId) const {
    const std::optional<float> length = routeLength(fromCityId, toCityId);
    if (!length) return std::nullopt;
    return sailingDays(*length, shipSpeed, secondsPerSailDay);
}
