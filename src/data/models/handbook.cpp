/*
 * Groups the treasure map table by type afresh on each call and keeps nothing between calls.
 */
#include "data/models/handbook.h"

#include "data/static/records/tavern.h"

std::map<int, std::vector<int>> HandBookDataModel::GetAllHandBookTypes() {
    std::map<int, std::vector<int>> types;
    for (const SDTreasuremaps& map : SDTreasuremaps::GetIntTable()) types[map.type].push_back(map.id);
    return types;
}

std::vector<int> HandBookDataModel::GetCurTreasureMapIds(int type) {
    // An unknown type gives an empty list, since operator[] adds it to the temporary map.
    return GetAllHandBookTypes()[type];
}

std::vector<int> HandBookDataModel::GetAllTreasureMapIdsByTypeOrder() {
    std::vector<int> all;
    for (const auto& [type, ids] : GetAllHandBookTypes()) {
        if (type >= 1) all.insert(all.end(), ids.begin(), ids.end());
    }
    return all;
}
