/*
 * Runs the explanations of a battle as chains of touches, timers and events. In the tutorial,
 * events open the first hints, and each touch on the bubble takes the step stored in its tag, with
 * the aide's dialog and the choice of an enemy as links between the steps. Otherwise two panels
 * follow each other once per player, and closing the second starts the battle. The flight warning
 * is separate: it is checked again and again from outside until it has played once.
 */
#include "ui/screens/battle/guides.h"

#include "core/doors/novice_story.h"
#include "data/data_utils.h"
#include "net/analytics.h"
#include "ui/framework/guide_hints.h"
#include "ui/screens/battle/field_view.h"
#include "wire/battle.h"

namespace {

constexpr Stretch AUTOMATIC_COMES = {100, 128}, AUTOMATIC_GOES = {130, 148};
constexpr Stretch FLIGHT_COMES = {50, 78}, FLIGHT_GOES = {80, 97}, FLIGHT_WARNING = {150, 295};
constexpr const char *AUTOMATIC_GUIDE = "panel_tutorial_autobattle", *FLIGHT_GUIDE = "panel_tutorial_flee";
// Seconds from the start of a closing stretch until its panel is hidden. The wait does not ask the
// timeline whether it has ended, so a longer stretch needs a longer wait.
constexpr double GUIDE_GOES_IN = 0.5;
constexpr int STORY_BEFORE_THE_FIGHT = 11, TRACK_ENEMY_CHOSEN = 64;

// The tutorial's bubble carries the number of the step that a touch on it takes. The aide starts the battle
// after the first six, and the choice of an enemy leads on to the rest.
constexpr int FIRST_STEP = 1, AIDES_STEP = 7, STEP_AFTER_THE_CHOICE = 8, LAST_STEP = 14;

using enum ui::Bubble;

// One bubble of the tutorial. The widget is a path below the battle's view. The numbers must run
// on without gaps except at AIDES_STEP, since each bubble is tagged with its own number plus one.
constexpr struct Step {
    int number;
    const char *widget, *text;
    ui::Bubble bubble;
    ui::Highlight highlight = ui::Highlight::frame;
} STEPS[] = {
    {1, "image_time_bg", "IDS_NEWGUIDE_BATTLE_SEA_TIME_LEFT", belowLeft},
    {2, "panel_info_1/image_moral_left", "IDS_NEWGUIDE_BATTLE_SEA_MORALE", belowLeft},
    {3, "image_strategy_bg", "IDS_NEWGUIDE_BATTLE_SEA_STRATEGY", aboveLeft},
    {4, "button_atk", "IDS_NEWGUIDE_BATTLE_SEA_STRATEGY_ATTACK", aboveLeft},
    {5, "button_guard", "IDS_NEWGUIDE_BATTLE_SEA_STRATEGY_DEFEND", aboveLeft},
    {6, "button_snipe", "IDS_NEWGUIDE_BATTLE_SEA_STRATEGY_FOCUS", aboveLeft},
    {8, "button_pop_switch", "IDS_NEWGUIDE_BATTLE_SEA_CHOSE_CHANGE", aboveRight},
    {9, "button_item_area_1", "IDS_NEWGUIDE_BATTLE_SEA_CHOSE_LEFT_UP", aboveRight, ui::Highlight::spot},
    {10, "button_item_area_3", "IDS_NEWGUIDE_BATTLE_SEA_CHOSE_LEFT_DOWN", aboveRight, ui::Highlight::spot},
    {11, "button_item_area_4", "IDS_NEWGUIDE_BATTLE_SEA_CHOSE_RIGHT_DOWN", aboveRight, ui::Highlight::spot},
    {12, "button_flee", "IDS_NEWGUIDE_BATTLE_FLEE", belowRight, ui::Highlight::spot},
    {13, "button_autobattle", "IDS_NEWGUIDE_BATTLE_ATUO_BATTLE", aboveRight, ui::Highlight::spot},
};

// The bubble reaches towards the middle of the screen.
ui::Bubble bubbleAt(Point point) {
    // An offset of (200, 100) from the centre gives belowRight, and (-200, -100) gives aboveLeft.
    // A point exactly on either axis has no clear side and gives none.
    const Point off = point - DESIGN_SIZE.centre();
    if (off.x == 0 || off.y == 0) return none;
    return off.y > 0 ? (off.x < 0 ? belowLeft : belowRight) : (off.x < 0 ? aboveLeft : aboveRight);
}

}  // namespace

