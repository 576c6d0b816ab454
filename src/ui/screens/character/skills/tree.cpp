/*
 * Shows the skill trees and spends or resets points in them. Entering asks for the details, and
 * the reply replaces the hero's levels, opens the view and chooses the fight tree. Choosing a tree
 * or a branch updates m_tree and m_branch first, and openSkillTreeView() then draws the branch
 * they name. The unspent points belong to the page, so a new total goes there and comes back
 * through showPoints(). Levels are taken from the server's replies, never reckoned here.
 */
#include "ui/screens/character/skills/tree.h"

#include "core/doors/novice_story.h"
#include "data/global_config.h"
#include "data/legacy/shop_data.h"
#include "data/models/center_character.h"
#include "data/models/hero.h"
#include "net/analytics.h"
#include "net/protocol.h"
#include "net/requests/skills.h"
#include "ui/common/looks/skill_icons.h"
#include "ui/common/money/gold_payment.h"
#include "ui/common/notices/costs.h"
#include "ui/common/notices/help.h"
#include "ui/framework/layout.h"
#include "ui/screens/character/page_tools.h"
#include "ui/screens/character/skills/page.h"
#include "ui/screens/character/skills/upgrade_view.h"
#include "wire/shared.h"
#include "wire/skills.h"

using namespace skills;

namespace {

constexpr const char* VIEW = "player/navrelUI_player_charactorskill_tree.csb";
constexpr const char* UPGRADE_VIEW = "player/navrelUI_player_charactorskill_tree_viewskill.csb";
constexpr int TABS = 4;

std::string tabName(int branch) {
    return "button_skill" + std::to_string(branch + 1);
}

int resetFee() {
    return NRGlobalConfig::GetConfigValue("reset_skill_fee");
}

// Each of the tutorial's two hooks serves once.
bool isFirstInTutorial(bool& hasHappened) {
    // Outside the tutorial the && stops before the exchange, so the flag stays unused. Within it,
    // the first call finds false, sets the flag and returns true; later calls return false.
    return protocol().isNovice && !std::exchange(hasHappened, true);
}

// Goes down through the whole tree of nodes, since buttons may lie inside panels or other buttons.
// Only nodes whose names begin with button_ are changed.
void setButtonsTouch(Node& node, bool touchable) {
    for (const RefPtr<Node>& child : node.children()) {
        setButtonsTouch(*child, touchable);
        if (child->name().starts_with("button_")) ui::setTouchable(as<Widget>(child), "", touchable);
    }
}

void explainSkills(SkillTree& tree) {
    ui::flushInfoBtnView(tree.screen, "TIP_CENTER_SKILL_INFO_TITLE", "TIP_CENTER_SKILL_INFO_CONTENT");
}

}  // namespace

const ButtonTable<SkillTree> SkillTree::buttons = {
    {"button_skilltree", &SkillTree::enter},
    {"button_skill_back", &SkillTree::leave},
    {"button_skill_info", explainSkills},
    {"button_fight", &SkillTree::chooseFightTree},
    {"button_economic", &SkillTree::chooseEconomicTree},
    {"button_skill1", [](SkillTree& tree) { tree.chooseBranch(0); }},
    {"button_skill2", [](SkillTree& tree) { tree.chooseBranch(1); }},
    {"button_skill3", [](SkillTree& tree) { tree.chooseBranch(2); }},
    {"button_skill4", [](SkillTree& tree) { tree.chooseBranch(3); }},
    {"button_skill_image", &SkillTree::openUpgradeView},
    {"button_add", &SkillTree::addPoint},
    {"button_close", [](SkillTree& tree) { tree.screen.closeView(UPGRADE_VIEW); }},
    {"button_reset", &SkillTree::askToReset},
};

const ReplyTable<SkillTree> SkillTree::replies = {
    on<wire::GetSkillsDetailsResult>(&SkillTree::pushResultInMap, "TIP_CENTER_FLUSH_SKILL_FAIL"),
    on<wire::AddSkillPointResult>(&SkillTree::pointAdded, "TIP_CENTER_ADD_SKILL_POINT_FAIL"),
    onDone<wire::ResetSkillPointsResult>(&SkillTree::wasReset),
};

SkillTree::SkillTree(UICenterCharactorSkill& page) : ScreenPart(page), page(page) {
    use(buttons, replies);
}

Widget* SkillTree::view() const {
    return screen.getViewRoot(VIEW);
}

void SkillTree::enter() {
    constexpr int OPENED_THE_SKILL_TREE = 56;
    NRAnalyster::SendAnalyster(OPENED_THE_SKILL_TREE);
    request::getSkillsDetails(&screen);
}

