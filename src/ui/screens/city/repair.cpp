#include "ui/screens/city/repair.h"

#include "data/models/hero.h"
#include "net/proto/wire.h"
#include "net/protocol.h"
#include "ui/common/common.h"
#include "ui/common/money/gold_payment.h"
#include "ui/common/ships/repair_rules.h"

namespace {

constexpr int WHOLE_FLEET = 0;

CostQuestion question(const char* title, const char* text, int64_t cost, int64_t purse) {
    return {
        .title = title, .text = text, .cost = cost, .yesSound = purse < cost ? Sound::click : Sound::coins};
}

}  // namespace

const ReplyTable<QuickRepair> QuickRepair::replies = {
    on<wire::GetFleetAndDockShipsResult>(&QuickRepair::offer, "TIP_DOCK_GET_FLEET_FAIL"),
    on<wire::RepairAllShipsResult>(&QuickRepair::hullsRepaired, "TIP_DOCK_REPAIR_ALL_FAIL"),
    on<wire::RepairShipResult>(&QuickRepair::hullsRestored, "TIP_DOCK_REPAIR_SHIP_FAIL"),
};

void QuickRepair::begin() {
    protocol().getFleetAndDockShips(this);
}

void QuickRepair::offer(const wire::GetFleetAndDockShipsResult& fleet) {
    news.fleetListed();
    const ShipList ships = shipsOf(fleet, RepairList::fleet);
    if (const int64_t coins = repairCost(ships, fleet); coins > 0) return offerForSilver(coins);
    if (const int64_t golds = restoreCost(ships, fleet); golds > 0) return offerForGold(golds);
    news.nothingLeft();
}

void QuickRepair::offerForSilver(int64_t cost) {
    const auto pay = [this, cost] {
        if (hero().coins() < cost) return UIInform::openSilverNotEnoughYesOrNo();
        protocol().repairAllShips(WHOLE_FLEET, this);
    };
    UICommon::openCommonView(city).flushSilverConfirmView(
        question(
            "TIP_DOCK_SHIP_REPAIR_COST_TITLE", "TIP_DOCK_SHIP_REPAIR_COST_CONTENT", cost, hero().coins()),
        pay);
}

void QuickRepair::offerForGold(int64_t cost) {
    const auto pay = [this, cost] {
        if (ui::canPayGold(city, cost)) protocol().repairShipMaxHP(WHOLE_FLEET, this);
    };
    UICommon::openCommonView(city).flushNConfirmView(
        question("TIP_DOCK_SHIP_ADVREPAIR_COST_TITLE", "TIP_DOCK_SHIP_ADVREPAIR_COST_CONTENT", cost,
            hero().golds()),
        pay);
    protocol().getCurrentCityData(&city);
}

void QuickRepair::hullsRepaired() {
    UIInform::openViewAutoClose(city, "TIP_DOCK_REPAIR_ALL_SUCCESS");
    begin();
}

void QuickRepair::hullsRestored() {
    UIInform::openViewAutoClose(city, "TIP_DOCK_REPAIR_SHIP_SUCCESS");
    news.nothingLeft();
}
