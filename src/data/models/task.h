// The player's tasks, one of each kind. Trackers and pop-ups share the task records with this model, so one
// that a reply replaces stays good for whoever still shows it.
#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "core/events.h"
#include "data/models/global_data.h"

namespace wire {
struct CompleteSecondaryTaskResult;
struct GetMainTaskRewardResult;
struct GetSecondaryTaskRewardResult;
struct GetUserTasksResult;
struct HandleTaskResult;
}  // namespace wire

inline constexpr Event<> EVT_TASK_DATA_CHANGED{"EVT_TASK_DATA_CHANGED"};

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
    int completeCity = 0;     // which pays the reward
    int completeAmount = 0;   // of what the target asks for
    int64_t surplusTime = 0;  // in seconds, when the server told it
    double endTime = 0;       // AppHelper::time() at which that is over
    std::string targetText;

    // Both go by the other fields.
    void SetTaskStatus(int serverStatus);
    void SetTaskTarget();
};

class TaskDetailsData : public PlayerData<TaskDetailsData> {
public:
    using Task = std::shared_ptr<TaskDetailModel>;

    std::vector<Task> currentTasks;  // whose reward is waiting
    bool userTasksReceived = false;

    TaskDetailsData();

    Task GetTaskDetailByTaskType(NR_TASK_NOTICE_TYPE kind) const;  // null when there is none
    void SetTaskDetailByTaskType(NR_TASK_NOTICE_TYPE kind, Task task);

    void ParseTaskDataByUserResult(const wire::GetUserTasksResult& reply);
    void ParseTaskDataByHandleResult(const wire::HandleTaskResult& reply);
    void ParseTaskDataByMainRewardResult(const wire::GetMainTaskRewardResult& reply);
    void ParseTaskDataBySecondaryResult(const wire::GetSecondaryTaskRewardResult& reply);
    void ParseTaskDataByCompleteSecondaryResult(const wire::CompleteSecondaryTaskResult& reply);

private:
    Task secondaryTask, mainTask, companionTask, sideTask;
    int sendNum = 0;  // task lists received

    static Task TaskDetailsData::*slotOf(NR_TASK_NOTICE_TYPE kind);
    TaskDetailModel& secondary();
    void rewardTaken(NR_TASK_NOTICE_TYPE kind);
};
