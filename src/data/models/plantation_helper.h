// What the tables say of a plantation's buildings. A type is a row of SDPlantBuilding. Each level above the
// first multiplies or adds to the one below; a level without a row changes nothing.
#pragma once
#include <map>
#include <optional>
#include <vector>

#include "data/models/plantation.h"

struct SDPlantBuildingLevelUp;
struct SDPlantHallLevelUp;

// What one cycle makes.
struct Production {
    int itemId = 0;
    int amount = 0;
    int seconds = 0;

    bool operator==(const Production&) const = default;
};

// What a type makes of what, in one cycle at the first level.
template <class List>
struct Recipe {
    int formulaId = -1;  // its row of SDFormula; -1 for a type that makes nothing
    List materials, produces;
};

struct PlantationDataHelper {
    static int GetWorkerCountByBuilding(const NRPlantationBuilding& building);
    static int GetProduceDurationSecondsByBuilding(const NRPlantationBuilding& building);

    // For a type that makes nothing: none, an empty map, -1.
    static std::optional<Production> FetchProduceIDCountTime(int typeId, int level);
    static std::map<int, int> FetchBuildingProduceMaterial(int typeId);  // amounts by item id, for one cycle
    static int GetBuildingProduceItemID(int typeId);

    // For the building lists: item ids in the formula's order, or amounts by item id.
    static Recipe<std::vector<int>> GetBuildingProduceAndMaterial(int typeId);
    static Recipe<std::map<int, int>> GetBuildingProduceAndMaterialCount(int typeId);

    static std::vector<int> GetUnlockBuildingIDAtPlantationLevel(int hallLevel);
    static std::vector<int> GetAllBuildingId();
    static const SDPlantHallLevelUp* GetLevelHall(int level);
    static const SDPlantBuildingLevelUp* GetLevelBuilding(int typeId, int level);

    static bool CouldBuyPlantation(int hallId);
    static int GetSpeedupNTicketofBuilding(int seconds);  // the price of finishing at once
    static const char* GetIDSByBuildingStatus(_E_PLANTATION_BUILDING_STATUS status);
};
