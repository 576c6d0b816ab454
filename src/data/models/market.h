// The merchants' offers for one item.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

namespace wire {
struct GetPriceDataResult;
}

// One offer.
struct AuctionData {
    std::string tid;         // names it to the server
    int peerId = 0;          // 0 the local market, up to 10 the black market, above that a player
    std::string playerName;  // or the market's
    std::string nationPath;  // a player's flag
    int64_t price = 1;
    int amount = 1;
    bool isPopularItem = false;
};

std::vector<AuctionData> offersIn(
    const wire::GetPriceDataResult& prices, bool popular);  // the cheapest first
