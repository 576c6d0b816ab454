/*
 * Turns presses on the flagship's buttons into calls on the battle's SkillManage, and shows what
 * can be used. follow() takes a snapshot of all that the buttons depend on and redraws them only
 * if it differs from the last one; showSkill() and showItem() read that snapshot. A press does not
 * redraw its button itself: the next follow() finds the changed count or cooldown. Which panel is
 * open and whether the battle is automatic are stored for each player and read again at
 * construction.
 */
#include "ui/screens/battle/skill_bar.h"

#include "data/data_utils.h"
#include "ui/framework/inform.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/battle/field_view.h"

namespace {

// By the tag of their button. That of the flight stands apart from the panel.
constexpr std::array ITEMS = {ITEM_WATER, ITEM_FLIGHT, ITEM_RIGGING, ITEM_MORALE};
// The keys under which the player's two choices are stored.
constexpr const char *SHOWS_SKILLS = "BATTLESWITCH", *AUTOMATIC = "AUTO_BATTLE";

using Use = SkillManage::Use;

Look lookOf(bool isUsable) {
    return isUsable ? Look::normal : Look::grey;
}

}  // namespace

const ButtonTable<SkillBar> SkillBar::buttons = {
    {"button_area_", &SkillBar::skillButtonEvent, Sound::none},
    {"button_item_area_", &SkillBar::porpsButtonEvent, Sound::none},
    {"button_flee", &SkillBar::porpsButtonEvent, Sound::none},
    {"button_pop_switch", &SkillBar::switchSkillAndPorp},
    {"button_autobattle", &SkillBar::toggleAutomatic},
};

SkillBar::SkillBar(UIBasicLayer& hud, Widget* view, NavalBattle& battle)
    : ScreenPart(hud), view(view), battle(battle) {
    use(buttons);
    // The stored choice must reach the battle before the buttons are set up, because
    // showAutomatic() asks the battle for it.
    battle.setAutomatic(DataUtils::GetIntForKey(AUTOMATIC, 0, Scope::player) != 0);
    initMainSkillOrPorpButton();
}

void SkillBar::initMainSkillOrPorpButton() {
    // ITEMS is read here up to SLOTS, and follow() fills arrays of SLOTS entries from all of
    // ITEMS, so the two sizes must agree.
    for (int slot = 0; slot < SkillManage::SLOTS; ++slot) {
        for (const char* area : {"button_area_", "button_item_area_"}) {
            Widget* button = ui::find(view, nameOfSlot(area, slot));
            // The handlers learn from this tag which slot was pressed.
            ui::setTag(button, "", slot);
            screen.listenTo(button);
        }
        ui::setIcon(view, nameOfSlot("image_item_", slot), getItemIconPath(ITEMS[slot]));
        Widget* skill = ui::find(view, nameOfSlot("button_skill_", slot));
        // There may be fewer skills than slots. The picture of a free slot is hidden, and its icon
        // is not looked up.
        const bool isTaken = slot < std::ssize(battle.skills.slots);
        ui::show(skill, nameOfSlot("image_skill_", slot), isTaken);
        if (isTaken)
            ui::setIcon(skill, nameOfSlot("image_skill_", slot),
                getSkillIconPath(battle.skills.slots[slot].id, SkillKind::player));
    }
    // A tutorial begins with the panel of items. The value is stored before it is read in the next
    // line, so it also holds for later battles until the player switches.
    if (battle.isTutorial()) DataUtils::SetBoolForKey(SHOWS_SKILLS, false, Scope::player);
    showPanel(DataUtils::GetBoolForKey(SHOWS_SKILLS, true, Scope::player));
    showAutomatic();
}

