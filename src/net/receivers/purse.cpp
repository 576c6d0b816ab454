// After these replies the totals are asked for: they bring or take money, and do not tell all that is left.
// Those that do need no row (net/totals.h).
#include "net/receivers/receiver.h"
#include "net/requests/hero.h"
#include "wire/battle.h"
#include "wire/companions.h"
#include "wire/hero.h"
#include "wire/items.h"
#include "wire/mail.h"
#include "wire/market.h"
#include "wire/nationwar.h"
#include "wire/plantation.h"
#include "wire/rewards.h"
#include "wire/sailing.h"
#include "wire/ships.h"
#include "wire/shipyard.h"
#include "wire/skills.h"
#include "wire/tasks.h"
#include "wire/tavern.h"
#include "wire/union.h"

using namespace receivers;

namespace {

void askForPurse() {
    request::SendGetMyMoney();
}

// Experience and fame too.
void askForTotals() {
    request::getPersonalInfo(insistently(nullptr));
}

template <class M>
NRNetRecver::Row after() {
    // For replies after which the money is asked for without a look at any field. M has to be
    // named, as no argument gives it.
    return onAgreed<M>(askForPurse);
}

// The field says how much came or went, which is often nothing.
template <class M, class Number>
NRNetRecver::Row after(Number M::*amount) {
    // M and Number both follow from the member pointer, so the field alone is enough to make a
    // row. An amount of 250 asks for the money, while 0 or less does not.
    return onAgreed<M>([amount](const M& reply) {
        if (reply.*amount > 0) askForPurse();
    });
}

void signedIn(const wire::GetDailyRewardResult&, const Reply& reply) {
    const auto* asked = wire::as<wire::GetDailyReward>(reply.request);
    // The reply alone does not decide here. Only a request sent with is_claim set leads to a
    // question about money, and a reply without its request is passed over.
    if (asked && asked->is_claim) askForPurse();
}

void eventPassed(const wire::TriggerSeaEventResult& reply) {
    // The loss may be null, so it is tested before its coins are read. Loot of 0 with a coinLoss
    // of 40 asks, and 0 with no loss does not.
    if (reply.lootCoins > 0 || (reply.loss && reply.loss->coinLoss > 0)) askForPurse();
}

void shipSaved(const wire::EndFailedFightByNTicketResult& reply) {
    // Either amount is enough, and both together still send one request.
    if (reply.useNTicket > 0 || reply.lostCoin > 0) askForPurse();
}

void salvaged(const wire::NewSalvageResult& reply) {
    // A salvage that brought no discovery leaves the money as it was.
    if (reply.discovery) askForPurse();
}

}  // namespace

NRNetRecver receivers::NRPurseRecver() {
    using namespace wire;
    // A reply type has one row here at most, so one reply sends no more than one request from this
    // table. The rows are made with onAgreed throughout, so a refusal asks for nothing. The table
    // only sends requests and stores nothing: the receivers and screens that follow still see the
    // old totals until the answer comes. Use askForTotals where a reply can change more than
    // money, and the form with a field where the amount can be 0.
    return {
        after(&EndFightResult::addSailorCoinsForLoot),
        after(&CancelFightResult::useGolds),
        onAgreed<EndFailedFightByNTicketResult>(shipSaved),
        after<ReachCityResult>(),
        onAgreed<TriggerSeaEventResult>(eventPassed),
        after<StartSalvageResult>(),
        onAgreed<NewSalvageResult>(salvaged),

        after(&HandleTaskResult::reward_sailor_coins),
        onAgreed<CompleteCompanionTaskResult>(askForTotals),
        onAgreed<HandleEventTaskResult>(askForTotals),
        onAgreed<TakeAllAttachmentResult>(askForTotals),
        onAgreed<GetDailyRewardResult>(signedIn),
        after<ClaimOnlineRewardResult>(),
        after<ClaimRechargeRewardResult>(),
        after<ClaimEventRechargeRewardResult>(),

        after<BuyCityLicenseResult>(),
        after<CreateOrderResult>(),
        after<CancelOrderResult>(),
        after<UnlockTreasureMapResult>(),
        after<BuyFromUnionShopResult>(),
        after<UnionBuyBackResult>(),
        after<ResetSkillPointsResult>(),
        after<RecoverMercenaryResult>(),

        after<ShipUpgradeResult>(),
        after<ShipEquipUpgradeResult>(),
        after<RepairEquipmentResult>(),
        after(&DisassembleShipResult::sailor_coins),
        after(&DisassembleShipPartResult::sailor_coins),

        after<PurchasePlantationResult>(),
        after<PlantationUpgradeResult>(),
        after<PlantationFinishSelfResult>(),
        after<PlantationBuildResult>(),
        after<PlantationBuildingUpgradeResult>(),
        after<PlantationFinishBuildingResult>(),
        after<PlantationBuildingStartResult>(),
        after<PlantationBuildingStopResult>(),
        after<PlantationDestroyResult>(),
    };
}
