/*
 * Sends touches, keys and text to a small tree of widgets and checks who hears them, in which
 * order and in which phase. The fixture's widgets and listeners write a name and a sign into one
 * shared string, so an expected value such as "bvb^" reads as the whole course of a touch. A check
 * that empties this string starts the next step afresh; the others compare what has gathered since
 * the start. Some tests depend on the clock, because a tap that quickly follows another is treated
 * differently from one after half a second.
 */
#include "engine/input/keys.h"
#include "engine/scene/camera.h"
#include "engine/ui/widget.h"
#include "support/engine_test.h"

namespace {

using enum TouchPhase;

constexpr Point INSIDE = {50, 50}, OUTSIDE = {500, 500};
// Indexed by int(phase), so the order has to be that of TouchPhase: began, moved, ended,
// cancelled.
constexpr const char* PHASE_SIGNS[] = {"v", "~", "^", "x"};

class InputTest : public EngineTest {
protected:
    // Covers 100 x 100 from its parent's corner, and notes its name with each phase.
    template <class T = Widget>
    T* widget(Node& parent, std::string name) {
        // The local reference ends with the call. From then on the parent keeps the widget alive,
        // and the returned plain pointer is good only as long as it does.
        const RefPtr<T> made = make<T>();
        // With the anchor at zero the position is the lower left corner, so the widget spans 0 to
        // 100 both ways and INSIDE hits it.
        made->setAnchor({});
        made->setSize({100, 100});
        made->setTouchable(true);
        made->onTouch([this, name](Widget&, TouchPhase phase) { events += name + PHASE_SIGNS[int(phase)]; });
        parent.add(made);
        return made;
    }

    // A listener whose answer to began is chosen by the caller. With claims false it notes the "v"
    // but is not told of the end, as "1v" without "1^" shows further down.
    TouchListener noting(std::string name, bool claims = true) {
        return {.began =
                    [=, this](const Touch&) {
                        events += name + "v";
                        return claims;
                    },
            .ended = [=, this](const Touch&) { events += name + "^"; }};
    }

    // Takes the notes out and leaves the string empty, so that calls can follow each other within
    // a test.
    std::string tapped(Point point = INSIDE) {
        tapAt(point);
        return std::exchange(events, "");
    }

