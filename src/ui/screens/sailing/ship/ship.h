// The player's ship (steered_ship.h) on its own voyages. It can also follow a route. It counts the days,
// reports its way to the server, and tells the sea of the cities that it comes to. Main thread only.
#pragma once
#include <functional>

#include "game/sea/sail_road.h"
#include "ui/framework/tables.h"
#include "ui/screens/sailing/ship/steered_ship.h"

namespace wire {
struct GetShipModResult;
struct LeaveCityResult;
}  // namespace wire

class Particles;
class UISailManage;

class UIShip : public SteeredShip, public NRBasicObject {
public:
    enum class AutoSailingType { toCity, tradeLeg };
    using Answer = std::function<void(bool leavesRoute)>;

    UIShip(UISailManage& sea, const wire::LeaveCityResult& departure, int sailDays);
    ~UIShip() override;

    void putAt(Point place) override;

    int sailDays() const { return m_days.days(); }

    void setSpeed(int fleetSpeed) { m_speed = fleetSpeed; }

    float getSpeed() const { return unitsPerFrame(m_speed); }

    // On a route, both ask the player whether to leave it, and the voyage waits for the answer. That goes to
    // the HUD's stopQuestionAnswered, or to the function. Either must call isContinueAutoSailing.
    void setGoldPosition(Point target);
    void stopShip(bool stop, Answer answered = nullptr);  // false lets it go on along its heading
    void isContinueAutoSailing(bool stopAutomatic);

    void halt();  // for good, and without a question

    bool isHalted() const { return m_halted; }

    void standStill(bool on) override;  // no day passes, and nothing is reported

    int64_t getCurrentTimeUsev() const { return m_clock.now(); }

    // Automatic sailing.
    void setAutoSailRoad(SailRoad road, AutoSailingType type);  // and sets out

    bool isAutoSailing() const { return m_autoSailing; }

    bool isOnRoute() const;  // or in a port of an automatic trade

    // A discovery interrupts the route. This takes it up again; false when none was interrupted.
    bool resumeInterruptedRoute();

    // Its looks.
    void showFlagMarker(bool shown);
    void turnWaveTo(Point touched);
    void changeSailMesh(const wire::GetShipModResult& decorations);
    void sailorsDieAnimation(int lost);

    void update(double frameTime) override;
    void onExit() override;

protected:
    void added() override;

private:
    static const EventTable<UIShip> events;

    UISailManage& sea;
    RefPtr<Particles> m_waveEffect;

    SailingClock m_clock;
    DayCounter m_days;
    ShipLog m_log;
    int64_t m_reportInterval, m_lastReportTime;  // in milliseconds of its clock

    Point m_target;
    bool m_halted = false;

    SailRoad m_route;
    AutoSailingType m_autoSailType = AutoSailingType::toCity;
    size_t m_routeIndex = 0;
    bool m_autoSailing = false, m_autoSailInterrupted = false;

    void updateUseDays(double frameTime);
    void sendRouteReport() override;
    bool meetsCity();
    void changeShipDirect();
    void askToLeaveRoute(Answer answered = nullptr);

    void setAutoSailing(bool on);
    void autoSail();
    void setAutoSailGoldPosition(Point target);
    void isCanLandCity();
    void land(int cityId);

    void OnAutoTradeOneStop();
    void OnAutoTradeNego();
};
