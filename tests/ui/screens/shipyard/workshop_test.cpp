/*
 * Checks the workshop: the queues of ships and equipment being built, the lists of drawings and
 * the dialog that starts a build. The first two tests feed numbers and messages straight into the
 * shipyard types. The others prepare the server's answers, open the screen through openWorkshop()
 * or pickDrawing() and read labels and requests. The hero enters in city 3 with a licence, which
 * some tests change once the screen is open.
 */
#include "support/wire_json.h"
#include "ui/framework/model_layers.h"
#include "wire/shipyard.h"
#include "yard_test.h"

namespace {

using namespace shipyard;

class ShipyardWorkshop : public YardTest {
protected:
    void openWorkshop() {
        enter();
        tap("button_localitems");
    }

    void pickDrawing(int row) {
        openWorkshop();
        press("button_building");
        tap("button_ships");
        press("listview_item/" + std::to_string(row) + "/panel_itemdetails");
    }

    // False both without a layer and with a hidden one; a test that needs the layer gone asks
    // models().layer() itself.
    static bool showsModel() { return models().layer() && models().layer()->visible(); }
};

TEST_F(ShipyardWorkshop, Sums) {
    // A started hour costs a whole gold: 3601 seconds make 2, 3600 make 1. Nothing left, or less
    // than nothing, costs 0.
    for (const auto& [left, golds] : {std::pair(3601, 2), {3600, 1}, {0, 0}, {-9000, 0}})
        EXPECT_EQ(Build{.secondsLeft = left}.goldToFinish(0), golds) << left;
    // Of the 260 seconds left 10 have passed, so 750 of 1000 are done. The next line has a total
    // of 0, which counts as finished instead of being divided by.
    EXPECT_EQ((Build{.totalSeconds = 1000, .secondsLeft = 260}.percentDone(10)), 75);
    EXPECT_EQ(Build{}.percentDone(0), 100);
    EXPECT_EQ(Queue{.slipwayLevel = 3}.slots(), 6);
    const Drawing strong = {.cityManufacture = 30, .requiredManufacture = 10};
    // A surplus of 20 lowers the factor by 0.002 at 10 and not at all at 0; falling short of the
    // requirement raises it to 1.1.
    EXPECT_FLOAT_EQ(strong.manufactureFactor(10), 0.998f);
    EXPECT_FLOAT_EQ(strong.manufactureFactor(0), 1);
    EXPECT_FLOAT_EQ(Drawing{.requiredManufacture = 5}.manufactureFactor(10), 1.1f);
}

TEST_F(ShipyardWorkshop, ListsOfTheWrongLengthGiveEmptySlots) {
    const auto drawings =
        drawingsOf(*messageOf<wire::GetDrawingsResult>(R"({"drawingtype": 1, "equipdrawing": [
        {"equipmentProperties": "1,2,3,4,5,6,7,8,9,10", "requiredItem2": {"item_id": 26, "currentNum": 3}}]})"));
    // Five of the ten numbers are taken, and the three slots beyond them stay 0.
    EXPECT_EQ(drawings[0].figures, (std::array{1, 2, 3, 4, 5, 0, 0, 0}));
    const BuildOffer offer = offerOf(drawings[0], *messageOf<wire::GetBuildRequireResult>(R"({"materials": [
        {"item_amount": 9}, {"item_amount": 3}, {"item_amount": 9}, {}, {}, {"item_amount": 9}]})"));
    // The 3 in stock just cover the 3 needed. The amounts of 9 belong to materials that the
    // drawing doesn't name, so they must not block the build.
    EXPECT_EQ(offer.materials[1].needed, 3);
    EXPECT_TRUE(offer.hasMaterials());
}

TEST_F(ShipyardWorkshop, TheQueueCountsDownAndIsFullAtItsLimit) {
    answers<wire::GetBuildingShipsResult>(R"({"ship": [{"shipManafactureId": 7, "endTime": 90000},
        {"shipManafactureId": 8, "endTime": 2}, {"shipManafactureId": 9}]})");
    openWorkshop();
    EXPECT_EQ(text("label_working_slot_num"), "3/3");
    EXPECT_FALSE(widget("button_building")->touchable() || sees("image_skill_bg_1"));
    // The builds start at row 2, and 90000 seconds are shown as 25 hours, not as a day and one
    // hour.
    EXPECT_EQ(text("listview_building/2/label_time"), "25:00:00");
    EXPECT_TRUE(sees("listview_building/3/button_repair_n") && sees("listview_building/4/panel_build_wait"));
    tap("listview_building/2");
    answers<wire::GetBuildingShipsResult>(R"({"ship": [{"shipManafactureId": 7, "endTime": 89998},
        {"shipManafactureId": 9}]})");
    // The build with 2 seconds left ends here and the queue is asked for again. The new answer
    // lacks it, so row 3 now belongs to build 9.
    seconds(2.2);
    EXPECT_EQ(text("panel_1/label_time"), "24:59:58");
    EXPECT_FALSE(sees("listview_building/3/button_repair_n"));
    EXPECT_TRUE(widget("button_building")->touchable()) << "the second one has made room";
    press("button_cancel_buiding");
    tap("button_s_yes");
    EXPECT_EQ(sent<wire::CancelBuild>()->shipManufactureId, 7);
    EXPECT_TRUE(sent<wire::GetBuildingShips>());
    EXPECT_FALSE(sees("button_cancel_buiding"));
}

