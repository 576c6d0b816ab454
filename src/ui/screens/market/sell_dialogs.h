// The last step of a sale: how many, and for popular goods to whom. OK sends the request in the screen's
// name.
#pragma once
#include "ui/screens/market/wares.h"

namespace wire {
struct GetPriceDataResult;
}

class UIBasicLayer;

namespace market {

void openSellDialog(
    UIBasicLayer& screen, const Ware& ware, const wire::GetPriceDataResult& prices, const Merchant& merchant);

}  // namespace market
