/*
 * Asks for the slots on entering, and passes every new total of points to both parts.
 */
#include "ui/screens/character/skills/page.h"

#include "net/protocol.h"

void UICenterCharactorSkill::onEnter() {
    UIBasicLayer::onEnter();
    openCenterSkill();
}

void UICenterCharactorSkill::setSkillPoints(int points) {
    m_skillPoints = points;
    updateMainUISkillPoint();
}

void UICenterCharactorSkill::updateMainUISkillPoint() {
    constexpr int POINTS_OF_THE_TUTORIAL = 2;
    // Only the display changes in the tutorial; skillPoints() still gives the stored total.
    const int shown = protocol().isNovice ? POINTS_OF_THE_TUTORIAL : m_skillPoints;
    m_slots.showPoints(shown);
    m_tree.showPoints(shown);
}
