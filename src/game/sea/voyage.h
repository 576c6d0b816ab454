// A voyage without anything that draws: the fleet with her stocks and days, her way, and what she meets on
// it. Its screen (ui/screens/sailing) owns it, gives it the player's orders, the server's answers and the
// time, and shows what has happened. The same seed of the random numbers, the same orders and the same
// answers give the same voyage.
//
// While it stands still no day passes, nothing is reported and nothing is met. Main thread only.
#pragma once
#include <optional>
#include <utility>
#include <variant>
#include <vector>

#include "game/sea/sail_road.h"
#include "game/sea/sailing.h"
#include "game/sea/sea_event.h"

namespace wire {
struct GetNextMapBlockResult;
struct LeaveCityResult;
}  // namespace wire

// What a step, an order or an answer tells those who show the voyage.
namespace at_sea {

struct Turned {
    float heading;  // in radians
};

struct NewBlock {};  // of the sea; a report follows

struct ReportDue {};  // see Voyage::report

struct CityFound {
    int cityId;
};

struct PortReached {  // the ship waits before it
    int cityId;
};

struct TradeStopReached {};

struct EventMet {
    NRSeaEvent event;
};

struct FightIsOpen {};  // that the last session left

struct Starved {
    int sailors;
};

struct CrewLost {};  // the voyage is over

using Happening = std::variant<Turned, NewBlock, ReportDue, CityFound, PortReached, TradeStopReached,
    EventMet, FightIsOpen, Starved, CrewLost>;

}  // namespace at_sea

class Voyage {
public:
    struct Stock {
        int amount = 0, most = 0;
    };

    // What the server said last. Who changes it shows it.
    Stock crew, supplies;
    Stock bag;  // its load may be above its room

    Voyage(const wire::LeaveCityResult& departure, Point place, int days);

    // These two give what has happened since the last call of either.
    std::vector<at_sea::Happening> advance(double seconds);
    std::vector<at_sea::Happening> take(const wire::GetNextMapBlockResult& report);  // the server's answer

    void putAt(Point place);
    void standStill(bool on);
    void end();  // for good

    bool isOver() const { return over; }

    // The player's orders. On a route he is asked first whether to leave it.
    bool steerTo(Point target);  // false on a route

    void stop() { course.isMoving = false; }

    void sailOn() { course.isMoving = !exploring && !over; }  // along her heading

    void explore(bool on);  // she lies still, and meets nothing

    void follow(SailRoad road);  // and sets out
    void startTradeLeg();        // of the automatic trade: its stop is over
    void leaveRoute();
    bool resumeRoute();  // that a discovery has interrupted; false when none was

    // What else the server says.
    void enterBlock(const wire::SeaBlockInfo& block);

    void leaveBlock() { events.releaseEvents(); }

    void keepPeaceWith(int eventId);  // that NPC starts no battle for the next 30 seconds

    void setSpeed(int speed) { course.speed = speed; }

    // The way since the last report. Who has sent it says so; else it goes with the next.
    request::Route report() const;
    void reported();

    Point position() const { return course.place; }

    int days() const { return dayCounter.days(); }

    bool isMoving() const { return course.isMoving; }  // as steered

    bool isAutoSailing() const { return followsRoute; }

    bool isOnRoute() const;  // or at a stop of the automatic trade, where no day passes

    bool isExploring() const { return exploring; }

    bool isInSafeArea() const { return inSafeArea; }

    int lastFightEventId() const { return peaceEventId; }  // 0 when the peace is over

    int64_t eventVersion() const { return blockVersion; }  // of the block's events

    bool attacks(const NRSeaEvent& npc) const;

private:
    // A straight piece of the route. It is sailed at the speed that the fleet had at its start.
    struct Leg {
        Point from, to;
        double seconds, passed = 0;
    };

    const int lookout;
    Course course;
    MapBlock block;
    PortWatch ports;
    SafeAreaCheck safeArea;
    SailingClock clock;
    DayCounter dayCounter;
    ShipLog log;
    int64_t reportInterval, lastReport;  // in milliseconds of the clock
    NRSeaEventManage events;
    int64_t blockVersion = 0;

    Point target;
    SailRoad route;
    size_t nextPoint = 0;
    std::optional<Leg> leg;
    bool followsRoute = false, isRouteInterrupted = false, liesAtStop = false;

    bool stands = false, over = false, exploring = false, inSafeArea = true, isReportDue = false;
    int peaceEventId = 0;
    double peaceSeconds = 0;
    std::vector<at_sea::Happening> happenings;

    void tell(at_sea::Happening happening) { happenings.push_back(std::move(happening)); }

    std::vector<at_sea::Happening> takeHappenings() { return std::exchange(happenings, {}); }

    void step(double seconds);
    void passDays(double seconds);
    void countDownPeace(double seconds);
    void steer(double seconds);
    bool meetsCity();
    bool hasComeToCity() const;
    void meetEvents(double seconds);
    bool isSpared(const NRSeaEvent& event) const;

    void startLeg();
    void sailLeg(double seconds);
    void endRoute();
    void reachTradeStop();
    bool isAtTradeStop() const;

    void turn();
    void discover(int cityId);
    void reach(int cityId);
    void loseCrew();
};
