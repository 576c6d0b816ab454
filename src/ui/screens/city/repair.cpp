// Repairing the fleet without a walk to the shipyard. The server lists the ships, and the city offers what
// silver can mend; when that is done, or there is nothing of the kind, what only premium currency can.
#include "app/doors/store.h"
#include "data/models/hero.h"
#include "net/proto/wire.h"
#include "net/protocol.h"
#include "ui/common/common.h"
#include "ui/screens/city/fleet_rules.h"
#include "ui/screens/city/main_city.h"
#include "ui/screens/city/view_files.h"

namespace {

constexpr int WHOLE_FLEET = 0;

CostQuestion question(const char* title, const char* text, int64_t cost, int64_t purse) {
    return {
        .title = title, .text = text, .cost = cost, .yesSound = purse < cost ? Sound::click : Sound::coins};
}

}  // namespace

const ReplyTable<UIMain> UIMain::repairReplies = {
    on<wire::GetFleetAndDockShipsResult>(&UIMain::offerRepair, "TIP_DOCK_GET_FLEET_FAIL"),
    on<wire::RepairAllShipsResult>(&UIMain::hullsRepaired, "TIP_DOCK_REPAIR_ALL_FAIL"),
    on<wire::RepairShipResult>(&UIMain::hullsRestored, "TIP_DOCK_REPAIR_SHIP_FAIL"),
};

void UIMain::offerRepair(const wire::GetFleetAndDockShipsResult& fleet) {
    closeView(HINT_VIEW);
    const Money cost = repairCostOf(fleet);
    if (cost.coins > 0) {
        UICommon::openCommonView(*this).flushSilverConfirmView(
            question("TIP_DOCK_SHIP_REPAIR_COST_TITLE", "TIP_DOCK_SHIP_REPAIR_COST_CONTENT", cost.coins,
                hero().coins()),
            [this, cost] { repairForSilver(cost.coins); });
    } else if (cost.golds > 0) {
        UICommon::openCommonView(*this).flushNConfirmView(
            question("TIP_DOCK_SHIP_ADVREPAIR_COST_TITLE", "TIP_DOCK_SHIP_ADVREPAIR_COST_CONTENT", cost.golds,
                hero().golds()),
            [this, cost] { repairForGold(cost.golds); });
        protocol().getCurrentCityData(this);
    } else {
        showDamageHint(false);
    }
}

void UIMain::repairForSilver(int64_t cost) {
    if (hero().coins() < cost) return UIInform::openSilverNotEnoughYesOrNo();
    protocol().repairAllShips(WHOLE_FLEET, this);
}

void UIMain::repairForGold(int64_t cost) {
    if (hero().golds() < cost)
        return UIInform::openGoldNotEnoughYesOrNo(*this, cost, [] { doors::store(StorePage::gold); });
    protocol().repairShipMaxHP(WHOLE_FLEET, this);
}

void UIMain::hullsRepaired(const wire::RepairAllShipsResult& reply) {
    flushCionAndGold({reply.coin, reply.gold});
    UIInform::openViewAutoClose(*this, "TIP_DOCK_REPAIR_ALL_SUCCESS");
    protocol().getFleetAndDockShips(this);
}

void UIMain::hullsRestored(const wire::RepairShipResult& reply) {
    UIInform::openViewAutoClose(*this, "TIP_DOCK_REPAIR_SHIP_SUCCESS");
    flushCionAndGold({reply.coin, reply.gold});
    showDamageHint(false);
}
