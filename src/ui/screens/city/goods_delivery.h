// The goods that the side task asks for: whether they are on board, the question of the man in the street who
// waits for them, and how the delivery went. The quest book hands them in too.
#pragma once
#include "ui/screens/city/visit.h"

namespace wire {
struct CheckMailBoxResult;
struct GetUserTasksResult;
struct HandleTaskResult;
struct QueryItem;
struct QueryItemResult;
struct TaskDefine;
}  // namespace wire

class GoodsDelivery : public CityPart {
public:
    bool m_isCanDeliverGoods = false;   // they are on board
    bool m_isMainDeliverGoods = false;  // they are being handed in from here

    explicit GoodsDelivery(CityVisit& visit) : CityPart(visit) { use(buttons, replies); }

    void askForSideTaskGoods(const wire::CheckMailBoxResult& mailBox);

private:
    static const ButtonTable<GoodsDelivery> buttons;
    static const ReplyTable<GoodsDelivery> replies;

    wire::Owned<wire::TaskDefine> m_sideTask;
    bool m_deliverQueryPending = true;  // nobody has asked yet whether the goods are on board

    void tasksTold(const wire::GetUserTasksResult& reply);
    void itemsCounted(const wire::QueryItemResult& reply, const wire::QueryItem& asked);
    void offerDelivery();
    void taskHandled(const wire::HandleTaskResult& reply);
    void showDeliveryFeedback(const wire::HandleTaskResult& reply);
};
