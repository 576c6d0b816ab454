/*
 * Checks the reinforcement of ships and their equipment, from the reply to the order sent. Some
 * tests turn a reply into rows with reinforceablesOf and look at sorting, fitting materials and
 * summed effects. The others open one of the two lists, choose a row and an action, and compare
 * the fields of the request. Ships and pieces have replies of their own, which must be set before
 * the list is opened.
 */
#include "support/wire_json.h"
#include "wire/items.h"
#include "wire/ships.h"
#include "wire/shipyard.h"
#include "yard_test.h"

namespace {

using namespace shipyard;

class ShipyardReinforcement : public YardTest {
protected:
    void openList(const char* tab) {
        enter();
        tap("button_localitems");
        tap(tab);
    }

    // Takes any range whose elements have an id, so it serves for rows as well as materials.
    static std::vector<int> idsOf(const auto& things) {
        std::vector<int> ids;
        for (const auto& thing : things) ids.push_back(thing.id);
        return ids;
    }

    static constexpr const char* SHIPS = R"({"reinforceShipCostGold": 10, "rerollShipCostGold": 5,
        "item": [{"item_id": 336}, {"item_id": 331}, {"item_id": 332}],
        "ship": [{"shipId": 4, "sid": 1, "optionalNum": 2, "optionalItem2": 331,
            "optionalValue": "0,0,0,0,0,0,0-0,0,-3,0,5,0,0"}]})";
    static constexpr const char* PIECES = R"({"reinforceEquipCostGold": 7, "rerollEquipCostGold": 999,
        "item": [{"item_id": 335}], "equipmentOnShip": [{"equipmentId": 50, "iid": 11, "shipId": 4,
        "equipPosition": 2, "optionalNum": 1, "optionalItem": 337, "optionalvalue": "0,0,0,-2,0",
        "durable": 7, "maxDurable": 70, "definedMaxDurable": 70}]})";
};

TEST_F(ShipyardReinforcement, Order) {
    const auto ships = reinforceablesOf(*messageOf<wire::GetReinforceShipListResult>(R"({"ship": [
        {"shipId": 1, "position": 2}, {"shipId": 2, "position": 1}, {"shipId": 3, "position": 1},
        {"shipId": 4, "position": -1}, {"shipId": 5, "position": 0}]})"));
    // Ships with a position from 1 up come first in that order, and 2 and 3 keep their order in
    // the reply because both have position 1. Positions -1 and 0 follow at the end.
    EXPECT_EQ(idsOf(ships.rows), (std::vector{2, 3, 1, 4, 5}));
    const auto pieces = reinforceablesOf(*messageOf<wire::GetReinforceEquipListResult>(R"({
        "equipmentOnShip": [{"equipmentId": 1, "shipPosition": 1}, {"equipmentId": 2, "iid": 9}],
        "equipmentsInBag": [{"equipmentId": 3, "iid": 8}, {"equipmentId": 4, "iid": 5}]})"));
    // Fitted pieces lead, sorted by ship position, where the missing one of piece 2 reads as 0.
    // Those in the bag follow by iid, so piece 4 with 5 precedes piece 3 with 8.
    EXPECT_EQ(idsOf(pieces.rows), (std::vector{2, 1, 4, 3}));
}

TEST_F(ShipyardReinforcement, MaterialsGoByTheKindOfEquipment) {
    const auto list = reinforceablesOf(*messageOf<wire::GetReinforceEquipListResult>(
        R"({"item": [{"item_id": 333}, {"item_id": 334}, {"item_id": 335}, {"item_id": 9999}]})"));
    // Each pair gives an item and the materials that fit it. An item unknown to the tables, 9999,
    // gets none instead of failing.
    const std::pair<int, std::vector<int>> cases[] = {
        {5, {333}}, {8, {334}}, {11, {335}}, {3, {}}, {9999, {}}};
    for (const auto& [itemId, fitting] : cases)
        EXPECT_EQ(idsOf(list.materialsFor({.typeId = itemId}, 0)), fitting) << itemId;
}

TEST_F(ShipyardReinforcement, BothSlotsOfAShipAddUp) {
    const auto list = reinforceablesOf(*messageOf<wire::GetReinforceShipListResult>(
        R"({"ship": [{"optionalValue": "1,0,3,0,0,0,0-0,0,-3,0,0,0,-1"}]})"));
    // The slots are added value by value: defence is 1 + 0, speed 3 - 3 = 0 and supply 0 - 1,
    // hence gain, none and loss.
    EXPECT_EQ(list.rows[0].trend(Attribute::defence), Trend::gain);
    EXPECT_EQ(list.rows[0].trend(Attribute::speed), Trend::none);
    EXPECT_EQ(list.rows[0].trend(Attribute::supply), Trend::loss);
}

