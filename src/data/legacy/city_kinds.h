/*
 * Tells villages from other cities by the type in their record.
 */
#pragma once
#include "data/legacy/thing_names.h"
#include "data/legacy/world_records.h"

inline constexpr int VILLAGE_TYPE = 5;  // of the cities table

inline bool isVillage(int cityId) {
    return getCityInfoByID(cityId).type == VILLAGE_TYPE;
}
