// The player's skills and equipment.
#include "data/models/account.h"
#include "data/models/center_character.h"
#include "data/models/character_equip.h"
#include "data/models/hero.h"
#include "net/receivers/receiver.h"
#include "net/reply.h"
#include "wire/hero.h"
#include "wire/skills.h"

namespace {

// The reply does not say whose hero it is.
void heroEquipTold(const wire::GetHeroEquipResult& equip, const Reply& reply) {
    const auto* asked = wire::as<wire::GetHeroEquip>(reply.request);
    // Only a reply to a request that names another hero stops here. An id of 0 counts as the
    // player's own hero, and so does a reply without such a request. With hero().cid at 7, the
    // answer for hero 9 would otherwise be stored in both models as the player's own equipment.
    if (asked && asked->character_id != 0 && asked->character_id != hero().cid) return;
    CharactorEquipData::getInstance().ParseGetHeroEquipResult(equip);
    AccountData::getInstance().ParseGetHeroEquipResult(equip);
}

}  // namespace

NRNetRecver receivers::NRCenterCharactorRecver() {
    return {
        on<wire::GetPlayerSkillProficiencyResult>(&CenterCharactorData::ParsePlayerProDetail),
        on<wire::GetWantedStatusResult>(&CenterCharactorData::ParseGetWantedStatusResult),
    };
}

NRNetRecver receivers::NRCharactorEquipRecver() {
    return {on<wire::GetHeroEquipResult>(heroEquipTold)};
}
