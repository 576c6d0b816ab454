/*
 * Turns each skill or proficiency call into one wire message and passes it to send() together with
 * the asker. No state is kept between calls, and the functions don't call each other. Arguments go
 * into the message as they come, without a range check, and nothing is returned, so a caller can't
 * read the outcome from the call itself.
 */
#include "net/requests/skills.h"

#include "net/requests/send.h"
#include "wire/skills.h"

void request::getSkillsDetails(Asker asker) {
    send(wire::GetSkillsDetails{}, asker);
}

void request::addSkillPoint(int skillId, int points, Asker asker) {
    send(wire::AddSkillPoint{.skillId = skillId, .points = points}, asker);
}

void request::resetSkillPoints(Asker asker) {
    send(wire::ResetSkillPoints{}, asker);
}

void request::getHeroPositiveSkillList(Asker asker) {
    send(wire::GetHeroPositiveSkillList{}, asker);
}

void request::getSelectedPositiveSkills(Asker asker) {
    send(wire::GetSelectedPositiveSkills{}, asker);
}

void request::selectHeroPositiveSkill(int slotIndex, int skillId, Asker asker) {
    send(wire::SelectHeroPositiveSkill{.slotIndex = slotIndex, .skillId = skillId}, asker);
}

void request::getProficiencyValues(Asker asker) {
    send(wire::GetProficiencyValues{}, asker);
}

void request::getProficiencyBook(int proficiencyId, Asker asker) {
    send(wire::GetProficiencyBook{.proficiencyId = proficiencyId}, asker);
}

void request::addProficiency(int proficiencyId, int count, Asker asker) {
    send(wire::AddProficiency{.proficiencyId = proficiencyId, .count = count}, asker);
}

void request::GetPlayerSkillProficiencyResult(Asker asker) {
    send(wire::GetPlayerSkillProficiency{}, asker);
}

void request::TrainSkillPro(int skillId, int num, Asker asker) {
    // The fields are spelled as the wire struct has them, here skill_id and not skillId as in
    // addSkillPoint.
    send(wire::TrainSkillProficiency{.skill_id = skillId, .num = num}, asker);
}
