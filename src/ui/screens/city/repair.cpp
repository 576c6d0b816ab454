/*
 * Asks for the fleet, offers the silver repair first, and begins again after it, until only the
 * premium offer or nothing is left.
 */
#include "ui/screens/city/repair.h"

#include "net/proto/wire.h"
#include "net/protocol.h"
#include "ui/common/ships/hull_repair.h"

const ReplyTable<QuickRepair> QuickRepair::replies = {
    on<wire::GetFleetAndDockShipsResult>(&QuickRepair::offer, "TIP_DOCK_GET_FLEET_FAIL"),
};

void QuickRepair::begin() {
    protocol().getFleetAndDockShips(this);
}

void QuickRepair::offer(const wire::GetFleetAndDockShipsResult& fleet) {
    // Told before the costs are known, so it comes even when nothing needs repair and nothingLeft
    // follows at once.
    news.fleetListed();
    const ShipList ships = shipsOf(fleet, RepairList::fleet);
    if (const int64_t coins = repairCost(ships, fleet); coins > 0)
        return ui::askToRepairHulls(city, RepairList::fleet, coins, [this] { begin(); });
    const int64_t golds = restoreCost(ships, fleet);
    if (golds <= 0) return news.nothingLeft();
    ui::askToRestoreHulls(city, ui::WHOLE_FLEET, golds, news.nothingLeft);
    protocol().getCurrentCityData(&city);
}
