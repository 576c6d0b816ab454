// The fleet as the dock sees it, and whether it may put to sea.
#pragma once
#include "data/models/global_data.h"
#include "data/sums.h"

namespace wire {
struct GetShipListResult;
struct GetVisitedCitiesResult;
}  // namespace wire

class PortData : public PlayerData<PortData> {
public:
    int shipCount = 0;
    int shipSpeed = 0;
    int currentPackageSize = 0, maxPackageSize = 0;  // the bag
    int currentGoodsWeight = 0, maxGoodsWeight = 0;  // the holds
    bool hasWreck = false;
    bool hasFrailShip = false;  // whose hull is nearly gone
    int currentCrewNum = 0, maxCrewNum = 0, requiredCrew = 0;
    int currentSupply = 0, maxSupply = 0;

    // Kept by the dock and the automatic trade.
    int crewToHire = 0;
    bool supplyNotFull = false;
    bool hireAfterSupply = false;

    void ParsePortDataByResult(const wire::GetVisitedCitiesResult& reply);
    void noteHulls(const wire::GetShipListResult& fleet);

    const char* GetOutSea() const;  // the text key of why the fleet cannot leave; null when it can

    bool IsFullCrew() const { return currentCrewNum == maxCrewNum; }

    bool IsFullSupply() const { return currentSupply == maxSupply; }

    int missingSupply() const { return limitedDifference(maxSupply, currentSupply); }
};
