/*
 * Runs the opening scene of the shipyard as a chain of timed moves on one view. showChiefDialog()
 * opens that view, starts the chief and his speech, and lets the buttons in by a timer; a tap
 * hands the chosen page to the caller. mainButtonMoveToRight() plays the way out on the same view,
 * so it needs showChiefDialog() to have run before, and then calls `then` by a timer.
 */
#include "ui/screens/shipyard/chief.h"

#include "data/models/hero.h"
#include "engine/actions/actions.h"
#include "ui/common/ships/broken_equipment.h"
#include "ui/framework/levels.h"
#include "ui/framework/screen.h"
#include "ui/framework/sliding_buttons.h"
#include "ui/framework/story_fades.h"
#include "ui/framework/thing_cells.h"

namespace shipyard {

namespace {

constexpr const char* VIEW = "shipyard/navrelUI_shipyard_dialog.csb";
// The times fit together: the speech waits one step while the chief walks in, then fades in for
// another, so it is complete at 1 second, when the buttons start. On the way out the first page is
// due at 0.6, after the speech has faded at 0.5 but while the chief is still walking until 1.
constexpr double STEP_SECONDS = 0.5, BUTTONS_AFTER = 1, PAGES_AFTER = 0.6;
constexpr const char* SPEECH[] = {"image_dialog_bg", "label_bargirl", "label_content"};

const ui::SlidingButtons MAIN_BUTTONS = {
    {{"button_role"}, {"button_items", 0.05}, {"button_localitems", 0.1}}};

// By his own width, into the window or out of it.
void moveChief(Widget* view, float direction, double delay) {
    // The move is relative, so the way out undoes the way in only if each runs once: a chief 300
    // wide goes 300 one way and 300 back.
    if (Widget* chief = ui::find(view, "image_bargirl"))
        chief->run(
            act::sequence(act::wait(delay), act::moveBy({direction * chief->size().width, 0}, STEP_SECONDS)));
}

void greet(Widget* view) {
    ui::setIcon(view, "image_bargirl", getNpcPath(hero().lastCityId, FIGUR_SHIPBOSS));
    ui::setPhrase(view, "label_bargirl", "TIP_SHIPYARD_CHEIF_NAME");
    ui::setPhrase(view, "label_content", "TIP_SHIPYARD_CHEIF_DIALOG");
    moveChief(view, 1, 0);
    for (const char* name : SPEECH) {
        // Hidden at once, or the speech would be visible during the wait before it fades in.
        if (Widget* part = ui::find(view, name)) part->setOpacity(0);
        ui::run(view, name, act::sequence(act::wait(STEP_SECONDS), act::fadeIn(STEP_SECONDS)));
    }
}

void mainButtonMoveToLeft(UIBasicLayer& screen) {
    Widget* view = screen.getViewRoot(VIEW);
    ui::setPosition(view, "panel_shipyard", {0, 0});
    MAIN_BUTTONS.slideIn(view);
    screen.notifyCompleted(JOB_ARRIVAL);
}

}  // namespace

void showChiefDialog(UIBasicLayer& screen, std::function<void(Page)> chosen) {
    Widget* view = screen.openView(VIEW, Level::bar);
    ui::setIcon(view, "image_bg", getCityAreaBgPath(hero().lastCityId, CITY_AREA_SHIPYARD));
    ui::show(view, "button_notify", BrokenMarks::any());
    greet(view);
    ui::onTap(view, "button_role", std::bind_front(chosen, Page::repair));
    ui::onTap(view, "button_items", std::bind_front(chosen, Page::formation));
    ui::onTap(view, "button_localitems", std::bind_front(chosen, Page::shipBuilding));
    screen.after("chief's buttons", BUTTONS_AFTER, [&screen] { mainButtonMoveToLeft(screen); });
}

// Buttons and speech leave together; the chief follows one step later, once the speech has gone.
void mainButtonMoveToRight(UIBasicLayer& screen, std::function<void()> then) {
    Widget* view = screen.getViewRoot(VIEW);
    MAIN_BUTTONS.slideOut(view);
    for (const char* name : SPEECH) ui::run(view, name, act::fadeOut(STEP_SECONDS));
    moveChief(view, -1, STEP_SECONDS);
    screen.after("first page", PAGES_AFTER, std::move(then));
}

}  // namespace shipyard
