/*
 * Pushes overlapping boxes of nodes apart with Box2D and tells listeners when pairs start and stop
 * touching. Boxes and listeners live in a registry shared by all worlds, while each world keeps a
 * body for every box whose node is in the running scene. In a step the bodies are put where the
 * nodes are, Box2D separates them, the nodes take over the change, and then the listeners hear
 * what is new. The nodes hold the true places; bodies are set afresh each time.
 */
#include "engine/physics/physics.h"

#include <box2d/box2d.h>

#include <algorithm>
#include <climits>
#include <cmath>
#include <map>
#include <set>

#include "engine/core/app.h"
#include "engine/graphics/canvas.h"
#include "engine/scene/node.h"

namespace {

constexpr float UNITS_PER_METRE = 100;
constexpr int VELOCITY_ROUNDS = 1, POSITION_ROUNDS = 3;
constexpr Colour OUTLINE = Colour::rgb(0xFF4040);

using BoxId = int;
using Pair = std::pair<BoxId, BoxId>;  // the older box first

struct Box {
    WeakPtr<Node> node;
    Size size;
};

struct Hearer {
    WeakPtr<Node> owner;
    ContactListener listener;
};

// Outside the worlds: ships get their boxes before they know their scene.
struct Registry {
    std::map<BoxId, Box> boxes;
    BoxId lastId = 0;
    std::vector<Hearer> hearers;
};

Registry& registry() {
    static Registry& instance = *new Registry;
    return instance;
}

// Null when the box is gone or not in the running scene.
Node* nodeOf(BoxId id) {
    const auto found = registry().boxes.find(id);
    Node* node = found == registry().boxes.end() ? nullptr : found->second.node.get();
    // The parent is required because spaceOf() goes through it without asking.
    return node && node->onScene() && node->parent() ? node : nullptr;
}

Pair pairOf(b2Contact& contact) {
    const auto idOf = [](b2Fixture* fixture) { return BoxId(fixture->GetBody()->GetUserData().pointer); };
    // Sorted, so a pair has one key whichever fixture Box2D puts first: 7 and 3 give {3, 7}. The
    // list form of minmax returns values, so no reference to a temporary is left.
    return std::minmax({idOf(contact.GetFixtureA()), idOf(contact.GetFixtureB())});
}

Transform spaceOf(const Node& node) {
    return node.parent()->toWorld() * Transform::shift(node.parent()->scrolled());
}

// A body that stands for a node's box, and how it was put for this step.
struct Hull {
    RefPtr<Node> node;
    b2Body* body = nullptr;
    b2Vec2 place = {};
    float angle = 0;

    // Puts the body where the node shows in the world, in metres. The lengths of the space's axes
    // scale the box: 200 by 100 units in a parent at scale 0.5 gives half sides of 0.5 and 0.25
    // metres.
    void goToNode(Size size) {
        const Transform space = spaceOf(*node);
        const Point centre = space(node->position()) / UNITS_PER_METRE;
        const Transform own = space * node->toParent();
        const Point half =
            Point{size.width * std::hypot(space.a, space.b), size.height * std::hypot(space.c, space.d)} /
            (2 * UNITS_PER_METRE);
        place = {centre.x, centre.y};
        angle = std::atan2(own.b, own.a);
        // One infinite or undefined number spoils the whole sum, so a single test covers the
        // three. A disabled body has no contacts, so its pairs end and moveNode() leaves the node
        // alone.
        if (!place.IsValid() || !std::isfinite(angle + half.x + half.y)) return body->SetEnabled(false);

        // Changed in place: a new fixture would end its contacts whenever the sea is zoomed.
        static_cast<b2PolygonShape*>(body->GetFixtureList()->GetShape())
            ->SetAsBox(std::max(half.x, b2_linearSlop), std::max(half.y, b2_linearSlop));
        // The mass follows the area, so after a change of size it has to be worked out again. In a
        // push the larger hull gives way less.
        body->ResetMassData();
        body->SetEnabled(true);
        body->SetTransform(place, angle);
        body->SetLinearVelocity({0, 0});
        body->SetAngularVelocity(0);
    }

    // Adds only what the step changed, so a node does not drift from being converted to metres and
    // back.
    void moveNode() const {
        const b2Vec2 push = body->GetPosition() - place;
        const float turn = body->GetAngle() - angle;
        if (!body->IsEnabled() || (push.LengthSquared() == 0 && turn == 0)) return;
        const Transform space = spaceOf(*node), back = space.inverse();
        // Subtracting back({}) removes the space's shift, as the push is a direction and not a
        // place.
        node->setPosition(node->position() + back(Point{push.x, push.y} * UNITS_PER_METRE) - back({}));
        // Rotation counts against the body's angle: a turn of half pi lowers it by 90 degrees. In
        // a mirrored space, where the determinant is below 0, the sign flips.
        node->setRotation(node->rotation() - (space.determinant() < 0 ? -turn : turn) / RADIANS_PER_DEGREE);
    }
};

}  // namespace

void setBox(Node& node, Size size) {
    std::erase_if(registry().boxes, [](const auto& entry) { return !entry.second.node; });
    // A known node keeps its id and takes just the new size. A new id would look like another box,
    // and would end and begin all its contacts.
    for (auto& [id, box] : registry().boxes)
        if (box.node == &node) return void(box.size = size);
    registry().boxes[++registry().lastId] = {&node, size};
}

