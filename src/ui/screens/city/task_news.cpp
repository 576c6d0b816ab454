// What the server says about the player's tasks: the dot on the quest book, the outcome of a delivery, and
// the presents that a task begins with.
#include "app/util/data_utils.h"
#include "data/legacy/shop_data.h"
#include "data/legacy/side_task.h"
#include "data/legacy/thing_names.h"
#include "data/models/bonus.h"
#include "data/models/task.h"
#include "net/proto/wire.h"
#include "net/protocol.h"
#include "ui/common/result_list.h"
#include "ui/common/task_delivery.h"
#include "ui/framework/widgets.h"
#include "ui/screens/city/main_city.h"

namespace {

// Either of the two that the city has kept may be null.
std::string deliveryText(const wire::HandleTaskResult& reply, const wire::TaskDefine* task,
    const wire::CheckMailBoxResult* mailBox) {
    const std::string goods = mailBox ? getGoodsName(mailBox->sideTaskNeedGoodsId) : "";
    if (reply.failed == delivery::NO_GOODS_ABOARD)
        return ui::fill(ui::tip("TIP_MAINCITY_DELIVER_GOODS_TASK_COMMIT_FEEDBACK1"),
            {{"[goods_name]", goods}, {"[num]", mailBox ? mailBox->sideTaskNeedNum : 0}});
    return delivery::outcome(reply, task, goods);
}

}  // namespace

const ReplyTable<UIMain> UIMain::taskReplies = {
    onAny<wire::GetUserTasksResult>(&UIMain::tasksTold),
    onAny<wire::CompleteSecondaryTaskResult>(&UIMain::secondaryTaskCompleted, &UIMain::secondaryTaskChecked),
    onAnyOutcome<wire::HandleTaskResult>(&UIMain::taskHandled),
    on<wire::GetPretaskItemsResult>(&UIMain::presentsTold),
};

void UIMain::tasksTold(const wire::GetUserTasksResult& reply) {
    taskNews.mainTaskIsDone = reply.completedAllTasks != 1 && reply.mainTaskStatus == 1;
    taskNews.m_sideTask = reply.sideTask ? wire::copy(*reply.sideTask) : nullptr;
    getMainTaskUnreadImage();
    protocol().completeSecondaryTask(silently(this));
}

void UIMain::getMainTaskUnreadImage() {
    if (m_cityData) ui::show(root, TASK_DOT, hasTaskNews());
}

bool UIMain::hasTaskNews() const {
    const bool sideTaskIsOver = taskNews.m_sideTask && taskNews.m_sideTask->taskStatus != 0;
    const wire::CheckMailBoxResult* mailBox = m_mailBox ? m_mailBox.get() : protocol().mailBoxStatus.get();
    const bool mailBoxSaysSo =
        mailBox && (mailBox->taskCompleted || mailBox->daily_activity_finish > 0 || mailBox->can_pray > 0);
    return sideTaskIsOver || taskNews.mainTaskIsDone || mailBoxSaysSo || tasks.m_isCanDeliverGoods ||
           tasks.m_secondaryTaskReady || DataUtils::GetBoolForKey("main_task_finish", false, Scope::player);
}

void UIMain::secondaryTaskCompleted() {
    secondaryTaskChecked(0);
}

void UIMain::secondaryTaskChecked(int code) {
    constexpr int COMPLETED_NOW = 0, COMPLETED_BEFORE = 1;
    if (!m_mailBox) updateMailNumber();
    tasks.m_secondaryTaskReady = code == COMPLETED_NOW || code == COMPLETED_BEFORE;
    getMainTaskUnreadImage();
    BonusData::getInstance().isGetDailyReward = false;
    protocol().getDailyReward(false, silently(this));
}

void UIMain::taskHandled(const wire::HandleTaskResult& reply) {
    if (std::exchange(tasks.m_isMainDeliverGoods, false)) showDeliveryFeedback(reply);
    if (!reply.task) ui::hide(root, "panel_npc");
}

void UIMain::showDeliveryFeedback(const wire::HandleTaskResult& reply) {
    const int code = reply.failed;
    if (code != delivery::NO_GOODS_ABOARD && code != delivery::ALL_DELIVERED &&
        code != delivery::SOME_DELIVERED)
        return;
    ui::openResultText(*this, delivery::outcomeTitle(reply),
        deliveryText(reply, taskNews.m_sideTask.get(), m_mailBox.get()));
    if (code == delivery::SOME_DELIVERED) updateMailNumber();
    if (code != delivery::NO_GOODS_ABOARD) tasks.m_isCanDeliverGoods = false;
}

void UIMain::presentsTold(const wire::GetPretaskItemsResult& reply) {
    if (!std::exchange(m_presentItemsAsked, false)) return;
    if (reply.addcoin <= 0 && reply.bank <= 0 && reply.n_items == 0) return;
    flushCionAndGold({reply.coin, reply.golds});
    TaskDetailsData& model = TaskDetailsData::getInstance();
    model.isMainLayer = true;
    model.ParseNpcPresentGetPretaskItemsResult(reply);
}
