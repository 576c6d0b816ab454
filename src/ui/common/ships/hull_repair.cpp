/*
 * Leads two kinds of hull repair from the question to the outcome, one paid in silver and one in
 * gold. The request is sent only by the function handed to the question. The errand built by order
 * then takes the answer: success shows a notice and calls done, while failure shows another notice
 * and leaves done uncalled.
 */
#include "ui/common/ships/hull_repair.h"

#include "data/models/hero.h"
#include "net/requests/ships.h"
#include "ui/common/money/gold_payment.h"
#include "ui/common/notices/costs.h"
#include "ui/framework/errand.h"
#include "ui/framework/inform.h"
#include "wire/ships.h"

namespace {

// Of either repair.
template <class Result>
Errand* order(Node& owner, const char* success, const char* failure, const std::function<void()>& done) {
    // The handlers copy done but hold the owner by reference, so the owner must still exist when
    // one of them runs. done must hold a function, since calling an empty std::function throws.
    return Errand::under<Result>(
        owner,
        [=, &owner](const Result&) {
            UIInform::openViewAutoClose(owner, success);
            done();
        },
        [=, &owner](int) { UIInform::openConfirmYes(owner, failure); });
}

}  // namespace

namespace ui {

void askToRepairHulls(Node& owner, RepairList ships, int64_t coins, std::function<void()> repaired) {
    ui::flushSilverConfirmView(owner,
        {"TIP_DOCK_SHIP_REPAIR_COST_TITLE", "TIP_DOCK_SHIP_REPAIR_COST_CONTENT", coins, Sound::coins},
        [&owner, ships, coins, repaired = std::move(repaired)] {
            // The purse is read when this function runs, not when the question opens, so a change
            // in between counts.
            if (hero().coins() < coins) return UIInform::openSilverNotEnoughYesOrNo();
            request::repairAllShips(
                int(ships), order<wire::RepairAllShipsResult>(
                                owner, "TIP_DOCK_REPAIR_ALL_SUCCESS", "TIP_DOCK_REPAIR_ALL_FAIL", repaired));
        });
}

void askToRestoreHulls(Node& owner, int shipId, int64_t golds, std::function<void()> restored) {
    // No balance is compared here, unlike for silver; the price goes to askToPayGold together with
    // the order.
    askToPayGold(owner,
        {"TIP_DOCK_SHIP_ADVREPAIR_COST_TITLE", "TIP_DOCK_SHIP_ADVREPAIR_COST_CONTENT", golds, Sound::coins},
        [&owner, shipId, restored = std::move(restored)] {
            request::repairShipMaxHP(
                shipId, order<wire::RepairShipResult>(
                            owner, "TIP_DOCK_REPAIR_SHIP_SUCCESS", "TIP_DOCK_REPAIR_SHIP_FAIL", restored));
        });
}

}  // namespace ui
