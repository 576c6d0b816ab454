/*
 * Follows the goods of the side task from the count on board to the hand-over. askForSideTaskGoods
 * sends the query and itemsCounted raises m_isCanDeliverGoods from its answer. A tap on the head
 * opens a question built from the city's mailbox data, and its yes button sends the request.
 * taskHandled receives the result no matter who delivered; m_isMainDeliverGoods tells it whether
 * the feedback belongs here.
 */
#include "ui/screens/city/goods_delivery.h"

#include "data/legacy/side_task.h"
#include "data/legacy/thing_names.h"
#include "data/models/hero.h"
#include "net/requests/items.h"
#include "net/requests/tasks.h"
#include "net/requests/tavern.h"
#include "ui/common/dialogs/result_list.h"
#include "ui/common/story/side_task_texts.h"
#include "ui/common/story/task_delivery.h"
#include "ui/screens/city/marks.h"
#include "wire/items.h"
#include "wire/mail.h"
#include "wire/tasks.h"
#include "wire/tavern.h"

namespace {

constexpr const char* QUESTION = "common/navrelUI_common_confirm.csb";

// The man waits where the goods are paid for.
void describeDelivery(Widget* view, const wire::CheckMailBoxResult& task) {
    ui::setPhrase(view, "label_repair", "TIP_MAINCITY_DELIVER_GOODS_TASK_COMMIT_TITLE");
    // Emptied first, so that a status outside the three cases does not leave an older text
    // standing.
    ui::setText(view, "label_content", "");
    switch (Delivery(task.sideTaskStatus)) {
        case Delivery::open:
            // The number is the sum of both fields: 30 offered and 20 needed give 50. Widening the
            // first to int64_t keeps the sum from overflowing.
            return ui::setPhrase(view, "label_content", "TIP_MAINCITY_DELIVER_GOODS_TASK_COMMIT_CONTENT",
                {{"[goods_name]", getGoodsName(task.sideTaskNeedGoodsId)},
                    {"[num]", int64_t{task.sideTaskOfferNum} + task.sideTaskNeedNum}});
        case Delivery::overdue:
            ui::setPhrase(view, "label_repair", "TIP_SIDETASK_TITLE_" + std::to_string(task.sideTaskId));
            return ui::setPhrase(view, "label_content", "TIP_MAINCITY_DELIVER_GOODS_TASK_OVERTIME_CONTENT");
        case Delivery::done:
            // Nothing is left to decide here, so the "no" button goes and the other moves to half
            // its parent's width.
            ui::setText(view, "label_content", doneText(hero().lastCityId));
            ui::hide(view, "button_s_no");
            ui::setPhrase(view, "button_s_yes/caption", "IDS_MORELANGUAGE_BUTTON_SURE");
            if (Widget* yes = ui::find(view, "button_s_yes")) yes->setX(yes->parent()->size().width / 2);
    }
}

// Either of the two that the city has kept may be null.
std::string deliveryText(const wire::HandleTaskResult& reply, const wire::TaskDefine* task,
    const wire::CheckMailBoxResult* mailBox) {
    // Without a mailbox the goods have an empty name, and the number below falls back to 0.
    const std::string goods = mailBox ? getGoodsName(mailBox->sideTaskNeedGoodsId) : "";
    if (reply.failed == delivery::NO_GOODS_ABOARD)
        return ui::fill(ui::phrase("TIP_MAINCITY_DELIVER_GOODS_TASK_COMMIT_FEEDBACK1"),
            {{"[goods_name]", goods}, {"[num]", mailBox ? mailBox->sideTaskNeedNum : 0}});
    return delivery::outcome(reply, task, goods);
}

}  // namespace

const ButtonTable<GoodsDelivery> GoodsDelivery::buttons = {{"image_head", &GoodsDelivery::offerDelivery}};

const ReplyTable<GoodsDelivery> GoodsDelivery::replies = {
    onAny<wire::GetUserTasksResult>(&GoodsDelivery::tasksTold),  // the story asks too
    on<wire::QueryItemResult>(&GoodsDelivery::itemsCounted),
    onAnyOutcome<wire::HandleTaskResult>(&GoodsDelivery::taskHandled),  // the quest book delivers too
};

