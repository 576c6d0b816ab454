// The palace's main view: the guard with his greeting, the purse, the main buttons, and the one panel at a
// time that slides in beside them. It knows nothing of what they are for, so the guided palace has one too.
#pragma once
#include "ui/framework/pressed_button.h"
#include "ui/framework/screen.h"

namespace palace {

inline constexpr const char* MAIN_VIEW = "palace/navrelUI_palace.csb";

class Court {
public:
    static constexpr double BUTTONS_COME_AFTER = 1;  // seconds from initCityView

    explicit Court(UIBasicLayer& screen) : screen(screen) {}

    void initCityView(const std::string& greetingKey);

    Widget* view() const { return screen.getViewRoot(MAIN_VIEW); }

    Widget* mainButtons() const;  // a child of the screen, above the panels

    bool isViewReady() const;              // no panel is sliding in
    void makeWayFor(Widget& pressed);      // the guard or the last panel leaves, and that button goes in
    Widget* viewAction(const char* file);  // slides the panel in, unless it is the one on show
    void releaseButton();                  // after a refusal: the panel may lack what it shows

private:
    UIBasicLayer& screen;
    std::string m_curViewPath;
    bool m_guardDialogGone = false;
    ui::PressedButton m_selectedMainButton;

    void buttonAction();
    void buttonMoveRight();
    void palaceoutofscreen();
    void viewCloseAction();
};

}  // namespace palace
