/*
 * Turns the reward rows of the static tables into a Present, money first and then the items.
 */
#include "ui/screens/quests/task_rewards.h"

#include "data/legacy/shop_data.h"
#include "data/static/records/tasks.h"

Present rewardOfMainTask(int taskId) {
    const REWARDSINFO& row = tables().m_mainTasks[taskId].rewards;
    // A main task's row gives no badges, hence the 0.
    Present reward = {row.coin, row.nticket, 0, {}};
    for (const ITEMINFO& item : row.items)
        reward.items.push_back({ThingKind(item.item_type), item.item_id, item.amount});
    return reward;
}

Present rewardOfGuideTask(int taskId) {
    const SDGuideTasksReward& row = SDGuideTasksReward::row(taskId);
    Present reward = {row.coins, row.n_tickets, row.n_badges,
        {{ThingKind(row.item1type), row.item1id, row.item1amount},
            {ThingKind(row.item2type), row.item2id, row.item2amount}}};
    // Both item slots were copied unchecked; one without an id or an amount is dropped here.
    std::erase_if(reward.items, [](const ThingAmount& item) { return item.id == 0 || item.amount < 1; });
    return reward;
}
