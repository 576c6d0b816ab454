/*
 * Takes the replies about rewards, account checks, daily tasks and war mercenaries, stores what
 * the screens show, and then tells the player by a tip, an event or a window. Fields are filled
 * before an event or window goes out, so listeners find the new values. Flags such as isPushUI and
 * isClickActivity are set before a request and decide whether its answer opens a window. Result
 * codes become text through small tables with a fallback.
 */
#include "data/models/bonus.h"

#include <span>

#include "app/doors/main_city.h"
#include "app/events.h"
#include "app/global_config.h"
#include "data/models/hero.h"
#include "data/models/reading.h"
#include "data/sums.h"
#include "net/protocol.h"
#include "net/requests/senders.h"
#include "ui/framework/window_manager.h"

namespace {

// Shown for mercenary and army refusals that have no text of their own.
constexpr const char* GENERAL_REFUSAL = "ISD_WAR_WARRING";

// Code 0 is success. A table that lists it serves both outcomes with one lookup, while one without
// it is for refusals only.
struct TipForCode {
    int code;
    const char* key;
};

constexpr TipForCode AUTHENTICATION_TIPS[] = {
    {0, "TIP_VERIFY_ACCOUNT_SUCEESS"},
    {1, "TIP_VERIFY_ACCOUNT_FAIL"},
    {2, "TIP_VERIFY_ACCOUNT_FORMAT_WRONG"},
    {3, "TIP_VERIFY_ACCOUNT_HAVE_VERTIFIED"},
    {4, "TIP_VERIFY_ACCOUNT_OTHER_HAVE_SIGN"},
};
constexpr TipForCode VERIFIED_REWARD_TIPS[] = {
    {0, "TIP_VERTIFY_ACCOUNT_TO_GETREWARD"},
    {2, "TIP_VERTIFY_ACCOUNT_HAVE_GETREWARD"},
};
constexpr TipForCode HIRE_ARMY_REFUSALS[] = {
    {4, "TIP_PALACE_COUNTRY_YOU_NOT_IN_WAR"},
    {20, "TIP_COUNTRY_WAR_INVEST_HAVE_BEEN_FULL"},
};
constexpr TipForCode SEND_MERCENARY_TIPS[] = {
    {0, "ISD_WAR_NAVY_SUCCESS"},
    {2, "ISD_WAR_NAVY_NOT"},
    {3, "ISD_WAR_CITY"},
    {5, "ISD_WAR_CITY_WARRING"},
};
constexpr TipForCode RECOVER_MERCENARY_TIPS[] = {
    {0, "TIP_SAILOR_HOURE_BUG_ITME_SUCCESS"},
    {103, "TIP_SAIL_WAR_LAND_N_NULL"},
};

// Returns the fallback as given, so it may be null, which ParseAuthenticateAccountResult uses to
// stay silent. In SEND_MERCENARY_TIPS code 3 finds ISD_WAR_CITY, while code 4 is not listed and
// gets the fallback.
const char* tipFor(int code, std::span<const TipForCode> tips, const char* otherwise) {
    for (const TipForCode& tip : tips) {
        if (tip.code == code) return tip.key;
    }
    return otherwise;
}

}  // namespace

RechargeRewardInfo RechargeRewardInfo::from(const wire::RechargeReward& reward) {
    return {
        .id = reward.id,
        .requireRecharge = reward.require_recharge,
        .item = {ThingKind(reward.item_type), reward.item_id, reward.item_amount},
        .sailorCoins = reward.sailor_coins,
        .golds = reward.golds,
        .nextId = reward.next_id,
        .hasClaimed = reward.has_claimed == 1,
    };
}

// The same reply type answers a plain look and a claim, and isClaim tells them apart. Only a claim
// clears the reminder and asks for the new money.
void BonusData::ParseGetDailyRewardResult(const wire::GetDailyRewardResult& reply, bool isClaim) {
    if (reply.failed) return;
    isGetDailyReward = isClaim;
    hasContinuousReward = reply.has_continuous_reward;
    totalContinuousDays = reply.totalcontinuousdays;
    serverTime = reply.server_time;
    lastGetTime = reply.last_get_time;
    nextGetTime = reply.next_get_time;
    if (isGetDailyReward) {
        NREventManager::PushEvent(EVT_DAILY_REWARD_POINT_CLEAR);
        NRMsgFunc1::SendGetMyMoney();
    }
    NREventManager::PushEvent(EVT_DAILY_REWARD_RECEIVED);
}

void BonusData::ParseGetOnlineRewardListResult(const wire::GetOnlineRewardListResult& reply) {
    if (reply.failed) return;
    onlineTime = reply.online_time;
    onlineRewardResetTime = reply.time_to_reset;
    // An empty list leaves the former rewards in place, though both times above are already
    // renewed.
    if (reply.n_rewards > 0) {
        onlineRewards = collect(reply.rewards, reply.n_rewards, [](const wire::OnlineReward& reward) {
            return OnlineRewardInfo{reward.id, reward.status};
        });
    }
    if (!isInCity) NREventManager::PushEvent(EVT_ONLINE_REWARD_LIST);
}

