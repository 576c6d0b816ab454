/*
 * Turns a reply's skill entry into a record, matching values to fields by position.
 */
#include "data/models/skill_proficiency.h"

#include "wire/shared.h"

SkillProficiencyDetail SkillProficiencyDetail::from(const wire::SkillProficiency& skill) {
    return {skill.skill_id, skill.exp, skill.added_exp};
}
