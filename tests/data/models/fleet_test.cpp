#include "data/models/sail.h"
#include "data/models/ship.h"
#include "model_test.h"

namespace {

struct FleetModelTest : GameTest {
    ShipData& ships = ShipData::getInstance();
    SailData& sea = SailData::getInstance();
    SailAboutProficiencyModel& found = sea.aboutModel;
};

TEST_F(FleetModelTest, ARepairGoesFromTheShipListToItsWindowAndRoundAgain) {
    const std::string list = R"({"ship": [{"id": 5, "position": 0}, {"id": 6, "position": 1}]})";
    answers<wire::GetEquipShipInfoResult>(R"({"bowGunId": 7, "bowIconId": 9, "cannonIds": "3,4"})");
    answers<wire::GetPersonalItemResult>(R"({"itemType": 2, "equipments": [{"uniqueId": 7}]})");
    push<wire::GetShipListResult>(list);
    push<wire::RepairAllEquipmentResult>();
    EXPECT_EQ(sentText(), "");

    ships.isClickRepair = RepairOrigin::repairPage;
    push<wire::GetShipListResult>(list);
    EXPECT_EQ(sent<wire::GetEquipShipInfo>()->shipId, 5);
    EXPECT_TRUE(askedFor(_UI_SHIPYARD_REPAIR_EQUIP));
    EXPECT_EQ(ships.shipEquipModel.equipIds, (Numbers{7, 9}));
    EXPECT_EQ(ships.shipEquipModel.cannonIds, "3,4");
    EXPECT_EQ(ships.shipEquipModel.equipments.at(0)->uniqueId, 7);

    ships.shipEquipModel.repairWindowOpen = true;
    NRMsgFunc1::SendGetShipEquipShipInfo(6);
    settle();
    EXPECT_EQ(pushed(EVT_SHIP_EQUIP_INFO_RECEIVED), 1);
    EXPECT_EQ(sentCount<wire::GetPersonalItem>(), 1);

    push<wire::GetAllRepairEquipmentNeedResult>(R"({"need_gold": -5, "need_items": [{"item_id": 21}]})");
    EXPECT_TRUE(askedFor(_UI_COMMON_EQUIP_RESLUT));
    EXPECT_EQ(ships.repairEquipModel.needGold, 0);

    ships.repairAllPending = true;
    ships.repairEquipModel.clickShipId = 8;
    push<wire::RepairAllEquipmentResult>();
    EXPECT_EQ(sent<wire::GetEquipShipInfo>()->shipId, 8);
    EXPECT_EQ(pushed(EVT_EQUIP_REPAIRED), 1);
}

TEST_F(FleetModelTest, TheFleetPanelGetsTheDetailsAndNoRepairWindow) {
    ships.isClickRepair = RepairOrigin::fleetPanel;
    push<wire::GetEquipShipInfoResult>(R"({"bowGunId": 7, "equipDetails": [{"id": 7, "iid": 3}]})");
    EXPECT_EQ(column(ships.equipDetails, &ShipEquipDetailInfo::iid), Numbers{3});
    EXPECT_TRUE(ships.shipEquipModel.equipIds.empty());
    EXPECT_EQ(sentText(), "");
}

TEST_F(FleetModelTest, ProficiencyHasFiveLevels) {
    push<wire::GetProficiencyValuesResult>(R"({"values": [{"proficiencyId": 1, "value": 99},
        {"proficiencyId": 2, "value": 100}, {"proficiencyId": 3, "value": 7299}, {"proficiencyId": 4, "value": 7300}]})");
    Numbers levels;
    for (int id = 1; id <= 5; ++id) levels.push_back(ships.GetShipOrEquipmentProficiencyLevel(id));
    EXPECT_EQ(levels, (Numbers{0, 1, 4, 5, 0}));
}

TEST_F(FleetModelTest, AnEventAtSeaAndTheSkillsOutlastTheNextAction) {
    push<wire::SeaSearchResult>(R"({"entrance": {"id": 3}, "event": {"id": 4, "sailor_change": -2},
        "skills": [{"skill_id": 1}], "sailors": 18})");
    EXPECT_EQ(std::tuple(found.hasEntrance, found.entranceId, found.sailors), std::tuple(true, 3, 18));
    push<wire::GeographyResult>(R"({"something_nearby_x": 70})");
    push<wire::SeaSearchResult>(R"({"failed": 1})");
    EXPECT_EQ(events(), (Events{EVT_SEARCH_RESULT, EVT_EXPLORE_EVENT_RECEIVED, EVT_SCOUT_RESULT}));
    EXPECT_EQ(
        std::tuple(found.hasDiscovery, found.eventSailorChange, found.nearbyX), std::tuple(false, -2, 70));
    EXPECT_EQ(sea.exploreSkills.size(), 1u);
}

TEST_F(FleetModelTest, AFullBagSalvagesNothing) {
    refuses<wire::GetMyMoneyResult>(1);
    const std::string find =
        R"("packagesize": 20, "discovery": {"item": [{"item_id": 5}], "consumed_wreck": 0}})";
    push<wire::NewSalvageResult>(R"({"currentpackagesize": 20, )" + find);
    EXPECT_TRUE(sea.salvageItems.empty());
    push<wire::NewSalvageResult>(R"({"currentpackagesize": 19, )" + find);
    EXPECT_EQ(events(),
        (Events{EVT_BAG_FULL, EVT_REQUEST_REFUSED, EVT_SALVAGE_RESULT, EVT_REQUEST_REFUSED}));
    EXPECT_EQ(column(sea.salvageItems, &ThingAmount::id), Numbers{5});
    EXPECT_EQ(std::pair(found.getSailWreck, found.hasConsumedFloating), std::pair(true, false));
}

TEST_F(FleetModelTest, OnlyWrecksAndMapsThatAreThereAreAnnounced) {
    found.firstShowWreck = false;
    push<wire::GetWrecksResult>(R"({"wrecks": [{"id": 1}, {"id": 2, "life": 2}, {"id": 3, "life": 5}]})");
    push<wire::GetWrecksResult>();
    push<wire::GetAllTreasureMapsResult>();
    push<wire::GetAllTreasureMapsResult>(R"({"maps": [{"id": 4, "needed_pieces": [{"item_id": 30}]}]})");
    EXPECT_EQ(column(sea.wrecks, &WreckInfoData::id), (Numbers{2, 3}));
    EXPECT_EQ(sea.treasureMaps.at(0).neededPieces.at(0).id, 30);
    EXPECT_EQ(
        events(), (Events{EVT_WRECKS_RECEIVED_SEA, EVT_WRECKS_RECEIVED_SEA, EVT_TREASURE_MAPS_RECEIVED}));
}

}  // namespace
