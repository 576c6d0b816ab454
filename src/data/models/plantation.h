// The player's plantations, one to a city: a hall, and buildings that house workers or make goods. Replies
// are about the city in which the player is, and EVT_PLANTATION_CHANGED follows. What the tables say of
// buildings is in plantation_helper.h.
#pragma once
#include <map>
#include <vector>

#include "core/events.h"
#include "data/models/global_data.h"

namespace wire {
struct GetPlantationResult;
struct PlantationBuilding;
}  // namespace wire

inline constexpr Event<> EVT_PLANTATION_CHANGED{"EVT_PLANTATION_CHANGED"};

enum class _E_PLANTATION_STATUS : int { unknown = -1, notOwned = 0, working = 1, upgrading = 3 };

enum class _E_PLANTATION_BUILDING_STATUS : int {
    none = 0,
    producing,
    noMaterial,
    noWorkers,
    noCoins,
    starting,
    stopping,
    building,
    unavailable,  // it has no text, and a tap on its row opens nothing
};

// Work under way, of which the server said how long it would still take.
class PlantationOperation {
public:
    void start(int seconds);
    int leftSeconds() const;  // now; not below 0

private:
    int leftOperationSeconds = 0;
    double operationStamp = 0;
};

struct NRPlantationBuilding {
    int buildingInstId = 0;
    int buildingId = 0;  // its type: the row of SDPlantBuilding
    int buildingLevel = 0;
    _E_PLANTATION_BUILDING_STATUS buildingStatus = _E_PLANTATION_BUILDING_STATUS::none;
    int totalProduceSeconds = 0;  // of one cycle
    int currentProduces = 0;
    int currentWorkers = 0;  // who work in it
    int maxWorkers = 0;      // whom it provides
    PlantationOperation operation;

    void UpdateData(const wire::PlantationBuilding& message);
};

struct NRCityPlantation {
    int cityId = 0;
    int plantationLevel = 0;  // of the hall
    _E_PLANTATION_STATUS plantationStatus = _E_PLANTATION_STATUS::unknown;
    int workingWorkerCnt = 0, totalWorkerCnt = 0;
    PlantationOperation operation;
    std::map<int, NRPlantationBuilding> buildings;  // by instance id

    bool isUnlock() const { return plantationStatus == _E_PLANTATION_STATUS::working; }

    std::map<int, int> buildingCountByType() const;

    void AddPlantationBuilding(const NRPlantationBuilding& building);  // one with that id stays as it is
    void RemoveBuildingByInsId(int instanceId);

    // Good until the next reply.
    const NRPlantationBuilding* GetBuildingByInsID(int instanceId) const;
    std::vector<const NRPlantationBuilding*> GetBuildingByTypeId(int typeId) const;
    std::vector<const NRPlantationBuilding*> GetBuildingByStatus(_E_PLANTATION_BUILDING_STATUS status) const;
};

class PlantationData : public PlayerData<PlantationData> {
public:
    NRCityPlantation* GetCurCityPlantation();  // null before the first reply in this city

    void ParseGetPlantationResult(const wire::GetPlantationResult& reply);

    // The server has agreed to these.
    void DoStartBuilding(int instanceId);
    void DoStopBuilding(int instanceId);
    void DoDestroyOneBuilding(int instanceId);

private:
    std::map<int, NRCityPlantation> cityPlantations;

    void setStatus(int instanceId, _E_PLANTATION_BUILDING_STATUS status);
};
