// Building, reinforcing and upgrading ships and their equipment.
#pragma once
#include "net/requests/asker.h"

namespace request {

// Building
void getDrawings(int drawingType, int subType, Asker asker);
// The only one of this group that can be called without an asker.
void SendGetBuildRequire(int type, int itemId, Asker asker = {});
void buildShip(int drawingId, Asker asker);
void getBuildingShips(Asker asker);
void getBuildingEquipment(int drawingType, int subType, Asker asker);
// Takes the id of a running manufacture, as cancelBuild does.
void finishBuilding(int shipManufactureId, Asker asker);
void cancelBuild(int shipManufactureId, Asker asker);

// Reinforcing
void getReinforceShipList(Asker asker);
// The item's id comes before its type.
void reinforceShip(int shipId, int itemId, int itemType, int optionalNum, Asker asker);
void rerollShip(int shipId, int optionalItem1, int optionalItem2, int optionalNum, Asker asker);
void getReinforceEquipList(Asker asker);
// The ship and position follow the optional item and its number, in the same order as in
// rerollEquip.
void reinforceEquip(
    int equipmentId, int optionalItemId, int optionalNum, int shipId, int position, Asker asker);
void rerollEquip(int equipmentId, int optionalItem, int optionalNum, int shipId, int position, Asker asker);

// Upgrading
void SendGetShipUpgradeRequire(int shipId, Asker asker = {});
// The unique id is not the ship id that SendGetShipUpgradeRequire expects, though both are ints.
void SendShipUpgrade(int uniqueId, Asker asker = {});
void SendGetShipEquipUpgradeRequire(int itemId, Asker asker = {});
void SendShipEquipUpgrade(int uniqueId, Asker asker = {});

}  // namespace request
