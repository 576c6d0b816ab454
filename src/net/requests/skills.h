// Skills and proficiencies.
#pragma once
#include "net/requests/asker.h"

namespace request {

void getSkillsDetails(Asker asker);
// Both numbers are plain ints, so swapped arguments still compile. Keep the skill first and the
// amount second.
void addSkillPoint(int skillId, int points, Asker asker);
void resetSkillPoints(Asker asker);

void getHeroPositiveSkillList(Asker asker);
void getSelectedPositiveSkills(Asker asker);
void selectHeroPositiveSkill(int slotIndex, int skillId, Asker asker);

void getProficiencyValues(Asker asker);
void getProficiencyBook(int proficiencyId, Asker asker);
void addProficiency(int proficiencyId, int count, Asker asker);

// The asker may be left out of this call and the next, while the functions above need one.
void GetPlayerSkillProficiencyResult(Asker asker = {});
void TrainSkillPro(int skillId, int num, Asker asker = {});

}  // namespace request
