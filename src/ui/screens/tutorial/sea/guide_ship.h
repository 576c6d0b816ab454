// The player's ship on the first voyage. It is only ever steered by the marker, and stays on the first day.
#pragma once
#include "game/sea/sailing.h"
#include "ui/screens/sailing/ship/steered_ship.h"

namespace wire {
struct LeaveCityResult;
}

class UIGuideSailManage;

class UIGuideShip : public SteeredShip {
public:
    static constexpr int ONLY_DAY = 1;

    UIGuideShip(UIGuideSailManage& sea, const wire::LeaveCityResult& departure);

    void putAt(Point place) override;

    bool isMoving() const { return m_course.isMoving; }

    void forgetCourse() { m_course.isMoving = false; }

    void setGoldPosition(Point target);  // it keeps that heading, also beyond the target
    void sendRouteReport();

    void update(double frameTime) override;

private:
    UIGuideSailManage& sea;
    const int m_crew;
    Course m_course;
    MapBlock m_block;
    PortWatch m_ports;
    int m_days = 0;
    int m_dayTimerMs = 5000;  // so the first day begins after a second

    void updateUseDays(double frameTime);
    bool meetsCity();
    void sailOn(double frameTime);
};
