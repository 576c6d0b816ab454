// The fleet: how it sails, the player's practice with ships, and what is fitted on the ship seen last.
#pragma once
#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "core/things.h"
#include "data/models/global_data.h"

namespace wire {
struct AddSupplyResult;
struct GetEquipShipInfoResult;
struct GetProficiencyValuesResult;
struct GetVisitedCitiesResult;
struct ShipDefine;
}  // namespace wire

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

class ShipData : public PlayerData<ShipData> {
public:
    float shipSpeed = 0;
    int secondsPerSailDay = 0;
    int enduranceDays = 0;  // that the supply lasts

    std::vector<ShipEquipDetailInfo> equipDetails;

    void ParseShipDataByVisitedCity(const wire::GetVisitedCitiesResult& reply);
    void ParseShipDataByAddSupply(const wire::AddSupplyResult& reply);
    void ParsePlayerProficiencyLevel(const wire::GetProficiencyValuesResult& reply);
    void ParseShipEquipInfo(const wire::GetEquipShipInfoResult& reply);

    int getEquipIID(int equipId) const;  // the item of a piece in equipDetails, 0 for any other

    bool knowsProficiencies() const { return !proficiencyValues.empty(); }

    std::optional<int> proficiencyValue(int proficiencyId) const;  // none when the server has not named it

    // Levels go from 0 to 5.
    int GetShipOrEquipmentProficiencyLevel(int proficiencyId) const;
    static int GetProficiencyLevel(int value);

private:
    std::map<int, int> proficiencyValues;  // by id
};
