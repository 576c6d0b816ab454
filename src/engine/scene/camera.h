// A camera draws the nodes whose mask has its flag, over what cameras of lower depth drew. It looks down its
// own z axis, from the viewer into the window.
#pragma once
#include <algorithm>
#include <optional>

#include "engine/core/space.h"
#include "engine/scene/node.h"

class Camera : public Node {
public:
    static RefPtr<Camera> standard();  // its position is the centre of the view
    static RefPtr<Camera> flat(float width, float height, float near, float far);  // the lower left corner
    static RefPtr<Camera> perspective(float degrees, float aspect, float near, float far);
    ~Camera() override;

    static std::vector<Camera*> below(const Node& root);  // in the order added

    int flag() const { return ownFlag; }

    void setFlag(int flag);

    int depth() const { return ownDepth; }

    void setDepth(int depth);

    bool isPerspective() const { return lens.isPerspective; }

    Transform worldToWindow() const;  // for the plane z = 0; in perspective right only near the origin

    // Where a point in its own space shows: x and y in the window, z the distance from the camera.
    Point3 throughLens(Point3 seen) const {
        constexpr float NEAREST = 0.001f;  // what lies at or behind the lens lands far outside the window
        const float distance = -seen.z;
        const float shrink = lens.isPerspective ? 1 / std::max(distance, NEAREST) : 1;
        return {lens.centre.x + seen.x * lens.zoom.x * shrink, lens.centre.y + seen.y * lens.zoom.y * shrink,
            distance};
    }

    // Between near and far; a flat camera reaches everything.
    bool reaches(float distance) const {
        return !lens.isPerspective || (distance >= lens.near && distance <= lens.far);
    }

    // How a flat box that stands somewhere in its space shows in the window. None when it is out of reach.
    std::optional<Transform> flatten(const Transform3& toView, Size box) const;

protected:
    void added() override;

private:
    struct Lens {
        bool isPerspective = false;
        Point zoom = {1, 1};  // window units for one of the view; in perspective at the distance 1
        Point centre;         // where its axis meets the window
        float near = 0, far = 0;
    };

    explicit Camera(Lens lens);

    Lens lens;
    int ownFlag = 1, ownDepth = 0;
};
