#pragma once

namespace wire {
struct SkillProficiency;
}

// How practised the player is in a skill.
struct SkillProficiencyDetail {
    int skillId = 0;
    int exp = 0;
    int addedExp = 0;  // by the action that the reply is about

    static SkillProficiencyDetail from(const wire::SkillProficiency& skill);
};
