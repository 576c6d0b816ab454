/*
 * Moves the player's ship and turns its place into the next step of the voyage. Each frame counts
 * time towards the one day, then looks for a port, and only if none stops the ship carries it
 * along its heading. Ports, waypoints and the end of a course are passed to the sea, which holds
 * the voyage or shows the marker, while the server gets route reports.
 */
#include "ui/screens/tutorial/sea/guide_ship.h"

#include "data/models/hero.h"
#include "engine/core/app.h"
#include "engine/core/log.h"
#include "engine/graphics/textures.h"
#include "game/sea/coordinates.h"
#include "net/requests/sailing.h"
#include "ui/screens/tutorial/sea/guide_sail_manage.h"
#include "wire/sailing.h"

namespace {

constexpr int DAY_MILLISECONDS = 6000;
constexpr float LONG_FRAME = 3.5;  // in frames; such a one counts as one

// Two cities off the lanes, and the one that the voyage leaves.
bool isClosedToNovices(int cityId) {
    return cityId == 27 || cityId == 31 || cityId == NRHero::getHeroBornCity(hero().nation);
}

}  // namespace

UIGuideShip::UIGuideShip(UIGuideSailManage& sea, const wire::LeaveCityResult& departure)
    : SteeredShip(departure.shipId),
      sea(sea),
      m_crew(departure.sailorCount),
      m_course({}, departure.speed),
      m_block(MapBlock::of(*departure.blockInfo)) {
    setName("UIGuideShip");
    startUpdate();
    m_ports.unlatch();  // after a new login the ship may lie before its port already
}

void UIGuideShip::putAt(Point place) {
    SteeredShip::putAt(place);
    // The place is kept in the node and in m_course. If they differed, the next step would start
    // from the old place.
    m_course.place = place;
}

void UIGuideShip::setGoldPosition(Point target) {
    turnTo(m_course.headFor(target));
    m_course.isMoving = true;
}

void UIGuideShip::update(double frameTime) {
    if (m_crew > 0) updateUseDays(frameTime);
    if (isMoving() && !meetsCity()) sailOn(frameTime);
}

void UIGuideShip::updateUseDays(double frameTime) {
    // Fractions of a millisecond are cut off: a frame of 0.0167 s adds 16.
    m_dayTimerMs += int(frameTime * 1000);
    if (m_dayTimerMs <= DAY_MILLISECONDS) return;
    m_dayTimerMs = 0;
    // Later rounds of the timer set the same day again, so they only repeat the report.
    m_days = ONLY_DAY;
    sendRouteReport();
    sea.hud().setSailingDay(m_days);
}

bool UIGuideShip::meetsCity() {
    if (const int cityId = m_ports.unfoundCityAt(position())) {
        // False lets the ship sail on past a closed city.
        if (isClosedToNovices(cityId)) return false;
        sea.openfindNewCity(cityId);
        return true;
    }
    const int cityId = m_ports.arrivalAt(position());
    if (cityId == 0 || isClosedToNovices(cityId)) return false;
    logLine("Have City Login :%d", cityId - 1);
    forgetCourse();
    m_ports.unlatch();  // should the landing fail, the next tap tries again
    sea.openDialog(cityId);
    return true;
}

void UIGuideShip::sailOn(double frameTime) {
    const float frames = float(frameTime / App::FRAME_SECONDS);
    const Point from = position();
    // A frame of 4 normal lengths moves the ship by one, so a stall doesn't make it leap; one of 3
    // counts in full. When sail() returns false the place is left alone and the marker is asked
    // for.
    if (!m_course.sail(frames < LONG_FRAME ? frameTime : App::FRAME_SECONDS)) return sea.showMarker();
    putAt(m_course.place);
    // Only entering another block frees textures and reports to the server, not each step.
    if (m_block.moveTo(position())) {
        textures().dropUnused();
        sendRouteReport();
        logLine("request one ..");
    }
    sea.setHandPicPosByNationId(from, position());
}

void UIGuideShip::sendRouteReport() {
    request::getNextMapBlock({{{int(position().x), serverY(position())}}}, m_days, nullptr);
}
