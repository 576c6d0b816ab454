// What the player does with a side task, in a tavern or in the quest book: he takes it, gives it up, delivers
// its goods and collects its reward.
#pragma once
#include "data/legacy/side_task.h"
#include "ui/common/story/granted_rewards.h"
#include "ui/framework/replies.h"

namespace wire {
struct HandleTaskResult;
struct TaskDefine;
}  // namespace wire

class SideTaskActions : public ScreenPart {
public:
    // The function runs after each of them, and is to ask for the tasks anew.
    SideTaskActions(UIBasicLayer& screen, GrantedRewards& rewards, std::function<void()> changed);

    void send(int taskId, TaskAction action);
    void openTaskConfirmDialog(int taskId, bool accept);  // or else to give it up
    void askToDeliver(const wire::TaskDefine& held);

private:
    static const ReplyTable<SideTaskActions> replies;

    GrantedRewards& rewards;
    const std::function<void()> changed;
    wire::Owned<wire::TaskDefine> delivering;

    void handled(const wire::HandleTaskResult& reply);
    void tellSuccess(const wire::HandleTaskResult& reply);
};
