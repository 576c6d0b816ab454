/*
 * Plays the exchange screen through its widgets against a practice server and checks both what the
 * player sees and which requests go out. A test usually sets the server's answers first, opens the
 * screen with enter(), taps its way through a purchase, sale or order, and then reads labels or
 * the last request of a type. Answers must be in place before the tap that asks for them. The last
 * two tests skip that route: one opens an order directly, the other hosts the buying page in a
 * small layer of its own.
 */
#include "ui/screens/market/exchange.h"

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "engine/ui/table.h"
#include "support/screen_test.h"
#include "ui/common/progress/union_points.h"
#include "ui/framework/prompt.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/market/merchant_tips.h"
#include "ui/screens/market/order_views.h"
#include "wire/items.h"
#include "wire/market.h"
#include "wire/ships.h"
#include "wire/warehouse.h"

namespace {

// In the practice server's market, with a licence and no hints to come.
class Market : public ScreenTest {
protected:
    // Licence, level and seen hints are set before the screen opens, so that neither a licence
    // offer nor a hint stands between a test and the button it taps.
    Market() {
        hero().hasLicence = hero().canUseLicence = 1;
        owns({.exp = DataUtils::GetLevelExp(10)});
        for (const char* hint : {"button_sell", "sell_popular"}) market::markHintSeen(hint);
    }

    // Waits half a second before each tap and once more at the end, so the window that one tap
    // brings up is there for the next tap or check.
    void taps(std::initializer_list<const char*> widgets) {
        for (const char* widget : widgets) {
            seconds(0.5);
            tap(widget);
        }
        seconds(0.5);
    }

    void enter(std::initializer_list<const char*> widgets = {}) {
        open<UIExchange>();
        taps(widgets);
    }

