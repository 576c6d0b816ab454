/*
 * Answers what the skill views need to know from two sources: the fixed layout of the branches
 * below, and the hero's present levels. The checks change nothing, so they can be asked at each
 * redraw.
 */
#include "ui/screens/character/skills/rules.h"

#include "data/legacy/crew_records.h"
#include "data/models/hero.h"
#include "ui/common/details/skill_facts.h"
#include "ui/framework/numbers.h"

namespace skills {

namespace {

// Ids that are left out become 0, which ends a row. The first three branches fan out because their
// second row has a third skill; the fourth has pairs only.
constexpr Branch FIGHT[] = {
    {"TIP_CENTER_FIGHT_SKILL1", {{{5, 6}, {1, 2, 3, 4}, {37}}}},
    {"TIP_CENTER_FIGHT_SKILL2", {{{11, 12}, {7, 8, 9, 10}, {}}}},
    {"TIP_CENTER_FIGHT_SKILL3", {{{17, 18}, {13, 14, 15, 16}, {}}}},
    {"TIP_CENTER_FIGHT_SKILL4", {{{31, 32}, {33, 34}, {35, 36}}}},
};

constexpr Branch ECONOMIC[] = {
    {"TIP_CENTER_ECONOMIC_SKILL1", {{{19, 20}, {21, 22}, {23, 24}}}},
    {"TIP_CENTER_ECONOMIC_SKILL2", {{{25, 26}, {}, {}}}},
    {"TIP_CENTER_ECONOMIC_SKILL3", {{{27, 28}, {29, 30}, {}}}},
};

std::string withEffect(const SKILL_TREE& skill, int level, const std::string& effect) {
    return ui::fill(skillDescription(skill, SkillKind::player, level), {{"[number1]", effect}});
}

}  // namespace

std::span<const Branch> branchesOf(Tree tree) {
    if (tree == Tree::fight) return FIGHT;
    return ECONOMIC;
}

// A skill without an entry is at level 0. Looking it up with find keeps the question from adding
// one.
int levelOf(int skillId) {
    const auto known = hero().cur_level.find(skillId);
    return known == hero().cur_level.end() ? 0 : known->second;
}

bool isMastered(const SKILL_TREE& skill) {
    return levelOf(skill.id) >= skill.max_level;
}

bool lacksHeroLevel(const SKILL_TREE& skill) {
    return hero().expLevel() < skill.require_level;
}

bool lacksBaseSkill(const SKILL_TREE& skill) {
    return skill.base_skill_id != 0 && levelOf(skill.base_skill_id) < skill.base_skill_require_lv;
}

// The order decides which reason is told when several hold: mastery first, then the hero's level,
// then the base skill.
const char* whyNoUpgrade(const SKILL_TREE& skill) {
    if (isMastered(skill)) return "TIP_CENTERSKILL_MAX_SKILL_POINT";
    if (lacksHeroLevel(skill)) return "TIP_CENTER_NOT_HEROLV_REQIUE";
    return lacksBaseSkill(skill) ? "TIP_CENTER_NOT_SKILL_REQIUE" : nullptr;
}

// Every level but the first brings one point.
bool hasSpentNothing(int unspentPoints) {
    // A hero at level 10 with 9 points left has spent none.
    return unspentPoints == hero().expLevel() - 1;
}

std::string describe(const SKILL_TREE& skill, int level) {
    return withEffect(skill, level, skillEffectNumber(skill, SkillKind::player, level));
}

std::string describeCandidate(const SKILL_TREE& skill, int level) {
    constexpr int IN_THOUSANDTHS = 10, AT_THE_TREES_LEVEL = 36;
    // An effect of 50 per level at level 3 gives 150 / 1000, shown as 0.15. The conversion to
    // double keeps the fraction.
    if (skill.id == IN_THOUSANDTHS)
        return withEffect(skill, level, ui::withDecimals(double(skill.effect_per_lv) * level / 1000, 2));
    return describe(skill, skill.id == AT_THE_TREES_LEVEL ? levelOf(skill.id) : level);
}

}  // namespace skills
