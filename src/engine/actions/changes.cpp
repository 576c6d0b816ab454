// The actions that do one thing. Groups and curves are in groups.cpp.
#include <algorithm>
#include <cmath>

#include "engine/actions/actions.h"
#include "engine/core/scheduler.h"

namespace {

using Apply = std::function<void(Node&, float part)>;
using Begin = std::function<Apply(Node&)>;  // reads the node at the start

// Takes a length and a function that reads the node and gives back the one that applies a part of
// the change. start() calls the first anew, so each round of a repeated moveBy sets out from where
// the last one ended.
class Change : public Action {
public:
    Change(double seconds, Begin begin) : length(seconds > 0 ? seconds : 0), begin(std::move(begin)) {}

    void start(Node& node) override {
        elapsed = 0;
        apply = begin(node);
    }

    double step(Node& node, double seconds) override {
        elapsed += seconds;
        // A length of 0 is over in its first step, so it never comes to the division. At the end
        // the part is exactly 1, and the surplus goes back to the caller: with length 0.3 and
        // elapsed 0.31, 0.01 is left.
        const bool isOver = elapsed >= length - TIME_TOLERANCE;
        apply(node, isOver ? 1 : float(elapsed / length));
        return isOver ? std::max(elapsed - length, 0.0) : -1;
    }

    void overshoot(Node& node, double part) override {
        // Without a length nothing is shown again, so that a call() does not run twice.
        if (length > 0) apply(node, float(part));
    }

    double duration() const override { return length; }

    RefPtr<Action> copy() const override { return make<Change>(length, begin); }

private:
    double length, elapsed = 0;
    Begin begin;
    Apply apply;
};

Point between(Point from, Point to, float part) {
    return {std::lerp(from.x, to.x, part), std::lerp(from.y, to.y, part)};
}

// Rounds and keeps to the range, as a curve may pass 1: from 0 to 255, a part of 1.1 gives 281,
// which would else wrap round to 25.
uint8_t between(uint8_t from, int to, float part) {
    return uint8_t(std::clamp(std::lround(std::lerp(float(from), float(to), part)), 0L, 255L));
}

// Whatever else moves the node meanwhile shifts the whole way, so moves add up.
Apply moving(Point from, Point to) {
    // From 0 to 100, `last` is 50 at half way. If another action has put the node at 60, the drift
    // of 10 makes it 10 to 110, and the end is 110, for moveTo() as well.
    return [from, to, last = from](Node& node, float part) mutable {
        const Point drift = node.position() - last;
        from += drift;
        to += drift;
        last = between(from, to, part);
        node.setPosition(last);
    };
}

// Unlike moving(), this sets what follows from the start alone, so of two at once on a node the
// later one in the frame wins.
Apply scaling(Point from, Point to) {
    return [=](Node& node, float part) { node.setScale(between(from, to, part)); };
}

}  // namespace

namespace act {

// Each start copies `apply`, so what a function changes in its own captures begins afresh in every
// round.
Ptr tween(double seconds, std::function<void(Node&, float)> apply) {
    return make<Change>(seconds, [apply = std::move(apply)](Node&) { return apply; });
}

Ptr wait(double seconds) {
    return tween(seconds, [](Node&, float) {});
}

// Without length it runs in a single step and hands on all the time it was given, so the next in a
// sequence loses nothing.
Ptr call(std::function<void(Node&)> function) {
    // Shared, so that what the function keeps lasts from round to round.
    return tween(0, [shared = std::make_shared<decltype(function)>(std::move(function))](Node& node, float) {
        if (*shared) (*shared)(node);
    });
}

Ptr call(std::function<void()> function) {
    return call([function = std::move(function)](Node&) {
        if (function) function();
    });
}

Ptr call(Object& owner, std::function<void()> function) {
    return call([owner = WeakPtr<Object>(&owner), function = std::move(function)] {
        if (owner && function) function();
    });
}

Ptr moveBy(Point distance, double seconds) {
    return make<Change>(
        seconds, [=](Node& node) { return moving(node.position(), node.position() + distance); });
}

Ptr moveTo(Point point, double seconds) {
    return make<Change>(seconds, [=](Node& node) { return moving(node.position(), point); });
}

Ptr place(Point point) {
    return call([=](Node& node) { node.setPosition(point); });
}

Ptr scaleTo(float scale, double seconds) {
    return scaleTo({scale, scale}, seconds);
}

Ptr scaleTo(Point scale, double seconds) {
    return make<Change>(seconds, [=](Node& node) { return scaling(node.scale(), scale); });
}

Ptr scaleBy(float factor, double seconds) {
    return scaleBy({factor, factor}, seconds);
}

Ptr scaleBy(Point factor, double seconds) {
    return make<Change>(seconds, [=](Node& node) {
        const Point from = node.scale();
        return scaling(from, {from.x * factor.x, from.y * factor.y});
    });
}

Ptr rotateBy(float degrees, double seconds) {
    return make<Change>(seconds, [=](Node& atStart) {
        return [=, from = atStart.rotation()](
                   Node& node, float part) { node.setRotation(from + degrees * part); };
    });
}

Ptr fadeIn(double seconds) {
    return fadeTo(255, seconds);
}

Ptr fadeOut(double seconds) {
    return fadeTo(0, seconds);
}

Ptr fadeTo(int opacity, double seconds) {
    return make<Change>(seconds, [=](Node& atStart) {
        return [=, from = uint8_t(atStart.opacity())](
                   Node& node, float part) { node.setOpacity(between(from, opacity, part)); };
    });
}

Ptr tintTo(Colour tint, double seconds) {
    return make<Change>(seconds, [=](Node& atStart) {
        return [=, from = atStart.tint()](Node& node, float part) {
            node.setTint({between(from.red, tint.red, part), between(from.green, tint.green, part),
                between(from.blue, tint.blue, part)});
        };
    });
}

Ptr show() {
    return call([](Node& node) { node.setVisible(true); });
}

Ptr hide() {
    return call([](Node& node) { node.setVisible(false); });
}

Ptr removeSelf() {
    return call([](Node& node) { node.remove(); });
}

Ptr blink(int times, double seconds) {
    return tween(seconds, [=](Node& node, float part) {
        // Each blink is hidden for its first half and visible for its second: 2 in 1 second hide
        // the node from 0 to 0.25 and from 0.5 to 0.75. The end is a case of its own, as the
        // remainder there is 0 and would leave the node hidden.
        node.setVisible(part >= 1 || times <= 0 || std::fmod(part * float(times), 1.f) >= 0.5f);
    });
}

}  // namespace act
