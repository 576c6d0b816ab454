// How the player's ship looks: its model under a camera of its own, the flag over it, and the arrow that
// shows a new heading. The guided voyage shows the same.
#pragma once
#include "engine/scene/node.h"

namespace wire {
struct GetShipModResult;
}

class Camera;
class Model;
class Ship3DModel;
class Sprite;

class ShipFigure : public Node {
public:
    explicit ShipFigure(int shipId);  // a class without a model gets that of the first
    ~ShipFigure() override;

    // From where its camera looks down on it, in degrees. The other ships are tilted to match.
    static Point3 cameraRotation();

    void standAt(Point onScreen);  // off the middle at the world's edge
    void turnTo(float heading);
    void showFlagMarker(bool shown);
    void changeSkin(const wire::GetShipModResult& decorations);
    void showCrewLoss(int lost);

private:
    RefPtr<Ship3DModel> m_hull;  // null without any model
    RefPtr<Model> m_modelRoot;
    RefPtr<Camera> m_camera;
    RefPtr<Sprite> m_flagMarker, m_directionMarker;

    void addFlagMarker();
    void addDirectionMarker();
    void flashDirection();
};
