/*
 * Follows the main task and ties its parts to their cut-scenes. Replies set the task and part
 * numbers, and notifyUIPartDelayTime starts the cut-scene for them. Its end comes back over the
 * bus to OnMainTaskDramaEnd, which asks for the part's fight or reports the part as done. The
 * answer to that report names the next part, and a fresh task list is then requested to check the
 * numbers against. isDramaPending links the bus event to a cut-scene of this class, and
 * isCompleting spans the time from report to answer.
 */
#include "game/story/tasks/main_task_manager.h"

#include <algorithm>
#include <climits>
#include <span>
#include <utility>

#include "core/doors/sea.h"
#include "core/doors/story.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/static/records/tasks.h"
#include "engine/core/log.h"
#include "engine/files/settings.h"
#include "game/story/drama/drama_player.h"
#include "net/protocol.h"
#include "net/reply.h"
#include "net/requests/tasks.h"
#include "ui/scenes/enter_battle.h"
#include "wire/battle.h"
#include "wire/city.h"
#include "wire/market.h"
#include "wire/sailing.h"
#include "wire/shared.h"
#include "wire/ships.h"
#include "wire/tasks.h"

static int partAfter(int completed) {
    // 2 completed parts give part 3. The highest int stays as it is, since adding to it would
    // overflow.
    return completed < INT_MAX ? completed + 1 : completed;
}

MainTaskManager::MainTaskManager() : TaskProgress(JOB_MAIN_TASK) {
    NREventManager::RegEvent0(
        EVT_DRAMA_COMPLETED, [this] { OnMainTaskDramaEnd(); }, this);
}

const PARTSINFO* MainTaskManager::getPartInfo(int taskId, int partId) {
    const MAINTASKINFO& task = tables().m_mainTasks[taskId];
    return findPart(task.parts, task.part_num, partId);
}

int MainTaskManager::GetDramaIDByTask(int taskId, int partId) {
    for (const SDMainTaskTrigger& trigger : SDMainTaskTrigger::GetIntTable())
        if (trigger.task_id == taskId && trigger.part_id == partId)
            return hero().gender == WOMAN ? trigger.action_female : trigger.action_male;
    // Fails the test for at least 1 in PlayMainTaskDrama, so the story goes on without a
    // cut-scene.
    return -1;
}

void MainTaskManager::forgetPlayer() {
    TaskProgress::forgetPlayer();
    isDramaPending = false;
}

bool MainTaskManager::isInArea(const PARTSINFO& part, CityAreaType area) const {
    // An area of 0 in the table fits wherever the player is.
    return part.cityarea == 0 || part.cityarea == int(area);
}

bool MainTaskManager::countsAtSea() const {
    return !doors::isAutoSailing();
}

void MainTaskManager::onServerEvent(const Reply& reply) {
    using namespace wire;
    hearDeeds(reply);
    // Handled before failures are dropped, because a failed completion has to clear isCompleting
    // too.
    if (reply.type == type<CompleteMainTaskResult>.descriptor) return takeCompletion(reply);
    if (reply.failed) return;

    if (const auto* purchase = wire::as<BuyItemResult>(reply.message)) addPurchase(*purchase);
    if (const auto* ships = wire::as<GetFleetAndDockShipsResult>(reply.message)) countShips(*ships, true);
    if (const auto* list = wire::as<GetUserTasksResult>(reply.message)) followTaskList(*list);
    if (const auto* city = wire::as<GetCurrentCityDataResult>(reply.message)) {
        // Goes before takeCity, as it clears the place and the purchases.
        takeTask(city->mainTaskInfo);
        takeCity(*city);
    }
    if (const auto* voyage = wire::as<GetSailInfoResult>(reply.message)) {
        takeTask(voyage->mainTaskInfo);
        takeSeaPosition(voyage->seaData);
    }
}

void MainTaskManager::takeTask(const wire::CurrentMainTaskInfo* info) {
    taskId = info ? info->taskId : 0;
    partId = info ? ALL_PARTS_DONE : 0;
    // ALL_PARTS_DONE is a mark and not a count, so it must be caught before partAfter adds one to
    // it.
    if (!info || info->completedPartNum == ALL_PARTS_DONE) return;

    partId = partAfter(info->completedPartNum);
    place = {};
    actionStarted = false;
    deeds.bought.clear();
    for (const auto* item : std::span(info->items, info->n_items))
        deeds.bought.push_back({item->taskItemType, item->taskItemId, item->taskItemAmount});
}

