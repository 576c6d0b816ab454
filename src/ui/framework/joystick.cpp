/*
 * Turns a touch into a stick that appears under the finger, and reports start, move and end to the
 * registered listeners. UIJoystick keeps the push from base to finger, and the base's visibility
 * tells whether the stick is held: moves and ends count only while it is shown. NRJoyStickAdaptor
 * holds the listeners, shared by all sticks.
 */
#include "ui/framework/joystick.h"

#include <algorithm>

#include "data/static/records/windows.h"
#include "engine/graphics/sprite.h"

namespace {

constexpr float REACH = 60;
constexpr float EDGE_SHARE = 0.45f;  // of the base's size

}  // namespace

void NRJoyStickAdaptor::RegAdaptor(const NRBasicObject& owner, Callback start, Callback move, Callback end) {
    entries.push_back({&owner, std::move(start), std::move(move), std::move(end)});
}

void NRJoyStickAdaptor::UnRegAdaptor(const NRBasicObject& owner) {
    // Removes one entry, so an owner that registered twice must also unregister twice.
    const auto found = std::ranges::find(entries, &owner, &Entry::owner);
    if (found != entries.end()) entries.erase(found);
}

void NRJoyStickAdaptor::tell(Callback Entry::*phase, Point point) {
    // Goes through a copy, since a callback may register or unregister and so change the list.
    // Such changes count from the next event on.
    for (const Entry& entry : std::vector(getInstance().entries))
        if (entry.*phase) (entry.*phase)(point);
}

bool UIJoystick::init() {
    add(base = make<Sprite>(SDModulePath::row("TILEDMAP_ROCKER_BG_BTN").path));
    add(knob = make<Sprite>(SDModulePath::row("TILEDMAP_ROCKER_BTN").path));
    show(false);
    Active();
    return true;
}

void UIJoystick::Active() {
    const auto letGo = [this](const Touch&) { onTouchEnded(); };
    // Keeps a second call from leaving two listeners that both move the stick.
    stopListening(touches);
    touches = listen(*this, {std::bind_front(&UIJoystick::onTouchBegan, this),
                                std::bind_front(&UIJoystick::onTouchMoved, this), letGo, letGo});
}

void UIJoystick::Inactive() {
    // Comes first, so that a held stick still reports its end.
    onTouchEnded();
    stopListening(touches);
}

Point UIJoystick::GetDirection() const {
    // At rest there is no length to divide by. A push of (30, 40) has length 50 and gives (-0.6,
    // -0.8); onTouchMoved() turns the sign again for its listeners.
    return push == Point{} ? push : -push / push.length();
}

bool UIJoystick::onTouchBegan(const Touch& touch) {
    // A base of 200 x 200 leaves out 90 at each edge.
    const float side = EDGE_SHARE * base->size().width, end = EDGE_SHARE * base->size().height;
    const Rect field = {side, end, DESIGN_SIZE.width - 2 * side, DESIGN_SIZE.height - 2 * end};
    if (!field.contains(touch.point)) return false;
    base->setPosition(touch.point);
    knob->setPosition(touch.point);
    show(true);
    NRJoyStickAdaptor::tell(&NRJoyStickAdaptor::Entry::start, touch.point);
    return true;
}

void UIJoystick::onTouchMoved(const Touch& touch) {
    if (!base->visible()) return;
    push = touch.point - base->position();
    // Shortens the push but keeps its direction: (90, 0) becomes (60, 0). GetVelocity() thus stays
    // within REACH.
    if (push.length() > REACH) push = push * (REACH / push.length());
    knob->setPosition((knob->position() + base->position() + push) / 2);  // it trails the finger
    NRJoyStickAdaptor::tell(&NRJoyStickAdaptor::Entry::move, -GetDirection());
}

void UIJoystick::onTouchEnded() {
    if (!base->visible()) return;
    // Cleared before the listeners are told, so that one who asks for the direction gets (0, 0).
    push = {};
    NRJoyStickAdaptor::tell(&NRJoyStickAdaptor::Entry::end, base->position());
    show(false);
}

void UIJoystick::show(bool shown) {
    base->setVisible(shown);
    knob->setVisible(shown);
}
