/*
 * Turns the two kinds of market reply into one StoreStock with offers of a single shape, and
 * reckons with them: what packs cost, how many can be bought, and which belong on a shelf. Every
 * price is held multiplied by HUNDREDTHS. Some entries arrive that way and others are scaled as
 * they are read, so that cost and limitsOf can treat all alike. The list and the random mark of an
 * offer matter as much as its item id, because they decide whether the id means a service.
 */
#include "ui/screens/store/offers.h"

#include <algorithm>
#include <cmath>

#include "data/legacy/shop_data.h"
#include "data/offer_price.h"
#include "wire/store.h"

namespace {

constexpr int64_t HUNDREDTHS = StoreOffer::HUNDREDTHS;

StoreOffer fixedOffer(StoreList list, const wire::NTicketMarketItemDefine& entry) {
    // The price is taken as it comes, already in hundredths. randomOffer and the sailor house
    // scale theirs.
    return {.list = list,
        .uniqueId = entry.uniqueId,
        .itemId = entry.itemId,
        .count = entry.count,
        .price = GetPriceNum(entry),
        .category = StoreCategory(entry.sort),
        .discount = entry.discount,
        .isPromoted = entry.promotion != 0};
}

StoreOffer randomOffer(ThingKind kind, const wire::BlackMarketRandomShipAndEquipDefine& entry) {
    const auto category = StoreCategory(entry.sort);
    // Plans come among the random items, and only their category tells them apart. Ships and
    // equipment keep their kind whatever their category is.
    const bool isPlan = category == StoreCategory::shipPlans || category == StoreCategory::equipmentPlans;
    return {.list = StoreList::blackMarket,
        .uniqueId = entry.uniqueId,
        .kind = kind == ThingKind::item && isPlan ? ThingKind::drawing : kind,
        .itemId = entry.itemId,
        .price = GetPriceNum(entry) * HUNDREDTHS,
        .category = category,
        .isRandom = true};
}

ThingKind kindInItemsTable(int itemId) {
    const auto kind = ThingKind(tables().m_items[itemId].type);
    // Only types above ship are kept. Ship itself and anything below it count as a plain item.
    return kind > ThingKind::ship ? kind : ThingKind::item;
}

// What takes nothing sets no limit.
int howOftenIn(double whole, double part) {
    // Clamped before the cast, since the quotient may be too large for an int. A negative whole,
    // as from an overfull bag, gives 0. The cast drops the fraction: 7 holds 2 three times.
    return part > 0 ? int(std::clamp<double>(whole / part, 0, PurchaseLimits::MOST)) : PurchaseLimits::MOST;
}

int howManyFit(const StoreOffer& offer, int64_t bagRoom) {
    constexpr int MOST_SHIPS_FOR_SAILOR_COINS = 10;
    // Ships are not weighed against the bag, so they have fixed limits instead.
    if (offer.kind == ThingKind::ship)
        return offer.list == StoreList::sailorHouse ? MOST_SHIPS_FOR_SAILOR_COINS : PurchaseLimits::MOST;
    const double weight = tables().m_items[offer.itemId].weight;
    // With room for 120, a weight of 5 and 10 in a pack, two packs fit. A thing without weight is
    // reckoned at HUNDREDTHS a pack whatever its count, so a full bag stops it too.
    return howOftenIn(bagRoom, weight > 0 ? weight * offer.count : HUNDREDTHS);
}

}  // namespace

StoreList listOf(StorePage page) {
    switch (page) {
        case StorePage::blackMarket: return StoreList::blackMarket;
        case StorePage::sailorHouse: return StoreList::sailorHouse;
        case StorePage::luckyChest: return StoreList::luckyChest;
        default: return StoreList::silver;
    }
}

bool StoreOffer::is(StoreService service) const {
    return list == StoreList::blackMarket && !isRandom && itemId == int(service);
}

bool StoreOffer::isEscort() const {
    return is(StoreService::seniorEscort) || is(StoreService::primaryEscort);
}

bool StoreOffer::isBoost() const {
    return is(StoreService::lowDropRate) || is(StoreService::highDropRate);
}

int64_t StoreOffer::cost(int packs) const {
    // Rounded once, after multiplying, so that fractions add up over the packs. At 1.4 coins a
    // pack, one pack costs 1 and three cost 4, not 3.
    return std::llrint(double(price) * packs / HUNDREDTHS);
}

