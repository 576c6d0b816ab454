#include "ui/screens/tutorial/sea/guide_ship.h"

#include "app/audio.h"
#include "data/models/hero.h"
#include "engine/core/app.h"
#include "engine/core/log.h"
#include "engine/graphics/textures.h"
#include "game/sea/coordinates.h"
#include "net/proto/wire.h"
#include "net/protocol.h"
#include "ui/screens/sailing/ship/figure.h"
#include "ui/screens/tutorial/sea/guide_sail_manage.h"

namespace {

constexpr int DAY_MILLISECONDS = 6000;
constexpr float LONG_FRAME = 3.5;  // in frames; such a one counts as one

// Two cities off the lanes, and the one that the voyage leaves.
bool isClosedToNovices(int cityId) {
    return cityId == 27 || cityId == 31 || cityId == NRHero::getHeroBornCity(hero().nation);
}

}  // namespace

UIGuideShip::UIGuideShip(UIGuideSailManage& sea, const wire::LeaveCityResult& departure)
    : sea(sea),
      m_figure(make<ShipFigure>(departure.shipId)),
      m_block(MapBlock::of(*departure.blockInfo)),
      m_speed(departure.speed),
      m_crew(departure.sailorCount) {
    setName("UIGuideShip");
    add(m_figure);
    m_ports.unlatch();  // after a new login the ship may lie before its port already
    startUpdate();
}

UIGuideShip::~UIGuideShip() = default;

void UIGuideShip::putAt(Point place) {
    setPosition(place);
    parent()->setPosition(viewOffset(place));
    m_figure->standAt(place + parent()->position());
}

void UIGuideShip::setGoldPosition(Point target) {
    changeShipDirect(target);
    m_moving = true;
}

void UIGuideShip::changeShipDirect(Point target) {
    m_heading = headingTo(position(), target);
    audio().vplayButtonEffect(Sound::luff2);
    m_figure->turnTo(m_heading);
}

void UIGuideShip::setSeaAccident(bool on) {
    on ? pause() : resume();
    if (on) m_moving = false;
}

void UIGuideShip::update(double frameTime) {
    if (m_crew > 0) updateUseDays(frameTime);
    if (m_moving && !meetsCity()) step(frameTime);
}

void UIGuideShip::updateUseDays(double frameTime) {
    m_dayTimerMs += int(frameTime * 1000);
    if (m_dayTimerMs <= DAY_MILLISECONDS) return;
    m_dayTimerMs = 0;
    m_days = ONLY_DAY;
    askForMapBlock();
    sea.hud().setSailingDay(m_days);
}

bool UIGuideShip::meetsCity() {
    if (const int cityId = m_ports.unfoundCityAt(position())) {
        if (isClosedToNovices(cityId)) return false;
        pause();
        sea.openfindNewCity(cityId);
        return true;
    }
    const int cityId = m_ports.arrivalAt(position());
    if (cityId == 0 || isClosedToNovices(cityId)) return false;
    logLine("Have City Login :%d", cityId - 1);
    m_moving = false;
    m_ports.unlatch();  // should the landing fail, the next tap tries again
    sea.openDialog(cityId);
    return true;
}

void UIGuideShip::step(double frameTime) {
    const float frames = float(frameTime / App::FRAME_SECONDS);
    const Point from = position();
    const std::optional<Point> ahead = stepAhead(
        m_landHitTest, from, m_heading, (frames < LONG_FRAME ? frames : 1) * unitsPerFrame(m_speed));
    if (!ahead) {
        m_moving = false;
        return sea.seaEventEnd();
    }
    putAt(*ahead);
    if (m_block.moveTo(*ahead)) {
        textures().dropUnused();
        askForMapBlock();
        logLine("request one ..");
    }
    sea.setHandPicPosByNationId(from, *ahead);
}

void UIGuideShip::askForMapBlock() {
    protocol().getNextMapBlock({{{int(position().x), serverY(position())}}}, m_days, nullptr);
}
