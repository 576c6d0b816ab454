/*
 * Slides buttons between their place at rest and a spot just past the window's right edge. The
 * starting and end points are worked out when a slide is called, from where each button stands
 * then, not after its delay. A path without a widget is passed over.
 */
#include "ui/framework/sliding_buttons.h"

#include "engine/actions/actions.h"
#include "engine/core/app.h"
#include "ui/framework/widgets.h"

namespace ui {

namespace {

constexpr double SLIDE_SECONDS = 0.2, SETTLE_SECONDS = 0.1;

// Where it stands when it has just left the window.
Point beyondTheEdge(const Widget& button) {
    const float edge = button.parent()->fromWorld({app().visibleSize().width, 0}).x;
    return button.position() + Point{edge - button.bounds().origin().x, 0};
}

}  // namespace

void SlidingButtons::slideIn(Widget* view, double delay) const {
    for (const Entry& entry : buttons) {
        Widget* button = find(view, entry.path);
        if (!button) continue;
        // The first move goes too far left by the overshoot, and the second takes that back. A
        // button 100 wide moves 200 left and 50 right, so its right side rests 50 from the edge.
        const float way = button->bounds().width + margin + overshoot;
        button->stopActions();
        button->setPosition(beyondTheEdge(*button));
        button->run(act::sequence(act::wait(delay + entry.delay), act::moveBy({-way, 0}, SLIDE_SECONDS),
            act::moveBy({overshoot, 0}, SETTLE_SECONDS)));
    }
}

void SlidingButtons::slideOut(Widget* view, double delay) const {
    for (const Entry& entry : buttons) {
        Widget* button = find(view, entry.path);
        if (!button) continue;
        button->stopActions();
        button->run(act::sequence(
            act::wait(delay + entry.delay), act::moveTo(beyondTheEdge(*button), SLIDE_SECONDS)));
    }
}

}  // namespace ui
