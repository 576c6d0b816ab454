// Contacts of ship hulls: a few boxes without gravity or speed, which are pushed apart where they touch.
// Boxes and listeners count while their node is in a running scene that was made with physics, and end with
// the node.
#pragma once
#include <functional>
#include <memory>

#include "engine/core/geometry.h"

class Canvas;
class Node;

// Centred on the node's position. The size is in the units of the node's parent. After a push the node has
// the new place and turn.
void setBox(Node& node, Size size);
void removeBox(const Node& node);

// Both are called after the step, and may change the tree and the boxes.
struct ContactListener {
    std::function<bool(Node&, Node&)> begin;  // once for each touching; after false the pair passes through
    std::function<void(Node&, Node&)> end;    // the pair parted, or one of its boxes went
};

void onContact(Node& owner, ContactListener listener);  // replaces the owner's old one

// Owned by its scene.
class PhysicsWorld {
public:
    explicit PhysicsWorld(Node& scene);
    ~PhysicsWorld();

    void showOutlines(bool on);  // for debugging
    void drawOutlines(Canvas& canvas) const;
    void step();

private:
    struct State;
    std::unique_ptr<State> state;
};
