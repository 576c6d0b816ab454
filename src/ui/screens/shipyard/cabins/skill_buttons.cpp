/*
 * Turns skill records from the server into Skills and draws these on buttons that the layout
 * already holds. Skills::of() gives each skill its kind and its owner's protoId, which later
 * decide its icon, its lock and what a tap tells. showSkills() fills the normal and the special
 * panel in the same way, then places the normal one according to whether there are special skills.
 */
#include "ui/screens/shipyard/cabins/skill_buttons.h"

#include "ui/common/details/skill.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "wire/shared.h"

namespace {

constexpr size_t BUTTONS = 3;

void showSkill(Node& owner, Widget* button, const SKILL_DEFINE& skill, bool isLit, bool tellsLevel) {
    // Only a special skill can be locked, by a level below 1. The lock wins over isLit, so such a
    // button stays dim even where the skill would work.
    const bool isLocked = skill.skillType == SkillKind::specialty && skill.level < 1;
    ui::setIcon(button, "", getSkillIconPath(skill.id, skill.skillType));
    if (skill.skillType != SkillKind::specialty)
        ui::setTextSizeAndOutline(button, "text_item_skill_lv", skill.level);
    ui::show(button, "image_lock", isLocked);
    ui::setBright(button, "", isLit && !isLocked);
    // The level is blanked only in the copy that the tap shows; lock and brightness above still
    // follow the real one. The handler keeps a reference to `owner`, which must live as long as
    // the button can be tapped.
    SKILL_DEFINE told = skill;
    if (!tellsLevel) told.level = 0;
    ui::onTap(button, "", [&owner, told] { ui::flushSkillView(owner, told); });
}

}  // namespace

Skills Skills::of(int protoId, bool isCaptain, std::span<wire::SkillDefine* const> normal,
    std::span<wire::SkillDefine* const> special) {
    Skills skills;
    const SkillKind kind = isCaptain ? SkillKind::captain : SkillKind::companion;
    for (const wire::SkillDefine* skill : normal)
        skills.normal.push_back({skill->id, skill->level, kind, protoId});
    for (const wire::SkillDefine* skill : special)
        skills.special.push_back({skill->id, skill->level, SkillKind::specialty, protoId});
    return skills;
}

void showSkills(Node& owner, Widget* view, SkillButtons names, const Skills& skills,
    const std::function<bool(const SKILL_DEFINE&)>& isLit) {
    const auto fill = [&](const char* panel, const std::string& prefix, const auto& shown, bool tellsLevel) {
        ui::show(view, panel, !shown.empty());
        // Button names count from 1: in rows the first normal skill goes to button_equip_bg_1 and
        // the first special one to button_sp_equip_bg_1. With two skills the third button is
        // hidden; a fourth skill is not shown.
        for (size_t i = 0; i < BUTTONS; ++i) {
            Widget* button = ui::find(view, prefix + std::to_string(i + 1));
            ui::show(button, "", i < shown.size());
            if (i < shown.size()) showSkill(owner, button, shown[i], !isLit || isLit(shown[i]), tellsLevel);
        }
    };
    const std::string name = names == SkillButtons::inRows ? "equip_bg_" : "skill_bg_";
    fill("panel_skill", "button_" + name, skills.normal, true);
    fill("panel_skill_sp", "button_sp_" + name, skills.special, skills.tellsSpecialLevel);

    // Alone, the normal skills stand in the middle; else in the upper half.
    if (Widget* panel = ui::find(view, "panel_skill")) {
        const float height = panel->parent()->size().height;
        // In a parent 100 high, a panel 40 high is put at 30 when alone and at 50 when special
        // skills are shown.
        const float alone = (height - panel->size().height) / 2;
        panel->setPosition({panel->position().x, skills.special.empty() ? alone : height / 2});
    }
}