// The flagship may be gone, which is recorded as a state of its own and greys out everything but
// the flight.
void SkillBar::follow() {
    const SkillManage& skills = battle.skills;
    const NRBasicShip* flagship = battle.flagship();
    Shown now = {.repairModules = skills.countOf(ITEM_REPAIR),
        .hasFlagship = flagship != nullptr,
        .isInCloseFight = flagship && flagship->m_bCloseCombat};
    for (size_t i = 0; i < skills.slots.size(); ++i) now.cooldowns[i] = skills.slots[i].secondsLeft();
    for (size_t i = 0; i < ITEMS.size(); ++i) now.items[i] = skills.countOf(ITEMS[i]);
    // The new snapshot is stored before the drawing, which reads it. A fresh bar has -1 repair
    // modules, so the first call does draw.
    if (std::exchange(shown, now) == now) return;
    for (int slot = 0; slot < std::ssize(skills.slots); ++slot) showSkill(slot);
    for (int slot = 0; slot < std::ssize(ITEMS); ++slot) showItem(slot);
}

void SkillBar::showSkill(int slot) {
    const SkillSlot& skill = battle.skills.slots[slot];
    const auto named = [slot](const char* start) { return nameOfSlot(start, slot); };
    // The test for the flagship comes first, since the next one reaches through her pointer. A
    // skill that needs guns is grey without cannons, and a repair without modules.
    const bool isUsable = shown.hasFlagship &&
                          !(skill.needsGuns() && battle.flagship()->guns.cannons.empty()) &&
                          !(skill.isRepair() && shown.repairModules == 0);
    Widget* button = ui::find(view, named("button_skill_"));
    ui::setLook(button, named("image_skill_"), lookOf(isUsable));
    ui::show(button, named("text_item_skill_lv_"), skill.isRepair());
    ui::setTextSizeAndOutline(button, named("text_item_skill_lv_"), shown.repairModules);
    // The cooldown has no part in isUsable: it lays a cover and the seconds left over the button,
    // and both vanish at 0.
    ui::show(button, {named("text_time_"), named("image_cd_")}, shown.cooldowns[slot] > 0);
    ui::setNumber(button, named("text_time_"), shown.cooldowns[slot]);
}

void SkillBar::showItem(int slot) {
    const bool isFlight = ITEMS[slot] == ITEM_FLIGHT;
    // The flight needs only its item: it stays usable without a flagship and in close combat,
    // where the other items do not.
    const bool isUsable = shown.items[slot] > 0 && (isFlight || (shown.hasFlagship && !shown.isInCloseFight));
    Widget* button = ui::find(view, isFlight ? "button_flee" : nameOfSlot("button_item_", slot));
    ui::setLook(button, nameOfSlot("image_item_", slot), lookOf(isUsable));
    ui::setTextSizeAndOutline(button, nameOfSlot("text_item_skill_lv_", slot), shown.items[slot]);
}

void SkillBar::skillButtonEvent(Widget& area) {
    // The battle decides whether the skill takes effect, whatever the look of the button. Of the
    // failures only the missing module is explained.
    const Use outcome = battle.skills.setSkillUsed(area.tag());
    if (outcome == Use::noneLeft)
        flashTip(ui::fill(ui::phrase("TIP_COMBAT_REPAIR_MODULE"), {{"[item]", getItemName(ITEM_REPAIR)}}));
    if (outcome != Use::done) return;
    // The slot is copied, so callUserskillids() can repeat this skill later. A refused press
    // returns before this and leaves the last one in place.
    const SkillSlot& skill = m_nPendingSkill = battle.skills.slots[area.tag()];
    if (skill.needsGuns()) audio().vplayButtonEffect(Sound::cannonLoading);
    if (skill.id == LINE_OF_BATTLE) audio().vplayButtonEffect(Sound::bugle);
}

void SkillBar::porpsButtonEvent(Widget& area) {
    // The button of the flight is recognised by its name, because the setup gives it no slot as
    // its tag.
    const BattleItem item = area.name() == "button_flee" ? ITEM_FLIGHT : ITEMS[area.tag()];
    switch (battle.skills.usedProps(item)) {
        case Use::notNow: return;
        case Use::inCloseFight:
            return UIInform::openViewAutoClose(screen, "TIP_BATTLE_FLAGSHIP_Bayonet_TEXT");
        case Use::noneLeft:
            audio().vplayButtonEffect(Sound::click);
            return flashTip(ui::phrase("TIP_FIGHT_NOT_PROP"));
        case Use::done:
            audio().vplayButtonEffect(Sound::itemUsed);
            return flashTip(getItemName(item) + " -1");
    }
}

