// What the voyage tells, and how it looks.
#include "core/util/visitor.h"
#include "engine/graphics/textures.h"
#include "game/sea/auto_trade.h"
#include "net/requests/sailing.h"
#include "net/requests/tasks.h"
#include "ui/framework/audio.h"
#include "ui/screens/sailing/hud/sail_hud.h"
#include "ui/screens/sailing/parts.h"
#include "ui/screens/sailing/ship/ship.h"

// Brings the ship and the day up to date before the happenings, so that each is played out where
// the voyage now stands. They are then handled one by one in the order given. std::visit needs a
// case for every kind of happening, so a new kind does not compile until it is added here.
void UISailManage::show(const std::vector<at_sea::Happening>& happenings) {
    if (m_ship->position() != m_voyage->position()) m_ship->putAt(m_voyage->position());
    m_hud->setSailingDay(m_voyage->days());
    const Visitor cases = {
        [this](at_sea::Turned turned) { m_ship->turnTo(turned.heading); },
        [](at_sea::NewBlock) { textures().dropUnused(); },
        [this](at_sea::ReportDue) { sendRouteReport(); },
        [this](at_sea::CityFound found) { discoverCity(found.cityId); },
        [this](at_sea::PortReached reached) { m_hud->askToLand(reached.cityId); },
        [](at_sea::TradeStopReached) { autoTrade().SendAutotradeRequest(); },
        [this](const at_sea::EventMet& met) { m_hud->showSeaEvent(met.event); },
        [this](at_sea::FightIsOpen) { m_hud->takeUpOpenFight(); },
        [this](at_sea::Starved starved) { m_ship->sailorsDieAnimation(starved.sailors); },
        [this](at_sea::CrewLost) { m_parts->end.fail(); },
    };
    for (const at_sea::Happening& happening : happenings) std::visit(cases, happening);
}

// What could not be sent goes with the next report.
void UISailManage::sendRouteReport() {
    if (request::getNextMapBlock(m_voyage->report(), m_voyage->days(), nullptr)) m_voyage->reported();
}

// The request for the task goes out first, but nothing here waits for its answer: the city is
// presented in the same call.
void UISailManage::discoverCity(int cityId) {
    audio().vplayButtonEffect(Sound::itemUsed);
    request::completeSecondaryTask(withoutLoading(m_hud.get()));
    m_parts->cities.openfindNewCity(cityId);
}
