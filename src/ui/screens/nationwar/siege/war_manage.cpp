/*
 * Runs one siege from the request to attack until the voyage goes on. The accepted start builds
 * the map, the hero's ship and the HUD in initf; from then on a fought turn goes from turnTold to
 * playTurn, which updates the ships and sets the volleys to follow one another. Each played turn
 * also winds up the watchdog again, which stops the battle when the server falls silent. Turns or
 * a wish to retreat may come before the HUD exists, so both paths test m_hud first.
 */
#include "ui/screens/nationwar/siege/war_manage.h"

#include <algorithm>

#include "core/doors/nation_war.h"
#include "core/doors/world_notice.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "engine/core/app.h"
#include "net/reply.h"
#include "net/requests/nationwar.h"
#include "ui/common/base_replies.h"
#include "ui/common/voyages/back_to_sea.h"
#include "ui/framework/loading_indicator.h"
#include "ui/scenes/places.h"
#include "wire/city.h"
#include "wire/nationwar.h"

namespace {

using Fleets = std::vector<nationwar::SiegeFleet>;

constexpr const char* WATCHDOG = "watchdog";
constexpr int ENDED_ALL_THE_SAME = 1;  // as good as agreed

// Matches by cid. It gives end() when the turn does not have the ship's fleet, so callers compare
// before they use it.
Fleets::const_iterator fleetOf(const UINationWarShip& ship, const Fleets& fleets) {
    return std::ranges::find(fleets, ship.getShipFleetInfo().cid, &nationwar::SiegeFleet::cid);
}

const Place siegePlace(SCENE_TAG::nationWar, &WarManage::createWarManage);

const Hang retreatDoor(doors::askToRetreat, [] {
    if (auto* battle = app().scene()->child<WarManage>(NATION_WAR_LAYER_NAME)) battle->askToRetreat();
});

}  // namespace

const ReplyTable<WarManage> WarManage::replies = {
    on<wire::StartAttackCityResult>(&WarManage::initf, &WarManage::startRefused),
    onAnyOutcome<wire::NationWarBattleTurnResult>(&WarManage::turnTold),  // pushed
    on<wire::EndAttackCityResult>(
        &WarManage::openReachDepot, {&WarManage::endRefused, Told{ENDED_ALL_THE_SAME}}),
    // The way home of a lost fleet asks.
    onAny<wire::GetCurrentCityDataResult>(&WarManage::foundInPort, "TIP_SERVER_DATA_FIAL"),
};

RefPtr<WarManage> WarManage::createWarManage() {
    return make<WarManage>();
}

WarManage::WarManage() {
    // retreatDoor looks the battle up by this name; without it the wish to retreat would find
    // nobody.
    setName(NATION_WAR_LAYER_NAME);
    setUIType(UI_VIEW_TYPE::nationWar);
}

void WarManage::onEnter() {
    UIBasicLayer::onEnter();
    use(ui::baseReplies, replies);
    request::startAttackCity(hero().warTargetCityId, this);
    playAudio();
    UILoadingIndicator::showSelf(*this, UILoadingIndicator::Kind::full);
}

void WarManage::initf(const wire::StartAttackCityResult& start) {
    const CITY_WAR_POSITION* anchorage = tables().m_cityWarPositions.find(hero().warTargetCityId);
    // addShip reads the first ship's type, so a fleet without ships must turn back here.
    if (!anchorage || !start.city_status || !start.status || start.status->n_ships == 0)
        return openReachDepot();
    m_slots = anchorage->positions;

    const RefPtr<UINationWarMap> map = UINationWarMap::createWarMapLayer(*this, *anchorage);
    add(m_map = map);
    const auto overlay = make<Layer>();
    map->add(m_overlay = overlay, UINationWarMap::OVERLAY_Z);
    // Added before any other, which makes the hero's ship m_ships.front(). It needs m_slots for
    // its place and the overlay for its plate, so both come first.
    addShip(nationwar::SiegeFleet::of(*start.status), SHIP_FLEET_TYPE::own);
    const RefPtr<UINationWarHUD> hud = UINationWarHUD::createWarUI(*this, start);
    add(m_hud = hud, Level::bar);

    UILoadingIndicator::removeSelf(*this);
    watchServer();
    hud->cityDied();
}

// Without an answer the lost link's dialog takes over, which a change of scene would close.
void WarManage::startRefused(int code) {
    UILoadingIndicator::removeSelf(*this);
    UIInform::openConfirmYes(*this, isRefusal(code) ? "TIP_CENTER_OPERATE_FAIL" : "TIP_CONNECT_FAIL",
        [this] { openReachDepot(); });
}

void WarManage::watchServer() {
    constexpr double LONGEST_SILENCE = 46;
    // Only one countdown runs at a time. With a turn played at second 40 the limit moves from 46
    // to 86.
    cancel(WATCHDOG);
    after(WATCHDOG, LONGEST_SILENCE, [this] {
        countryWarStop();
        m_hud->openTipsView(UINationWarHUD::Notice::silentServer);
    });
}

void WarManage::turnTold(const wire::NationWarBattleTurnResult& turn) {
    constexpr int FOUGHT = 0, TIME_OVER = 2, ALSO_FOUGHT = 3;
    if (!m_hud) return;
    if (turn.failed == TIME_OVER) m_hud->openTipsView(UINationWarHUD::Notice::timeOver);
    logLine("PROTO_TYPE_NationWarBattleTurnResult %d ==>%d", int(turn.n_status), turn.city_status->hp);

    if (turn.failed == FOUGHT || turn.failed == ALSO_FOUGHT) {
        if (m_isStopped) return;
        Fleets fleets;
        for (const auto& status : wire::list(turn.status, turn.n_status))
            fleets.push_back(nationwar::SiegeFleet::of(status));
        playTurn(nationwar::CityWall::of(*turn.city_status), fleets);
    }
    if (turn.city_status->hp < 1) m_hud->ShowCityBreached();
}

