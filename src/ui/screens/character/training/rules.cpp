/*
 * Turns the total practice in a skill into a level and the progress within it, and limits how many
 * scrolls are worth spending. The SkillProgress constructor looks up the level's row and stores
 * its numbers, which the other methods then format. mostScrolls builds on trainingCap, the total
 * at which the skill is full.
 */
#include "ui/screens/character/training/rules.h"

#include <algorithm>

#include "data/models/center_character.h"
#include "data/static/records/skills.h"
#include "data/sums.h"
#include "ui/framework/numbers.h"
#include "ui/framework/widgets.h"

SkillProgress::SkillProgress(int skillId, int exp) : total(exp), skillId(skillId) {
    const SDSkillLevel* row = CenterCharactorData::getCurExpProInfo(exp, skillId);
    if (!row) return;
    rowId = row->ID;
    level = row->SkillLevel;
    // The previous row holds the sum needed to get this far, so a skill's rows must have
    // consecutive IDs. With a sum of 300 there, 350 in total is 50 within this level. Level 1 has
    // nothing to subtract.
    within = level >= 2 ? limitedDifference(exp, SDSkillLevel::row(rowId - 1).SkillExpSum) : exp;
    needed = row->SkillExp;
    isTop = level == CenterCharactorData::getSkillProficiencyMax(skillId)->SkillLevel;
}

SkillProgress SkillProgress::reported(int skillId) {
    return {skillId, CenterCharactorData::getInstance().getCurExpFromSever(skillId)};
}

int SkillProgress::percent() const {
    // 50 of 1,200 gives 4, rounded down. A level that needs nothing gives 0 and avoids a division
    // by zero.
    return needed > 0 ? int(std::clamp<int64_t>(int64_t(within) * 100 / needed, 0, 100)) : 0;
}

std::string SkillProgress::text() const {
    return ui::fraction(within, needed);
}

std::string SkillProgress::levelName() const {
    return ui::phrase("IDS_SKILLPROFICIENCY_LEVEL_NAME") + ui::numSegment(level);
}

std::string SkillProgress::description() const {
    constexpr int SHIPBUILDING = 1, GUNFOUNDING = 2;
    // This has to come first: at the top, rowId + 1 below would no longer be this skill's row, and
    // a skill without levels has no row at all.
    if (isTop) return ui::phrase("IDS_TALENT_LEVEL_FULL");
    const std::string text =
        ui::fill(ui::phrase(SDSkillLevel::row(rowId).SkillLevelDescription), {{"[level]", level + 1}});
    if (skillId != SHIPBUILDING && skillId != GUNFOUNDING) return text;
    const SDSkillLevel& next = SDSkillLevel::row(rowId + 1);
    return ui::fill(text, {{"[num1]", next.SkillMaterialEffect}, {"[num2]", next.SkillTimeEffect}});
}

// It counts on all skills having as many levels as this one, and takes the top level where they do not.
int trainingCap(int skillId) {
    const auto levels = std::ranges::count(SDSkillLevel::GetIntTable(), skillId, &SDSkillLevel::SkillID);
    // With 10 levels each, skill 3 ends at row 30. The check of SkillID below catches tables where
    // that reckoning lands on another skill.
    const SDSkillLevel* row = SDSkillLevel::GetElementByIntId(int(levels * skillId));
    if (!row || row->SkillID != skillId) row = CenterCharactorData::getSkillProficiencyMax(skillId);
    return row ? row->SkillExpSum : 0;
}

int mostScrolls(int skillId, int exp, int owned) {
    // With a cap of 1,000, practice of 990 and 50 owned, 10 are useful. Practice beyond the cap
    // gives 0, and negative practice counts as 0.
    return std::max(std::min(owned, limitedDifference(trainingCap(skillId), std::max(exp, 0))), 0);
}
