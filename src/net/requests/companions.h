// Companions and their cabins.
#pragma once
#include "net/requests/asker.h"

namespace request {

void getCompanies(Asker asker);
// Seven ints in a row: the compiler can't notice two that are swapped, so check the order at each
// call.
void equipCompany(
    int id, int isCaptain, int headId, int clothesId, int weaponId, int accessId, int shoeId, Asker asker);
void unlockCompany(int companyProtoId, int method, Asker asker);
void getCompanionsStatus(Asker asker);
void companionRebirth(int companionId, int isCaptain, Asker asker);
// Takes the task before its part, and the outcome as an int flag that marks failure, not success.
void completeCompanionTask(int taskId, int partId, int missionFailed, Asker asker);

void getShipCompanions(Asker asker);
void setShipCompanions(int companionsId, int cabinNo, int isCaptain, int shipId, Asker asker);
void unlockShipCabin(int shipId, int sid, int cabinNo, Asker asker);

}  // namespace request
