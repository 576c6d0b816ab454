/*
 * A scene is a root node with a camera of its own that is not among its children, so the scene
 * itself has to pass entering, leaving and cleaning up on to it. The layers are nodes placed by
 * their lower left corner.
 */
#include "engine/scene/scene.h"

#include <algorithm>

#include "engine/graphics/canvas.h"
#include "engine/scene/camera.h"

Scene::Scene() : firstCamera(Camera::standard()) {
    setSize(DESIGN_SIZE);
    setAnchor({0.5f, 0.5f});
    useAnchor(false);
}

Scene::~Scene() = default;

std::vector<Camera*> Scene::cameras() const {
    std::vector<Camera*> cameras = Camera::below(*this);
    cameras.insert(cameras.begin(), firstCamera);
    std::ranges::stable_sort(cameras, {}, &Camera::depth);
    return cameras;
}

Camera* Scene::defaultCamera() const {
    return firstCamera;
}

void Scene::onEnter() {
    firstCamera->enter();
    Node::onEnter();
}

// The camera leaves after the children, the reverse of entering.
void Scene::onExit() {
    Node::onExit();
    firstCamera->leave();
    firstCamera->cleanUp();
}

Layer::Layer() {
    setSize(DESIGN_SIZE);
    useAnchor(false);
}

ColourLayer::ColourLayer(Colour colour, Size size) {
    setSize(size);
    setTint(colour);
    setOpacity(colour.alpha);
}

void ColourLayer::draw(Canvas& canvas) const {
    canvas.fill({0, 0, size().width, size().height}, Colour{});
}
