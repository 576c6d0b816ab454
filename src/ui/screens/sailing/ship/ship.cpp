#include "ui/screens/sailing/ship/ship.h"

#include <cmath>

#include "engine/graphics/particles.h"
#include "game/sea/auto_trade.h"
#include "ui/screens/sailing/hud/sail_hud.h"
#include "ui/screens/sailing/layers.h"
#include "ui/screens/sailing/sail_manage.h"
#include "ui/screens/sailing/ship/figure.h"

UIShip::UIShip(UISailManage& sea, Voyage& voyage, int shipId)
    : SteeredShip(shipId), sea(sea), voyage(voyage), m_waveEffect(make<Particles>("wave_new5.plist")) {
    m_waveEffect->setScale({0.6, 1});
    m_waveEffect->setMotion(Particles::Motion::relative);
}

UIShip::~UIShip() = default;

void UIShip::added() {
    parent()->add(m_waveEffect, sea_z::WAVE);
}

void UIShip::putAt(Point place) {
    SteeredShip::putAt(place);
    m_waveEffect->setPosition(place);
}

void UIShip::standStill(bool on) {
    SteeredShip::standStill(on);
    voyage.standStill(on);
}

void UIShip::setGoldPosition(Point target) {
    if (!voyage.steerTo(target)) askToLeaveRoute();
}

void UIShip::stopShip(bool stop, Answer answered) {
    if (voyage.isOnRoute())
        askToLeaveRoute(std::move(answered));
    else
        stop ? voyage.stop() : voyage.sailOn();
}

void UIShip::askToLeaveRoute(Answer answered) {
    if (!answered) answered = [this](bool leavesRoute) { sea.hud()->stopQuestionAnswered(leavesRoute); };
    const auto answer = [answered = std::move(answered), voyage = sea.hold()](
                            bool leavesRoute) { answered(leavesRoute); };
    const Question question =
        autoTrade().IsStartedAutoTrade()
            ? Question{"IDS_AUTO_TRADE_PAUSE_TITLE", "IDS_AUTO_TRADE_PAUSE_CONTENT"}
            : Question{"TIP_COMMON_CSB_WHARF_AUTOSEA_TITLE", "TIP_SAILING_NOTAUTO_GOSEA_ASK"};
    UIInform::openConfirmYesOrNO(
        *sea.hud(), question, std::bind_front(answer, true), std::bind_front(answer, false));
}

void UIShip::isContinueAutoSailing(bool stopAutomatic) {
    stopAutomatic ? voyage.leaveRoute() : voyage.stayOnRoute();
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
