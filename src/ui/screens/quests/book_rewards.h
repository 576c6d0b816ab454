// The rewards of the quest book's other tasks and events.
#pragma once
#include "ui/common/story/granted_rewards.h"

namespace wire {
struct GetDailyActivitiesRewardResult;
struct GetMainTaskRewardResult;
struct GetPrayResult;
struct GetPretaskItemsResult;
struct GetSecondaryTaskRewardResult;
}  // namespace wire

class BookRewards : public GrantedRewards {
public:
    using GrantedRewards::GrantedRewards;

    void openMianTaskGetRewardDialog(const wire::GetMainTaskRewardResult& reply, int taskId);
    void openNomalGetRewardDialog(const wire::GetDailyActivitiesRewardResult& reply);
    void openSecondaryTaskRewardDialog(const wire::GetSecondaryTaskRewardResult& reply);
    void openPrayDialog(const wire::GetPrayResult& reply);

    // What a task begins with, as a list in place of the present's window.
    void getNpcPresentItem(const wire::GetPretaskItemsResult& reply);

private:
    void goodCall_func(Widget* cell, const ThingAmount& thing);
};
