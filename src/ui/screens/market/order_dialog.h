// The dialog in which an order gets its amount, price and days. OK sends it in the screen's name; the dialog
// stays until the server has taken it.
#pragma once
#include "ui/screens/market/trade_skills.h"
#include "ui/screens/market/wares.h"

namespace market {

// As the last list of the player's orders told them.
struct OrderRates {
    int64_t tax = 0, fee = 0;
    Skills skills;
};

void openBuyOrder(UIBasicLayer& screen, ThingKind kind, int id, const OrderRates& rates);
void openSellOrder(UIBasicLayer& screen, const Ware& owned, const OrderRates& rates);
void closeOrderDialog(UIBasicLayer& screen);

}  // namespace market