void WarManage::playTurn(const nationwar::CityWall& wall, const Fleets& fleets) {
    // A turn that starts with a higher wall than the last one did means it recovered: 900 and then
    // 950 shows the notice. The first turn has nothing to compare with.
    if (m_lastStartHp && *m_lastStartHp < wall.startHp) m_hud->showWallRecovering();
    m_lastStartHp = wall.startHp;
    watchServer();
    if (m_hud->closeLoadingView()) m_ships.front()->setShipConnonCD(true);
    // Sinking comes first, as it frees slots that the newcomers of the same turn can take.
    sinkMissing(fleets);
    addNewcomers(fleets);

    double delay = 0;
    for (const RefPtr<UINationWarShip>& ship : m_ships) {
        // Counted even for a ship that is then skipped, so the rhythm stays: three ships fire
        // after one, two and three volleys' time, and the city after four.
        delay += nationwar::SECONDS_A_VOLLEY;
        const auto fleet = fleetOf(*ship, fleets);
        // Only the hero's own fleet can be missing here, as sinkMissing has dropped the others.
        if (fleet == fleets.end()) continue;
        ship->setShipFleetInfo(*fleet);
        ship->updateBySecond(delay);
        if (ship->getShipFleetType() == SHIP_FLEET_TYPE::own) m_hud->setCityAndShipFleetInfo(wall, *fleet);
    }
    m_map->updateBySecond(delay + nationwar::SECONDS_A_VOLLEY, fleets);
}

void WarManage::sinkMissing(const Fleets& fleets) {
    // Walks a copy, because shipDied takes the ship out of m_ships through forgetShip.
    for (const RefPtr<UINationWarShip>& ship : getWarShips())
        if (ship->getShipFleetType() != SHIP_FLEET_TYPE::own && fleetOf(*ship, fleets) == fleets.end())
            ship->shipDied();
}

void WarManage::addNewcomers(const Fleets& fleets) {
    const auto own = fleetOf(*m_ships.front(), fleets);
    const int first =
        nationwar::firstShownFleet(own == fleets.end() ? 0 : int(own - fleets.begin()), int(fleets.size()));
    for (const nationwar::SiegeFleet& fleet : std::span(fleets).subspan(first)) {
        // A full map ends the search. The check also leaves addShip a free slot, since no two
        // ships share one.
        if (m_ships.size() == m_slots.size()) return;
        const auto showsIt = [&](UINationWarShip* ship) { return ship->getShipFleetInfo().cid == fleet.cid; };
        if (!fleet.ships.empty() && std::ranges::none_of(m_ships, showsIt))
            addShip(fleet, SHIP_FLEET_TYPE::other);
    }
}

// In the first free slot.
void WarManage::addShip(const nationwar::SiegeFleet& fleet, SHIP_FLEET_TYPE type) {
    // With slots 0, 1 and 3 taken this stops at 2. The caller makes sure that a slot is free.
    int slot = 0;
    while (
        std::ranges::any_of(m_ships, [&](UINationWarShip* ship) { return ship->getShipPosition() == slot; }))
        ++slot;
    const RefPtr<UINationWarShip> ship = UINationWarShip::createWarShip(*this, slot, type);
    ship->setPosition(Point(m_slots[slot].x, m_slots[slot].y));
    m_map->add(ship, UINationWarMap::SHIP_Z);
    m_ships.push_back(ship);
    // Place and fleet must be set before the icon, which puts the plate at the ship's position and
    // fills it from the fleet.
    ship->setShipFleetInfo(fleet);
    ship->setShipIcon(fleet.ships.front().type, m_slots[slot].r);
}

// Drops the ship from the list only, which frees its slot at once while the node still sinks on
// the map.
void WarManage::forgetShip(const UINationWarShip& ship) {
    std::erase_if(m_ships, [&](UINationWarShip* listed) { return listed == &ship; });
}

// The news of this war was held back while the hero fought in it.
void WarManage::countryWarStop() {
    for (const RefPtr<UINationWarShip>& ship : m_ships) ship->countryWarStop();
    m_map->countryWarStop();
    m_hud->countryWarStop();
    m_isStopped = true;
    cancel(WATCHDOG);
    for (SYSTEM_IFNO& notice : hero().worldNotices) notice.suppressed = false;
    doors::openSysInfoView();
}

void WarManage::askToRetreat() {
    if (m_hud) m_hud->openTipsView(UINationWarHUD::Notice::retreat);
}

void WarManage::endAttack() {
    request::endAttackCity(hero().warTargetCityId, this);
}

// While the guns still fire, the siege goes on.
void WarManage::endRefused(int code) {
    if (code == ENDED_ALL_THE_SAME) return openReachDepot();
    if (!isRefusal(code)) return;
    if (!m_isStopped) return UIInform::openConfirmYes(*this, "TIP_SERVER_DATA_FIAL");
    // The battle has been stopped by now, so there is nothing to go back to: the refusal leads to
    // another endAttack.
    impasse.tell(*this, "TIP_SERVER_DATA_FIAL", [this] { endAttack(); });
}

void WarManage::foundInPort() {
    button_callBack();
}

void WarManage::openReachDepot() {
    unregisterCallBack();
    ui::backToFleet(hero().seaPosition);
}