void playNoviceStory(UIBasicLayer& hud, int step) {
    hud.add(doors::createNovice(hud, step), Level::guide);
}

// Both panels of the first real battle name their button "panel_btn_gotit", so one entry serves
// the two and gotIt tells them apart.
const ButtonTable<BattleGuides> BattleGuides::buttons = {
    {"panel_btn_gotit", &BattleGuides::gotIt},
    {"panel_ui_tip", &BattleGuides::nextStep},
    {"panel_adjutant_dialog", &BattleGuides::aideHasSpoken},
};

const EventTable<BattleGuides> BattleGuides::events = {
    {EVT_GUIDE_BATTLE_STEP, &BattleGuides::WarGuide},
    {EVT_GUIDE_ENEMY_SHIP_HINT, &BattleGuides::WarGuideClickEnemyShipHint},
    {EVT_GUIDE_ENEMY_SHIP_CLICKED, &BattleGuides::WarGuideClickEnemyShip},
};

BattleGuides::BattleGuides(UIBasicLayer& hud, Widget* view, NavalBattle& battle, const BattleCamera& camera)
    : ScreenPart(hud), view(view), battle(battle), camera(camera) {
    use(buttons, events);
}

// After true the caller must leave the start to the guides: PlayGuideEnd or aideHasSpoken does it.
// The tutorial returns before the key is touched, so the panels are still due in the next ordinary
// battle.
bool BattleGuides::introduce() {
    constexpr const char* IS_DUE = "GUIDE_FLEE_OR_AUTO_BATTLE";
    if (battle.isTutorial()) {
        playNoviceStory(screen, STORY_BEFORE_THE_FIGHT);
        return true;
    }
    if (DataUtils::GetIntForKey(IS_DUE, 1, Scope::player) != 1) return false;
    // Cleared before the panels are shown, so they do not come again even if the player leaves
    // halfway. A missing key counts as 1, that is, as due.
    DataUtils::SetIntForKey(IS_DUE, 0, Scope::player);
    PlayShowGuideAutoBattle();
    return true;
}

void BattleGuides::PlayShowGuideAutoBattle() {
    ui::show(view, AUTOMATIC_GUIDE);
    // The button is looked up inside its own panel, because the other panel has one of the same
    // name.
    screen.listenTo(ui::find(ui::find(view, AUTOMATIC_GUIDE), "panel_btn_gotit"));
    playStretch(view, AUTOMATIC_COMES);
}

void BattleGuides::gotIt(Widget& button) {
    const bool isFirst = &button == ui::find(ui::find(view, AUTOMATIC_GUIDE), "panel_btn_gotit");
    // A second tap while the panel is leaving would play the stretch again and ask for the next
    // step twice.
    button.setTouchable(false);
    isFirst ? PlayHideGuideAutoBattle() : PlayHideGuideFlee();
}

void BattleGuides::PlayHideGuideAutoBattle() {
    playStretch(view, AUTOMATIC_GOES);
    screen.after("guide", GUIDE_GOES_IN, [this] { PlayGuideAutoBattleEnd(); });
}

void BattleGuides::PlayGuideAutoBattleEnd() {
    ui::hide(view, AUTOMATIC_GUIDE);
    PlayShowGuideFlee();
}

void BattleGuides::PlayShowGuideFlee() {
    ui::show(view, FLIGHT_GUIDE);
    screen.listenTo(ui::find(ui::find(view, FLIGHT_GUIDE), "panel_btn_gotit"));
    playStretch(view, FLIGHT_COMES);
}

void BattleGuides::PlayHideGuideFlee() {
    playStretch(view, FLIGHT_GOES);
    screen.after("guide", GUIDE_GOES_IN, [this] { PlayGuideEnd(); });
}

void BattleGuides::PlayGuideEnd() {
    ui::hide(view, FLIGHT_GUIDE);
    battle.startBattle();
}

