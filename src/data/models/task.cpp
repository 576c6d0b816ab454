/*
 * Keeps one task record for each kind in step with the server's replies, and words the target of a
 * side task. A task list builds new main, side and companion records, while the secondary record
 * is changed in place. The server's status number passes through SetTaskStatus, which depends on
 * other fields of the record, so these have to be filled first. currentTasks shares the records
 * whose reward is waiting, and the reward replies take them out again by kind.
 */
#include "data/models/task.h"

#include <algorithm>

#include "core/app_helper.h"
#include "core/events.h"
#include "core/util/strings.h"
#include "core/util/thousands.h"
#include "data/legacy/shop_data.h"
#include "data/legacy/side_task.h"
#include "data/models/reading.h"
#include "data/static/localization.h"
#include "data/sums.h"
#include "wire/shared.h"
#include "wire/tasks.h"
#include "wire/tavern.h"

namespace {

using Kind = NR_TASK_NOTICE_TYPE;
using Task = TaskDetailsData::Task;

// A task's status as the server numbers it.
constexpr int TAKEN = 0, COMPLETED = 1, CLOSED = 2;

std::string sentence(const char* key, std::initializer_list<std::pair<const char*, std::string>> blanks) {
    std::string text = Localization::GetLocalDesc(key);
    // Each replacement works on the result of the one before, so a placeholder inside an inserted
    // value would be filled by a later pair.
    for (const auto& [placeholder, value] : blanks) text = StrUtils::ReplaceString(text, value, placeholder);
    return text;
}

// "3", and "1/3" after the first.
std::string progress(int done, int wanted) {
    return (done > 0 ? inThousands(done) + "/" : "") + inThousands(wanted);
}

std::string fightTarget(const SideTaskTarget& target, int cityId, int done) {
    return sentence("TIP_PUP_FINISH_NPC", {
                                              {"[num]", progress(done, target.fleets)},
                                              {"[npc]", tables().m_battleNpc[target.npcId].name},
                                              {"[zone]", tables().m_zoneName[target.zoneId].name},
                                              {"[city]", tables().m_cities[cityId].name},
                                          });
}

std::string deliveryTarget(const SideTaskTarget& target, int cityId, int done) {
    return sentence("TIP_PUP_FINISH_GOODS", {
                                                {"[num]", progress(done, target.goodsAmount)},
                                                {"[good]", tables().m_goods[target.goodsId].name},
                                                {"[city]", tables().m_cities[cityId].name},
                                            });
}

// The pointer is const, not the record, so callers can go on filling it. Until they set a status
// it is ongoing, the default.
Task newTask(Kind kind, int taskId) {
    const Task task = std::make_shared<TaskDetailModel>();
    task->noticeType = kind;
    task->taskId = taskId;
    return task;
}

Task newMainTask(const wire::GetUserTasksResult& reply) {
    const Task task = newTask(Kind::main, reply.mainTaskId);
    // Has to precede SetTaskStatus: a completed last task of the story must come out as none, not
    // as a reward that is waiting.
    task->completedAllTasks = reply.completedAllTasks == 1;
    task->isPlayerChoseTask = true;
    task->SetTaskStatus(reply.mainTaskStatus);
    return task;
}

Task newSideTask(const wire::TaskDefine* told) {
    // No side task in the reply means a null slot, which GetTaskDetailByTaskType hands on as null.
    if (!told) return nullptr;
    const Task task = newTask(Kind::side, told->taskId);
    task->taskCoreId = told->taskCoreid;
    task->npcIndex = told->npcIndex;
    task->targetCity = told->targetCity;
    task->completeCity = told->completeCityId;
    task->completeAmount = told->completeAmount;
    task->surplusTime = told->surplusTime;
    // Turns a duration into a moment on the AppHelper clock: 600 seconds left at time 1000 end at
    // 1600.
    task->endTime = AppHelper::time() + double(told->surplusTime);
    // Needs surplusTime: left at its default of 0, a running task would come out as over.
    // SetTaskTarget likewise needs the ids, the city and the amount set above.
    task->SetTaskStatus(told->taskStatus);
    task->SetTaskTarget();
    return task;
}

Task newCompanionTask(const wire::GetUserTasksResult& reply) {
    if (reply.n_companionsTasks == 0) return nullptr;
    // Of several companion tasks only the last is kept. The check for zero above keeps the index
    // from going below 0.
    const wire::CompanionTaskDefine& last = *reply.companionsTasks[reply.n_companionsTasks - 1];
    const Task task = newTask(Kind::companion, last.taskId);
    // No status is read for this kind, so it stays ongoing.
    task->protoId = last.protoId;
    return task;
}

}  // namespace

// The first matching case wins. A side task with status 1 but no time left becomes over, not
// rewardWaiting; a main task with status 1 becomes none once the story has ended; numbers outside
// 0 to 2, such as -1 or 3, also give none. Time is judged by surplusTime as the server told it,
// not by the clock, so a record does not become over by itself.
void TaskDetailModel::SetTaskStatus(int serverStatus) {
    const bool outOfTime = noticeType == Kind::side && surplusTime <= 0;
    const bool storyEnded = noticeType == Kind::main && completedAllTasks;
    if (serverStatus < TAKEN || serverStatus > CLOSED)
        status = TaskStatus::none;
    else if (serverStatus == CLOSED || outOfTime)
        status = TaskStatus::over;
    else if (serverStatus == TAKEN)
        status = TaskStatus::ongoing;
    else
        status = storyEnded ? TaskStatus::none : TaskStatus::rewardWaiting;
}

