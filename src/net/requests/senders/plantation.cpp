/*
 * Sends the requests for the plantation and its buildings, from purchase and upgrade to start,
 * stop and finish. Each function fills one wire message and leaves it to send, which goes ahead
 * only with a session.
 */
#include "net/requests/senders/send.h"

using namespace senders;

void NRMsgFunc1::SendBuyCityPlantation(Asker asker) {
    send(wire::PurchasePlantation{}, asker);
}

void NRMsgFunc1::SendUpgradeCityPlantation(Asker asker) {
    send(wire::PlantationUpgrade{}, asker);
}

void NRMsgFunc1::SendGetCurPlantation(Asker asker) {
    send(wire::GetPlantation{}, asker);
}

// Takes a building id, while the functions that act on a single building afterwards take its
// unique id. Both are ints, so the compiler does not catch a mix-up.
void NRMsgFunc1::SendBuildCityPlantationBuilding(int buildingId, Asker asker) {
    send(wire::PlantationBuild{.building_id = buildingId}, asker);
}

void NRMsgFunc1::SendUpgradeCityPlantationBuilding(int buildingUniqueId, Asker asker) {
    send(wire::PlantationBuildingUpgrade{.building_unique_id = buildingUniqueId}, asker);
}

void NRMsgFunc1::SendDestroyCityPlantationBuilding(int buildingUniqueId, Asker asker) {
    send(wire::PlantationDestroy{.building_unique_id = buildingUniqueId}, asker);
}

void NRMsgFunc1::SendStartPlantationBuilding(int buildingUniqueId, Asker asker) {
    send(wire::PlantationBuildingStart{.building_unique_id = buildingUniqueId}, asker);
}

void NRMsgFunc1::SendStopPlantationBuilding(int buildingUniqueId, Asker asker) {
    send(wire::PlantationBuildingStop{.building_unique_id = buildingUniqueId}, asker);
}

void NRMsgFunc1::SendGetPossiblePlantationBuildings(Asker asker) {
    send(wire::GetPossiblePlantationBuilding{}, asker);
}

// Addresses the plantation itself and so needs no id; SendSpeedupBulding is the counterpart for
// one building.
void NRMsgFunc1::SendSpeedupBase(Asker asker) {
    send(wire::PlantationFinishSelf{}, asker);
}

void NRMsgFunc1::SendSpeedupBulding(int buildingUniqueId, Asker asker) {
    send(wire::PlantationFinishBuilding{.building_unique_id = buildingUniqueId}, asker);
}
