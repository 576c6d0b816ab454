/*
 * Sends requests about companions, their equipment and cabins, and the hero's own equipment.
 * Arguments are copied by field name into one message per call and go through send, so they leave
 * only within a session. Many parameters are neighbouring ints whose order often differs from that
 * of the message, so a mix-up at a call site compiles silently.
 */
#include "net/requests/builders/send.h"

using namespace builders;

void RequestBuilders::getCompanies(Asker asker) {
    send(wire::GetCompanies{}, asker);
}

void RequestBuilders::equipCompany(
    int id, int isCaptain, int headId, int clothesId, int weaponId, int accessId, int shoeId, Asker asker) {
    // id and isCaptain come first in the parameters but last in the message, whose declaration
    // order the initialisers must follow. Matching is by field name, so the difference does no
    // harm.
    send(wire::EquipCompany{.headId = headId,
             .clothesId = clothesId,
             .weaponId = weaponId,
             .accessId = accessId,
             .shoeId = shoeId,
             .id = id,
             .isCaptain = isCaptain},
        asker);
}

void RequestBuilders::unlockCompany(int companyProtoId, int method, Asker asker) {
    send(wire::UnlockCompany{.companyProtoId = companyProtoId, .method = method}, asker);
}

void RequestBuilders::getCompanionsStatus(Asker asker) {
    send(wire::GetCompanionsStatus{}, asker);
}

void RequestBuilders::getShipCompanions(Asker asker) {
    send(wire::GetShipCompanions{}, asker);
}

void RequestBuilders::setShipCompanions(
    int companionsId, int cabinNo, int isCaptain, int shipId, Asker asker) {
    send(
        wire::SetShipCompanions{
            .companionsId = companionsId, .cabinNo = cabinNo, .isCaptain = isCaptain, .shipId = shipId},
        asker);
}

void RequestBuilders::unlockShipCabin(int shipId, int sid, int cabinNo, Asker asker) {
    send(wire::UnlockShipCabin{.shipId = shipId, .sid = sid, .cabinNo = cabinNo}, asker);
}

void RequestBuilders::completeCompanionTask(int taskId, int partId, int missionFailed, Asker asker) {
    // Another reordered pair: taskId leads in the call, partId in the message.
    send(wire::CompleteCompanionTask{.partId = partId, .taskId = taskId, .missionFailed = missionFailed},
        asker);
}

void RequestBuilders::companionRebirth(int companionId, int isCaptain, Asker asker) {
    send(wire::CompanionRebirth{.companionId = companionId, .isCaptain = isCaptain}, asker);
}

void RequestBuilders::equipHero(
    int headId, int clothesId, int weaponId, int accessId, int shoeId, Asker asker) {
    // The same five slots as in equipCompany, but without id and isCaptain, because the message
    // names no companion.
    send(wire::EquipHero{.headId = headId,
             .clothesId = clothesId,
             .weaponId = weaponId,
             .accessId = accessId,
             .shoeId = shoeId},
        asker);
}

void RequestBuilders::getHeroEquip(int characterId, Asker asker) {
    // A characterId of 0 means that no character is named: the presence flag is then false. For
    // example, 17 sends has_character_id = true with 17, and 0 sends false with 0.
    send(wire::GetHeroEquip{.has_character_id = characterId != 0, .character_id = characterId}, asker);
}

void RequestBuilders::getPlayerShipList(int characterId, Asker asker) {
    // There is no presence flag here, unlike in getHeroEquip, so 0 goes out as an ordinary id.
    send(wire::GetPlayerShipList{.character_id = characterId}, asker);
}

void RequestBuilders::getPlayerEquipShipInfo(int shipId, Asker asker) {
    send(wire::GetPlayerEquipShipInfo{.shipId = shipId}, asker);
}