void TaskDetailModel::SetTaskTarget() {
    // Cleared first, so that a target which is neither a delivery nor a fight leaves no old text
    // behind.
    targetText.clear();
    if (noticeType != Kind::side) return;
    const SideTaskTarget target = SideTaskTarget::of(taskCoreId, npcIndex);
    if (target.isDelivery)
        targetText = deliveryTarget(target, targetCity, completeAmount);
    else if (target.isFight)
        targetText = fightTarget(target, targetCity, completeAmount);
}

TaskDetailsData::TaskDetailsData() {
    // Gives each slot an empty record of kind none, so that the slots are not null before the
    // first reply.
    for (Task* slot : {&secondaryTask, &mainTask, &companionTask, &sideTask}) *slot = newTask(Kind::none, 0);
}

// Returns a pointer to the member, not to the record, so one switch serves both the const getter
// and the setter. Kinds without a slot give null.
Task TaskDetailsData::*TaskDetailsData::slotOf(Kind kind) {
    switch (kind) {
        case Kind::secondary: return &TaskDetailsData::secondaryTask;
        case Kind::main: return &TaskDetailsData::mainTask;
        case Kind::companion: return &TaskDetailsData::companionTask;
        case Kind::side: return &TaskDetailsData::sideTask;
        default: return nullptr;
    }
}

Task TaskDetailsData::GetTaskDetailByTaskType(Kind kind) const {
    const auto slot = slotOf(kind);
    return slot ? this->*slot : nullptr;
}

void TaskDetailsData::SetTaskDetailByTaskType(Kind kind, Task task) {
    // A kind without a slot stores nothing, but the event below is pushed all the same.
    if (const auto slot = slotOf(kind)) this->*slot = std::move(task);
    NREventManager::PushEvent(EVT_TASK_DATA_CHANGED);
}

// Replies change this one in place, so that whoever holds it sees the news. A screen may have emptied its
// slot.
TaskDetailModel& TaskDetailsData::secondary() {
    if (!secondaryTask) secondaryTask = std::make_shared<TaskDetailModel>();
    // Set each time, because the constructor's record has kind none, and the searches through
    // currentTasks go by kind.
    secondaryTask->noticeType = Kind::secondary;
    return *secondaryTask;
}

void TaskDetailsData::ParseTaskDataByUserResult(const wire::GetUserTasksResult& reply) {
    // The first city asks again for what the login has just fetched.
    const bool repeatsTheFirst = ++sendNum == 2 && userTasksReceived;
    // sendNum counts failed replies too. If the first list failed, userTasksReceived is still
    // false and the second is taken; the third and later ones are not held back by this check.
    if (reply.failed || repeatsTheFirst) return;
    userTasksReceived = true;
    mainTask = newMainTask(reply);
    sideTask = newSideTask(reply.sideTask);
    companionTask = newCompanionTask(reply);
    secondary().taskId = reply.secondary_task_id;
    secondary().SetTaskStatus(reply.secondary_task_status);
    currentTasks.clear();
    // After a task list only the main task can be waiting here. The secondary one joins when
    // ParseTaskDataByCompleteSecondaryResult confirms it.
    if (mainTask->status == TaskStatus::rewardWaiting) currentTasks.push_back(mainTask);
    NREventManager::PushEvent(EVT_TASK_DATA_CHANGED);  // at sea nothing else tells the tracker
}

void TaskDetailsData::ParseTaskDataByHandleResult(const wire::HandleTaskResult& reply) {
    constexpr int ACTION_THAT_KEEPS_THE_TASK = 2, UNANNOUNCED_REFUSAL = 2;
    // A reply that carries a task replaces the side task under any action. One without a task
    // empties the slot, except for action 2, where the old record stays.
    const bool changesTask = reply.task || reply.actionCode != ACTION_THAT_KEEPS_THE_TASK;
    if (!reply.failed && changesTask) sideTask = newSideTask(reply.task);
    // Other refusals are announced although the task has not changed.
    if (reply.failed != UNANNOUNCED_REFUSAL) NREventManager::PushEvent(EVT_TASK_DATA_CHANGED);
}

void TaskDetailsData::rewardTaken(Kind kind) {
    // Goes by kind alone, whatever the task's id.
    std::erase_if(currentTasks, [kind](const Task& task) { return task->noticeType == kind; });
}

void TaskDetailsData::ParseTaskDataByMainRewardResult(const wire::GetMainTaskRewardResult& reply) {
    if (!reply.failed) rewardTaken(Kind::main);
}

void TaskDetailsData::ParseTaskDataBySecondaryResult(const wire::GetSecondaryTaskRewardResult& reply) {
    if (reply.failed) return;
    // The list shares the record that is moved on to the next task below. Left in, it would show
    // that task as one whose reward is waiting.
    rewardTaken(Kind::secondary);
    // The next one counts as completed until the server has said whether it is.
    secondary().taskId = limitedSum(reply.rewardTaskId, 1);
    secondary().SetTaskStatus(COMPLETED);
}

// Here the code is the answer: 0 and 1 say that the task is completed, 2 and 3 that it is not.
void TaskDetailsData::ParseTaskDataByCompleteSecondaryResult(const wire::CompleteSecondaryTaskResult& reply) {
    if (reply.failed == 2 || reply.failed == 3) secondary().status = TaskStatus::ongoing;
    if (reply.failed == 0 || reply.failed == 1) {
        // secondary() also makes sure that the record exists before the search below reads its id.
        secondary().status = TaskStatus::rewardWaiting;
        // The same answer may come more than once, and the task must not be listed twice.
        const bool listed = std::ranges::any_of(currentTasks, [this](const Task& task) {
            return task->noticeType == Kind::secondary && task->taskId == secondaryTask->taskId;
        });
        if (!listed) currentTasks.push_back(secondaryTask);
    }
    // Pushed for every code, also for one that matches neither case above.
    NREventManager::PushEvent(EVT_TASK_DATA_CHANGED);
}
