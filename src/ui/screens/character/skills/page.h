// The skill page. It opens on the slots of the skills that the hero takes into battle, and leads on to the
// trees in which points are spent. Both show the unspent points, which are kept here.
#pragma once
#include "ui/screens/character/skills/slots.h"
#include "ui/screens/character/skills/tree.h"

class UICenterCharactorSkill : public UIBasicLayer {
public:
    void onEnter() override;

    void openCenterSkill() { m_slots.ask(); }

    void openSkillTreeView() { m_tree.openSkillTreeView(); }

    int skillPoints() const { return m_skillPoints; }  // -1 until the server has told them

    void setSkillPoints(int points);
    void updateMainUISkillPoint();

private:
    int m_skillPoints = -1;
    SkillSlots m_slots{*this};
    SkillTree m_tree{*this};
};
