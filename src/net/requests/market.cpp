/*
 * Sends the trading requests: offers, orders, prices, city licences and the cargo of ships. Most
 * calls copy their arguments into one message, and bundles such as Purchase or Order keep long
 * argument lists readable. Buying does more: it turns down empty purchases, splits goods over
 * ships and works out the total before it sends.
 */
#include "net/requests/market.h"

#include "core/things.h"
#include "net/requests/send.h"
#include "wire/market.h"

void request::getItemsToSell(int itemType, int forTrade, Asker asker) {
    send(wire::GetItemsToSell{.itemType = itemType, .forTrade = forTrade}, asker);
}

void request::getItemsBeingSold(int itemType, Asker asker) {
    send(wire::GetItemsBeingSold{.itemType = itemType}, asker);
}

void request::getLastPrice(int itemType, const Ids& itemIds, Asker asker) {
    send(wire::GetLastPrice{.itemType = itemType, .n_itemIds = itemIds.size(), .itemIds = field(itemIds)},
        asker);
}

void request::getOrderList(int isSell, Asker asker) {
    send(wire::GetOrderList{.isSell = isSell}, asker);
}

// Goods are bought by shiploads and other things by a plain count, so the two kinds are checked
// and counted in different ways. The records and the total stay local, as the message is packed
// within this call.
void request::buyItem(const Purchase& purchase, Asker asker) {
    const bool isGoods = ThingKind(purchase.itemType) == ThingKind::goods;
    // An empty purchase ends here without a request, so the asker gets no reply. For goods it is
    // the list of loads that counts, for other things a count below 1.
    if (isGoods ? purchase.loads.empty() : purchase.count < 1) return;
    Records<wire::BuyItemShipDetail> loads;
    int64_t total = 0;
    // Loads given for anything but goods are ignored, which leaves the list empty and n_shipCount
    // at 0.
    if (isGoods) {
        for (const auto& [shipId, count] : purchase.loads) {
            loads.add({.shipId = shipId, .count = count});
            // The total is derived from the loads so that the two agree: 20 for one ship and 10
            // for another make 30, with n_shipCount 2.
            total += count;
        }
    }
    // For goods the count is the computed total, and purchase.count is not used. An empty
    // transaction text is sent as a null pointer.
    send(wire::BuyItem{.itemType = purchase.itemType,
             .itemId = purchase.itemId,
             .averagePrice = purchase.averagePrice,
             .n_shipCount = loads.size(),
             .shipCount = loads.field(),
             .count = isGoods ? total : purchase.count,
             .characterItemId = purchase.characterItemId,
             .optionalNum = purchase.optionalNum,
             .single_transaction = unlessEmpty(purchase.transaction)},
        asker);
}

void request::sellItem(const Sale& sale, Asker asker) {
    // Unlike buyItem this has no early return, so even a count of 0 is sent. The count is a single
    // number, without a split over ships.
    send(wire::SellItem{.itemType = sale.itemType,
             .itemId = sale.itemId,
             .count = sale.count,
             .averagePrice = sale.averagePrice,
             .characterItemId = sale.characterItemId,
             .optionalNum = sale.optionalNum,
             .npcOnly = sale.npcOnly,
             .single_transaction = unlessEmpty(sale.transaction)},
        asker);
}

void request::createOrder(const Order& order, Asker asker) {
    send(wire::CreateOrder{.itemType = order.itemType,
             .itemId = order.itemId,
             .count = order.count,
             .price = order.price,
             .currencyType = order.currencyType,
             .isBid = order.isBid,
             .expDays = order.expDays,
             .characterItemId = order.characterItemId,
             .optionalNum = order.optionalNum},
        asker);
}

void request::searchTradeItems(const Ids& itemTypes, const Ids& itemIds, Asker asker) {
    // The two lists are independent, each with its own length: types {1, 2} and ids {30} go as
    // counts 2 and 1.
    send(wire::SearchTradeItems{.n_itemTypes = itemTypes.size(),
             .itemTypes = field(itemTypes),
             .n_itemIds = itemIds.size(),
             .itemIds = field(itemIds)},
        asker);
}

void request::getPriceData(
    int itemType, int itemId, int characterItemId, int64_t askedCount, int isSell, Asker asker) {
    // The item's own id is the third parameter but the last field, as the message declares it
    // there.
    send(wire::GetPriceData{.itemType = itemType,
             .itemId = itemId,
             .askedCount = askedCount,
             .isSell = isSell,
             .characterItemId = characterItemId},
        asker);
}

void request::cancelOrder(int itemType, int itemId, const std::string& orderId, Asker asker) {
    // The order id is a text and points into the caller's string; type and item go along with it.
    send(wire::CancelOrder{.orderId = orderId.c_str(), .itemType = itemType, .itemId = itemId}, asker);
}

void request::getRecentOrder(int type, Asker asker) {
    send(wire::GetRecentOrder{.type = type}, asker);
}

void request::getCityProduces(Asker asker) {
    send(wire::GetCityProduces{}, asker);
}

void request::getCityDemands(Asker asker) {
    send(wire::GetCityDemands{}, asker);
}

void request::getLicenseInfo(int cityId, Asker asker) {
    send(wire::GetLicenseInfo{.city_id = cityId}, withoutLoading(asker));
}

void request::buyCityLicense(Asker asker) {
    send(wire::BuyCityLicense{}, asker);
}

void request::getFleetCargo(Asker asker) {
    send(wire::GetFleetCargo{}, asker);
}

void request::getGoodsForShip(int shipId, Asker asker) {
    send(wire::GetGoodsForShip{.shipId = shipId}, asker);
}

void request::exchangeGoodsForShips(const Cargo& first, const Cargo& second, Asker asker) {
    // Each ship gives a list of goods and a list of amounts, each with its own count. Goods {4, 6}
    // with amounts {10, 5} give 2 for both. The lists belong to the caller's Cargo objects, which
    // must stay unchanged during the call.
    send(wire::ExchangeGoodsForShips{.firestShipId = first.shipId,
             .secondShipId = second.shipId,
             .n_firstShipGoodsIds = first.goodsIds.size(),
             .firstShipGoodsIds = field(first.goodsIds),
             .n_secondShipGoodsIds = second.goodsIds.size(),
             .secondShipGoodsIds = field(second.goodsIds),
             .n_firstShipGoodsAmounts = first.amounts.size(),
             .firstShipGoodsAmounts = field(first.amounts),
             .n_secondShipGoodsAmounts = second.amounts.size(),
             .secondShipGoodsAmounts = field(second.amounts)},
        asker);
}