    std::string events;
};

TEST_F(InputTest, TheSwitchesOfAWidgetDecideWhoIsHit) {
    using Change = void (*)(Widget & parent, Widget & button);
    // Each row is one change and the notes of a tap after it. A dim or fully transparent button is
    // still hit, a button that is untouchable or scaled to nothing lets its parent "p" have the
    // tap, and one that does not swallow shares it, the button first. Hiding or disabling the
    // parent takes the button out too, while making the parent untouchable does not.
    const std::pair<Change, const char*> cases[] = {
        {[](Widget&, Widget&) {}, "bvb^"},
        {[](Widget&, Widget& button) { button.setBright(false); }, "bvb^"},
        {[](Widget&, Widget& button) { button.setOpacity(0); }, "bvb^"},
        {[](Widget& parent, Widget&) { parent.setTouchable(false); }, "bvb^"},
        {[](Widget&, Widget& button) { button.setTouchable(false); }, "pvp^"},
        {[](Widget&, Widget& button) { button.setScale(0); }, "pvp^"},
        {[](Widget&, Widget& button) { button.setSwallow(false); }, "bvpvb^p^"},
        {[](Widget& parent, Widget&) { parent.setVisible(false); }, ""},
        {[](Widget& parent, Widget&) { parent.setEnabled(false); }, ""},
    };
    for (const auto& row : cases) {
        // Without this the widgets of the row before would lie under the new ones and could take
        // the taps meant to hit nothing.
        scene().removeAll();
        Widget* parent = widget(scene(), "p");
        row.first(*parent, *widget(*parent, "b"));
        EXPECT_EQ(tapped(), row.second) << "case " << &row - cases;
    }
}

TEST_F(InputTest, ASecondTapAtOnceReachesOnlyWhatTheFirstCould) {
    // Leaves all waiting to the test, which lets time pass with seconds() where a tap shall count
    // as a fresh one.
    const auto tapAgain = [this](Point point = INSIDE) {
        touch(began, point);
        touch(ended, point);
        return std::exchange(events, "");
    };
    Widget* page = widget(scene(), "p");
    EXPECT_EQ(tapAgain(), "pvp^");
    EXPECT_EQ(tapAgain(), "pvp^");
    Widget* dialog = widget(scene(), "d");
    EXPECT_EQ(tapAgain(), "") << "nobody can have read it";
    seconds(0.5);
    EXPECT_EQ(tapAgain(), "dvd^");
    dialog->remove();
    EXPECT_EQ(tapAgain(), "") << "it was meant for the dialog";
    // 45 away both ways is far enough to be a tap of its own, so the page hears it although the
    // dialog has just gone.
    EXPECT_EQ(tapAgain({95, 95}), "pvp^");

    // While the server is asked: at the same place, at another one, and where something opens meanwhile.
    const std::pair<Point, bool> waits[] = {{INSIDE, false}, {{95, 95}, false}, {INSIDE, true}};
    for (const auto& [point, opens] : waits) {
        seconds(0.5);
        EXPECT_EQ(tapAgain(), "pvp^");
        // Claims and swallows ahead of the scene's widgets, so the tap in between is heard by
        // nobody.
        const ListenerHandle wait = listen(-1, {}, Swallow::yes);
        const auto veil = put<Layer>();
        listen(*veil, {}, Swallow::yes);
        // In the third case a new widget covers the page during the wait. It was not there for the
        // tap that got through, so the next one may not reach it either.
        Widget* answer = opens ? widget(scene(), "a") : nullptr;
        EXPECT_EQ(tapAgain(point), "");
        stopListening(wait);
        veil->remove();
        EXPECT_EQ(tapAgain(point), opens ? "" : "pvp^");  // the one before was only held back
        if (answer) answer->remove();
    }

    // Covers x from 100 to 200, side by side with the page.
    widget(scene(), "n")->setPosition({100, 0});
    for (const bool isTab : {false, true}) {
        seconds(0.5);
        EXPECT_EQ(tapAgain({95, 50}), "pvp^");
        // In the second pass the tapped page switches itself off, as a chosen tab does; its
        // neighbour must still answer at once.
        page->setTouchable(!isTab);
        EXPECT_EQ(tapAgain({105, 50}), "nvn^") << "its neighbour was there all the time";
    }
    Widget* cover = widget(scene(), "d");
    // Now over x from 50 to 150, so the tap at 95 lands on something that has only just appeared.
    cover->setPosition({50, 0});
    EXPECT_EQ(tapAgain({95, 50}), "");

    seconds(0.5);
    // Over x from 150 to 250. The tap at 205 hits the cover beyond the neighbour's edge at 200,
    // the one at 195 hits the neighbour where the cover lay a moment ago.
    cover->setPosition({150, 0});
    EXPECT_EQ(tapAgain({205, 50}), "dvd^");
    cover->remove();
    EXPECT_EQ(tapAgain({195, 50}), "") << "it was covered until now";
}

TEST_F(InputTest, AHitGoesThroughClipAndCameraAndAReleaseElsewhereCancels) {
    const auto clip = put<ClipNode>();
    // Smaller than the widget of 100 in it: a tap at x 80 is within the widget but cut off by the
    // clip, one at 50 is within both.
    clip->setSize({60, 60});
    widget(*clip, "b");
    EXPECT_EQ(tapped({80, 50}), "");
    dragFrom(INSIDE, OUTSIDE, 1);
    EXPECT_EQ(std::exchange(events, ""), "bvb~bx");
    // The middle of the window is at 640, so a camera at 540 shows everything 100 further right.
    // The button is now hit at 150 and no longer at 50.
    scene().defaultCamera()->setX(540);
    EXPECT_EQ(tapped(INSIDE), "");
    EXPECT_EQ(tapped({150, 50}), "bvb^");
}

TEST_F(InputTest, AMaskKeepsTouchesFromAllBelowItAndNoneAboveIt) {
    widget(scene(), "below")->setPosition({450, 450});
    const auto mask = put<Layer>();
    mask->setX(5000);  // wherever it stands
    // The listener takes its turn from the mask's place in the scene, not from its position: after
    // "a", which is added later, and before "below".
    listen(*mask, noting("m"), Swallow::yes);
    widget(scene(), "a");
    EXPECT_EQ(tapped(INSIDE), "ava^");
    EXPECT_EQ(tapped(OUTSIDE), "mvm^");

    // Numbered listeners are asked before the scene, the lowest number first, hence 7, 1, m. The
    // "1" refuses the touch, so its swallowing has no effect; "7" claims without swallowing, so
    // the mask still gets its turn and stops the touch there.
    listen(-1, noting("1", false), Swallow::yes);
    listen(-127, noting("7"));
    EXPECT_EQ(tapped(OUTSIDE), "7v1vmv7^m^");
    dropTouchListeners();
    EXPECT_EQ(tapped(OUTSIDE), "belowvbelow^");
}

TEST_F(InputTest, AHandlerMayRemoveWhatIsStillToBeAsked) {
    widget(scene(), "behind");
    const WeakPtr<Widget> button = widget(scene(), "");
    // Lets the touch go on to "behind", which the handler removes before it can be asked.
    button->setSwallow(false);
    button->onTouch([this](Widget& own, TouchPhase) {
        scene().removeAll();
        widget(scene(), "new");
        // Writes to the widget after it has left the scene, so it must stay alive until its own
        // handler returns.
        own.setTag(1);
        events += "closed";
    });
    // A single "closed" means that neither the new widget nor the end of the touch brought another
    // call.
    EXPECT_EQ(tapped(), "closed");
    EXPECT_FALSE(button);
}

TEST_F(InputTest, AWidgetServesOneFingerWhileAllFingersAreHeardTogether) {
    widget(scene(), "behind");
    widget(scene(), "b");
    listenAllTouches(scene(),
        [this](TouchPhase, std::span<const Touch> touches) { events += std::to_string(touches.size()); });
    // Fed without a pass of its own, so both fingers begin together and the listener for all
    // touches counts 2. The widget "b" follows finger 0 alone; the second finger reaches neither
    // it nor "behind".
    feedTouch(began, INSIDE, 0);
    touch(began, INSIDE, 1);
    touch(ended, INSIDE, 1);
    touch(ended, INSIDE, 0);
    // Finger 0 is already up, so a second end adds nothing.
    touch(ended, INSIDE, 0);
    EXPECT_EQ(events, "bv21b^1");
}

struct Scroller : Widget {
    Point axis;
    std::string drags;

