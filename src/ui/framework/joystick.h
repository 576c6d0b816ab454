// A floating stick: it appears under a finger anywhere but at the edges of the window, and goes with it. It
// lets all touches through.
#pragma once
#include <functional>
#include <vector>

#include "core/events.h"
#include "engine/input/touch.h"
#include "engine/scene/scene.h"

// Passes on what any stick does, to those who have asked, in that order.
class NRJoyStickAdaptor : public SingletonPtr2<NRJoyStickAdaptor> {
public:
    using Callback = std::function<void(Point)>;

    // Start and end get the stick's place, a move the direction of the push. Any may be empty.
    void RegAdaptor(const NRBasicObject& owner, Callback start, Callback move, Callback end);
    void UnRegAdaptor(const NRBasicObject& owner);  // before it ends

private:
    friend class UIJoystick;

    struct Entry {
        const NRBasicObject* owner;
        Callback start, move, end;
    };

    std::vector<Entry> entries;

    static void tell(Callback Entry::*phase, Point point);
};

class UIJoystick : public Layer {
public:
    bool init() override;

    void Active();    // as it is from the start
    void Inactive();  // lets go of a finger that holds it

    Point GetDirection() const;  // of length 1, against the push; (0, 0) at rest

    float GetVelocity() const { return push.length(); }

private:
    RefPtr<Node> base, knob;
    Point push;  // from the base to the finger, within the stick's reach
    ListenerHandle touches = 0;

    bool onTouchBegan(const Touch& touch);
    void onTouchMoved(const Touch& touch);
    void onTouchEnded();
    void show(bool shown);
};
