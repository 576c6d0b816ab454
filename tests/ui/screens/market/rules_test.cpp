/*
 * Pins down the arithmetic and ordering rules of the market without opening a screen: average
 * prices, taxed bills, sale proceeds, cargo shares, order totals, times left, lists and merchant
 * tips. Prices come as ladders, pairs of an amount and a unit price that are used up from the
 * front. Taxes are in hundredths of a percent, so 500 means 5%. Many expected values sit right at
 * a rounding step or a limit, where a small change in the formula would show.
 */
#include "data/global_config.h"
#include "data/legacy/shop_data.h"
#include "support/game_test.h"
#include "support/wire_json.h"
#include "ui/screens/market/merchant_tips.h"
#include "ui/screens/market/order_rules.h"
#include "ui/screens/market/receipts.h"
#include "ui/screens/market/wares.h"
#include "wire/market.h"

using namespace market;

namespace {

using MarketRules = GameTest;

// Averages round up: 12 pieces cost 10 * 100 + 2 * 80 = 1,160, or 96.7 each, which becomes 97. For
// 20 pieces the ladder ends at 15, so 1,400 is divided by 15 and becomes 94. Steps with a zero or
// negative amount add nothing.
TEST_F(MarketRules, TheAverageWalksTheLadderAsFarAsItReaches) {
    const Quote quote = {.prices = {{10, 100}, {5, 80}}};
    for (const auto& [amount, asked] : {std::pair{10, 100}, {12, 97}, {20, 94}, {0, 0}})
        EXPECT_EQ(priceToAsk(quote, Buyer::market, amount), asked) << amount;
    EXPECT_EQ(priceToAsk(quote, Buyer::npcOnly, 5), 0);
    EXPECT_EQ(getAveragePrice({{10, 100}, {10, 200}}, 40), 150);
    EXPECT_EQ(getAveragePrice({{0, 100}}, 4), 0);
    EXPECT_EQ(getAveragePrice({{-5, 1}, {4, 30}}, 4), 30);
}

TEST_F(MarketRules, MoneyBuysWholeTaxedUnits) {
    EXPECT_EQ(getMaxNumber({{100, 7}}, 50, 0), 7);
    EXPECT_EQ(getMaxNumber({{100, 7}}, 700, 0), 100);
    EXPECT_EQ(getMaxNumber({{10, 100}}, 104, 0.05), 0);
    // Ten pieces at 105 with tax take 1,050; the remaining 450 pay for two more at 210.
    EXPECT_EQ(getMaxNumber({{10, 100}, {10, 200}}, 1500, 0.05), 12);
    // The step priced 0 contributes no pieces, and the 80 coins left do not reach the 100 of the
    // last step.
    EXPECT_EQ(getMaxNumber({{2, 10}, {5, 0}, {5, 100}}, 100, 0), 2);
    EXPECT_EQ(getMaxNumber({{10, 1}, {10, 1'000'000'000'000}}, 5'500'000'000'000, 0), 15);

    // With tax a piece costs 105, so 1,050 coins pay for 10, but the chosen offer holds only 3.
    EXPECT_EQ(affordableAmount({.tax = 500, .chosen = AuctionData{.price = 100, .amount = 3}}, 1050), 3);
    EXPECT_EQ(affordableAmount({.tax = 500, .chosen = AuctionData{.price = 100, .amount = 30}}, 1050), 10);
    EXPECT_EQ(affordableAmount({.chosen = AuctionData{.price = 0, .amount = 3}}, 1050), 0);
}

// Three goods at an average of 10.5 make 31.5, and with 5% tax 33.075, billed as 34. Items round
// the unit price up to 11 first, so 33 plus tax gives 35.
TEST_F(MarketRules, BillsAreRightToTheCoin) {
    const Quote quote = {.prices = {{1, 10}, {1, 11}}, .tax = 500};
    EXPECT_EQ(billForGoods(quote, 3).total, 34);
    EXPECT_EQ(billForGoods(quote, 3).tax, 2);
    EXPECT_EQ(billForItems(quote, 3).total, 35);
    EXPECT_EQ(priceToOffer(quote, 3), 12);
    // In floating point 100 * 1.1 lies a hair above 110, and simply rounding it up would charge
    // 111.
    EXPECT_EQ(billForItems({.prices = {{1, 100}}, .tax = 1000}, 1).total, 110);
    EXPECT_EQ(billForItems({.prices = {{99, 3'000'001}}}, 99).total, 297'000'099);

    // One percent too much is let pass, 1.1% already counts and is rounded up to 2, and without a
    // price to compare there is no verdict.
    EXPECT_EQ(overcharge(101, 100), std::nullopt);
    EXPECT_EQ(overcharge(102, 100), 2);
    EXPECT_EQ(overcharge(1011, 1000), 2);
    EXPECT_EQ(overcharge(50, 0), std::nullopt);
}

// The second argument gives both the selection and the order: 2 moves ahead as popular, 3 and 1
// keep their order, and 4 is dropped because it is not asked for.
TEST_F(MarketRules, PopularDemandsComeFirstAndTheOthersInTheirOrder) {
    const auto city = messageOf<wire::GetCityDemandsResult>(
        R"({"prices": [{"goodsId": 1}, {"goodsId": 2, "isPopular": 1}, {"goodsId": 3}, {"goodsId": 4}]})");
    std::vector<int> ids;
    for (const Demand& demand : demandsOf(*city, {3, 2, 1})) ids.push_back(demand.goodsId);
    EXPECT_EQ(ids, (std::vector{2, 3, 1}));
}

TEST_F(MarketRules, ASaleLosesItsTaxRoundedUp) {
    EXPECT_EQ(proceedsOf(100, 3, 500, 90).income, 285);
    EXPECT_EQ(proceedsOf(100, 3, 500, 90).profit, 15);
    // The average cost is a rounded float, yet the profit must match the exact sum paid, 6,116.
    EXPECT_EQ(proceedsOf(208, 52, 0, 6116 / 52.f).profit, 52 * 208 - 6116);
    EXPECT_EQ(proceedsOf(100, 1, 1, 0).income, 99);
    EXPECT_EQ(proceedsOf(popularFactor(5, 2) * 100, 10, 0, 0).income, 1060);
    EXPECT_EQ(proceedsOf(3'000'001, 1000, 0, 0).profit, 3'000'001'000);
    // After 5% tax 100 brings 95, the same as the cost, so the trend is level and not up.
    EXPECT_EQ(trendOf(100, 500, 95).direction, Trend::level);
    EXPECT_EQ(trendOf(100, 500, 100).direction, Trend::down);
    EXPECT_EQ(trendOf(100, 500, 0).percent, 100);
}

// The holds take 10, 0 and 25 pieces, but at most 30 together. While the first ship keeps 10, a
// wish for 25 on the third is cut to 20. Lowering the first to 4 does not refill the others, so
// the total falls to 24.
TEST_F(MarketRules, CargoFillsTheShipsInOrderAndAMovedShareGivesWay) {
    CargoSpread spread({10, 0, 25}, 30);
    spread.setTotal(30);
    EXPECT_EQ(std::tuple(spread.share(0), spread.share(1), spread.share(2)), std::tuple(10, 0, 20));
    spread.setShare(2, 25);
    EXPECT_EQ(spread.share(2), 20);
    spread.setShare(0, 4);
    EXPECT_EQ(spread.total(), 24);

    const std::vector<Hold> fleet = {{0, 150}, {0, 150}, {120, 100}, {0, 0}, {0, 0}, {0, 900}};
    // Each of the first two holds fits one piece of 100, and their leftover halves are not added
    // together. The sixth hold would fit nine but is not counted.
    EXPECT_EQ(roomInFleet(fleet, 100), 2);
    EXPECT_EQ(roomInFleet(fleet, 0), 0);
}

// Three at 1,001 make 3,003. The tax of 3.5% is 105.105, taken as 106, and a flat 50 goes off too,
// leaving 2,847. The cost keeps the fraction of the tax, 3,158.105, until it is truncated. In the
// larger order, 11,623 less 10 * 1,000 leaves a profit of 1,623.
TEST_F(MarketRules, OrdersComeToTheirTotals) {
    const OrderTerms small = {3, 1001, 350, 50}, larger = {10, 1234, 500, 100, 1000};
    EXPECT_EQ(small.taxAmount(), 106);
    EXPECT_EQ(small.income(), 2847);
    EXPECT_EQ(truncated(small.cost()), 3158);
    EXPECT_EQ(std::tuple(larger.taxAmount(), larger.income(), larger.profit()), std::tuple(617, 11623, 1623));
}

TEST_F(MarketRules, TimeLeftIsToldRoughlyInRowsAndExactlyInDetails) {
    showRealTexts();
    // The rough form takes 3 seconds off first: 62 leaves 59, under a minute, while 63 leaves a
    // full minute and so reads "< 2m". The last value is 50,000 days, more seconds than 32 bits
    // can hold.
    const std::pair<int64_t, const char*> rough[] = {{3, "Expired"}, {62, "< 1m"}, {63, "< 2m"},
        {3603, "< 2h"}, {86402, "< 1d"}, {86403, "> 1 day"}, {4'320'000'003, "> 50,000 days"}};
    for (const auto& [seconds, text] : rough) EXPECT_EQ(roughTimeLeft(seconds), text);
    EXPECT_EQ(exactTimeLeft(59), "59s");
    EXPECT_EQ(exactTimeLeft(90061), "1d 1h");
}

TEST_F(MarketRules, OnlyWhatIsTradedBelowTheLevelCapCanBeOrdered) {
    NRGlobalConfig::AppendConfig("max_player_level", 6);
    EXPECT_EQ(orderableIds(ThingKind::ship), (std::vector{1, 2, 3}));
    EXPECT_EQ(orderableIds(ThingKind::special), std::vector{10000});
    const std::vector<int> equipment = orderableIds(ThingKind::shipEquipment);
    // A count of 1 also rules out that an id is listed twice.
    for (const auto& [id, listed] : {std::pair{4, 1}, {2, 0}, {1, 0}, {21, 0}})
        EXPECT_EQ(std::ranges::count(equipment, id), listed) << id;
}

TEST_F(MarketRules, LocalGoodsComeFirstAndOtherThingsByPrice) {
    const auto idsOf = [](const std::string& kind) {
        const auto stock =
            messageOf<wire::GetItemsBeingSoldResult>(R"({"itemType": )" + kind + R"(, "items": [
            {"itemId": 1, "lastPrice": 500}, {"itemId": 2, "lastPrice": 200}, {"itemId": 3, "lastPrice": 900}]})");
        std::vector<int> ids;
        for (const Ware& ware : waresOf(*stock, {{2, 9, true}, {3, 1, false}})) ids.push_back(ware.thing.id);
        return ids;
    };
    // Goods found in the second argument lead, 3 before 2 by the smaller middle value, and 1
    // follows. For other kinds that argument has no effect and the lowest price leads.
    EXPECT_EQ(idsOf("0"), (std::vector{3, 2, 1}));
    EXPECT_EQ(idsOf("1"), (std::vector{2, 1, 3}));

    EXPECT_EQ(nticItemName(std::string(32, 'a')).size(), 32u);
    // Five two-byte letters bring the name to 34 bytes, over the 32 that still pass, and the cut
    // must not leave half a letter behind.
    EXPECT_EQ(nticItemName(std::string(24, 'a') + "ééééé"), std::string(24, 'a') + "...");
}

// A tip names the row it stands at, its distance from the chosen row, and whether both tips are
// still due with both merchants listed. With row 1 chosen and both due, it stands at row 0, a
// distance of -1. No tip appears while the chosen row belongs to neither peer 0 nor peer 10.
TEST_F(MarketRules, TheTipStandsAtTheMerchantThatIsStillUnknown) {
    const std::vector<AuctionData> rows = {{.peerId = 0}, {.peerId = 10}, {.peerId = 3}, {.peerId = 11}};
    const std::tuple<int, TipsDue, std::optional<MerchantTip>> cases[] = {
        {0, {true, true}, MerchantTip{0, 0, true}},
        {1, {true, true}, MerchantTip{0, -1, true}},
        {2, {true, true}, std::nullopt},
        {0, {false, true}, MerchantTip{1, 1}},
        {1, {false, true}, MerchantTip{1, 0}},
        {0, {true, false}, MerchantTip{0, 0}},
        {3, {true, false}, std::nullopt},
        {0, {false, false}, std::nullopt},
    };
    for (const auto& [chosen, due, tip] : cases) EXPECT_EQ(tipFor(rows, chosen, due), tip) << chosen;

    // A player who pays more stands above the merchant.
    const std::vector<AuctionData> behindPlayer = {{.peerId = 3000}, {.peerId = 0}, {.peerId = 10}};
    EXPECT_EQ(tipFor(behindPlayer, 0, {true, true}), std::nullopt);
    EXPECT_EQ(tipFor(behindPlayer, 1, {true, true}), (MerchantTip{1, 0, true}));
    EXPECT_EQ(tipFor(behindPlayer, 2, {true, false}), (MerchantTip{1, -1}));
    // Without the row of peer 10 only one tip can follow, so the last flag is off although both
    // are due.
    EXPECT_EQ(tipFor(std::span(behindPlayer).first(2), 1, {true, true}), (MerchantTip{1, 0}));
}

}  // namespace
