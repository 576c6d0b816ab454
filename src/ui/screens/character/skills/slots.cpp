/*
 * Fills the four slots from the server's reply and leads each change back through the server.
 * Tapping a slot notes its number and asks for candidates; the reply opens the choice view, where
 * a tap on a candidate makes it ready for the OK button. Filling and emptying use the same
 * request. After a success the slots are asked for again rather than altered here, so
 * m_selectedSkills is written only from that reply.
 */
#include "ui/screens/character/skills/slots.h"

#include "data/legacy/shop_data.h"
#include "data/models/reading.h"
#include "net/reply.h"
#include "net/requests/skills.h"
#include "ui/common/looks/skill_icons.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"
#include "ui/screens/character/page_tools.h"
#include "ui/screens/character/skills/page.h"
#include "wire/shared.h"
#include "wire/skills.h"

namespace {

constexpr const char* VIEW = "player/navrelUI_player_charactorskill.csb";
constexpr const char* CHOICE_VIEW = "player/navrelUI_player_charactorskill_slotchange.csb";
// NO_SKILL goes to the server in place of a skill id to empty a slot. It differs from the 0 in
// m_candidateId, which means that nothing has been chosen yet.
constexpr int SLOTS = 4, COLUMNS = 6, NO_SKILL = -1;

}  // namespace

const ButtonTable<SkillSlots> SkillSlots::buttons = {
    {"button_combar_skil", &SkillSlots::askForCandidates},
    {"button_uninstall", &SkillSlots::askToRemove},
    {"button_cancel", &SkillSlots::closeChoice},
    {"button_ok", [](SkillSlots& slots) { slots.putIntoSlot(slots.m_candidateId); }},
};

const ReplyTable<SkillSlots> SkillSlots::replies = {
    on<wire::GetSelectedPositiveSkillsResult>(&SkillSlots::slotsTold, {&SkillSlots::slotsRefused, Told{}}),
    on<wire::GetHeroPositiveSkillListResult>(&SkillSlots::openAddSkillView, "TIP_CENTER_SKILL_LIST_FAIL"),
    onDone<wire::SelectHeroPositiveSkillResult>(&SkillSlots::slotChanged, &SkillSlots::changeRefused),
};

SkillSlots::SkillSlots(UICenterCharactorSkill& page) : ScreenPart(page), page(page) {
    use(buttons, replies);
}

void SkillSlots::ask() {
    // The first request counts as an attempt. Were MOST_ATTEMPTS 3, the first two refusals would
    // each send another request, and the third would show the message.
    m_attempts = 1;
    request::getSelectedPositiveSkills(&screen);
}

void SkillSlots::slotsRefused(int code) {
    // These codes neither use up an attempt nor bring a message from here.
    if (isUnanswered(code)) return;
    if (m_attempts++ >= MOST_ATTEMPTS) return UIInform::openConfirmYes(screen, "TIP_CENTER_FLUSH_SKILL_FAIL");
    request::getSelectedPositiveSkills(&screen);
}

void SkillSlots::slotsTold(const wire::GetSelectedPositiveSkillsResult& reply) {
    // The reply replaces the whole map, so a slot that it does not mention becomes empty. If it
    // names a slot twice, emplace keeps the first entry.
    m_selectedSkills.clear();
    for (const wire::PositiveSkill& skill : wire::list(reply.skills, reply.n_skills))
        m_selectedSkills.emplace(skill.slotIndex, heroSkill(skill.id, skill.level));
    flushMainUIALLSkill();
    // This comes after the view is opened, because the page passes the total on to showPoints(),
    // which looks for its button in that view.
    page.setSkillPoints(reply.skillPoints);
}

void SkillSlots::flushMainUIALLSkill() {
    Widget* view = screen.openView(VIEW);
    for (int slot = 1; slot <= SLOTS; ++slot) {
        Widget* panel = ui::find(view, "panel_skill_" + std::to_string(slot));
        Widget* button = ui::find(panel, "button_combar_skil");
        const auto held = m_selectedSkills.find(slot);
        const bool isFilled = held != m_selectedSkills.end();
        // The tag carries the slot's number to askForCandidates(), which reads it when the button
        // is tapped.
        ui::setTag(button, "", slot);
        ui::show(button, "image_add", !isFilled);
        ui::show(panel, {"image_skill_name_bg", "text_item_skill_lv"}, isFilled);
        if (isFilled) {
            ui::showSkill(button, held->second);
            ui::setText(panel, "label_skillname", getSkillName(held->second.id, SkillKind::player));
        } else {
            ui::setIcon(button, "", ui::scenePath("login_ui/player_720/skill_initiative_bg.png"));
        }
    }
}

