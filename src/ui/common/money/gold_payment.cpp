/*
 * Compares the purse with the price before the question is put, and offers the store on a
 * shortfall.
 */
#include "ui/common/money/gold_payment.h"

#include "core/doors/store.h"
#include "data/models/hero.h"
#include "ui/common/notices/costs.h"
#include "ui/framework/inform.h"

void ui::offerGoldStore(Node& owner, int64_t cost) {
    UIInform::openGoldNotEnoughYesOrNo(owner, cost, [] { doors::store(StorePage::gold); });
}

bool ui::canPayGold(Node& owner, int64_t cost) {
    // Exactly enough will do: 100 pays for 100.
    if (hero().golds() >= cost) return true;
    offerGoldStore(owner, cost);
    return false;
}

void ui::askToPayGold(Node& owner, const CostQuestion& question, std::function<void()> yes) {
    // After a shortfall `yes` is dropped, so the player has to start the purchase again.
    if (canPayGold(owner, question.cost)) ui::flushNConfirmView(owner, question, std::move(yes));
}
