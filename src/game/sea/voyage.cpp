/*
 * Runs one voyage frame by frame and tells its owner what has happened. The ship moves in one of
 * two ways: along the legs of a route, by time and without a test for land, or steered by Course,
 * which land can stop. step() moves her first and then looks at days, ports, the report and
 * events, in that order, because each builds on the place and the flags that the ones before have
 * set. Each rule announces its result with tell(), and advance() and take() give the results back.
 * The server's answers come in through take() and enterBlock() and replace the client's numbers.
 */
#include "game/sea/voyage.h"

#include "core/doors/story_at_sea.h"
#include "core/platform/utils.h"
#include "data/models/hero.h"
#include "data/sums.h"
#include "engine/core/app.h"
#include "engine/core/log.h"
#include "game/sea/auto_trade.h"
#include "game/sea/coordinates.h"
#include "net/requests/sailing.h"
#include "net/worker.h"
#include "wire/sailing.h"
#include "wire/shared.h"

namespace {

constexpr int USUAL_REPORT_SECONDS = 5;
constexpr double PEACE_SECONDS = 30;

}  // namespace

Voyage::Voyage(const wire::LeaveCityResult& departure, Point place, int days)
    : crew{departure.sailorCount, departure.maxSailorCount},
      supplies{departure.tatalSupply, departure.maxTotalSupply},
      bag{departure.current_package_size, departure.max_package_size},
      lookout(departure.captain_skill_outlook),
      course(place, departure.speed),
      block(MapBlock::of(*departure.blockInfo)),
      dayCounter(days, departure.secondsPerSailDay),
      reportInterval(
          (departure.reportIntervalSec >= 1 ? departure.reportIntervalSec : USUAL_REPORT_SECONDS) * 1000LL),
      lastReport(clock.now()) {
    // The log begins where the departure puts the ship, which need not be `place`, so the first
    // report covers the way between the two.
    log.note(fromServer(departure.shipX, departure.shipY), Utils::gettime());
    putAt(place);
    if (departure.fightNpcId >= 1) tell(at_sea::FightIsOpen{});
    if (autoTrade().IsStartedAutoTrade()) reachTradeStop();  // its first is at home
}

// Peace runs out even while the ship stands still, and what was told between two frames is handed
// over in any case.
std::vector<at_sea::Happening> Voyage::advance(double seconds) {
    countDownPeace(seconds);
    if (!stands && !over) step(seconds);
    return takeHappenings();
}

void Voyage::step(double seconds) {
    if (crew.amount <= 0) return loseCrew();
    sailLeg(seconds);
    // Asked after sailLeg(), which may just have brought the ship to a stop. At a stop no days
    // pass and no events are met.
    const bool isAtSea = !isAtTradeStop();
    if (isAtSea) passDays(seconds);
    if (course.isMoving && !meetsCity()) steer(seconds);
    // The way can wait for the next report, a new day cannot: the player may land before the answer is here.
    if (clock.now() >= lastReport + reportInterval) {
        // Set even if a request is still waiting, so the next try comes after a whole interval and
        // not in the next frame.
        lastReport = clock.now();
        isReportDue |= !netWorker().HasSameTypedWaitMsg(wire::type<wire::GetNextMapBlock>);
    }
    // A new day, a new block and a trade stop may all fall in one frame. The shared flag makes one
    // report of them, which also starts the interval anew.
    if (std::exchange(isReportDue, false)) {
        lastReport = clock.now();
        tell(at_sea::ReportDue{});
    }
    // A frame that brings the ship to a city has no event on top of it.
    if (isAtSea && !exploring && !hasComeToCity()) meetEvents(seconds);
}

void Voyage::passDays(double seconds) {
    hero().warTargetCityId = 0;  // she has sailed on
    if (dayCounter.pass(seconds)) isReportDue = true;
    autoTrade().SetRouteDay(days());
}

// To the nearest frame.
void Voyage::countDownPeace(double seconds) {
    // Half a frame of tolerance absorbs rounding: at sixty frames a second, 30 seconds end with
    // frame 1800 even if a trace above zero is left.
    if (peaceEventId != 0 && (peaceSeconds -= seconds) < seconds / 2) peaceEventId = 0;
}

void Voyage::keepPeaceWith(int eventId) {
    peaceEventId = eventId;
    peaceSeconds = PEACE_SECONDS;
}

