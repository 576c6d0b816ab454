/*
 * Sends the requests for repairing equipment, for wrecks and for upgrading ships and their
 * equipment, through send and thus only with a session.
 */
#include "net/requests/senders/send.h"

using namespace senders;

// Count and field come from the same list and must stay together; an empty list gives a count of
// 0.
void NRMsgFunc1::SendGetAllRepairEquipmentNeed(const Ids& equipIds, Asker asker) {
    send(wire::GetAllRepairEquipmentNeed{.n_equipIds = equipIds.size(), .equipIds = field(equipIds)}, asker);
}

void NRMsgFunc1::SendGetWrecks(Asker asker) {
    send(wire::GetWrecks{}, silently(asker));
}

void NRMsgFunc1::SendRepairAllEquipment(const Ids& equipIds, Asker asker) {
    send(wire::RepairAllEquipment{.n_equipIds = equipIds.size(), .equipIds = field(equipIds)}, asker);
}

void NRMsgFunc1::SendGetShipUpgradeRequire(int shipId, Asker asker) {
    send(wire::GetShipUpgradeRequire{.ship_id = shipId}, asker);
}

// Takes a unique id, while SendGetShipUpgradeRequire takes a ship id.
void NRMsgFunc1::SendShipUpgrade(int uniqueId, Asker asker) {
    send(wire::ShipUpgrade{.unique_id = uniqueId}, asker);
}

void NRMsgFunc1::SendGetShipEquipUpgradeRequire(int itemId, Asker asker) {
    send(wire::GetShipEquipUpgradeRequire{.item_id = itemId}, asker);
}

// Here too the upgrade takes a unique id, but its requirements are asked for by item id.
void NRMsgFunc1::SendShipEquipUpgrade(int uniqueId, Asker asker) {
    send(wire::ShipEquipUpgrade{.unique_id = uniqueId}, asker);
}
