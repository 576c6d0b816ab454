#include "engine/input/fingers.h"

#include <algorithm>
#include <cmath>
#include <unordered_map>

#include "engine/core/wall_clock.h"
#include "engine/scene/draw_order.h"
#include "engine/ui/widget.h"

namespace {

constexpr int NO_FINGER = -1;
constexpr float SPOT = 40;  // less than from one small button to the next
constexpr int64_t TIME_TO_LOOK = 500'000'000;
constexpr Rect WINDOW = {0, 0, DESIGN_SIZE.width, DESIGN_SIZE.height};

bool covers(const Drawn& drawn, Point point) {
    const Size size = drawn.node->size();
    if (size.width <= 0 || size.height <= 0 || drawn.toWindow.determinant() == 0) return false;
    return drawn.clip.contains(point) &&
           Rect{0, 0, size.width, size.height}.contains(drawn.toWindow.inverse()(point));
}

Rect boxOf(const Drawn& drawn) {
    const Size size = drawn.node->size();
    return drawn.toWindow.around({0, 0, size.width, size.height}).cutTo(drawn.clip);
}

bool takesTouches(const Widget& widget) {
    if (!widget.touchable() || !widget.onScene()) return false;
    for (const Node* node = &widget; node; node = node->parent()) {
        const Widget* above = as<Widget>(node);
        if (!node->visible() || (above && !above->enabled())) return false;
    }
    return true;
}

bool liesBelow(const Node* node, const Node& ancestor) {
    while (node && node != &ancestor) node = node->parent();
    return node;
}

bool isNear(Point one, Point other) {
    return std::hypot(one.x - other.x, one.y - other.y) < SPOT;
}

bool holds(const std::vector<WeakPtr<Widget>>& widgets, const Widget* widget) {
    return std::ranges::any_of(widgets, [widget](const auto& entry) { return entry == widget; });
}

}  // namespace

bool isUnder(Point point, const Node& node) {
    return std::ranges::any_of(
        frontToBack(), [&](const Drawn& drawn) { return drawn.node == &node && covers(drawn, point); });
}

Node* Fingers::Claim::node() const {
    return listener ? listener->node.get() : widget.get();
}

bool Fingers::Claim::swallows() const {
    return listener ? listener->swallow == Swallow::yes : widget->swallows();
}

bool Fingers::Claim::operator==(const Claim& other) const {
    return listener == other.listener && widget.get() == other.widget.get();
}

Touch Fingers::begin(int finger, Point point) {
    if (gestures.contains(finger))
        goOn(finger, TouchPhase::cancelled, gestures[finger].touch.point);  // its end was lost
    Gesture gesture = {.touch = {finger, point, point, point}};
    const std::vector<Claim> found = candidates(gesture);
    const bool isHasty = isOnLastTap(point);
    if (isHasty) gesture.sight = lastTap.sight;
    for (const Claim& claim : found) {
        const bool isSeen = !isHasty || !claim.node() || wasInSight(*claim.node(), point);
        if (!isSeen && claim.widget) gesture.unseen = claim.widget;
        if (isSeen ? offer(claim, gesture) : claim.swallows()) break;
    }
    return (gestures[finger] = std::move(gesture)).touch;
}

// Settled before anybody is asked: what a handler opens does not get the touch that opened it.
std::vector<Fingers::Claim> Fingers::candidates(Gesture& gesture) {
    const std::vector<Drawn> order = frontToBack();
    std::vector<Claim> found;
    std::unordered_map<const Node*, std::vector<ListenerPtr>> ofNodes;
    for (const ListenerPtr& listener : listeners().active<TouchListener>()) {
        if (listener->priority)
            found.push_back({.listener = listener});
        else
            ofNodes[listener->node].push_back(listener);
    }

    for (const Drawn& drawn : order) {
        if (const auto own = ofNodes.extract(drawn.node)) {
            for (const ListenerPtr& listener : own.mapped()) found.push_back({.listener = listener});
            gesture.sight.push_back({drawn.node, WINDOW, false});
        }
        Widget* widget = as<Widget>(drawn.node);
        const Rect box = widget ? boxOf(drawn) : Rect{};
        if (box.width <= 0 || box.height <= 0 || !takesTouches(*widget)) continue;
        gesture.sight.push_back({widget, box, widget->swallows()});
        if (!covers(drawn, gesture.touch.point) || holds(gesture.under, widget)) continue;
        gesture.under.emplace_back(widget);
        found.push_back({.widget = widget});
    }
    return found;
}

// Whether the touch is swallowed. Who is busy with another finger still covers what lies behind.
bool Fingers::offer(const Claim& claim, Gesture& gesture) {
    if (Widget* widget = claim.widget) {
        if (!takesTouches(*widget)) return false;
        const bool swallows = widget->swallows();
        if (isBusy(claim)) return swallows;
        gesture.claims.push_back(claim);
        widget->handleTouch(TouchPhase::began, gesture.touch);
        return swallows;
    }

    const Listener& listener = *claim.listener;
    if (!listener.isActive() || (listener.node && !listener.node->shown())) return false;
    if (!isBusy(claim)) {
        const auto& began = std::get<TouchListener>(listener.calls).began;
        if (began && !began(gesture.touch)) return false;
        gesture.claims.push_back(claim);
    }
    return listener.swallow == Swallow::yes;
}

