#include "data/models/ship.h"

#include <algorithm>

#include "app/events.h"
#include "app/util/data_utils.h"
#include "data/models/reading.h"
#include "net/requests/senders.h"
#include "ui/framework/window_manager.h"

namespace {

constexpr int PROFICIENCY_THRESHOLDS[] = {100, 300, 800, 2300, 7300};  // of the levels from 1

int flagshipId(const wire::GetShipListResult& reply) {
    int id = 0;
    for (const wire::ShipDefine& ship : wire::list(reply.ship, reply.n_ship)) {
        if (ship.position == 0) id = ship.id;
    }
    return id;
}

}  // namespace

ShipDefineData ShipDefineData::from(const wire::ShipDefine& ship) {
    return {
        .id = ship.id,
        .sid = ship.sid,
        .cityId = ship.city_id,
        .position = ship.position,
        .userDefineName = ship.user_define_name,
        .optionalNum = ship.optionalNum,
        .optionalValue = ship.optional_value,
        .optionId1 = ship.optionId1,
        .optionId2 = ship.optionId2,
    };
}

void ShipData::ParseShipDataByVisitedCity(const wire::GetVisitedCitiesResult& reply) {
    if (reply.failed) return;
    shipSpeed = float(reply.shipSpeed);
    secondsPerSailDay = reply.secondsPerSailDay;
    enduranceDays = reply.enduranceDays;
    equipDetails.clear();
}

void ShipData::ParseShipDataByAddSupply(const wire::AddSupplyResult& reply) {
    if (!reply.failed) enduranceDays = reply.enduranceDays;
}

void ShipData::ParsePlayerProficiencyLevel(const wire::GetProficiencyValuesResult& reply) {
    if (reply.failed) return;
    proficiencyValues.clear();
    for (const wire::ProficiencyDefine& entry : wire::list(reply.values, reply.n_values)) {
        proficiencyValues[entry.proficiencyId] = entry.value;
    }
}

int ShipData::getEquipIID(int equipId) const {
    const auto piece = std::ranges::find(equipDetails, equipId, &ShipEquipDetailInfo::id);
    return piece == equipDetails.end() ? 0 : piece->iid;
}

std::optional<int> ShipData::proficiencyValue(int proficiencyId) const {
    const auto found = proficiencyValues.find(proficiencyId);
    return found == proficiencyValues.end() ? std::nullopt : std::optional(found->second);
}

int ShipData::GetShipOrEquipmentProficiencyLevel(int proficiencyId) const {
    return GetProficiencyLevel(proficiencyValue(proficiencyId).value_or(0));
}

int ShipData::GetProficiencyLevel(int value) {
    return int(std::ranges::upper_bound(PROFICIENCY_THRESHOLDS, value) - PROFICIENCY_THRESHOLDS);
}

void ShipData::ParsegetShipList(const wire::GetShipListResult& reply) {
    if (!reply.failed && repairing()) NRMsgFunc1::SendGetShipEquipShipInfo(flagshipId(reply));
}

void ShipData::ParseShipEquipInfo(const wire::GetEquipShipInfoResult& reply) {
    if (reply.failed) return;
    equipDetails = collect(reply.equipDetails, reply.n_equipDetails, [](const wire::EquipDetailInfo& piece) {
        return ShipEquipDetailInfo{piece.id, piece.iid};
    });
    if (isClickRepair != RepairOrigin::repairPage) return;
    takeShipUnderRepair(reply);
    if (shipEquipModel.repairWindowOpen) return NREventManager::PushEvent(EVT_SHIP_EQUIP_INFO_RECEIVED);
    NRMsgFunc1::SendGetPersonalItems(int(ThingKind::shipEquipment), false);
}

void ShipData::takeShipUnderRepair(const wire::GetEquipShipInfoResult& reply) {
    ShipEquipModel& ship = shipEquipModel;
    ship.equipIds = {reply.aftGunId, reply.bowGunId, reply.bowIconId};
    std::erase(ship.equipIds, 0);
    ship.cannonIds = DataUtils::SafeString(reply.cannonIds);
    ship.spinnakerIds = DataUtils::SafeString(reply.spinnakerIds);
    ship.armorIds = DataUtils::SafeString(reply.armorIds);
    ship.shipIdList = collect(reply.shipList, reply.n_shipList);
    ship.sidList = collect(reply.sidList, reply.n_sidList);
}

void ShipData::ParsegetPersonalItems(const wire::GetPersonalItemResult& reply) {
    if (reply.failed) return;
    if (ThingKind(reply.itemType) == ThingKind::shipEquipment) {
        shipEquipModel.equipments =
            collect(reply.equipments, reply.n_equipments, wire::copy<wire::EquipmentDefine>);
    }
    if (!repairing()) return;
    if (shipEquipModel.repaired) return NREventManager::PushEvent(EVT_EQUIP_REPAIRED);
    UIManager::PushUI(_UI_SHIPYARD_REPAIR_EQUIP);
}

void ShipData::ParsegetAllRepairEquipmentNeedResult(const wire::GetAllRepairEquipmentNeedResult& reply) {
    if (reply.failed) return;
    repairEquipModel.needGold = std::max<int64_t>(reply.need_gold, 0);
    haveItems = collect(reply.have_items, reply.n_have_items);
    needItems = collect(reply.need_items, reply.n_need_items);
    UIManager::PushUI(_UI_COMMON_EQUIP_RESLUT);
}

void ShipData::ParseRepairAllEquipment(const wire::RepairAllEquipmentResult& reply) {
    if (reply.failed || !repairing() || !repairAllPending) return;
    shipEquipModel.repairWindowOpen = false;  // so that the chain goes on to the bag
    shipEquipModel.repaired = true;
    NRMsgFunc1::SendGetShipEquipShipInfo(repairEquipModel.clickShipId);
}
