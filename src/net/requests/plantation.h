// The plantation of the current city.
#pragma once
#include "net/requests/asker.h"

namespace request {

void SendGetCurPlantation(Asker asker = {});
void SendBuyCityPlantation(Asker asker = {});
void SendUpgradeCityPlantation(Asker asker = {});
void SendSpeedupBase(Asker asker = {});

// Its buildings
void SendGetPossiblePlantationBuildings(Asker asker = {});
// This id is the one sent in PlantationBuild as building_id; the functions below take a building's
// unique id instead. Both are int, so the compiler accepts either.
void SendBuildCityPlantationBuilding(int buildingId, Asker asker = {});
void SendUpgradeCityPlantationBuilding(int buildingUniqueId, Asker asker = {});
void SendDestroyCityPlantationBuilding(int buildingUniqueId, Asker asker = {});
void SendStartPlantationBuilding(int buildingUniqueId, Asker asker = {});
void SendStopPlantationBuilding(int buildingUniqueId, Asker asker = {});
// The spelling of the name is what callers use, so changing it means changing them too.
void SendSpeedupBulding(int buildingUniqueId, Asker asker = {});

}  // namespace request
