// The player's ship on the sea map, on every voyage, the guided one too: her looks (figure.h), and the world
// that she draws along with her. The rules are in game/sea/. She is a child of the world's layer. Main thread
// only.
#pragma once
#include "engine/scene/node.h"

class ShipFigure;

class SteeredShip : public Node {
public:
    ~SteeredShip() override;

    virtual void putAt(Point place);  // the view follows
    void standStill(bool on);
    void turnTo(float heading);  // in radians

protected:
    const RefPtr<ShipFigure> m_figure;

    explicit SteeredShip(int shipId);
};
