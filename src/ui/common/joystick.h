// A floating stick: it appears under a finger anywhere but at the edges of the window, and goes with it. It
// lets all touches through.
#pragma once
#include "engine/input/touch.h"
#include "engine/scene/scene.h"

class UIJoystick : public Layer {
public:
    bool init() override;

    Point GetDirection() const;  // of length 1, against the push; (0, 0) at rest

private:
    RefPtr<Node> base, knob;
    Point push;  // from the base to the finger, within the stick's reach

    bool onTouchBegan(const Touch& touch);
    void onTouchMoved(const Touch& touch);
    void onTouchEnded();
    void show(bool shown);
};
