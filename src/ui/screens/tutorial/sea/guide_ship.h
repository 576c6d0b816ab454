// The player's ship on the first voyage. It is only ever steered by the marker, and stays on the first day.
#pragma once
#include "ui/screens/sailing/ship/steered_ship.h"

namespace wire {
struct LeaveCityResult;
}

class UIGuideSailManage;

class UIGuideShip : public SteeredShip {
public:
    static constexpr int ONLY_DAY = 1;

    UIGuideShip(UIGuideSailManage& sea, const wire::LeaveCityResult& departure);

    void setGoldPosition(Point target);  // it keeps that heading, also beyond the target

    void update(double frameTime) override;

private:
    UIGuideSailManage& sea;
    int m_days = 0;
    int m_dayTimerMs = 5000;  // so the first day begins after a second

    void updateUseDays(double frameTime);
    bool meetsCity();
    void sailOn(double frameTime);
    void sendRouteReport() override;
};
