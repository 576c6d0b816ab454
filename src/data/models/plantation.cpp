/*
 * Keeps a record of the plantation in each city and brings it up to date from replies and agreed
 * orders. A reply is filed under the hero's current city; its buildings are merged with the known
 * ones, and their output time and worker places are then derived from the tables. Starting,
 * stopping and destroying change the stored record directly, without waiting for a new reply. Time
 * left is stored as seconds plus the moment they were noted, so it runs down without any timer.
 */
#include "data/models/plantation.h"

#include <algorithm>
#include <utility>

#include "core/app_helper.h"
#include "core/events.h"
#include "data/models/hero.h"
#include "data/models/plantation_helper.h"
#include "data/sums.h"
#include "wire/plantation.h"

namespace {

using Status = _E_PLANTATION_BUILDING_STATUS;

// The pointers lead into plantation.buildings and become invalid once their building is removed or
// the map is rebuilt.
template <class Value>
std::vector<const NRPlantationBuilding*> buildingsWith(
    const NRCityPlantation& plantation, Value NRPlantationBuilding::*field, Value value) {
    std::vector<const NRPlantationBuilding*> found;
    for (const auto& [id, building] : plantation.buildings) {
        if (building.*field == value) found.push_back(&building);
    }
    return found;
}

// The reply's list holds, but a building keeps the values that it leaves out.
void takeBuildings(NRCityPlantation& plantation, const wire::GetPlantationResult& reply) {
    // The old buildings move aside and the map starts empty, so one that the reply no longer lists
    // disappears.
    std::map<int, NRPlantationBuilding> known = std::exchange(plantation.buildings, {});
    for (const wire::PlantationBuilding& message : wire::list(reply.buildings, reply.n_buildings)) {
        // A new id gets a default building here; a known one brings along its old workers and
        // output.
        NRPlantationBuilding& building = known[message.unique_id];
        building.UpdateData(message);
        plantation.AddPlantationBuilding(building);
    }
    // Summed afresh from the buildings that remain. Those under construction add 0, because
    // UpdateData gives them no workers.
    plantation.totalWorkerCnt = 0;
    for (const auto& [id, building] : plantation.buildings)
        plantation.totalWorkerCnt = limitedSum(plantation.totalWorkerCnt, building.maxWorkers);
}

}  // namespace

void PlantationOperation::start(int seconds) {
    leftOperationSeconds = seconds;
    operationStamp = AppHelper::time();
}

// Started with 90 seconds, it gives 60 after 30 seconds and 0 after 100. Fractions of a second are
// dropped.
int PlantationOperation::leftSeconds() const {
    return int(std::max(leftOperationSeconds - (AppHelper::time() - operationStamp), 0.0));
}

void NRPlantationBuilding::UpdateData(const wire::PlantationBuilding& message) {
    buildingInstId = message.unique_id;
    buildingId = message.building_id;
    buildingLevel = message.level;
    buildingStatus = Status(message.status);
    // A missing time means that nothing is under way and resets the countdown to 0, whereas
    // missing workers or output below keep their old values.
    operation.start(message.has_left_operation_time ? message.left_operation_time : 0);
    if (message.has_working_labor) currentWorkers = message.working_labor;
    if (message.has_produce_amount) currentProduces = message.produce_amount;
    // The table lookups here and below read the type, level and status, so those must be set
    // first.
    totalProduceSeconds = PlantationDataHelper::GetProduceDurationSecondsByBuilding(*this);
    maxWorkers =
        buildingStatus == Status::building ? 0 : PlantationDataHelper::GetWorkerCountByBuilding(*this);
}

std::map<int, int> NRCityPlantation::buildingCountByType() const {
    std::map<int, int> counts;
    for (const auto& [id, building] : buildings) ++counts[building.buildingId];
    return counts;
}

// The instance id must be set already, as it becomes the key.
void NRCityPlantation::AddPlantationBuilding(const NRPlantationBuilding& building) {
    buildings.emplace(building.buildingInstId, building);
}

void NRCityPlantation::RemoveBuildingByInsId(int instanceId) {
    buildings.erase(instanceId);
}

const NRPlantationBuilding* NRCityPlantation::GetBuildingByInsID(int instanceId) const {
    const auto found = buildings.find(instanceId);
    return found == buildings.end() ? nullptr : &found->second;
}

std::vector<const NRPlantationBuilding*> NRCityPlantation::GetBuildingByTypeId(int typeId) const {
    return buildingsWith(*this, &NRPlantationBuilding::buildingId, typeId);
}

std::vector<const NRPlantationBuilding*> NRCityPlantation::GetBuildingByStatus(Status status) const {
    return buildingsWith(*this, &NRPlantationBuilding::buildingStatus, status);
}

// The city is looked up at each call, so the result changes when the hero's lastCityId does.
NRCityPlantation* PlantationData::GetCurCityPlantation() {
    const auto found = cityPlantations.find(hero().lastCityId);
    return found == cityPlantations.end() ? nullptr : &found->second;
}

void PlantationData::ParseGetPlantationResult(const wire::GetPlantationResult& reply) {
    if (reply.failed) return;
    const int cityId = hero().lastCityId;
    // The first accepted reply in a city creates its record here.
    NRCityPlantation& plantation = cityPlantations[cityId];
    plantation.cityId = cityId;
    plantation.plantationLevel = reply.level;
    plantation.plantationStatus = _E_PLANTATION_STATUS(reply.status);
    plantation.workingWorkerCnt = reply.working_labor;
    // Without a time in the reply, the hall's earlier countdown runs on.
    if (reply.has_left_operation_time) plantation.operation.start(reply.left_operation_time);
    takeBuildings(plantation, reply);
    NREventManager::PushEvent(EVT_PLANTATION_CHANGED);
}

void PlantationData::DoStartBuilding(int instanceId) {
    setStatus(instanceId, Status::producing);
}

void PlantationData::DoStopBuilding(int instanceId) {
    setStatus(instanceId, Status::stopping);
}

// Only the status changes; workers, output and countdown keep their values until the next reply.
void PlantationData::setStatus(int instanceId, Status status) {
    NRCityPlantation* plantation = GetCurCityPlantation();
    // The check must come first, because operator[] below would create an empty building for an
    // unknown id.
    if (!plantation || !plantation->buildings.contains(instanceId)) return;
    plantation->buildings[instanceId].buildingStatus = status;
    NREventManager::PushEvent(EVT_PLANTATION_CHANGED);
}

void PlantationData::DoDestroyOneBuilding(int instanceId) {
    if (NRCityPlantation* plantation = GetCurCityPlantation()) plantation->RemoveBuildingByInsId(instanceId);
    NREventManager::PushEvent(EVT_PLANTATION_CHANGED);
}
