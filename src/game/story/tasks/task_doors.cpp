// What city, sea and battle reach of the two task managers.
#include "core/doors/story.h"
#include "core/doors/story_at_sea.h"
#include "core/doors/story_fights.h"
#include "game/story/tasks/companion_task_manager.h"
#include "game/story/tasks/main_task_manager.h"

namespace {

MainTaskManager& mainTask() {
    return MainTaskManager::getInstance();
}

CompanionTaskManager& companionTask() {
    return CompanionTaskManager::getInstance();
}

// Empty when the task has no current part. The radius handed out is the record's own r, while
// matchSeaTaskPosition() measures by the virtual radiusOf().
std::optional<SeaTaskPart> seaPartOf(const TaskProgress& task) {
    const PARTSINFO* part = task.currentPart();
    if (!part) return std::nullopt;
    return SeaTaskPart{{float(part->x), float(part->y)}, float(part->r)};
}

// Stays empty without a current part as well as for a part that names no items.
std::vector<ThingAmount> companionTaskItems() {
    std::vector<ThingAmount> things;
    if (const PARTSINFO* part = companionTask().currentPart())
        for (const ITEMINFO& item : part->target_items)
            things.push_back({ThingKind(item.item_type), item.item_id, item.amount});
    return things;
}

// The last value is the NPC to fight, or 0. hasFight() is true only when there is a current part,
// so currentPart() cannot be null where it is dereferenced.
CompanionTaskProgress companionTaskProgress() {
    const CompanionTaskManager& task = companionTask();
    return {task.protoId, task.taskId, task.partId, task.hasFight() ? task.currentPart()->npc_id : 0};
}

// The lambdas fetch a manager only when their door is used, so building this table does not itself
// need either of them.
const Hang hangs[] = {
    {doors::storyHearsReply,
        [](const Reply& reply) {
            // Each manager keeps its own place and deeds, so both must hear the reply, even one
            // that answers a request of the other.
            companionTask().onServerEvent(reply);
            mainTask().onServerEvent(reply);
        }},
    {doors::reportSeaXY,
        [](int x, int y, int sailingDays) {
            // Called far more often than a position is needed. Each task thins the reports by its
            // own clock, so neither uses up the other's turn.
            mainTask().reportSeaXY(x, y, sailingDays);
            companionTask().reportSeaXY(x, y, sailingDays);
        }},
    {doors::taskBattle, MainTaskManager::OnTaskBattle},

    {doors::checkTaskAction, [] { return mainTask().checkTaskAction(); }},
    {doors::startMainTaskAction, [] { return mainTask().startAction(); }},
    {doors::playMainTaskAction, [](double delay) { mainTask().notifyUIPartDelayTime(delay); }},
    {doors::completeMainTask, [] { mainTask().completeMainTask(); }},
    {doors::mainTaskSeaPart, [] { return seaPartOf(mainTask()); }},
    {doors::hasMainTaskFight, [] { return mainTask().hasFight(); }},

    {doors::checkCompanionTaskAction, [] { return companionTask().checkTaskAction(); }},
    {doors::startCompanionTaskAction, [] { return companionTask().startAction(); }},
    {doors::playCompanionTaskAction, [](double delay) { companionTask().notifyUIPartDelayTime(delay); }},
    {doors::completeCompanionTask, [] { companionTask().completeCompanionTask(); }},
    {doors::companionTaskSeaPart, [] { return seaPartOf(companionTask()); }},
    {doors::isCompanionTaskTarget, [](int npcId) { return companionTask().isTarget(npcId); }},
    {doors::reportCityArea, [](int area) { companionTask().reportCityArea(CityAreaType(area)); }},
    {doors::companionTaskItems, companionTaskItems},
    {doors::companionTaskProgress, companionTaskProgress},
};

}  // namespace
