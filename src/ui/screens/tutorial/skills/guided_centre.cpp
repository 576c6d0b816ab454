/*
 * Runs the skill lesson over the real character pages. The frame holds the tabs, and one panel at
 * a time, the character sheet or the bag, is added beneath it as a child. Replies to what the
 * pages ask arrive here too: the one about the hero starts the lesson, those about the slots and
 * the tree move it past its waiting steps, and the one to the final report leaves the screen.
 * Handlers find steps by name, so a step renamed in the lesson must be renamed in them as well.
 */
#include "ui/screens/tutorial/skills/guided_centre.h"

#include "core/doors/novice_story.h"
#include "data/data_utils.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "net/analytics.h"
#include "net/reply.h"
#include "net/requests/tasks.h"
#include "ui/common/progress/level_gauge.h"
#include "ui/framework/layout.h"
#include "ui/framework/levels.h"
#include "ui/framework/numbers.h"
#include "ui/framework/texts.h"
#include "ui/framework/thing_cells.h"
#include "ui/scenes/places.h"
#include "ui/scenes/scene.h"
#include "ui/screens/character/bag/bag.h"
#include "ui/screens/character/character_panel.h"
#include "ui/screens/character/page_tools.h"
#include "ui/screens/character/skills/page.h"
#include "ui/screens/tutorial/progress.h"
#include "wire/hero.h"
#include "wire/skills.h"
#include "wire/tasks.h"

namespace {

constexpr const char* CENTRE_FRAME = "player/navrelUI_player.csb";
constexpr const char* PAGE_LIST = "player/navrelUI_player_charactor.csb";
constexpr const char* SKILL_SLOTS = "player/navrelUI_player_charactorskill.csb";
constexpr const char* SKILL_TREES = "player/navrelUI_player_charactorskill_tree.csb";
constexpr const char* STATISTICS = "player/navrelUI_player_charactorstastics.csb";
constexpr int STORY_OF_POINTS = 16, STORY_OF_THE_TREE = 17;
constexpr int LEVEL_IN_THE_TREE = 3, POINTS_IN_THE_TREE = 2;

Prompt treeHint(const char* path, const char* key, ui::TextHint look) {
    return Prompt::hint({SKILL_TREES, path}, key, look);
}

// The gauge is looked up inside the head picture and the fraction in the whole view. The fraction
// sets the hero's full total against the next level's total, not the progress within the present
// level.
void showLevel(Widget* view, const LevelLadder& levels, int64_t total, int level, const char* gauge,
    const char* fraction) {
    constexpr float FULL_GAUGE = 178;
    ui::fillLevelGauge(
        ui::find(ui::find(view, "image_head_player_bg"), gauge), FULL_GAUGE, levels, total, level);
    ui::setFraction(view, fraction, total, levels.totalOfNext(level));
}

const Place guidedSkillsPlace(SCENE_TAG::guidedSkills, &UIGuideCenterCharactorSkill::createCenter);

}  // namespace

// A hand on a button that makes a page ask the server is followed by a waiting step, which a reply
// ends: success goes on, a refusal jumps back to the hand so that the player can tap again. The
// statistics are closed when the first wait begins. The last two steps form a loop: after 2
// seconds the pause runs "leave" again, until a reply takes the player out.
const Lesson<UIGuideCenterCharactorSkill> UIGuideCenterCharactorSkill::lesson = {
    {.name = "open skills", .prompt = Prompt::centredHand({PAGE_LIST, "button_main_skill"}, 0)},
    {.name = "await skills",
        .prepare = [](Centre& centre) { centre.closeView(STATISTICS); },
        .prompt = Prompt::wait()},
    {.prompt = Prompt::story(STORY_OF_POINTS)},
    {.name = "open tree",
        .prepare = &Centre::prepareSkillPage,
        .prompt = Prompt::hand({SKILL_SLOTS, "button_skilltree"}, 0)},
    {.name = "await tree", .prompt = Prompt::wait()},
    {.prompt = treeHint("button_fight", "IDS_NEWGUIDE_SKILL_TREE_FIGHT", {ui::Bubble::belowLeft})},
    {.prompt = treeHint("panel_skilltree_flghting/panel_skill_1/button_skill_image",
         "IDS_NEWGUIDE_SKILL_TREE_FIGHT_ARTILLERY", {ui::Bubble::belowLeft, ui::Highlight::spot})},
    {.prompt = treeHint("button_economic", "IDS_NEWGUIDE_SKILL_TREE_TRADE", {ui::Bubble::belowRight})},
    {.prompt = Prompt::hand({SKILL_TREES, "button_economic"}, 0)},
    {.prompt = treeHint("panel_skilltree_ecinimic/panel_skill_1/button_skill_image",
         "IDS_NEWGUIDE_SKILL_TREE_TRADE_TAX", {ui::Bubble::belowLeft, ui::Highlight::spot})},
    {.prompt = Prompt::story(STORY_OF_THE_TREE)},
    {.prompt = Prompt::aide("IDS_NEWGUIDE_CENTER_END")},
    {.prompt = Prompt::hand({SKILL_TREES, "button_skill_back"}, 0)},
    {.name = "leave", .prompt = Prompt::hand({CENTRE_FRAME, "button_back"})},
    // Without an answer the player may try again.
    {.prompt = Prompt::pause(2), .answered = [](Centre& centre) { centre.runStep("leave"); }},
};

