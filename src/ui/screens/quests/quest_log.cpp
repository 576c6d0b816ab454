/*
 * Turns the server's list of tasks into the rows of the quest book and runs the countdowns in it.
 * The constructor takes its own copy of the reply, and the other methods read or change that copy.
 * mainTaskList() decides how many rows stand at the top, entries() builds all rows after it, and
 * positionOf() works out a place in the same order without building them, so a change to one needs
 * the same change in the other. The pass functions expect one call a second.
 */
#include "ui/screens/quests/quest_log.h"

#include <algorithm>

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/static/records/tasks.h"
#include "ui/common/story/side_task_texts.h"
#include "ui/framework/clocks.h"
#include "ui/framework/widgets.h"
#include "ui/screens/quests/task_marks.h"
#include "ui/screens/quests/task_texts.h"
#include "wire/rewards.h"
#include "wire/shared.h"
#include "wire/tasks.h"

namespace {

// Bounds the number of chapter rows, whatever chapter_idx a task's record holds.
constexpr int MOST_CHAPTERS = 200;

TaskEntry chapterEntry(int chapter) {
    const MAINTASKSTORYINFO* story = tables().getMainTaskStoryByNationAndChapter(hero().nation, chapter);
    return {TaskCategory::main, chapter,
        stateMark(ui::phrase("TIP_PUP_TASK_FINISH")) + (story ? story->name : "")};
}

TaskEntry companionEntry(int companionId, int taskId) {
    const std::string title = ui::phrase(companionKey("TIP_COMPANIONTASK_TITLE_", companionId, taskId));
    return {TaskCategory::companion, taskId, isNew(TaskMark::companion) ? withNewMark(title) : title};
}

// Changes the caller's clock in place. A clock at 1 goes to 0 and returns 0; one already at or
// below zero stays as it is and also returns 0.
int64_t countDown(int64_t& seconds) {
    return seconds > 0 ? --seconds : 0;
}

}  // namespace

TaskGroup TaskEntry::group() const {
    switch (category) {
        case TaskCategory::main: return TaskGroup::main;
        case TaskCategory::guide: return TaskGroup::guide;
        case TaskCategory::event: return TaskGroup::events;
        default: return TaskGroup::sideAndCompanion;
    }
}

// The flag starts from the reply, so a player who can already pray is not reported by
// passPrayerSecond() as newly able to.
QuestLog::QuestLog(const wire::GetUserTasksResult& reply)
    : held(wire::copy(reply)), prayReady(reply.prayRemainTime <= 0) {}

// The first value is a task id, the others are chapters. With a task of chapter 3 under way the
// list is {id, 2, 1}. Once all is done it is {0, 3, 2, 1}: 0 stands for no task, and chapter 3 now
// counts as past.
std::vector<int> QuestLog::mainTaskList() const {
    if (held->mainTaskId < 0) return {held->mainTaskId};
    const bool isAllDone = held->completedAllTasks == 1;
    const int current = std::clamp(tables().m_mainTasks[held->mainTaskId].chapter_idx, 0, MOST_CHAPTERS);
    std::vector<int> list = {isAllDone ? 0 : held->mainTaskId};
    for (int chapter = isAllDone ? current : current - 1; chapter > 0; --chapter) list.push_back(chapter);
    return list;
}

std::vector<TaskEntry> QuestLog::entries(bool canDeliver) const {
    std::vector<TaskEntry> all;
    for (const int value : mainTaskList())
        all.push_back(all.empty() ? mainEntry(value) : chapterEntry(value));
    all.push_back(guideEntry());

    const wire::CompanionTaskDefine* last = lastCompanionTask();
    // The side task's row also stands in as a placeholder when there are neither side nor
    // companion tasks, so this group has at least one row. positionOf() relies on that.
    if (held->sideTask || !last) all.push_back(sideEntry(canDeliver && last));
    // The last task is not null here, because the loop has nothing to run over when there are no
    // companion tasks.
    for (const auto& task : wire::list(held->companionsTasks, held->n_companionsTasks))
        all.push_back(companionEntry(last->protoId, task.taskId));

    using enum EventKind;
    // The two siege rows need the level. They stand before the prayer, so without them the prayer
    // moves up two places.
    for (const EventKind kind : {robbery, bountyBoard, pirateSiege, siegeBoss, prayer})
        if (held->levelEnough || (kind != pirateSiege && kind != siegeBoss)) all.push_back(eventEntry(kind));
    return all;
}

TaskEntry QuestLog::mainEntry(int taskId) const {
    if (taskId == 0)
        return {TaskCategory::main, 0, ui::phrase(numbered("TIP_MAIN_NO_TASK_NAME_", hero().nation))};
    const std::string& name = tables().m_mainTasks[taskId].name;
    if (held->mainTaskStatus == 1)
        return {TaskCategory::main, taskId, withFinishedMark(ui::phrase(name)), true};
    return {TaskCategory::main, taskId, isNew(TaskMark::main) ? withNewMark(name) : name};
}

