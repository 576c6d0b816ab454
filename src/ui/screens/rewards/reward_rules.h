// What the rewards for signing in, for time online and for recharges consist of, and whose turn it is.
#pragma once
#include <optional>
#include <string>
#include <vector>

#include "core/things.h"

namespace wire {
struct RechargeReward;
}

struct SDOnlineReward;

inline constexpr int CALENDAR_DAYS = 30;

std::optional<ThingAmount> rewardOfDay(int day);   // from 1; none for a day that the table lacks
int takenDaysOf(int streak);                       // the server's streak counts the current day too
std::string signInCountdownText(int64_t seconds);  // 01:00:00, 59:59, 59: within a day

enum class RewardState { waiting, claimable, claimed };

// The rewards for time online. Their numbers count from 1, and are the ids of their rows.
struct OnlineRewards {
    int onlineSeconds = 0;
    int onlineResetCountdown = 0;
    std::vector<int> statuses;  // the server's: 0 is open, from 1 on claimed

    std::vector<int> numbers() const;  // of those that have a row
    int64_t secondsLeft(int number) const;
    RewardState stateOf(int number) const;

    // The first one that is reached and open, else 0. Also 0 while the server lists more than the table has.
    int nextToClaim() const;

    bool GetIsRightTurnToTakeOnlineReward(int number) const { return number > 0 && number == nextToClaim(); }
};

struct RechargeRewardInfo {
    int id = 0;
    int requireRecharge = 0;
    ThingAmount item;
    int sailorCoins = 0, golds = 0;
    bool hasClaimed = false;

    static RechargeRewardInfo from(const wire::RechargeReward& reward);
};

// The tiers of a recharge list are numbered by their places, from 1.
RewardState stateOf(const RechargeRewardInfo& tier, int total);
bool GetIsRightTurnToTakeRechargeReward(const std::vector<RechargeRewardInfo>& tiers, int total, int number);

// The things of a reward, in the order of their slots.
std::vector<ThingAmount> GetEveryOnlineRewardType(const SDOnlineReward& reward);
std::vector<ThingAmount> thingsOf(const RechargeRewardInfo& tier);
std::vector<ThingAmount> presentOnes(std::vector<ThingAmount> things);  // those with an id and an amount
ThingAmount currencyAmount(CurrencyItem currency, int amount);
