/*
 * Gives the steered ship a wake and passes changes of her looks on to her figure. The wake is a
 * sibling of the ship in the world's layer, so it is moved and turned here separately.
 */
#include "ui/screens/sailing/ship/ship.h"

#include <cmath>

#include "engine/graphics/particles.h"
#include "ui/screens/sailing/layers.h"
#include "ui/screens/sailing/ship/figure.h"

UIShip::UIShip(int shipId) : SteeredShip(shipId), m_waveEffect(make<Particles>("wave_new5.plist")) {
    m_waveEffect->setScale({0.6, 1});
    m_waveEffect->setMotion(Particles::Motion::relative);
}

// Defined here because the header only declares Particles, and releasing the wake needs the whole
// type.
UIShip::~UIShip() = default;

// The wake can join the layer only once the ship has a parent herself.
void UIShip::added() {
    parent()->add(m_waveEffect, sea_z::WAVE);
}

void UIShip::putAt(Point place) {
    SteeredShip::putAt(place);
    m_waveEffect->setPosition(place);
}

void UIShip::showFlagMarker(bool shown) {
    m_figure->showFlagMarker(shown);
}

void UIShip::turnWaveTo(Point touched) {
    const Point ship = position();
    float spin = std::atan2(ship.x * touched.y - ship.y * touched.x, ship.x * touched.x + ship.y * touched.y);
    if (spin > 0) spin -= 60;
    m_waveEffect->setSpin(spin, spin);
}

void UIShip::changeSailMesh(const wire::GetShipModResult& decorations) {
    m_figure->changeSkin(decorations);
}

void UIShip::sailorsDieAnimation(int lost) {
    m_figure->showCrewLoss(lost);
}
