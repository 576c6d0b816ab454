/*
 * Carries what the two pirate screens share, from the opening to the battle. setUp opens a ground
 * view and a bar view above the panels, brings in the first mate and starts a tick each second
 * that the derived screen fills. A main button leads to presentPanel, which swaps the former panel
 * for the new one and keeps touches out until the slide is over. An attack goes to the server, and
 * its reply either leaves for the battle or gives the buttons back.
 */
#include "ui/screens/sailing/pirates/pirate_event.h"

#include "data/models/hero.h"
#include "engine/actions/actions.h"
#include "net/requests/battle.h"
#include "ui/common/base_replies.h"
#include "ui/common/chat/chat_hint.h"
#include "ui/common/looks/page_swing.h"
#include "ui/common/story/first_mate.h"
#include "ui/framework/layout.h"
#include "ui/framework/levels.h"
#include "ui/framework/lists.h"
#include "ui/framework/thing_cells.h"
#include "ui/scenes/enter_battle.h"
#include "ui/scenes/scene_loader.h"
#include "ui/screens/sailing/pirates/pirate_rules.h"
#include "wire/battle.h"

namespace {

// Each has a column of the main buttons. The upper one's takes over when the first mate has left.
constexpr const char* GROUND = "activity/navrelUI_activity_attackpirates.csb";
constexpr const char* ABOVE_PANELS = "activity/navrelUI_activity_attackpirates_2.csb";
constexpr const char* COLUMN = "panel_two_butter";
constexpr const char* CAPTIONS[] = {"label_city_info", "label_hall_of_honor", "label_investment"};
constexpr const char* TICKS = "updateBySecond";
constexpr double BEAT = 0.5;  // seconds

// The backOut curve runs a little past the distance and then settles on it.
act::Ptr swingBy(float distance, double seconds) {
    return act::ease(act::Curve::backOut, act::moveBy({distance, 0}, seconds));
}

}  // namespace

const ReplyTable<UIPriate> UIPriate::replies = {
    on<wire::EngageInFightResult>(&UIPriate::fightBegins, &UIPriate::fightRefused),
};

void UIPriate::showInOwnScene(const RefPtr<UIPriate>& screen) {
    screen->setName("UIPriate");
    NRSceneLoader::showPlace(SCENE_TAG::none, screen);
}

void UIPriate::setUp(const Setting& setting) {
    setUIType(UI_VIEW_TYPE::pirateAttack);
    playAudio();
    use(ui::baseReplies, replies);
    // Both columns get the same captions, because the upper one later takes the place of the lower
    // without a visible change of text.
    for (Widget* view : {openView(GROUND), openView(ABOVE_PANELS, Level::bar)})
        for (size_t button = 0; button < setting.captions.size(); ++button)
            ui::setPhrase(view, CAPTIONS[button], setting.captions[button]);
    ui::setIcon(getViewRoot(GROUND), "image_bg", setting.backdrop);
    ui::setText(stateBar(), "label_title", setting.title);
    attackPirateGuardEnterScene(setting.introduction);
    // The ticks must be running before the first direct call below. A siege that is already over
    // cancels them in that call, and starting them afterwards would leave them on. The direct call
    // fills the bar at once instead of a second later.
    every(TICKS, 1, [this] { updateBySecond(); });
    updateBySecond();
    add(UIChatHint::createHint(), Level::bar);
}

void UIPriate::stopTicks() {
    cancel(TICKS);
}

// The one gate for the buttons: while the flag is off a touch is dropped, not kept for later.
void UIPriate::menuCall_func(Widget& touched) {
    if (m_buttonsEnabled) pressButton(touched);
}

Widget* UIPriate::stateBar() const {
    return ui::find(getViewRoot(ABOVE_PANELS), "panel_actionbar");
}

void UIPriate::showState(bool isOn) {
    ui::show(stateBar(), {"image_time_start", "label_ongoing"}, isOn);
    ui::show(stateBar(), {"image_time_off", "label_nostart"}, !isOn);
}

