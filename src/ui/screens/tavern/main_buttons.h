// The six buttons of the tavern's services. They stand twice: large beside the bar girl's greeting, and as a
// second bar beside an open page, where the chosen one is pressed in.
#pragma once
#include "ui/screens/tavern/page.h"

namespace tavern {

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
    WeakPtr<Widget> pressedButton;

    Widget* firstLevel() const;
    Widget* secondBar() const;
    void openOtherMainButton();
};

}  // namespace tavern
