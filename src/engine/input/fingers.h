// The fingers that are down, and who has claimed each. Inside the layer only.
//
// An impatient finger taps twice, and means what it has seen: for half a second after a tap its spot belongs
// to whoever took that tap. What has opened there since, or come to light, takes none yet.
#pragma once
#include <map>
#include <vector>

#include "engine/input/listeners.h"

class Widget;

// Whether a point of the window lies on a visible node, as a camera shows it and inside all that clips it.
bool isUnder(Point point, const Node& node);

class Fingers {
public:
    // Both give the finger as it is now; the second none when it is not down.
    Touch begin(int finger, Point point);
    std::optional<Touch> goOn(int finger, TouchPhase phase, Point point);

    // Moves the view under a point as a finger that drags it so far.
    void drag(Point point, Point way);

    void forgetLastTap() { lastTap = {}; }

    void clear();

private:
    // By a widget or by a listener.
    struct Claim {
        WeakPtr<Widget> widget;
        ListenerPtr listener;

        Node* node() const;
        bool swallows() const;
        bool operator==(const Claim& other) const;
    };

    struct Gesture {
        Touch touch;
        std::vector<Claim> claims;           // front to back
        std::vector<WeakPtr<Widget>> under;  // all that the start would hit, swallowed or not
        WeakPtr<Widget> unseen;              // takes no tap yet, but may be dragged
        WeakPtr<Widget> dragged;             // has taken the touch over
    };

    struct Tap {
        Point point;
        int64_t nanoseconds = 0;  // of its end
        std::vector<Claim> claims;
    };

    static std::vector<Claim> candidates(Gesture& gesture);
    bool isOnLastTap(Point point) const;
    bool hasSpotChanged() const;
    bool tookLastTap(const Claim& claim) const;  // or belongs to no node, as the loading window's
    void noteTap(const Gesture& gesture);
    bool offer(const Claim& claim, Gesture& gesture);
    bool isBusy(const Claim& claim) const;
    Widget* dragTaker(const Gesture& gesture) const;
    static void handOver(Gesture& gesture, Widget& taker);
    static void tell(const Claim& claim, TouchPhase phase, const Touch& touch);

    std::map<int, Gesture> gestures;
    Tap lastTap;
};
