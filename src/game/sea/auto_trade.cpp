/*
 * Keeps the route and totals of an automatic trade and connects them to the doors through which
 * other code reaches them. Starting fits out the ship, tells the server and sets up a fresh walk.
 * At each stop SendAutotradeRequest advances that walk and asks the server; the reply comes back
 * through the result door, updates the totals and tells the report window what to show. Stopping,
 * or a change of scene under way, ends it.
 */
#include "game/sea/auto_trade.h"

#include <utility>

#include "core/app_helper.h"
#include "core/doors/auto_trade.h"
#include "core/doors/session.h"
#include "data/data_utils.h"
#include "data/legacy/thing_names.h"
#include "data/models/hero.h"
#include "data/models/port.h"
#include "net/requests/sailing.h"
#include "net/requests/tavern.h"
#include "ui/framework/window_manager.h"
#include "wire/sailing.h"
#include "wire/shared.h"

namespace {

constexpr int HOME_SLOT = 1, LAST_SLOT = 3;
constexpr int STOPPED = 0, STARTED = 1;
constexpr int FAST_HIRE = 1;
constexpr double SECONDS_TO_REACH_THE_SEA = 1;

bool isTradeSkill(const wire::SkillDefine& skill) {
    return SkillKind(skill.skillType) == SkillKind::specialty && (skill.id == 9 || skill.id == 10) &&
           skill.level >= 1;
}

// A fleet whose stop is refused would wait in port for ever. The player hears why as for his own wish.
const Hang result(doors::autoTradeResult, [](const wire::AutoTradeResult& reply) {
    if (!reply.failed) return autoTrade().ParseAutotradeResult(reply);
    // Without this check a refusal that arrives after the end would announce and send the stop
    // once more.
    if (autoTrade().IsStartedAutoTrade()) autoTrade().StopAutoTrade(true);
});
const Hang city(
    doors::SetAutoTradeCity, [](int cityId, int slot) { autoTrade().SetAutoTradeCity(cityId, slot); });
const Hang cut(doors::cutAutoTradeRoute, [](int slot) { autoTrade().cutRoute(slot); });
const Hang route(doors::autoTradeRoute, [] { return autoTrade().route(); });
const Hang start(doors::StartAutoTrade, [] { autoTrade().StartAutoTrade(); });
const Hang stop(doors::StopAutoTrade, [](bool showResult) { autoTrade().StopAutoTrade(showResult); });

}  // namespace

// On an open route of 3 slots, (current, next) runs (1,2), (2,3), (3,2), (2,1), (1,2). The
// homeward flag is what tells the two visits to slot 2 apart, so it must outlive the call.
void TradeWalk::CalcNextCityIndex() {
    current = current == 0 ? HOME_SLOT : next;
    if (current >= slots) isHomeward = true;
    if (current <= HOME_SLOT) isHomeward = false;
    next = !isHomeward ? current + 1 : isClosedLoop ? HOME_SLOT : current - 1;
}

NRAutoTradeMgr::NRAutoTradeMgr() {
    NREventManager::RegEvent0(
        EVT_SCENE_WILL_CHANGE, [this] { OnSceneChangeCallback(); }, this);
}

// Unlike StopAutoTrade, this pushes no event and sends nothing to the server.
void NRAutoTradeMgr::OnLogoutClear() {
    running = false;
    cities.clear();
    sums = {};
}

int NRAutoTradeMgr::cityAt(int slot) const {
    const auto found = cities.find(slot);
    return found != cities.end() ? found->second : -1;
}

void NRAutoTradeMgr::SetAutoTradeCity(int cityId, int slot) {
    if (cities.empty()) cities[HOME_SLOT] = hero().lastCityId;
    // Slots must be filled without gaps: the walk takes the number of cities for its last slot, so
    // slots 1 and 3 alone would lead it to an empty slot 2.
    cities[slot] = cityId;
}

void NRAutoTradeMgr::cutRoute(int slot) {
    // Cutting from slot 1 empties the route, and the next choice then sets the home city anew.
    cities.erase(cities.lower_bound(slot), cities.end());
}

void NRAutoTradeMgr::StartAutoTrade() {
    running = true;
    sums = {.startTime = AppHelper::time()};
    crewSetting = PortData::getInstance().crewToHire;
    fitOut();
    request::SendSetAutoTradeStatus(STARTED);
    walk = {.slots = int(cities.size()), .isClosedLoop = DoneSetAutotradeCities()};
}

