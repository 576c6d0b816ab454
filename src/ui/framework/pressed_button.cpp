/*
 * Keeps the chosen button shifted by -20 along x and inactive; the former one is first shifted
 * back by the same 20, so it ends where it started.
 */
#include "ui/framework/pressed_button.h"

#include "engine/actions/actions.h"
#include "ui/framework/widgets.h"

void ui::PressedButton::change(Widget* next) {
    constexpr float DEPTH = 20;
    const auto push = [this](bool isPressed) {
        run(button, "", act::moveBy({isPressed ? -DEPTH : DEPTH, 0}, 0.2));
        setActive(button, "", !isPressed);
    };
    push(false);
    button = next;
    push(true);
}

void ui::PressedButton::listenAgain() {
    setTouchable(button, "", true);
}
