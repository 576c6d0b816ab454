#include "net/requests/senders/send.h"

using namespace senders;

void NRMsgFunc1::SendRepairEquipment(int equipId, int useType, Asker asker) {
    send(wire::RepairEquipment{.equipId = equipId, .useType = useType}, asker);
}

void NRMsgFunc1::SendGetRepairEquipmentNeed(int equipId, Asker asker) {
    send(wire::GetRepairEquipmentNeed{.equipId = equipId}, asker);
}

void NRMsgFunc1::SendGetShipEquipShipInfo(int shipId, Asker asker) {
    send(wire::GetEquipShipInfo{.shipId = shipId}, asker);
}

void NRMsgFunc1::SendGetEquipableItems(int type, int isHeroEquip, Asker asker) {
    send(wire::GetEquipableItems{.type = type, .isHeroEquip = isHeroEquip}, asker);
}

void NRMsgFunc1::SendGetPersonalItems(int itemType, int forTrade, Asker asker) {
    send(wire::GetPersonalItem{.itemType = itemType, .forTrade = forTrade}, asker);
}

void NRMsgFunc1::SendGetAllRepairEquipmentNeed(const Ids& equipIds, Asker asker) {
    send(wire::GetAllRepairEquipmentNeed{.n_equipIds = equipIds.size(), .equipIds = field(equipIds)}, asker);
}

void NRMsgFunc1::SendGetWrecks(Asker asker) {
    send(wire::GetWrecks{}, silently(asker));
}

void NRMsgFunc1::SendGetShipList(std::optional<int> includeShipYard, bool loading, Asker asker) {
    send(wire::GetShipList{.has_include_ship_yard = includeShipYard.has_value(),
             .include_ship_yard = includeShipYard.value_or(0)},
        loading ? asker : silently(asker));
}

void NRMsgFunc1::SendRepairAllEquipment(const Ids& equipIds, Asker asker) {
    send(wire::RepairAllEquipment{.n_equipIds = equipIds.size(), .equipIds = field(equipIds)}, asker);
}

void NRMsgFunc1::SendGetShipUpgradeRequire(int shipId, Asker asker) {
    send(wire::GetShipUpgradeRequire{.ship_id = shipId}, asker);
}

void NRMsgFunc1::SendShipUpgrade(int uniqueId, Asker asker) {
    send(wire::ShipUpgrade{.unique_id = uniqueId}, asker);
}

void NRMsgFunc1::SendGetShipEquipUpgradeRequire(int itemId, Asker asker) {
    send(wire::GetShipEquipUpgradeRequire{.item_id = itemId}, asker);
}

void NRMsgFunc1::SendShipEquipUpgrade(int uniqueId, Asker asker) {
    send(wire::ShipEquipUpgrade{.unique_id = uniqueId}, asker);
}