    // Notices are compared by their text key, not by translated wording.
    static bool tells(const char* key) { return text("label_dropitem_tiptext") == key; }
};

TEST_F(Market, OpensWithoutTheProduceListAndIsNotLockedByARefusal) {
    refuses<wire::GetCityProducesResult>(1);
    refuses<wire::GetItemsBeingSoldResult>(1);
    enter();
    EXPECT_TRUE(tells("TIP_EXCREATE_BUY_LIST_FAIL"));
    // Reaching the warehouse after the notice is closed shows that the two refusals did not leave
    // the screen blocked.
    taps({"button_error_yes", "button_warehouse"});
    EXPECT_TRUE(sent<wire::GetWarehouseItems>());
    EXPECT_FALSE(sees("panel_currency"));
}

TEST_F(Market, IsNotLockedWhenItsFirstRequestTimesOut) {
    isSilent = true;
    UIExchange& market = open<UIExchange>();
    seconds(1);
    EXPECT_FALSE(market.find("UILoadingIndicator"));
}

TEST_F(Market, ALicenceIsOfferedAndPaidBeforeAnyPrice) {
    hero().hasLicence = 0;
    owns({.fame = DataUtils::GetLevelFame(2)});
    answers<wire::GetLicenseInfoResult>(R"({"price": 30000, "famelv": 2})");
    answers<wire::BuyCityLicenseResult>(R"({"$add": {"coins": -30000}})");
    enter({"button_item_0"});
    EXPECT_FALSE(sent<wire::GetPriceData>());
    // One coin short of the price of 30,000, so the purchase must stop before any request is sent.
    owns({.coins = 29'999});
    taps({"button_s_yes"});
    EXPECT_FALSE(sent<wire::BuyCityLicense>());
    EXPECT_EQ(askedFor(_UI_TIP_TWO), "TIP_COIN_NOT") << "now that he knows the price";

    taps({"button_two_no"});
    owns({.coins = 50'000});
    taps({"button_item_0", "button_s_yes"});
    // The answer's $add takes the price off the purse: 50,000 - 30,000 = 20,000.
    EXPECT_EQ(text("label_silver_num"), "20,000");

    hero().canUseLicence = 0;
    seconds(3);
    taps({"button_item_0"});
    EXPECT_TRUE(tells("TIP_PALACE_LICENSE_DO"));
}

// The second offer is chosen: 30 pieces at 100 each. At weight 100 the first ship holds 10, the
// overloaded second none, and the third has room for 25 but gets the remaining 20. One tap on
// minus leaves 9 + 20 = 29 pieces, which cost 2,900 plus 5% tax of 145, or 3,045.
TEST_F(Market, GoodsFromOneMerchantGoIntoTheShipsAsShown) {
    answers<wire::GetPriceDataResult>(R"({"count": 40, "tax": 500, "weight": 100,
        "prices": [{"count": 10, "price": 90}, {"count": 30, "price": 100, "tid": "t7", "peerId": 20}],
        "shipInfos": [{"shipId": 5, "maxSize": 1000}, {"shipId": 6, "maxSize": 100, "usedSize": 120},
                      {"shipId": 7, "maxSize": 2500}]})");
    enter({"button_item_2", "listview_item/1/panel_itemdetails", "button_yes",
        "image_shiplist_bg_1/button_minus"});
    EXPECT_EQ(text("label_cost_num"), "3,045");
    EXPECT_TRUE(sees("price_warning"));
    tap("button_ok");
    const auto* purchase = sent<wire::BuyItem>();
    ASSERT_TRUE(purchase);
    // The second ship stays in the list without a count, and the chosen offer is named by its tid.
    EXPECT_EQ(wire::toText(purchase->base),
        R"(BuyItem {"itemId": 9, "averagePrice": 100, "shipCount": [{"shipId": 5, "count": 9}, {"shipId": 6}, )"
        R"({"shipId": 7, "count": 20}], "count": 29, "single_transaction": "t7"})");
    EXPECT_TRUE(sent<wire::GetItemsBeingSold>());
}

TEST_F(Market, WhatCannotBeHadOrCarriedIsSaid) {
    enter();
    // The cases run through a refused price, nothing on offer, no ship at all, and a ship for
    // goods whose answer gives no weight.
    const std::pair<const char*, const char*> cases[] = {{R"({"failed": 1})", "TIP_EXCREATE_GET_PRICE_FAIL"},
        {R"({"count": 0})", "TIP_EXCHANE_NOT_BUY"}, {R"({"count": 1, "weight": 1})", "TIP_EXCHNAGE_NOT_SHIP"},
        {R"({"count": 1, "shipInfos": [{"maxSize": 50}]})", "TIP_PUP_SHIP_NOT_CAP"}};
    for (const auto& [prices, notice] : cases) {
        answers<wire::GetPriceDataResult>(prices);
        taps({"button_item_0"});
        EXPECT_TRUE(tells(notice)) << notice;
        // The notice has to be closed, or it would cover the item that the next case taps.
        taps({"button_error_yes"});
    }
}

TEST_F(Market, AFullBagIsOfferedItsNextSizeIfItHasOne) {
    // The weight of 1,000,000 is far beyond the bag, so the size given here decides between an
    // offer to expand and a plain notice that the bag is full.
    const auto bagOf = [this](int size) {
        answers<wire::GetPriceDataResult>(
            R"({"count": 5, "weight": 1000000, "prices": [{"count": 5, "price": 1}],
            "maxPackageSize": )" +
            std::to_string(size) + "}");
    };
    bagOf(tables().m_bagExpandFee[0].capacity);
    enter({"button_miscs", "button_item_0", "button_yes", "button_s_yes"});
    EXPECT_TRUE(sent<wire::ExpandPackageSize>());
    seconds(3);
    bagOf(123);
    taps({"button_item_0", "button_yes"});
    EXPECT_TRUE(tells("TIP_EXCREATE_BAG_FULL"));
}

// The first sale goes to the npcOnly buyer, whose price of 100 rises by 6% for the skills 5 and 2:
// 8 * 100 * 1.06 = 848.
TEST_F(Market, PopularGoodsGoToTheChosenBuyerAndNothingElseDoes) {
    answers<wire::GetPriceDataResult>(
        R"({"count": 8, "skill_expert_sellor": 5, "captain_skill_expert_sellor": 2,
        "npcOnlyPrices": [{"count": 20, "price": 100}], "prices": [{"count": 3, "price": 200}]})");
    enter({"button_sell", "button_item_0", "button_yes"});
    EXPECT_EQ(text("label_cost_num"), "848");
    taps({"button_ok"});
    EXPECT_EQ(sent<wire::SellItem>()->npcOnly, 1);
    EXPECT_EQ(sent<wire::SellItem>()->count, 8);

    taps({"button_result_yes", "button_item_0", "button_yes", "button_price", "button_ok"});
    // After the switch of buyer the ladder holds only 3 pieces for the 8 on sale, yet the average
    // stays 200 because pieces beyond its reach do not count.
    EXPECT_EQ(sent<wire::SellItem>()->averagePrice, 200);

    // Closing the sale of popular goods must not carry their npcOnly choice over to the ship sold
    // next.
    taps({"button_result_yes", "button_item_0", "button_yes", "button_close"});
    taps({"button_ships", "button_item_1", "button_yes", "button_ok"});
    // A ship's equipment has to be unloaded before the ship itself is sold.
    EXPECT_EQ(sentNames().front(), "UnloadShipEquipment");
    EXPECT_EQ(sent<wire::SellItem>()->characterItemId, 12);
    EXPECT_EQ(sent<wire::SellItem>()->npcOnly, 0);
}

// With 7 of 10 pieces taken, the notice comes first and the level-up light only after it is
// confirmed. In the second sale the trade score window opens over the result, and the new level
// waits until both are closed.
TEST_F(Market, ASaleTellsOfItsLevelsInTurnAlsoWhenOnlyAPartWasTaken) {
    answers<wire::SellItemResult>(R"({"count": 7, "reqCount": 10, "newLevel": 10})");
    enter({"button_sell", "button_item_0", "button_yes", "button_ok"});
    EXPECT_TRUE(tells("TIP_EXCHANGE_SELL_NOT_WHOLE"));
    EXPECT_FALSE(sees("listview_result"));
    taps({"button_error_yes"});
    EXPECT_TRUE(sees("image_body_light"));
    seconds(1.2);
    taps({"panel_levelup"});

    answers<wire::GetPersonalItemResult>(R"({"goods": [{"goodsId": 3, "amount": 5}]})");
    answers<wire::SellItemResult>(
        R"({"count": 0, "newLevel": 11, "new_fame_level": 4, "earnings": -1200, "add_trade_score": 3,
            "captains": [{"captain": {"protoId": 1}}]})");
    taps({"button_ships", "button_goods", "button_item_0", "button_yes", "button_ok"});
    EXPECT_EQ(text("listview_result/6/label_buy_num"), "-1,200");
    EXPECT_FALSE(sees("panel_gains")) << "it brought neither experience nor fame";
    EXPECT_TRUE(askedFor(_UI_LEVEL_UP_ACTION));
    UIManager::CloseUI(UIManager::GetUIInst(_UI_LEVEL_UP_ACTION));
    taps({"button_result_yes"});
    EXPECT_TRUE(sees("image_body_light"));
    EXPECT_FALSE(sees("panel_gains"));
}

TEST_F(Market, TheCaptainsGainsComeBeforeTheTradeScore) {
    answers<wire::SellItemResult>(
        R"({"count": 0, "add_trade_score": 3, "captains": [{"captain": {"protoId": 1}, "lootExp": 12}]})");
    enter({"button_sell", "button_item_0", "button_yes"});
    // A single tap instead of taps(), whose closing half second would overshoot the moment at 0.3
    // seconds when the captain's gain is shown and the trade score window has not opened yet.
    tap("button_ok");
    seconds(0.3);
    EXPECT_EQ(text("panel_addexp/label_exp_num"), "+12");
    EXPECT_FALSE(UIManager::GetUIInst(_UI_LEVEL_UP_ACTION));
    seconds(1);
    EXPECT_TRUE(askedFor(_UI_LEVEL_UP_ACTION));
}

// The tax of 500 stands for 5%: 300 loses 15 and leaves 285. The line that otherwise tells the
// profit carries the tax here, so the separate tax label stays hidden.
TEST_F(Market, AShipsSaleShowsItsTaxInPlaceOfAProfit) {
    answers<wire::GetPriceDataResult>(R"({"count": 1, "tax": 500, "prices": [{"count": 1, "price": 300}]})");
    enter({"button_sell", "button_ships", "button_item_1", "button_yes"});
    EXPECT_EQ(text("label_cost_num"), "285");
    EXPECT_EQ(text("label_profit"), "TIP_EXCHANGE_TEX(5.00%):");
    EXPECT_EQ(text("panel_profit_num/label_price_num"), "15");
    EXPECT_FALSE(sees("label_tax"));
}

TEST_F(Market, ARepairRenewsTheListThatShowsThePiece) {
    answers<wire::GetItemsDetailInfoResult>(
        R"({"itemId": 12, "itemType": 2, "equipment": {"equipmentId": 12, "uniqueId": 9, "durable": 3, "maxDurable": 80}})");
    answers<wire::GetAllRepairEquipmentNeedResult>("{}");
    enter({"button_sell", "button_ship_equipment", "button_item_0/button_good_bg", "button_repair",
        "button_repair_equip_yes"});
    // Item type 2 is the ship equipment list, the one that was open when the repair began.
    EXPECT_EQ(sent<wire::GetPersonalItem>()->itemType, 2);
}

// Two taps to the left bring the duration down to one day, where the button goes dead. An emptied
// price is refused as too low even after a tap on minus. Eleven typed digits are cut to
// 1,000,000,000, and plus does not push the price past that.
TEST_F(Market, AnOrdersPriceAndDaysKeepTheirLimits) {
    enter({"button_myorder", "button_create_order", "listview_item/0/panel_itemdetails", "button_left",
        "button_left"});
    EXPECT_FALSE(widget("button_left")->touchable());
    taps({"image_input_bg", "button_del", "button_del", "button_yes", "button_price_minus", "button_ok"});
    EXPECT_TRUE(tells("TIP_EXCHANG_ORDER_MIN_PRICE"));

    taps({"button_error_yes", "image_input_bg"});
    tapDigits("12345678901");
    refuses<wire::CreateOrderResult>(102);
    taps({"button_yes", "button_price_plus", "button_ok"});
    const auto* order = sent<wire::CreateOrder>();
    ASSERT_TRUE(order);
    EXPECT_EQ(std::tuple(order->price, order->count, order->expDays, order->isBid),
        std::tuple(1'000'000'000, 9999, 1, 1));
    EXPECT_TRUE(tells("TIP_MARKET_ORDER_CREATE_FAILEDFORLIMITATION"));
    // A refused order leaves its form open, so the entries are not lost.
    EXPECT_TRUE(sees("label_order_price"));
}

TEST_F(Market, ARefusedOrderBookIsToldWhateverItsCode) {
    enter();
    const std::pair<int, const char*> cases[] = {{10, "TIP_EXCREATE_ORDER_LIST_FULL"},
        {3, "TIP_EXCREATE_ORDER_LIST_FAIL"}, {-1, "TIP_EXCREATE_ORDER_LIST_FAIL"}};
    for (const auto& [code, notice] : cases) {
        refuses<wire::GetOrderListResult>(code);
        taps({"button_myorder"});
        EXPECT_TRUE(tells(notice)) << code;
        // Going back to the buying page lets the next round open the orders afresh and meet its
        // own refusal code.
        taps({"button_error_yes", "button_buy"});
    }
}

// The first piece is damaged, 8 of 9, and gets the reminder. The second has no wear to report and
// is turned away as untradable.
TEST_F(Market, DamagedAndUntradableThingsGetNoOrder) {
    answers<wire::GetItemsToSellResult>(R"({"itemType": 2, "items": [
        {"itemId": 3, "maxdurability": 9, "currentdurability": 8}, {"itemId": 1}]})");
    enter(
        {"button_myorder", "button_order_sell", "button_create_order", "listview_item/0/panel_itemdetails"});
    EXPECT_TRUE(tells("TIP_EXCHANGE_SELL_ORDER_REMIND"));
    taps({"button_error_yes", "listview_item/1/panel_itemdetails"});
    EXPECT_TRUE(tells("TIP_MARKET_NO_TRADE_GOOD"));
}

TEST_F(Market, TheOrderThatWasOpenedIsCancelled) {
    // The order to open is the second, so a mix-up with the first would show in the id sent. Its
    // total is 1,500,000 * 3 = 4,500,000.
    answers<wire::GetOrderListResult>(R"({"orders": [{"orderId": "a"},
        {"orderId": "b", "itemType": 2, "itemId": 4, "price": 1500000, "number": 3}]})");
    enter({"button_myorder", "button_item_1"});
    EXPECT_EQ(text("label_total_num"), "4,500,000");
    taps({"button_cancel_order", "button_confirm_yes"});
    EXPECT_STREQ(sent<wire::CancelOrder>()->orderId, "b");
    EXPECT_TRUE(sent<wire::GetOrderList>());
}

