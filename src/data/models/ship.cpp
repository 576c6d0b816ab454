/*
 * Stores what the server tells about sailing, proficiencies and ship fittings, and answers lookups
 * from it. A failed reply changes nothing. A proficiency level is worked out on request: the value
 * is looked up by id, a missing one counts as 0, and the thresholds turn it into a level.
 */
#include "data/models/ship.h"

#include <algorithm>

#include "data/models/reading.h"
#include "wire/sailing.h"
#include "wire/shared.h"
#include "wire/ships.h"
#include "wire/skills.h"

namespace {

// Must stay in ascending order, because the level is found by binary search. Five entries make 5
// the highest level.
constexpr int PROFICIENCY_THRESHOLDS[] = {100, 300, 800, 2300, 7300};  // of the levels from 1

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
    // From here on getEquipIID returns 0 for every piece, until ParseShipEquipInfo fills the list
    // again.
    equipDetails.clear();
}

void ShipData::ParseShipDataByAddSupply(const wire::AddSupplyResult& reply) {
    if (!reply.failed) enduranceDays = reply.enduranceDays;
}

void ShipData::ParsePlayerProficiencyLevel(const wire::GetProficiencyValuesResult& reply) {
    if (reply.failed) return;
    // Emptied first, so that an id absent from this reply becomes unknown and does not keep its
    // old value.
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
    // The index of the first threshold above the value equals the number of thresholds reached: 99
    // gives 0, 100 gives 1, 2299 gives 3, and 7300 or more gives 5.
    return int(std::ranges::upper_bound(PROFICIENCY_THRESHOLDS, value) - PROFICIENCY_THRESHOLDS);
}

void ShipData::ParseShipEquipInfo(const wire::GetEquipShipInfoResult& reply) {
    if (reply.failed) return;
    equipDetails = collect(reply.equipDetails, reply.n_equipDetails, [](const wire::EquipDetailInfo& piece) {
        return ShipEquipDetailInfo{piece.id, piece.iid};
    });
}
