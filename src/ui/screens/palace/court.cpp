/*
 * Stages the palace's main view. initCityView opens it with the guard, moves the button panel onto
 * the screen and lets the buttons slide in a second later. When one is pressed, makeWayFor sends
 * the guard off the first time, closes the open panel and marks the button; viewAction then slides
 * the new panel in, and m_curViewPath remembers its file. Closing clears that path at once, though
 * the old panel is still on its way out.
 */
#include "ui/screens/palace/court.h"

#include <utility>

#include "data/models/hero.h"
#include "engine/actions/actions.h"
#include "ui/common/cities/port_type.h"
#include "ui/framework/layout.h"
#include "ui/framework/levels.h"
#include "ui/framework/sliding_buttons.h"
#include "ui/framework/texts.h"
#include "ui/framework/thing_cells.h"

namespace palace {

namespace {

constexpr const char* BUTTON_PANEL = "panel_two_butter";
// Its callback is empty: that it is still pending is what isViewReady asks.
constexpr const char* PANEL_SLIDES = "panel slides in";  // a timer
constexpr const char* GUARDS_SPEECH[] = {"image_dialog_bg", "label_guard", "label_content"};
constexpr Point PANEL_OUT_OF_SIGHT = {-1300, 0}, GUARD_OUT_OF_SIGHT = {-600, 0};
constexpr double PANEL_SECONDS = 0.4, GUARD_SECONDS = 0.5;

struct CourtButton {
    const char* name;
    double enterDelay, asideDelay;
};

constexpr CourtButton COURT_BUTTONS[] = {{"button_city_info", 0, 0.05}, {"button_hall_of_honor", 0.05, 0.1},
    {"button_investment", 0.1, 0.15}, {"button_office", 0.15, 0.2}, {"button_war", 0.15, 0.2}};

void greet(Widget* dialog, const std::string& greetingKey) {
    ui::setIcon(dialog, "image_soldier", getNpcPath(hero().lastCityId, FIGUR_SOLDIER));
    ui::run(dialog, "image_soldier", act::moveTo({0, 0}, GUARD_SECONDS));
    ui::setParagraph(dialog, "label_content",
        ui::literally(ui::fill(ui::phrase(greetingKey), {{"[heroname]", hero().heroName}})));
    for (const char* name : GUARDS_SPEECH) {
        Widget* part = ui::find(dialog, name);
        if (!part) continue;
        part->setOpacity(0);
        // The speech waits for the soldier to arrive, so it is fully there after one second.
        part->run(act::sequence(act::wait(GUARD_SECONDS), act::fadeIn(GUARD_SECONDS)));
    }
}

}  // namespace

void Court::initCityView(const std::string& greetingKey) {
    constexpr int FIRST_WITHOUT_WARS = 6;  // of the nations
    Widget* root = screen.openView(MAIN_VIEW);
    ui::setIcon(root, "image_bg", getCityAreaBgPath(hero().lastCityId, CITY_AREA_CITYHALL));
    ui::setPhrase(root, "label_palace",
        hasPalace(hero().lastCityId) ? "TIP_PALACE_TITLE_PALACE" : "TIP_PALACE_TITLE_CITYHALL");
    greet(ui::find(root, "panel_dialog"), greetingKey);

    // From here the panel is a child of the screen, so mainButtons looks there and not in the
    // view.
    if (Widget* buttons = ui::find(root, BUTTON_PANEL)) screen.add(buttons, Level::bar);
    ui::show(mainButtons(), "button_war", hero().curCityAreaId < FIRST_WITHOUT_WARS);
    screen.after("main buttons", BUTTONS_COME_AFTER, [this] { buttonAction(); });
}

Widget* Court::mainButtons() const {
    return screen.child<Widget>(BUTTON_PANEL);
}

bool Court::isViewReady() const {
    return !screen.hasTimer(PANEL_SLIDES);
}

void Court::makeWayFor(Widget& pressed) {
    // Only the first press sends the guard away and shifts the buttons. buttonMoveRight moves by a
    // distance, so a second run would push them further.
    if (!std::exchange(m_guardDialogGone, true)) {
        palaceoutofscreen();
        buttonMoveRight();
    }
    viewCloseAction();
    m_selectedMainButton.change(&pressed);
}

void Court::releaseButton() {
    // With a panel on show its button stays chosen and only listens again; without one the choice
    // is undone.
    m_curViewPath.empty() ? m_selectedMainButton.change(nullptr) : m_selectedMainButton.listenAgain();
}

void Court::buttonAction() {
    ui::SlidingButtons all;
    for (const CourtButton& button : COURT_BUTTONS) all.buttons.push_back({button.name, button.enterDelay});
    all.slideIn(mainButtons());
}

void Court::buttonMoveRight() {
    const Widget* first = ui::find(mainButtons(), COURT_BUTTONS[0].name);
    if (!first) return;
    constexpr float ROOM_TO_PRESS_IN = 20;
    constexpr double SECONDS = 0.2;
    // A button 240 wide moves 100: a third of its width and 20 more.
    const Point way = {first->bounds().width / 3 + ROOM_TO_PRESS_IN, 0};
    for (const auto& [name, enterDelay, asideDelay] : COURT_BUTTONS)
        ui::run(mainButtons(), name, act::sequence(act::wait(asideDelay), act::moveBy(way, SECONDS)));
}

void Court::palaceoutofscreen() {
    constexpr double SPEECH_SECONDS = 0.1;
    Widget* dialog = ui::find(view(), "panel_dialog");
    for (const char* name : GUARDS_SPEECH) ui::run(dialog, name, act::fadeOut(SPEECH_SECONDS));
    ui::run(dialog, "image_soldier", act::moveTo(GUARD_OUT_OF_SIGHT, GUARD_SECONDS));
}

// It first waits for the panel before it to leave.
Widget* Court::viewAction(const char* file) {
    if (Widget* shown = screen.getViewRoot(file)) return shown;
    viewCloseAction();
    Widget* root = screen.openView(file);
    // The path is still empty here, so after a failed load releaseButton undoes the choice of the
    // button.
    if (!root) return nullptr;
    m_curViewPath = file;
    root->setPosition(PANEL_OUT_OF_SIGHT);
    root->run(act::sequence(act::wait(PANEL_SECONDS), act::moveTo({0, 0}, PANEL_SECONDS)));
    screen.cancel(PANEL_SLIDES);
    // Waiting 0.4 seconds and sliding 0.4 make 0.8 until the panel counts as ready.
    screen.after(PANEL_SLIDES, 2 * PANEL_SECONDS, [] {});
    return root;
}

// It counts as closed at once, so the same panel can be opened afresh meanwhile.
void Court::viewCloseAction() {
    const std::string file = std::exchange(m_curViewPath, {});
    Widget* root = screen.getViewRoot(file);
    if (!root) return;
    root->setEnabled(false);
    // The panel may still be sliding in, and that move would work against the one out.
    root->stopActions();
    root->run(act::moveTo(PANEL_OUT_OF_SIGHT, PANEL_SECONDS));
    screen.closeView(file, PANEL_SECONDS);
}

}  // namespace palace
