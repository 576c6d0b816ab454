/*
 * Turns a tap on the open sea into a new goal for the ship, a question about another player's
 * ship, or a question about the exploration under way. Touches are taken up shortly after
 * construction, and a tap is acted on when it ends.
 */
#include "ui/screens/sailing/steering.h"

#include "engine/graphics/textures.h"
#include "ui/screens/sailing/hud/sail_hud.h"
#include "ui/screens/sailing/markers/finds.h"
#include "ui/screens/sailing/markers/shadow_ships.h"
#include "ui/screens/sailing/sail_manage.h"
#include "ui/screens/sailing/ship/ship.h"

namespace {

constexpr int TAP_MARKER_Z = 10;
constexpr double TAP_MARKER_SECONDS = 0.5, FIRST_TOUCH_DELAY = 0.1;

}  // namespace

TickIcon::TickIcon() : Sprite("res/map_cell/cursor.png") {
    setName("TickIcon");
    setVisible(false);
}

void TickIcon::showAt(Point place) {
    setPosition(place);
    setVisible(true);
    // Drops the timer of an earlier tap. Without this, a second tap 0.3 seconds after the first
    // would lose its marker after 0.2 seconds instead of 0.5.
    cancelAll();
    after("removeIcon", TAP_MARKER_SECONDS, [this] { setVisible(false); });
}

Steering::Steering(UISailManage& sea, Finds& finds, const UIShadowShipManage& shadowShips)
    : sea(sea), finds(finds), shadowShips(shadowShips), m_tapMarker(make<TickIcon>()) {
    sea.add(m_tapMarker, TAP_MARKER_Z);
    sea.after("registerTouchCallBack", FIRST_TOUCH_DELAY, [this] { registerTouchCallBack(); });
}

void Steering::registerTouchCallBack() {
    const auto began = [](const Touch&) {
        textures().dropUnused();
        return true;
    };
    listen(sea, {.began = began, .ended = [this](const Touch& touch) { onTouchEnded1(touch.point); }},
        Swallow::yes);
}

void Steering::onTouchEnded1(Point touched) {
    sea.hud()->closeExplorePanel();
    // During an exploration the tap goes no further: the HUD asks about stopping, and the goal
    // stays as it was.
    if (sea.voyage().isExploring()) return sea.hud()->openIsStopSalvage();
    finds.endWreckHint();

    // Goals and other ships are looked up in the world layer's coordinates, while the marker lies
    // on the screen itself and takes the touched point unchanged.
    const Point place = sea.ship()->parent()->fromWorld(touched);
    m_tapMarker->showAt(touched);
    sea.ship()->turnWaveTo(touched);
    const UIShadowShip* other = shadowShips.shipAt(place);
    // Open water always becomes the goal. A tapped ship becomes the goal too when no route is
    // being followed; on a route only her card opens, and the goal is left alone.
    if (!other || !sea.voyage().isOnRoute()) sea.setGoldPosition(place);  // else the other one's card asks
    if (other) lookAtPlayer(other->cid());
}

void Steering::lookAtPlayer(int cid) {
    // The hold is moved into the HUD's question, so it is no longer this function's to release.
    sea.leaveRouteFor([this, cid](Hold hold) { sea.hud()->askForPlayer(cid, std::move(hold)); });
}
