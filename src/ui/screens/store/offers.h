// What the store sells, and how much of it a player can take. No widgets.
#pragma once
#include <vector>

#include "core/doors/store.h"
#include "core/things.h"

namespace wire {
struct GetNTicketMarketActivitiesResult;
struct GetNTicketMarketItemsResult;
}  // namespace wire

// The server's numbers for the lists behind the pages.
enum class StoreList : int { silver = 1, blackMarket = 2, sailorHouse = 3, luckyChest = 4 };

StoreList listOf(StorePage page);

// The "sort" of the black market's offers.
enum class StoreCategory : int {
    all,
    special,
    materials,
    consumables,
    scrolls,
    ships,
    shipParts,
    enhancements,
    shipPlans,
    equipmentPlans,
};

// One entry of any list. It holds all that a purchase needs, so it stays good when the list is replaced.
struct StoreOffer {
    static constexpr int64_t HUNDREDTHS = 100;

    StoreList list = StoreList::silver;
    int uniqueId = 0;
    ThingKind kind = ThingKind::item;
    int itemId = 0;
    int64_t count = 1;  // in one pack
    int64_t price = 0;  // of one pack, in hundredths whatever the server counts in
    StoreCategory category = StoreCategory::all;
    int discount = 0;  // in percent
    bool isPromoted = false;
    bool isRandom = false;  // of the stock that the server draws anew

    bool is(StoreService service) const;
    bool isEscort() const;
    bool isBoost() const;
    int64_t cost(int packs = 1) const;  // in whole units, rounded

    bool operator==(const StoreOffer&) const = default;
};

// How many packs the purse and the bag allow.
struct PurchaseLimits {
    static constexpr int MOST = 99;

    int byMoney = 0, byBag = 0;

    int most() const { return byMoney < byBag ? byMoney : byBag; }
};

// The server's last word on one page.
struct StoreStock {
    StoreList list = StoreList::silver;
    std::vector<StoreOffer> offers;  // the fixed ones first
    Money purse;
    int64_t sailorCoins = 0;
    int64_t chests = 0, keys = 0;
    int64_t bagRoom = 0;        // in hundredths
    int64_t restockIn = 0;      // seconds
    int64_t escortCooling = 0;  // seconds until the primary escort sails again

    static StoreStock of(const wire::GetNTicketMarketItemsResult& reply);
    static StoreStock of(const wire::GetNTicketMarketActivitiesResult& reply);

    bool has(const StoreOffer& offer) const;
    PurchaseLimits limitsOf(const StoreOffer& offer) const;
    std::vector<StoreOffer> inCategory(StoreCategory category) const;
};

// The silver page: the server lists its featured packs first, and the others follow by size.
struct SilverPacks {
    std::vector<StoreOffer> featured, regular;

    explicit SilverPacks(const std::vector<StoreOffer>& offers);
};
