// The player's tasks, one of each kind, and what they have paid out. Trackers and pop-ups share the task
// records with this model, so one that a reply replaces stays good for whoever still shows it.
#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "data/models/global_data.h"
#include "data/things.h"
#include "net/proto/message.h"

enum class NR_TASK_NOTICE_TYPE : int { none = 0, secondary, main, companion, side };

// `over` is also a side task that has run out of time.
enum class TaskStatus : int { none = 0, ongoing, rewardWaiting, over };

struct TaskDetailModel {
    NR_TASK_NOTICE_TYPE noticeType = NR_TASK_NOTICE_TYPE::none;
    TaskStatus status = TaskStatus::ongoing;
    int taskId = 0;
    bool isPlayerChoseTask = false;

    bool completedAllTasks = false;  // main task: the story is at its end
    int protoId = 0;                 // companion task: whose it is

    // Side task.
    int taskCoreId = 0;  // its row in the side tasks' table
    int npcIndex = 0;    // which of that row's targets
    int targetCity = 0;
    int64_t surplusTime = 0;  // seconds
    std::string targetText;

    // Both go by the other fields.
    void SetTaskStatus(int serverStatus);
    void SetTaskTarget();
};

// What the player has just been given.
struct Present {
    int64_t coins = 0, golds = 0, sailorCoins = 0;
    std::vector<ThingAmount> items;

    bool isEmpty() const { return coins <= 0 && golds <= 0 && sailorCoins <= 0 && items.empty(); }
};

// Who waits for the end of the window that shows it. Each has an event of its own.
namespace present_origin {
inline constexpr const char *CITY = "mainLayer", *QUEST_BOOK = "taskLayer", *REWARD_POPUP = "TaskNotice",
                            *TAVERN = "tavernLayer";
}

enum class PresentKind : int { guideTask = 1, mainTask = 2, sideTask = 4, dailyTask = 5 };

class TaskDetailsData : public GlobalData, public SingletonPtr2<TaskDetailsData> {
public:
    using Task = std::shared_ptr<TaskDetailModel>;

    std::vector<Task> currentTasks;  // whose reward is waiting
    bool userTasksReceived = false;
    int lastRewardedSecondaryTaskId = 0;

    // The last reward of a main task, and the totals after it.
    int64_t addRewardExp = 0, addRewardFame = 0;
    int64_t exp = 0, fame = 0;

    // The last present, until the window that shows it takes it.
    std::vector<ThingAmount> preTaskItems;
    int64_t addCoinNums = 0, addGoldsNums = 0, addSailorCoin = 0;
    bool isMainLayer = false;   // the city is on show
    bool isGuardIndex = false;  // the guard has spoken of it already

    TaskDetailsData();

    Task GetTaskDetailByTaskType(NR_TASK_NOTICE_TYPE kind) const;  // null when there is none
    void SetTaskDetailByTaskType(NR_TASK_NOTICE_TYPE kind, Task task);

    void keepPresent(Present present);                                 // in place of all of the last one
    void openKeptPresent(const char* origin, PresentKind kind) const;  // in the next tick
    void openPresent(Present present, const char* origin, PresentKind kind);

    void ParseTaskDataByUserResult(const wire::GetUserTasksResult& reply);
    void ParseTaskDataByHandleResult(const wire::HandleTaskResult& reply);
    void ParseTaskDataByMainRewardResult(const wire::GetMainTaskRewardResult& reply);
    void ParseTaskDataBySecondaryResult(const wire::GetSecondaryTaskRewardResult& reply);
    void ParseTaskDataByCompleteSecondaryResult(const wire::CompleteSecondaryTaskResult& reply);
    void ParseAccountDataByHandTaskResult(const wire::UnlockCompanyResult& reply);
    void ParseNpcPresentGetPretaskItemsResult(const wire::GetPretaskItemsResult& reply);

    void OnLogoutClear() override { isMainLayer = isGuardIndex = false; }

private:
    Task secondaryTask, mainTask, companionTask, sideTask;
    int sendNum = 0;  // task lists received

    static Task TaskDetailsData::*slotOf(NR_TASK_NOTICE_TYPE kind);
    TaskDetailModel& secondary();
    void rewardTaken(NR_TASK_NOTICE_TYPE kind);
};
