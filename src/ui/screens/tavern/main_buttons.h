// The six buttons of the tavern's services. They stand twice: large beside the bar girl's greeting, and as a
// second bar beside an open page, where the chosen one is pressed in.
#pragma once
#include "ui/framework/pressed_button.h"
#include "ui/screens/tavern/page.h"

namespace tavern {

// What stands in the bar at the top slides in from the left, or out to it.
void tarvenShowOrHide(const UIBasicLayer& tavern, double delay, bool show);

class MainButtons {
public:
    MainButtons(UIBasicLayer& tavern, const Visit& visit) : screen(tavern), visit(visit) {}

    void wire(const std::function<void(Service)>& chosen);  // a touch during a slide is dropped

    void mainButtonMoveToLeft();       // the first level comes in
    void makeWayFor(Service service);  // which is about to open
    void mainButtonChangeStatus(Service pressed);

    bool isSecondBarShown() const { return secondBarShown; }

private:
    UIBasicLayer& screen;
    const Visit& visit;
    bool secondBarShown = false;
    ui::PressedButton pressedButton;

    Widget* firstLevel() const;
    Widget* secondBar() const;
    void openOtherMainButton();
};

}  // namespace tavern
