// The pop-up of a skill of the hero, a captain or a companion, or of a companion's specialty.
#include "ui/common/details/skill.h"

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "ui/common/details/skill_facts.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"

namespace {

constexpr int ACTIVE = 1;  // ap_type
constexpr const char* LEVEL_COUNTER = "text_item_skill_lv";

// Into the room of a line that is hidden.
void moveUpOneLine(Widget* view, std::string_view path) {
    // A positive y leads upwards, so adding 30 raises the widget by one line.
    constexpr Point LINE = {0, 30};
    if (Widget* widget = ui::find(view, path)) widget->setPosition(widget->position() + LINE);
}

// For whatever has no next level: a skill at its highest level, and a specialty, which is shown
// without levels.
void hideNextLevel(Widget* view) {
    ui::hide(view, {"label_cost_0", "label_cost_0_0", "image_div_2"});
}

// The head is the hero's own for a player's skill and otherwise that of ownerId, where the flag
// tells a captain from a companion. The level counter is shown for player and captain alone, so
// what showSkill writes into it stays unseen for a companion.
void showOwnerAndIcon(Widget* view, const SKILL_DEFINE& skill) {
    const SkillKind kind = skill.skillType;
    ui::setIcon(view, "image_head_16",
        kind == SkillKind::player ? getPlayerIconPath(hero().icon)
                                  : getCompanionIconPath(skill.ownerId, kind == SkillKind::captain));
    ui::setIcon(view, "button_skill_bg", getSkillIconPath(skill.id, kind));
    ui::setTouchable(view, "button_skill_bg", false);
    ui::show(view, LEVEL_COUNTER, kind == SkillKind::player || kind == SkillKind::captain);
}

// Fills the current effect and, below the highest level, the next one. With max_level 10, level 9
// shows the effects of 9 and 10, while level 10 shows its own and hides the rest.
void showSkill(Widget* view, const SKILL_DEFINE& skill, bool showLevel) {
    const SkillKind kind = skill.skillType;
    const SKILL_TREE& row = getSkill(skill.id, kind);
    // A player's skill has its level written even when showLevel is false.
    if (showLevel || kind == SkillKind::player)
        ui::setFraction(view, LEVEL_COUNTER, skill.level, row.max_level);
    ui::setText(view, "label_repair", row.name);
    ui::setPhrase(view, "label_sort", row.ap_type == ACTIVE ? "TIP_CENTER_ACTIVE" : "TIP_CENTER_PASSIVITY");
    ui::hide(view, "image_lv_bg");
    moveUpOneLine(view, "panel_content");
    ui::setText(view, "label_content_1", skillDescription(row, kind, skill.level));
    ui::setText(view, "label_cost_1", skillEffectText(row, kind, skill.level));
    // The value goes behind its heading, whose phrase flushSkillView has already set.
    ui::placeAfter(view, "label_cost_1", "label_cost");
    if (skill.level >= row.max_level) return hideNextLevel(view);
    ui::setText(view, "label_cost_0_0", skillEffectText(row, kind, skill.level + 1));
    ui::placeAfter(view, "label_cost_0_0", "label_cost_0");
}

// A specialty has a required level and a description but no effect per level, so both cost lines
// go. Only the description is raised here, not the whole panel as in showSkill, and it gets a
// larger box.
void showSpecialty(Widget* view, const SPECIALIES_SKILL_INFO& specialty) {
    constexpr Size DESCRIPTION = {680, 250};
    ui::setText(view, "label_repair", specialty.name);
    ui::setPhrase(view, "label_sort", "TIP_COMMON_SKILL_PARTNER_SPECIAL");
    ui::setLevel(view, "label_require_lv", specialty.required_level);
    ui::setText(view, "label_content_1", specialty.desc);
    moveUpOneLine(view, "label_content_1");
    if (Widget* description = ui::find(view, "label_content_1")) description->setSize(DESCRIPTION);
    ui::hide(view, {"label_cost", "label_cost_1"});
    hideNextLevel(view);
}

}  // namespace

void ui::flushSkillView(Node& owner, const SKILL_DEFINE& skill, bool showLevel) {
    Widget* view = UICommon::openCommonView(owner).showView("common/navrelUI_common_dialogskill.csb");
    ui::setPhrase(view, "label_cost", "TIP_CENTER_SKILL_UP_CURRENT_LV");
    ui::setPhrase(view, "label_cost_0", "TIP_CENTER_REQUIP_NEXT_LV");
    if (auto* counter = ui::find<Text>(view, LEVEL_COUNTER)) counter->setOutline({0, 0, 0, 255}, 2);
    // This compares by the order of the enumerators. A kind outside the range from captain to
    // specialty leaves the view open with just its headings set.
    if (skill.skillType < SkillKind::captain || skill.skillType > SkillKind::specialty) return;
    showOwnerAndIcon(view, skill);
    // The id of a specialty counts in a table of its own, so it must not reach getSkill.
    if (skill.skillType == SkillKind::specialty)
        showSpecialty(view, tables().m_companionSpecialtiesList[skill.id]);
    else
        showSkill(view, skill, showLevel);
}