TEST_F(ShipyardWorkshop, EquipmentIsFinishedOnItsOwnPage) {
    answers<wire::GetBuildingEquipmentResult>(R"({"equipment": [{"shipManafactureId": 4, "endTime": 60}]})");
    answers<wire::FinishBuildingResult>(R"({"$add": {"golds": -2}})");
    openWorkshop();
    tap("button_gear_crafting");
    press("listview_building/2/button_repair_n");
    tap("button_n_yes");
    EXPECT_EQ(sentNames(), (std::vector<std::string>{"FinishBuilding", "GetBuildingEquipment"}));
    EXPECT_EQ(text("label_gold_num"), "118");
}

TEST_F(ShipyardWorkshop, NobodyIsAskedAboutABuildThatHasEnded) {
    answers<wire::GetBuildingShipsResult>(R"({"ship": [{"shipManafactureId": 7, "endTime": 5}]})");
    openWorkshop();
    press("listview_building/2/button_repair_n");
    seconds(1);
    EXPECT_TRUE(sees("button_n_yes"));
    // By now 6 seconds have passed on a build of 5, and the open question goes with it.
    seconds(5);
    EXPECT_FALSE(sees("button_n_yes"));
}

TEST_F(ShipyardWorkshop, NoDrawingsWithoutALicence) {
    openWorkshop();
    // enter() grants the licence, so it can be withdrawn only afterwards.
    hero().canUseLicence = 0;
    tap("button_building");
    EXPECT_FALSE(sent<wire::GetDrawings>());
}

// Only the second drawing is listed, in row 0. Taking the row as an index into the whole answer
// would order drawing 1 instead of 863.
TEST_F(ShipyardWorkshop, AFilteredRowBuildsItsOwnDrawing) {
    answers<wire::GetDrawingsResult>(R"({"currentCityId": 3, "shipdrawing": [{"drawingId": 1, "itemId": 76},
        {"drawingId": 863, "itemId": 75, "cityIdList": "1,3,", "ship": {"sid": 2}}]})");
    openWorkshop();
    press("button_building");
    EXPECT_FALSE(sees("listview_item/1"));
    press("listview_item/0/panel_itemdetails");
    tap("button_building_cofirm");
    EXPECT_EQ(sent<wire::BuildShip>()->drawingId, 863);
    seconds(1);
    EXPECT_FALSE(sees("listview_item") || showsModel());
    EXPECT_EQ(text("label_cost_num"), "6,000");
}

TEST_F(ShipyardWorkshop, WhatIsLackingKeepsTheBuildFromStarting) {
    answers<wire::GetBuildRequireResult>(R"({"coins": 50001})");
    pickDrawing(2);
    EXPECT_EQ(text("Text_16"), "IDS_BUILD_UNABLE_COIN");
    EXPECT_EQ(text("label_require_lv"), "Lv. 26");
    // Having exactly the price is enough, and the open dialog follows the purse without being
    // opened again.
    owns({.coins = 50001});
    EXPECT_EQ(text("Text_16"), "IDS_SHIPYARD_BUILD");
    tap("button_building_cofirm");  // in the wrong city
    EXPECT_FALSE(sent<wire::BuildShip>());
    seconds(2.5);
    hero().lastCityId = 5;
    tap("button_building_cofirm");
    EXPECT_TRUE(sent<wire::BuildShip>());
}

TEST_F(ShipyardWorkshop, TheShipMakesWayForPopUpsAndLeavesWithTheDialog) {
    serverRemembers("cityId", "10");  // which makes too little for a brigantine
    pickDrawing(0);
    seconds(0.5);
    EXPECT_TRUE(showsModel());
    press("button_warning");
    seconds(1);
    EXPECT_FALSE(showsModel());
    press("button_w_yes");
    seconds(0.5);
    EXPECT_TRUE(showsModel());
    tap("button_building_cofirm");
    EXPECT_FALSE(sent<wire::BuildShip>());
    seconds(2.5);
    tap("button_close");
    EXPECT_FALSE(models().layer());
}

}  // namespace
