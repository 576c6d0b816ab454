/*
 * Checks how a task reply becomes the quest book's entries and pages, without opening the book.
 * QuestLog turns the reply into one list in which each tab has a position, and the page functions
 * read that log to decide title, time, rewards and buttons. Table rows are put in place before a
 * log or page is built, because both draw on them.
 */
#include "ui/screens/quests/quest_log.h"

#include "data/legacy/shop_data.h"
#include "data/legacy/side_task.h"
#include "support/game_test.h"
#include "support/plain_screen.h"
#include "support/test_tables.h"
#include "support/wire_json.h"
#include "ui/screens/quests/task_page.h"
#include "wire/tasks.h"

namespace {

using RewardButton = TaskPage::RewardButton;

class QuestRules : public GameTest {
protected:
    static QuestLog logOf(const std::string& fields) {
        return QuestLog(*messageOf<wire::GetUserTasksResult>("{" + fields + "}"));
    }

    static std::vector<int> valuesOf(const QuestLog& log, TaskGroup group) {
        std::vector<int> values;
        for (const TaskEntry& entry : log.entries())
            if (entry.group() == group) values.push_back(entry.value);
        return values;
    }
};

TEST_F(QuestRules, ListsTheChaptersBehindTheMainTask) {
    tables().m_mainTasks.put(12, {.id = 12, .chapter_idx = 4});
    // Task 12 belongs to chapter 4, so chapters 3, 2 and 1 follow it. Once all tasks are
    // completed, 0 takes its place and chapter 4 joins the finished ones. An id without a table
    // row stands alone.
    const std::pair<const char*, std::vector<int>> cases[] = {
        {R"("mainTaskId": 12)", {12, 3, 2, 1}},
        {R"("mainTaskId": 12, "completedAllTasks": 1)", {0, 4, 3, 2, 1}},
        {R"("mainTaskId": -5)", {-5}},
        {R"("mainTaskId": 999)", {999}},
    };
    for (const auto& [fields, list] : cases)
        EXPECT_EQ(valuesOf(logOf(fields), TaskGroup::main), list) << fields;
}

TEST_F(QuestRules, NumbersAllEntriesInOneRun) {
    // Positions count through the whole list, not within a group. The companion tab leads to the
    // last companion task, 32, and the side tab to 7.
    const QuestLog full = logOf(
        R"("levelEnough": 1, "sideTask": {"taskId": 7}, "companionsTasks": [{"taskId": 31}, {"taskId": 32}])");
    EXPECT_EQ(valuesOf(full, TaskGroup::sideAndCompanion), (std::vector{7, 31, 32}));
    EXPECT_EQ(full.entries()[full.positionOf(QuestTab::side)].value, 7);
    EXPECT_EQ(full.entries()[full.positionOf(QuestTab::companion)].value, 32);
    EXPECT_EQ(full.entries()[full.positionOf(QuestTab::siegeBoss)].value, int(EventKind::siegeBoss));

    const QuestLog bare = logOf("");
    // Without a side task the group still holds one entry of value 0. Without levelEnough the
    // siege boss is not listed, so its tab has no position.
    EXPECT_EQ(valuesOf(bare, TaskGroup::sideAndCompanion), std::vector{0});
    EXPECT_EQ(valuesOf(bare, TaskGroup::events), (std::vector{1, 2, 5}));
    EXPECT_EQ(bare.positionOf(QuestTab::siegeBoss), QuestLog::NOWHERE);
}

TEST_F(QuestRules, TheSiegeChangesItsPhaseWhenItsTimeIsUp) {
    // The second is taken off first and the phase changes when nothing is left: 2 becomes 1, while
    // 1 becomes 0 and starts the other phase. Phase 1 lasts 172800 seconds (48 hours), phase 0
    // 432000 (120 hours). Zero and negative times change at once.
    const struct {
        int status, left, statusAfter, leftAfter;
    } cases[] = {{0, 2, 0, 1}, {0, 1, 1, 172800}, {1, 1, 0, 432000}, {1, 0, 0, 432000}, {0, -9, 1, 172800}};

    for (const auto& c : cases) {
        QuestLog log = logOf(
            "\"attackStatus\": " + std::to_string(c.status) + ", \"disToZero\": " + std::to_string(c.left));
        log.passSiegeSecond();
        EXPECT_EQ(log.tasks().attackStatus, c.statusAfter) << c.left;
        EXPECT_EQ(log.tasks().disToZero, c.leftAfter) << c.left;
    }
}

TEST_F(QuestRules, TheSideTasksButtonsFollowItsState) {
    // A finished task is paid in its completeCityId and refused elsewhere; a feeling of 300 does
    // not help when the reply names no city. Without surplusTime the task is over, so it can only
    // be given up, even if finished.
    const struct {
        const char* fields;
        RewardButton reward;
        bool canGiveUp;
    } cases[] = {
        {R"("cityId": 3, "sideTask": {"surplusTime": 9})", RewardButton::hidden, true},
        {R"("cityId": 3, "sideTask": {"surplusTime": 9, "taskStatus": 1, "completeCityId": 3})",
            RewardButton::offered, false},
        {R"("cityId": 3, "sideTask": {"surplusTime": 9, "taskStatus": 1, "completeCityId": 4})",
            RewardButton::refusing, false},
        {R"("bargirlfelling": 300, "sideTask": {"surplusTime": 9, "taskStatus": 1})", RewardButton::refusing,
            false},
        {R"("cityId": 3, "sideTask": {"taskStatus": 1, "taskCoreid": 1, "npcIndex": -4})",
            RewardButton::hidden, true},
        {"", RewardButton::hidden, false},
    };

    for (const auto& c : cases) {
        const TaskPage page = sideTaskPage(logOf(c.fields), 0, nullptr);
        EXPECT_EQ(page.rewardButton, c.reward) << c.fields;
        EXPECT_EQ(page.canGiveUp, c.canGiveUp) << c.fields;
    }
}

TEST_F(QuestRules, ASideTaskWithoutGoldPromisesSailorCoins) {
    tables().m_sideTaskNumbers.put(50, {.id = 50, .sailor_coins = 7, .bonus = 3});
    // The 7 sailor coins stand in the golds field; with hasBonus the 3 of the bonus take their
    // place, and inPlaceOfGolds names the other currency.
    EXPECT_EQ(sideTaskPage(logOf(R"("sideTask": {"taskCoreid": 50})"), 0, nullptr).rewards->golds, 7);
    const auto bonus =
        sideTaskPage(logOf(R"("sideTask": {"taskCoreid": 50, "hasBonus": 1})"), 0, nullptr).rewards;
    EXPECT_EQ(bonus->golds, 3);
    EXPECT_EQ(bonus->inPlaceOfGolds, CurrencyItem::premium);
}

TEST_F(QuestRules, ASideTaskThatIsNotHeldHasItsTimeLimitAndNoButtons) {
    showRealTexts();
    tables().m_sideTaskNumbers.put(50, {.id = 50, .task_time = 90});
    // The log holds task 1 but the page is asked for 2. The limit comes from the table, where 90
    // minutes read 1h 30m, not from the 9 seconds left.
    const TaskPage page = sideTaskPage(
        logOf(
            R"("cityId": 3, "sideTask": {"taskId": 1, "taskCoreid": 50, "taskStatus": 1, "surplusTime": 9})"),
        2, nullptr);
    EXPECT_EQ(page.timeLeft, "1h 30m");
    EXPECT_EQ(page.rewardButton, RewardButton::hidden);
    EXPECT_FALSE(page.canGiveUp);
}

TEST_F(QuestRules, WeighsThePlayerAgainstTheNpc) {
    // Twice the score gives 94 and half gives 5, so the two do not add up to 100. Three times the
    // score is certain. Scores of zero and a missing opponent count as a sure win.
    const std::pair<std::string, int> cases[] = {{"[10, 10]", 50}, {"[20, 10]", 94}, {"[10, 20]", 5},
        {"[10, 30]", 0}, {"[30, 10]", 100}, {"[0, 0]", 100}, {"[10]", 100}};
    for (const auto& [scores, chance] : cases) {
        const auto reply = messageOf<wire::GetNpcScoreResult>(
            "{\"lowScores\": " + scores + ", \"HigheScores\": " + scores + "}");
        EXPECT_EQ(winPercentage(&*reply, 1), chance) << scores;
    }
}

TEST_F(QuestRules, AShipIsNotHandedOverAtSea) {
    tables().m_mainTasks.put(12, {.id = 12, .rewards = {.items = {{int(ThingKind::ship), 1, 1}}}});
    const QuestLog log = logOf(R"("mainTaskId": 12, "mainTaskStatus": 1)");
    EXPECT_EQ(mainTaskPage(log).rewardButton, RewardButton::offered);
    // Only the scene changes; the log stays the same, so the page has to look at the scene each
    // time it is built.
    PlainScreen::at(SCENE_TAG::sea);
    EXPECT_EQ(mainTaskPage(log).rewardButton, RewardButton::refusing);
}

TEST_F(QuestRules, AGuideTaskOutOfRangeShowsTheClosingWords) {
    // Status 1 would offer a reward, but outside the range there is no task left to pay for.
    for (const char* id : {"0", "4", "99"}) {
        const QuestLog log = logOf(std::string(R"("secondary_task_status": 1, "secondary_task_id": )") + id);
        const TaskPage page = guideTaskPage(log);
        EXPECT_EQ(log.entries()[log.positionOf(QuestTab::guide)].label, "TIP_GUIDETASK_TITLE_4") << id;
        EXPECT_EQ(page.title, "TIP_GUIDETASK_TITLE_4");
        EXPECT_EQ(page.rewardButton, RewardButton::hidden);
    }
}

}  // namespace
