/*
 * Plays the shipyard's repair screen against prepared server answers and checks which orders its
 * buttons send. enterWith() lays down the ships, opens the screen and then fills the purse; the
 * tests press through the dialogs and read the last request. Damage is hp below current_hp_max,
 * wear is current_hp_max below hp_max, and the two are repaired through different dialogs. The
 * equipment tests call enter() themselves.
 */
#include "core/doors/store.h"
#include "wire/items.h"
#include "wire/ships.h"
#include "yard_test.h"

namespace {

class ShipyardRepair : public YardTest {
protected:
    // ships must be JSON members without outer braces, since the closing brace is added here. The
    // answer is laid down before enter(), so that the screen opens on it.
    void enterWith(const std::string& ships, int coins = 1000, int golds = 100) {
        answers<wire::GetFleetAndDockShipsResult>(
            R"({"shipyard_repair_ship_cost_coin": 1, "shipyard_repair_ship_cost_gold": 0.5, )" + ships + "}");
        enter();
        owns({.coins = coins, .golds = golds});
    }

    // Neither ship has damage to mend: hp 90 equals the worn maximum of 90, and 120 lies above 80.
    // Only wear remains, as both maxima are below 100.
    static constexpr const char* TWO_WORN =
        R"([{"id": 5, "sid": 1, "hp": 90, "current_hp_max": 90, "hp_max": 100},
        {"id": 6, "sid": 1, "hp": 120, "current_hp_max": 80, "hp_max": 100}])";
};

TEST_F(ShipyardRepair, RowsShowWearAndDamageIsMendedBeforeIt) {
    enterWith(
        R"("fleetShips": [{"id": 5, "sid": 1, "price": 10000, "hp": 80, "current_hp_max": 90, "hp_max": 100}],
        "catchShips": [{"id": 6, "sid": 1, "hp": 120, "current_hp_max": 100, "hp_max": 100}])");
    EXPECT_NEAR(widget<Bar>("listview_ship/0/progressbar_durable")->percent(), 77.3, 0.1);
    // An hp of 120 above the maximum of 100 is shown as 100 and leaves nothing to repair.
    EXPECT_EQ(text("listview_ship/1/label_ship_durable_num_1"), "100");
    EXPECT_FALSE(sees("listview_ship/1/image_num") || sees("listview_ship/1/image_82"));
    EXPECT_FALSE(widget("listview_ship/1/button_repair_n")->touchable());
    press("button_repair");
    tap("button_s_yes");  // the purse holds exactly the cost
    EXPECT_EQ(sent<wire::RepairAllShips>()->type, 0);
    EXPECT_TRUE(sent<wire::GetFleetAndDockShips>());
}

TEST_F(ShipyardRepair, TheDockIsRestoredWholeOrShipByShip) {
    enterWith(std::string(R"("dockShips": )") + TWO_WORN);
    EXPECT_TRUE(sees("panel_no"));
    tap("image_input_bg");
    tap("panel_sailor");
    EXPECT_FALSE(sees("button_switch"));
    press("listview_ship/1/button_repair_n");
    tap("button_n_yes");
    EXPECT_EQ(sent<wire::RepairShip>()->shipId, 6);
    seconds(2.5);
    press("button_repair");
    press("button_confirm_yes");
    tap("button_n_yes");
    // The id -2 orders the whole dock, where 6 named one ship; the whole fleet is 0 in the next
    // test.
    EXPECT_EQ(sent<wire::RepairShip>()->shipId, -2);
}

// One gold doesn't pay for the first repair, and the offer that follows is declined. Had it stayed
// pending, the yes to the second repair would open the store, though 15 golds now suffice.
TEST_F(ShipyardRepair, ADeclinedOfferOfGoldIsNotTakenUpByALaterYes) {
    const auto& store = watch(doors::store);
    enterWith(std::string(R"("fleetShips": )") + TWO_WORN, 0, 1);
    press("listview_ship/0/button_repair_n");
    press("button_confirm_no");
    owns({.golds = 15});
    press("button_repair");
    press("button_confirm_yes");
    tap("button_n_yes");
    EXPECT_EQ(sent<wire::RepairShip>()->shipId, 0);
    EXPECT_TRUE(store.empty());
}

TEST_F(ShipyardRepair, NoWindowOpensOnEquipmentThatTheServerWithholds) {
    enter();
    refuses<wire::GetEquipShipInfoResult>(1);
    press("button_switch");
    EXPECT_FALSE(sees("UIShipRepairEquip"));
    press("listview_ship/0/button_good_bg_1");
    EXPECT_FALSE(sees("UIShipRepairEquip"));
}

TEST_F(ShipyardRepair, TheEquipmentOfAllShipsIsRepairedAtOnceAndTheFirstShownAgain) {
    answers<wire::GetEquipShipInfoResult>(R"({"shipList": [1, 2], "sidList": [1, 2], "cannonIds": "7,0"})");
    answers<wire::GetPersonalItemResult>(R"({"itemType": 2, "equipments": [
        {"uniqueId": 7, "equipmentId": 10, "amount": 0, "durable": 80, "maxDurable": 80},
        {"uniqueId": 8, "equipmentId": 10, "amount": 0, "durable": 9, "maxDurable": 80},
        {"uniqueId": 9, "equipmentId": 10, "amount": 1, "durable": 9, "maxDurable": 80}]})");
    enter();
    press("button_switch");
    EXPECT_FALSE(widget("button_repair_0")->bright() || sees("image_goods_0"));
    answers<wire::GetEquipShipInfoResult>(R"({"shipList": [1, 2], "sidList": [1, 2], "cannonIds": "8"})");
    press("button_ship_2");
    EXPECT_TRUE(widget("button_repair_0")->bright() && sees("image_goods_0"));

    press("UIShipRepairEquip/button_repair");
    press("button_two_yes");
    answers<wire::RepairAllEquipmentResult>("{}");
    press("button_repair_equip_yes");
    const auto* order = sent<wire::RepairAllEquipment>();
    ASSERT_TRUE(order);
    // Only 8 goes into the order: 7 is whole at 80 of 80, and 9 is worn but has an amount of 1
    // where the others have 0.
    EXPECT_EQ(std::vector(order->equipIds, order->equipIds + order->n_equipIds), std::vector{8});
    EXPECT_EQ(sent<wire::GetEquipShipInfo>()->shipId, 1);
    EXPECT_FALSE(widget("button_ship_1")->touchable());
}

}  // namespace
