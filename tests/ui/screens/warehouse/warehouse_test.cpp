#include "data/models/warehouse.h"

#include "data/models/hero.h"
#include "net/proto/wire.h"
#include "net/requests/senders.h"
#include "support/screen_test.h"
#include "ui/screens/warehouse/rules.h"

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
        answers<wire::GetWarehouseItemsResult>(R"({"capacity": )" + std::to_string(capacity) + R"(,
            "curCityGoods": {"cityId": 3, "goods": [{"id": 7, "itemId": 1, "amount": 30}]},
            "otherGoods": [{"cityId": 1, "goods": [{"id": 8, "itemId": 1, "amount": 200}]}, {"cityId": 2}]})");
        NRMsgFunc1::SendGetWarehouseItems();
        settle();
        seconds(0.5);
    }
};

TEST_F(Warehouse, TheFeeIsForTheExcessAlone) {
    for (const auto& [used, fee] : {std::pair{120.5f, 2}, {100.f, 0}, {40.f, 0}, {100.01f, 1}})
        EXPECT_EQ(warehouse::dailyFee(used, 100), fee) << used;
    enter();
    EXPECT_EQ(text("label_total_custodian_num_0"), "230.00/200.00");
    EXPECT_EQ(text("label_total_custodian_num"), "2/TIP_DAY");
    taps({"button_doubt"});
    EXPECT_EQ(text("label_cost_num"), "2");
}

TEST_F(Warehouse, ThingsAreTakenWhereTheHeroIsAndOnlyDroppedElsewhere) {
    enter();
    answers<wire::WarehouseOprationResult>(R"({"count": 20})");
    taps({"button_items_goods_bg_1", "button_take"});
    const auto* asked = sent<wire::WarehouseOpration>();
    EXPECT_EQ(std::tuple(asked->actionCode, asked->id, asked->count), std::tuple(0, 7, 30));
    EXPECT_EQ(text("button_items_goods_bg_1/text_item_num"), "10") << "no more fitted into the holds";

    seconds(3);
    taps({"button_city_2"});
    EXPECT_TRUE(sees("panel_no"));
    taps({"button_city_1", "button_items_goods_bg_0"});
    EXPECT_FALSE(sees("button_take") || widget("button_takeall")->touchable());
    taps({"button_drop"});
    EXPECT_EQ(askedFor(_UI_DORP_ITEM), "1,0,200,8,1");
}

TEST_F(Warehouse, AThingThatIsNotThereOpensNothing) {
    enter();
    for (const char* place : {"3,1", "3,-1", "9,0", "3", ""})
        EXPECT_FALSE(openWindow(_UI_WAREHOUSE_ITEM, place)) << place;
}

TEST_F(Warehouse, ItMakesWayForStoringAndComesBack) {
    enter();
    taps({"button_items_goods_bg_0"});
    EXPECT_FALSE(sees("UIWarehouse"));
    taps({"button_last_widget", "button_takeall"});
    EXPECT_EQ(sent<wire::WarehouseOpration>()->actionCode, 2);
    NREventManager::PushEvent(EVT_WAREHOUSE_CLOSE);
    frames(2);
    EXPECT_FALSE(sees("UIWarehouse"));
}

TEST_F(Warehouse, ItGrowsByTheStepsOfTheTable) {
    enter();
    taps({"button_doubt_0", "button_n_no"});
    EXPECT_EQ(sentText(), "");
    taps({"button_doubt_0"});
    EXPECT_EQ(text("label_cost_num"), "20");
    taps({"button_n_yes"});
    EXPECT_EQ(text("label_total_custodian_num_0"), "230.00/400.00");

    seconds(3);
    enter(20050);
    taps({"button_doubt_0"});
    EXPECT_FALSE(sees("UIWarehouseExpand"));
}

TEST_F(Warehouse, AMarkTellsOfCitiesBelowTheEdge) {
    for (int cityId = 1; cityId <= 9; ++cityId) WarehouseData::getInstance().cityItems[cityId] = {cityId, {}};
    openWindow(_UI_WAREHOUSE);
    EXPECT_TRUE(sees("button_more"));
    dragFrom({200, 130}, {200, 560});
    seconds(1);
    EXPECT_FALSE(widget("button_more")->bright());
}

}  // namespace
