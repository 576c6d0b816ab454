/*
 * Sends what the player decides about a side task and reacts to the server's answer. A question
 * dialog leads to send, the reply comes back through the table to handled, and that tells the
 * player the result and calls the function given at construction. The goods task last asked about
 * is kept between question and reply, since the text of a partial delivery needs it.
 */
#include "ui/common/story/side_task_actions.h"

#include "engine/core/cause.h"
#include "net/requests/tavern.h"
#include "ui/common/dialogs/plain_question.h"
#include "ui/common/dialogs/result_list.h"
#include "ui/common/story/task_delivery.h"
#include "wire/shared.h"
#include "wire/tavern.h"

// The outcomes of a delivery are codes of a refusal.
const ReplyTable<SideTaskActions> SideTaskActions::replies = {
    onOutcome<wire::HandleTaskResult>(&SideTaskActions::handled),
};

SideTaskActions::SideTaskActions(UIBasicLayer& screen, GrantedRewards& rewards, std::function<void()> changed)
    : ScreenPart(screen), rewards(rewards), changed(std::move(changed)) {
    use(replies);
}

void SideTaskActions::send(int taskId, TaskAction action) {
    request::handleTask(taskId, int(action), &screen);
}

void SideTaskActions::openTaskConfirmDialog(int taskId, bool accept) {
    Widget* dialog =
        ui::askPlainly(screen, ui::phrase(accept ? "TIP_PUP_TASK_ACCEPT_TITLE" : "TIP_PUP_TASK_GIVEUP_TITLE"),
            ui::phrase("TIP_PUP_TASK_CONTENT"),
            [this, taskId, accept] { send(taskId, accept ? TaskAction::accept : TaskAction::giveUp); });
    if (!accept) ui::makeRed(dialog, "button_s_yes");
}

void SideTaskActions::askToDeliver(const wire::TaskDefine& held) {
    // The copy outlives the caller's record, which may be gone when the reply comes. It is
    // replaced at each question, whether or not the player then agrees.
    delivering = wire::copy(held);
    ui::askPlainly(screen, ui::phrase("TIP_MAINCITY_DELIVER_GOODS_TASK_COMMIT_TITLE"),
        delivery::question(&held), [this, taskId = held.taskId] { send(taskId, TaskAction::deliver); });
}

void SideTaskActions::handled(const wire::HandleTaskResult& reply) {
    constexpr int BAG_IS_FULL = 103;
    switch (reply.failed) {
        case 0: tellSuccess(reply); break;
        case delivery::ALL_DELIVERED:
        case delivery::SOME_DELIVERED:
            ui::openResultText(
                screen, delivery::outcomeTitle(reply), delivery::outcome(reply, delivering.get()));
            break;
        // The refusals return from here, so the task list is not asked for again; the cases that
        // break go on to changed().
        case BAG_IS_FULL: return UIInform::openConfirmYes(screen, "TIP_EXCREATE_BAG_FULL");
        default: return;
    }
    const Because now(Cause::game);  // it is done: what is asked now only shows the change
    changed();
}

void SideTaskActions::tellSuccess(const wire::HandleTaskResult& reply) {
    // The reply itself names the action, so nothing about the request has to be remembered. The
    // returns leave just this method, and handled still goes on to changed().
    switch (TaskAction(reply.actionCode)) {
        case TaskAction::accept: return UIInform::openViewAutoClose(screen, "TIP_PUP_GET_TASK_SUCCESS");
        case TaskAction::handIn: return UIInform::openViewAutoClose(screen, "TIP_PUP_GET_REWARD_SUCCESS");
        case TaskAction::collect: return rewards.openGetRewardDialog(reply);
        default: return UIInform::openViewAutoClose(screen, "TIP_PUPLAYER_GIVEUP_TASK_SUCCESS");
    }
}
