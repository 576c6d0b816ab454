// The exchange, trade licences, and goods aboard the fleet.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "net/requests/asker.h"
#include "net/requests/ids.h"

namespace request {

// Goods (item type 0) are bought ship by ship, all else by its count.
struct Purchase {
    struct Load {
        int shipId = 0, count = 0;
    };

    int itemType = 0, itemId = 0;
    float averagePrice = 0;
    std::vector<Load> loads;
    int count = 0;
    int optionalNum = 0, characterItemId = 0;
    std::string transaction;
};

struct Sale {
    int itemType = 0, itemId = 0;
    int64_t count = 0;
    int optionalNum = 0, characterItemId = 0;
    float averagePrice = 0;
    int npcOnly = 0;
    std::string transaction;
};

struct Order {
    int itemType = 0, itemId = 0;
    int64_t count = 0, price = 0;
    int expDays = 0, optionalNum = 0, characterItemId = 0, currencyType = 0, isBid = 0;
};

// What a ship is to carry: an amount for each of the goods.
struct Cargo {
    int shipId = 0;
    Ids goodsIds, amounts;
};

// The exchange
void getItemsToSell(int itemType, int forTrade, Asker asker);
void getItemsBeingSold(int itemType, Asker asker);
void getLastPrice(int itemType, const Ids& itemIds, Asker asker);
void getOrderList(int isSell, Asker asker);
void buyItem(const Purchase& purchase, Asker asker);  // nothing is sent for nothing to buy
void sellItem(const Sale& sale, Asker asker);
void createOrder(const Order& order, Asker asker);
void searchTradeItems(const Ids& itemTypes, const Ids& itemIds, Asker asker);
void getPriceData(int itemType, int itemId, int characterItemId, int64_t askedCount, int isSell, Asker asker);
void cancelOrder(int itemType, int itemId, const std::string& orderId, Asker asker);
void getRecentOrder(int type, Asker asker);

// The city's trade
void getCityProduces(Asker asker);
void getCityDemands(Asker asker);
void getLicenseInfo(int cityId, Asker asker);
void buyCityLicense(Asker asker);

// Goods aboard
void getFleetCargo(Asker asker);
void getGoodsForShip(int shipId, Asker asker);
void exchangeGoodsForShips(const Cargo& first, const Cargo& second, Asker asker);

}  // namespace request
