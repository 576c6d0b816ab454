// The rows of the buying and the selling page, and the requests that trade one.
#pragma once
#include <string>
#include <vector>

#include "net/requests/market.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/market/cargo_spread.h"
#include "ui/screens/market/prices.h"

namespace wire {
struct GetCityDemandsResult;
struct GetCityProducesResult;
struct GetItemsBeingSoldResult;
struct GetPersonalItemResult;
struct GetPriceDataResult;
}  // namespace wire

namespace market {

struct Ware {
    ui::ShownThing thing;  // the amount is what the player holds
    int64_t price = 0;
    int uniqueId = 0, optionalNum = 0;
    int weight = 0;         // in hundredths
    float averageCost = 0;  // that the player paid
    std::string ownName = "";
    bool isLocal = false, isPopular = false, isDamaged = false;

    std::string name() const;
    bool isCarried() const;  // in the holds or the bag. Other things weigh nothing
};

// What the city makes. The player may buy it once her trade level is high enough.
struct Produce {
    int goodsId = 0, requiredTradeLevel = 0;
    bool isLocked = false;
};

std::vector<Produce> producesOf(const wire::GetCityProducesResult& city);

// Goods with the local ones first, other things by price.
std::vector<Ware> waresOf(const wire::GetItemsBeingSoldResult& stock, const std::vector<Produce>& produces);
std::vector<Ware> waresOf(const wire::GetPersonalItemResult& owned);

std::vector<Hold> holdsOf(const wire::GetPriceDataResult& prices);
using Merchant = std::optional<AuctionData>;  // the player's choice; none leaves it to the market

Quote quoteOf(const wire::GetPriceDataResult& prices, const Merchant& chosen);

// Goods still need their loads.
request::Purchase purchaseOf(const Ware& ware, const Quote& quote, int amount);
request::Sale saleOf(const Ware& ware, const Quote& quote, Buyer buyer, int amount);

// What the city is short of.
struct Demand {
    int goodsId = 0, price = 0;
    bool isPopular = false;
};

// The popular goods as the server lists them, then the others in that order of ids.
std::vector<Demand> demandsOf(const wire::GetCityDemandsResult& city, const std::vector<int>& goodsOrder);

}  // namespace market
