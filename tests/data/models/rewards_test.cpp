/*
 * Checks when an event is shown, which race reward fits a level and rank, and how replies open and
 * close a racing run. Status replies go through the server into the shared calendar, while the
 * reward lookups are static and read the table that the test has just filled.
 */
#include "wire/rewards.h"

#include "data/models/activity_event.h"
#include "data/static/records/activities.h"
#include "model_test.h"
#include "net/protocol.h"
#include "wire/racing.h"

namespace {

struct RewardsTest : GameTest {
    ActivityEventData& calendar = ActivityEventData::getInstance();
};

TEST_F(RewardsTest, AnEventIsShownShortlyBeforeAndAfterItRuns) {
    tableHolds<SDActivityAll>({{.event_loop = 3600}});
    EXPECT_TRUE(calendar.GetIsShowEvent(1));
    // Status, seconds until the opening, and whether the event shows. The preview begins at 60
    // seconds, so 61 is too early. With 3500 left of a loop of 3600, 100 have passed, which
    // extend_time still covers.
    const std::tuple<int, int, bool> cases[] = {
        {0, 60, true}, {0, 61, false}, {0, 3500, true}, {1, 500, true}};
    for (const auto& [status, wait, shown] : cases) {
        push<wire::GetEventStatusResult>(
            R"({"events": [{"event_id": 1, "preview_time": 60, "extend_time": 100, "event_status": )" +
            std::to_string(status) + R"(, "time_to_open": )" + std::to_string(wait) + "}]}");
        EXPECT_EQ(calendar.GetIsShowEvent(1), shown) << wait;
        EXPECT_EQ(calendar.GetIsHavingEvent(1), status > 0);
    }
}

TEST_F(RewardsTest, TheLastRaceRewardThatFitsWins) {
    tableHolds<SDSailRacingReward>({
        {.level_start = 1, .level_end = 20, .ranking = 1, .list_type = 1},
        {.level_start = 20, .level_end = 60, .ranking = 2, .list_type = 2},
        {.level_start = 1, .level_end = 20, .ranking = 2, .list_type = 1},
    });
    EXPECT_EQ(ActivityEventData::GetRacingRewardIdByLevel(19, 2), 3);
    // Level 20 ends row 3 and begins row 2, and row 2 is taken. Level 61 lies outside every row
    // and gets id 1.
    EXPECT_EQ(ActivityEventData::GetRacingRewardIdByLevel(20, 2), 2);
    EXPECT_EQ(ActivityEventData::GetRacingRewardIdByLevel(61, 2), 1);
    EXPECT_EQ(ActivityEventData::GetRacingRewardIdByRankLevelType(1, 2), 3);
    EXPECT_EQ(ActivityEventData::GetRewardNum(0, 5, 7), 5);
    EXPECT_EQ(ActivityEventData::GetRewardImagePath(0, 5, 7), "res/items_icon_256/items_10001.png");
}

TEST_F(RewardsTest, ARunLastsFromItsStartToItsEnd) {
    push<wire::GetRacingStatusResult>(R"({"in_event": 1, "use_time": 90})");
    // A refused end leaves the run open. The start that follows must reset the 90 seconds used so
    // far.
    push<wire::EndRacingEventResult>(R"({"failed": 1})");
    EXPECT_TRUE(calendar.isInEvent);
    push<wire::StartRacingEventResult>();
    EXPECT_EQ(calendar.racingUseTime, 0);
    push<wire::EndRacingEventResult>(R"({"use_time": 125})");
    EXPECT_FALSE(calendar.isInEvent);
}

}  // namespace