void SkillTree::pushResultInMap(const wire::GetSkillsDetailsResult& reply) {
    m_freeResetTimes = reply.freeResetTimes;
    // Cleared first, so that skills missing from the reply, as after a reset, fall back to level
    // 0. Ids that the skill table does not know are left out.
    hero().cur_level.clear();
    for (const wire::SkillDefine& skill : wire::list(reply.skills, reply.n_skills))
        if (tables().m_skills.find(skill.id)) hero().cur_level[skill.id] = skill.level;

    Widget* opened = screen.openView(VIEW);
    // The view must be open by now, because the tabs, the branch and the points are all written
    // into it.
    chooseFightTree();
    page.updateMainUISkillPoint();
    // The view is tested first, so that a failed opening does not use up the tutorial's one chance
    // to lock the buttons.
    if (opened && isFirstInTutorial(CenterCharactorData::getInstance().hasGuideLockedTree))
        setButtonsTouch(*opened, false);
}

void SkillTree::leave() {
    screen.closeView(VIEW);
    // Asks the server for the slots again, which also brings a fresh total of points.
    page.openCenterSkill();
}

void SkillTree::changeMainButtonState(Tree tree) {
    m_tree = tree;
    TAB_CAPTIONS.choose(
        ui::find(view(), "panel_tabs"), tree == Tree::fight ? "button_fight" : "button_economic");
    const auto branches = branchesOf(tree);
    // The fight tree has four branches and the economic tree three, so the fourth tab and its
    // divider are hidden for the latter.
    ui::show(view(), {"button_skill4", "image_div_butter_5"}, std::ssize(branches) == TABS);
    for (int branch = 0; branch < std::ssize(branches); ++branch)
        ui::setPhrase(view(), tabName(branch), branches[branch].title);
    // A change of tree starts at its first branch, since the old index may not exist in the new
    // tree.
    changeMinorButtonState(0);
}

void SkillTree::changeMinorButtonState(int branch) {
    // Keeps the index within the tree: 3 stays 3 in the fight tree but becomes 2 in the economic
    // one.
    m_branch = std::min(branch, int(branchesOf(m_tree).size()) - 1);
    TAB_CAPTIONS.choose(ui::find(view(), SIDE_LIST), tabName(m_branch));
}

void SkillTree::chooseFightTree() {
    changeMainButtonState(Tree::fight);
    openSkillTreeView();
}

// The first time, the guided screen draws the branch.
void SkillTree::chooseEconomicTree() {
    changeMainButtonState(Tree::economic);
    // The tabs have already changed by now; only the drawing of the branch is left to whoever
    // hears the event.
    if (isFirstInTutorial(CenterCharactorData::getInstance().hasGuideShownEconomicTree))
        return NREventManager::PushEvent(EVT_GUIDE_ECONOMIC_SKILL_CLICKED);
    openSkillTreeView();
}

void SkillTree::chooseBranch(int branch) {
    changeMinorButtonState(branch);
    openSkillTreeView();
}

// In the wide layout the positions bear the number of their row, and the third row is one position alone.
void SkillTree::openSkillTreeView() {
    constexpr const char *WIDE = "panel_skilltree_flghting", *PAIRS = "panel_skilltree_ecinimic";
    const Branch& branch = branchesOf(m_tree)[m_branch];
    ui::setPhrase(view(), "label_title_11", branch.title);
    ui::show(view(), WIDE, branch.fansOut());
    ui::show(view(), PAIRS, !branch.fansOut());
    Widget* layout = ui::find(view(), branch.fansOut() ? WIDE : PAIRS);

    for (int index = 0; index < std::ssize(branch.rows); ++index) {
        const auto& ids = branch.rows[index];
        // The second row's root is panel_skill_2 in the wide layout, and its third derived skill
        // is panel_skill_2_3. In the layout of pairs every row uses 1, so the same names recur
        // within different row panels.
        const std::string number = std::to_string(index + 1), mark = branch.fansOut() ? number : "1";
        Widget* row = ui::find(layout, "panel_skilltree_" + number);
        // Where a row has no panel of its own, its root is sought directly in the layout, and the
        // next line shows or hides the root instead of the row.
        Widget* root = ui::find(row ? row : layout, "panel_skill_" + mark);
        ui::show(row ? row : root, "", ids[0] != 0);
        if (ids[0] != 0) showPosition(root, nullptr, ids[0]);
        for (int place = 1; place < std::ssize(ids) && ids[place] != 0; ++place) {
            const std::string derived = mark + "_" + std::to_string(place);
            // Rows marked 1 have a single derived skill and so one link, button_line_1. The others
            // have a link for each skill, such as button_line_2_3.
            showPosition(ui::find(row, "panel_skill_" + derived),
                ui::find(row, "button_line_" + (mark == "1" ? mark : derived)), ids[place]);
        }
    }
}

