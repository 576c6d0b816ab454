// The player's ship on the first voyage. It looks and moves as on any other, but is only ever steered by the
// marker, and its voyage stays on the first day. It is a child of the world's layer. Main thread only.
#pragma once
#include "engine/scene/node.h"
#include "game/sea/sailing.h"

class ShipFigure;
class UIGuideSailManage;

class UIGuideShip : public Node {
public:
    static constexpr int ONLY_DAY = 1;

    UIGuideShip(UIGuideSailManage& sea, const wire::LeaveCityResult& departure);
    ~UIGuideShip() override;

    void putAt(Point place);             // the view follows
    void setGoldPosition(Point target);  // it keeps that heading, also beyond the target

    bool isMoving() const { return m_moving; }

    // An accident freezes the ship, which then waits for a new target. After a discovery it sails on.
    void setSeaAccident(bool on);

    void update(double frameTime) override;

private:
    UIGuideSailManage& sea;
    RefPtr<ShipFigure> m_figure;
    HistCheck m_landHitTest;
    PortWatch m_ports;
    MapBlock m_block;
    const int m_speed, m_crew;

    int m_days = 0;
    int m_dayTimerMs = 5000;  // so the first day begins after a second
    float m_heading = 0;
    bool m_moving = false;

    void changeShipDirect(Point target);
    void updateUseDays(double frameTime);
    bool meetsCity();
    void step(double frameTime);
    void askForMapBlock();
};
