#include "ui/screens/sailing/ship/ship.h"

#include "core/doors/auto_trade.h"
#include "core/doors/sea.h"
#include "core/doors/story_at_sea.h"
#include "core/events.h"
#include "core/global_state.h"
#include "core/platform/utils.h"
#include "data/models/hero.h"
#include "engine/actions/actions.h"
#include "engine/core/app.h"
#include "engine/graphics/particles.h"
#include "game/sea/auto_trade.h"
#include "game/sea/coordinates.h"
#include "net/requests/sailing.h"
#include "ui/screens/sailing/hud/sail_hud.h"
#include "ui/screens/sailing/layers.h"
#include "ui/screens/sailing/sail_manage.h"
#include "ui/screens/sailing/ship/figure.h"
#include "wire/sailing.h"

namespace {

constexpr int USUAL_REPORT_SECONDS = 5;
constexpr int ROUTE_ACTION = 10;

}  // namespace

const EventTable<UIShip> UIShip::events = {
    {EVT_AUTO_TRADE_STOP_REACHED, &UIShip::OnAutoTradeOneStop},
    {EVT_AUTO_TRADE_NEGOTIATE, &UIShip::OnAutoTradeNego},
};

UIShip::UIShip(UISailManage& sea, const wire::LeaveCityResult& departure, int sailDays)
    : SteeredShip(departure),
      sea(sea),
      m_waveEffect(make<Particles>("wave_new5.plist")),
      m_days(sailDays, departure.secondsPerSailDay),
      m_reportInterval(
          (departure.reportIntervalSec >= 1 ? departure.reportIntervalSec : USUAL_REPORT_SECONDS) * 1000LL),
      m_lastReportTime(m_clock.now()) {
    m_waveEffect->setScale({0.6, 1});
    m_waveEffect->setMotion(Particles::Motion::relative);
    m_log.note(fromServer(departure.shipX, departure.shipY), Utils::gettime());
    setAutoSailing(false);
    events.listen(*this);
}

UIShip::~UIShip() = default;

void UIShip::added() {
    parent()->add(m_waveEffect, sea_z::WAVE);
}

void UIShip::onExit() {
    NREventManager::UnRegEventByRefObj(this);
    Node::onExit();
}

void UIShip::putAt(Point place) {
    SteeredShip::putAt(place);
    m_waveEffect->setPosition(place);
}

void UIShip::update(double frameTime) {
    if (m_crew <= 0) {
        sea.openFailureDialog();
        return halt();
    }
    updateUseDays(frameTime);
    if (m_clock.now() >= m_lastReportTime + m_reportInterval) sendRouteReport();
    if (m_moving && !meetsCity() && sail(float(frameTime / App::FRAME_SECONDS)))
        doors::reportSeaXY(int(position().x), int(position().y), sailDays());
}

void UIShip::updateUseDays(double frameTime) {
    hero().warTargetCityId = 0;
    const bool isNewDay = m_days.pass(frameTime);
    autoTrade().SetRouteDay(sailDays());
    sea.hud()->setSailingDay(sailDays());
    if (isNewDay) sendRouteReport();
}

// What could not be sent goes with the next report.
void UIShip::sendRouteReport() {
    const int64_t now = Utils::gettime();
    if (request::getNextMapBlock(m_log.makeShipRoutine(position(), now), sailDays(), nullptr))
        m_log.cleanShipPostions(position(), now);
    m_lastReportTime = m_clock.now();
}

// An automatic trade discovers cities only along its route.
bool UIShip::meetsCity() {
    if (const int cityId = autoTrade().IsStartedAutoTrade() ? 0 : m_ports.unfoundCityAt(position())) {
        sea.discoverCity(cityId);
        return true;
    }
    const int cityId = m_ports.arrivalAt(position());
    if (cityId != 0) land(cityId);
    return cityId != 0;
}

void UIShip::land(int cityId) {
    logLine("Have City Login :%d", cityId - 1);
    m_moving = false;
    m_ports.latch();
    sea.openDialog(cityId);
}

// A ship that was stopped on its way can be sent to the same city again.
void UIShip::setGoldPosition(Point target) {
    const bool isNewTarget = target != std::exchange(m_target, target);
    if (m_halted || (m_moving && !isNewTarget)) return;
    if (isOnRoute()) return askToLeaveRoute();
    changeShipDirect();
    m_moving = true;
}

bool UIShip::isOnRoute() const {
    return m_autoSailing || autoTrade().IsStartedAutoTrade();
}

void UIShip::changeShipDirect() {
    headFor(m_target);
    m_log.note(position(), Utils::gettime());
}

void UIShip::stopShip(bool stop, Answer answered) {
    if (stop) NREventManager::PushEvent(EVT_SHIP_STOP_STATE, true);
    if (isOnRoute())
        askToLeaveRoute(std::move(answered));
    else
        m_moving = !stop;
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
    setAutoSailing(!stopAutomatic);
    if (!stopAutomatic) return;
    stopTag(ROUTE_ACTION);
    m_moving = false;
}

void UIShip::halt() {
    m_halted = true;
    m_moving = m_autoSailInterrupted = false;
    setAutoSailing(false);
    stopUpdate();
    stopActions();
}

void UIShip::standStill(bool on) {
    SteeredShip::standStill(on);
    on ? m_clock.pause() : m_clock.resume();
}

void UIShip::setAutoSailing(bool on) {
    m_autoSailing = globalState().autoSailing = on;
}

void UIShip::setAutoSailRoad(SailRoad road, AutoSailingType type) {
    if (m_halted) return;
    m_route = road;
    m_autoSailType = type;
    m_routeIndex = 0;
    m_moving = false;
    setAutoSailing(true);
    stopTag(ROUTE_ACTION);
    autoSail();
}

bool UIShip::resumeInterruptedRoute() {
    if (!std::exchange(m_autoSailInterrupted, false)) return false;
    setAutoSailing(true);
    autoSail();
    return true;
}

// One straight piece, at whose end it is called again.
void UIShip::autoSail() {
    if (!m_route || !m_autoSailing) return;
    if (const int cityId = m_ports.unfoundCityAt(position())) {
        m_autoSailInterrupted = true;
        setAutoSailing(false);
        return sea.discoverCity(cityId);
    }
    if (m_routeIndex >= m_route.points().size()) {
        setAutoSailing(false);
        return isCanLandCity();
    }
    const Point from = position(), to = m_route.points()[m_routeIndex++];
    setAutoSailGoldPosition(to);
    const double seconds = (to - from).length() / getSpeed() * App::FRAME_SECONDS;
    const auto move = [this, from, to](Node&, float part) { putAt(from + (to - from) * part); };
    run(act::sequence(act::tween(seconds, move), act::call([this] { autoSail(); })), ROUTE_ACTION);
}

void UIShip::setAutoSailGoldPosition(Point target) {
    if (target != std::exchange(m_target, target) && target != position()) changeShipDirect();
}

// A route that ends on the open sea leaves the ship to the player.
void UIShip::isCanLandCity() {
    const int cityId = m_ports.cityAtRouteEnd(position());
    if (cityId == 0) return;
    if (m_autoSailType == AutoSailingType::tradeLeg)
        NREventManager::PushEvent(EVT_AUTO_TRADE_STOP_REACHED);
    else
        land(cityId);
}

void UIShip::OnAutoTradeOneStop() {
    autoTrade().addTotalDays();
    m_days.restart(1);
}

void UIShip::OnAutoTradeNego() {
    m_days.restart(0);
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
