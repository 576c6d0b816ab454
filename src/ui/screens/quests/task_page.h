// The right-hand page of the quest book for one task. What stands on it is said here, without a widget;
// showTaskPage writes it into the book's view.
#pragma once
#include <array>
#include <optional>
#include <string>
#include <vector>

#include "data/things.h"
#include "ui/screens/quests/quest_log.h"

class Widget;

struct TaskPage {
    enum class Icon { none, fight, delivery, story };
    enum class Progress { running, timedOut, done };                // colours the target and the time
    enum class RewardButton { hidden, offered, refusing, locked };  // the last two are dim

    struct Rewards {
        int64_t coins = 0, golds = 0;
        int exp = 0, fame = 0;
        int forceId = 0, forceAffect = 0;
        std::optional<CurrencyItem> inPlaceOfGolds = {};  // its picture
        std::optional<int> sailorCoins = {};
        std::array<ThingAmount, 2> items = {};  // id 0 is none
    };

    // A row without a value is left out.
    std::string title;
    Icon icon = Icon::none;
    std::optional<int> winChance = {};
    std::string target = "";
    std::optional<std::string> timeLeft = {};
    const char* timeCaption = "TIP_PUP_REMAINING_TIME";
    std::optional<Rewards> rewards = {};
    std::vector<std::string> paragraphs = {};

    Progress progress = Progress::running;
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

std::string timeLeftText(int64_t seconds);

void showTaskPage(Widget* book, const TaskPage& page);
void hideTaskPage(Widget* book);  // and its buttons
