/*
 * Runs two copies of the same six service buttons, found by name in two views and described by one
 * table. wire() hangs one handler on both copies of a button, and a touch ends in the callback it
 * was given. makeWayFor() then starts the timer that deafens both copies and swaps the large
 * buttons for the bar. secondBarShown tells which copy stands, and so which slide and which deaf
 * time apply.
 */
#include "ui/screens/tavern/main_buttons.h"

#include <algorithm>

#include "engine/actions/actions.h"
#include "ui/framework/sliding_buttons.h"
#include "ui/framework/thing_cells.h"

namespace tavern {

namespace {

constexpr const char* SLIDING = "main buttons slide";  // a timer: while it runs, they are deaf

struct MainButton {
    Service service;
    const char* name;
    double delay;                        // in a slide of all
    double deafAtFirstLevel, deafAtBar;  // seconds after a touch
};

constexpr MainButton BUTTONS[] = {
    {Service::barGirl, "button_chat", 0, 0.5, 1},
    {Service::food, "button_order", 0.05, 0.9, 0.5},
    {Service::sailors, "button_recruit_sailor", 0.1, 0.5, 0.9},
    {Service::captains, "button_hire_captain", 0.15, 0.5, 0.9},
    {Service::tasks, "button_bounty_board", 0.2, 0.5, 0.9},
    {Service::dice, "button_gamble", 0.2, 0.5, 0.9},
};

ui::SlidingButtons slides() {
    ui::SlidingButtons all;
    for (const MainButton& button : BUTTONS) all.buttons.push_back({button.name, button.delay});
    return all;
}

}  // namespace

// Takes only children at the far end of the fade. To show, a child at opacity 0 moves right by the
// bar's width and rises to 255. One at 120, still fading, is left alone, and a finished slide
// isn't repeated, which would shift the child by a second width.
void tarvenShowOrHide(const UIBasicLayer& tavern, double delay, bool show) {
    constexpr double SECONDS = 0.4;
    const Widget* bar = ui::find(tavern.getViewRoot(TOP_LAYER), "panel_actionbar");
    if (!bar) return;
    const Point way = {show ? bar->bounds().width : -bar->bounds().width, 0};
    for (const RefPtr<Node>& child : bar->children())
        if (child->opacity() == (show ? 0 : 255))
            child->run(act::sequence(act::wait(delay),
                act::together(act::fadeTo(show ? 255 : 0, SECONDS), act::moveBy(way, SECONDS))));
}

Widget* MainButtons::firstLevel() const {
    return ui::find(screen.getViewRoot(MAIN_VIEW), "panel_tavern");
}

Widget* MainButtons::secondBar() const {
    return ui::find(screen.getViewRoot(TOP_LAYER), "panel_two_butter");
}

void MainButtons::wire(const std::function<void(Service)>& chosen) {
    for (const MainButton& button : BUTTONS) {
        const auto pressed = [this, chosen, service = button.service] {
            if (screen.hasTimer(SLIDING)) return;
            audio().vplayButtonEffect(Sound::click);
            chosen(service);
        };
        for (Widget* level : {firstLevel(), secondBar()}) ui::onTap(level, button.name, pressed, Sound::none);
        // Both handlers are hung by now, so this skips only the darkening. In a village the
        // sailors' button alone keeps its look.
        if (!visit.isVillage || button.service == Service::sailors) continue;
        ui::setBright(firstLevel(), button.name, false);
        ui::setIcon(secondBar(), button.name, "res/wharfRes/btn_off_black.png");
    }
}

void MainButtons::mainButtonMoveToLeft() {
    slides().slideIn(firstLevel());
}

// Food chosen from the first level makes the buttons deaf for 0.9 seconds, slides the large ones
// out and brings the bar after 0.4. Chosen from the bar, it costs 0.5 seconds of deafness and
// nothing moves.
void MainButtons::makeWayFor(Service service) {
    constexpr double FIRST_LEVEL_GONE = 0.4;
    for (const MainButton& button : BUTTONS)
        if (button.service == service)
            screen.after(SLIDING, secondBarShown ? button.deafAtBar : button.deafAtFirstLevel, [] {});
    // Dice leave whichever buttons stand where they are.
    if (service == Service::dice) return;

    if (!secondBarShown) slides().slideOut(firstLevel());
    if (service == Service::barGirl) {
        // Cleared at once, so the next service chosen slides the first level out again.
        secondBarShown = false;
        ui::hide(secondBar(), "");
    } else if (!secondBarShown) {
        screen.after("second bar", FIRST_LEVEL_GONE, [this] { openOtherMainButton(); });
    }
}

void MainButtons::openOtherMainButton() {
    secondBarShown = true;
    Widget* bar = secondBar();
    if (!bar) return;
    bar->stopActions();  // the end of a story fades it out
    bar->setOpacity(255);
    bar->setVisible(true);
}

void MainButtons::mainButtonChangeStatus(Service pressed) {
    // A service without a row here gives null instead of a button to press in.
    const auto button = std::ranges::find(BUTTONS, pressed, &MainButton::service);
    pressedButton.change(button == std::end(BUTTONS) ? nullptr : ui::find(secondBar(), button->name));
}

}  // namespace tavern
