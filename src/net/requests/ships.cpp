/*
 * Sends the requests for the fleet, its equipment, repairs and skins. Each function fills one wire
 * message from its arguments and passes it to send with the asker. Lists go out as a count and a
 * field taken from the same container, and strings as pointers into the caller's text, so both
 * must last until send returns. fleetFormation is the only one here that first builds records of
 * its own.
 */
#include "net/requests/ships.h"

#include "net/requests/send.h"
#include "wire/shared.h"
#include "wire/ships.h"

// Without a value the flag is false and the number 0; a value of 0 gives true and 0, so the two
// cases stay distinct.
void request::getShipList(std::optional<int> includeShipYard, Asker asker) {
    send(wire::GetShipList{.has_include_ship_yard = includeShipYard.has_value(),
             .include_ship_yard = includeShipYard.value_or(0)},
        asker);
}

void request::getFleetAndDockShips(Asker asker) {
    send(wire::GetFleetAndDockShips{}, asker);
}

// Sends the whole change of the fleet in one message. Captains and names are first turned into
// wire records; the id lists go out directly. A fleet with 3 ships, 1 captain and no new names
// gives n_shipIds 3, n_captainIds 1 and n_shipNames 0.
void request::fleetFormation(const Fleet& fleet, Asker asker) {
    Records<wire::FleetCaptain> captains;
    for (const auto& [id, isCaptain] : fleet.captains)
        captains.add({.captainId = id, .isCaptain = isCaptain});
    Records<wire::ShipName> names;
    // The reference matters: utf8Name points into the string held by fleet, and a copy would be
    // destroyed at the end of its turn, before send.
    for (const auto& [shipId, name] : fleet.newNames) names.add({.shipId = shipId, .utf8Name = name.c_str()});
    // Reads the records only now that both loops have filled them.
    send(wire::FleetFormation{.n_shipIds = fleet.shipIds.size(),
             .shipIds = field(fleet.shipIds),
             .n_deletedShipIds = fleet.deletedShipIds.size(),
             .deletedShipIds = field(fleet.deletedShipIds),
             .n_captainIds = captains.size(),
             .captainIds = captains.field(),
             .n_shipNames = names.size(),
             .shipNames = names.field(),
             .n_catchShipId = fleet.caughtShipIds.size(),
             .catchShipId = field(fleet.caughtShipIds),
             .has_keep_ship_equipment = true,
             .keep_ship_equipment = 1},
        asker);
}

void request::parkShip(int shipId, bool isUnpark, Asker asker) {
    send(wire::ParkShip{.shipId = shipId, .isUnpark = isUnpark}, asker);
}

void request::SendGetWrecks(Asker asker) {
    send(wire::GetWrecks{}, asker);
}

// The spinnakers, armors and cannons are passed on as the caller wrote them, without a check of
// their form. As neighbouring parameters of one type they are easily swapped.
void request::equipShip(int shipId, int bowIconId, int bowGunId, int aftGunId,
    const std::string& spinnakerIds, const std::string& armorIds, const std::string& cannonIds, Asker asker) {
    send(wire::EquipShip{.shipId = shipId,
             .bowIconId = bowIconId,
             .bowGunId = bowGunId,
             .aftGunId = aftGunId,
             .spinnakerIds = spinnakerIds.c_str(),
             .armorIds = armorIds.c_str(),
             .cannonIds = cannonIds.c_str()},
        asker);
}

void request::getEquipShipInfo(int shipId, Asker asker) {
    send(wire::GetEquipShipInfo{.shipId = shipId}, asker);
}

void request::getEquipableItems(int type, int isHeroEquip, Asker asker) {
    send(wire::GetEquipableItems{.type = type, .isHeroEquip = isHeroEquip}, asker);
}

void request::unloadShipEquipment(int uniqueId, Asker asker) {
    send(wire::UnloadShipEquipment{.unique_id = uniqueId}, asker);
}

void request::repairShipMaxHP(int shipId, Asker asker) {
    send(wire::RepairShip{.shipId = shipId}, asker);
}

void request::repairAllShips(int type, Asker asker) {
    send(wire::RepairAllShips{.type = type}, asker);
}

void request::repairEquipment(int equipId, int useType, Asker asker) {
    send(wire::RepairEquipment{.equipId = equipId, .useType = useType}, asker);
}

void request::getRepairEquipmentNeed(int equipId, Asker asker) {
    send(wire::GetRepairEquipmentNeed{.equipId = equipId}, asker);
}

// Takes the same list as SendRepairAllEquipment, so a caller can ask for the need and then repair
// with one set of ids.
void request::SendGetAllRepairEquipmentNeed(const Ids& equipIds, Asker asker) {
    send(wire::GetAllRepairEquipmentNeed{.n_equipIds = equipIds.size(), .equipIds = field(equipIds)}, asker);
}

void request::SendRepairAllEquipment(const Ids& equipIds, Asker asker) {
    send(wire::RepairAllEquipment{.n_equipIds = equipIds.size(), .equipIds = field(equipIds)}, asker);
}

void request::getShipMode(int shipId, Asker asker) {
    send(wire::GetShipMod{.ship_id = shipId}, asker);
}

// The list and the two changes below go through withoutLoading, while getShipMode passes its asker
// on unchanged.
void request::getShipModeList(Asker asker) {
    send(wire::GetShipModList{}, withoutLoading(asker));
}

void request::updateShipMode(int shipId, int modId, int type, Asker asker) {
    send(wire::UpdateShipMod{.ship_id = shipId, .mod_id = modId, .type = type}, withoutLoading(asker));
}

// Names only the mod, whereas updateShipMode ties a mod to a ship.
void request::unlockShipMode(int modId, Asker asker) {
    send(wire::UnlockShipMod{.mod_id = modId}, withoutLoading(asker));
}