const ButtonTable<UIGuideCenterCharactorSkill> UIGuideCenterCharactorSkill::buttons = {
    {"button_back", &Centre::reportEnd},
    {"button_role", [](Centre& centre) { centre.scrollToView(false); }},
    {"button_items", [](Centre& centre) { centre.scrollToView(true); }},
    {"button_", &Centre::distributeEvent, Sound::none},
};

// The pages ask, and tell the player of a refusal.
const ReplyTable<UIGuideCenterCharactorSkill> UIGuideCenterCharactorSkill::replies = {
    onAny<wire::GetPersonalInfoResult>(&Centre::begin, &Centre::begin),
    onAny<wire::GetSelectedPositiveSkillsResult>(&Centre::slotsTold, &Centre::slotsRefused),
    onAny<wire::GetSkillsDetailsResult>(&Centre::treeTold, &Centre::treeRefused),
    on<wire::SetMainTaskStatusResult>(&Centre::endReported, &Centre::endRefused),
};

const EventTable<UIGuideCenterCharactorSkill> UIGuideCenterCharactorSkill::events = {
    {EVT_GUIDE_ECONOMIC_SKILL_CLICKED, &Centre::clickSkillEconomic},
};

bool UIGuideCenterCharactorSkill::init() {
    setUIType(UI_VIEW_TYPE::characterCentre);
    sceneDialog = SceneDialogFile::readJsonFile(SceneDialogFile::findJsonFile(confirmCityJson()));
    return true;
}

void UIGuideCenterCharactorSkill::onEnter() {
    GuidedScreen::onEnter();
    // The tables are in use before the first panel is added, since the reply that starts the
    // lesson comes through them.
    use(buttons, replies, events);
    NRScene::SetSceneRootRefNode(this);
    openView(CENTRE_FRAME);
    scrollToView(false);
}

void UIGuideCenterCharactorSkill::onExit() {
    NRScene::UnSetSceneRootRefNode(this, false);
    GuidedScreen::onExit();
}

// Null while the bag is the chosen tab; begin relies on that to hold the lesson back.
UICenterCharactor* UIGuideCenterCharactorSkill::charactorPanel() const {
    return as<UICenterCharactor>(m_panel.get());
}

// Null unless the character panel is open at its skill page, so callers must test it.
UICenterCharactorSkill* UIGuideCenterCharactorSkill::skillPage() const {
    return charactorPanel() ? as<UICenterCharactorSkill>(charactorPanel()->page()) : nullptr;
}

// Panels are replaced, not hidden: the old one and its window pages go before the new one is made,
// and nothing the player did in them is kept here.
void UIGuideCenterCharactorSkill::scrollToView(bool toBag) {
    if (m_panel) m_panel->remove();
    UICenterCharactor::closeWindowPages();
    TAB_CAPTIONS.choose(
        ui::find(getViewRoot(CENTRE_FRAME), "panel_tabs"), toBag ? "button_items" : "button_role");
    // m_panel is a weak pointer, so this reference keeps the new panel alive until add makes it a
    // child.
    const RefPtr<UIBasicLayer> panel = toBag ? RefPtr<UIBasicLayer>(UICenterItem::createItem())
                                             : RefPtr<UIBasicLayer>(UICenterCharactor::createCharactor());
    m_panel = panel;
    add(panel, Level::page);
}

// To the page whose button it is.
void UIGuideCenterCharactorSkill::distributeEvent(Widget& touched) {
    // Climbs from the touched widget to the nearest layer above it. If that is this screen, the
    // button belongs to the frame and nothing is sent on, which keeps the touch from coming back
    // here in a circle.
    Node* holder = touched.parent();
    while (holder && !as<UIBasicLayer>(holder)) holder = holder->parent();
    if (holder && holder != this) as<UIBasicLayer>(holder)->menuCall_func(touched);
}

// Nothing that the lesson shows comes from the server, so it begins whatever that has answered.
void UIGuideCenterCharactorSkill::begin() {
    // The reply may come more than once, and both success and refusal lead here; a step of 0 or
    // more means that the lesson is already running. If the bag is open, nothing starts, and a
    // later reply can still begin it.
    if (guideStep() >= 0 || !charactorPanel()) return;
    initGuideInfo();
    follow(lesson);
}