    // Takes a drag once it has gone 10 or more along the axis in the positive direction. With the
    // axis {0, 1} a distance of {0, 6} is refused and {0, 12} is taken.
    bool takesDrag(Point distance) const override { return distance.x * axis.x + distance.y * axis.y >= 10; }

    void handleDrag(TouchPhase phase, const Touch&) override { drags += PHASE_SIGNS[int(phase)]; }
};

TEST_F(InputTest, ADragGoesToTheInnermostViewThatScrollsThatWay) {
    Scroller* outer = widget<Scroller>(scene(), "o");
    Scroller* inner = widget<Scroller>(*outer, "i");
    outer->axis = {0, 1};
    inner->axis = {1, 0};
    widget(*inner, "b");

    // Moves by 6, 12 and 18. The first is too short for a drag and goes to the button; at 12 the
    // inner view refuses, having no way to go sideways, and the outer one takes over, which
    // cancels the button.
    dragFrom(INSIDE, INSIDE + Point{0, 18}, 3);
    EXPECT_EQ(events, "bvb~bx");
    EXPECT_EQ(outer->drags, "v~^");

    touch(began, INSIDE);
    // Long enough for both views, so the inner one wins. Switched off in the middle, it gets a
    // cancel, and the rest of the drag does not pass to the outer one, whose notes stay as they
    // were.
    touch(moved, INSIDE + Point{20, 20});
    inner->setTouchable(false);
    touch(moved, INSIDE + Point{30, 30});
    touch(ended, INSIDE);
    EXPECT_EQ(inner->drags, "vx");
    EXPECT_EQ(outer->drags, "v~^");

    // A tap that makes its row anew doesn't keep the list from being dragged at once.
    touch(began, INSIDE);
    touch(ended, INSIDE);
    // Lies under the finger but is too new to be pressed, so it hears nothing while the drag still
    // goes to the outer view.
    widget(*outer, "n");
    outer->drags = events = "";
    dragFrom(INSIDE, INSIDE + Point{0, 18}, 3);
    EXPECT_EQ(events, "");
    EXPECT_EQ(outer->drags, "v~^");
}

// Writes down what it is told: text as it comes, "<" for an erased sign and "." for the end of
// typing.
struct Typist final : TextInput {
    std::string heard;

    void typed(const std::string& text) override { heard += text; }

    void erased() override { heard += "<"; }

    void typingEnded() override { heard += "."; }
};

TEST_F(InputTest, TypingTakesTheKeysUntilATouchElsewhereEndsIt) {
    Typist typist;
    Widget* box = widget(scene(), "");
    // Takes away the notes of touches, so that events holds nothing but keys.
    box->onTouch(nullptr);
    listenKeys(scene(), [this](Key key) { events += std::to_string(int(key)); });
    const auto offScene = make<Node>();
    listenKeys(*offScene, [this](Key) { events += "off scene"; });

    startTyping(typist, *box);
    feedText("ab");
    feedKey(Key::backspace);
    // A touch on the box itself does not end typing, so "c" is still heard. The one at OUTSIDE
    // does, and "lost" goes nowhere.
    tapAt(INSIDE);
    feedText("c");
    tapAt(OUTSIDE);
    feedText("lost");
    feedKey(Key::back);
    frames();
    EXPECT_EQ(typist.heard, "ab<c.");
    // Just the back key, which is number 6. Backspace went to the typist alone, and a node off the
    // scene hears no keys.
    EXPECT_EQ(events, "6");
}

}  // namespace
