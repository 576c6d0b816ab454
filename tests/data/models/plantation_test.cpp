/*
 * Checks how building levels add up to workers and production, how a later reply is merged into
 * the plantation, and what orders and speedups do. The fixture fills the building, formula and
 * level tables before it pushes the reply, because workers and times are computed from those rows.
 * Most tests then read the current city's plantation, which the model finds by the hero's last
 * city.
 */
#include "data/static/records/plantation.h"

#include "data/global_config.h"
#include "data/models/hero.h"
#include "data/models/plantation_helper.h"
#include "model_test.h"
#include "net/requests/plantation.h"
#include "wire/plantation.h"

namespace {

using Helper = PlantationDataHelper;
using Counts = std::map<int, int>;
constexpr int MILL = 1, HOUSE = 2;

struct PlantationModelTest : GameTest {
    PlantationData& model = PlantationData::getInstance();

    PlantationModelTest() {
        // Rows without an id count from 1, so their order here has to match MILL and HOUSE.
        tableHolds<SDPlantBuilding>({{.formula_id = 1}, {.provide_labour = 10}});
        // The third material has an id but no amount, so it must not appear among the materials.
        tableHolds<SDFormula>({{.consume_id1 = 4,
            .consume_id1_amount = 2,
            .consume_id3 = 6,
            .produce_id = 9,
            .produce_amount = 50,
            .produce_time = 600}});
        // Level 3 stands before level 2 on purpose: the rows are found by their level and not by
        // their order.
        tableHolds<SDPlantBuildingLevelUp>({
            {.building_id = MILL, .level = 3, .time_cost_factor = 33, .produce_factor = 80},
            {.building_id = MILL, .level = 2, .time_cost_factor = 50, .produce_factor = 90},
            {.building_id = HOUSE, .level = 2, .provide_labour = 5},
        });
        push<wire::GetPlantationResult>(R"({"status": 1, "left_operation_time": 10, "buildings": [
            {"unique_id": 1, "building_id": 1, "level": 3, "produce_amount": 8},
            {"unique_id": 2, "building_id": 2, "level": 4},
            {"unique_id": 3, "building_id": 2, "level": 1, "status": 7}]})");
    }

    // Needs a plantation in the current city, as the pointer is not checked.
    NRCityPlantation& plantation() { return *model.GetCurCityPlantation(); }
};

TEST_F(PlantationModelTest, LevelsBuildOnEachOther) {
    // The first house gives 10, and 5 more for level 2; levels 3 and 4 have no rows and add
    // nothing. The other house, with status 7, is not counted, or the sum would be 25.
    EXPECT_EQ(plantation().totalWorkerCnt, 15);
    EXPECT_EQ(plantation().GetBuildingByInsID(1)->totalProduceSeconds, 99) << "as the page says";
    EXPECT_EQ(Helper::FetchProduceIDCountTime(MILL, 1), (Production{9, 50, 600}));
    // The factors are percentages applied one after another: 50 to 45 to 36 pieces, and 600 to 300
    // to 99 seconds.
    EXPECT_EQ(Helper::FetchProduceIDCountTime(MILL, 3), (Production{9, 36, 99}));
    EXPECT_FALSE(Helper::FetchProduceIDCountTime(HOUSE, 1) || Helper::FetchProduceIDCountTime(404, 1));
    EXPECT_EQ(Helper::FetchBuildingProduceMaterial(MILL), (Counts{{4, 2}}));
    EXPECT_EQ(Helper::GetBuildingProduceAndMaterialCount(MILL).produces, (Counts{{9, 50}}));
    EXPECT_EQ(Helper::GetBuildingProduceAndMaterial(MILL).materials, Numbers{4});
    EXPECT_EQ(Helper::GetBuildingProduceAndMaterial(HOUSE).formulaId, -1);
}

TEST_F(PlantationModelTest, ALaterReplyKeepsWhatItLeavesOutButNotWhatItDoesNotList) {
    seconds(3.5);
    push<wire::GetPlantationResult>(R"({"status": 2, "buildings": [{"unique_id": 1, "building_id": 1}]})");
    // The reply gives no time, so the first countdown runs on: 10 - 3.5 leaves 6.5, shown as 6.
    EXPECT_EQ(plantation().operation.leftSeconds(), 6);
    EXPECT_EQ(plantation().GetBuildingByInsID(1)->currentProduces, 8);
    EXPECT_EQ(plantation().buildingCountByType(), (Counts{{MILL, 1}}));
    EXPECT_FALSE(plantation().isUnlock());
}

TEST_F(PlantationModelTest, OrdersApplyToTheBuildingThatTheyNamed) {
    // With the full list held back, the changes below have to come from the replies to the orders
    // themselves.
    holdsBack<wire::GetPlantationResult>();
    request::SendStopPlantationBuilding(1);
    // There is no such building, and the order must leave the others as they are.
    request::SendStartPlantationBuilding(404);
    request::SendDestroyCityPlantationBuilding(3);
    settle();
    EXPECT_EQ(plantation().GetBuildingByStatus(_E_PLANTATION_BUILDING_STATUS::stopping).size(), 1u);
    EXPECT_EQ(plantation().buildingCountByType(), (Counts{{MILL, 1}, {HOUSE, 1}}));
}

TEST_F(PlantationModelTest, APlantationBelongsToOneCity) {
    ++hero().lastCityId;
    EXPECT_FALSE(model.GetCurCityPlantation());
}

TEST_F(PlantationModelTest, EveryHourBegunIsPaidFor) {
    NRGlobalConfig::AppendConfig("plantation_speed_factor", 5);
    // The keys are seconds left and the values are prices. One second past the hour costs a second
    // hour, and a time that has run out costs nothing.
    for (const auto& [left, price] : Counts{{-4000, 0}, {0, 0}, {1, 5}, {3600, 5}, {3601, 10}}) {
        EXPECT_EQ(Helper::GetSpeedupNTicketofBuilding(left), price) << left;
    }
}

}  // namespace
