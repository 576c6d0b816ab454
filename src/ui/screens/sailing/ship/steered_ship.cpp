#include "ui/screens/sailing/ship/steered_ship.h"

#include "engine/core/log.h"
#include "engine/graphics/textures.h"
#include "game/sea/coordinates.h"
#include "ui/framework/audio.h"
#include "ui/screens/sailing/ship/figure.h"
#include "wire/sailing.h"

SteeredShip::SteeredShip(const wire::LeaveCityResult& departure)
    : m_figure(make<ShipFigure>(departure.shipId)),
      m_speed(departure.speed),
      m_crew(departure.sailorCount),
      m_block(MapBlock::of(*departure.blockInfo)) {
    add(m_figure);
    startUpdate();
}

SteeredShip::~SteeredShip() = default;

void SteeredShip::putAt(Point place) {
    setPosition(place);
    parent()->setPosition(viewOffset(place));
    m_figure->standAt(place + parent()->position());
}

void SteeredShip::standStill(bool on) {
    on ? pause() : resume();
}

void SteeredShip::headFor(Point target) {
    m_heading = headingTo(position(), target);
    audio().vplayButtonEffect(Sound::luff2);
    m_figure->turnTo(m_heading);
}

bool SteeredShip::sail(float frames) {
    const std::optional<Point> ahead =
        stepAhead(m_landCheck, position(), m_heading, frames * unitsPerFrame(m_speed));
    if (!ahead) return m_moving = false;
    putAt(*ahead);
    if (m_block.moveTo(*ahead)) {
        textures().dropUnused();
        sendRouteReport();
        logLine("request one ..");
    }
    return true;
}
