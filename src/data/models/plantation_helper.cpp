/*
 * Answers questions about building types from the static tables and keeps no state of its own. A
 * type leads through its formula_id to a formula, which gives the materials, the product and the
 * time of a first-level cycle. For higher levels, levelUps collects the steps up to that level,
 * and the callers apply them one after another. NRPlantationBuilding::UpdateData stores some of
 * these results in the building, so they are as fresh as its last update.
 */
#include "data/models/plantation_helper.h"

#include <algorithm>
#include <cmath>

#include "data/global_config.h"
#include "data/models/hero.h"
#include "data/static/records/plantation.h"

namespace {

// The index is the number of the status, so the order must follow _E_PLANTATION_BUILDING_STATUS. A
// status past the end, such as unavailable, has no text.
constexpr const char* STATUS_KEYS[] = {
    "",
    "IDS_BUILDING_PRODUCING",
    "IDS_BUILDING_NO_MATERIAL",
    "IDS_BUILDING_NO_WORKERS",
    "IDS_BUILDING_NO_COINS",
    "IDS_BUILDING_STARTING",
    "IDS_BUILDING_STOPPING",
    "IDS_BUILDING_BUILDING",
};

// Null stands for a type that makes nothing, and the callers turn it into their own empty answer.
const SDFormula* formulaOf(int typeId) {
    const int id = SDPlantBuilding::row(typeId).formula_id;
    return id > 0 ? SDFormula::GetElementByIntId(id) : nullptr;
}

// Item ids and their amounts. The first column without an item ends the list.
std::vector<std::pair<int, int>> materialsOf(const SDFormula& formula) {
    std::vector<std::pair<int, int>> columns = {
        {formula.consume_id1, formula.consume_id1_amount},
        {formula.consume_id2, formula.consume_id2_amount},
        {formula.consume_id3, formula.consume_id3_amount},
    };
    // Everything from the first empty column on goes: ids 5, 0, 7 leave only 5. With no empty
    // column, find_if returns the end and nothing is erased.
    columns.erase(
        std::ranges::find_if(columns, [](auto column) { return column.first <= 0; }), columns.end());
    return columns;
}

// The rows that have brought a type to this level, by their level.
std::map<int, const SDPlantBuildingLevelUp*> levelUps(int typeId, int level) {
    // The map puts the steps in rising order of level whatever the order of the table, which
    // matters where each step is rounded.
    std::map<int, const SDPlantBuildingLevelUp*> steps;
    for (const SDPlantBuildingLevelUp& step : SDPlantBuildingLevelUp::GetIntTable()) {
        // Level 1 is the base that the callers start from, so a row for it is passed over.
        if (step.building_id == typeId && step.level > 1 && step.level <= level)
            steps.emplace(step.level, &step);
    }
    return steps;
}

// Adding 99 before the division rounds up: 110 percent of 15 is (1650 + 99) / 100 = 17, while 100
// percent leaves 15. The 64-bit product keeps large values from overflowing.
int percentRoundedUp(int value, int percent) {
    return int((int64_t(value) * percent + 99) / 100);
}

}  // namespace

int PlantationDataHelper::GetWorkerCountByBuilding(const NRPlantationBuilding& building) {
    int workers = SDPlantBuilding::row(building.buildingId).provide_labour;
    // A type that houses nobody at the first level stays at 0, whatever its later rows say.
    if (workers <= 0) return 0;
    for (const auto& [level, step] : levelUps(building.buildingId, building.buildingLevel)) {
        // The rows hold additions, not totals: 10 at first, then 5 at level 2 and 5 at level 3,
        // make 20 at level 3.
        workers += step->provide_labour;
    }
    return workers;
}

int PlantationDataHelper::GetProduceDurationSecondsByBuilding(const NRPlantationBuilding& building) {
    const auto cycle = FetchProduceIDCountTime(building.buildingId, building.buildingLevel);
    return cycle ? cycle->seconds : 0;
}

