// The dot on the quest book: a task is done, its goods are on board, or there is something to do today.
#pragma once
#include "ui/screens/city/goods_delivery.h"

namespace wire {
struct GetUserTasksResult;
}

class TaskNews : public CityPart {
public:
    TaskNews(CityVisit& visit, const GoodsDelivery& delivery);

    void getMainTaskUnreadImage();

private:
    static const ReplyTable<TaskNews> replies;

    const GoodsDelivery& delivery;
    bool mainTaskIsDone = false;  // and its reward waits
    bool sideTaskCalls = false;
    bool m_secondaryTaskReady = false;

    void tasksTold(const wire::GetUserTasksResult& reply);
    void secondaryTaskCompleted();
    void secondaryTaskChecked(int code);
    bool hasTaskNews() const;
};
