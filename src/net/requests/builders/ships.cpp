/*
 * Sends requests about ships: lists, fleet formation, repair, building, reinforcement, equipment
 * and ship modes. Simple calls copy their arguments into one message; fleetFormation first builds
 * temporary records for captains and names. All go through send, which posts only within a
 * session. Optional ids and amounts are mostly plain ints without a presence flag, so whatever the
 * caller passes, 0 included, is sent as a value.
 */
#include "net/requests/builders/send.h"

using namespace builders;

void RequestBuilders::getShipList(std::optional<int> includeShipYard, Asker asker) {
    // The flag keeps "not given" apart from an explicit 0: an empty optional sends false and 0,
    // while an optional holding 0 sends true and 0.
    send(wire::GetShipList{.has_include_ship_yard = includeShipYard.has_value(),
             .include_ship_yard = includeShipYard.value_or(0)},
        asker);
}

void RequestBuilders::getFleetAndDockShips(Asker asker) {
    send(wire::GetFleetAndDockShips{}, asker);
}

void RequestBuilders::fleetFormation(const request::Fleet& fleet, Asker asker) {
    // These records must live until send returns, because the message only points at them.
    Records<wire::FleetCaptain> captains;
    for (const auto& [id, isCaptain] : fleet.captains)
        captains.add({.captainId = id, .isCaptain = isCaptain});
    Records<wire::ShipName> names;
    // The binding must stay a reference. utf8Name keeps a pointer into the string held by fleet,
    // and a per-iteration copy would be destroyed before the message is sent.
    for (const auto& [shipId, name] : fleet.newNames) names.add({.shipId = shipId, .utf8Name = name.c_str()});
    // Five lists travel together, each as a count with its pointer, and each pair must come from
    // one source. With 3 ships, 1 deleted and no new names, the counts are 3, 1 and 0.
    // keep_ship_equipment is fixed at 1 with its flag set, so callers cannot choose otherwise.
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

// One message covers both directions: true for isUnpark asks for the reverse of parking.
void RequestBuilders::parkShip(int shipId, bool isUnpark, Asker asker) {
    send(wire::ParkShip{.shipId = shipId, .isUnpark = isUnpark}, asker);
}

// Sends RepairShip for a single ship; repairAllShips takes a type and no id.
void RequestBuilders::repairShipMaxHP(int shipId, Asker asker) {
    send(wire::RepairShip{.shipId = shipId}, asker);
}

void RequestBuilders::repairAllShips(int type, Asker asker) {
    send(wire::RepairAllShips{.type = type}, asker);
}

void RequestBuilders::getDrawings(int drawingType, int subType, Asker asker) {
    send(wire::GetDrawings{.drawingType = drawingType, .subType = subType}, asker);
}

void RequestBuilders::buildShip(int drawingId, Asker asker) {
    send(wire::BuildShip{.drawingId = drawingId}, asker);
}

void RequestBuilders::getBuildingShips(Asker asker) {
    send(wire::GetBuildingShips{}, asker);
}

// Expects the shipManufactureId of a build, as cancelBuild does, and not the drawingId given to
// buildShip.
void RequestBuilders::finishBuilding(int shipManufactureId, Asker asker) {
    send(wire::FinishBuilding{.shipManufactureId = shipManufactureId}, asker);
}

// Takes the same two selectors as getDrawings but sends a different message.
void RequestBuilders::getBuildingEquipment(int drawingType, int subType, Asker asker) {
    send(wire::GetBuildingEquipment{.drawingType = drawingType, .subType = subType}, asker);
}

void RequestBuilders::cancelBuild(int shipManufactureId, Asker asker) {
    send(wire::CancelBuild{.shipManufactureId = shipManufactureId}, asker);
}

void RequestBuilders::getReinforceShipList(Asker asker) {
    send(wire::GetReinforceShipList{}, asker);
}

void RequestBuilders::reinforceShip(int shipId, int itemId, int itemType, int optionalNum, Asker asker) {
    // The item's type goes before its id in the message, the reverse of the parameters.
    send(
        wire::ReinforceShip{
            .shipId = shipId, .ItemType = itemType, .ItemId = itemId, .optionalNum = optionalNum},
        asker);
}

void RequestBuilders::rerollShip(
    int shipId, int optionalItem1, int optionalItem2, int optionalNum, Asker asker) {
    // Has two optional items but a single optionalNum for the request. The wire field is spelled
    // optinoalNum and must be written that way to compile.
    send(wire::RerollShip{.shipId = shipId,
             .optionalItem1 = optionalItem1,
             .optionalItem2 = optionalItem2,
             .optinoalNum = optionalNum},
        asker);
}

void RequestBuilders::getReinforceEquipList(Asker asker) {
    send(wire::GetReinforceEquipList{}, asker);
}

void RequestBuilders::reinforceEquip(
    int equipmentId, int optionalItemId, int optionalNum, int shipId, int position, Asker asker) {
    // optionalNum and optionalItemId swap places between parameters and message. Five ints in a
    // row make the order at call sites worth checking.
    send(wire::ReinforceEquip{.equipmentId = equipmentId,
             .optionalNum = optionalNum,
             .optionalItemId = optionalItemId,
             .shipId = shipId,
             .position = position},
        asker);
}

void RequestBuilders::rerollEquip(
    int equipmentId, int optionalItem, int optionalNum, int shipId, int position, Asker asker) {
    // Same layout as reinforceEquip, though the item field is called optionalItem here.
    send(wire::RerollEquip{.equipmentId = equipmentId,
             .optionalNum = optionalNum,
             .optionalItem = optionalItem,
             .shipId = shipId,
             .position = position},
        asker);
}

void RequestBuilders::equipShip(int shipId, int bowIconId, int bowGunId, int aftGunId,
    const std::string& spinnakerIds, const std::string& armorIds, const std::string& cannonIds, Asker asker) {
    // Bow icon and guns are single ids, while the other three groups arrive as ready-made strings.
    // These are passed on without parsing, so the caller must format them, and they must stay
    // alive during the call.
    send(wire::EquipShip{.shipId = shipId,
             .bowIconId = bowIconId,
             .bowGunId = bowGunId,
             .aftGunId = aftGunId,
             .spinnakerIds = spinnakerIds.c_str(),
             .armorIds = armorIds.c_str(),
             .cannonIds = cannonIds.c_str()},
        asker);
}

void RequestBuilders::getEquipShipInfo(int shipId, Asker asker) {
    send(wire::GetEquipShipInfo{.shipId = shipId}, asker);
}

void RequestBuilders::getEquipableItems(int type, int isHeroEquip, Asker asker) {
    send(wire::GetEquipableItems{.type = type, .isHeroEquip = isHeroEquip}, asker);
}

void RequestBuilders::unloadShipEquipment(int uniqueId, Asker asker) {
    send(wire::UnloadShipEquipment{.unique_id = uniqueId}, asker);
}

void RequestBuilders::repairEquipment(int equipId, int useType, Asker asker) {
    send(wire::RepairEquipment{.equipId = equipId, .useType = useType}, asker);
}

// Asks about the same equipId as repairEquipment, but without a useType.
void RequestBuilders::getRepairEquipmentNeed(int equipId, Asker asker) {
    send(wire::GetRepairEquipmentNeed{.equipId = equipId}, asker);
}

void RequestBuilders::getShipMode(int shipId, Asker asker) {
    // Methods say Mode where the messages say Mod; search for both spellings when following a
    // request.
    send(wire::GetShipMod{.ship_id = shipId}, asker);
}

void RequestBuilders::getShipModeList(Asker asker) {
    send(wire::GetShipModList{}, withoutLoading(asker));
}

void RequestBuilders::updateShipMode(int shipId, int modId, int type, Asker asker) {
    // Unlike getShipMode, the list, update and unlock calls hand their asker to withoutLoading
    // first.
    send(wire::UpdateShipMod{.ship_id = shipId, .mod_id = modId, .type = type}, withoutLoading(asker));
}

// Needs only the mod id, with no ship, whereas updateShipMode names both.
void RequestBuilders::unlockShipMode(int modId, Asker asker) {
    send(wire::UnlockShipMod{.mod_id = modId}, withoutLoading(asker));
}
