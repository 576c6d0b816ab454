// What the quest book knows, without a widget: the server's list of tasks, the entries that follow from it,
// and the clocks that run in it.
#pragma once
#include <string>
#include <vector>

#include "net/proto/message.h"

namespace wire {
struct CompanionTaskDefine;
struct GetPrayResult;
struct GetUserTasksResult;
}  // namespace wire

enum class TaskCategory { main, companion, guide, side, event };
enum class TaskGroup { main, guide, sideAndCompanion, events };
enum class EventKind { none, robbery, bountyBoard, pirateSiege, siegeBoss, prayer };

// Where the book opens.
enum class QuestTab { remembered, siegeBoss, guide, main, side, companion };

// Its place among all entries is its position, which the book remembers.
struct TaskEntry {
    TaskCategory category = TaskCategory::event;
    int value = 0;  // the task's id, a chapter, or an EventKind
    std::string label;
    bool needsAttention = false;

    TaskGroup group() const;
};

// One of the two things to be done ten times a day.
struct DailyTask {
    static constexpr int GOAL = 10;

    int count = 0;
    bool isRewarded = false;

    bool isReached() const { return count >= GOAL; }
};

class QuestLog {
public:
    static constexpr int NOWHERE = -1;

    explicit QuestLog(const wire::GetUserTasksResult& reply);

    const wire::GetUserTasksResult& tasks() const { return *held; }

    // The current main task comes first, then the chapters behind the player, the newest first.
    std::vector<TaskEntry> entries(bool canDeliver = false) const;
    std::vector<int> mainTaskList() const;
    int positionOf(QuestTab tab) const;  // NOWHERE when there is no such entry

    const wire::CompanionTaskDefine* lastCompanionTask() const;
    DailyTask dailyTask(EventKind kind) const;
    int guideTaskId() const;  // closingGuideTask() when none is left

    void setGuideTask(int id, bool isDone);
    void prayed(const wire::GetPrayResult& prayer);

    // The clocks. The first two give the time that is left.
    int64_t passSideTaskSecond();
    int64_t passDailySecond();
    void passSiegeSecond();
    bool passPrayerSecond();  // true once, when the player may pray again

    bool isPrayReady() const { return prayReady; }

private:
    wire::Owned<wire::GetUserTasksResult> held;
    bool prayReady;

    TaskEntry mainEntry(int taskId) const;
    TaskEntry guideEntry() const;
    TaskEntry sideEntry(bool canDeliver) const;
    TaskEntry eventEntry(EventKind kind) const;
};
