// The hero's practice in the skills, with what the last training has brought, and the forces that hunt him.
#pragma once
#include <vector>

#include "data/models/global_data.h"
#include "data/models/skill_proficiency.h"

namespace wire {
struct GetPlayerSkillProficiencyResult;
struct GetWantedStatusResult;
}  // namespace wire

struct SDSkillLevel;

struct WantedInfoData {
    int forceId = 0;
    int leftWantedTime = 0;
    bool active = true;
};

// The last training with scrolls.
struct CenterCharactorViewState {
    int selectedSkillId = 0;
    int levelBefore = 0;
    int trainedAddedExp = 0;
};

class CenterCharactorData : public PlayerData<CenterCharactorData> {
public:
    CenterCharactorViewState viewState;
    std::vector<SkillProficiencyDetail> skillProficiencies;
    std::vector<WantedInfoData> wantedInfos;
    bool hasGuideLockedTree = false, hasGuideShownEconomicTree = false;  // each once in a tutorial

    void ParsePlayerProDetail(const wire::GetPlayerSkillProficiencyResult& reply);
    void ParseGetWantedStatusResult(const wire::GetWantedStatusResult& reply);

    int getCurExpFromSever(int skillId) const;  // 0 for a skill that is not listed

    // The skill's top level, and the level that so much practice is working towards (at the top: that one).
    // Null for a skill without levels.
    static const SDSkillLevel* getSkillProficiencyMax(int skillId);
    static const SDSkillLevel* getCurExpProInfo(int exp, int skillId);
};
