/*
 * Sends the requests for the plantation and its buildings. None of the messages names a city.
 * Building starts from a building id, while later requests on a building carry a unique id, so the
 * two kinds of number must not be mixed.
 */
#include "net/requests/plantation.h"

#include "net/requests/send.h"
#include "wire/plantation.h"

void request::SendGetCurPlantation(Asker asker) {
    send(wire::GetPlantation{}, asker);
}

void request::SendBuyCityPlantation(Asker asker) {
    send(wire::PurchasePlantation{}, asker);
}

void request::SendUpgradeCityPlantation(Asker asker) {
    send(wire::PlantationUpgrade{}, asker);
}

// Finishes the plantation itself and so needs no id; SendSpeedupBulding is the counterpart for one
// building.
void request::SendSpeedupBase(Asker asker) {
    send(wire::PlantationFinishSelf{}, asker);
}

void request::SendGetPossiblePlantationBuildings(Asker asker) {
    send(wire::GetPossiblePlantationBuilding{}, asker);
}

void request::SendBuildCityPlantationBuilding(int buildingId, Asker asker) {
    send(wire::PlantationBuild{.building_id = buildingId}, asker);
}

void request::SendUpgradeCityPlantationBuilding(int buildingUniqueId, Asker asker) {
    send(wire::PlantationBuildingUpgrade{.building_unique_id = buildingUniqueId}, asker);
}

// Goes out at once with no question asked here, so confirmation has to come before the call.
void request::SendDestroyCityPlantationBuilding(int buildingUniqueId, Asker asker) {
    send(wire::PlantationDestroy{.building_unique_id = buildingUniqueId}, asker);
}

void request::SendStartPlantationBuilding(int buildingUniqueId, Asker asker) {
    send(wire::PlantationBuildingStart{.building_unique_id = buildingUniqueId}, asker);
}

void request::SendStopPlantationBuilding(int buildingUniqueId, Asker asker) {
    send(wire::PlantationBuildingStop{.building_unique_id = buildingUniqueId}, asker);
}

void request::SendSpeedupBulding(int buildingUniqueId, Asker asker) {
    send(wire::PlantationFinishBuilding{.building_unique_id = buildingUniqueId}, asker);
}
