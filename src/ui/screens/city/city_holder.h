#pragma once
#include "data/legacy/shop_data.h"

// The nation that the server names for a city; where it names none, the one that founded it.
inline int holderOfCity(int cityId, int namedNation) {
    return namedNation ? namedNation : tables().m_cities[cityId].nation;
}
