/*
 * Runs actions on a node, lets frames pass and compares the node, or a string of noted events,
 * with what should have happened by then. The actions are built by small functions and nested into
 * sequences, groups and repeats. Nothing happens until the node has been given the action and time
 * passes through seconds() or frames(). All tests share the fixture's node and the string to which
 * note() appends.
 */
#include "engine/actions/actions.h"

#include "support/engine_test.h"

namespace {

class ActionsTest : public EngineTest {
protected:
    act::Ptr note(const char* event) {
        return act::call([this, event] { events += event; });
    }

    RefPtr<Node> node = put();
    std::string events;
};

// Both moves run at the same time and each adds its own share. The first gives 60 to the right,
// the second 30 upwards, and the code puts 100 on top halfway, which makes (160, 30).
TEST_F(ActionsTest, MovesAddUpAlsoWithWhatTheCodeDoes) {
    node->run(act::moveBy({60, 0}, 1));
    node->run(act::moveTo({0, 30}, 0.5));
    seconds(0.5);
    node->setX(node->position().x + 100);
    seconds(0.5);
    EXPECT_LT((node->position() - Point{160, 30}).length(), 0.01);
    EXPECT_FALSE(node->hasActions());
}

TEST_F(ActionsTest, EndValuesAreExactBeforeTheNextStepOfTheSequence) {
    const auto noteOpacity = act::call([this](Node& own) { events += std::to_string(own.opacity()) + " "; });
    // Values that a float cannot hold exactly, so an end reached by adding up small steps would
    // miss the exact comparisons below.
    node->setPosition({0.1f, 0.7f});
    node->run(act::sequence(act::fadeOut(0.31), noteOpacity, act::fadeIn(0.0001), noteOpacity,
        act::together(act::moveTo({333.3f, -1}, 0.1), act::scaleBy(0.3f, 0.2), act::blink(3, 0.15))));
    // The members take 0.31, 0.0001 and 0.2 seconds, together 0.5101, so all is over by 0.52.
    seconds(0.52);
    EXPECT_EQ(events, "0 255 ");
    EXPECT_EQ(node->position(), (Point{333.3f, -1}));
    EXPECT_EQ(node->scale().x, 0.3f);
    EXPECT_TRUE(node->visible());
}

// A second has 60 frames, as the second case shows. A wait of 0.025 lasts one and a half of them:
// with the rest carried over there are 40 rounds, but if it were lost each round would take two
// frames and only 30 would fit.
TEST_F(ActionsTest, TimeLeftOverGoesToTheNextMemberAndRound) {
    const struct {
        act::Ptr action;
        size_t callsInASecond;
    } cases[] = {
        {act::forever(act::sequence(act::wait(0.025), note("x"))), 40},
        {act::forever(note("x")), 60},
        {act::times(5, note("x")), 5},
        {act::times(0, note("x")), 0},
        {act::times(3, act::sequence(act::wait(0.5), nullptr, note("x"))), 2},
        {act::sequence(act::together(act::wait(0.2), act::wait(1)), note("x")), 1},
        {act::sequence(act::together(act::wait(1.01), act::wait(0.2)), note("x")), 0},
        {act::sequence(act::ease(act::Curve::backOut, act::wait(1.01)), note("x")), 0},
    };

    for (const auto& row : cases) {
        events.clear();
        node->run(row.action);
        seconds(1);
        // The endless actions would otherwise run on into the next case and add to its count.
        node->stopActions();
        // Each call adds one letter, so the length is the number of calls. A group lasts as long
        // as its longest member, and a curve that overshoots must not end its action early.
        EXPECT_EQ(events.size(), row.callsInASecond) << "case " << &row - cases;
    }
}

TEST_F(ActionsTest, NoCallComesAfterAStopOrACleanUp) {
    // The action stops itself by its tag, so the next member of its sequence may not run.
    node->run(act::sequence(act::call([this] { node->stopTag(7); }), note("stopped")), 7);
    node->run(act::sequence(note("a"), act::together(act::removeSelf(), note("beside")), note("removed")));
    node->run(note("later"));
    auto owner = make<Object>();
    put()->run(act::call(*owner, [this] { events += "ownerless"; }));
    // The owner is gone before the first frame, and the call tied to it must be dropped.
    owner = nullptr;
    frames(2);
    EXPECT_EQ(events, "a");
}

TEST_F(ActionsTest, OneActionServesSeveralNodes) {
    const auto other = put();
    const auto move = act::moveBy({10, 0}, 0.5);
    // The same object stands twice in the sequence and runs on a second node as well, so progress
    // may not be kept in the action itself.
    node->run(act::sequence(move, move));
    frames(10);
    other->run(move);
    seconds(1);
    EXPECT_FLOAT_EQ(node->position().x, 20);
    EXPECT_FLOAT_EQ(other->position().x, 10);
}

TEST_F(ActionsTest, CurvesBendTheWayButNotItsEnd) {
    using enum act::Curve;
    // Half of the time on a way of 100: cubicIn gives 0.5 cubed, or 12.5, and backOut is already
    // past the end at 108.8.
    const std::pair<act::Curve, float> halfWay[] = {{sineIn, 29.3}, {sineOut, 70.7}, {cubicIn, 12.5},
        {cubicOut, 87.5}, {quarticInOut, 50}, {quinticOut, 96.9}, {exponentialIn, 3.1},
        {exponentialOut, 96.9}, {backOut, 108.8}};
    for (const auto& [curve, x] : halfWay) {
        node->setPosition({});
        node->run(act::ease(curve, act::together(act::moveTo({100, 0}, 1), act::fadeOut(1))));
        seconds(0.5);
        EXPECT_NEAR(node->position().x, x, 0.1) << int(curve);
        seconds(0.5);
        // Compared exactly, since a curve may not leave the node just beside its goal.
        EXPECT_EQ(node->position().x, 100) << int(curve);
        EXPECT_FALSE(node->hasActions());
    }
}

}  // namespace