void MainTaskManager::followTaskList(const wire::GetUserTasksResult& list) {
    constexpr int FINISHED = 1;
    if (list.mainTaskStatus == FINISHED) {
        taskId = partId = 0;
    } else if (const int next = partAfter(list.mainTaskCompletedPartId);
               list.mainTaskId != taskId || next != partId) {
        // Reached if the list disagrees with the numbers held here. The list wins, and the action
        // may start anew. When both agree, an action under way is left alone.
        logLine("fix me");
        taskId = list.mainTaskId;
        partId = next;
        actionStarted = false;
    }
}

void MainTaskManager::addPurchase(const wire::BuyItemResult& purchase) {
    if (condition() != TaskCondition::buyGoods) return;
    const auto known = std::ranges::find_if(deeds.bought, [&](const BoughtItem& item) {
        return item.itemType == purchase.itemType && item.itemId == purchase.itemId;
    });
    // Buying 5 and then 3 of the same item leaves one entry with 8.
    if (known != deeds.bought.end())
        known->total += purchase.totalCount;
    else
        deeds.bought.push_back({purchase.itemType, purchase.itemId, purchase.totalCount});
}

void MainTaskManager::notifyUIPartDelayTime(double delay) {
    clock->after("cut-scene", delay, [this] { PlayMainTaskDrama(); });
}

void MainTaskManager::PlayMainTaskDrama() {
    NRDramaPlayer& player = NRDramaPlayer::getInstance();
    const int drama = GetDramaIDByTask(taskId, partId);
    // Asking the player again would be refused and clear isDramaPending, and the end of this
    // cut-scene would then go unnoticed.
    if (isDramaPending && player.isPlaying(drama)) return;  // it has come along from the last screen
    isDramaPending = drama >= 1 && player.PlayDramaWithIndex(drama, DramaMode::mainTask);
    if (!isDramaPending) goOnWithoutAction();
}

void MainTaskManager::OnMainTaskDramaEnd() {
    // The bus also reports cut-scenes that others have started, and those must not complete a
    // part. Clearing the flag here makes one start count for one end.
    if (!std::exchange(isDramaPending, false)) return;
    // The part is not reported yet, because its fight still has to be fought.
    if (hasFight()) return requestFight();
    completeMainTask();
    goOnWithoutAction();  // not from within this event: the screen's next job may be a cut-scene too
}

void MainTaskManager::completeMainTask() {
    if (!currentPart() || std::exchange(isCompleting, true)) return;
    request::completeMainTask(partId, nullptr);
}

void MainTaskManager::takeCompletion(const Reply& reply) {
    isCompleting = false;
    // Null for a failure as well as for a reply without the expected message. Task and part then
    // keep their values.
    const auto* done = reply.failed ? nullptr : wire::as<wire::CompleteMainTaskResult>(reply.message);
    if (done) {
        deeds = {};
        actionStarted = false;
        taskId = done->currentTaskId;
        partId = done->nextPartId;
    } else {
        logLine("complete main task error !!!");
    }
    if (done && partId == ALL_PARTS_DONE) {
        settings().setBool(protocol().getFullKeyName("main_task_finish"), true);
        // Written out at once rather than left for a later save.
        settings().flush();
    }
    // Without a link the player stays where they are, and no list is requested.
    if (reply.failed == LINK_LOST) return;

    const bool isAfterFirstFight = done && taskId == 2 && partId == 3;
    if (isAfterFirstFight)
        comeHome();
    else
        leaveFinishedBattle();
    // Requested after a failure too, so that followTaskList can correct numbers that no longer
    // match the server's.
    request::getUserTasks(insistently(nullptr));
}

void MainTaskManager::OnTaskBattle(const wire::EngageInFightForTaskResult& reply) {
    // Without battle data there is nothing to enter, and the task's state is left as it was.
    if (reply.failed || !reply.battelData) return;
    enterBattle(*reply.battelData, {});
}