void NRAutoTradeMgr::fitOut() const {
    PortData& port = PortData::getInstance();
    // With 50 wanted and 42 aboard, 8 are hired; with 60 aboard the difference is -10, and 10 are
    // let go.
    const int missing = limitedDifference(crewSetting, port.currentCrewNum);
    if (missing > 0) request::getCrew(missing, FAST_HIRE, nullptr);
    if (missing < 0) request::tarvenFireSailors(-missing, nullptr);
    if (port.IsFullSupply()) return;
    port.hireAfterSupply = false;  // the crew is settled: the dock is to hire nobody on top
    request::addSupply(port.missingSupply(), nullptr);
}

// Whether the supplies last from the last city straight home.
bool NRAutoTradeMgr::DoneSetAutotradeCities() const {
    // Two cities count as a closed loop, since either kind of walk then gives 1 2 1 2.
    return cityAt(LAST_SLOT) < 0 || DataUtils::CouldAutoSailBetween(cityAt(LAST_SLOT), cityAt(HOME_SLOT));
}

SailRoad NRAutoTradeMgr::road() const {
    return SailRoad::getSailRoad(GetCurAutoTradeCityID(), GetNextAutoTradeCityID(),
        sums.stops <= 1 ? RoadKind::fromPort : RoadKind::onward);
}

void NRAutoTradeMgr::SendAutotradeRequest() {
    ++sums.stops;
    // The exchange books a leg once only: after legs of 4 and 6 days the sum is 10, and legDays is
    // 0 until the ship reports again.
    sums.finishedDays += std::exchange(sums.legDays, 0);
    // This has to precede the request, because allowsTrade reads the slot just reached.
    walk.CalcNextCityIndex();
    // At once, so that the window is there however soon the server answers.
    if (UIManager::GetUIInst(_UI_SAIL_AUTOTRADE_REPORT))
        NREventManager::PushEvent(EVT_AUTO_TRADE_STATE, TradeState::arriving);
    else
        UIManager::PushUI(_UI_SAIL_AUTOTRADE_REPORT, "", true);
    request::SendAutoTradeRequest(crewSetting, sums.stops, walk.slots, walk.allowsTrade(), wished({}));
}

void NRAutoTradeMgr::ParseAutotradeResult(const wire::AutoTradeResult& result) {
    latest = {.payCoins = result.pay_coins, .fetchCoins = result.collect_coins, .coins = result.coins};
    for (const wire::SkillDefine& skill : wire::list(result.skills, result.n_skills))
        if (isTradeSkill(skill)) latest.tradeSkillIds.push_back(skill.id);
    // Both amounts are added, so a payment lowers the total only when it arrives negative: 500 and
    // -200 give 300. The unsigned sum wraps on overflow, where a signed one would be undefined.
    sums.coins = int64_t(uint64_t(sums.coins) + result.collect_coins + result.pay_coins);
    OnGetTradeResult();
}

void NRAutoTradeMgr::OnGetTradeResult() const {
    using enum TradeState;
    // On an open route of 3 slots, the fourth stop is the one passed through; a closed loop has
    // none.
    const TradeState state = sums.stops == 1 ? loading : walk.isPassingThrough() ? passing : unloading;
    NREventManager::PushEvent(EVT_AUTO_TRADE_STATE, state);
}

void NRAutoTradeMgr::StopAutoTrade(bool showResult) {
    // A repeated stop opens no second result window, though the event and the status still go out.
    const bool wasRunning = std::exchange(running, false);
    sums.stopTime = AppHelper::time();
    cities.clear();
    NREventManager::PushEvent(EVT_AUTO_TRADE_FINISHED);
    if (wasRunning && showResult) UIManager::PushUI(_UI_SAIL_AUTOTRADE_RESULT);
    request::SendSetAutoTradeStatus(STOPPED);
}

// The scenes on the way from the dock to the sea do not end it.
void NRAutoTradeMgr::OnSceneChangeCallback() {
    // Until the first stop is counted, no change of scene ends the trade, however long it takes.
    if (running && AppHelper::time() - sums.startTime > SECONDS_TO_REACH_THE_SEA && sums.stops >= 1)
        StopAutoTrade(false);
}
