// A camera draws the nodes whose mask has its flag, over what cameras of lower depth drew.
#pragma once
#include "engine/scene/node.h"

class Camera : public Node {
public:
    static RefPtr<Camera> standard();  // its position is the centre of the view
    static RefPtr<Camera> flat(float width, float height, float near, float far);  // the lower left corner
    static RefPtr<Camera> perspective(float degrees, float aspect, float near, float far);

    int flag() const;
    void setFlag(int flag);
    int depth() const;
    void setDepth(int depth);
    void lookAt(Point3 point, Point3 up = {0, 1, 0});

    Transform worldToWindow() const;     // for the plane z = 0
    Point3 project(Point3 world) const;  // x and y in the window, z the distance from the camera
};