// Who steers for a port and meets its shore has come to it.
void Voyage::steer(double seconds) {
    // When stopped, the ship keeps her last free place and Course has already cleared isMoving.
    if (!course.sail(seconds)) {
        if (const int cityId = ports.cityBeyondShore(course.place, target)) reach(cityId);
        return;
    }
    putAt(course.place);
    // moveTo() also makes the new block the current one, so this is told once per crossing. The
    // old events stay until enterBlock() brings the new ones.
    if (block.moveTo(course.place)) {
        logLine("request one ..");
        tell(at_sea::NewBlock{});
        isReportDue = true;
    }
    doors::reportSeaXY(int(course.place.x), int(course.place.y), days());
}

// An automatic trade discovers cities only along its route.
bool Voyage::meetsCity() {
    // A discovery comes before an arrival and leaves the latch untouched, so the same city can
    // still be reached in a later frame. It does not stop the ship, who only misses this frame's
    // step.
    if (const int cityId = autoTrade().IsStartedAutoTrade() ? 0 : ports.unfoundCityAt(course.place)) {
        discover(cityId);
        return true;
    }
    const int cityId = ports.arrivalAt(course.place);
    if (cityId != 0) reach(cityId);
    return cityId != 0;
}

bool Voyage::hasComeToCity() const {
    using namespace at_sea;
    return std::ranges::any_of(happenings, [](const Happening& one) {
        return std::holds_alternative<CityFound>(one) || std::holds_alternative<PortReached>(one) ||
               std::holds_alternative<TradeStopReached>(one);
    });
}

void Voyage::discover(int cityId) {
    // Marking the city as found at once keeps the next frame from finding it again.
    hero().setFindCityStatus(cityId - 1, true);
    tell(at_sea::CityFound{cityId});
}

void Voyage::reach(int cityId) {
    logLine("Have City Login :%d", cityId - 1);
    course.isMoving = false;
    // The ship now lies within reach of the port. Without the latch, arrivalAt() could report the
    // same port again as soon as she moves.
    ports.latch();
    tell(at_sea::PortReached{cityId});
}

void Voyage::meetEvents(double seconds) {
    const NRSeaEventManage::Situation situation = {.position = course.place,
        .day = days(),
        .supplies = supplies.amount,
        .lookout = lookout,
        .lastFightEventId = peaceEventId,
        .inSafeArea = inSafeArea};
    const std::optional<NRSeaEvent> event = events.update(seconds, situation);
    // An event that is spared has happened all the same: its cooldown or its day of illness is
    // used up.
    if (event && !isSpared(*event)) tell(at_sea::EventMet{*event});
}

// A fleet on a route stops only for what would fight it. To that rule storms and illness are of level 0.
bool Voyage::isSpared(const NRSeaEvent& event) const {
    // The plague is passed over while there are no more supplies than crew. On a route in open
    // water, a storm stops a hero of level 19, as 0 is above -1, but not one of level 20.
    return (event.type == SEA_EVENT_TYPE::plague && supplies.amount <= crew.amount) ||
           (isOnRoute() && !attacks(event));
}

bool Voyage::attacks(const NRSeaEvent& npc) const {
    return npc.shouldTriggerBattle(inSafeArea) && npc.eventId != peaceEventId;
}

void Voyage::standStill(bool on) {
    stands = on;
    // The pause holds back the regular reports too, since their interval is measured on this
    // clock.
    on ? clock.pause() : clock.resume();
}

void Voyage::end() {
    over = true;
    leaveRoute();
    if (autoTrade().IsStartedAutoTrade()) autoTrade().StopAutoTrade(false);
}

void Voyage::loseCrew() {
    tell(at_sea::CrewLost{});
    end();
}

// The player's orders.

// A ship that was stopped on its way can be sent to the same place again.
bool Voyage::steerTo(Point place) {
    // The target is replaced even if the order is then refused. False comes back only when a route
    // or an automatic trade holds the ship.
    const bool isNewTarget = place != std::exchange(target, place);
    if (over || (course.isMoving && !isNewTarget)) return true;
    if (isOnRoute()) return false;
    // This also gives up a route that a discovery has interrupted, and it clears isMoving, so that
    // flag must be set last.
    leaveRoute();
    turn();
    return course.isMoving = true;
}

void Voyage::explore(bool on) {
    exploring = on;
    if (on) stop();
}

bool Voyage::isOnRoute() const {
    // An automatic trade counts as a route between its legs as well, so the player cannot steer
    // away from a stop.
    return followsRoute || autoTrade().IsStartedAutoTrade();
}

void Voyage::turn() {
    tell(at_sea::Turned{course.headFor(target)});
    // Taken from the wall clock, like the time in report(), because the log sends the differences
    // between the two.
    log.note(course.place, Utils::gettime());
}

