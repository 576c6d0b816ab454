/*
 * Fills the view of one skill from its static row and the hero's present level in it. showUpgrade
 * writes what applies at any level and then takes one of two ways: a skill below mastery gets its
 * next level, cost and add buttons from showNextLevel, while a mastered one has those widgets
 * hidden. Nothing is kept between calls, so the view must be filled again when the level or the
 * unspent points change.
 */
#include "ui/screens/character/skills/upgrade_view.h"

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "ui/common/details/skill_facts.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"
#include "ui/screens/character/skills/rules.h"

using namespace skills;

namespace {

void showRequirements(Widget* view, const SKILL_TREE& skill) {
    constexpr Colour MET = {56, 28, 1};
    ui::setPortrait(view, "image_head_16", hero().icon);
    ui::setLevel(view, "label_require_lv", skill.require_level);
    if (lacksHeroLevel(skill)) {
        ui::setColour(view, "label_require_lv", {255, 255, 255});
        ui::setIcon(view, "image_lv_bg", ui::scenePath("login_ui/market_720/required_lv_bg_2.png"));
    }
    // A base_skill_id of 0 means that no other skill is required. The label still gets its text
    // and colour below, but stays hidden along with the line.
    ui::show(view, {"label_line", "label_player_lv"}, skill.base_skill_id != 0);
    ui::setText(view, "label_player_lv",
        " " + getSkillName(skill.base_skill_id, SkillKind::player) + " " +
            ui::LvFormat(skill.base_skill_require_lv));
    ui::setColour(view, "label_player_lv", lacksBaseSkill(skill) ? OUT_OF_REACH : MET);
}

// The caption gets its phrase before the label is placed, because the label's position depends on
// where the caption ends.
void showLine(
    Widget* view, const char* caption, const char* key, const char* label, const std::string& text) {
    ui::setPhrase(view, caption, key);
    ui::setText(view, label, text);
    ui::placeAfter(view, label, caption);
}

void showNextLevel(Widget* view, const SKILL_TREE& skill, int unspentPoints) {
    // whyNoUpgrade gives a reason when something blocks the upgrade, so an empty answer means the
    // skill can rise.
    const bool canRise = !whyNoUpgrade(skill);
    showLine(view, "label_cost_0", "TIP_CENTER_REQUIP_NEXT_LV", "label_cost_0_0",
        skillEffectText(skill, SkillKind::player, levelOf(skill.id) + 1));
    showLine(view, "label_cost_0_1", "TIP_CENTER_SKILL_UP_COST_POINTS", "label_cost_0_0_0",
        ui::numSegment(skill.points_per_level) + " " + ui::phrase("TIP_CENTER_SKILL_UP_POINT"));
    // The cost is marked only when nothing else blocks the upgrade: at a cost of 3 with 2 points
    // unspent it turns to OUT_OF_REACH, with 3 unspent it stays black. A blocked upgrade keeps a
    // black cost whatever the points.
    ui::setColour(view, "label_cost_0_0_0",
        canRise && skill.points_per_level > unspentPoints ? OUT_OF_REACH : Colour{0, 0, 0});
    ui::setBright(view, "button_add", canRise);
    ui::setBright(view, "button_add_0", canRise);
}

}  // namespace

void showUpgrade(Widget* view, int skillId, int unspentPoints) {
    constexpr int ACTIVE = 1;
    const SKILL_TREE& skill = tables().m_skills[skillId];
    const int level = levelOf(skillId);
    ui::setText(view, "label_repair", skill.name);
    ui::setPhrase(view, "label_sort", skill.ap_type == ACTIVE ? "TIP_CENTER_ACTIVE" : "TIP_CENTER_PASSIVITY");
    ui::setText(view, "label_content_1", describe(skill, level));
    ui::setIcon(view, "button_skill_bg", getSkillIconPath(skillId, SkillKind::player));
    ui::setFraction(view, "text_item_skill_lv", level, skill.max_level);
    ui::setOutline(view, "text_item_skill_lv", 2);
    ui::setTag(view, "button_add", skillId);
    showRequirements(view, skill);
    showLine(view, "label_cost", "TIP_CENTER_SKILL_UP_CURRENT_LV", "label_cost_1",
        skillEffectText(skill, SkillKind::player, level));
    // A mastered skill has no next level, so showNextLevel, which asks for the effect at level +
    // 1, must not run for it.
    if (!isMastered(skill)) return showNextLevel(view, skill, unspentPoints);
    ui::hide(view, {"label_cost_0", "label_cost_0_0", "label_cost_0_1", "label_cost_0_0_0", "button_add",
                       "image_div_2"});
}
