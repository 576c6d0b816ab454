// The treasure maps of SDTreasuremaps, sorted for the handbook. Types count from 1.
#pragma once
#include <map>
#include <vector>

struct HandBookDataModel {
    static std::map<int, std::vector<int>> GetAllHandBookTypes();  // the maps' ids by type
    static std::vector<int> GetCurTreasureMapIds(int type);
    static std::vector<int> GetAllTreasureMapIdsByTypeOrder();
};
