// The pop-up of a skill.
#pragma once
#include "data/legacy/thing_names.h"

class Node;

struct SKILL_DEFINE {
    int id = 0, level = 0;
    SkillKind skillType = SkillKind::player;
    int ownerId = 0;  // the captain or companion
};

namespace ui {

void flushSkillView(Node& owner, const SKILL_DEFINE& skill, bool showLevel = true);

}  // namespace ui
