// The banner that tells what a proficiency has gained.
#pragma once
#include "core/doors/door.h"
#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_PROFICIENCY_ADD_ACTION{153};

struct ProficiencyGain {
    int skillId = 0, added = 0;
    int levelBefore = 0, levelAfter = 0;
};

namespace doors {

inline Door<void(const ProficiencyGain& gain)> tellGain{"gain of a proficiency"};

}  // namespace doors
