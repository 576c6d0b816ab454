/*
 * Checks the plain rules behind the reward screens, which turn streaks, times and reward records
 * into ticks, texts and lists of things without opening a screen.
 */
#include "ui/screens/rewards/reward_rules.h"

#include <climits>

#include "data/static/records/activities.h"
#include "support/game_test.h"

namespace {

using RewardRules = GameTest;

TEST_F(RewardRules, TheStreakMarksDaysAndTheCountdownShortens) {
    // A streak includes today, so one day less is taken, kept between 0 and 30. INT_MIN is there
    // because subtracting before the limit is applied would overflow.
    for (const auto& [streak, taken] :
        {std::pair{INT_MIN, 0}, {1, 0}, {8, 7}, {30, 29}, {31, 30}, {INT_MAX, 30}})
        EXPECT_EQ(takenDaysOf(streak), taken) << streak;
    // Beyond 24 hours whole days are dropped: 90061 seconds are 25:01:01 and read 01:01:01.
    for (const auto& [seconds, text] : {std::pair{90061, "01:01:01"}, {86400, "24:00:00"}, {3600, "01:00:00"},
             {3599, "59:59"}, {60, "01:00"}, {59, "59"}, {1, "01"}})
        EXPECT_EQ(signInCountdownText(seconds), text);
}

// The table's rewards are for 5, 15 and 30 minutes.
TEST_F(RewardRules, OnlyTheFirstOpenRewardForTimeOnlineIsDue) {
    // At 900 seconds the second reward's time has come, yet the first is due while its status is
    // 0. A list whose length differs from the table's three rows gives 0.
    const struct {
        OnlineRewards list;
        int next;
    } cases[] = {
        {{299, 0, {0, 0, 0}}, 0},
        {{300, 0, {0, 0, 0}}, 1},
        {{900, 0, {0, 0, 0}}, 1},
        {{900, 0, {2, 0, 0}}, 2},
        {{900, 0, {-1, 0, 0}}, 2},
        {{9000, 0, {0, 0, 0, 0}}, 0},
        {{9000, 0, {}}, 0},
    };

    for (const auto& [list, next] : cases) EXPECT_EQ(list.nextToClaim(), next) << list.onlineSeconds;
}

TEST_F(RewardRules, ThingsFillTheSlotsInTheirOrder) {
    using enum ThingKind;
    // Coins come before gold, and gold before items. Further down, amounts of zero or less are
    // left out.
    EXPECT_EQ(GetEveryOnlineRewardType(SDOnlineReward{
                  .coins = 500, .golds = 20, .item_type_2 = 3, .item_id_2 = 21, .item_amount_2 = 3}),
        (std::vector<ThingAmount>{{special, 10002, 500}, {special, 10000, 20}, {item, 21, 3}}));
    EXPECT_EQ(thingsOf(RechargeRewardInfo{.item = {ship, 4, 1}, .sailorCoins = 2, .golds = -1}),
        (std::vector<ThingAmount>{{ship, 4, 1}, {special, 10001, 2}}));
    EXPECT_TRUE(thingsOf(RechargeRewardInfo{.item = {item, 5, 0}}).empty());
}

}  // namespace
