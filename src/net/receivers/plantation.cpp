// The player's plantation in the current city.
#include "data/models/plantation.h"

#include "net/receivers/receiver.h"
#include "net/reply.h"
#include "net/requests/plantation.h"
#include "wire/plantation.h"

namespace {

// No reply to a change says who works where now.
void askAgain() {
    request::SendGetCurPlantation();
}

// The reply does not name the building.
template <class Request>
auto changeBuilding(void (PlantationData::*change)(int instanceId)) {
    // The generic first parameter lets one function serve replies of different types. The member
    // pointer is copied into the lambda, which outlives this call. Request must be the type that
    // belongs to the reply, as the building's id is read from it.
    return [change](const auto&, const Reply& reply) {
        if (const auto* asked = wire::as<Request>(reply.request))
            (PlantationData::getInstance().*change)(asked->building_unique_id);
        // Asked even if the request was not found, so the server's state still replaces what the
        // model has.
        askAgain();
    };
}

}  // namespace

NRNetRecver receivers::NRPlantationRecver() {
    using namespace wire;
    // For example, when the server agrees to stop building 4, DoStopBuilding(4) changes the model
    // at once and then the plantation is asked for. That answer comes in by the first row.
    return {
        on<GetPlantationResult>(&PlantationData::ParseGetPlantationResult),
        onAgreed<PlantationUpgradeResult>(askAgain),
        onAgreed<PlantationFinishSelfResult>(askAgain),
        onAgreed<PlantationBuildResult>(askAgain),
        onAgreed<PlantationBuildingUpgradeResult>(askAgain),
        onAgreed<PlantationFinishBuildingResult>(askAgain),
        onAgreed<PlantationBuildingStartResult>(
            changeBuilding<PlantationBuildingStart>(&PlantationData::DoStartBuilding)),
        onAgreed<PlantationBuildingStopResult>(
            changeBuilding<PlantationBuildingStop>(&PlantationData::DoStopBuilding)),
        onAgreed<PlantationDestroyResult>(
            changeBuilding<PlantationDestroy>(&PlantationData::DoDestroyOneBuilding)),
    };
}
