/*
 * Checks the scene tree: how long nodes live, when they enter and leave, how they are looked up,
 * and in what order and place they are drawn. Hooked nodes, timers and actions write into one
 * string, which gives the order of events. For drawing, the fixture collects the draw list and
 * joins the names back to front, keeping the list so that clip, shade and position can be read
 * afterwards. Removals and changes of scene are completed by frames(), so checks before and after
 * it differ on purpose.
 */
#include "engine/actions/actions.h"
#include "engine/core/space.h"
#include "engine/scene/camera.h"
#include "engine/scene/draw_order.h"
#include "support/engine_test.h"

namespace {

// Copies x and y into a flat point, so points with a depth fit too. The argument is evaluated
// several times and must have no side effects.
#define EXPECT_AT(point, expectedX, expectedY)                                            \
    EXPECT_LT((Point{(point).x, (point).y} - Point{expectedX, expectedY}).length(), 0.05) \
        << (point).x << ", " << (point).y

struct Hooked : Node {
    std::function<void()> entering = [] {}, leaving = [] {};

    void onEnter() override {
        // Runs before the base class, so a hook can change the children before they enter.
        entering();
        Node::onEnter();
    }

    void onExit() override {
        leaving();
        Node::onExit();
    }
};

struct Rows : ClipNode {
    // Marks a clip whose children hold their own content, so that a child out of sight can be
    // skipped with all below it.
    bool holdsRows() const override { return true; }
};

class NodeTest : public EngineTest {
protected:
    template <class T = Node>
    static T* under(Node* parent, const char* name, int z = 0) {
        // The parent owns the node once this returns; the plain pointer is good as long as it
        // does.
        const RefPtr<T> node = make<T>();
        node->setName(name);
        parent->add(node, z);
        return node;
    }

    Hooked* hooked(Node* parent, const char* name) {
        const auto node = make<Hooked>();
        // Keeps the pointer and not a copy of the name, so callers must pass text that outlives
        // the node, as literals do. The name is not set on the node, which child("") relies on
        // later.
        node->entering = [this, name] { events += std::string("+") + name; };
        node->leaving = [this, name] { events += std::string("-") + name; };
        parent->add(node);
        return node;
    }

    // The names of what is drawn, back to front.
    std::string drawn() {
        // The list stays in the fixture after the call; front() is what is drawn first and back()
        // what lies on top.
        drawOrder(scene(), order);
        std::string names;
        for (const Drawn& entry : order) names += entry.node->name();
        return names;
    }

