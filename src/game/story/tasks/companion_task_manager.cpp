/*
 * Keeps the companion's task in step with the server and starts what is due. Replies enter through
 * onServerEvent, which updates the companion, task and part numbers and the deeds counted for the
 * part. notifyUIPartDelayTime then leads to a dialogue or to a fight and its cut-scene.
 * completeCompanionTask reports a part, and the answer brings the next one and may change the
 * scene. currentPart() is looked up from the three numbers at each call, so they have to be set
 * together before it is asked.
 */
#include "game/story/tasks/companion_task_manager.h"

#include <algorithm>
#include <span>
#include <utility>

#include "core/doors/story_dialogues.h"
#include "core/doors/story_fights.h"
#include "data/fight_kinds.h"
#include "data/legacy/shop_data.h"
#include "game/story/drama/drama_player.h"
#include "net/reply.h"
#include "net/requests/companions.h"
#include "ui/scenes/scene_loader.h"
#include "wire/battle.h"
#include "wire/city.h"
#include "wire/companions.h"
#include "wire/items.h"
#include "wire/sailing.h"
#include "wire/shared.h"
#include "wire/ships.h"
#include "wire/tasks.h"

using NRSceneLoader::changeToSceneByTag;

const PARTSINFO* CompanionTaskManager::getPartInfo(int taskId, int partId, int companionId) {
    const auto* task = tables().m_companionTasks.findIf(
        [&](const auto& row) { return row.task_id == taskId && row.companion_id == companionId; });
    return task ? findPart(task->parts, task->part_num, partId) : nullptr;
}

void CompanionTaskManager::forgetPlayer() {
    TaskProgress::forgetPlayer();
    protoId = lastAction = 0;
    missionFailed = isBeaten = false;
    fightsFirst = true;
}

bool CompanionTaskManager::isInArea(const PARTSINFO& part, CityAreaType area) const {
    return part.cityarea == int(area);
}

int CompanionTaskManager::radiusOf(const PARTSINFO& part) const {
    constexpr int SMALLEST = 100;
    // A radius of 40 becomes 100, while 250 stays.
    return std::max(part.r, SMALLEST);
}

bool CompanionTaskManager::isAt(int companion, int task, int part) const {
    return protoId == companion && taskId == task && partId == part;
}

bool CompanionTaskManager::isTarget(int npcId) const {
    const PARTSINFO* part = currentPart();
    if (!part) return false;
    return (part->has_npc && part->npc_id == npcId) ||
           (condition() == TaskCondition::beatNpc && part->target_id == npcId);
}

int CompanionTaskManager::checkTaskAction() {
    if (isBeaten && hasFight()) return 0;
    const int action = TaskProgress::checkTaskAction();
    // A zero leaves lastAction alone, because the delayed dialogue still reads it.
    if (action != 0) lastAction = action;
    return action;
}

void CompanionTaskManager::notifyUIPartDelayTime(double delay) {
    // A cut-scene starts without the delay. Below 1001, and for 0, the dialogue path follows after
    // it.
    if (checkTaskAction() >= FIRST_COMPANION_DRAMA) return playCutScene();
    clock->after("dialogue", delay, [this] { notifyUIPartCompleted(); });
}

void CompanionTaskManager::notifyUIPartCompleted() {
    if (!doors::onPartnerDialogMessage(lastAction)) goOnWithoutAction();
}

// A part with an NPC takes two calls: the first starts the fight, the one after the victory the cut-scene.
void CompanionTaskManager::playCutScene() {
    NRDramaPlayer& player = NRDramaPlayer::getInstance();
    if (protoId == RED_BEARD) return goOnWithoutAction();
    if (player.isPlaying(lastAction)) return;  // it has come along from the last screen
    // With an NPC and the flag set, the exchange clears it and the fight is requested. The next
    // call finds it cleared, falls through, sets it again for the next part and plays. Without an
    // NPC the exchange is not reached.
    if (currentPart()->npc_id >= 1 && std::exchange(fightsFirst, false)) return requestFight();
    fightsFirst = true;
    if (!player.PlayDramaWithIndex(lastAction, DramaMode::companion)) goOnWithoutAction();
}

void CompanionTaskManager::completeCompanionTask() {
    // Without a part the flag must stay unset, since no answer would come to clear it. Once set,
    // it holds back a second request until the reply.
    if (!currentPart() || std::exchange(isCompleting, true)) return;
    request::completeCompanionTask(taskId, partId, std::exchange(missionFailed, false), nullptr);
}

