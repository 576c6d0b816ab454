// The fleet, its repairs, equipment and skins.
#pragma once
#include <optional>
#include <string>
#include <vector>

#include "net/requests/asker.h"
#include "net/requests/ids.h"

namespace request {

// One change of the fleet, as fleetFormation sends it. The lists are independent of each other,
// and one left empty goes out with a count of 0.
struct Fleet {
    // fleetFormation unpacks this by position, and both members are ints: changing their order
    // would swap id and flag without an error.
    struct Captain {
        int captainId = 0, isCaptain = 0;
    };

    // Also unpacked by position. The string must live until the message is sent, since the record
    // only points to it.
    struct Name {
        int shipId = 0;
        std::string name;
    };

    Ids shipIds;
    std::vector<Captain> captains;
    Ids deletedShipIds;
    std::vector<Name> newNames;
    Ids caughtShipIds;
};

// The fleet
void getShipList(std::optional<int> includeShipYard, Asker asker);
void getFleetAndDockShips(Asker asker);
void fleetFormation(const Fleet& fleet, Asker asker);
// The flag goes out as isUnpark, so false is the value for parking.
void parkShip(int shipId, bool isUnpark, Asker asker);
void SendGetWrecks(Asker asker = {});

// Equipment
void equipShip(int shipId, int bowIconId, int bowGunId, int aftGunId, const std::string& spinnakerIds,
    const std::string& armorIds, const std::string& cannonIds, Asker asker);
void getEquipShipInfo(int shipId, Asker asker);
void getEquipableItems(int type, int isHeroEquip, Asker asker);
void unloadShipEquipment(int uniqueId, Asker asker);

// Repairs
void repairShipMaxHP(int shipId, Asker asker);
void repairAllShips(int type, Asker asker);
void repairEquipment(int equipId, int useType, Asker asker);
void getRepairEquipmentNeed(int equipId, Asker asker);
// The asker may be left out here, as in SendRepairAllEquipment and SendGetWrecks.
void SendGetAllRepairEquipmentNeed(const Ids& equipIds, Asker asker = {});
void SendRepairAllEquipment(const Ids& equipIds, Asker asker = {});

// Skins
void getShipMode(int shipId, Asker asker);
void getShipModeList(Asker asker);
void updateShipMode(int shipId, int modId, int type, Asker asker);
void unlockShipMode(int modId, Asker asker);

}  // namespace request
