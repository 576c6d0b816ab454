// The handbook of landscapes: which of them the player has found. Its window opens when the list arrives.
#pragma once
#include <map>
#include <vector>

#include "app/singleton.h"
#include "net/proto/message.h"

struct LandscapeData {
    static constexpr int UNLOCKED = 1;

    int landscapeId = 0;
    int status = 0;
};

class HandBookData : public SingletonPtr2<HandBookData> {
public:
    std::vector<LandscapeData> landscapes;
    int chosenAreaId = 0;  // the sea area whose page is open

    void ParseLandscapeResult(const wire::GetAllLandscapeResult& reply);
};

// The treasure maps of SDTreasuremaps, sorted for the handbook. Types count from 1.
struct HandBookDataModel {
    static std::map<int, std::vector<int>> GetAllHandBookTypes();  // the maps' ids by type
    static std::vector<int> GetCurTreasureMapIds(int type);
    static std::vector<int> GetAllTreasureMapIdsByTypeOrder();
};
