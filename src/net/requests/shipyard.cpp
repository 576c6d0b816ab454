/*
 * Sends the requests of the shipyard: drawings, building, reinforcing, rerolling and upgrading.
 * Each function copies its arguments into one wire message and passes it to send with the asker;
 * nothing is checked or kept here. Nearly all arguments are ints, and some messages order them
 * differently from the parameters, so the field names are what keeps them right.
 */
#include "net/requests/shipyard.h"

#include "net/requests/send.h"
#include "wire/shipyard.h"

void request::getDrawings(int drawingType, int subType, Asker asker) {
    send(wire::GetDrawings{.drawingType = drawingType, .subType = subType}, asker);
}

void request::SendGetBuildRequire(int type, int itemId, Asker asker) {
    send(wire::GetBuildRequire{.type = type, .item_id = itemId}, asker);
}

void request::buildShip(int drawingId, Asker asker) {
    send(wire::BuildShip{.drawingId = drawingId}, asker);
}

void request::getBuildingShips(Asker asker) {
    send(wire::GetBuildingShips{}, asker);
}

void request::getBuildingEquipment(int drawingType, int subType, Asker asker) {
    send(wire::GetBuildingEquipment{.drawingType = drawingType, .subType = subType}, asker);
}

// Finishing and cancelling both name the manufacture, not the drawing that buildShip was given.
void request::finishBuilding(int shipManufactureId, Asker asker) {
    send(wire::FinishBuilding{.shipManufactureId = shipManufactureId}, asker);
}

void request::cancelBuild(int shipManufactureId, Asker asker) {
    send(wire::CancelBuild{.shipManufactureId = shipManufactureId}, asker);
}

void request::getReinforceShipList(Asker asker) {
    send(wire::GetReinforceShipList{}, asker);
}

// Item id and type change places between the parameters and the message. A call with 7, 30, 2, 5
// gives shipId 7, ItemId 30, ItemType 2 and optionalNum 5.
void request::reinforceShip(int shipId, int itemId, int itemType, int optionalNum, Asker asker) {
    send(
        wire::ReinforceShip{
            .shipId = shipId, .ItemType = itemType, .ItemId = itemId, .optionalNum = optionalNum},
        asker);
}

// Two optional items share a single number. They have no has_ flags, so the caller's values go out
// as they are, zeros included. The last field is spelled optinoalNum in the message and has to be
// written that way here.
void request::rerollShip(int shipId, int optionalItem1, int optionalItem2, int optionalNum, Asker asker) {
    send(wire::RerollShip{.shipId = shipId,
             .optionalItem1 = optionalItem1,
             .optionalItem2 = optionalItem2,
             .optinoalNum = optionalNum},
        asker);
}

void request::getReinforceEquipList(Asker asker) {
    send(wire::GetReinforceEquipList{}, asker);
}

// The number stands before the item in the message but after it in the parameters.
void request::reinforceEquip(
    int equipmentId, int optionalItemId, int optionalNum, int shipId, int position, Asker asker) {
    send(wire::ReinforceEquip{.equipmentId = equipmentId,
             .optionalNum = optionalNum,
             .optionalItemId = optionalItemId,
             .shipId = shipId,
             .position = position},
        asker);
}

// Same layout as reinforceEquip, except that the item's field is called optionalItem.
void request::rerollEquip(
    int equipmentId, int optionalItem, int optionalNum, int shipId, int position, Asker asker) {
    send(wire::RerollEquip{.equipmentId = equipmentId,
             .optionalNum = optionalNum,
             .optionalItem = optionalItem,
             .shipId = shipId,
             .position = position},
        asker);
}

// Asks by ship id, while SendShipUpgrade acts on a unique id.
void request::SendGetShipUpgradeRequire(int shipId, Asker asker) {
    send(wire::GetShipUpgradeRequire{.ship_id = shipId}, asker);
}

void request::SendShipUpgrade(int uniqueId, Asker asker) {
    send(wire::ShipUpgrade{.unique_id = uniqueId}, asker);
}

void request::SendGetShipEquipUpgradeRequire(int itemId, Asker asker) {
    send(wire::GetShipEquipUpgradeRequire{.item_id = itemId}, asker);
}

// Takes the unique id of one piece of equipment; its requirements are asked for by item id.
void request::SendShipEquipUpgrade(int uniqueId, Asker asker) {
    send(wire::ShipEquipUpgrade{.unique_id = uniqueId}, asker);
}
