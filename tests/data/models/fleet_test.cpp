#include "data/models/sail.h"
#include "data/models/ship.h"
#include "model_test.h"

namespace {

struct FleetModelTest : GameTest {
    ShipData& ships = ShipData::getInstance();
    SailData& sea = SailData::getInstance();
    SailAboutProficiencyModel& found = sea.aboutModel;
};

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
