// The right-hand page of the quest book for one task. What stands on it is said here, without a widget;
// showTaskPage writes it into the book's view.
#pragma once
#include <optional>
#include <string>
#include <vector>

#include "ui/common/story/side_task_texts.h"
#include "ui/screens/quests/quest_log.h"

namespace wire {
struct CompanionTaskDefine;
struct GetNpcScoreResult;
}  // namespace wire

class Widget;

struct TaskPage {
    enum class Icon { none, fight, delivery, story };
    enum class RewardButton { hidden, offered, refusing };  // the last is dim, and tells why

    // A row without a value is left out.
    std::string title;
    Icon icon = Icon::none;
    std::optional<int> winChance = {};
    std::string target = "";
    std::optional<std::string> timeLeft = {};
    const char* timeCaption = "TIP_PUP_REMAINING_TIME";
    std::optional<TaskRewards> rewards = {};
    std::vector<std::string> paragraphs = {};

    TaskStage stage = TaskStage::underWay;
    RewardButton rewardButton = RewardButton::hidden;
    bool rewardShines = false;  // in place of the button's dot
    bool canGiveUp = false;
};

TaskPage mainTaskPage(const QuestLog& log);
TaskPage chapterPage(int chapter);
TaskPage companionTaskPage(const wire::CompanionTaskDefine& task);
TaskPage guideTaskPage(const QuestLog& log);
TaskPage noSideTaskPage();
TaskPage dailyTaskPage(const QuestLog& log, EventKind kind);

// Another task than the one that the player holds has its time limit in place of progress and clock.
TaskPage sideTaskPage(const QuestLog& log, int taskId, const wire::GetNpcScoreResult* scores);

void showTaskRewards(Widget* row, const TaskRewards& rewards);  // in a "panel_reward" of the book
void showTaskPage(Widget* book, const TaskPage& page);
void hideTaskPage(Widget* book);  // and its buttons
