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

// All cameras, back to front. Calls prepare() on every visible node on its way.
void drawOrder(Scene& scene, std::vector<Drawn>& order);