void removeBox(const Node& node) {
    std::erase_if(registry().boxes, [&node](const auto& entry) { return entry.second.node == &node; });
}

void onContact(Node& owner, ContactListener listener) {
    std::erase_if(registry().hearers,
        [&owner](const Hearer& hearer) { return !hearer.owner || hearer.owner == &owner; });
    registry().hearers.push_back({&owner, std::move(listener)});
}

struct PhysicsWorld::State : b2ContactListener {
    // Holds both nodes, so end can still be given them after their boxes went, together with what
    // the begin listeners decided.
    struct Touching {
        RefPtr<Node> first, second;
        bool pushes;
    };

    explicit State(Node& scene) : scene(scene) {
        // Bodies without speed would soon fall asleep, and contacts between sleeping bodies are
        // not updated.
        world.SetAllowSleeping(false);
        world.SetContinuousPhysics(false);
        world.SetContactListener(this);
    }

    void PreSolve(b2Contact* contact, const b2Manifold*) override {
        const auto known = touching.find(pairOf(*contact));
        // Box2D enables a contact again in each step, so the decision is repeated here. A pair not
        // yet in the map has not been put to the listeners: it passes through for one step, and
        // pushes from the next if they agree.
        contact->SetEnabled(known != touching.end() && known->second.pushes);
    }

    b2Body* newBody(BoxId id) {
        b2BodyDef definition;
        definition.type = b2_dynamicBody;
        definition.userData.pointer = id;
        b2PolygonShape shape;
        // A placeholder; goToNode() gives the real size before the world steps.
        shape.SetAsBox(1, 1);
        b2Body* body = world.CreateBody(&definition);
        body->CreateFixture(&shape, 1);
        return body;
    }

    void followNodes() {
        std::erase_if(hulls, [this](const auto& entry) {
            if (nodeOf(entry.first)) return false;
            world.DestroyBody(entry.second.body);
            return true;
        });
        for (const auto& [id, box] : registry().boxes) {
            if (!nodeOf(id)) continue;
            if (!hulls.contains(id)) hulls[id] = {box.node.get(), newBody(id)};
            hulls[id].goToNode(box.size);
        }
    }

    void tellChanges() {
        // Gathered in full before any listener runs, since listeners may change the tree and the
        // boxes.
        std::set<Pair> now;
        for (b2Contact* contact = world.GetContactList(); contact; contact = contact->GetNext())
            if (contact->IsTouching()) now.insert(pairOf(*contact));

        // Walks a copy because pairs are erased on the way. Each is erased before its listeners
        // hear of it.
        for (const auto& [pair, nodes] : std::map(touching)) {
            if (now.contains(pair)) continue;
            touching.erase(pair);
            // A copy again: a listener may call onContact(), which changes the vector.
            for (const Hearer& hearer : std::vector(registry().hearers))
                if (hears(hearer) && hearer.listener.end) hearer.listener.end(*nodes.first, *nodes.second);
        }
        for (const Pair& pair : now) {
            // Looked up afresh, as a listener called earlier in this round may have removed a box
            // or its node. Such a pair is skipped.
            Node *first = nodeOf(pair.first), *second = nodeOf(pair.second);
            if (first && second && !touching.contains(pair))
                touching[pair] = {first, second, begins(*first, *second)};
        }
    }

    static bool hears(const Hearer& hearer) { return hearer.owner && hearer.owner->onScene(); }

    static bool begins(Node& first, Node& second) {
        bool pushes = true;
        for (const Hearer& hearer : std::vector(registry().hearers))
            if (hears(hearer) && hearer.listener.begin) pushes &= hearer.listener.begin(first, second);
        return pushes;
    }

    Node& scene;
    b2World world{{0, 0}};
    std::map<BoxId, Hull> hulls;
    std::map<Pair, Touching> touching;
    bool showsOutlines = false;
};

PhysicsWorld::PhysicsWorld(Node& scene) : state(std::make_unique<State>(scene)) {}

PhysicsWorld::~PhysicsWorld() = default;

void PhysicsWorld::showOutlines(bool on) {
    state->showsOutlines = on;
    state->scene.setTopOrder(on ? INT_MAX : 0);  // the outlines are the scene's own picture
}

void PhysicsWorld::drawOutlines(Canvas& canvas) const {
    if (!state->showsOutlines) return;
    for (const auto& [id, hull] : state->hulls) {
        const auto& shape = *static_cast<const b2PolygonShape*>(hull.body->GetFixtureList()->GetShape());
        const auto corner = [&, body = hull.body](int index) {
            // The remainder closes the outline: with four corners, side 3 runs from corner 3 to
            // corner 0.
            const b2Vec2 point = body->GetWorldPoint(shape.m_vertices[index % shape.m_count]);
            return Point{point.x, point.y} * UNITS_PER_METRE;
        };
        for (int side = 0; side < shape.m_count; ++side)
            canvas.line(corner(side), corner(side + 1), 1, OUTLINE);
    }
}

// Nothing has speed, so the length of the step does not matter.
void PhysicsWorld::step() {
    state->followNodes();
    state->world.Step(App::FRAME_SECONDS, VELOCITY_ROUNDS, POSITION_ROUNDS);
    // Nodes move before the listeners are told, so these find the nodes in their final places and
    // their changes are not overwritten by the push.
    for (const auto& [id, hull] : state->hulls) hull.moveNode();
    state->tellChanges();
}
