// The voyage: what the ship reports, ports, supplies, discoveries and automatic trade.
#pragma once
#include <cstdint>
#include <vector>

#include "net/requests/asker.h"

namespace request {

// The way sailed since the last report.
struct Route {
    struct Step {
        int x = 0, y = 0, milliSec = 0;
    };

    std::vector<Step> roads;
    int64_t startTime = 0;
};

bool getNextMapBlock(const Route& route, int days, Asker asker);  // false: nothing was sent
void getSailInfo(Asker asker);
void addSupply(int addAmount, Asker asker);
void leaveCity(Asker asker);
void reachCity(int currentX, int currentY, Asker asker);
void getVisitedCities(Asker asker);
void getCityStatus(int cityId, Asker asker);
void payLandingFee(Asker asker);
void useSudanMask(int64_t sudanMaskId, Asker asker);

// Exploring
void getDiscoveredCities(Asker asker);
void addDiscoveredCity(int cityId, Asker asker);
void salvage(int positionX, int positionY, Asker asker);
void startSalvage(int positionX, int positionY, Asker asker);
void getSalvageCondition(int positionX, int positionY, Asker asker);
void GetSeaSearch(int positionX, int positionY, Asker asker = {});
void GetGeography(int positionX, int positionY, Asker asker = {});
void GetNewSalvage(int positionX, int positionY, Asker asker = {});
void GetAllLandscapeInfo(Asker asker = {});

// Automatic trade
void SendAutoTradeRequest(int crewNum, int cityIndex, int cityCount, int allowTrade, Asker asker = {});
void SendSetAutoTradeStatus(int status);

}  // namespace request
