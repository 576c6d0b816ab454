/*
 * Stores for the player whether a kind of task still counts as new.
 */
#include "ui/screens/quests/task_marks.h"

#include "data/data_utils.h"

namespace {

constexpr const char* MARK_KEYS[] = {"main_task", "side_task", "companion_task"};  // by TaskMark
constexpr int SEEN = 1, NEW = 2;

}  // namespace

bool isNew(TaskMark task) {
    // A key that was never written reads as NEW, so a new player's tasks start out marked.
    return DataUtils::GetIntForKey(MARK_KEYS[int(task)], NEW, Scope::player) == NEW;
}

void markAsNew(TaskMark task, bool isNew) {
    DataUtils::SetIntForKey(MARK_KEYS[int(task)], isNew ? NEW : SEEN, Scope::player);
}

void forgetFinishedMainTask() {
    DataUtils::SetBoolForKey("main_task_finish", false, Scope::player);
}