void SkillSlots::showPoints(int shown) {
    Widget* button = ui::find(screen.getViewRoot(VIEW), "button_skilltree");
    ui::setNumber(button, "text_skillnum", shown);
    // Whether the number and the mark are seen depends on the stored total, not on the number
    // shown. With 0 points, or -1 before the first reply, both stay hidden even if the tutorial's
    // number was passed in.
    ui::show(button, {"text_skillnum", "image_unread_1"}, page.skillPoints() >= 1);
}

void SkillSlots::askForCandidates(Widget& slot) {
    // The number is kept because the candidates, the OK button and the removal all come later and
    // refer to this slot.
    m_slotIndex = slot.tag();
    request::getHeroPositiveSkillList(&screen);
}

// The view comes with both of its places empty.
void SkillSlots::openAddSkillView(const wire::GetHeroPositiveSkillListResult& reply) {
    // Forgets the choice made at an earlier opening, so that no cell is marked as chosen and the
    // OK button waits for a tap.
    m_candidateId = 0;
    Widget* view = screen.openView(CHOICE_VIEW);
    const auto held = m_selectedSkills.find(m_slotIndex);
    ui::setActive(view, "button_ok", false);
    ui::setActive(view, "button_uninstall", held != m_selectedSkills.end());
    if (held != m_selectedSkills.end()) {
        ui::showSkill(ui::find(view, "current_equip_bg"), held->second);
        ui::explainSkill(screen, ui::find(view, "current_equip_bg"), held->second);
        ui::setText(view, "label_current_itemname", getSkillName(held->second.id, SkillKind::player));
    }

    const auto candidates = collect(reply.skills, reply.n_skills,
        [](const wire::SkillDefine& skill) { return heroSkill(skill.id, skill.level); });
    // The function holds its own copy of the candidates, since the table can call it again after
    // this method has returned and the reply is gone.
    const auto fill = [this, candidates](Widget* cell, int index) {
        // Names start again in each row of six: index 7 becomes image_items_2.
        cell->setName("image_items_" + std::to_string(index % COLUMNS + 1));
        showCandidate(cell, candidates[index]);
    };
    ui::show(view, "panel_no", candidates.empty());
    ui::fillTable(view, "listview_left", "image_items", int(candidates.size()), fill,
        {.columns = COLUMNS, .gap = 8, .bar = "image_pulldown_0"});
    ui::addListViewBar(view, "listview_p");
}

void SkillSlots::showCandidate(Widget* cell, const SKILL_DEFINE& skill) {
    ui::showSkill(cell, skill);
    ui::show(cell, "image_chosen", skill.id == m_candidateId);
    ui::onTap(cell, "button_equip_items", [this, skill] { updataSelectSkill(skill); });
}

// Only the choice view changes here. Nothing is sent until the OK button is pressed.
void SkillSlots::updataSelectSkill(const SKILL_DEFINE& skill) {
    m_candidateId = skill.id;
    Widget* view = screen.getViewRoot(CHOICE_VIEW);
    const SKILL_TREE& row = tables().m_skills[skill.id];
    ui::showSkill(ui::find(view, "select_equip_bg"), skill);
    ui::explainSkill(screen, ui::find(view, "select_equip_bg"), skill);
    ui::setText(view, "label_select_itemname", row.name);
    ui::setParagraph(view, "label_select_itemname_0", skills::describeCandidate(row, skill.level));
    ui::setActive(view, "button_ok", true);
    // Each cell compares its skill with m_candidateId when it is drawn, so a redraw moves the mark
    // from the former choice to this one.
    ui::refreshTable(view, "listview_left");
}

void SkillSlots::closeChoice() {
    screen.closeView(CHOICE_VIEW);
}

// m_slotIndex must still be that of the tapped slot, as the request names the slot as well as the
// skill.
void SkillSlots::putIntoSlot(int skillId) {
    request::selectHeroPositiveSkill(m_slotIndex, skillId, &screen);
}

void SkillSlots::askToRemove() {
    UIInform::openConfirmYesOrNO(
        screen, {"TIP_CENTER_SKILL_REMOVE", "TIP_CENTER_SKILL_REMOVE"}, [this] { putIntoSlot(NO_SKILL); });
}

void SkillSlots::slotChanged() {
    ask();
    closeChoice();
}

void SkillSlots::changeRefused(int code) {
    // The code alone tells which of the two changes failed, as both share one reply: 10 brings the
    // message about setting, 11 the one about removing.
    constexpr int FIRST_ABOUT_REMOVING = 11;
    if (isUnanswered(code)) return;
    UIInform::openConfirmYes(screen,
        code >= FIRST_ABOUT_REMOVING ? "TIP_CENTER_SKILL_REMOVE_FAIL" : "TIP_CENTER_SKILL_SETING_FAIL");
}
