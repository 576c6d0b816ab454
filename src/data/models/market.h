// The two lists that the market shows in windows of their own: the offers for one item, and the goods that
// the city is short of. No receiver fills them: the market passes on the replies to its own questions.
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "app/singleton.h"
#include "net/proto/message.h"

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

struct CityDemandsDefineData {
    int goodsId = 0;
    int price = 0;
    bool isPopular = false;
};

class MarketData : public SingletonPtr2<MarketData> {
public:
    std::vector<AuctionData> rows;           // the cheapest first
    std::optional<AuctionData> selectedRow;  // the player's pick; a new list drops it
    bool fromBuyFlow = false;
    bool isClickGoods = false;  // the buying tab shows goods
    std::vector<CityDemandsDefineData> cityDemands;

    void ParseGetPriceDataResult(const wire::GetPriceDataResult& reply, bool forBuying, bool popular);
    void ParseGetCityDemandsResult(const wire::GetCityDemandsResult& reply);  // opens their window

    std::vector<CityDemandsDefineData> popularDemands() const;
};