void SkillBar::flashTip(const std::string& text) {
    Widget* label = ui::find(view, "label_tip");
    if (!label) return;
    ui::setText(label, "", text);
    ui::setOutline(label, "", 4);
    // A new tip breaks off the one still fading, so that two sequences do not work on the same
    // label. Each lasts 0.5 + 1 + 0.5 = 2 seconds.
    label->stopActions();
    label->run(act::sequence(act::fadeIn(0.5), act::wait(1), act::fadeOut(0.5)));
}

void SkillBar::showPanel(bool skills) {
    ui::show(view, "panel_skill", skills);
    ui::show(view, "panel_prop", !skills);
}

void SkillBar::switchSkillAndPorp() {
    // The stored value stands for what is on show, so the default must be the same as at the
    // setup, or the first press could change nothing.
    const bool skills = !DataUtils::GetBoolForKey(SHOWS_SKILLS, true, Scope::player);
    DataUtils::SetBoolForKey(SHOWS_SKILLS, skills, Scope::player);
    showPanel(skills);
}

void SkillBar::showAutomatic() {
    ui::setBright(view, "button_autobattle", battle.isAutomatic());
    ui::setPhrase(view, "button_autobattle/Text_1",
        battle.isAutomatic() ? "IDS_AUTO_BATTLE_START" : "IDS_AUTO_BATTLE_CLOSE");
}

void SkillBar::toggleAutomatic() {
    battle.setAutomatic(!battle.isAutomatic());
    // What is stored is the battle's own answer after the change, not the wish, and the button is
    // drawn from the same source.
    DataUtils::SetIntForKey(AUTOMATIC, battle.isAutomatic(), Scope::player);
    showAutomatic();
}

void SkillBar::callUserskillids() {
    battle.skills.usedSkills(m_nPendingSkill);
}

void SkillBar::useSkillEffect(int skillId, bool restore) {
    using namespace act;
    constexpr const char* FILE_NAME = "sailing/navrelUI_sailing_battlefield_skillfx.csb";
    // A skill announced while the last one is still on show replaces it and starts from the
    // beginning.
    screen.closeView(FILE_NAME);
    Widget* panel = ui::find(screen.openView(FILE_NAME), "panel_node");
    ui::setIcon(panel, "image_skill", getSkillIconPath(skillId, SkillKind::player));
    ui::setText(panel, "label_skill_name", getSkillName(skillId, SkillKind::player));

    // A function and not a shared action, since the ring and the icon each need one of their own.
    const auto fadeAtTheEnd = [] { return sequence(wait(1.8), fadeOut(0.2)); };
    const Ptr rise = together(scaleTo(0.5, 0.3), moveBy({0, DESIGN_SIZE.height / 2}, 0.3));
    const char* ring = restore ? "image_skillfx_light_restore" : "image_skillfx_light_atk";
    // The panel rises by half the screen's height at half size in 0.3 seconds, then grows to full
    // size in 0.5.
    ui::run(panel, "", sequence(ease(Curve::exponentialOut, rise), scaleTo(1, 0.5)));
    ui::show(panel, ring);
    ui::run(panel, ring, together(rotateBy(360, 2), fadeIn(0.9), fadeAtTheEnd()));
    ui::run(panel, "image_skill", fadeAtTheEnd());
    // The times add up to 0.3 + 0.2 + 1.3 + 0.2 = 2 seconds, as do 1.8 + 0.2 for the others. The
    // closing below relies on this, so a change to one needs the rest to follow.
    ui::run(panel, "image_skill_name_bg", sequence(wait(0.3), fadeIn(0.2), wait(1.3), fadeOut(0.2)));
    screen.closeView(FILE_NAME, 2);
}
