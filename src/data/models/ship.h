// The fleet: how it sails, the player's practice with ships and their equipment, and the working data of an
// errand at the shipyard, a chain of requests in which an answer sends the next question.
//
// Repair (isClickRepair): ship list -> the flagship's equipment -> the equipment in the bag -> repair window.
// After a repair of everything: the chosen ship's equipment -> the bag -> EVT_EQUIP_REPAIRED.
#pragma once
#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "data/models/global_data.h"
#include "data/things.h"
#include "net/proto/message.h"

enum class RepairOrigin { none, repairPage, fleetPanel };
enum class EquipmentView { centerBag, shipEquipmentBag, repairWindow };

struct ShipDefineData {
    int id = 0;   // the player's own ship
    int sid = 0;  // its row in the ships table
    int cityId = 0;
    int position = 0;  // in the fleet; 0 is the flagship
    std::string userDefineName;
    int optionalNum = 0;
    std::string optionalValue;
    int optionId1 = 0, optionId2 = 0;

    static ShipDefineData from(const wire::ShipDefine& ship);
};

struct ShipEquipDetailInfo {
    int id = 0;   // the player's own piece
    int iid = 0;  // its row in the items table
};

// The ship under repair.
struct ShipEquipModel {
    std::vector<int> equipIds;                      // aft gun, bow gun and figurehead, where fitted
    std::string cannonIds, spinnakerIds, armorIds;  // numbers between commas
    std::vector<int> shipIdList, sidList;           // the ships to choose from
    std::vector<wire::Owned<wire::EquipmentDefine>> equipments;  // all that the player owns
    bool repairWindowOpen = false;
    bool repaired = false;  // since the window opened
};

// What it costs to repair everything.
struct RepairEquipModel {
    int64_t needGold = 0;
    bool isAllRepair = false;
    int clickShipId = 0;
};

class ShipData : public GlobalData, public SingletonPtr2<ShipData> {
public:
    float shipSpeed = 0;
    int secondsPerSailDay = 0;
    int enduranceDays = 0;  // that the supply lasts

    std::vector<ShipEquipDetailInfo> equipDetails;
    EquipmentView inWhichView = EquipmentView::centerBag;

    RepairOrigin isClickRepair = RepairOrigin::none;
    bool repairAllPending = false;
    ShipEquipModel shipEquipModel;
    RepairEquipModel repairEquipModel;
    std::vector<ThingAmount> needItems, haveItems;  // materials for it
    std::vector<int> sendAllRepairEquip;            // the pieces that it is about

    void ParseShipDataByVisitedCity(const wire::GetVisitedCitiesResult& reply);
    void ParseShipDataByAddSupply(const wire::AddSupplyResult& reply);
    void ParsePlayerProficiencyLevel(const wire::GetProficiencyValuesResult& reply);

    void ParsegetShipList(const wire::GetShipListResult& reply);
    void ParseShipEquipInfo(const wire::GetEquipShipInfoResult& reply);
    void ParsegetPersonalItems(const wire::GetPersonalItemResult& reply);
    void ParsegetAllRepairEquipmentNeedResult(const wire::GetAllRepairEquipmentNeedResult& reply);
    void ParseRepairAllEquipment(const wire::RepairAllEquipmentResult& reply);

    int getEquipIID(int equipId) const;  // the item of a piece in equipDetails, 0 for any other

    bool knowsProficiencies() const { return !proficiencyValues.empty(); }

    std::optional<int> proficiencyValue(int proficiencyId) const;  // none when the server has not named it

    // Levels go from 0 to 5.
    int GetShipOrEquipmentProficiencyLevel(int proficiencyId) const;
    static int GetProficiencyLevel(int value);

    void OnLogoutClear() override {
        repairAllPending = shipEquipModel.repairWindowOpen = false;
        isClickRepair = RepairOrigin::none;
    }

private:
    std::map<int, int> proficiencyValues;  // by id

    bool repairing() const { return isClickRepair != RepairOrigin::none; }

    void takeShipUnderRepair(const wire::GetEquipShipInfoResult& reply);
};
