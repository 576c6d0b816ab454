// What searching, scouting and salvaging at sea have brought, the player's treasure maps, and the wrecks near
// the fleet. A result is announced before it is written: the event starts the animation, at whose end the
// windows read it.
#pragma once
#include <cstdint>
#include <vector>

#include "data/models/global_data.h"
#include "data/models/skill_proficiency.h"
#include "data/things.h"

enum class CONFIRM_INDEX_EXPLORE : int { none = 0, salvage = 2, search = 3, scout = 4 };

struct WreckInfoData {
    int id = 0;
    int npcId = 0;
    int cid = 0;
    int life = 0;
    int x = 0, y = 0;
};

struct TreasureMapData {
    int id = 0;
    int status = 0;
    int x = 0, y = 0;
    std::vector<ThingAmount> neededPieces;
};

struct SailAboutProficiencyModel {
    // After any of the three actions.
    int sailors = 0, supply = 0;
    bool hasEvent = false;  // until the screens have shown it
    int eventId = 0, eventSailorChange = 0, eventSupplyChange = 0;

    // After a search, after scouting.
    bool hasEntrance = false;
    int entranceId = 0;
    bool hasDiscovery = false;
    int discoveryId = 0;
    float nearbyX = 0, nearbyY = 0;  // where there is something to find

    // After a salvage.
    int currentPackageSize = 0, packageSize = 0;
    bool hasSalvageDiscovery = false;
    int salvageCoins = 0, salvageSupply = 0, sailorCoinNum = 0;
    bool hasConsumedFloating = false;
    int consumedFloating = 0;
    bool getSailWreck = false;
    int wreckNumId = 0;

    // Kept by the screens.
    CONFIRM_INDEX_EXPLORE exploreKind = CONFIRM_INDEX_EXPLORE::none;
    bool exploring = false;
    bool isSalvaging = false, isSailScout = false, isSailSearch = false;
    bool explorePanelOpen = false;
    float startX = 0, startY = 0;        // where the action began
    bool proficiencyFromCenter = false;  // the gain on show is from a paid training
    bool firstShowWreck = true;          // the HUD still wants to hear of wrecks
    int playInSailDays = 0;
    int treasureMapId = 0;
    int64_t mapUnquieId = 0;
    bool treasureMapEntry = false, isClickPanelTreasureWith = false;
};

class SailData : public GlobalData, public SingletonPtr2<SailData> {
public:
    SailAboutProficiencyModel aboutModel;
    std::vector<SkillProficiencyDetail> exploreSkills;
    std::vector<ThingAmount> salvageItems;
    std::vector<TreasureMapData> treasureMaps;
    std::vector<WreckInfoData> wrecks;

    void ParseSeaSearchResult(const wire::SeaSearchResult& reply);
    void ParseGeographyResult(const wire::GeographyResult& reply);
    void ParseNewSalvageResult(const wire::NewSalvageResult& reply);
    void ParseAllTreasureMapResult(const wire::GetAllTreasureMapsResult& reply);
    void ParseGetWrecksResult(const wire::GetWrecksResult& reply);

    void OnLogoutClear() override { aboutModel = {}; }

private:
    template <class Result>
    void takeAftermath(const Result& reply);
    void takeSalvage(const wire::NewSalvageDiscovery& find);
};
