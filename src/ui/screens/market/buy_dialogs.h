// The last step of a purchase: how many. A dialog's OK sends the request in the screen's name. Whoever cannot
// pay for one unit, or carry it, is told so instead.
#pragma once
#include "ui/screens/market/wares.h"

namespace wire {
struct GetPriceDataResult;
}

class UIBasicLayer;

namespace market {

void openBuyDialog(UIBasicLayer& screen, const Ware& goods, const wire::GetPriceDataResult& prices,
    const Merchant& merchant);
void openBuyPropsDialog(
    UIBasicLayer& screen, const Ware& item, const wire::GetPriceDataResult& prices, const Merchant& merchant);
// Ships, plans and specials, which take no room.
void openBuyShipDialog(
    UIBasicLayer& screen, const Ware& ware, const wire::GetPriceDataResult& prices, const Merchant& merchant);

}  // namespace market
