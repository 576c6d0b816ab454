/*
 * Sends the player's wishes about side tasks to the server, after checks against visit.board.
 * lookForGoods asks whether the cargo holds what the held task wants, goodsCounted keeps the
 * answer in hasDeliveryGoods, and canDeliver builds on it. After an action, changed() drops that
 * answer and asks for a new list.
 */
#include "ui/screens/tavern/task_actions.h"

#include "core/things.h"
#include "data/models/hero.h"
#include "net/requests/items.h"
#include "net/requests/tavern.h"
#include "ui/framework/story_fades.h"
#include "wire/items.h"
#include "wire/shared.h"
#include "wire/tavern.h"

namespace tavern {

const ReplyTable<TaskActions> TaskActions::replies = {
    on<wire::QueryItemResult>(&TaskActions::goodsCounted),
    on<wire::HandleTaskResult>(&TaskActions::handled),
};

TaskActions::TaskActions(UIBasicLayer& tavern, Visit& visit, StoryJobs& story)
    : ScreenPart(tavern), visit(visit), story(story) {
    use(replies);
}

void TaskActions::accept(int taskId) {
    if (visit.board.held) return UIInform::openConfirmYes(screen, "TIP_PUP_NOT_ACCEPT_TASK");
    sideTasks.send(taskId, TaskAction::accept);
}

void TaskActions::collectReward(int taskId) {
    if (!visit.mayCollectReward()) return UIInform::openConfirmYes(screen, "TIP_PUP_GET_REWARD_NOTCITY");
    sideTasks.send(taskId, TaskAction::collect);
}

void TaskActions::lookForGoods() {
    constexpr int IN_THE_FLEET = 1;
    const wire::TaskDefine* held = visit.board.held.get();
    const int goodsId = SideTaskTarget::of(held).goodsId;
    // The goods id has to be tested first: held may be null here, and the later tests read through
    // it.
    if (goodsId == 0 || held->surplusTime <= 0 || held->taskStatus != 0 ||
        held->targetCity != hero().lastCityId)
        return;
    request::queryItem(int(ThingKind::goods), {goodsId}, IN_THE_FLEET, 0, silently(&screen));
}

void TaskActions::goodsCounted(const wire::QueryItemResult& reply) {
    // The count is tested before itemBack[0] is read. The flag is just raised here; changed()
    // lowers it.
    if (reply.n_itemBack == 1 && reply.itemBack[0]->item_count >= 1) hasDeliveryGoods = true;
}

bool TaskActions::canDeliver() const {
    return hasDeliveryGoods && visit.board.held && visit.board.held->surplusTime > 0;
}

void TaskActions::askToDeliver() {
    if (canDeliver()) sideTasks.askToDeliver(*visit.board.held);
}

void TaskActions::handled(const wire::HandleTaskResult& reply) {
    if (TaskAction(reply.actionCode) != TaskAction::accept || reply.dialogId == 0) return;
    // playPendingDialog takes no argument and reads this shared record, so it must be filled
    // before the call.
    ui::pendingDialog() = {.triggerDialogId = reply.dialogId, .dialogId = reply.dialogId};
    story.playPendingDialog();
}

void TaskActions::changed() {
    // The answer was for the task held until now. TasksPage::listTold asks again once the new list
    // is in.
    hasDeliveryGoods = false;
    request::getTaskList(0, &screen);
}

}  // namespace tavern
