// The part of the battlefield that is in view. It moves the scene's default camera; the controls have a
// camera of their own.
#pragma once
#include <vector>

#include "engine/core/geometry.h"

class BattleCamera {
public:
    static constexpr Point SEA_IN_SCENE = {-DESIGN_SIZE.width, -DESIGN_SIZE.height};  // after the opening

    // So much water lies round the field, or a ship at its edge would sail under the controls.
    static constexpr float WATER_ROUND_FIELD = 250;

    Point centre() const { return middle; }

    Point toWindow(Point place) const { return place - middle + DESIGN_SIZE.centre(); }

    Point toSea(Point point) const { return point + middle - DESIGN_SIZE.centre(); }

    static Point withinField(Point centre);

    void UpadteCamera(Point ship);  // follows it, once a frame

    // Moves the view, a step a frame, to where this ship and as many of the others as fit, the nearest first,
    // are clear of the controls.
    void lean(Point ship, std::vector<Point> others);

    void glide() { m_nCameraEaseSteps = 30; }  // to the ship that it follows from now on

    void drag(Point way) { lookAt(withinField(middle - way)); }

private:
    Point middle = DESIGN_SIZE.centre() - SEA_IN_SCENE;
    Point leaning;  // off the ship
    int m_nCameraEaseSteps = 1;

    void lookAt(Point place);
};
