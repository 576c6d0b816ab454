#include "data/models/character_equip.h"

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/models/reading.h"
#include "data/number_lists.h"
#include "data/static/records/characters.h"
#include "net/requests/senders.h"
#include "ui/framework/window_manager.h"

namespace {

bool isPlace(EQUIP_INDEX place) {
    return place >= EQUIP_INDEX::head && place <= EQUIP_INDEX::shoes;
}

bool isAboutAnother(const wire::GetHeroEquip& asked) {
    return asked.character_id != 0 && asked.character_id != hero().cid;
}

EquipDetailInfoData worn(int id, int iid) {
    const std::vector<int> values = GetEquipAttribute(tables().m_items[iid].property2);
    return {id, iid, values[0], values[1], values[2]};
}

EquipDetailInfoData worn(const wire::ItemIdPair* piece) {
    return piece ? worn(piece->uniqueId, piece->iid) : EquipDetailInfoData{};
}

}  // namespace

void CharactorEquipData::ParseGetEquipableItemsResult(const wire::GetEquipableItemsResult& reply) {
    if (!viewState.requestPending) return;
    if (reply.failed) return UIManager::ShowTipsOneBtn("TIP_CENTER_GET_ROLL_EQUIP_FAIL");
    if (isPlace(EQUIP_INDEX(reply.type))) viewState.slotType = EQUIP_INDEX(reply.type);
    equipableItems = collect(reply.items, reply.n_items, [](const wire::EquipableItem& item) {
        return EquipableItemData{item.id, item.iid, item.num};
    });
    equipDetails = collect(reply.equipDetails, reply.n_equipDetails, [](const wire::EquipDetailInfo& piece) {
        return EquipDetailInfoData{piece.id, piece.iid, piece.attack, piece.defense, piece.durable};
    });
    UIManager::PushUI(_UI_CENTER_CHARACTER_EQUIP_CHANGE);
}

bool CharactorEquipData::ParseGetHeroEquipResult(
    const wire::GetHeroEquipResult& reply, const wire::GetHeroEquip* asked) {
    if (!viewState.requestPending || (asked && isAboutAnother(*asked))) return false;
    viewState.requestPending = false;
    if (reply.failed) {
        UIManager::ShowTipsOneBtn("TIP_PLAYERCENTER_SEE_PLAYER_EQUIP_FAIL");
        return false;
    }
    viewState.heroSlots = {
        worn(reply.head), worn(reply.clothes), worn(reply.weapon), worn(reply.access), worn(reply.shoe)};
    return true;
}

void CharactorEquipData::askToWear(EQUIP_INDEX place, const EquipableItemData& piece) {
    if (!isPlace(place)) return;
    auto& slots = requestedSlots.emplace(viewState.heroSlots);
    slots[int(place) - 1] = worn(piece.id, piece.iid);
    NRMsgFunc1::SendGetEquipHeroReslut(slots[0].id, slots[1].id, slots[2].id, slots[3].id, slots[4].id);
}

void CharactorEquipData::settleChange(bool isAgreed) {
    if (isAgreed && requestedSlots) viewState.heroSlots = *requestedSlots;
    requestedSlots.reset();
}

void CharactorEquipData::OnLogoutClear() {
    viewState.requestPending = false;
    requestedSlots.reset();
}

const SDPersonalEquipment* CharactorEquipData::GetEquipByPlace(EQUIP_INDEX place) const {
    if (!isPlace(place)) return nullptr;
    const int itemId = viewState.heroSlots[int(place) - 1].iid;
    const int sex = hero().gender;
    return SDPersonalEquipment::GetIntTable().findIf(
        [=](const SDPersonalEquipment& look) { return look.item_id == itemId && look.gender == sex; });
}
