/*
 * Turns table rows and server replies into lists of things, and decides whether a reward is
 * waiting, claimable or claimed. Online rewards go by time spent online, recharge tiers by the
 * total recharged; in both, an earlier claimable reward bars the later ones. No state is kept here
 * beyond the fields of OnlineRewards, which the caller fills first.
 */
#include "ui/screens/rewards/reward_rules.h"

#include <algorithm>

#include "data/legacy/shop_data.h"
#include "data/static/records/activities.h"
#include "ui/framework/clocks.h"
#include "wire/rewards.h"

ThingAmount currencyAmount(CurrencyItem currency, int amount) {
    return {ThingKind::special, int(currency), amount};
}

std::vector<ThingAmount> presentOnes(std::vector<ThingAmount> things) {
    std::erase_if(things, [](const ThingAmount& thing) { return thing.id < 1 || thing.amount < 1; });
    return things;
}

std::optional<ThingAmount> rewardOfDay(int day) {
    const SDDailyReward* row = SDDailyReward::GetElementByIntId(day);
    if (!row) return std::nullopt;
    // The first filled column wins: an item hides coins, and coins hide tickets. A row with none
    // of them yields a premium amount of 0, not nullopt.
    if (row->items_id)
        return ThingAmount{ThingKind(tables().m_items[row->items_id].type), row->items_id, row->items_num};
    if (row->coins) return currencyAmount(CurrencyItem::silver, row->coins);
    return currencyAmount(CurrencyItem::premium, row->n_tickets);
}

int takenDaysOf(int streak) {
    // A streak of 5 gives 4 days taken. Zero or less gives 0, and anything above 31 stops at 30.
    return std::clamp(streak, 1, CALENDAR_DAYS + 1) - 1;
}

std::string signInCountdownText(int64_t seconds) {
    // Taking 1 off before the remainder and adding it back keeps a full day at 86400 instead of 0;
    // 90000 becomes 3600.
    const int64_t withinDay = seconds > 0 ? (seconds - 1) % ui::DAY + 1 : 0;
    if (withinDay >= ui::HOUR) return ui::clockText(withinDay);
    const std::string text = ui::minuteText(withinDay);
    // Below a minute the part up to the colon is cut off. Without a colon, npos + 1 wraps to 0 and
    // the text stays whole.
    return withinDay >= ui::MINUTE ? text : text.substr(text.find(':') + 1);
}

std::vector<int> OnlineRewards::numbers() const {
    std::vector<int> known;
    for (int number = 1; number <= std::ssize(statuses); ++number)
        if (SDOnlineReward::GetElementByIntId(number)) known.push_back(number);
    return known;
}

int64_t OnlineRewards::secondsLeft(int number) const {
    // Zero or negative once the time is reached: a row of 5 minutes after 200 seconds online
    // leaves 100.
    return SDOnlineReward::row(number).online_time * ui::MINUTE - onlineSeconds;
}

RewardState OnlineRewards::stateOf(int number) const {
    // A number outside the statuses counts as unclaimed and is judged by time alone.
    if (number >= 1 && number <= std::ssize(statuses) && statuses[number - 1] >= 1)
        return RewardState::claimed;
    return secondsLeft(number) > 0 ? RewardState::waiting : RewardState::claimable;
}

int OnlineRewards::nextToClaim() const {
    if (statuses.size() > size_t(SDOnlineReward::GetIntTable().size())) return 0;
    for (const int number : numbers())
        if (statuses[number - 1] == 0 && secondsLeft(number) <= 0) return number;
    return 0;
}

RechargeRewardInfo RechargeRewardInfo::from(const wire::RechargeReward& reward) {
    return {
        .id = reward.id,
        .requireRecharge = reward.require_recharge,
        .item = {ThingKind(reward.item_type), reward.item_id, reward.item_amount},
        .sailorCoins = reward.sailor_coins,
        .golds = reward.golds,
        .hasClaimed = reward.has_claimed == 1,
    };
}

RewardState stateOf(const RechargeRewardInfo& tier, int total) {
    if (tier.hasClaimed) return RewardState::claimed;
    return total < tier.requireRecharge ? RewardState::waiting : RewardState::claimable;
}

bool GetIsRightTurnToTakeRechargeReward(const std::vector<RechargeRewardInfo>& tiers, int total, int number) {
    // With tiers at 100, 300 and 500, the first claimed and a total of 400, just number 2 has its
    // turn. If nothing is claimable, no number has.
    const auto first = std::ranges::find_if(
        tiers, [total](const auto& tier) { return stateOf(tier, total) == RewardState::claimable; });
    return first != tiers.end() && first - tiers.begin() + 1 == number;
}

std::vector<ThingAmount> GetEveryOnlineRewardType(const SDOnlineReward& reward) {
    return presentOnes({
        currencyAmount(CurrencyItem::silver, reward.coins),
        currencyAmount(CurrencyItem::sailorCoins, reward.sailorcoins),
        currencyAmount(CurrencyItem::premium, reward.golds),
        {ThingKind(reward.item_type_1), reward.item_id_1, reward.item_amount_1},
        {ThingKind(reward.item_type_2), reward.item_id_2, reward.item_amount_2},
        {ThingKind(reward.item_type_3), reward.item_id_3, reward.item_amount_3},
    });
}

std::vector<ThingAmount> thingsOf(const RechargeRewardInfo& tier) {
    return presentOnes({
        tier.item,
        currencyAmount(CurrencyItem::sailorCoins, tier.sailorCoins),
        currencyAmount(CurrencyItem::premium, tier.golds),
    });
}
