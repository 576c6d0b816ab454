/*
 * Shows the companions as cells beside a column about the chosen one, and carries an unlocking
 * from its button to the server's reply. show() keeps a copy of the status reply and tags each
 * cell with its index in it; from then on chosenIndex and chosen() decide what the column, the
 * enlarged card and the unlock button refer to. Choosing another cell redraws the column from that
 * copy and asks the server for nothing. A successful unlock changes nothing in the copy but
 * requests the status again, and the handbook passes that reply back to show().
 */
#include "ui/screens/handbook/companions_page.h"

#include "core/doors/story.h"
#include "core/doors/story_dialogues.h"
#include "data/legacy/shop_data.h"
#include "net/requests/companions.h"
#include "net/requests/tasks.h"
#include "ui/common/details/legend.h"
#include "ui/common/details/skill.h"
#include "ui/common/money/gold_payment.h"
#include "ui/common/notices/costs.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"
#include "wire/companions.h"
#include "wire/shared.h"

namespace handbook {

namespace {

constexpr int SKILLS_OF_A_KIND = 3;
constexpr int WITH_DIALOGUE = 1, WITH_CUT_SCENE = 2;  // the two companions whom the story introduces
constexpr const char* DESCRIPTION = "panel_description/label_content";

// Places count from 0 and the buttons' names from 1, so place 3 is button_equip_bg_4.
Widget* skillButton(Widget* view, int place) {
    return ui::find(view, "button_equip_bg_" + std::to_string(place + 1));
}

// Both kinds of skill share one row of six buttons: companion skills take places 0 to 2,
// specialties 3 to 5. Two specialties therefore fill button_equip_bg_4 and 5 and hide 6. Skills
// after the third of a kind are not shown.
void showSkills(
    UIBasicLayer& screen, std::span<wire::SkillDefine* const> skills, SkillKind kind, int ownerId) {
    const int firstPlace = kind == SkillKind::specialty ? SKILLS_OF_A_KIND : 0;
    for (int index = 0; index < SKILLS_OF_A_KIND; ++index) {
        Widget* button = skillButton(screen.getViewRoot(MAIN_VIEW), firstPlace + index);
        ui::show(button, "", size_t(index) < skills.size());
        if (size_t(index) >= skills.size()) continue;
        // The tap handler keeps its own copy of the skill, because the reply that the span points
        // into is replaced by the next show().
        const SKILL_DEFINE skill = {skills[index]->id, skills[index]->level, kind, ownerId};
        ui::setIcon(button, "", getSkillIconPath(skill.id, kind));
        ui::setTouchable(button, "", true);
        ui::onTap(button, "", [&screen, skill] { ui::flushSkillView(screen, skill, false); });
    }
}

}  // namespace

const ButtonTable<CompanionsPage> CompanionsPage::buttons = {
    {"image_comp_bg", &CompanionsPage::choose},
    {"image_companions", &CompanionsPage::enlargeCard},
    {"image_speed", &CompanionsPage::explain},
    {"image_atk", &CompanionsPage::explain},
    {"image_def", &CompanionsPage::explain},
    {"button_cancel", [](CompanionsPage& page) { page.screen.closeView(MISSING_ITEMS_VIEW); }},
};

const ReplyTable<CompanionsPage> CompanionsPage::replies = {
    onDone<wire::UnlockCompanyResult>(&CompanionsPage::unlocked, &CompanionsPage::unlockRefused),
};

CompanionsPage::CompanionsPage(UIBasicLayer& handbook) : CollectionPage(handbook) {
    use(buttons, replies);
}

// The index is checked on every call, since a newer reply may hold fewer companions than the one
// it was chosen from. The pointer leads into m_pCompanionsResult and must not be kept beyond the
// next show().
const wire::CompanionsStatus* CompanionsPage::chosen() const {
    const bool exists = m_pCompanionsResult && chosenIndex < m_pCompanionsResult->n_companions;
    return exists ? m_pCompanionsResult->companions[chosenIndex] : nullptr;
}

void CompanionsPage::show(const wire::GetCompanionsStatusResult& companions) {
    m_pCompanionsResult = wire::copy(companions);
    // These images have entries in the buttons table, so they have to be listened to before a tap
    // can reach enlargeCard() or explain().
    for (const char* image : {"image_companions", "image_speed", "image_atk", "image_def"})
        screen.listenTo(ui::find(view(), image));
    const std::vector<Widget*> cells = appendCells("panel_11", "image_comp_bg_", companions.n_companions);
    for (size_t index = 0; index < cells.size(); ++index) {
        // choose() reads this tag back as the index into the copied reply, so cells and companions
        // must stay in the same order.
        cells[index]->setTag(int(index));
        changeCompanionHeadImageStatus(cells[index], *companions.companions[index]);
    }
    // Each new reply moves the choice back to the first companion, also after an unlock. With an
    // empty reply there is no cell to choose and the column is not filled.
    if (!cells.empty()) choose(*cells.front());
}

void CompanionsPage::changeCompanionHeadImageStatus(Widget* cell, const wire::CompanionsStatus& companion) {
    // The state is the index here, so the entries must follow the order of COMPANIE_STATUES, and a
    // new state needs an entry of its own.
    constexpr const char* BADGES[] = {nullptr, LACKING_BADGE, READY_BADGE, "quest.png", nullptr};  // by state
    const COMPANIE_STATUES state = stateOf(companion);
    ui::show(cell, "image_comp", state != CS_UNKNOWN);
    ui::setIcon(cell, "image_comp", getCompanionHeadPath(protoIdOf(companion)));
    showBadge(cell, BADGES[state]);
}

void CompanionsPage::choose(Widget& cell) {
    chosenIndex = size_t(cell.tag());
    if (!chosen()) return;
    flushCompanionInfo(*chosen());
    changeSelectButtonState(&cell);
}

// The column is rebuilt in full for each choice: resetColumn() keeps the two fixed items and drops
// the section of the companion before. A companion without a define counts as unknown whatever its
// state, as showKnown() needs the define for its skills.
void CompanionsPage::flushCompanionInfo(const wire::CompanionsStatus& companion) {
    const int protoId = protoIdOf(companion);
    const COMPANIE_STATUES state = stateOf(companion);
    const bool isKnown = state != CS_UNKNOWN && companion.define;
    List* column = resetColumn("listview_summary", 2);
    ui::setText(view(), "label_item_name", tables().m_companions[protoId].name);
    ui::show(column, "image_companions", isKnown);
    ui::show(column, "image_companions_no", !isKnown);
    ui::show(view(), "button_unlock", state != CS_IN_TASK && state != CS_UNLOCKED);
    ui::setActive(view(), "button_unlock", true);
    if (!isKnown) return showUnknown(protoId);

    showKnown(*companion.define);
    if (state == CS_IN_TASK) return showTaskStatue(appendSection(column, "panel_quest"), companion);
    // What remains is known, neither in a task nor unlocked, and not the free one; only then are
    // there items to collect and clues to show.
    if (state == CS_UNLOCKED || protoId == FREE_COMPANION) return;
    Widget* clues = appendSection(column, "panel_storycluse");
    ui::setPhrase(clues, "text_title_storycluse", "TIP_COMMON_STORY_DEBRIS_TYPE");
    showStorycluse(clues, piecesOf(companion));
}

// The numbers, the description and the card come from the static table, and only the skills from
// the server's define.
void CompanionsPage::showKnown(const wire::CompanyDefine& define) {
    const COMPANION_INFO& row = tables().m_companions[define.protoId];
    ui::setNumber(view(), "label_atk_num", row.ap);
    ui::setNumber(view(), "label_defnum", row.dp);
    ui::setNumber(view(), "label_speed_num", row.hp);
    ui::setItemParagraph(view(), DESCRIPTION, row.desc);
    ui::setIcon(view(), "image_companions", getCompanionCardPath(define.protoId, false));
    showSkills(screen, {define.normalSkill, define.n_normalSkill}, SkillKind::companion, define.protoId);
    showSkills(screen, {define.specialSkill, define.n_specialSkill}, SkillKind::specialty, define.protoId);
}

// It undoes what showSkills() may have left behind: buttons hidden for want of a skill are shown
// again, and touch is turned off so that the skill of the companion before cannot be opened.
void CompanionsPage::showUnknown(int protoId) {
    for (int place = 0; place < 2 * SKILLS_OF_A_KIND; ++place) {
        Widget* button = skillButton(view(), place);
        ui::show(button, "");
        ui::setIcon(button, "", picture("skill_no.png"));
        ui::setTouchable(button, "", false);
    }
    for (const char* label : {"label_atk_num", "label_defnum", "label_speed_num"})
        ui::setText(view(), label, "???");
    const char* rumour = protoId == WITH_DIALOGUE    ? "TIP_PARTNER_1_1"
                         : protoId == WITH_CUT_SCENE ? "TIP_PARTNER_2_1"
                                                     : "";
    ui::setItemParagraph(view(), DESCRIPTION, ui::phrase(rumour));
}

void CompanionsPage::showTaskStatue(Widget* panel, const wire::CompanionsStatus& companion) {
    // The steps count from 0 and the titles from 1: companion 3 at step 2 takes
    // TIP_COMPANIONTASK_TITLE_3_3, while the fraction beside it is given the 2 unchanged.
    const std::string key = "TIP_COMPANIONTASK_TITLE_" + std::to_string(protoIdOf(companion)) + "_" +
                            std::to_string(int64_t(companion.currentTaskStep) + 1);
    ui::setText(panel, "text_schedule",
        ui::phrase(key) + " (" + ui::phrase("TIP_HANDBOOK_COMPANION_TASK_PROCESS") +
            ui::fraction(companion.currentTaskStep, companion.totalTaskSteps) + ")");
}

void CompanionsPage::enlargeCard(Widget& card) {
    if (chosen())
        openCompanionCard("image_companions", getCompanionCardPath(protoIdOf(*chosen()), false), card);
}

void CompanionsPage::explain(Widget& icon) {
    ui::flushImageDetail(screen, icon);
}

// The view of the missing items has an unlock button of its own.
void CompanionsPage::unlock() {
    if (!chosen()) return;
    const int protoId = protoIdOf(*chosen());
    if (unlocksWithItems(*chosen())) return request::unlockCompany(protoId, int(Payment::items), &screen);
    // Without enough items the first tap only opens the view of what is missing. A tap while that
    // view is open comes here again, finds it, and goes on to offer payment for the missing items.
    if (!screen.getView(MISSING_ITEMS_VIEW)) return openConfirmPayView(piecesOf(*chosen()));
    const int64_t cost = getUnclockNTicket(piecesOf(*chosen()));
    // The companion and the price are captured by value, so the confirmation pays for what it
    // displayed even if chosenIndex has changed by then.
    ui::flushNConfirmView(screen,
        {"TIP_HANDBOOK_USE_N_TICKET_TITLE", "TIP_HANDBOOK_USE_N_TICKET_CONTENT", cost},
        [this, protoId, cost] { payForMissingItems(protoId, cost); });
}

void CompanionsPage::openConfirmPayView(const Pieces& pieces) {
    showStorycluse(screen.openView(MISSING_ITEMS_VIEW), pieces);
}

void CompanionsPage::payForMissingItems(int protoId, int64_t cost) {
    if (ui::canPayGold(screen, cost)) request::unlockCompany(protoId, int(Payment::premiumCurrency), &screen);
}

void CompanionsPage::unlocked(const wire::UnlockCompanyResult& reply) {
    constexpr int FIRST_DIALOGUE = 1, CUT_SCENE = 1006, CUT_SCENE_MODE = 2;
    request::completeSecondaryTask(withoutLoading(&screen));  // the city hears the answer
    // An open view means to unlock() that the player has already seen the missing items. Left
    // open, it would make the next companion skip that step.
    screen.closeView(MISSING_ITEMS_VIEW);
    if (reply.companyProtoId == WITH_CUT_SCENE) doors::PlayDramaWithIndex(CUT_SCENE, CUT_SCENE_MODE);
    if (reply.companyProtoId == WITH_DIALOGUE) doors::onPartnerDialogMessage(FIRST_DIALOGUE);
    request::getCompanionsStatus(&screen);
}

// Only the unfinished task gets a message from here; for other codes this handler does nothing.
void CompanionsPage::unlockRefused(int code) {
    constexpr int TASK_UNFINISHED = 2;
    if (code == TASK_UNFINISHED) UIInform::openConfirmYes(screen, "TIP_UNLOCK_COMPANY_LAST_TASK_NOT_FINISH");
}

}  // namespace handbook