void Voyage::putAt(Point place) {
    course.place = place;
    // Worked out with every change of place, since the event rules read the flag and not the map.
    // This map counts y upwards, so nothing needs turning round.
    inSafeArea = safeArea.landHitTest(limitedInt(place.x), limitedInt(place.y));
}

// Routes.

void Voyage::follow(SailRoad road) {
    if (over || !road) return;
    leaveRoute();
    route = road;
    nextPoint = 0;
    followsRoute = true;
    // The first leg leads from wherever the ship is to the route's first point.
    startLeg();
}

void Voyage::startTradeLeg() {
    if (autoTrade().IsStartedAutoTrade()) follow(autoTrade().road());
}

void Voyage::leaveRoute() {
    followsRoute = isRouteInterrupted = liesAtStop = course.isMoving = false;
    leg.reset();
}

bool Voyage::resumeRoute() {
    if (!std::exchange(isRouteInterrupted, false)) return false;
    followsRoute = true;
    // The interrupted leg had not yet moved nextPoint on, so the ship goes on to the point that
    // was due.
    startLeg();
    return true;
}

void Voyage::startLeg() {
    leg.reset();
    // Looked for at each corner, before the next point is taken. The city is then marked as found,
    // so a resumed route does not stop for it again.
    if (const int cityId = ports.unfoundCityAt(course.place)) {
        isRouteInterrupted = true;
        followsRoute = false;
        return discover(cityId);
    }
    if (nextPoint >= route.points().size()) {
        followsRoute = false;
        return endRoute();
    }
    const Point from = course.place, to = route.points()[nextPoint++];
    // At speed 300 the ship makes 3 units a frame, so 600 units take 200 frames. A speed that
    // changes on the way counts from the next leg.
    leg = {from, to, (to - from).length() / unitsPerFrame(course.speed) * App::FRAME_SECONDS};
    // No turn is told if the target stays the same or the ship is already there, as there would be
    // no direction to take.
    if (to != std::exchange(target, to) && to != from) turn();
}

void Voyage::sailLeg(double seconds) {
    if (!leg) return;
    leg->passed += seconds;
    const bool ends = leg->passed >= leg->seconds;
    // Measured from the start of the leg, not added up by frames, so rounding does not build up
    // and the leg ends exactly on its point. A leg of no length ends at once and is not divided
    // by.
    putAt(ends ? leg->to : leg->from + (leg->to - leg->from) * float(leg->passed / leg->seconds));
    if (ends) startLeg();
}

// A route that ends on the open sea leaves the ship to the player. So does a trade that is ended at a stop:
// then she reaches the port with her first movement.
void Voyage::endRoute() {
    if (autoTrade().IsStartedAutoTrade()) {
        ports.unlatch();
        reachTradeStop();
    } else if (const int cityId = ports.cityAtRouteEnd(course.place)) {
        reach(cityId);
    }
}

// The server trades before it answers the report, so that tells what is aboard then.
void Voyage::reachTradeStop() {
    liesAtStop = isReportDue = true;
    // The days of the next leg count from 0.
    dayCounter.restart();
    tell(at_sea::TradeStopReached{});
}

bool Voyage::isAtTradeStop() const {
    // Once the trade is stopped, the flag alone no longer holds the ship, and days and events go
    // on.
    return liesAtStop && autoTrade().IsStartedAutoTrade();
}

// The server's answers. Its numbers hold over the client's own.

std::vector<at_sea::Happening> Voyage::take(const wire::GetNextMapBlockResult& report) {
    // Must be worked out before the new numbers are stored. With no supplies, a crew of 50 and 47
    // in the report, 3 have starved; with supplies aboard, a smaller crew is not put down to
    // hunger.
    const int64_t starved = supplies.amount <= 0 ? int64_t(crew.amount) - report.totalSailors : 0;
    if (starved > 0) tell(at_sea::Starved{limitedInt(starved)});
    course.speed = report.sail_speed;
    crew.amount = report.totalSailors;
    // A report whose highest crew is 0 leaves the supplies as they were.
    if (report.maxSailorNum != 0) supplies = {report.currentSupply, report.maxSupply};
    // The voyage ends here, so step() does not run again and tell of the loss a second time.
    if (crew.amount <= 0) loseCrew();
    return takeHappenings();
}

void Voyage::enterBlock(const wire::SeaBlockInfo& info) {
    blockVersion = info.eventVersion;
    events.geneEvents(info);
}

request::Route Voyage::report() const {
    return log.makeShipRoutine(course.place, Utils::gettime());
}

void Voyage::reported() {
    // Call it directly after report(): turns that are noted between the two are dropped with the
    // old log.
    log.cleanShipPostions(course.place, Utils::gettime());
}