void UIGuideCenterCharactorSkill::initGuideInfo() {
    const int level = hero().expLevel(), fameLevel = hero().fameLevel();
    Widget* view = openView(STATISTICS, Level::bar);
    Widget* head = ui::find(view, "image_head_player_bg");
    ui::setPortrait(head, "image_head", hero().icon);
    ui::setNumber(head, "label_lv", level);
    ui::setNumber(head, "label_lv_r", fameLevel);
    ui::setText(view, "label_name", ui::literally(hero().heroName));
    ui::shrinkToWidth(view, "label_name");
    ui::setOutline(view, "label_name", 6);
    ui::setFlag(view, "image_country", hero().nation);
    ui::hide(view, "panel_wanted");

    Widget* sheet = ui::find(view, "panel_stastics");
    showLevel(view, EXP_LEVELS, hero().exp(), level, "panel_exp", "label_exp_num");
    showLevel(view, FAME_LEVELS, hero().fame(), fameLevel, "panel_reputation", "label_reputation_num");
    ui::setLevel(sheet, "panel_exp/label_lv", level);
    ui::setLevel(sheet, "panel_reputation/label_lv_r", fameLevel);
    // The icons are placed by their number's label, so this comes after showLevel has written the
    // number, and the two for the purse come after showPurse.
    ui::placeBefore(sheet, "image_reputation", "label_reputation_num", 20);
    ui::setPhrase(sheet, "panel_title/text_titlename", "IDS_TITLE_NO");
    tutorial::showPurse(sheet);
    ui::hide(view, {"panel_bank", "panel_daily_expenses", "panel_bussiness_license", "panel_guild",
                       "panel_time", "image_personal_friendliness"});
    ui::placeBefore(sheet, "image_silver_2", "label_silver_num");
    ui::placeBefore(sheet, "panel_gold/image_silver_1", "label_gold_num");
}

// Lifts the experience shown to at least that of level 3 and leaves the fame alone; a hero who has
// more keeps it. Because it takes the larger value, the step can run again after a refused tree
// without raising anything further. The page gets its 2 points only if it is open.
void UIGuideCenterCharactorSkill::prepareSkillPage() {
    const int64_t leastExp = DataUtils::GetLevelExp(LEVEL_IN_THE_TREE);
    hero().setNovicesProgress(std::max(hero().exp(), leastExp), hero().fame());
    if (UICenterCharactorSkill* page = skillPage()) page->setSkillPoints(POINTS_IN_THE_TREE);
}

void UIGuideCenterCharactorSkill::clickSkillEconomic() {
    openSkillTreeView();
}

// The levels are coloured as for one who has no points.
void UIGuideCenterCharactorSkill::openSkillTreeView() {
    UICenterCharactorSkill* page = skillPage();
    if (!page) return;
    // The page opens its tree first, because the recolouring below works on the widgets of that
    // view.
    page->openSkillTreeView();
    Widget* branch = ui::find(page->getViewRoot(SKILL_TREES), "panel_skilltree_ecinimic");
    for (const char* name : {"panel_skilltree_1", "panel_skilltree_2", "panel_skilltree_3"}) {
        Widget* row = ui::find(branch, name);
        ui::setColour(row, "panel_skill_1/text_item_skill_lv", {255, 255, 255});
        Widget* derived = ui::find(row, "panel_skill_1_1/button_skill_image");
        if (!derived) continue;
        // The button's tag is the index of its skill, which leads to the skill it builds on. If
        // that base has 1 or more points per level, the derived skill's level is red, otherwise
        // white; the row's first skill is white in either case.
        const SKILL_TREE& base = tables().m_skills[tables().m_skills[derived->tag()].base_skill_id];
        ui::setColour(derived, "text_item_skill_lv",
            base.points_per_level >= 1 ? Colour{183, 28, 28} : Colour{255, 255, 255});
    }
}

// Acts only during its own wait, so the same reply at another moment does not push the lesson
// forward. The three handlers after it keep the same rule.
void UIGuideCenterCharactorSkill::slotsTold() {
    if (isAt("await skills")) guide();
}

void UIGuideCenterCharactorSkill::slotsRefused() {
    if (isAt("await skills")) runStep("open skills");
}

void UIGuideCenterCharactorSkill::treeTold() {
    if (isAt("await tree")) guide();
}

void UIGuideCenterCharactorSkill::treeRefused() {
    if (isAt("await tree")) runStep("open tree");
}

// Back can be pressed repeatedly while the report is unanswered. Each press sends the report
// again, but the exchange lets the tracking through on the first alone.
void UIGuideCenterCharactorSkill::reportEnd() {
    constexpr int TRACK_TUTORIAL_OVER = 57;
    if (!std::exchange(m_backPressed, true)) NRAnalyster::SendAnalyster(TRACK_TUTORIAL_OVER);
    request::setMainTaskStatus("", tutorial::SKILLS_SHOWN, silently(this));
}

void UIGuideCenterCharactorSkill::endReported() {
    tutorial::setStage(tutorial::Stage::finished);
    button_callBack();
}

// A code that is no refusal changes nothing, and the lesson's closing loop offers the button
// again. After a refusal the report is sent once more, with null in place of this screen, and the
// player leaves without waiting for its answer.
void UIGuideCenterCharactorSkill::endRefused(int code) {
    if (!isRefusal(code)) return;
    request::setMainTaskStatus("", tutorial::SKILLS_SHOWN, insistently(nullptr));
    endReported();
}

void UIGuideCenterCharactorSkill::openAsideLayer(std::vector<std::string> lines) {
    // The aside is a member, so the function that captures this screen does not outlive it.
    aside.openAsideLayer(std::move(lines), [this] { guide(); });
}