// Called in every frame of a running battle. The flag takes the result of the test, so the check
// goes on until it first succeeds and then stops for good. With 100 points at most, 50 left is not
// yet danger but 49 is; too few sailors are enough as well.
void BattleGuides::CheckPlayFleeWarning() {
    if (m_bFleeWarningPlayed || battle.share.myShips.size() != 1 || battle.skills.countOf(ITEM_FLIGHT) == 0)
        return;
    const NRBasicShip& last = *battle.share.myShips.front();
    m_bFleeWarningPlayed =
        last.m_fHp < last.m_fMaxHp / 2 || last.info._sailors < last.m_pFightShipInfo.maxSailorNum / 2;
    if (m_bFleeWarningPlayed) playStretch(view, FLIGHT_WARNING);
}

void BattleGuides::WarGuide() {
    ui::GuideTextHint(screen, ui::find(view, "panel_prop"), "IDS_NEWGUIDE_BATTLE_SEA_SKILL", {aboveRight});
    // The bubble just opened belongs to no row of STEPS. Touching it opens the first row.
    awaitTouch(FIRST_STEP);
}

void BattleGuides::WarGuideClickEnemyShipHint() {
    if (battle.share.enemyShips.empty() || !view) return;
    // The hold outlives this method and is released at LAST_STEP, so the battle stands still
    // through all the bubbles from here on.
    m_pause = battle.hold();
    const auto target = make<Widget>();
    target->setName("enemyWForGuide");
    target->setAnchor({0.5, 0.5});
    target->setSize({64, 64});
    // The hints need a widget to point at, so an invisible one is put where the enemy appears in
    // the window. The place is computed once and does not follow the ship.
    target->setPosition(camera.toWindow(battle.share.enemyShips.front()->position()));
    target->setVisible(false);
    view->add(target);
    m_pGuideWidget = target;
    ui::ShowGuideHand(screen, target);
}

void BattleGuides::WarGuideClickEnemyShip() {
    NRAnalyster::SendAnalyster(TRACK_ENEMY_CHOSEN);
    ui::closeGuideHints(screen);
    if (!m_pGuideWidget) return;
    ui::GuideTextHint(screen, m_pGuideWidget, "IDS_NEWGUIDE_BATTLE_SEA_CHOSE_ENEMY",
        {bubbleAt(m_pGuideWidget->position()), ui::Highlight::spot});
    awaitTouch(STEP_AFTER_THE_CHOICE);
}

// Call this after a hint has been opened, since it looks for the bubble in the guide view. The tag
// is the only record of where the tutorial stands.
void BattleGuides::awaitTouch(int step) {
    Widget* bubble = ui::find(screen.getViewRoot(ui::GUIDE_VIEW), "panel_ui_tip");
    ui::setTag(bubble, "", step);
    screen.listenTo(bubble);
}

void BattleGuides::nextStep(Widget& bubble) {
    // Read first, because closing the hints takes away the bubble that carries the number.
    const int number = bubble.tag();
    ui::closeGuideHints(screen);
    if (number == LAST_STEP) {
        lockControls(false);
        m_pause.reset();
    } else if (number == AIDES_STEP) {
        ui::ShowAideGuide(screen, "IDS_NEWGUIDE_BATTLE_PARTNER_STARTFIGHT");
        screen.listenTo(ui::find(screen.getViewRoot(ui::GUIDE_VIEW), "panel_adjutant_dialog"));
    } else if (const Step* step = std::ranges::find(STEPS, number, &Step::number); step != std::end(STEPS)) {
        ui::GuideTextHint(screen, ui::find(view, step->widget), step->text, {step->bubble, step->highlight});
        // A touch on 6 shows the sixth row and tags its bubble 7, which brings the aide. Row 13
        // tags its bubble 14, which ends the tutorial.
        awaitTouch(number + 1);
    }
}

void BattleGuides::aideHasSpoken() {
    ui::closeGuideHints(screen);
    battle.startBattle();
}

// These are the widgets of steps 8 to 13. A control added to those steps belongs here too, or it
// could be used before its bubble has come.
void BattleGuides::lockControls(bool locked) {
    for (const char* name : {"button_pop_switch", "button_item_area_1", "button_item_area_3",
             "button_item_area_4", "button_flee", "button_autobattle"})
        ui::setTouchable(view, name, !locked);
}
