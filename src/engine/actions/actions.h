// What moves, fades or waits: node->run(act::sequence(act::fadeOut(0.3), act::removeSelf())).
// An action takes its first step in the frame after run(), and ends with its node's clean-up.
#pragma once
#include <functional>
#include <vector>

#include "engine/scene/node.h"

class Action : public Object {
public:
    Action() = default;

    Action(const Action& other) : Object(other) {}

    virtual void start(Node&) {}  // before the first step, and before each further round

    virtual double step(Node& node, double seconds) = 0;  // the time left over, negative while it runs
    virtual double duration() const = 0;
    virtual RefPtr<Action> copy() const = 0;  // not started; for another node

    // After its end: shows a part beyond 1, for a curve that swings past the end and back.
    virtual void overshoot(Node&, double /*part*/) {}

    // For whoever is going to step it: the action itself, or a copy when somebody else does already.
    RefPtr<Action> take();

private:
    friend class ActionRunner;
    bool taken = false;
};

namespace act {

using Ptr = RefPtr<Action>;

enum class Curve {
    sineIn,
    sineOut,
    cubicIn,
    cubicOut,
    quarticInOut,
    quinticOut,
    exponentialIn,
    exponentialOut,
    backOut
};

Ptr wait(double seconds);
Ptr call(std::function<void()> function);
Ptr call(std::function<void(Node&)> function);
Ptr call(Object& owner, std::function<void()> function);  // skipped when the owner is gone

Ptr moveBy(Point distance, double seconds);
Ptr moveTo(Point point, double seconds);
Ptr place(Point point);
Ptr scaleTo(float scale, double seconds);
Ptr scaleTo(Point scale, double seconds);
Ptr scaleBy(float factor, double seconds);
Ptr scaleBy(Point factor, double seconds);
Ptr rotateBy(float degrees, double seconds);

Ptr fadeIn(double seconds);
Ptr fadeOut(double seconds);
Ptr fadeTo(int opacity, double seconds);
Ptr tintTo(Colour tint, double seconds);
Ptr show();
Ptr hide();
Ptr removeSelf();
Ptr blink(int times, double seconds);

// Calls `apply` with the part of the time that has passed, from 0 to exactly 1.
Ptr tween(double seconds, std::function<void(Node&, float part)> apply);

// Null members are left out.
Ptr sequence(std::vector<Ptr> actions);
Ptr together(std::vector<Ptr> actions);
Ptr times(int count, Ptr action);
Ptr forever(Ptr action);
Ptr ease(Curve curve, Ptr action);

template <class... More>
Ptr sequence(Ptr first, Ptr second, More... more) {
    return sequence(std::vector<Ptr>{first, second, more...});
}

template <class... More>
Ptr together(Ptr first, Ptr second, More... more) {
    return together(std::vector<Ptr>{first, second, more...});
}

}  // namespace act
