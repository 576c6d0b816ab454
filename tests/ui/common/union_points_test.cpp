#include "ui/common/progress/union_points.h"

#include "data/models/union.h"
#include "data/static/records/windows.h"
#include "support/screen_test.h"
#include "support/test_tables.h"

namespace {

using UnionPointsTest = ScreenTest;

TEST_F(UnionPointsTest, ShowsTheLastGainOfItsKindAndGoes) {
    UnionData& unions = UnionData::getInstance();
    unions.tradeDetail = {.titlePoint = 900, .sellItemScore = 11, .handleTaskTradeScore = 22};
    unions.battleDetail = {.handleTaskBattleSocre = 33, .endFightBattleSocre = 44};
    for (const auto& [kind, shown] :
        {std::pair("1", "+11"), {"2", "+22"}, {"3", "+33"}, {"4", "+44"}, {"5", ""}}) {
        openWindow(_UI_LEVEL_UP_ACTION, kind);
        seconds(0.6);
        EXPECT_EQ(text("label_exp_num"), shown);
        shot(std::string("union_points_") + kind);
        seconds(1);
        EXPECT_FALSE(UIManager::GetUIInst(_UI_LEVEL_UP_ACTION));
    }
}

TEST_F(UnionPointsTest, GoesWithoutItsAnimationsToo) {
    clearRows<SDUIAnim>();
    openWindow(_UI_LEVEL_UP_ACTION, "1");
    seconds(0.5);
    EXPECT_FALSE(UIManager::GetUIInst(_UI_LEVEL_UP_ACTION));
}

}  // namespace
