/*
 * Checks how a pushed proficiency value becomes a level, on both sides of two thresholds: 99 gives
 * 0, 100 gives 1, 7299 gives 4 and 7300 gives 5. Id 5 has no value and gets 0.
 */
#include "data/models/ship.h"
#include "model_test.h"
#include "wire/skills.h"

namespace {

struct FleetModelTest : GameTest {
    ShipData& ships = ShipData::getInstance();
};

TEST_F(FleetModelTest, ProficiencyHasFiveLevels) {
    push<wire::GetProficiencyValuesResult>(R"({"values": [{"proficiencyId": 1, "value": 99},
        {"proficiencyId": 2, "value": 100}, {"proficiencyId": 3, "value": 7299}, {"proficiencyId": 4, "value": 7300}]})");
    Numbers levels;
    for (int id = 1; id <= 5; ++id) levels.push_back(ships.GetShipOrEquipmentProficiencyLevel(id));
    EXPECT_EQ(levels, (Numbers{0, 1, 4, 5, 0}));
}

}  // namespace
