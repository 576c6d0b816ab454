/*
 * Follows goods between a city's store and the ship's holds, with the fee and the growth of the
 * store, by tapping the window and comparing what it shows and sends. The window asks for its list
 * while it opens, so the reply must stand before that; without a list no window appears. Moves of
 * goods are followed by a new request for the list, so tests also swap replies halfway to play the
 * server's new state.
 */
#include "core/doors/warehouse.h"

#include "data/models/hero.h"
#include "support/screen_test.h"
#include "ui/framework/prompt.h"
#include "ui/screens/warehouse/rules.h"
#include "wire/items.h"
#include "wire/warehouse.h"

namespace {

class Warehouse : public ScreenTest {
protected:
    void taps(std::initializer_list<const char*> widgets) {
        for (const char* widget : widgets) {
            tap(widget);
            seconds(0.5);
        }
    }

    // The hero is in city 3 and keeps wheat there and in city 1, 230 units of weight in all.
    void enter(int capacity = 20000) {
        hero().lastCityId = 3;
        // Capacity is told in hundredths: 20000 is shown as 200.00. The current city has to match
        // lastCityId, and city 2 comes without goods, for the empty page.
        answers<wire::GetWarehouseItemsResult>(R"({"capacity": )" + std::to_string(capacity) + R"(,
            "curCityGoods": {"cityId": 3, "goods": [{"id": 7, "itemId": 1, "amount": 30}]},
            "otherGoods": [{"cityId": 1, "goods": [{"id": 8, "itemId": 1, "amount": 200}]}, {"cityId": 2}]})");
        openWindow(_UI_WAREHOUSE);
        seconds(0.5);
    }
};

TEST_F(Warehouse, TheFeeIsForTheExcessAlone) {
    // The fee starts just past the limit: 100 of 100 is free, 100.01 costs 1 and 120.5 costs 2.
    for (const auto& [used, fee] : {std::pair{120.5f, 2}, {100.f, 0}, {40.f, 0}, {100.01f, 1}})
        EXPECT_EQ(warehouse::dailyFee(used, 100), fee) << used;
    enter();
    // The 30 units here and the 200 in city 1 count against one limit of 200. The 30 above it cost
    // 2 a day.
    EXPECT_EQ(text("label_total_custodian_num_0"), "230.00/200.00");
    EXPECT_EQ(text("label_total_custodian_num"), "2/TIP_DAY");
    taps({"button_doubt"});
    EXPECT_EQ(text("label_cost_num"), "2");
}

TEST_F(Warehouse, ThingsAreTakenWhereTheHeroIsAndOnlyDroppedElsewhere) {
    enter();
    answers<wire::WarehouseOprationResult>(R"({"count": 20})");
    // In the hero's own city slot 0 is the one for storing goods, so the wheat is in slot 1.
    // Elsewhere nothing can be stored, and the goods begin at slot 0.
    taps({"button_items_goods_bg_1", "button_take"});
    EXPECT_EQ(sent<wire::WarehouseOpration>()->id, 7);
    EXPECT_EQ(sent<wire::WarehouseOpration>()->count, 30);
    EXPECT_TRUE(sent<wire::GetWarehouseItems>()) << "only the server knows how much fitted into the holds";
    EXPECT_EQ(askedFor(_UI_TIP), "TIP_CENTER_FETCH_SUCCESS");
    refuses<wire::WarehouseOprationResult>(104);
    seconds(3);
    taps({"button_takeall"});
    EXPECT_EQ(askedFor(_UI_TIP), "TIP_EXCREATE_BAG_FULL");

    seconds(3);
    taps({"button_city_2"});
    EXPECT_TRUE(sees("panel_no"));
    taps({"button_city_1", "button_items_goods_bg_0"});
    EXPECT_FALSE(sees("button_take") || widget("button_takeall")->touchable());
    // The whole lot of 200 is chosen at first, so one tap on minus leaves 199.
    taps({"button_drop", "button_minus", "button_yes"});
    const auto* drop = sent<wire::WarehouseOpration>();
    EXPECT_EQ(std::tuple(drop->actionCode, drop->id, drop->count), std::tuple(1, 8, 199));
}

TEST_F(Warehouse, ItStaysClosedWithoutItsList) {
    refuses<wire::GetWarehouseItemsResult>(1);
    openWindow(_UI_WAREHOUSE);
    settle();
    frames(2);
    EXPECT_FALSE(sees("UIWarehouse"));
}

TEST_F(Warehouse, StoredGoodsLeaveTheHoldsAndAreListed) {
    enter();
    answers<wire::GetPersonalItemResult>(R"({"goods": [{"goodsId": 1, "amount": 50}]})");
    taps({"button_items_goods_bg_0", "listview_item/0/panel_itemdetails"});
    EXPECT_FALSE(widget("button_plus")->bright());
    // One percent of 50 is half a unit, yet the slider gives 1 and not 0. At 60 percent it gives
    // 30.
    drag("slider_dropitem_num", 1);
    EXPECT_EQ(text("label_dropitem_num"), "x 1");
    drag("slider_dropitem_num", 60);
    // The holds are asked for again after the storing. This reply is what is then left: 50 - 30 =
    // 20.
    answers<wire::GetPersonalItemResult>(R"({"goods": [{"goodsId": 1, "amount": 20}]})");
    taps({"button_Slider_yes"});
    EXPECT_EQ(sent<wire::SaveItemsToWarehouse>()->item_amount, 30);
    EXPECT_EQ(text("listview_item/0/label_goods_num"), "x 20");
    seconds(3);
    taps({"button_last_widget"});
    EXPECT_TRUE(sent<wire::GetWarehouseItems>());
}

TEST_F(Warehouse, StoredGoodsAreListedAlsoWhenTheHoldsAreNotTold) {
    enter();
    taps({"button_items_goods_bg_0", "listview_item/0/panel_itemdetails"});
    // The goods are stored by now, and only the look into the holds fails. The warehouse still has
    // to fetch its list.
    refuses<wire::GetPersonalItemResult>(1);
    taps({"button_Slider_yes"});
    EXPECT_FALSE(sees("UICommonPersonalItem"));
    EXPECT_TRUE(sent<wire::GetWarehouseItems>());
}

TEST_F(Warehouse, ItGrowsByTheStepsOfTheTable) {
    enter();
    taps({"button_doubt_0", "button_n_no"});
    EXPECT_EQ(sentText(), "");
    taps({"button_doubt_0"});
    EXPECT_EQ(text("label_cost_num"), "20");
    answers<wire::GetWarehouseItemsResult>(R"({"capacity": 20050})");
    taps({"button_n_yes"});
    EXPECT_EQ(text("label_total_custodian_num_0"), "0.00/200.50");

    seconds(3);
    // At 20050 the button opens no dialog, while at 20000 it offered a step for 20.
    taps({"button_doubt_0"});
    EXPECT_FALSE(sees("UIWarehouseExpand"));
}

TEST_F(Warehouse, AMarkTellsOfCitiesBelowTheEdge) {
    answers<wire::GetWarehouseItemsResult>(R"({"otherGoods": [{"cityId": 1}, {"cityId": 2}, {"cityId": 3},
        {"cityId": 4}, {"cityId": 5}, {"cityId": 6}, {"cityId": 7}, {"cityId": 8}, {"cityId": 9}]})");
    openWindow(_UI_WAREHOUSE);
    settle();
    EXPECT_TRUE(sees("button_more"));
    dragFrom({200, 130}, {200, 560});
    seconds(1);
    EXPECT_FALSE(widget("button_more")->bright());
}

}  // namespace
