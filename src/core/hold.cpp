/*
 * All holders share one Grip, whose destructor reports the release; it refers to the function
 * weakly, so it stays silent once the Holdable is gone.
 */
#include "core/hold.h"

struct Holdable::Grip {
    std::weak_ptr<const Changed> changed;

    ~Grip() {
        if (const auto tell = changed.lock(); tell && *tell) (*tell)(false);
    }
};

Holdable::Holdable(std::function<void(bool isHeld)> changed)
    : changed(std::make_shared<Changed>(std::move(changed))) {}

Hold Holdable::hold() {
    if (Hold held = current.lock()) return held;
    const Hold first = std::make_shared<Grip>(changed);
    // Set before the call, so that isHeld() is already true inside it.
    current = first;
    if (*changed) (*changed)(true);
    return first;
}
