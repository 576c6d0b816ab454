/*
 * Sends the requests for the hero's money, profile, titles and equipment, each as one wire
 * message. Two of them have an optional target, marked by a has_ flag beside the value.
 */
#include "net/requests/hero.h"

#include "net/requests/send.h"
#include "wire/hero.h"

void request::SendGetMyMoney(Asker asker) {
    send(wire::GetMyMoney{}, asker);
}

void request::getPersonalInfo(Asker asker) {
    send(wire::GetPersonalInfo{}, asker);
}

void request::setBioInfo(const std::string& bio, Asker asker) {
    send(wire::SetBioInfo{.bio = bio.c_str()}, asker);
}

void request::SendGetTitles(std::optional<int> targetCid, Asker asker) {
    // The flag tells a missing target from a target of 0: no value gives false and 0, a value of 0
    // gives true and 0, and 42 gives true and 42.
    send(
        wire::GetTitles{.has_target_cid = targetCid.has_value(), .target_cid = targetCid.value_or(0)}, asker);
}

void request::SendSetTitle(int titleId, Asker asker) {
    send(wire::SetTitle{.title_id = titleId}, asker);
}

void request::SendGetWantedStatus(int forceId, Asker asker) {
    send(wire::GetWantedStatus{.forceId = forceId}, asker);
}

void request::equipHero(int headId, int clothesId, int weaponId, int accessId, int shoeId, Asker asker) {
    send(wire::EquipHero{.headId = headId,
             .clothesId = clothesId,
             .weaponId = weaponId,
             .accessId = accessId,
             .shoeId = shoeId},
        asker);
}

void request::getHeroEquip(int characterId, Asker asker) {
    // Here 0 itself means "no target", unlike in SendGetTitles: 0 clears the flag, 42 sets it.
    send(wire::GetHeroEquip{.has_character_id = characterId != 0, .character_id = characterId}, asker);
}
