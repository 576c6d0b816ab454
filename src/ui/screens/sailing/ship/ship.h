// The player's ship. It sails where it is steered or along a route, draws the world along with it, counts the
// days, reports its way to the server, and tells the sea of the cities that it comes to. The rules are in
// game/sea/sailing.h and its looks in figure.h. It is a child of the world's layer. Main thread only.
#pragma once
#include <functional>

#include "engine/scene/node.h"
#include "game/sea/sail_road.h"
#include "game/sea/sailing.h"
#include "net/proto/message.h"
#include "ui/framework/tables.h"

class Particles;
struct Question;
class ShipFigure;
class UISailManage;

class UIShip : public Node, public NRBasicObject {
public:
    enum class AutoSailingType { toCity, tradeLeg };
    using Answer = std::function<void(bool leavesRoute)>;

    UIShip(UISailManage& sea, const wire::LeaveCityResult& departure, int sailDays);
    ~UIShip() override;

    void putAt(Point place);  // the view follows

    int sailDays() const { return m_days.days(); }

    void setSpeed(int fleetSpeed) { m_speed = fleetSpeed; }

    float getSpeed() const { return unitsPerFrame(m_speed); }

    bool isMoving() const { return m_moving; }  // as steered; not on a route

    // On a route, both ask the player whether to leave it, and the whole game waits for the answer. That goes
    // to the HUD's stopQuestionAnswered, or to the function. Either must call isContinueAutoSailing.
    void setGoldPosition(Point target);
    void stopShip(bool stop, Answer answered = nullptr);  // false lets it go on along its heading
    void isContinueAutoSailing(bool stopAutomatic);

    void halt();  // for good, and without a question

    bool isHalted() const { return m_halted; }

    // An accident freezes the ship, also on a route; a steered one then waits for a new target.
    void setSeaAccident(bool on);

    // While its clock is paused a steered ship stands, and no day passes and nothing is reported.
    void pauseClock();
    void resumeClock();  // ends an accident too, if the clock was paused

    int64_t getCurrentTimeUsev() const { return m_clock.now(); }

    // Automatic sailing.
    void setAutoSailRoad(SailRoad road, AutoSailingType type);  // and sets out

    bool isAutoSailing() const { return m_autoSailing; }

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
    RefPtr<ShipFigure> m_figure;
    RefPtr<Particles> m_waveEffect;

    HistCheck m_landCheck;
    PortWatch m_ports;
    MapBlock m_block;
    SailingClock m_clock;
    DayCounter m_days;
    ShipLog m_log;
    int m_speed, m_crew;
    int64_t m_reportInterval, m_lastReportTime;  // in milliseconds of its clock

    Point m_target;
    float m_heading = 0;
    bool m_moving = false, m_halted = false;

    SailRoad m_route;
    AutoSailingType m_autoSailType = AutoSailingType::toCity;
    size_t m_routeIndex = 0;
    bool m_autoSailing = false, m_autoSailInterrupted = false;

    void updateUseDays(double frameTime);
    void sendRouteReport();
    bool meetsCity();
    void step(double frameTime);
    void changeShipDirect();
    void askToLeaveRoute(const Question& question, Answer answered = nullptr);

    void setAutoSailing(bool on);
    void autoSail();
    void setAutoSailGoldPosition(Point target);
    void isCanLandCity();
    void land(int cityId);

    void OnAutoTradeOneStop();
    void OnAutoTradeNego();
};
