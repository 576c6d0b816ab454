// The fingers that are down, and who has claimed each. Inside the layer only.
//
// An impatient finger taps twice, and means what it has seen: for half a second after a tap another one there
// reaches only what the first could have reached. What has opened since, or come to light, takes none yet.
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

    // What took touches, and where. Listeners do everywhere and hide nothing: a mask is looked through.
    struct Seen {
        WeakPtr<Node> node;
        Rect box;  // in the window
        bool hides;
    };

    struct Gesture {
        Touch touch;
        std::vector<Claim> claims;           // front to back
        std::vector<WeakPtr<Widget>> under;  // all that the start would hit, swallowed or not
        WeakPtr<Widget> unseen;              // takes no tap yet, but may be dragged
        WeakPtr<Widget> dragged;             // has taken the touch over
        std::vector<Seen> sight;             // front to back; of quick taps on one spot, the first one's
    };

    struct Tap {
        Point point;
        int64_t nanoseconds = 0;  // of its end
        std::vector<Seen> sight;
    };

    static std::vector<Claim> candidates(Gesture& gesture);
    bool isOnLastTap(Point point) const;
    bool wasInSight(const Node& node, Point point) const;  // when the last tap was made
    void noteTap(const Gesture& gesture);
    bool offer(const Claim& claim, Gesture& gesture);
    bool isBusy(const Claim& claim) const;
    Widget* dragTaker(const Gesture& gesture) const;
    static void handOver(Gesture& gesture, Widget& taker);
    static void tell(const Claim& claim, TouchPhase phase, const Touch& touch);

    std::map<int, Gesture> gestures;
    Tap lastTap;
};
