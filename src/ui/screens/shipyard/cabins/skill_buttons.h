// The skills of a captain or companion as buttons, three of each sort at most. A tap explains the skill.
#pragma once
#include <functional>
#include <span>
#include <vector>

#include "ui/common/details/skill.h"

namespace wire {
struct SkillDefine;
}

class Node;
class Widget;

struct Skills {
    std::vector<SKILL_DEFINE> normal, special;
    bool tellsSpecialLevel = true;

    static Skills of(int protoId, bool isCaptain, std::span<wire::SkillDefine* const> normal,
        std::span<wire::SkillDefine* const> special);
};

enum class SkillButtons { inRows, inRoomPanel };  // they differ in name

// A skill that is not `isLit` is dimmed; a special one that is still locked always is.
void showSkills(Node& owner, Widget* view, SkillButtons names, const Skills& skills,
    const std::function<bool(const SKILL_DEFINE&)>& isLit = nullptr);
