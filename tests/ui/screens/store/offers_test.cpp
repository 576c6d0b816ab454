/*
 * Checks the store's arithmetic without opening a screen: how many packs the purse and the bag
 * allow, which silver packs are put forward, and in what order a category is listed. Prices and
 * weights count in hundredths while a purse holds whole coins, so the two must be brought to one
 * scale before they are compared. The tests fill the stock by hand and compare limits or ids.
 */
#include "ui/screens/store/offers.h"

#include "core/platform/utils.h"
#include "support/game_test.h"
#include "ui/screens/store/offer_texts.h"

namespace {

using StoreRules = GameTest;

std::vector<int> idsOf(const std::vector<StoreOffer>& offers) {
    std::vector<int> ids;
    for (const StoreOffer& offer : offers) ids.push_back(offer.uniqueId);
    return ids;
}

TEST_F(StoreRules, PurseAndBagLimitAPurchase) {
    using enum StoreList;
    constexpr int KIT = 21, WEIGHTLESS = 9999;  // a kit weighs 200
    constexpr ThingKind SHIP = ThingKind::ship;

    // Ten kits weigh 2000, so a room of 5000 holds 2 packs; 1000 coins are 100000 hundredths and
    // pay for 3 packs at 30000. Quotients are cut down, capped at 99 and kept from going below 0,
    // and a zero price or count gives the cap instead of a division by zero.
    const struct {
        const char* what;
        StoreOffer offer;
        int64_t means, room;
        int byMoney, byBag;
    } cases[] = {
        {"packs of ten", {.list = blackMarket, .itemId = KIT, .count = 10, .price = 30000}, 1000, 5000, 3, 2},
        {"plenty of both", {.list = blackMarket, .itemId = KIT, .price = 1}, INT64_MAX, 900000, 99, 99},
        {"no weight counts as one", {.list = blackMarket, .itemId = WEIGHTLESS, .price = 100}, 5, 750, 5, 7},
        {"half a coin short", {.list = blackMarket, .itemId = KIT, .price = 2550}, 25, 200, 0, 1},
        {"free, and an empty pack", {.list = blackMarket, .itemId = KIT, .count = 0}, 0, 0, 99, 99},
        {"overloaded and in debt", {.list = blackMarket, .itemId = KIT, .price = 100}, -5, -300, 0, 0},
        {"a ship needs no bag", {.list = blackMarket, .kind = SHIP, .price = 10000}, 950, 0, 9, 99},
        {"sailor coins", {.list = sailorHouse, .kind = SHIP, .price = 3000}, 250, 0, 8, 10},
    };

    for (const auto& [what, offer, means, room, byMoney, byBag] : cases) {
        StoreStock stock;
        (offer.list == sailorHouse ? stock.sailorCoins : stock.purse.golds) = means;
        stock.bagRoom = room;
        EXPECT_EQ(stock.limitsOf(offer).byMoney, byMoney) << what;
        EXPECT_EQ(stock.limitsOf(offer).byBag, byBag) << what;
    }
}

TEST_F(StoreRules, TheFirstPacksAreFeaturedAndTheOthersGoBySize) {
    // Pack 3 is promoted too, but it stands behind the unpromoted pack 2 and so joins the regular
    // ones, which go by rising count.
    const SilverPacks packs({{.uniqueId = 1, .count = 900, .isPromoted = true}, {.uniqueId = 2, .count = 500},
        {.uniqueId = 3, .count = 100, .discount = 20, .isPromoted = true}, {.uniqueId = 4, .count = 100}});
    EXPECT_EQ(idsOf(packs.featured), (std::vector{1}));
    EXPECT_EQ(idsOf(packs.regular), (std::vector{3, 4, 2}));
    EXPECT_EQ(reductionText(25, LANGUAGE_ENGLISH), "25% TIP_NTICKET_ON_SALE_OFF");
    // This language counts the tenths still to be paid: 25 off leaves 75, or 7.5 tenths, cut to 7.
    EXPECT_EQ(reductionText(25, LANGUAGE_TRADITIONAL_CHINESE), "7 TIP_NTICKET_ON_SALE_OFF");
}

TEST_F(StoreRules, OnlyEnhancementsAreSortedByPrice) {
    using enum StoreCategory;
    StoreStock stock;
    for (const StoreCategory category : {enhancements, materials})
        for (const auto& [price, isRandom] : {std::pair{9, false}, {5, false}, {7, true}, {1, true}})
            stock.offers.push_back(
                {.uniqueId = price, .price = price, .category = category, .isRandom = isRandom});
    // Random offers follow the fixed ones, and prices rise within both groups; materials keep the
    // order they came in.
    EXPECT_EQ(idsOf(stock.inCategory(enhancements)), (std::vector{5, 9, 1, 7}));
    EXPECT_EQ(idsOf(stock.inCategory(materials)), (std::vector{9, 5, 7, 1}));
    EXPECT_EQ(stock.inCategory(all), stock.offers);
}

}  // namespace
