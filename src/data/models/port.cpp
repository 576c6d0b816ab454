/*
 * Keeps a summary of the fleet for the dock and decides from it whether the fleet may sail. One
 * reply brings the totals and the ship list, another the state of the hulls; GetOutSea then tests
 * the stored values without asking the server.
 */
#include "data/models/port.h"

#include <algorithm>

#include "data/sums.h"
#include "wire/sailing.h"
#include "wire/shared.h"
#include "wire/ships.h"

void PortData::ParsePortDataByResult(const wire::GetVisitedCitiesResult& reply) {
    if (reply.failed) return;
    shipCount = int(reply.n_shipCrew);
    shipSpeed = reply.shipSpeed;
    currentPackageSize = reply.currentPackageSize;
    maxPackageSize = reply.maxPackageSize;
    currentGoodsWeight = reply.currentGoodsWeight;
    maxGoodsWeight = reply.maxGoodsWeight;
    currentCrewNum = reply.currentCrewNum;
    maxCrewNum = reply.maxCrewNum;
    currentSupply = reply.currentSupply;
    maxSupply = reply.maxSupply;
    // Both are gathered over the ships below, so they must start afresh or they would carry over
    // from the reply before.
    requiredCrew = 0;
    hasWreck = false;
    for (const wire::ShipCrewDefine& ship : wire::list(reply.shipCrew, reply.n_shipCrew)) {
        requiredCrew = limitedSum(requiredCrew, ship.crewRequire);
        // One ship without hull points is enough to mark the whole fleet.
        hasWreck |= ship.shipHP <= 0;
    }
}

void PortData::noteHulls(const wire::GetShipListResult& fleet) {
    constexpr int FRAIL_PERCENT = 20;
    const auto isFrail = [](const wire::ShipDefine& ship) {
        // With a maximum of 100, 19 points are frail and 20 are not. Working in double keeps the
        // products from overflowing.
        return ship.hp * 100.0 < double(ship.hp_max) * FRAIL_PERCENT;
    };
    hasFrailShip = std::ranges::any_of(wire::list(fleet.ship, fleet.n_ship), isFrail);
}

// The first failed test gives the reason, so the order decides what the player is told when
// several apply. A bag or hold filled exactly to its maximum passes.
const char* PortData::GetOutSea() const {
    if (shipCount <= 0) return "TIP_WHARF_NOT_SHIP";
    if (hasWreck) return "TIP_WHARF_SHIP_DURABLE";
    if (shipSpeed <= 0) return "TIP_WHARF_SHIP_NOT_SPEED";
    if (currentPackageSize > maxPackageSize) return "TIP_WHARF_BAG_OVERWEIGHT";
    if (currentGoodsWeight > maxGoodsWeight) return "TIP_WHARF_CABIN_CAPACITY_FULL";
    if (currentSupply <= 0) return "TIP_WHARF_WITHOUT_SUPPLY_CANNOTSEA";
    if (currentCrewNum <= 0) return "TIP_WHARF_SHIP_NO_CREW";
    return nullptr;
}
