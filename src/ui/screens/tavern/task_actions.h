// What the player does with a side task: take it, give it up, deliver its goods, collect its reward. Each
// ends with a fresh list of tasks.
#pragma once
#include "ui/screens/tavern/story_jobs.h"

namespace tavern {

class TaskActions : public ScreenPart {
public:
    TaskActions(UIBasicLayer& tavern, Visit& visit, StoryJobs& story);

    void accept(int taskId);
    void askToAccept(int taskId);  // the board itself does not ask
    void askToGiveUp(int taskId);
    void collectReward(int taskId);

    void lookForGoods();  // on board, if the held task wants them in this city
    bool canDeliver() const;
    void askToDeliver();

private:
    enum class Action { accept = 0, rewardWithoutShow = 1, collect = 2, giveUp = 3, deliver = 4 };

    static const ReplyTable<TaskActions> replies;

    Visit& visit;
    StoryJobs& story;
    bool hasDeliveryGoods = false;
    bool levelUpPending = false, fameLevelUpPending = false;  // until the reward has been shown

    void send(int taskId, Action action);
    void openTaskConfirmDialog(const std::string& title, const std::string& text, std::function<void()> yes);
    void goodsCounted(const wire::QueryItemResult& reply);
    void handled(const wire::HandleTaskResult& reply);
    void refused(int code);
    void deliveryTold(const wire::HandleTaskResult& reply);
    void openGetRewardDialog(const wire::HandleTaskResult& reply);
    void GetNpcItemOver();
    void showNextLevelUp();
};

}  // namespace tavern
