/*
 * Places hulls in a physics scene and checks when contacts are told and whether the pair is pushed
 * apart. Both contact handlers write into one string, and the answer of begin decides about the
 * push.
 */
#include "engine/physics/physics.h"

#include "support/engine_test.h"

namespace {

class PhysicsTest : public EngineTest {
protected:
    PhysicsTest() {
        app().show(make<Scene>(Scene::Physics::with));
        // The new scene is shown at the end of the frame, and put() has to reach that one.
        frames();
        sea = put();
        left = hull({0, 0});
        right = hull({200, 0});
        onContact(*sea,
            {.begin =
                    [this](Node&, Node&) {
                        events += "+";
                        return pushes;
                    },
                .end = [this](Node& first,
                           Node& second) { events += &first == left && &second == right ? "-" : "?"; }});
    }

    RefPtr<Node> hull(Point place) {
        const auto node = make<Node>();
        node->setPosition(place);
        node->setScale(0.1f);  // which does not shrink its box
        setBox(*node, {100, 40});
        sea->add(node);
        return node;
    }

    float gap() const { return (right->position() - left->position()).length(); }

    RefPtr<Node> sea, left, right;
    bool pushes = true;
    std::string events;
};

TEST_F(PhysicsTest, TouchingHullsAreToldOnceAndThenPushedApart) {
    frames();
    right->setX(80);
    frames();
    EXPECT_EQ(events, "+");
    // The contact is told before anything moves: the gap is still 80, and 30 frames later about
    // 100, the width of a hull.
    EXPECT_EQ(gap(), 80);
    frames(30);
    EXPECT_NEAR(gap(), 100, 3);

    right->setX(300);
    frames(5);
    EXPECT_EQ(events, "+-");
    EXPECT_EQ(right->position().x, 300);  // no speed is left
}

TEST_F(PhysicsTest, ARefusedPairPassesThroughWhateverTheZoomUntilABoxGoes) {
    pushes = false;
    right->setX(80);
    frames(2);
    // Zooming the sea must neither end the contact nor tell it again.
    sea->setScale(0.3f);
    frames(2);
    EXPECT_EQ(gap(), 80);
    EXPECT_EQ(events, "+");
    removeBox(*left);
    frames(2);
    EXPECT_EQ(events, "+-");
}

TEST_F(PhysicsTest, AContactMaySinkAShip) {
    // Takes the place of the handlers from the constructor, or there would be two signs.
    onContact(*sea, {.begin = [this](Node&, Node& second) {
        events += "+";
        second.remove();
        return true;
    }});
    left->setRotation(90);
    // Turned, left reaches just 20 sideways: 20 + 50 = 70 is less than 80. Upwards it is 50 + 20 =
    // 70, more than 60, so the next hull is hit.
    hull({80, 0});  // beside the turned one
    const WeakPtr<Node> rammed = hull({0, 60});
    frames(3);
    EXPECT_EQ(events, "+");
    EXPECT_FALSE(rammed);
}

}  // namespace
