// What the player reads after a purchase, a sale or a new order.
#pragma once
#include <functional>
#include <string>

#include "ui/screens/market/order_rules.h"

class UIBasicLayer;

namespace market {

struct Trade {
    ThingAmount traded;
    int64_t tax = 0;  // the rate
    int64_t taxAmount = 0, totalPrice = 0;
};

void buyItemSuccess(UIBasicLayer& screen, const Trade& purchase);
void sellItemSuccess(UIBasicLayer& screen, const Trade& sale, int64_t earnings, std::function<void()> closed);
void createOrderBuySuccess(UIBasicLayer& screen, ThingKind kind, int id, const OrderTerms& terms);
void createOrderSellSuccess(UIBasicLayer& screen, const OrderTerms& terms);

std::string nticItemName(const std::string& name);  // short enough for a receipt

}  // namespace market
