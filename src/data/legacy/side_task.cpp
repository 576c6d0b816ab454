/*
 * Judges the side task that the player holds: its stage, whether a city pays it out and what it
 * asks for. It also estimates the chance of winning a fight. callsPlayer combines stageOf and
 * paysReward, while the target comes from the core task's row, at the index in the server's
 * message. No state is kept between calls.
 */
#include "data/legacy/side_task.h"

#include <cmath>

#include "data/legacy/shop_data.h"
#include "wire/shared.h"
#include "wire/tasks.h"

SideTask SideTask::of(const wire::TaskDefine& held) {
    return {held.taskId, held.taskCoreid, held.npcIndex, held.targetCity, held.hasBonus != 0, held.extra_note,
        true};
}

TaskStage stageOf(const wire::TaskDefine* held) {
    if (!held) return TaskStage::offered;
    // Time is tested before the status, so a finished task whose time has run out is too late, not
    // finished.
    if (held->surplusTime <= 0) return TaskStage::tooLate;
    return held->taskStatus ? TaskStage::finished : TaskStage::underWay;
}

bool paysReward(int cityId, int favour, const wire::TaskDefine& held) {
    return cityId != 0 && (held.completeCityId == cityId || favour >= TRUSTED_FAVOUR);
}

bool callsPlayer(int cityId, int favour, const wire::TaskDefine* held) {
    const TaskStage stage = stageOf(held);
    // A null task is at the stage offered, so held is dereferenced only when there is one.
    return stage == TaskStage::tooLate || (stage == TaskStage::finished && paysReward(cityId, favour, *held));
}

SideTaskTarget SideTaskTarget::of(int taskCoreId, int npcIndex) {
    const SIDECORETASKINFO* row = tables().getCoreTaskById(taskCoreId);
    if (!row) return {};
    const auto chosen = [npcIndex](const std::vector<int>& values) {
        return npcIndex >= 0 && npcIndex < std::ssize(values) ? values[npcIndex] : 0;
    };
    return {.isFight = !row->target_npc.empty(),
        .npcId = chosen(row->target_npc),
        .zoneId = chosen(row->zone),
        .fleets = row->number,
        .isDelivery = !row->goods_id.empty(),
        .goodsId = chosen(row->goods_id),
        .goodsAmount = chosen(row->goods_amount)};
}

SideTaskTarget SideTaskTarget::of(const wire::TaskDefine* task) {
    return task ? of(task->taskCoreid, task->npcIndex) : SideTaskTarget();
}

int winPercentage(const wire::GetNpcScoreResult* scores, int place) {
    constexpr int HOPELESS_BELOW = 3, CERTAIN_ABOVE = 97, CERTAIN = 100;
    if (!scores || place < 1 || size_t(place) >= std::min(scores->n_lowScores, scores->n_HigheScores))
        return CERTAIN;
    // The mean of both scores to the fourth power, so a small lead weighs heavily: 200 against 100
    // is 16 to 1, or 94 per cent. 300 against 100 gives 98, which is above the limit and becomes
    // 100.
    const auto strength = [scores](int at) {
        return std::pow(double((int64_t(scores->lowScores[at]) + scores->HigheScores[at]) / 2), 4);
    };
    const double own = strength(0), both = own + strength(place);
    // Two strengths of 0 would divide 0 by 0.
    if (both == 0) return CERTAIN;
    const int chance = int(own / both * 100);
    return chance < HOPELESS_BELOW ? 0 : chance > CERTAIN_ABOVE ? CERTAIN : chance;
}
