/*
 * Changes a part's height and carries the difference up through its holders to the window, whose
 * own height changes last.
 */
#include "engine/ui/raise.h"

void raiseTop(Widget& part, float by) {
    constexpr float ROUNDING = 1;
    auto* holder = as<Widget>(part.parent());
    const bool isWindow = !holder || holder->size().height >= DESIGN_SIZE.height;
    // Read before the part grows: siblings are compared with its old upper edge.
    const float top = part.bounds().top();
    part.setSize({part.size().width, part.size().height + by});
    if (isWindow) return;
    // Keeps the lower edge still: with anchor 0.5, 20 more height moves it by 10.
    part.setY(part.position().y + by * part.anchor().y);
    for (const RefPtr<Node>& other : holder->children())
        if (other.get() != &part && other->bounds().y > top - ROUNDING) other->setY(other->position().y + by);
    raiseTop(*holder, by);
}

void leaveOut(Widget* part) {
    if (!part) return;
    part->setVisible(false);
    raiseTop(*part, -part->size().height);
}
