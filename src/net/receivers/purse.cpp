// After these replies the purse is asked for: they bring or take money, and do not tell all that is left.
// Those that do need no row (net/totals.h).
#include "net/receivers/receiver.h"
#include "net/requests/hero.h"
#include "wire/battle.h"
#include "wire/companions.h"
#include "wire/items.h"
#include "wire/market.h"
#include "wire/nationwar.h"
#include "wire/plantation.h"
#include "wire/rewards.h"
#include "wire/sailing.h"
#include "wire/shipyard.h"
#include "wire/skills.h"
#include "wire/tavern.h"
#include "wire/union.h"

using namespace receivers;

namespace {

void askForPurse() {
    request::SendGetMyMoney();
}

template <class M>
NRNetRecver::Row after() {
    return onAgreed<M>(askForPurse);
}

// The field says how much came, which is often nothing.
template <class M, class Number>
NRNetRecver::Row afterGain(Number M::*gain) {
    return onAgreed<M>([gain](const M& reply) {
        if (reply.*gain > 0) askForPurse();
    });
}

void signedIn(const wire::GetDailyRewardResult&, const Reply& reply) {
    const auto* asked = wire::as<wire::GetDailyReward>(reply.request);
    if (asked && asked->is_claim) askForPurse();
}

void salvaged(const wire::NewSalvageResult& reply) {
    if (reply.discovery) askForPurse();
}

}  // namespace

NRNetRecver receivers::NRPurseRecver() {
    using namespace wire;
    return {
        afterGain(&EndFightResult::addSailorCoinsForLoot),
        afterGain(&TriggerSeaEventResult::lootCoins),
        onAgreed<NewSalvageResult>(salvaged),

        afterGain(&HandleTaskResult::reward_sailor_coins),
        afterGain(&CompleteCompanionTaskResult::coins),
        onAgreed<GetDailyRewardResult>(signedIn),
        after<ClaimOnlineRewardResult>(),
        after<ClaimRechargeRewardResult>(),
        after<ClaimEventRechargeRewardResult>(),

        after<BuyCityLicenseResult>(),
        after<BuyFromUnionShopResult>(),
        after<UnionBuyBackResult>(),
        after<ResetSkillPointsResult>(),
        after<RecoverMercenaryResult>(),

        after<ShipUpgradeResult>(),
        after<ShipEquipUpgradeResult>(),
        afterGain(&DisassembleShipResult::sailor_coins),
        afterGain(&DisassembleShipPartResult::sailor_coins),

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