    std::string events;
    std::vector<Drawn> order;
};

TEST_F(NodeTest, ARemovedNodeLivesUntilTheFrameEndsAndAHeldChildOutlivesIt) {
    const WeakPtr<Node> parent = under(&scene(), "parent"), putBack = under(&scene(), "back");
    const RefPtr<Node> held = under(parent, "held");
    const WeakPtr<Node> unheld = under(parent, "unheld");
    scene().removeAll();
    // Put back within the same frame, so the end of the frame must not take it away.
    scene().add(putBack);
    // The removed parent is still whole until the frame ends; after that the held child is left
    // without a parent.
    EXPECT_EQ(held->parent(), parent);
    frames();
    EXPECT_FALSE(parent || unheld);
    EXPECT_EQ(held->parent(), nullptr);
    EXPECT_TRUE(putBack && putBack->onScene());
}

TEST_F(NodeTest, TimersAndActionsWaitForTheSceneSurviveAMoveAndEndWithRemove) {
    const auto branch = make<Node>();
    Node* leaf = under(branch, "leaf");
    leaf->every("tick", 0, [this] { events += "t"; });
    leaf->run(act::forever(act::call([this] { events += "a"; })));
    frames();
    // The branch is not on the scene yet, so neither timer nor action has run.
    EXPECT_EQ(events, "");
    scene().add(branch);
    // Moves the branch to another parent before a frame has passed. Both still run, and once each,
    // the action before the timer.
    put()->add(branch);
    frames();
    EXPECT_EQ(events, "at");

    leaf->pause();
    frames();
    leaf->resume();
    // Unlike the pause, this ends timer and action for good, so putting the branch back starts
    // nothing.
    branch->remove();
    scene().add(branch);
    frames();
    EXPECT_EQ(events, "at");
}

TEST_F(NodeTest, TheLastSceneAskedForIsEnteredAtTheEndOfTheFrameAfterTheOldOneLeft) {
    hooked(&scene(), "old");
    const auto skipped = make<Scene>(), wanted = make<Scene>();
    hooked(skipped, "skipped");
    hooked(hooked(wanted, "new"), "child");
    // The new scene must already be the current one while its nodes enter.
    under<Hooked>(wanted, "")->entering = [&] { EXPECT_EQ(app().scene(), wanted); };
    app().post([&] {
        app().show(skipped);
        app().show(wanted);
    });
    // The old scene still runs its timers in the frame in which another was asked for, hence "
    // runs " before "-old". The scene asked for first is never entered.
    scene().after("still", 0, [this] { events += " runs "; });
    frames();
    EXPECT_EQ(events, "+old runs -old+new+child");
}

TEST_F(NodeTest, HooksMayChangeTheTreeThatIsWalked) {
    const auto root = make<Node>();
    Hooked* first = under<Hooked>(root, "first");
    Node* second = hooked(root, "second");
    first->entering = [&] {
        // Goes before its turn to enter, so "+second" does not appear. The two nodes added during
        // the walk enter once each.
        second->remove();
        hooked(root, "late");
        hooked(first, "own");
    };
    // Removes a node that is already being removed; "-own" must still come just once.
    first->leaving = [&] { first->remove(); };
    scene().add(root);
    EXPECT_EQ(events, "+late+own");
    first->remove();
    // The first is gone, so the unnamed child found here is the late one. Root stays under the
    // scene and keeps its single child.
    root->child("")->add(root);  // no node goes below itself
    EXPECT_EQ(events, "+late+own-own");
    EXPECT_EQ(root->childCount(), 1);
    EXPECT_EQ(root->parent(), &scene());
}

TEST_F(NodeTest, LookUpsDifferWhereNamesRepeat) {
    const auto root = make<Node>();
    Node* firstRow = under(root, "row");
    Node* deep = under(firstRow, "price");
    Node* lastRow = under(root, "row");
    Node* inLastRow = under(lastRow, "price");
    Node* direct = under(root, "price");
    under<Layer>(root, "price");
    Node* unnamedChild = under(under(root, ""), "x");

    EXPECT_EQ(root->child("price"), direct);
    // Goes down into each child before the next one, so it meets the price in the first row before
    // the direct child. It also counts the node it starts from, as the next line shows.
    EXPECT_EQ(root->find("price"), deep);
    EXPECT_EQ(firstRow->find("row"), firstRow);
    // Spaces around the path are dropped. Where the rows share a name the path goes through the
    // last one, while a single name gives the first.
    EXPECT_EQ(root->at(" row/price "), inLastRow);
    EXPECT_EQ(root->at("row"), firstRow);
    // The empty part before the slash stands for the child without a name.
    EXPECT_EQ(root->at("/x"), unnamedChild);
    EXPECT_EQ(root->at("none/price"), nullptr);
    EXPECT_EQ(root->lookUp("x"), nullptr);
    // The first child of that name is a plain node. A layer of the same name comes later, but the
    // search does not go on to it.
    EXPECT_EQ(root->child<Layer>("price"), nullptr);
    direct->setName("cost");
    EXPECT_EQ(root->find("cost"), direct);
}

TEST_F(NodeTest, ZAndTopOrderDecideWhatIsDrawnAbove) {
    Node* parent = under(&scene(), "P");
    Node *a = under(parent, "a"), *b = under(parent, "b", 5), *c = under(parent, "c");
    under(parent, "n", -1);
    under(&scene(), "Q");
    // Children with a negative z come before their parent, the others after it by rising z, and
    // equal ones in the order they were added.
    EXPECT_EQ(drawn(), "nPacbQ");
    // Now equal to b, but set later, so a goes above it.
    a->setZ(5);
    EXPECT_EQ(drawn(), "nPcbaQ");
    b->setZ(0);
    c->setZ(-2);
    EXPECT_EQ(drawn(), "cnPbaQ");
    // Lifts P alone over Q; its children keep their places.
    parent->setTopOrder(1);
    a->setVisible(false);
    EXPECT_EQ(drawn(), "cnbQP");
}

TEST_F(NodeTest, SpaceFollowsAnchorScaleAndClockwiseRotation) {
    const auto parent = put();
    parent->setSize({100, 50});
    parent->setAnchor({0.5, 0.5});
    parent->setPosition({200, 200});
    parent->setScale(2);
    parent->setRotation(90);
    Node* child = under(parent, "");
    child->setPosition({100, 25});
    // The child is 50 right of the anchor, 100 after scaling. Turned clockwise by 90 degrees that
    // points down, so 200 becomes 100 in y.
    EXPECT_AT(child->worldPosition(), 200, 100);
    EXPECT_AT(child->toWorld3()({}), 200, 100);
    // The box of 200 x 100 stands upright after the turn, 100 wide and 200 high around (200, 200).
    EXPECT_AT(parent->bounds().origin(), 150, 100);

    const auto layer = put<Layer>();
    layer->setAnchor({0.5, 0.5});
    layer->setScale(0.5);
    // The layer is as large as the window and shrinks towards its middle at (640, 360), which
    // brings its corner to half of that.
    EXPECT_AT(layer->toWorld({0, 0}), 320, 180);
}

TEST_F(NodeTest, WhatIsOutOfSightIsSkippedButNotTheChildrenThatReachIn) {
    const auto box = [](Node* node, Point place) {
        node->setSize({100, 100});
        node->setPosition(place);
        return node;
    };
    // Lies left of the window, as does o. The child i reaches from -50 to 50 and is drawn although
    // its parent is not.
    Node* outside = box(under(&scene(), "O"), {-500, 0});
    box(under(outside, "i"), {450, 0});
    box(under(outside, "o"), {0, 0});
    under(outside, "s");  // without a size nobody knows what it draws
    Node* clip = box(under<Rows>(&scene(), "C"), {100, 100});
    under(box(under(clip, "r"), {0, 50}), "1");
    // At 250 to 350 it is outside the clip, which ends at 200. Its child has no size and would be
    // drawn elsewhere, but below a clip that holds rows it is skipped too.
    under(box(under(clip, "x"), {0, 150}), "2");
    EXPECT_EQ(drawn(), "isCr1");
    EXPECT_EQ(order.back().clip, (Rect{100, 100, 100, 100}));

    Node* credits = box(under<ClipNode>(&scene(), "D"), {100, 100});
    // y is far outside, but 3 comes back by the same 500. This clip holds no rows, so the children
    // are still looked at.
    box(under(box(under(credits, "y"), {0, 500}), "3"), {0, -500});
    EXPECT_EQ(drawn(), "isCr1D3");
}

TEST_F(NodeTest, OpacityPassesOnOnlyWhereCascadeIsOn) {
    Node* parent = under(&scene(), "");
    under(parent, "")->setOpacity(128);
    parent->setOpacity(128);
    drawn();
    EXPECT_EQ(order.back().shade.alpha, 128);
    parent->setCascade(true);
    drawn();
    // 128 * 128 / 255, rounded down.
    EXPECT_EQ(order.back().shade.alpha, 64);
}

TEST_F(NodeTest, MasksAreNotInheritedAndCamerasGoByDepth) {
    const auto addCamera = [](int flag, int depth) {
        const auto camera = Camera::flat(1280, 720, -1, 1);
        camera->setFlag(flag);
        camera->setDepth(depth);
        scene().add(camera);
    };
    // Added in the wrong order on purpose; depth decides, so the camera with flag 4 still comes
    // last.
    addCamera(4, 2);
    addCamera(2, 0);
    EXPECT_EQ(scene().cameras().front(), scene().defaultCamera());
    EXPECT_EQ(scene().cameras().back()->flag(), 4);

    Node* hud = under(&scene(), "H");
    under(hud, "e");
    hud->setMask(4);
    under(hud, "l");
    hud->setMaskForLater(2);
    under(hud->child("e"), "f");
    // The mask 4 reached e, which was there, but not l, which came later. In the order of the tree
    // f would come before l; it comes after because the camera with flag 2 draws it, following the
    // default one.
    EXPECT_EQ(drawn(), "lfHe");

    scene().defaultCamera()->setX(740);
    drawn();
    // The default camera went 100 to the right, so what it draws moves 100 to the left; the other
    // cameras stay.
    EXPECT_AT(order.front().toWindow({}), -100, 0);
    EXPECT_AT(order.back().toWindow({}), 0, 0);
}

TEST_F(NodeTest, APerspectiveCameraShowsWhatIsFartherAwaySmaller) {
    const auto camera = Camera::perspective(90, 1280.f / 720, 1, 1000);
    // With an angle of 90 degrees, 360 away from z 0, a height of 720 just fills the window there.
    camera->setPosition3({0, 0, 360});
    camera->setFlag(2);
    camera->setDepth(1);
    scene().add(camera);
    Node* picture = under(&scene(), "p");
    picture->setMask(2);
    picture->setPosition3({100, 0, -360});
    EXPECT_EQ(drawn(), "p");
    // At z -360 the distance is 720, twice as far, so (100, 100) shrinks to (50, 50) from the
    // middle at (640, 360).
    EXPECT_AT(order.back().toWindow({0, 100}), 690, 410);
    // Behind the camera, which stands at 360.
    picture->setPosition3({0, 0, 400});
    EXPECT_EQ(drawn(), "");
}

}  // namespace
