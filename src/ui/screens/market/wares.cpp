/*
 * Turns the market's wire replies into the rows, holds, quotes and demands that the pages work
 * with, and a row with its quote back into a purchase or a sale. Each waresOf reads the kind once
 * from the reply and puts it on its rows, so that a request can name the thing from the Ware
 * alone. The price of a request comes from a Quote, which quoteOf builds from the price reply and
 * the chosen merchant. Nothing here keeps state between calls.
 */
#include "ui/screens/market/wares.h"

#include <algorithm>

#include "data/legacy/shop_data.h"
#include "data/legacy/thing_names.h"
#include "data/models/reading.h"
#include "net/requests/market.h"
#include "ui/common/ships/broken_equipment.h"
#include "wire/items.h"
#include "wire/market.h"
#include "wire/shared.h"

namespace market {

namespace {

// Swaps each local ware into the first place not yet held by a local one. That place is never
// behind the current ware, so what comes back has already been looked at. Local goods keep their
// order, but foreign ones may not: A and B foreign, C local become C, B, A. Locked produce counts
// as foreign.
void moveLocalGoodsFirst(std::vector<Ware>& goods, const std::vector<Produce>& produces) {
    auto firstForeign = goods.begin();
    for (Ware& ware : goods) {
        const auto produce = std::ranges::find(produces, ware.thing.id, &Produce::goodsId);
        ware.isLocal = produce != produces.end() && !produce->isLocked;
        if (ware.isLocal) std::swap(ware, *firstForeign++);
    }
}

Ware wareOf(const wire::HatchItemsDefine& goods, ThingKind kind) {
    return {.thing = {kind, goods.goodsId, goods.amount},
        .price = goods.refPrice,
        .averageCost = goods.averageCost,
        .isPopular = goods.isPopular != 0};
}

Ware wareOf(const wire::ShipDefine& ship, ThingKind kind) {
    // The name may be null, and a std::string must not be built from null.
    return {.thing = {kind, ship.sid, 1, ship.optionId1 > 0 || ship.optionId2 > 0},
        .price = ship.price,
        .uniqueId = ship.id,
        .optionalNum = ship.optionalNum,
        .ownName = ship.user_define_name ? ship.user_define_name : "",
        .isDamaged = ship.hp < ship.hp_max};
}

Ware wareOf(const wire::EquipmentDefine& piece, ThingKind kind) {
    const Durability durability = {piece.durable, piece.maxDurable};
    // Only ship equipment is marked as damaged, while isBroken() is passed on for each kind that
    // comes here.
    return {.thing = {kind, piece.equipmentId, piece.amount, piece.optionalId > 0, durability.isBroken()},
        .price = piece.refPrice,
        .uniqueId = piece.uniqueId,
        .optionalNum = piece.optionalNum,
        .isDamaged = kind == ThingKind::shipEquipment && durability.isDamaged()};
}

Ware wareOf(const wire::DrawingItemsDefine& plan, ThingKind kind) {
    return {.thing = {kind, plan.iid, plan.amount}, .price = plan.refPrice, .uniqueId = plan.uniqueId};
}

Ware wareOf(const wire::SpecialItemsDefine& special, ThingKind kind) {
    return {.thing = {kind, special.itemId, special.amount}, .price = special.price};
}

Ladder ladderOf(wire::PriceDataDefine** steps, size_t count) {
    Ladder ladder;
    // Steps with a negative count are left out; one of 0 stays.
    for (const wire::PriceDataDefine& step : wire::list(steps, count))
        if (step.count >= 0) ladder.push_back({step.count, step.price});
    return ladder;
}

}  // namespace

std::string Ware::name() const {
    return ownName.empty() ? getThingName(thing.kind, thing.id) : ownName;
}

bool Ware::isCarried() const {
    const ThingKind kind = thing.kind;
    return kind != ThingKind::ship && kind != ThingKind::drawing && kind != ThingKind::special;
}

// At trade level 4, produce that requires 5 is locked; at level 5 it is open.
std::vector<Produce> producesOf(const wire::GetCityProducesResult& city) {
    std::vector<Produce> produces;
    for (const wire::CityProduceDefine& made : wire::list(city.produces, city.n_produces))
        produces.push_back(
            {made.goodsId, made.requiredTradeLevel, made.requiredTradeLevel > city.currentTradeLevel});
    return produces;
}

std::vector<Ware> waresOf(const wire::GetItemsBeingSoldResult& stock, const std::vector<Produce>& produces) {
    const auto kind = ThingKind(stock.itemType);
    std::vector<Ware> wares;
    for (const wire::BeingSoldItemsDefine& item : wire::list(stock.items, stock.n_items)) {
        wares.push_back({.thing = {kind, item.itemId, 0, item.optionalItemNum > 0},
            .price = item.lastPrice,
            .uniqueId = item.charcterItemId,
            .optionalNum = item.optionalNum,
            .weight = item.weight});
    }
    // The sort puts the cheapest first and leaves things of equal price in the server's order.
    if (kind == ThingKind::goods)
        moveLocalGoodsFirst(wares, produces);
    else
        std::ranges::stable_sort(wares, {}, &Ware::price);
    return wares;
}

std::vector<Ware> waresOf(const wire::GetPersonalItemResult& owned) {
    const auto kind = ThingKind(owned.itemType);
    // The row's type picks the wareOf, but three kinds share the equipments, so the kind has to be
    // passed along.
    const auto all = [kind](auto** rows, size_t count) {
        std::vector<Ware> wares;
        for (const auto& row : wire::list(rows, count)) wares.push_back(wareOf(row, kind));
        return wares;
    };
    switch (kind) {
        case ThingKind::goods: return all(owned.goods, owned.n_goods);
        case ThingKind::ship: return all(owned.ships, owned.n_ships);
        case ThingKind::shipEquipment:
        case ThingKind::item:
        case ThingKind::characterEquipment: return all(owned.equipments, owned.n_equipments);
        case ThingKind::drawing: return all(owned.drawings, owned.n_drawings);
        case ThingKind::special:
            // The count is tested first, as there may be no specials[0]. If its amount is 0, the
            // empty list below is returned.
            if (owned.n_specials && owned.specials[0]->amount > 0)
                return all(owned.specials, owned.n_specials);
    }
    return {};
}

std::vector<Hold> holdsOf(const wire::GetPriceDataResult& prices) {
    std::vector<Hold> holds;
    // A hold with 120 used of 100 counts as 120 large, so that its free space can't be negative.
    for (const wire::ShipSizeInfo& ship : wire::list(prices.shipInfos, prices.n_shipInfos))
        holds.push_back({ship.usedSize, std::max(ship.maxSize, ship.usedSize), ship.shipId, ship.sid});
    return holds;
}

Quote quoteOf(const wire::GetPriceDataResult& prices, const Merchant& chosen) {
    return {ladderOf(prices.prices, prices.n_prices), ladderOf(prices.npcOnlyPrices, prices.n_npcOnlyPrices),
        prices.tax, chosen};
}

request::Purchase purchaseOf(const Ware& ware, const Quote& quote, int amount) {
    return {.itemType = int(ware.thing.kind),
        .itemId = ware.thing.id,
        .averagePrice = priceToOffer(quote, amount),
        .count = amount,
        .optionalNum = ware.optionalNum,
        .characterItemId = ware.uniqueId,
        .transaction = quote.chosen ? quote.chosen->tid : ""};
}

// A chosen merchant outweighs the buyer: npcOnly is sent as true only when there is no such
// choice.
request::Sale saleOf(const Ware& ware, const Quote& quote, Buyer buyer, int amount) {
    return {.itemType = int(ware.thing.kind),
        .itemId = ware.thing.id,
        .count = amount,
        .optionalNum = ware.optionalNum,
        .characterItemId = ware.uniqueId,
        .averagePrice = priceToAsk(quote, buyer, amount),
        .npcOnly = buyer == Buyer::npcOnly && !quote.chosen,
        .transaction = quote.chosen ? quote.chosen->tid : ""};
}

// If the city lists 3, 7 (popular) and 9 and goodsOrder is 9, 7, 3, the result is 7, 9, 3. Ids the
// city doesn't list are passed over, and a demand that is neither popular nor in goodsOrder is
// left out.
std::vector<Demand> demandsOf(const wire::GetCityDemandsResult& city, const std::vector<int>& goodsOrder) {
    const std::vector<Demand> all =
        collect(city.prices, city.n_prices, [](const wire::CityDemandsDefine& demand) {
            return Demand{demand.goodsId, demand.price, demand.isPopular != 0};
        });
    std::vector<Demand> sorted;
    std::ranges::copy_if(all, std::back_inserter(sorted), &Demand::isPopular);
    for (const int id : goodsOrder) {
        const auto demand = std::ranges::find(all, id, &Demand::goodsId);
        if (demand != all.end() && !demand->isPopular) sorted.push_back(*demand);
    }
    return sorted;
}

}  // namespace market
