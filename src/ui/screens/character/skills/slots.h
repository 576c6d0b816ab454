// The four slots of the hero's active skills, and the view in which one is filled or emptied. The server says
// which skills are on offer, and the slots show only what it has confirmed.
#pragma once
#include <map>

#include "ui/common/details/skill.h"
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"

namespace wire {
struct GetHeroPositiveSkillListResult;
struct GetSelectedPositiveSkillsResult;
}  // namespace wire

class UICenterCharactorSkill;

class SkillSlots : public ScreenPart {
public:
    explicit SkillSlots(UICenterCharactorSkill& page);

    void ask();
    void showPoints(int shown);

private:
    static const ButtonTable<SkillSlots> buttons;
    static const ReplyTable<SkillSlots> replies;

    UICenterCharactorSkill& page;
    std::map<int, SKILL_DEFINE> m_selectedSkills;  // by slot, from 1
    int m_slotIndex = 0;                           // that is being changed
    int m_candidateId = 0;                         // that is chosen for it; 0 for none
    int m_attempts = 0;

    void slotsTold(const wire::GetSelectedPositiveSkillsResult& reply);
    void slotsRefused(int code);
    void flushMainUIALLSkill();

    void askForCandidates(Widget& slot);
    void openAddSkillView(const wire::GetHeroPositiveSkillListResult& reply);
    void showCandidate(Widget* cell, const SKILL_DEFINE& skill);
    void updataSelectSkill(const SKILL_DEFINE& skill);
    void closeChoice();

    void putIntoSlot(int skillId);
    void askToRemove();
    void slotChanged();
    void changeRefused(int code);
};
