/*
 * Builds flat and perspective cameras and works out how things in the world land in the window. A
 * lens holds zoom and centre; flatten() sends points through it and makes a plain two-dimensional
 * transform of the results. Cameras enter a shared list when they are added to a parent and leave
 * it when destroyed, and below() filters that list by ancestry.
 */
#include "engine/scene/camera.h"

#include <algorithm>
#include <cmath>

#include "engine/core/space.h"

namespace {

// The few that exist, so that no scene has to be searched for them.
std::vector<Camera*>& allCameras() {
    static auto& cameras = *new std::vector<Camera*>;
    return cameras;
}

float ratio(float dividend, float divisor) {
    // A zero size or angle gives zoom 1 instead of an infinite one.
    return divisor == 0 ? 1 : dividend / divisor;
}

}  // namespace

Camera::Camera(Lens lens) : lens(lens) {}

Camera::~Camera() {
    std::erase(allCameras(), this);
}

RefPtr<Camera> Camera::standard() {
    const RefPtr<Camera> camera = new Camera({.centre = DESIGN_SIZE.centre()});
    camera->setPosition(DESIGN_SIZE.centre());
    return camera;
}

RefPtr<Camera> Camera::flat(float width, float height, float near, float far) {
    return new Camera(
        {false, {ratio(DESIGN_SIZE.width, width), ratio(DESIGN_SIZE.height, height)}, {}, near, far});
}

RefPtr<Camera> Camera::perspective(float degrees, float aspect, float near, float far) {
    const float halfHeight = std::tan(degrees * RADIANS_PER_DEGREE / 2);
    const Point centre = DESIGN_SIZE.centre();
    // At 90 degrees halfHeight is 1, so the vertical zoom is centre.y: a point 1 up at distance 1
    // lands at twice centre.y, the top edge.
    return new Camera(
        {true, {ratio(centre.x, halfHeight * aspect), ratio(centre.y, halfHeight)}, centre, near, far});
}

void Camera::added() {
    // Erased first, so a camera added again is listed once, and last.
    std::erase(allCameras(), this);
    allCameras().push_back(this);
}

std::vector<Camera*> Camera::below(const Node& root) {
    std::vector<Camera*> found;
    for (Camera* camera : allCameras()) {
        // Starts at the parent, so the root itself is not found, nor is a camera that was taken
        // out of the tree.
        const Node* above = camera->parent();
        while (above && above != &root) above = above->parent();
        if (above) found.push_back(camera);
    }
    return found;
}

void Camera::setFlag(int flag) {
    ownFlag = flag;
}

void Camera::setDepth(int depth) {
    ownDepth = depth;
}

Transform Camera::worldToWindow() const {
    // Out of reach gives all zeros, which collapses everything into one point.
    if (lens.isPerspective) return flatten(toWorld3().inverse(), {}).value_or(Transform{0, 0, 0, 0});
    const Transform3 view = toWorld3().inverse();
    return Transform{lens.zoom.x, 0, 0, lens.zoom.y, lens.centre.x, lens.centre.y} *
           Transform{view.x.x, view.x.y, view.y.x, view.y.y, view.origin.x, view.origin.y};
}

// The middle of the box lands on its true place; its sides stay parallel.
std::optional<Transform> Camera::flatten(const Transform3& toView, Size box) const {
    const Point middle = box.centre();
    const Point3 centre = throughLens(toView({middle.x, middle.y, 0}));
    if (!reaches(centre.z)) return std::nullopt;

    // At least 1, so an empty box still has two directions to measure and nothing is divided by
    // zero. A box of 200 by 100 is probed 100 to the right of its middle and 50 above it.
    const Point half = {std::max(middle.x, 1.f), std::max(middle.y, 1.f)};
    const Point3 across = (throughLens(toView({middle.x + half.x, middle.y, 0})) - centre) * (1 / half.x);
    const Point3 up = (throughLens(toView({middle.x, middle.y + half.y, 0})) - centre) * (1 / half.y);
    return Transform{across.x, across.y, up.x, up.y, centre.x, centre.y} * Transform::shift(-middle);
}
