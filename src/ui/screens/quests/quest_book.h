// The quest book: the player's tasks and the events on the left, the chosen one on the right. It lies over
// the city or the sea, which owns it until it closes; there is one at a time. Main thread only.
//
// QuestLog knows the entries, QuestEntryList shows them, TaskPage and the event panels are what stands on the
// right, BookRewards what follows a reward. This class asks the server and joins them.
#pragma once
#include <optional>

#include "ui/common/story/side_task_actions.h"
#include "ui/screens/quests/book_rewards.h"
#include "ui/screens/quests/entry_list.h"
#include "ui/screens/quests/quest_log.h"

namespace wire {
struct CompleteSecondaryTaskResult;
struct GetAttackPirateRankInfoResult;
struct GetDailyActivitiesRewardResult;
struct GetMainTaskRewardResult;
struct GetNpcScoreResult;
struct GetPrayResult;
struct GetPretaskItemsResult;
struct GetSecondaryTaskRewardResult;
struct GetUserTasksResult;
struct TaskDefine;
}  // namespace wire

class UITask : public UIBasicLayer {
public:
    static void openTaskLayer(QuestTab tab);  // an open book turns to that tab
    static bool isOpen();

    BookRewards rewards{*this, [this] { askForPretaskItems(); }};
    SideTaskActions sideTasks{*this, rewards, [this] { sideTaskChanged(); }};

private:
    static const ButtonTable<UITask> buttons;
    static const ReplyTable<UITask> replies;
    static const EventTable<UITask> events;
    static inline WeakPtr<UITask> m_taskLayer;

    std::optional<QuestLog> log;  // from the first good list of tasks on
    wire::Owned<wire::GetNpcScoreResult> npcScores;
    QuestTab openingTab = QuestTab::remembered;  // until the list has been built
    TaskEntry shown;
    QuestEntryList entryList;

    Widget* book() const;
    const wire::TaskDefine* sideTask() const;
    EventKind shownEvent() const;

    void onEnter() override;
    void onExit() override;
    void closeUITask();
    void dismiss();

    // The two pages.
    void flushLeftTaskButton();
    void toggleChapters();
    void chooseEntry(Widget& button);
    void flushTaskInfo(int position);
    void everySecondReflush();
    void showDeliverButton();

    // What the player asks for.
    void askForReward(Widget& button);
    void askForSideTaskReward();
    void hideRewardMarks();
    void askToDeliver();
    void sideTaskChanged();
    void attendSiege();
    void closeAndReloadCity();
    void askForPretaskItems();

    // What the server answers.
    void tasksTold(const wire::GetUserTasksResult& reply);
    void scoresTold(const wire::GetNpcScoreResult& reply);
    void mainTaskRewarded(const wire::GetMainTaskRewardResult& reply);
    void guideTaskRewarded(const wire::GetSecondaryTaskRewardResult& reply);
    void guideTaskChecked(const wire::CompleteSecondaryTaskResult& reply);
    void dailyTaskRewarded(const wire::GetDailyActivitiesRewardResult& reply);
    void rewardRefused(int code);
    void taskBegins(const wire::GetPretaskItemsResult& reply);
    void prayed(const wire::GetPrayResult& reply);
    void rankingTold(const wire::GetAttackPirateRankInfoResult& reply);
};