void SkillTree::showPosition(Widget* position, Widget* link, int skillId) const {
    const SKILL_TREE& skill = tables().m_skills[skillId];
    // A root comes without a link, so only the hero's level can lock it. A derived skill is also
    // locked until its base skill has the required level.
    const bool isLocked = lacksHeroLevel(skill) || (link && lacksBaseSkill(skill));
    Widget* icon = ui::find(position, "button_skill_image");
    ui::showSkill(icon, heroSkill(skillId, levelOf(skillId)));
    // The tag takes the skill's id to openUpgradeView(), so that one handler serves every icon.
    ui::setTag(icon, "", skillId);
    ui::setText(position, "label_skillname", skill.name);
    ui::show(icon, "image_lock", isLocked);
    ui::show(icon, "text_item_skill_lv", !isLocked);
    ui::setBright(link, "", !isLocked);
}

void SkillTree::showPoints(int shown) {
    // Judged by the page's stored total, since the number passed in may be the tutorial's.
    const bool canReset = !hasSpentNothing(page.skillPoints());
    ui::setBright(view(), "button_reset", canReset);
    ui::setLook(view(), "image_n", canReset ? Look::normal : Look::grey);
    ui::setPhrase(view(), "label_change",
        canReset && m_freeResetTimes >= 1 ? "TIP_CENTER_RESET_SKILL_FREE_BTN" : "TIP_CENTER_RESET_SKILL_BTN",
        {{"%d", m_freeResetTimes}});
    ui::setNumber(view(), "label_combat_0", shown);
    // Done after the number is set, as its width counts in placing the three side by side.
    ui::LayoutFormat(view(), {"label_combat", "image_skill", "label_combat_0"}, ui::ICON_GAP);
}

void SkillTree::openUpgradeView(Widget& icon) {
    showUpgrade(screen.openView(UPGRADE_VIEW), icon.tag(), page.skillPoints());
}

void SkillTree::addPoint(Widget& button) {
    // The button's tag must hold the skill's id. A known obstacle is told at once and no request
    // is sent.
    if (const char* reason = whyNoUpgrade(tables().m_skills[button.tag()]))
        return UIInform::openConfirmYes(screen, reason);
    request::addSkillPoint(button.tag(), 1, &screen);
}

void SkillTree::pointAdded(const wire::AddSkillPointResult& reply) {
    UIInform::openViewAutoClose(screen, "TIP_CENTER_ADD_SKILL_POINT_SUCCESS");
    screen.closeView(UPGRADE_VIEW);
    // The new level must be stored before the branch is redrawn. The whole branch is drawn again
    // because this level may unlock the skills that build on it.
    hero().cur_level[reply.skillId] = reply.skillLv;
    page.setSkillPoints(reply.remainSkillPoints);
    openSkillTreeView();
}

void SkillTree::askToReset() {
    if (hasSpentNothing(page.skillPoints()))
        return UIInform::openConfirmYes(screen, "TIP_CENTER_SKILL_NOT_RESET");
    const bool isFree = m_freeResetTimes >= 1;
    // The confirmation has no sound of its own, because reset() picks one by whether the hero can
    // pay.
    ui::flushNConfirmView(screen,
        {"TIP_CENTER_RESET_SKILL_TITLE",
            isFree ? "TIP_CENTER_RESET_SKILL_FREE_CONTENT" : "TIP_CENTER_RESET_SKILL_CONTENT",
            isFree ? 0 : resetFee(), Sound::none},
        [this] { reset(); });
}

void SkillTree::reset() {
    // Gold is compared with the fee only when no free reset is left. If it falls short, the gold
    // store is offered and nothing is sent.
    const bool canPay = m_freeResetTimes >= 1 || hero().golds() >= resetFee();
    audio().vplayButtonEffect(canPay ? Sound::coins : Sound::click);
    if (canPay) return request::resetSkillPoints(&screen);
    ui::offerGoldStore(screen, resetFee());
}

void SkillTree::wasReset(const wire::ResetSkillPointsResult& reply) {
    UIInform::openViewAutoClose(screen, "TIP_CENTER_RESET_SKILL_POINTS_SUCCESS");
    // Set before the total is passed on, because that redraws the reset button, whose caption uses
    // this number.
    m_freeResetTimes = reply.freeResetTimes;
    page.setSkillPoints(reply.totalPoints);
    // The reply has no levels, and those in cur_level are still the old ones. The details bring
    // the new ones and open the fight tree again at its first branch.
    request::getSkillsDetails(&screen);
}