void BonusData::ParseClaimOnlineRewardResult(const wire::ClaimOnlineRewardResult& reply) {
    // Other failure codes end without an event.
    if (reply.failed == 1 || reply.failed == 2) NREventManager::PushEvent(EVT_ONLINE_REWARD_CLAIM_FAILED);
    if (reply.failed) return;
    NREventManager::PushEvent(EVT_ONLINE_REWARD_CLAIMED);
}

void BonusData::ParseObtainLottoMessageResult(const wire::ObtainLottoMessageResult& reply) {
    // The count must be checked before the first message is read. Later messages are ignored.
    if (reply.failed || reply.n_lottoMsg == 0) return;
    const wire::LottoMessage& first = *reply.lottoMsg[0];
    lottoRewardText = first.reward_text;
    lottoRequireText = first.require_text;
    lottoTimeZone = first.time_zone;
}

void BonusData::ParseGetEmailVerifiedInfoResult(const wire::GetEmailVerifiedInfoResult& reply) {
    if (reply.failed) return;
    verifyAddGolds = reply.addGolds;
    verifyAuthenticated = reply.authenticated;
}

void BonusData::ParseGetEmailVerifiedRewardResult(const wire::GetEmailVerifiedRewardResult& reply) {
    if (!reply.failed) {
        doors::showVerify(false);
    }
    UIManager::ShowTipsOneBtn(tipFor(reply.failed, VERIFIED_REWARD_TIPS, "TIP_CENTER_OPERATE_FAIL"));
    // Asked for after a failure as well as after a success.
    protocol().getCurrentCityData(nullptr);
}

void BonusData::ParseAuthenticateAccountResult(const wire::AuthenticateAccountResult& reply) {
    // Such a reply gives no tip, whatever its result.
    if (reply.forSecurity == 1) return;
    if (const char* tip = tipFor(reply.failed, AUTHENTICATION_TIPS, nullptr)) UIManager::ShowTipsOneBtn(tip);
}

void BonusData::ParseGetUserTasksResult(const wire::GetUserTasksResult& reply) {
    // A failed reply drops the click, so that a later one does not open the window on its account.
    if (reply.failed) isClickActivity = false;
    if (reply.failed) return;
    lootCount = reply.loot_count;
    signForLootReward = reply.sign_for_loot_reward;
    tavernTaskCount = reply.tavern_task_count;
    signForTavernTaskReward = reply.sign_for_tavern_task_reward;
    if (isClickActivity) UIManager::PushUI(_UI_DAILY_TASK_ACTIVITY);
}

void BonusData::ParseGetNationWarMercenaryStatusResult(const wire::GetNationWarMercenaryStatusResult& reply) {
    if (reply.failed == 1) UIManager::ShowTips(GENERAL_REFUSAL);
    if (reply.failed) return;
    maxMercenaryNum = reply.total_mercenary;
    availableMercenary = reply.available_mercenary;
    attackCityInfos =
        collect(reply.city_mercenary_info, reply.n_city_mercenary_info, [](const wire::CityMercenary& city) {
            return AttackCityInfo{city.city_id, city.current_mercenary_num, city.status, city.nation};
        });
    // Without a pool in the reply the old sum stays, including what ParseHireArmyResult has added
    // to it.
    if (reply.has_mercenary_pool) mercenaryPool = reply.mercenary_pool;
    oneMercenaryCost = NRGlobalConfig::GetConfigValue("mercenary_cost");
    // The window opens only after the figures and the cost are in place. A mere refresh has
    // isPushUI off and is announced by the event alone.
    if (isPushUI) UIManager::PushUI(_UI_COMMAND_ROOM);
    NREventManager::PushEvent(EVT_MERCENARY_STATUS_RECEIVED);
}

// For the command room at sea. In port the war's entrance screen asks, and tells the answer itself.
void BonusData::ParseHireArmyResult(const wire::HireArmyResult& reply) {
    if (!hero().atSea) return;
    if (reply.failed) {
        UIManager::ShowTips(tipFor(reply.failed, HIRE_ARMY_REFUSALS, GENERAL_REFUSAL));
    } else {
        // On overflow the builtin has already stored a wrapped sum, so the pool is set to the
        // largest value: INT64_MAX - 5 plus 10 stays at INT64_MAX.
        if (__builtin_add_overflow(mercenaryPool, reply.consume_coins, &mercenaryPool))
            mercenaryPool = INT64_MAX;
        UIManager::ShowTips("TIP_COUNTRY_WAR_INVEST_SUCCESS", limitedInt(double(reply.obtain_score)));
    }
    NRMsgFunc1::SendGetMyMoney();
    // Must be off before the status answer arrives, or it would push the command room once more.
    // Money and status are fetched after a refusal too.
    isPushUI = false;
    NRMsgFunc1::SendGetNationWarMercenaryStatus(hero().nation, silently({}));
}

void BonusData::ParseSendMercenaryResult(const wire::SendMercenaryResult& reply) {
    UIManager::ShowTips(tipFor(reply.failed, SEND_MERCENARY_TIPS, GENERAL_REFUSAL));
}

void BonusData::ParseRecoverMercenaryResult(const wire::RecoverMercenaryResult& reply) {
    // Only a success can have changed the money, but the tip is shown either way.
    if (!reply.failed) NRMsgFunc1::SendGetMyMoney();
    UIManager::ShowTips(tipFor(reply.failed, RECOVER_MERCENARY_TIPS, GENERAL_REFUSAL));
}
