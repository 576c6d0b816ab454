/*
 * Checks the window that shows points just gained: its number comes from the last details stored
 * in UnionData, and it closes by itself. A gain that arrives under the loading window is kept
 * until that closes.
 */
#include "ui/common/progress/union_points.h"

#include "data/models/union.h"
#include "data/static/records/windows.h"
#include "support/screen_test.h"
#include "support/test_tables.h"

namespace {

using UnionPointsTest = ScreenTest;

TEST_F(UnionPointsTest, ShowsTheLastGainOfItsKindAndGoes) {
    UnionData& unions = UnionData::getInstance();
    // Each kind of gain has a score of its own, so a mix-up shows; 900 belongs to none of them.
    unions.tradeDetail = {.titlePoint = 900, .sellItemScore = 11, .handleTaskTradeScore = 22};
    unions.battleDetail = {.handleTaskBattleSocre = 33, .endFightBattleSocre = 44};
    // Only the first entry spells out std::pair; it sets the type for the braced ones.
    for (const auto& [gain, shown] : {std::pair(UnionGain::bySale, "+11"), {UnionGain::byTradeTask, "+22"},
             {UnionGain::byBattleTask, "+33"}, {UnionGain::byFight, "+44"}}) {
        ui::showUnionGain(gain);
        seconds(0.6);
        EXPECT_EQ(text("label_exp_num"), shown);
        shot("union_points_" + std::to_string(int(gain)));
        seconds(2);
        EXPECT_FALSE(UIManager::GetUIInst(_UI_LEVEL_UP_ACTION));
    }
}

TEST_F(UnionPointsTest, AGainWaitsForTheLoadingWindow) {
    UIManager::OpenIGLoading();
    ui::showUnionGain(UnionGain::bySale);
    // Longer than the 2.6 seconds in which a shown gain comes and goes, so this one must have
    // waited.
    seconds(3);
    EXPECT_FALSE(sees("label_exp_num"));
    UIManager::CloseIGLoading();
    seconds(0.6);
    EXPECT_TRUE(sees("label_exp_num"));
}

TEST_F(UnionPointsTest, GoesWithoutItsAnimationsToo) {
    // With no animation rows, no animation's end can close the window, yet it must not stay.
    clearRows<SDUIAnim>();
    openWindow(_UI_LEVEL_UP_ACTION);
    seconds(0.5);
    EXPECT_FALSE(UIManager::GetUIInst(_UI_LEVEL_UP_ACTION));
}

}  // namespace
