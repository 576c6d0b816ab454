// An order that stands, the player's own or another's: as a row, and in a view of its own.
#pragma once
#include "ui/screens/market/wares.h"

namespace wire {
struct GetOrderListResult;
struct GetRecentOrderResult;
}  // namespace wire

class UIBasicLayer;

namespace market {

struct StandingOrder {
    Ware ware;  // with the order's amount and price
    int64_t expTime = 0;
    int cityId = 0;
    std::string orderId = "";
};

std::vector<StandingOrder> ordersOf(const wire::GetOrderListResult& own);
std::vector<StandingOrder> ordersOf(const wire::GetRecentOrderResult& recent);

void showOrder(Widget* row, const StandingOrder& order);

// The cancel button closes the view first. Another player's order has none.
void openOrderOperate(UIBasicLayer& screen, const StandingOrder& own, std::function<void()> cancel);
void openRecentOrderOperate(UIBasicLayer& screen, const StandingOrder& order);

std::string orderReminder(int cityId);  // where to go for that order, in mark-up

}  // namespace market