TEST_F(ShipyardReinforcement, NamesAreCutAtWholeCharacters) {
    // Exactly 16 bytes still fit uncut.
    EXPECT_EQ(CutItemName("sixteen letters!"), "sixteen letters!");
    // Thirteen bytes and three dots would make 16, but byte 13 is the first half of the two-byte
    // é. The cut therefore moves back to 12, which leaves no broken character.
    EXPECT_EQ(CutItemName("twelve bytesé and more"), "twelve bytes...");
}

TEST_F(ShipyardReinforcement, TheSecondSlotIsRerolledAndReplaced) {
    answers<wire::GetReinforceShipListResult>(SHIPS);
    openList("button_ship_enhance");
    EXPECT_EQ(text("image_enhance_bg_2/label_e_property_num_1"), "+5");
    EXPECT_EQ(text("image_enhance_bg_2/label_e_property_num_2"), "-3");
    press("image_enhance_bg_2");
    press("button_redo");
    tap("button_n_yes");
    // The slot that is not rerolled is sent as 0, so the request itself tells which one is meant.
    EXPECT_EQ(sent<wire::RerollShip>()->optionalItem1, 0);
    EXPECT_EQ(sent<wire::RerollShip>()->optionalItem2, 331);
    EXPECT_TRUE(sent<wire::GetReinforceShipList>());
    seconds(2.5);

    press("image_enhance_bg_2");
    press("button_change");
    // Three materials came, but 331 is already in this slot and is left out, so two rows remain:
    // 336 and 332.
    EXPECT_FALSE(sees("listview_captain/2"));
    tap("listview_captain/1/panel_captain");
    tap("listview_captain/0/panel_captain");  // too rare for a sloop
    // The tap on the unsuitable material also drops the earlier choice, otherwise the order could
    // go out with it.
    EXPECT_FALSE(widget("button_build")->touchable());
    seconds(2.5);
    tap("listview_captain/1/panel_captain");
    press("button_build");
    tap("button_n_yes");
    const auto& order = *sent<wire::ReinforceShip>();
    // The last field carries the slot, here the second, and 332 is the material from row 1.
    EXPECT_EQ((std::array{order.shipId, order.ItemId, order.ItemType}), (std::array{4, 332, 2}));
}

TEST_F(ShipyardReinforcement, AFittedPieceIsNamedWithItsShip) {
    answers<wire::GetReinforceEquipListResult>(PIECES);
    refuses<wire::RerollEquipResult>(1);
    openList("button_gear_enhance");
    // A lone loss goes to the second label and leaves the first hidden, as gains have the first
    // one.
    EXPECT_FALSE(sees("label_e_property_num_1"));
    EXPECT_EQ(text("label_e_property_num_2"), "-2");
    press("image_enhance_bg_1");
    press("button_redo");
    tap("button_n_yes");
    const auto& order = *sent<wire::RerollEquip>();
    // The piece is named by its own id, 50, not by its iid, 11, together with the ship and the
    // position where it sits.
    EXPECT_EQ((std::array{order.equipmentId, order.optionalItem, order.shipId, order.position}),
        (std::array{50, 337, 4, 2}));
    // A refused reroll changed nothing, so the list is not asked for again.
    EXPECT_FALSE(sent<wire::GetReinforceEquipList>());
}

TEST_F(ShipyardReinforcement, APieceRepairedFromItsDetailsIsWholeInItsRow) {
    answers<wire::GetReinforceEquipListResult>(PIECES);
    answers<wire::GetAllRepairEquipmentNeedResult>("{}");
    // The ids must agree with the row although the fields differ: equipmentId is 50 in the list
    // but 11 here, where uniqueId holds the 50.
    answers<wire::GetItemsDetailInfoResult>(R"({"itemType": 2, "itemId": 11, "uniqueId": 50,
        "equipment": {"equipmentId": 11, "uniqueId": 50, "durable": 7, "maxDurable": 70}})");
    openList("button_gear_enhance");
    EXPECT_TRUE(sees("equip_broken_icon"));
    press("button_good_bg_1");
    press("button_repair");
    press("button_repair_equip_yes");
    // The row shows the full 70 after the repair made in the pop-up, where it had 7 before.
    EXPECT_EQ(text("listview_container_gear/0/label_ship_durable_num_1"), "70");
    EXPECT_FALSE(sees("listview_container_gear/0/equip_broken_icon"));
}

}  // namespace
