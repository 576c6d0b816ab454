// What a skill does at a level, in words.
#pragma once
#include <string>

#include "data/legacy/thing_names.h"

std::string skillEffectNumber(const SKILL_TREE& skill, SkillKind kind, int level);  // for "[number1]"
std::string skillEffectText(const SKILL_TREE& skill, SkillKind kind, int level);
std::string skillDescription(const SKILL_TREE& skill, SkillKind kind, int level);
