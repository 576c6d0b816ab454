// What the character centre shows of the hero: practice in the skills, the items that teach one, and the
// forces that hunt the hero. Also shows what taking a ship or a part to pieces has brought.
#pragma once
#include <vector>

#include "data/models/global_data.h"
#include "data/models/item_count.h"
#include "data/models/skill_proficiency.h"

struct SDSkillLevel;

struct WantedInfoData {
    int forceId = 0;
    int leftWantedTime = 0;
    bool active = true;
};

// Shared by the skill windows, which write all but what a training brings.
struct CenterCharactorViewState {
    int selectedSkillId = 0;
    bool isLearnQuery = false;  // the answer to an item query opens the learning window
    int levelBefore = 0, levelAfter = 0;
    int expAfter = 0;
    int trainedAddedExp = 0;
    bool isTrained = false;  // the next list closes the learning window
    bool hasGuideLockedTree = false, hasGuideShownEconomicTree = false;  // each once in a tutorial
};

class CenterCharactorData : public GlobalData, public SingletonPtr2<CenterCharactorData> {
public:
    CenterCharactorViewState viewState;
    std::vector<SkillProficiencyDetail> skillProficiencies;
    std::vector<ItemIdAndCount> itemDetails;
    std::vector<WantedInfoData> wantedInfos;
    bool isWantedclickCity = false;  // the wanted list only arrives, and opens no window

    void ParsePlayerProDetail(const wire::GetPlayerSkillProficiencyResult& reply);
    void ParseTrainSkillProDetail(const wire::TrainSkillProficiencyResult& reply);
    void ParseQueryItemResultDetail(const wire::QueryItemResult& reply);
    void ParseGetWantedStatusResult(const wire::GetWantedStatusResult& reply);
    void ParseGetDisassemebleShipResult(const wire::DisassembleShipResult& reply);
    void ParseGetDisassemebleEquipResult(const wire::DisassembleShipPartResult& reply);

    int getCurExpFromSever(int skillId) const;  // 0 for a skill that is not listed

    // The skill's top level, and the level that so much practice is working towards (at the top: that one).
    // Null for a skill without levels.
    static const SDSkillLevel* getSkillProficiencyMax(int skillId);
    static const SDSkillLevel* getCurExpProInfo(int exp, int skillId);

    void OnLogoutClear() override { viewState = {}; }
};
