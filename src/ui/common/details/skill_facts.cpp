/*
 * Turns a skill's table row and a level into the texts shown for it. The kind and the id pick the
 * column that grows, its unit and its decimals; the level times that column gives the number,
 * which then replaces the placeholder in the row's text. A player's description gets its cooldown
 * in the same way.
 */
#include "ui/common/details/skill_facts.h"

#include "core/util/strings.h"
#include "data/legacy/crew_records.h"
#include "ui/framework/numbers.h"

namespace {

// Which column grows with the level, and in what unit the table gives it.
struct Growth {
    int perLevel;
    double divisor = 1;
    int decimals = 2;
};

constexpr double TENTHS = 10, THOUSANDTHS = 1000;

// The listed ids are exceptions and come first: 36 lies within 1 to 37, yet is taken undivided. By
// default id 5 is in tenths and id 38 in thousandths.
Growth playerGrowth(const SKILL_TREE& skill) {
    constexpr int LAST_IN_TENTHS = 37;
    switch (skill.id) {
        case 4: return {skill.duration_per_lv};
        case 11:
        case 12:
        case 32: return {skill.rate_per_lv};
        case 23:
        case 26: return {.perLevel = skill.effect_per_lv, .divisor = THOUSANDTHS, .decimals = 0};
        case 36: return {.perLevel = skill.effect_per_lv, .decimals = 0};
        default:
            return {skill.effect_per_lv, skill.id >= 1 && skill.id <= LAST_IN_TENTHS ? TENTHS : THOUSANDTHS};
    }
}

Growth crewGrowth(const SKILL_TREE& skill) {
    const bool isChance = skill.id == 3 || skill.id == 6 || skill.id == 7;
    return isChance ? Growth{skill.rate_per_lv} : Growth{skill.effect_per_lv, TENTHS};
}

}  // namespace

std::string skillEffectNumber(const SKILL_TREE& skill, SkillKind kind, int level) {
    const Growth growth = kind == SkillKind::player ? playerGrowth(skill) : crewGrowth(skill);
    // Reckoned in double, since whole numbers would lose the fraction: level 3 with 25 per level
    // in tenths is 7.5, not 7.
    const auto effect = float(double(level) * growth.perLevel / growth.divisor);
    return ui::withDecimals(effect, growth.decimals);
}

std::string skillEffectText(const SKILL_TREE& skill, SkillKind kind, int level) {
    return StrUtils::ReplaceString(skill.next_desc, skillEffectNumber(skill, kind, level), "[number1]");
}

std::string skillDescription(const SKILL_TREE& skill, SkillKind kind, int level) {
    if (kind != SkillKind::player) return skill.descr;
    // With cd 300 and a reduction of 5 per level, level 10 gives 250. The product is widened
    // first, so that it can't overflow an int.
    const int64_t cooldown = skill.cd - int64_t(skill.cd_reduce_per_level) * level;
    return StrUtils::ReplaceString(skill.descr, std::to_string(cooldown), "[cd]");
}
