/*
 * Folds three exploration buttons out of one and, the first time a player opens them, lays a
 * tutorial over them. toggle() opens or closes the row, choose() closes it and hands the chosen
 * kind to Exploration, which does the rest. While m_tutorialStep has a value, the same buttons and
 * the tutorial's own panels move between lessons instead. The tutorial holds the sea from toggle()
 * until endTutorial().
 */
#include "ui/screens/sailing/hud/explore_panel.h"

#include "core/doors/quest_book.h"
#include "data/data_utils.h"
#include "data/models/activity_event.h"
#include "data/static/records/sailing.h"
#include "ui/framework/views.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/sailing/exploration/windows.h"

namespace {

constexpr const char *PANEL = "panel_explore", *TUTORIAL = "panel_tutorial", *BUBBLE = "panel_chat_2";
constexpr const char *OPENS = "animation3", *CLOSES = "animation4", *TUTORIAL_BEGINS = "tutorial",
                     *TUTORIAL_ENDS = "animation5";
// A key in the player's stored settings, though it equals a button's name. Changing it, or the two
// values below, would lose what is already stored.
constexpr const char* TUTORIAL_KEY = "button_salvageAll";
constexpr int TUTORIAL_GIVEN = 1, TUTORIAL_DUE = 2;

// These are positions in LESSONS as well as steps of the tutorial, so both must keep the same
// order.
enum { SCOUT, SEARCH, SALVAGE };

struct Lesson {
    CONFIRM_INDEX_EXPLORE kind;
    const char* name;
    int guideId;  // in SDSailGuide
    float x;      // of the tutorial's panel
};

// The last number shifts the tutorial's panel further left with each step: 0, -133, -270.
constexpr Lesson LESSONS[] = {
    {CONFIRM_INDEX_EXPLORE::scout, "IDS_PROFICIENCY_SKILLNAME_SCOUT", 3, 0},
    {CONFIRM_INDEX_EXPLORE::search, "IDS_PROFICIENCY_SKILLNAME_SEARCH", 2, -133},
    {CONFIRM_INDEX_EXPLORE::salvage, "IDS_PROFICIENCY_SKILLNAME_SALVAGE", 1, -270},
};

}  // namespace

const ButtonTable<ExplorePanel> ExplorePanel::buttons = {
    {"button_explore_info", [](ExplorePanel&) { explainExploring(); }, Sound::none},
    {TUTORIAL, &ExplorePanel::nextLesson, Sound::none},
    {BUBBLE, &ExplorePanel::nextLesson, Sound::none},
    {"button_salvageAll", &ExplorePanel::toggle},
    {"button_salvage", [](ExplorePanel& self) { self.choose(SALVAGE); }},
    {"button_search", [](ExplorePanel& self) { self.choose(SEARCH); }},
    {"button_scout", [](ExplorePanel& self) { self.choose(SCOUT); }},
};

ExplorePanel::ExplorePanel(UISailHUD& hud, Exploration& exploration)
    : HudPart(hud), exploration(exploration), m_timeline(Timeline::of(ui::scenePath(HUD_VIEW))) {
    use(buttons);
    if (m_timeline) ui::run(root(), "", m_timeline);
    for (const char* name : {TUTORIAL, BUBBLE}) hud.listenTo(ui::find(root(), name));
}

void ExplorePanel::play(const char* animation) {
    if (m_timeline) m_timeline->play(animation, false);
}

void ExplorePanel::toggle() {
    // During a running race the row stays shut and a notice opens in its place.
    const ActivityEventData& race = ActivityEventData::getInstance();
    if (race.GetIsHavingEvent(ActivityEventData::SAIL_RACE) && race.isInEvent)
        return UIInform::openViewAutoClose(hud, "TIP_RACE_EXPLORE_TIPS");
    if (m_isOpen) return close();
    m_isOpen = true;
    ui::show(root(), PANEL);
    // A player with nothing stored counts as due. Others get the plain opening animation and no
    // hold.
    if (DataUtils::GetIntForKey(TUTORIAL_KEY, TUTORIAL_DUE, Scope::player) != TUTORIAL_DUE)
        return play(OPENS);
    // Stored before the first lesson appears, so a tutorial broken off halfway does not come back.
    DataUtils::SetIntForKey(TUTORIAL_KEY, TUTORIAL_GIVEN, Scope::player);
    held = sea.hold();
    UIManager::SendUIMessage(_UI_TASKNOTICE, "HideThis");  // it lies over the tutorial's veil
    ui::show(root(), TUTORIAL);
    showLesson(SCOUT);
    play(TUTORIAL_BEGINS);
}

void ExplorePanel::close() {
    // Clearing the flag and testing its old value in one step makes a second call do nothing, so
    // the closing animation plays once per opening.
    if (!std::exchange(m_isOpen, false)) return;
    play(CLOSES);
    ui::hide(root(), PANEL);
}

void ExplorePanel::choose(int step) {
    // No exploration begins during the tutorial. Search and salvage jump to their lessons, while
    // scout ends it.
    if (m_tutorialStep) return step == SCOUT ? endTutorial() : showLesson(step);
    close();
    exploration.begin(LESSONS[step].kind);
}

void ExplorePanel::showLesson(int step) {
    const Lesson& lesson = LESSONS[step];
    const SDSailGuide* guide = SDSailGuide::GetElementByIntId(lesson.guideId);
    m_tutorialStep = step;
    ui::setPosition(root(), TUTORIAL, {lesson.x, 0});
    ui::setPhrase(root(), "panel_chat_2/text_content_1", lesson.name);
    ui::setPhrase(root(), "panel_chat_2/text_content_2", guide ? guide->guide_description : "");
    ui::setPhrase(
        root(), "panel_chat_2/label_tap", step == SALVAGE ? "IDS_EXPLORE_TAP_LAST" : "IDS_EXPLORE_TAP_ON");
}

void ExplorePanel::nextLesson() {
    // Steps run 0, 1, 2, and a touch on the last one ends the tutorial. A touch after that finds
    // no step and is ignored.
    if (m_tutorialStep) *m_tutorialStep == SALVAGE ? endTutorial() : showLesson(*m_tutorialStep + 1);
}

void ExplorePanel::endTutorial() {
    m_tutorialStep.reset();
    ui::hide(root(), TUTORIAL);
    // The row closes first, because close() starts an animation on the same timeline and the
    // tutorial's ending has to be the last one asked for.
    close();
    play(TUTORIAL_ENDS);
    UIManager::SendUIMessage(_UI_TASKNOTICE, "ShowThis");
    held.reset();
}
