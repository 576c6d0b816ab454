// The player's plantation in the current city.
#include "data/models/plantation.h"

#include "net/receivers/receiver.h"
#include "net/requests/senders.h"

namespace {

void DoReloadData() {
    UIManager::SendUIMessage(_UI_PLANTATION_BUILDING_DETAIL, "RefreshBuildingStat");
    UIManager::SendUIMessage(_UI_PLANTATION_BUILDING_LIST, "ReloadBuildings");
    UIManager::SendUIMessage(_UI_PLANTATION_HALL_, "ReloadBuildings");
}

bool ownsPlantation() {
    const NRCityPlantation* plantation = PlantationData::getInstance().GetCurCityPlantation();
    return plantation && plantation->plantationStatus != _E_PLANTATION_STATUS::notOwned;
}

void showPlantation(const wire::GetPlantationResult&, const Reply& reply) {
    if (reply.localId == local_id::VISIT_PLANTATION)
        UIManager::PushUI(ownsPlantation() ? _UI_PLANTATION_HALL_ : _UI_PLANTATION_UNLOCK);
    if (reply.localId != local_id::REFRESH_PLANTATION) return;
    if (UIManager::GetUIInst(_UI_PLANTATION_HALL_)) return DoReloadData();
    UIManager::PushUI(_UI_PLANTATION_HALL_);
}

// No reply to a change says what it has cost, or who works where now.
void askAgain() {
    NRMsgFunc1::SendGetMyMoney();
    NRMsgFunc1::SendGetCurPlantation(local_id::REFRESH_PLANTATION);
}

// The reply does not name the building; its sender made that the local id.
auto changeBuilding(void (PlantationData::*change)(int instanceId)) {
    return [change](const auto&, const Reply& reply) {
        (PlantationData::getInstance().*change)(reply.localId);
        DoReloadData();
        askAgain();
    };
}

}  // namespace

NRNetRecver receivers::NRPlantationRecver() {
    // The dialog that has sent the order is closed by then.
    const auto tellRefusal = toast("TIP_CENTER_OPERATE_FAIL");
    return {
        on<wire::GetPlantationResult>(&PlantationData::ParseGetPlantationResult),
        onAgreed<wire::GetPlantationResult>(showPlantation),
        onAgreed<wire::PurchasePlantationResult>(event(EVT_PLANTATION_BOUGHT)),
        onAgreed<wire::PurchasePlantationResult>(askAgain),
        onAgreed<wire::PlantationUpgradeResult>(askAgain),
        onAgreed<wire::PlantationFinishSelfResult>(askAgain),

        on<wire::GetPossiblePlantationBuildingResult>(&PlantationData::ParseGetPossibleBuildings),
        onAgreed<wire::GetPossiblePlantationBuildingResult>(window(_UI_PLANTATION_BUILDING_NEW_BUILD)),
        onAgreed<wire::PlantationBuildResult>(askAgain),
        onAgreed<wire::PlantationBuildingUpgradeResult>(askAgain),
        onAgreed<wire::PlantationFinishBuildingResult>(askAgain),
        onAgreed<wire::PlantationBuildingStartResult>(changeBuilding(&PlantationData::DoStartBuilding)),
        onAgreed<wire::PlantationBuildingStopResult>(changeBuilding(&PlantationData::DoStopBuilding)),
        onAgreed<wire::PlantationDestroyResult>(changeBuilding(&PlantationData::DoDestroyOneBuilding)),

        onRefused<wire::GetPlantationResult>(tellRefusal),
        onRefused<wire::PurchasePlantationResult>(tellRefusal),
        onRefused<wire::PlantationUpgradeResult>(tellRefusal),
        onRefused<wire::PlantationFinishSelfResult>(tellRefusal),
        onRefused<wire::GetPossiblePlantationBuildingResult>(tellRefusal),
        onRefused<wire::PlantationBuildResult>(tellRefusal),
        onRefused<wire::PlantationBuildingUpgradeResult>(tellRefusal),
        onRefused<wire::PlantationFinishBuildingResult>(tellRefusal),
        onRefused<wire::PlantationBuildingStartResult>(tellRefusal),
        onRefused<wire::PlantationBuildingStopResult>(tellRefusal),
        onRefused<wire::PlantationDestroyResult>(tellRefusal),
    };
}
