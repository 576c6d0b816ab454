/*
 * Keeps the ship, the world's layer and her figure in step: the layer shifts as she moves, and the
 * figure is told where she then is on screen.
 */
#include "ui/screens/sailing/ship/steered_ship.h"

#include "game/sea/sailing.h"
#include "ui/framework/audio.h"
#include "ui/screens/sailing/ship/figure.h"

SteeredShip::SteeredShip(int shipId) : m_figure(make<ShipFigure>(shipId)) {
    add(m_figure);
}

SteeredShip::~SteeredShip() = default;

void SteeredShip::putAt(Point place) {
    setPosition(place);
    // The layer moves first, since the next line adds its new position: a ship at (1000, 800) in a
    // layer at (-600, -500) stands at (400, 300) on screen.
    parent()->setPosition(viewOffset(place));
    m_figure->standAt(place + parent()->position());
}

void SteeredShip::standStill(bool on) {
    on ? pause() : resume();
}

void SteeredShip::turnTo(float heading) {
    audio().vplayButtonEffect(Sound::luff2);
    m_figure->turnTo(heading);
}