TEST_F(Market, ALongListBuildsOnlyTheRowsInViewAndKeepsItsPlaceAfterAPurchase) {
    std::string items = "{}";
    // With the empty first entry this makes 1,000 rows, numbered 0 to 999.
    for (int row = 1; row < 1000; ++row) items += R"(, {"itemId": 1})";
    answers<wire::GetItemsBeingSoldResult>(R"({"items": [)" + items + "]}");
    enter();
    EXPECT_TRUE(sees("button_item_4"));
    EXPECT_FALSE(app().scene()->find("button_item_8"));

    // Rows far down do not exist until they are scrolled into view, so the table must jump before
    // row 998 can be tapped.
    as<Table>(app().scene()->find("table_rows"))->jumpTo(Edge::bottom);
    taps({"button_item_998", "button_yes", "button_ok"});
    EXPECT_TRUE(sent<wire::GetItemsBeingSold>());
    EXPECT_TRUE(sees("button_item_998"));
    // Another kind of ware starts at the top again; only a renewed list of the same kind keeps its
    // place.
    taps({"button_result_yes", "button_ship_equipment"});
    EXPECT_TRUE(sees("button_item_0"));
}

// The order is handed over directly, not picked from the player's own list, so its total of 30 *
// 50 = 1,500 is shown without a way to cancel.
TEST_F(Market, AnotherPlayersOrderCannotBeCancelled) {
    market::StandingOrder order;
    order.ware.thing = {ThingKind::goods, 1, 30};
    order.ware.price = 50;
    market::openRecentOrderOperate(open<UIExchange>(), order);
    seconds(1);
    EXPECT_EQ(text("label_total_num"), "1,500");
    EXPECT_FALSE(sees("button_cancel_order"));
}

TEST_F(Market, TheGoodsOnSaleAreDrawnAgainWithoutAsking) {
    // The licence is declared before the page because members are built in that order and the page
    // takes the licence as an argument.
    struct Stall : UIBasicLayer {
        market::Licence licence{*this};
        market::BuyPage page{*this, licence};
    };

    market::BuyPage& page = open<Stall>().page;
    page.delayUpdateBuyView();  // it has no list yet
    EXPECT_FALSE(sees("button_item_0"));

    page.open();
    settle();
    seconds(0.5);
    const char* label = "button_item_0/label_goods_weight";
    ASSERT_TRUE(sees(label));
    const std::string weight = text(label);
    // A false label makes the redraw visible: the right weight can return only if the row is
    // really drawn again.
    ui::setText(widget("button_item_0"), "label_goods_weight", "stale");
    // Clears what opening the page has sent, so the empty text at the end speaks for the redraw
    // alone.
    forgetSent();
    page.delayUpdateBuyView();
    settle();
    EXPECT_EQ(text(label), weight);
    EXPECT_EQ(sentText(), "");
}

}  // namespace