void UIPriate::showTimeLeft(const std::string& text) {
    ui::setText(stateBar(), "image_time_start/label_event_0", text);
}

void UIPriate::attackPirateGuardEnterScene(const char* introduction) {
    ui::bringInFirstMate(getViewRoot(GROUND), introduction);
}

// The lower buttons start at 0.5, 0.51 and 0.52 seconds and move for 0.2, so the last stands still
// at 0.72. The columns change places at 0.8; a longer swing or delay has to stay below that, or
// the change cuts it off.
void UIPriate::attackPirateGuardExitScene() {
    constexpr double COLUMNS_CHANGE = 0.8;
    Widget* ground = getViewRoot(GROUND);
    ui::sendOffFirstMate(ground);
    double delay = BEAT;
    for (const char* button : {FIRST_BUTTON, SECOND_BUTTON, THIRD_BUTTON}) {
        ui::run(ground, button, act::sequence(act::wait(delay), swingBy(120, 0.2)));
        delay += 0.01;
    }
    ui::run(ground, COLUMN, act::sequence(act::wait(COLUMNS_CHANGE), act::hide()));
    ui::run(getViewRoot(ABOVE_PANELS), COLUMN, act::sequence(act::wait(COLUMNS_CHANGE), act::show()));
}

void UIPriate::changeMainButtonState(std::string_view selected) {
    constexpr float STANDS_OUT = 20;
    Widget* column = ui::find(getViewRoot(ABOVE_PANELS), COLUMN);
    for (const char* name : {FIRST_BUTTON, SECOND_BUTTON, THIRD_BUTTON}) {
        Widget* button = ui::find(column, name);
        if (!button) continue;
        ui::setActive(button, "", name != selected);
        // The selected button stands 20 to the left of the others: in a column 200 wide they sit
        // at 100 and it sits at 80.
        button->setX(column->size().width / 2 - (name == selected ? STANDS_OUT : 0));
    }
}

Widget* UIPriate::presentPanel(const char* button, const char* file) {
    // Null only for the first panel of this screen, which is why the first mate is sent off just
    // once.
    const char* former = std::exchange(m_currentPanel, file);
    m_buttonsEnabled = false;
    changeMainButtonState(button);
    if (!former) attackPirateGuardExitScene();

    Widget* panel = openView(file);
    const double seconds = ui::swingPages(former ? getViewRoot(former) : nullptr, panel);
    after("attackMoveEnd", seconds, [this, former] {
        m_buttonsEnabled = true;
        // The same button may be pressed twice, and then the former panel is the current one and
        // must stay open. This compares addresses, not texts, so a caller has to pass the same
        // constant for a panel each time.
        if (former && former != m_currentPanel) closeView(former);
    });
    return panel;
}

List* UIPriate::listRules(Widget* panel, const std::string& keyStem) {
    constexpr float GAP = 10;
    auto* list = ui::find<List>(panel, "listview_rules");
    // Item 0 gets the text numbered 1. A missing list ends the loop at once, and the caller gets
    // null.
    for (int rule = 0; list && rule < list->count(); ++rule)
        ui::setParagraph(list->item(rule), "", ui::phrase(keyStem + std::to_string(rule + 1)), GAP);
    ui::addListViewBar(panel, "listview_rules");
    return list;
}

// The answer arrives later, in fightBegins or fightRefused.
void UIPriate::attack(int eventId, FightType type, int level) {
    request::engageInFight(eventId, NONE, NONE, int(type), level, this);
}

void UIPriate::fightBegins(const wire::EngageInFightResult& fight) {
    // Replies are given up before the battle opens, so that none reaches a screen that is being
    // left.
    unregisterCallBack();
    enterBattle(fight, hero().seaPosition);
}

void UIPriate::fightRefused(int code) {
    // Given back for every code, also for those without a text, which pass in silence.
    m_buttonsEnabled = true;
    if (const char* why = fightRefusal(code)) UIInform::openConfirmYes(*this, why);
}
