/*
 * Sends the requests about companions, their equipment, tasks and ship cabins, each as a single
 * wire message with the caller's asker. Flags such as isCaptain travel as ints and are passed
 * through unchanged. Several messages declare their fields in another order than the parameters,
 * so the field names carry the mapping.
 */
#include "net/requests/companions.h"

#include "net/requests/send.h"
#include "wire/companions.h"

void request::getCompanies(Asker asker) {
    send(wire::GetCompanies{}, asker);
}

void request::equipCompany(
    int id, int isCaptain, int headId, int clothesId, int weaponId, int accessId, int shoeId, Asker asker) {
    // All five equipment slots are set in one message, so a caller changing just the weapon still
    // has to pass the other four ids. The id and isCaptain come last because the message declares
    // them there.
    send(wire::EquipCompany{.headId = headId,
             .clothesId = clothesId,
             .weaponId = weaponId,
             .accessId = accessId,
             .shoeId = shoeId,
             .id = id,
             .isCaptain = isCaptain},
        asker);
}

void request::unlockCompany(int companyProtoId, int method, Asker asker) {
    send(wire::UnlockCompany{.companyProtoId = companyProtoId, .method = method}, asker);
}

void request::getCompanionsStatus(Asker asker) {
    send(wire::GetCompanionsStatus{}, asker);
}

void request::companionRebirth(int companionId, int isCaptain, Asker asker) {
    send(wire::CompanionRebirth{.companionId = companionId, .isCaptain = isCaptain}, asker);
}

void request::completeCompanionTask(int taskId, int partId, int missionFailed, Asker asker) {
    // The part precedes the task in the message but follows it in the parameters; missionFailed is
    // sent in the same request, so a failure takes this path too.
    send(wire::CompleteCompanionTask{.partId = partId, .taskId = taskId, .missionFailed = missionFailed},
        asker);
}

void request::getShipCompanions(Asker asker) {
    send(wire::GetShipCompanions{}, asker);
}

void request::setShipCompanions(int companionsId, int cabinNo, int isCaptain, int shipId, Asker asker) {
    send(
        wire::SetShipCompanions{
            .companionsId = companionsId, .cabinNo = cabinNo, .isCaptain = isCaptain, .shipId = shipId},
        asker);
}

void request::unlockShipCabin(int shipId, int sid, int cabinNo, Asker asker) {
    send(wire::UnlockShipCabin{.shipId = shipId, .sid = sid, .cabinNo = cabinNo}, asker);
}