TaskEntry QuestLog::guideEntry() const {
    const int id = guideTaskId();
    const SDGuideTasks& row = SDGuideTasks::row(id);
    return {TaskCategory::guide, id,
        isNew(TaskMark::guide) && id != closingGuideTask() ? withNewMark(ui::phrase(row.title_ids))
                                                           : ui::phrase(row.name_ids),
        held->secondary_task_status != 0};
}

TaskEntry QuestLog::sideEntry(bool canDeliver) const {
    if (!held->sideTask) return {TaskCategory::side, 0, ui::phrase("TIP_SIDE_NO_TASK_NAME")};
    const int id = held->sideTask->taskId;
    return {TaskCategory::side, id,
        stateMark(stageText(stageOf(held->sideTask))) + tables().m_sideTasks[id].title,
        callsPlayer(held->cityId, held->bargirlfelling, held->sideTask) || canDeliver};
}

// The siege kinds get an empty DailyTask, whose count of 0 never reaches the goal, so their rows
// do not ask for attention.
TaskEntry QuestLog::eventEntry(EventKind kind) const {
    const DailyTask daily = dailyTask(kind);
    return {TaskCategory::event, int(kind), ui::phrase(numbered("TIP_EVNETS_TASK_BUTTLE_", int(kind))),
        kind == EventKind::prayer ? prayReady : daily.isReached() && !daily.isRewarded};
}

// Takes main rows 0 to 2 as an example, with one side task and two companion tasks. The guide is
// at 3, the side task at 4, the last companion at 6, and the siege boss at 6 + 4 = 10, since the
// event kinds count from 1 in the order of their rows.
int QuestLog::positionOf(QuestTab tab) const {
    const int guide = int(mainTaskList().size()), companions = int(held->n_companionsTasks);
    const int lastOfTheSideGroup = guide + std::max(companions + (held->sideTask ? 1 : 0), 1);
    switch (tab) {
        case QuestTab::main: return 0;
        case QuestTab::guide: return guide;
        case QuestTab::side: return guide + 1;
        case QuestTab::companion: return companions ? lastOfTheSideGroup : NOWHERE;
        case QuestTab::siegeBoss:
            return held->levelEnough ? lastOfTheSideGroup + int(EventKind::siegeBoss) : NOWHERE;
        default: return NOWHERE;
    }
}

const wire::CompanionTaskDefine* QuestLog::lastCompanionTask() const {
    return held->n_companionsTasks ? held->companionsTasks[held->n_companionsTasks - 1] : nullptr;
}

DailyTask QuestLog::dailyTask(EventKind kind) const {
    if (kind == EventKind::robbery) return {held->loot_count, held->sign_for_loot_reward == 1};
    if (kind == EventKind::bountyBoard)
        return {held->tavern_task_count, held->sign_for_tavern_task_reward == 1};
    return {};
}

// An id below 1 or past the last real guide task becomes the closing one, so callers can look up
// its record without checking.
int QuestLog::guideTaskId() const {
    const int id = held->secondary_task_id, closing = closingGuideTask();
    return id >= 1 && id < closing ? id : closing;
}

// Changes just the held copy; rows and pages built afterwards show it.
void QuestLog::setGuideTask(int id, bool isDone) {
    held->secondary_task_id = id;
    held->secondary_task_status = isDone;
}

// Sets the flag along with the clock. Otherwise passPrayerSecond() would compare the new time with
// the state before the prayer.
void QuestLog::prayed(const wire::GetPrayResult& prayer) {
    held->prayRemainTime = prayer.remain_time;
    held->prayCollingTime = prayer.prayCollingTime;
    held->lastPreyIndex = prayer.lastpreyindex;
    prayReady = prayer.remain_time <= 0;
}

int64_t QuestLog::passSideTaskSecond() {
    return held->sideTask ? countDown(held->sideTask->surplusTime) : 0;
}

int64_t QuestLog::passDailySecond() {
    return countDown(held->dis_to_oneday_finish);
}

// The siege lasts two days of each week.
void QuestLog::passSiegeSecond() {
    if (countDown(held->disToZero) > 0) return;
    // A status of 1 becomes 0, and any other value becomes 1. The next line reads the new status:
    // a siege that begins gets two days, the pause after it five.
    held->attackStatus = held->attackStatus != 1;
    held->disToZero = (held->attackStatus ? 2 : 5) * ui::DAY;
}

bool QuestLog::passPrayerSecond() {
    // The old flag is swapped for the new state, and only the change from waiting to ready gives
    // true. With 1 second left this call returns true, and the next one returns false because the
    // flag is already set.
    const bool isOver = countDown(held->prayRemainTime) == 0;
    return !std::exchange(prayReady, isOver) && isOver;
}
