#include "ui/screens/tavern/task_actions.h"

#include <utility>

#include "data/legacy/shop_data.h"
#include "data/legacy/side_task.h"
#include "data/models/hero.h"
#include "data/static/localization.h"
#include "net/proto/wire.h"
#include "net/protocol.h"
#include "ui/common/common.h"
#include "ui/common/dialogs/result_list.h"
#include "ui/common/story/present.h"
#include "ui/common/story/task_delivery.h"

namespace tavern {

namespace {

constexpr const char* QUESTION = "common/navrelUI_common_confirm.csb";
constexpr int BAG_IS_FULL = 103;

// The window that shows it has room for two items.
Present presentOf(const wire::HandleTaskResult& reply) {
    constexpr size_t MOST_ITEMS = 2;
    Present present = {reply.rewardCoin, reply.rewardGold, reply.reward_sailor_coins, {}};
    for (const auto& item : wire::list(reply.rewardItems, std::min(reply.n_rewardItems, MOST_ITEMS))) {
        if (item.itemId == 0) break;
        present.items.push_back({ThingKind(item.itemType), item.itemId, item.amount});
    }
    return present;
}

}  // namespace

const ReplyTable<TaskActions> TaskActions::replies = {
    on<wire::QueryItemResult>(&TaskActions::goodsCounted),
    on<wire::HandleTaskResult>(&TaskActions::handled, &TaskActions::refused),
    onOutcome<wire::HandleTaskResult>(&TaskActions::deliveryTold),
};

TaskActions::TaskActions(UIBasicLayer& tavern, Visit& visit, StoryJobs& story)
    : ScreenPart(tavern), visit(visit), story(story) {
    use(replies);
}

void TaskActions::send(int taskId, Action action) {
    protocol().handleTask(taskId, int(action), &screen);
}

void TaskActions::accept(int taskId) {
    if (visit.board.held) return UIInform::openConfirmYes(screen, "TIP_PUP_NOT_ACCEPT_TASK");
    send(taskId, Action::accept);
}

void TaskActions::collectReward(int taskId) {
    if (!visit.mayCollectReward()) return UIInform::openConfirmYes(screen, "TIP_PUP_GET_REWARD_NOTCITY");
    send(taskId, Action::collect);
}

// It stays open after its yes.
void TaskActions::openTaskConfirmDialog(
    const std::string& title, const std::string& text, std::function<void()> yes) {
    Widget* dialog = screen.openView(QUESTION);
    ui::setText(dialog, "label_repair", title);
    ui::setText(dialog, "label_content", text);
    ui::onTap(dialog, "button_s_yes", std::move(yes));
    ui::onTap(dialog, "button_s_no", [this] { screen.closeView(QUESTION); });
}

void TaskActions::askToAccept(int taskId) {
    openTaskConfirmDialog(
        ui::tip("TIP_PUP_TASK_ACCEPT_TITLE"), ui::tip("TIP_PUP_TASK_CONTENT"), [this, taskId] {
            screen.closeView(QUESTION);
            accept(taskId);
        });
}

void TaskActions::askToGiveUp(int taskId) {
    openTaskConfirmDialog(Localization::GetLocalDesc("TIP_PUP_TASK_GIVEUP_TITLE"),
        ui::tip("TIP_PUP_TASK_CONTENT"), [this, taskId] {
            ui::setTouchable(screen.getViewRoot(QUESTION), "button_s_no", false);
            send(taskId, Action::giveUp);
        });
}

void TaskActions::lookForGoods() {
    constexpr int IN_THE_FLEET = 1;
    const wire::TaskDefine* held = visit.board.held.get();
    const int goodsId = SideTaskTarget::of(held).goodsId;
    if (goodsId == 0 || held->surplusTime <= 0 || held->taskStatus != 0 ||
        held->targetCity != hero().lastCityId)
        return;
    protocol().queryItem(int(ThingKind::goods), {goodsId}, IN_THE_FLEET, 0, silently(&screen));
}

void TaskActions::goodsCounted(const wire::QueryItemResult& reply) {
    if (reply.n_itemBack == 1 && reply.itemBack[0]->item_count >= 1) hasDeliveryGoods = true;
}

bool TaskActions::canDeliver() const {
    return hasDeliveryGoods && visit.board.held && visit.board.held->surplusTime > 0;
}

void TaskActions::askToDeliver() {
    if (!canDeliver()) return;
    const std::string text = delivery::question(visit.board.held.get());
    openTaskConfirmDialog(ui::tip("TIP_MAINCITY_DELIVER_GOODS_TASK_COMMIT_TITLE"), text,
        [this, taskId = visit.board.held->taskId] {
            screen.closeView(QUESTION);
            send(taskId, Action::deliver);
        });
}

void TaskActions::handled(const wire::HandleTaskResult& reply) {
    screen.closeView(QUESTION);
    hasDeliveryGoods = false;
    protocol().getTaskList(0, &screen);
    switch (Action(reply.actionCode)) {
        case Action::collect: return openGetRewardDialog(reply);
        case Action::rewardWithoutShow:
            return UIInform::openViewAutoClose(screen, "TIP_PUP_GET_REWARD_SUCCESS");
        case Action::accept:
            UIInform::openViewAutoClose(screen, "TIP_PUP_GET_TASK_SUCCESS");
            if (reply.dialogId == 0) return;
            hero().dialogId = hero().triggerDialogId = reply.dialogId;
            return story.playPendingDialog();
        default: return UIInform::openViewAutoClose(screen, "TIP_PUPLAYER_GIVEUP_TASK_SUCCESS");
    }
}

void TaskActions::refused(int code) {
    ui::setTouchable(screen.getViewRoot(QUESTION), "button_s_no", true);
    if (code == BAG_IS_FULL) UIInform::openConfirmYes(screen, "TIP_EXCREATE_BAG_FULL");
}

void TaskActions::deliveryTold(const wire::HandleTaskResult& reply) {
    if (reply.failed != delivery::ALL_DELIVERED && reply.failed != delivery::SOME_DELIVERED) return;
    ui::openResultText(
        screen, delivery::outcomeTitle(reply), delivery::outcome(reply, visit.board.held.get()));
    hasDeliveryGoods = false;
    protocol().getTaskList(0, &screen);
}

void TaskActions::openGetRewardDialog(const wire::HandleTaskResult& reply) {
    constexpr double GAINS_ALONE_SECONDS = 2;
    levelUpPending = reply.newLevel != 0;
    fameLevelUpPending = reply.new_fame_level != 0;
    UICommon::openCommonView(screen).flushPlayerAddExpOrFrame(reply.rewardExp, reply.rewardFame);

    // The end of the present's window takes the gains away. Without a present nobody else would.
    if (const Present present = presentOf(reply); !present.isEmpty())
        ui::showPresent(present, [this, tavern = WeakPtr(&screen)] {
            if (tavern && tavern->onScene()) GetNpcItemOver();
        });
    else
        screen.after("gains without a present", GAINS_ALONE_SECONDS, [this] { GetNpcItemOver(); });
}

void TaskActions::GetNpcItemOver() {
    UICommon::closeGainPanel(screen);
    showNextLevelUp();
}

void TaskActions::showNextLevelUp() {
    if (std::exchange(levelUpPending, false))
        UICommon::openCommonView(screen).flushPlayerLevelUp(nullptr, [this] { showNextLevelUp(); });
    else if (std::exchange(fameLevelUpPending, false))
        UICommon::openCommonView(screen).flushPrestigeLevelUp();
}

}  // namespace tavern
