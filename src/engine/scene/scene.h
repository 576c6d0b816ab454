// The root of a tree, and the plain containers below it. app().show() makes a scene the running one.
#pragma once
#include <vector>

#include "engine/scene/node.h"

class Camera;

class Scene : public Node {
public:
    Scene();
    ~Scene() override;

    std::vector<Camera*> cameras() const;  // by depth; the default one is first among its equals
    Camera* defaultCamera() const;

    void onEnter() override;
    void onExit() override;

private:
    RefPtr<Camera> firstCamera;  // no child, so that emptying the scene leaves it
};

// As large as the window, and placed by its lower left corner.
class Layer : public Node {
public:
    Layer();
};

class ColourLayer : public Layer {
public:
    explicit ColourLayer(Colour colour, Size size = DESIGN_SIZE);  // the colour's alpha is the opacity
    void draw(Canvas& canvas) const override;
};

// Draws its children inside its box.
class ClipNode : public Node {
public:
    bool clips() const override { return true; }
};