StoreStock StoreStock::of(const wire::GetNTicketMarketItemsResult& reply) {
    StoreStock stock;
    stock.list = StoreList(reply.type);
    stock.purse = {reply.coins, reply.golds};
    // Negative when the bag holds more than its limit; howOftenIn turns that into 0.
    stock.bagRoom = int64_t(reply.maxPackageSize) - reply.currentPackageSize;
    for (const wire::NTicketMarketItemDefine& entry : wire::list(reply.items, reply.n_items))
        stock.offers.push_back(fixedOffer(stock.list, entry));
    if (stock.list != StoreList::blackMarket) return stock;

    stock.restockIn = reply.blackMarketLeftTime;
    stock.escortCooling = reply.deliverServiceCD;
    const auto addRandom = [&](ThingKind kind, auto&& entries) {
        // The random offers follow the fixed ones, and inCategory keeps this order on every shelf
        // but the enhancements.
        for (const auto& entry : entries) stock.offers.push_back(randomOffer(kind, entry));
    };
    addRandom(ThingKind::ship, wire::list(reply.randomShip, reply.n_randomShip));
    addRandom(ThingKind::shipEquipment, wire::list(reply.randomEquip, reply.n_randomEquip));
    addRandom(ThingKind::item, wire::list(reply.randomItem, reply.n_randomItem));
    return stock;
}

StoreStock StoreStock::of(const wire::GetNTicketMarketActivitiesResult& reply) {
    StoreStock stock;
    stock.list = StoreList::luckyChest;
    stock.chests = reply.treasure;
    stock.keys = reply.treasureKey;
    // Any type but the sailor house ends here as a lucky chest, with chests and keys but no
    // offers. StoreFront compares the list with the one it asked for.
    if (StoreList(reply.type) != StoreList::sailorHouse) return stock;

    stock.list = StoreList::sailorHouse;
    stock.sailorCoins = reply.sailorCoins;
    stock.bagRoom = int64_t(reply.max_package_size) - reply.current_package_size;
    stock.restockIn = reply.activitiesLeftTime;
    // These entries name no kind, so it is looked up in the items table, while the random ones
    // below bring their own. Both have prices in whole coins, which are scaled here.
    for (const wire::NTicketMarketItemDefine& entry : wire::list(reply.items, reply.n_items))
        stock.offers.push_back({.list = stock.list,
            .uniqueId = entry.uniqueId,
            .kind = kindInItemsTable(entry.itemId),
            .itemId = entry.itemId,
            .price = GetPriceNum(entry) * HUNDREDTHS});
    for (const wire::NTicketMarketActivitiesDefine& entry :
        wire::list(reply.randomItems, reply.n_randomItems))
        stock.offers.push_back({.list = stock.list,
            .uniqueId = entry.uniqueId,
            .kind = ThingKind(entry.itemType),
            .itemId = entry.itemId,
            .price = entry.price * HUNDREDTHS,
            .isRandom = true});
    return stock;
}

bool StoreStock::has(const StoreOffer& offer) const {
    return std::ranges::find(offers, offer) != offers.end();
}

PurchaseLimits StoreStock::limitsOf(const StoreOffer& offer) const {
    const int64_t means = offer.list == StoreList::sailorHouse    ? sailorCoins
                          : offer.is(StoreService::primaryEscort) ? purse.coins
                                                                  : purse.golds;
    // The means are scaled like the price: 10 coins at a price of 3 allow three packs. The product
    // is made in double, where a large fortune cannot overflow. Money and room stay two separate
    // limits.
    return {howOftenIn(double(means) * HUNDREDTHS, offer.price), howManyFit(offer, bagRoom)};
}

std::vector<StoreOffer> StoreStock::inCategory(StoreCategory category) const {
    // A copy is filtered and sorted, so the stock keeps the server's order for the other shelves.
    std::vector<StoreOffer> chosen = offers;
    if (category != StoreCategory::all)
        std::erase_if(chosen, [=](const StoreOffer& offer) { return offer.category != category; });
    // Fixed offers come before random ones, each group from the cheapest up, and equal prices stay
    // in the order they came.
    if (category == StoreCategory::enhancements)
        std::ranges::stable_sort(
            chosen, {}, [](const StoreOffer& offer) { return std::pair(offer.isRandom, offer.price); });
    return chosen;
}

SilverPacks::SilverPacks(const std::vector<StoreOffer>& offers) {
    const auto isFeatured = [](const StoreOffer& offer) { return offer.isPromoted && offer.discount != 0; };
    // The number of featured offers serves as the place to split, so they must stand at the head
    // of the list. With 2 featured among 6, the first two go to featured and the other four to
    // regular.
    const auto firstRegular = offers.begin() + std::ranges::count_if(offers, isFeatured);
    featured.assign(offers.begin(), firstRegular);
    regular.assign(firstRegular, offers.end());
    // Only the regular packs are sorted, from the smallest count up. The featured ones stay in the
    // order they came.
    std::ranges::stable_sort(regular, {}, &StoreOffer::count);
}
