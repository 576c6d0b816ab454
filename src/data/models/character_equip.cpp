/*
 * Keeps the five worn pieces and finds how each looks on the hero, joining the item id with his
 * sex in the equipment table.
 */
#include "data/models/character_equip.h"

#include "data/models/hero.h"
#include "data/static/records/characters.h"
#include "wire/hero.h"
#include "wire/shared.h"

void CharactorEquipData::ParseGetHeroEquipResult(const wire::GetHeroEquipResult& reply) {
    if (reply.failed) return;
    const auto piece = [](const wire::ItemIdPair* pair) {
        return pair ? EquipableItemData{pair->uniqueId, pair->iid, 1} : EquipableItemData{};
    };
    // The order must follow EQUIP_INDEX, because GetEquipByPlace reads place - 1: the weapon,
    // place 3, is entry 2. A piece missing from the reply becomes zeros.
    worn = {
        piece(reply.head), piece(reply.clothes), piece(reply.weapon), piece(reply.access), piece(reply.shoe)};
}

const SDPersonalEquipment* CharactorEquipData::GetEquipByPlace(EQUIP_INDEX place) const {
    if (place < EQUIP_INDEX::head || place > EQUIP_INDEX::shoes) return nullptr;
    const int itemId = worn[int(place) - 1].iid;
    const int sex = hero().gender;
    return SDPersonalEquipment::GetIntTable().findIf(
        [=](const SDPersonalEquipment& look) { return look.item_id == itemId && look.gender == sex; });
}
