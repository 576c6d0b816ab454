// What stands where in the window. Drawing walks this list forwards, a touch backwards.
#pragma once
#include <vector>

#include "engine/core/geometry.h"

class Camera;
class Node;
class Scene;

struct Drawn {
    Node* node;
    const Camera* camera;
    Transform toWindow;
    Rect clip;     // in the window
    Colour shade;  // tint and opacity, with what the ancestors pass on
};

enum class OutOfSight { skipped, listed };

// All cameras, back to front, in place of what `order` held. Calls prepare() on the visible nodes on its way.
// Out of sight is a node whose box misses the window or its clip, and the whole of a row that its list cuts
// away.
void drawOrder(Scene& scene, std::vector<Drawn>& order, OutOfSight outOfSight = OutOfSight::skipped);

// The running scene as a finger meets it, with what is out of sight: a listener hears the finger wherever its
// node is.
std::vector<Drawn> frontToBack();

// What is left of drawing when there is no window.
void prepareVisible(Node& node);