bool Fingers::isOnLastTap(Point point) const {
    const int64_t passed = wallClock::nanoseconds() - lastTap.nanoseconds;
    return passed >= 0 && passed < TIME_TO_LOOK && isNear(point, lastTap.point);
}

bool Fingers::wasInSight(const Node& node, Point point) const {
    const auto front = std::ranges::find_if(lastTap.sight,
        [&](const Seen& seen) { return seen.box.contains(point) && (seen.hides || seen.node == &node); });
    return front != lastTap.sight.end() && front->node == &node;
}

// One that nobody took leaves the spot to the tap before.
void Fingers::noteTap(const Gesture& gesture) {
    const Touch& touch = gesture.touch;
    if (!gesture.dragged && !gesture.claims.empty() && isNear(touch.start, touch.point))
        lastTap = {touch.point, wallClock::nanoseconds(), gesture.sight};
}

bool Fingers::isBusy(const Claim& claim) const {
    return std::ranges::any_of(gestures, [&](const auto& entry) {
        const Gesture& gesture = entry.second;
        return (claim.widget && gesture.dragged.get() == claim.widget.get()) ||
               std::ranges::count(gesture.claims, claim) > 0;
    });
}

std::optional<Touch> Fingers::goOn(int finger, TouchPhase phase, Point point) {
    auto entry = gestures.extract(finger);  // so that it does not count as another finger meanwhile
    if (!entry) return std::nullopt;
    Gesture& gesture = entry.mapped();
    gesture.touch.previous = std::exchange(gesture.touch.point, point);
    const Touch touch = gesture.touch;

    if (Widget* taker = phase == TouchPhase::moved && !gesture.dragged ? dragTaker(gesture) : nullptr) {
        handOver(gesture, *taker);
    } else if (Widget* dragged = gesture.dragged) {
        const bool goesOn = takesTouches(*dragged);
        if (!goesOn) gesture.dragged = {};
        if (dragged->onScene()) dragged->handleDrag(goesOn ? phase : TouchPhase::cancelled, touch);
    }
    if (phase == TouchPhase::ended) noteTap(gesture);
    for (const Claim& claim : gesture.claims) tell(claim, phase, touch);

    if (phase == TouchPhase::moved) gestures.insert(std::move(entry));
    return touch;
}

Widget* Fingers::dragTaker(const Gesture& gesture) const {
    const Point distance = gesture.touch.point - gesture.touch.start;
    const auto takerAround = [&](Node* node) -> Widget* {
        for (; node; node = node->parent()) {
            Widget* widget = as<Widget>(node);
            if (!widget || !holds(gesture.under, widget) || !takesTouches(*widget)) continue;
            if (!isBusy({.widget = widget}) && widget->takesDrag(distance)) return widget;
        }
        return nullptr;
    };
    for (const Claim& claim : gesture.claims)
        if (Widget* taker = takerAround(claim.node())) return taker;
    return takerAround(gesture.unseen);
}

// Listeners outside the view that takes the drag keep their claims.
void Fingers::handOver(Gesture& gesture, Widget& taker) {
    for (const Claim& claim : std::exchange(gesture.claims, {})) {
        if (claim.listener && !liesBelow(claim.node(), taker))
            gesture.claims.push_back(claim);
        else if (claim.widget != &taker)
            tell(claim, TouchPhase::cancelled, gesture.touch);
    }
    gesture.dragged = &taker;
    taker.handleDrag(TouchPhase::began, gesture.touch);
}

void Fingers::tell(const Claim& claim, TouchPhase phase, const Touch& touch) {
    if (claim.listener) {
        const auto& calls = std::get<TouchListener>(claim.listener->calls);
        const auto& call = phase == TouchPhase::moved   ? calls.moved
                           : phase == TouchPhase::ended ? calls.ended
                                                        : calls.cancelled;
        if (call && claim.listener->isActive()) call(touch);
        return;
    }
    Widget* widget = claim.widget;
    if (!widget || !widget->onScene()) return;
    const bool missed =
        phase == TouchPhase::ended && !(takesTouches(*widget) && isUnder(touch.point, *widget));
    widget->handleTouch(missed ? TouchPhase::cancelled : phase, touch);
}

void Fingers::drag(Point point, Point way) {
    Gesture gesture = {.touch = {NO_FINGER, point, point, point}};
    for (const Claim& claim : candidates(gesture)) {
        if (!claim.widget) continue;
        gesture.claims.push_back(claim);
        if (claim.widget->swallows()) break;
    }
    gesture.touch.point = point + way;
    Widget* taker = dragTaker(gesture);
    if (!taker) return;
    taker->handleDrag(TouchPhase::began, gesture.touch);
    taker->handleDrag(TouchPhase::ended, gesture.touch);
}

void Fingers::clear() {
    gestures.clear();
    forgetLastTap();
}
