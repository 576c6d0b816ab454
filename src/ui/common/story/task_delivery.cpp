/*
 * Words the question before a delivery of goods and the report after it. Both take the wanted
 * goods from the task's target, while the delivered amount comes from the server's reply.
 */
#include "ui/common/story/task_delivery.h"

#include <algorithm>

#include "data/legacy/shop_data.h"
#include "data/legacy/side_task.h"
#include "data/legacy/thing_names.h"
#include "ui/framework/widgets.h"
#include "wire/shared.h"
#include "wire/tavern.h"

namespace delivery {

std::string question(const wire::TaskDefine* task) {
    const SideTaskTarget target = SideTaskTarget::of(task);
    return ui::fill(ui::phrase("TIP_MAINCITY_DELIVER_GOODS_TASK_COMMIT_CONTENT"),
        {{"[goods_name]", getGoodsName(target.goodsId)}, {"[num]", target.goodsAmount}});
}

std::string outcomeTitle(const wire::HandleTaskResult& reply) {
    // Every code but ALL_DELIVERED gets the title of failure, a partial delivery included.
    return ui::phrase(reply.failed == ALL_DELIVERED
                          ? "TIP_MAINCITY_DELIVER_GOODS_TASK_COMMIT_FEEDBACK_TITLE_SUCCEED"
                          : "TIP_MAINCITY_DELIVER_GOODS_TASK_COMMIT_FEEDBACK_TITLE_FAILED");
}

std::string outcome(const wire::HandleTaskResult& reply, const wire::TaskDefine* task) {
    return outcome(reply, task, getGoodsName(SideTaskTarget::of(task).goodsId));
}

std::string outcome(
    const wire::HandleTaskResult& reply, const wire::TaskDefine* task, const std::string& goods) {
    if (reply.failed == ALL_DELIVERED)
        return ui::fill(ui::phrase("TIP_MAINCITY_DELIVER_GOODS_TASK_COMMIT_FEEDBACK3"),
            {{"[cityname]", task ? tables().m_cities[task->completeCityId].name : ""}});
    // The count comes from the record in the reply, not from the older one passed in, and is 0
    // without such a record. With 50 wanted and 30 delivered, 20 are missing; the lower bound
    // keeps a surplus from showing as a negative number.
    const int64_t delivered = reply.task ? reply.task->completeAmount : 0;
    const int64_t missing = std::max<int64_t>(SideTaskTarget::of(task).goodsAmount - delivered, 0);
    return ui::fill(ui::phrase("TIP_MAINCITY_DELIVER_GOODS_TASK_COMMIT_FEEDBACK2"),
        {{"[goods_name]", goods}, {"[num1]", delivered}, {"[num2]", missing}});
}

}  // namespace delivery
