/*
 * Decides whether the quest book shows its dot. The task list sets two of the flags and then asks
 * about the secondary task; that answer sets the third and goes on to ask for the daily reward.
 * Each reply redraws the dot at once, so it can appear before the whole chain has run. The mail
 * box and the goods delivery belong to others and are read afresh at each redraw.
 */
#include "ui/screens/city/task_news.h"

#include "data/data_utils.h"
#include "data/legacy/side_task.h"
#include "net/protocol.h"
#include "net/requests/rewards.h"
#include "net/requests/tasks.h"
#include "ui/screens/city/marks.h"
#include "wire/items.h"
#include "wire/mail.h"
#include "wire/tasks.h"

const ReplyTable<TaskNews> TaskNews::replies = {
    // The story asks too, and the model for itself.
    onAny<wire::GetUserTasksResult>(&TaskNews::tasksTold),
    onAny<wire::CompleteSecondaryTaskResult>(
        &TaskNews::secondaryTaskCompleted, &TaskNews::secondaryTaskChecked),
    on<wire::QueryItemResult>(&TaskNews::getMainTaskUnreadImage),  // the delivery has counted its goods
};

TaskNews::TaskNews(CityVisit& visit, const GoodsDelivery& delivery) : CityPart(visit), delivery(delivery) {
    use(replies);
}

void TaskNews::tasksTold(const wire::GetUserTasksResult& reply) {
    mainTaskIsDone = reply.completedAllTasks != 1 && reply.mainTaskStatus == 1;
    sideTaskCalls = callsPlayer(reply.cityId, reply.bargirlfelling, reply.sideTask);
    getMainTaskUnreadImage();
    // Until the city data is there, this reply neither draws the dot nor starts the chain that
    // leads to the daily reward.
    if (visit.m_cityData) request::completeSecondaryTask(withoutLoading(&screen));
}

void TaskNews::secondaryTaskCompleted() {
    secondaryTaskChecked(0);
}

void TaskNews::secondaryTaskChecked(int code) {
    // Success arrives here as 0 through secondaryTaskCompleted. Code 1 counts as ready too, while
    // any other code takes the flag back.
    constexpr int COMPLETED_NOW = 0, COMPLETED_BEFORE = 1;
    if (!visit.m_mailBox) askWhatIsNew(root);
    m_secondaryTaskReady = code == COMPLETED_NOW || code == COMPLETED_BEFORE;
    getMainTaskUnreadImage();
    request::getDailyReward(false, patiently(&screen));
}

void TaskNews::getMainTaskUnreadImage() {
    if (visit.m_cityData) ui::show(root, TASK_DOT, hasTaskNews());
}

bool TaskNews::hasTaskNews() const {
    // The visit's own mail box comes first, and the protocol's last status stands in until there
    // is one. With neither, the mail box gives no reason for the dot.
    const wire::CheckMailBoxResult* mailBox =
        visit.m_mailBox ? visit.m_mailBox.get() : protocol().mailBoxStatus.get();
    const bool mailBoxSaysSo =
        mailBox && (mailBox->taskCompleted || mailBox->daily_activity_finish > 0 || mailBox->can_pray > 0);
    return sideTaskCalls || mainTaskIsDone || mailBoxSaysSo || delivery.m_isCanDeliverGoods ||
           m_secondaryTaskReady || DataUtils::GetBoolForKey("main_task_finish", false, Scope::player);
}