std::optional<Production> PlantationDataHelper::FetchProduceIDCountTime(int typeId, int level) {
    const SDFormula* formula = formulaOf(typeId);
    if (!formula) return std::nullopt;
    Production cycle = {formula->produce_id, formula->produce_amount, formula->produce_time};
    for (const auto& [reached, step] : levelUps(typeId, level)) {
        // The factors compound, with rounding at each step: an amount of 15 with 110 percent at
        // levels 2 and 3 becomes 17, then 19.
        cycle.amount = percentRoundedUp(cycle.amount, step->produce_factor);
        cycle.seconds = percentRoundedUp(cycle.seconds, step->time_cost_factor);
    }
    return cycle;
}

std::map<int, int> PlantationDataHelper::FetchBuildingProduceMaterial(int typeId) {
    return GetBuildingProduceAndMaterialCount(typeId).materials;
}

Recipe<std::vector<int>> PlantationDataHelper::GetBuildingProduceAndMaterial(int typeId) {
    const SDFormula* formula = formulaOf(typeId);
    if (!formula) return {};
    Recipe<std::vector<int>> recipe{.formulaId = formula->id};
    for (const auto& [itemId, amount] : materialsOf(*formula)) recipe.materials.push_back(itemId);
    // A formula without a product id leaves produces empty but still lists its materials.
    if (formula->produce_id > 0) recipe.produces = {formula->produce_id};
    return recipe;
}

Recipe<std::map<int, int>> PlantationDataHelper::GetBuildingProduceAndMaterialCount(int typeId) {
    const SDFormula* formula = formulaOf(typeId);
    if (!formula) return {};
    Recipe<std::map<int, int>> recipe{.formulaId = formula->id};
    for (const auto& material : materialsOf(*formula)) recipe.materials.insert(material);
    if (formula->produce_id > 0) recipe.produces = {{formula->produce_id, formula->produce_amount}};
    return recipe;
}

int PlantationDataHelper::GetBuildingProduceItemID(int typeId) {
    const SDFormula* formula = formulaOf(typeId);
    // The -1 stands for a type without a formula; otherwise the id comes from the formula as it
    // is.
    return formula ? formula->produce_id : -1;
}

std::vector<int> PlantationDataHelper::GetAllBuildingId() {
    std::vector<int> ids;
    for (const SDPlantBuilding& type : SDPlantBuilding::GetIntTable()) ids.push_back(type.id);
    return ids;
}

// Gives the types that open at exactly this hall level, not those already open from lower ones.
std::vector<int> PlantationDataHelper::GetUnlockBuildingIDAtPlantationLevel(int hallLevel) {
    std::vector<int> ids = GetAllBuildingId();
    std::erase_if(ids, [=](int id) { return SDPlantBuilding::row(id).require_hall_level != hallLevel; });
    return ids;
}

const SDPlantHallLevelUp* PlantationDataHelper::GetLevelHall(int level) {
    return SDPlantHallLevelUp::GetIntTable().findIf(
        [=](const SDPlantHallLevelUp& step) { return step.level == level; });
}

// Searches by type and level together, since the level alone would match rows of other types.
const SDPlantBuildingLevelUp* PlantationDataHelper::GetLevelBuilding(int typeId, int level) {
    return SDPlantBuildingLevelUp::GetIntTable().findIf([=](const SDPlantBuildingLevelUp& step) {
        return step.building_id == typeId && step.level == level;
    });
}

bool PlantationDataHelper::CouldBuyPlantation(int hallId) {
    const SDPlantHall* hall = SDPlantHall::GetElementByIntId(hallId);
    // Both fame and coins must suffice, and an exact match is enough. An unknown hall cannot be
    // bought.
    return hall && hero().fame() >= hall->need_prestige && hero().coins() >= hall->need_coin;
}

int PlantationDataHelper::GetSpeedupNTicketofBuilding(int seconds) {
    // Each hour begun is charged in full: 3600 seconds count as 1, 3601 as 2, and 0 or less as
    // none.
    const int hoursBegun = int(std::ceil(std::max(seconds, 0) / 3600.0));
    return NRGlobalConfig::GetConfigValue("plantation_speed_factor") * hoursBegun;
}

const char* PlantationDataHelper::GetIDSByBuildingStatus(_E_PLANTATION_BUILDING_STATUS status) {
    // As size_t, a negative status becomes a huge number, so this one comparison guards both ends
    // of the array.
    return size_t(status) < std::size(STATUS_KEYS) ? STATUS_KEYS[size_t(status)] : "";
}
