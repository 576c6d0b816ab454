/*
 * Turns calls about the hero's skills, proficiencies, profile, rewards and activities into wire
 * messages. Each method fills one message and hands it to send, which reads the current session
 * and posts nothing if there is none. The methods drop the result of send and keep no state, so
 * they impose no order of calls among themselves.
 */
#include "app/platform/utils.h"
#include "net/requests/builders/send.h"

using namespace builders;

void RequestBuilders::getSkillsDetails(Asker asker) {
    send(wire::GetSkillsDetails{}, asker);
}

// Both numbers go out as given. With skillId 12 and points 3 the message asks for 3 points on
// skill 12, and nothing here compares that with the points available.
void RequestBuilders::addSkillPoint(int skillId, int points, Asker asker) {
    send(wire::AddSkillPoint{.skillId = skillId, .points = points}, asker);
}

void RequestBuilders::resetSkillPoints(Asker asker) {
    send(wire::ResetSkillPoints{}, asker);
}

void RequestBuilders::getHeroPositiveSkillList(Asker asker) {
    send(wire::GetHeroPositiveSkillList{}, asker);
}

void RequestBuilders::getSelectedPositiveSkills(Asker asker) {
    send(wire::GetSelectedPositiveSkills{}, asker);
}

// Two plain ints in the order slot, then skill; swapped arguments would still compile.
void RequestBuilders::selectHeroPositiveSkill(int slotIndex, int skillId, Asker asker) {
    send(wire::SelectHeroPositiveSkill{.slotIndex = slotIndex, .skillId = skillId}, asker);
}

void RequestBuilders::getProficiencyValues(Asker asker) {
    send(wire::GetProficiencyValues{}, asker);
}

void RequestBuilders::getProficiencyBook(int proficiencyId, Asker asker) {
    send(wire::GetProficiencyBook{.proficiencyId = proficiencyId}, asker);
}

// Here count is sent next to the id, whereas getProficiencyBook sends the id alone.
void RequestBuilders::addProficiency(int proficiencyId, int count, Asker asker) {
    send(wire::AddProficiency{.proficiencyId = proficiencyId, .count = count}, asker);
}

void RequestBuilders::getPersonalInfo(Asker asker) {
    send(wire::GetPersonalInfo{}, asker);
}

void RequestBuilders::setBioInfo(const std::string& bio, Asker asker) {
    // The message borrows the characters of bio instead of owning them, so bio must stay alive and
    // unchanged during the call. As a C string, the text ends at its first zero byte.
    send(wire::SetBioInfo{.bio = bio.c_str()}, asker);
}

void RequestBuilders::useSudanMask(int64_t sudanMaskId, Asker asker) {
    send(wire::UseSudanMask{.sudanMaskId = sudanMaskId}, asker);
}

// One message serves both cases, and isClaim alone tells them apart.
void RequestBuilders::getDailyReward(bool isClaim, Asker asker) {
    send(wire::GetDailyReward{.is_claim = isClaim}, asker);
}

void RequestBuilders::getDailyActivitiesReward(int rewardType, Asker asker) {
    send(wire::GetDailyActivitiesReward{.reward_type = rewardType}, asker);
}

void RequestBuilders::getEmailVerifiedInfo(Asker asker) {
    send(wire::GetEmailVerifiedInfo{}, asker);
}

void RequestBuilders::getEmailVerifiedReward(Asker asker) {
    send(wire::GetEmailVerifiedReward{}, asker);
}

void RequestBuilders::getActivitiesProps(Asker asker) {
    send(wire::GetActivitiesProps{}, asker);
}

void RequestBuilders::getActivitiesGiftInfo(Asker asker) {
    send(wire::GetActivitiesGiftInfo{}, asker);
}

void RequestBuilders::getActivitiesPrayInfo(Asker asker) {
    send(wire::GetActivitiesPrayInfo{}, asker);
}

void RequestBuilders::getPray(int idx, Asker asker) {
    send(wire::GetPray{.idx = idx}, asker);
}

void RequestBuilders::sendActivitiesGift(int recipientsCid, Asker asker) {
    send(wire::SendActivitiesGift{.recipientsCid = recipientsCid}, asker);
}

void RequestBuilders::obtainLottoMessage(Asker asker) {
    // The language is read at the moment of sending, so a later change of language shows only in
    // the next request.
    send(wire::ObtainLottoMessage{.lang = Utils::getLanguage()}, asker);
}

void RequestBuilders::getInviteBonus(Asker asker) {
    send(wire::GetInviteBonus{}, asker);
}
