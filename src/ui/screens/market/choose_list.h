// Before a trade: the offers for one thing. The player picks a merchant, or leaves that to the market.
#pragma once
#include <functional>

#include "ui/screens/market/wares.h"

namespace market {

struct MerchantQuestion {
    std::vector<AuctionData> offers;  // the cheapest first
    bool isPurchase = true;
    bool bringsExperience = false;
    std::function<void(const Merchant&)> chosen = nullptr;
};

void askForMerchant(const MerchantQuestion& question);

}  // namespace market
