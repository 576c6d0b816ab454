/*
 * Keeps the hero's skill practice and the forces that hunt him, and matches practice with the
 * static level table. A caller takes the total from getCurExpFromSever and passes it to
 * getCurExpProInfo to find the level ahead. Failed replies leave the former lists.
 */
#include "data/models/center_character.h"

#include "data/models/reading.h"
#include "data/static/records/skills.h"
#include "wire/hero.h"
#include "wire/skills.h"

void CenterCharactorData::ParsePlayerProDetail(const wire::GetPlayerSkillProficiencyResult& reply) {
    if (!reply.failed)
        skillProficiencies = collect(reply.skills, reply.n_skills, SkillProficiencyDetail::from);
}

void CenterCharactorData::ParseGetWantedStatusResult(const wire::GetWantedStatusResult& reply) {
    if (reply.failed) return;
    wantedInfos = collect(reply.infos, reply.n_infos, [](const wire::WantedInfo& wanted) {
        return WantedInfoData{wanted.force_id, wanted.left_wanted_time};
    });
}

int CenterCharactorData::getCurExpFromSever(int skillId) const {
    int exp = 0;
    for (const SkillProficiencyDetail& skill : skillProficiencies) {
        // If a skill is listed twice, the last entry counts.
        if (skill.skillId == skillId) exp = skill.exp;
    }
    return exp;
}

// The table lists a skill's levels in ascending order.
const SDSkillLevel* CenterCharactorData::getSkillProficiencyMax(int skillId) {
    const SDSkillLevel* top = nullptr;
    for (const SDSkillLevel& level : SDSkillLevel::GetIntTable()) {
        if (level.SkillID == skillId) top = &level;
    }
    return top;
}

const SDSkillLevel* CenterCharactorData::getCurExpProInfo(int exp, int skillId) {
    // The comparison is strict: with sums of 100 and 300, a practice of 100 already gives the row
    // of 300, and 300 finds none and falls back to the top level.
    const SDSkillLevel* next = SDSkillLevel::GetIntTable().findIf(
        [=](const SDSkillLevel& level) { return level.SkillID == skillId && level.SkillExpSum > exp; });
    return next ? next : getSkillProficiencyMax(skillId);
}
