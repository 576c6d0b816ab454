// What the player does with the board's tasks. Each ends with a fresh list of them.
#pragma once
#include "ui/common/story/side_task_actions.h"
#include "ui/screens/tavern/story_jobs.h"

namespace wire {
struct HandleTaskResult;
struct QueryItemResult;
}  // namespace wire

namespace tavern {

class TaskActions : public ScreenPart {
    GrantedRewards rewards{screen};

public:
    SideTaskActions sideTasks{screen, rewards, [this] { changed(); }};

    TaskActions(UIBasicLayer& tavern, Visit& visit, StoryJobs& story);

    void accept(int taskId);
    void collectReward(int taskId);

    void lookForGoods();  // on board, if the held task wants them in this city
    bool canDeliver() const;
    void askToDeliver();

private:
    static const ReplyTable<TaskActions> replies;

    Visit& visit;
    StoryJobs& story;
    bool hasDeliveryGoods = false;

    void goodsCounted(const wire::QueryItemResult& reply);
    void handled(const wire::HandleTaskResult& reply);
    void changed();
};

}  // namespace tavern
