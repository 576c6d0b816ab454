// What the player's ship does on every voyage, the guided one too: it keeps the heading that it is given
// until land stops it, and draws the world along with it. The rules are in game/sea/sailing.h and its looks
// in figure.h. It is a child of the world's layer. Main thread only.
#pragma once
#include "engine/scene/node.h"
#include "game/sea/sailing.h"

namespace wire {
struct LeaveCityResult;
}

class ShipFigure;

class SteeredShip : public Node {
public:
    ~SteeredShip() override;

    virtual void putAt(Point place);  // the view follows

    bool isMoving() const { return m_moving; }  // as steered

    virtual void standStill(bool on);  // she keeps her course

    void forgetCourse() { m_moving = false; }  // and waits for a new target, unless she sails a route

protected:
    const RefPtr<ShipFigure> m_figure;
    PortWatch m_ports;
    int m_speed;
    const int m_crew;
    bool m_moving = false;

    explicit SteeredShip(const wire::LeaveCityResult& departure);

    void headFor(Point target);

    // False when land or the world's edge has stopped the ship.
    bool sail(float frames);
    virtual void sendRouteReport() = 0;  // the server answers with the new block of the sea

private:
    HistCheck m_landCheck;
    MapBlock m_block;
    float m_heading = 0;
};
