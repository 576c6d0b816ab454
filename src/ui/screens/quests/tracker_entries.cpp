/*
 * Makes the tracker's entries from the tasks that TaskDetailsData holds. trackerEntries goes
 * through the kinds in order, and RefreshItemState drops a kind without a task or passes it to the
 * function for that kind. That function picks a Status and a target text, and entry joins title,
 * state and target into one marked-up string.
 */
#include "ui/screens/quests/tracker_entries.h"

#include <optional>

#include "data/static/records/tasks.h"
#include "ui/common/story/side_task_texts.h"
#include "ui/framework/widgets.h"
#include "ui/screens/quests/task_texts.h"

namespace {

using enum ui::RichTag;
using Kind = NR_TASK_NOTICE_TYPE;

// Of TEXT_COLOR_CODES.
enum Tint { GUIDE = 6, MAIN, COMPANION, SIDE, ONGOING, FINISHED, OVERTIME, TARGET };

// A null key means that there is no state to tell, and entry then leaves that piece out.
struct Status {
    const char* key;
    Tint titleColour, colour;
};

constexpr Status DONE = {"TIP_TASK_FINISH", FINISHED, FINISHED},
                 LATE = {"TIP_TASK_OVERTIME", OVERTIME, OVERTIME};

// A waiting reward recolours the title too; otherwise the title keeps the tint of its kind.
Status statusOf(const TaskDetailModel& task, Tint title) {
    return task.status == TaskStatus::rewardWaiting ? DONE : Status{"TIP_TASK_ONGOING", title, ONGOING};
}

// Works on a copy, so DONE itself keeps its key.
Status untold(Status status) {
    status.key = nullptr;
    return status;
}

std::string desc(const std::string& key) {
    return ui::phrase(key);
}

TrackerEntry entry(const TaskDetailModel& task, const char* title, Status status, const std::string& target) {
    // The story is the next step of whoever looks for one.
    const int fontSize = task.noticeType == Kind::main ? 20 : 18;
    const auto piece = [fontSize](const std::string& text, Tint tint) {
        return wrapNoticeText(text, font, tint, fontSize);
    };
    const std::string told = status.key ? piece(desc(status.key), status.colour) : "";
    // FINISHED counts only together with a key, because untold keeps the tint of a finished task.
    // A chosen task no longer counts as chosen once all are completed.
    return {task.noticeType,
        wrapNoticeText(piece(desc(title), status.titleColour) + told + piece(target, TARGET), html),
        task.isPlayerChoseTask && !task.completedAllTasks, status.key && status.colour == FINISHED,
        !status.key};
}

TrackerEntry RefreshMainState(const TaskDetailModel& task) {
    if (task.completedAllTasks)
        return entry(task, "IDS_STORY_TITLE", {nullptr, MAIN, MAIN}, desc("TIP_MAIN_NO_TASK_TITLE_5"));
    return entry(
        task, "IDS_STORY_TITLE", statusOf(task, MAIN), desc(numbered("TIP_MAINTASK_TARGET_", task.taskId)));
}

// From the closing row on there is no task, so the state is dropped and a fixed phrase stands in.
// The >= also keeps larger ids away from the table lookup.
TrackerEntry RefreshSecondaryState(const TaskDetailModel& task) {
    const Status status = statusOf(task, GUIDE);
    if (task.taskId >= closingGuideTask())
        return entry(task, "IDS_BONUS_TITLE", untold(status), ui::phrase("TIP_NO_TASK_TITLE"));
    return entry(task, "IDS_BONUS_TITLE", status, ui::phrase(SDGuideTasks::row(task.taskId).target_ids));
}

// Shown as ongoing whatever the task's status is.
TrackerEntry RefreshCompanionState(const TaskDetailModel& task) {
    return entry(task, "IDS_COMPANIONS_TITLE", {"TIP_TASK_ONGOING", COMPANION, ONGOING},
        desc(companionKey("TIP_COMPANIONTASK_TARGET_", task.protoId, task.taskId)));
}

TrackerEntry RefreshSideState(const TaskDetailModel& task) {
    // Must come first, since statusOf would call a bounty that is over ongoing.
    if (task.status == TaskStatus::over)
        return entry(task, "IDS_BOUNTY_TITLE", LATE, desc("TIP_PUPLAYER_OVEVRTIME"));
    const bool isDone = task.status == TaskStatus::rewardWaiting;
    return entry(task, "IDS_BOUNTY_TITLE", statusOf(task, SIDE),
        isDone ? doneText(task.completeCity) : task.targetText);
}

std::optional<TrackerEntry> RefreshItemState(Kind kind) {
    const auto task = TaskDetailsData::getInstance().GetTaskDetailByTaskType(kind);
    if (!task || task->taskId < 1) return {};
    if (kind == Kind::main) return RefreshMainState(*task);
    if (kind == Kind::secondary) return RefreshSecondaryState(*task);
    if (kind == Kind::side) return RefreshSideState(*task);
    // Only the companion kind is left here, and its phrase key needs the companion's id as well.
    if (task->protoId < 1) return {};
    return RefreshCompanionState(*task);
}

}  // namespace

std::vector<TrackerEntry> trackerEntries() {
    std::vector<TrackerEntry> entries;
    // This order is the order in the list, with the story on top.
    for (const Kind kind : {Kind::main, Kind::secondary, Kind::companion, Kind::side})
        if (const auto entry = RefreshItemState(kind)) entries.push_back(*entry);
    return entries;
}

// Gives 0 without a task or when all are completed, but lets a negative id through: completed with
// id 40 gives 0, with -1 it gives -1.
int GetMainTaskTargetId() {
    const auto task = TaskDetailsData::getInstance().GetTaskDetailByTaskType(Kind::main);
    return !task || (task->completedAllTasks && task->taskId >= 0) ? 0 : task->taskId;
}