void CompanionTaskManager::onServerEvent(const Reply& reply) {
    using namespace wire;
    constexpr int NOT_WORTH_A_LINE = 5;
    hearDeeds(reply);
    if (reply.type == type<EngageInFightForTaskResult>.descriptor) {
        const auto* fight = wire::as<EngageInFightForTaskResult>(reply.message);
        // No fight came of the request, so the next call has to ask for it again instead of going
        // on to the cut-scene.
        if (reply.failed || !fight || !fight->battelData) fightsFirst = true;
    }
    if (reply.type == type<CompleteCompanionTaskResult>.descriptor) {
        // Cleared on failure too, or the part could not be reported again. Error 5 merely skips
        // the log line, and a lost link keeps the battle from being left.
        isCompleting = false;
        if (reply.failed && reply.failed != NOT_WORTH_A_LINE) logLine("complete companion task error !!!");
        if (reply.failed && reply.failed != LINK_LOST) leaveFinishedBattle();
    }
    if (reply.failed) return;

    if (wire::as<LeaveCityResult>(reply.message)) isBeaten = false;
    if (const auto* done = wire::as<CompleteCompanionTaskResult>(reply.message)) takeCompletion(*done);
    if (const auto* ships = wire::as<GetFleetAndDockShipsResult>(reply.message)) countShips(*ships, false);
    if (const auto* result = wire::as<EndFightResult>(reply.message)) takeFightResult(*result);
    if (const auto* city = wire::as<GetCurrentCityDataResult>(reply.message)) {
        // The task comes first because takeTask clears the place, which would wipe out anything
        // noted there afterwards. The same holds for the voyage below.
        takeTask(city->companionTaskInfo);
        takeCity(*city);
    }
    if (const auto* voyage = wire::as<GetSailInfoResult>(reply.message)) {
        takeTask(voyage->companionTaskInfo);
        takeSeaPosition(voyage->seaData);
    }
    if (const auto* list = wire::as<GetUserTasksResult>(reply.message)) {
        if (list->n_companionsTasks > 0)
            takePart(*list->companionsTasks[0]);
        else
            protoId = taskId = partId = 0;
    }
    if (const auto* carried = wire::as<QueryItemResult>(reply.message)) {
        // The reply replaces the list, so a repeated answer does not count the items twice.
        deeds.bought.clear();
        for (const auto* item : std::span(carried->itemBack, carried->n_itemBack))
            deeds.bought.push_back({0, item->item_id, item->item_count});
    }
}

void CompanionTaskManager::takeTask(const wire::CurrentCompanionTaskInfo* info) {
    const wire::CompanionTaskDefine* task = info && info->n_tasks > 0 ? info->tasks[0] : nullptr;
    // Part 0 stands for a task with nothing left to do: its numbers are kept, but the part becomes
    // ALL_PARTS_DONE.
    if (!task || task->currentPartId == 0) {
        protoId = task ? task->protoId : 0;
        taskId = task ? task->taskId : 0;
        partId = ALL_PARTS_DONE;
        return;
    }
    place = {};
    actionStarted = missionFailed = false;
    lastAction = 0;
    takePart(*task);
}

void CompanionTaskManager::takePart(const wire::CompanionTaskDefine& task) {
    // The same part reported again must not start its action a second time.
    if (!isAt(task.protoId, task.taskId, task.currentPartId)) actionStarted = false;
    protoId = task.protoId;
    taskId = task.taskId;
    partId = task.currentPartId;
    if (condition() != TaskCondition::beatNpc) {
        deeds.count = deeds.id = 0;
    } else if (deeds.id != currentPart()->target_id) {
        // The server's count is taken over when the target changes. For the same target the local
        // count stays, as takeFightResult may have raised it since.
        deeds.id = currentPart()->target_id;
        deeds.count = task.beatNpcNum;
    }
}

void CompanionTaskManager::takeFightResult(const wire::EndFightResult& result) {
    const bool isWon = FightEnd(result.reason) == FightEnd::won;
    if (FightType(result.fightType) == FightType::task && hasFight() &&
        currentPart()->npc_id == result.npcId) {
        // A defeat sets both flags and puts the fight first again. A victory clears them and
        // leaves fightsFirst as it is, so that the cut-scene can follow.
        missionFailed = isBeaten = !isWon;
        fightsFirst |= !isWon;
    } else if (isWon && condition() == TaskCondition::beatNpc && deeds.id == result.npcId) {
        ++deeds.count;
    }
}

void CompanionTaskManager::takeCompletion(const wire::CompleteCompanionTaskResult& reply) {
    const int teller = protoId;
    // Kept from before the numbers are overwritten, to tell progress from a setback. Pairs compare
    // the task first: after (3, 2), an answer of (3, 2) or (3, 1) sends the player home, while (4,
    // 1) does not.
    const std::pair before(taskId, partId);
    const bool hadFight = hasFight(), wasPardoned = isAt(RED_BEARD, 9, 2);
    // After Red Beard's other fights the battle shows its own results, and leads on from there.
    const bool showsResults = protoId == RED_BEARD && hadFight && !isAt(RED_BEARD, 5, 2) &&
                              !isAt(RED_BEARD, 7, 2) && !isAt(RED_BEARD, 9, 1);
    lastAction = 0;
    deeds = {};
    actionStarted = false;
    protoId = reply.proto_id;
    taskId = reply.currentTaskId;
    partId = reply.currentPartId;
    // Names the new target at once, so that takeFightResult can count victories over it from 0.
    if (condition() == TaskCondition::beatNpc) deeds.id = currentPart()->target_id;

    bool hasMoved = wasPardoned && changeToSceneByTag(SCENE_TAG::city);
    if (protoId == RED_BEARD)
        hasMoved |= moveOnWithRedBeard();
    else if (protoId == teller && taskId >= 1 && std::pair(taskId, partId) <= before)
        hasMoved = comeHome();  // beaten
    if (!hasMoved && !showsResults) leaveFinishedBattle();
}

bool CompanionTaskManager::moveOnWithRedBeard() {
    const auto at = [this](int task, int part) { return isAt(RED_BEARD, task, part); };
    // The numbers are already those of the answer, so these pairs name the part that comes next,
    // not the completed one.
    if (at(0, 0)) return changeToSceneByTag(SCENE_TAG::city);
    if (at(6, 1)) return comeHome();
    if (at(8, 1)) return changeToSceneByTag(SCENE_TAG::resumeAtSea);
    if (!currentPart() || !(at(5, 3) || at(7, 3) || at(9, 2) || at(9, 3))) return false;
    // Set by hand, since checkTaskAction() leaves lastAction untouched if it finds nothing due,
    // and the dialogue needs it.
    lastAction = currentPart()->action;
    actionStarted = true;
    notifyUIPartDelayTime(0.5);
    return true;
}