void GoodsDelivery::tasksTold(const wire::GetUserTasksResult& reply) {
    // An owned copy, since showDeliveryFeedback needs the task long after this reply. A reply
    // without a side task clears the old one.
    m_sideTask = reply.sideTask ? wire::copy(*reply.sideTask) : nullptr;
}

void GoodsDelivery::askForSideTaskGoods(const wire::CheckMailBoxResult& mailBox) {
    // Without a task, without wanted goods or in any state but open, the flag falls at once and
    // nothing is asked. Otherwise each call sends the query until the first count of goods has
    // come; after that no more are sent.
    if (!mailBox.sideTaskId || !mailBox.sideTaskNeedGoodsId ||
        Delivery(mailBox.sideTaskStatus) != Delivery::open)
        m_isCanDeliverGoods = false;
    else if (m_deliverQueryPending)
        request::queryItem(
            int(ThingKind::goods), {mailBox.sideTaskNeedGoodsId}, CARRIED, 0, withoutLoading(&screen));
}

// Before the city's data have come, it was a companion's goods that were counted.
void GoodsDelivery::itemsCounted(const wire::QueryItemResult& reply, const wire::QueryItem& asked) {
    // The guard's count of disguises comes back in the same reply type, hence the test of what was
    // asked.
    if (!visit.m_cityData || ThingKind(asked.item_type) != ThingKind::goods) return;
    m_deliverQueryPending = false;
    // The count of entries is tested before the first one is read. This can only raise the flag; a
    // count of 0 leaves it as it was.
    if (reply.n_itemBack == 1 && reply.itemBack[0]->item_count > 0) m_isCanDeliverGoods = true;
}

void GoodsDelivery::offerDelivery() {
    if (!visit.m_mailBox) return;
    Widget* view = screen.openView(QUESTION);
    describeDelivery(view, *visit.m_mailBox);
    ui::onTap(view, "button_s_no", [this] { screen.closeView(QUESTION); });
    // Task and state are captured as they were when the question opened, so mailbox data that
    // arrive meanwhile cannot change what the player agrees to.
    ui::onTap(view, "button_s_yes",
        [this, task = visit.m_mailBox->sideTaskId, state = Delivery(visit.m_mailBox->sideTaskStatus)] {
            screen.closeView(QUESTION);
            // An overdue task is given up, a finished one sends nothing, and only an open one is
            // delivered.
            if (state == Delivery::overdue) request::handleTask(task, int(TaskAction::giveUp), &screen);
            if (state != Delivery::open) return;
            // Set before the request, so that the reply finds it.
            m_isMainDeliverGoods = true;
            request::handleTask(task, int(TaskAction::deliver), &screen);
        });
}

void GoodsDelivery::taskHandled(const wire::HandleTaskResult& reply) {
    // The exchange spends the mark on the first reply; a later delivery from the quest book then
    // shows no feedback here. It runs before the new task list is requested, so the text still
    // refers to the task just handled.
    if (std::exchange(m_isMainDeliverGoods, false)) showDeliveryFeedback(reply);
    if (!reply.task) ui::hide(root, "panel_npc");
    if (reply.failed != delivery::ALL_DELIVERED && reply.failed != delivery::SOME_DELIVERED) return;
    m_isCanDeliverGoods = false;
    askWhatIsNew(root);
    // The answer goes to tasksTold and replaces the kept task.
    request::getUserTasks(withoutLoading(&screen));
}

void GoodsDelivery::showDeliveryFeedback(const wire::HandleTaskResult& reply) {
    const int code = reply.failed;
    if (code != delivery::NO_GOODS_ABOARD && code != delivery::ALL_DELIVERED &&
        code != delivery::SOME_DELIVERED)
        return;
    // Both may be null; deliveryText passes that on.
    const wire::TaskDefine* task = m_sideTask ? m_sideTask.get() : reply.task;  // the list may not have come
    ui::openResultText(
        screen, delivery::outcomeTitle(reply), deliveryText(reply, task, visit.m_mailBox.get()));
}
