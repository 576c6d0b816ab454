/*
 * Fills an icon with a skill's picture and level, and ties a tap on it to the skill's pop-up.
 */
#include "ui/common/looks/skill_icons.h"

#include "data/models/hero.h"
#include "ui/common/details/skill.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"

SKILL_DEFINE heroSkill(int id, int level) {
    return {id, level, SkillKind::player, hero().icon};
}

void ui::showSkill(Widget* icon, const SKILL_DEFINE& skill) {
    setIcon(icon, "", getSkillIconPath(skill.id, skill.skillType));
    const bool hasLevels = skill.skillType != SkillKind::specialty;
    show(icon, "text_item_skill_lv", hasLevels);
    if (hasLevels) setTextSizeAndOutline(icon, "text_item_skill_lv", skill.level);
}

void ui::explainSkill(Node& owner, Widget* icon, const SKILL_DEFINE& skill) {
    // The handler keeps its own copy of the skill but only a reference to the owner, which must
    // therefore outlive the icon's handler.
    onTap(icon, "", [&owner, skill] { ui::flushSkillView(owner, skill); });
}
