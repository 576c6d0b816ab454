/*
 * Runs an exploration from the button to its result. begin() leaves the route, startExplore()
 * sends the request for the kind, and the reply goes through work(), which shows the crew and then
 * calls the show function for that kind. Two holds matter: held marks an exploration that still
 * waits for its reply and then moves along to the result's window, while m_result holds the sea
 * from the moment the result is due. A maze, found or marked on the map, goes on through offer()
 * to the expedition.
 */
#include "ui/screens/sailing/hud/exploration.h"

#include "core/doors/expedition.h"
#include "core/doors/task_tracker.h"
#include "data/models/hero.h"
#include "data/models/land_warrior.h"
#include "data/models/reading.h"
#include "data/static/records/sailing.h"
#include "engine/core/random.h"
#include "net/requests/sailing.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/sailing/exploration/windows.h"
#include "wire/sailing.h"

using Kind = CONFIRM_INDEX_EXPLORE;

namespace {

constexpr const char *EXPLORE_BUTTON = "button_salvageAll", *INCIDENT = "incident";

struct Way {
    Kind kind;
    void (*request)(int x, int y, Asker);
    int guideId;  // in SDSailGuide
};

// Each kind has its request and its guide here. wayOf() dereferences what it finds without a
// check, so a new kind that can be explored needs a row.
constexpr Way WAYS[] = {
    {Kind::salvage, request::GetNewSalvage, 1},
    {Kind::search, request::GetSeaSearch, 2},
    {Kind::scout, request::GetGeography, 3},
};

const Way& wayOf(Kind kind) {
    return *std::ranges::find(WAYS, kind, &Way::kind);
}

}  // namespace

const ReplyTable<Exploration> Exploration::replies = {
    on<wire::NewSalvageResult>(&Exploration::salvaged, &Exploration::stopWaiting),
    on<wire::SeaSearchResult>(&Exploration::searched, &Exploration::stopWaiting),
    on<wire::GeographyResult>(&Exploration::scouted, &Exploration::stopWaiting),
};

Exploration::Exploration(UISailHUD& hud) : HudPart(hud) {
    use(replies);
}

// The request is not sent from here but from the callback of leaveRouteFor(), once the route has
// been left.
void Exploration::begin(Kind kind) {
    if (hud.isBusy() || hud.objectsToAutoTrade() || hud.objectsToExploring()) return;
    if (voyage().isAutoSailing()) NREventManager::PushEvent(EVT_TASK_TRACKER_HIDE);
    sea.leaveRouteFor([this, kind](const Hold&) { startExplore(kind); });
}

void Exploration::startExplore(Kind kind) {
    m_kind = kind;
    // The place is kept because the reply gives only the point of something nearby, and the
    // direction to it is reckoned from where the request was made.
    m_place = ship().position();
    held = m_running.hold();
    // The casts cut off the fraction, so 12.9 is sent as 12.
    wayOf(kind).request(int(m_place.x), int(m_place.y), &hud);
}

// The ship lies still, but her days go by until there is a result.
void Exploration::began() {
    ui::setTouchable(root(), EXPLORE_BUTTON, false);
    voyage().explore(true);
    ship().showFlagMarker(false);
}

void Exploration::ended() {
    if (!hud.onScene()) return;
    voyage().explore(false);
    UIManager::CloseCmd(_UI_SAIL_EXPLORE_SHIP_ACTION);
    ship().showFlagMarker(true);
    // Gives up the hold on the sea that work() took when the result became due.
    m_result.reset();
    ui::setTouchable(root(), EXPLORE_BUTTON, true);
    sea.GetSeaPropInfo();
}

// An incident that came up now would stop the engine under the notice.
void Exploration::abandon() {
    hud.cancel(INCIDENT);
    for (const _E_WINDOWS window :
        {_UI_SAIL_EXPLORE_EVENTS, _UI_EXPLORE_WARN, _UI_SAIL_EXPLORE_SHIP_ACTION}) {
        UIManager::CloseUI(UIManager::GetUIInst(window));
        UIManager::CloseCmd(window);  // it may be about to open
    }
    // Once held is empty, a reply that still comes in is dropped by work().
    stopWaiting();
}

// The hint depends on m_kind, which startExplore() has set by the time the voyage is exploring.
void Exploration::openCheifChat() {
    if (!voyage().isExploring()) return;
    NREventManager::PushEvent(EVT_TASK_TRACKER_HIDE);
    if (const SDSailGuide* guide = SDSailGuide::GetElementByIntId(wayOf(m_kind).guideId))
        UIInform::openViewAutoClose(hud, guide->click_description);
}

void Exploration::PackageOverSize() {
    UIInform::openConfirmYes(hud, "TIP_WHARF_BAG_OVERWEIGHT");
    stopWaiting();
}

// The server has answered.

void Exploration::salvaged(const wire::NewSalvageResult& reply) {
    // A bag that is exactly full counts as too full: 40 of 40 stops here, 39 of 40 goes on. held
    // is tested first, so that an abandoned salvage brings up no notice.
    if (held && reply.currentpackagesize >= reply.packagesize) return PackageOverSize();
    work(reply, &Exploration::showSalvage);
}

void Exploration::searched(const wire::SeaSearchResult& reply) {
    work(reply, &Exploration::showSearch);
}

void Exploration::scouted(const wire::GeographyResult& reply) {
    work(reply, &Exploration::showScouting);
}

// The common path of the three replies. The reply is only lent to this call, while the result is
// shown after the crew's animation, so it is copied and shared with the callback. Moving held into
// that callback leaves the member empty, and the exploration then lasts as long as the callback
// and the window it is passed to.
template <class Result>
void Exploration::work(const Result& reply, void (Exploration::*show)(const Result&, const Hold&)) {
    if (!held) return;  // it was abandoned meanwhile
    if (reply.event) meetIncident(reply);
    const std::shared_ptr<const Result> result = wire::copy(reply);
    showCrewAtWork(m_kind, [this, show, result, running = std::move(held)] {
        // The sea is held before the result opens, so there is no gap between the two.
        m_result = sea.hold();
        (this->*show)(*result, running);
    });
}

template <class Result>
void Exploration::meetIncident(const Result& reply) {
    const Incident incident = {reply.event->id, reply.event->sailor_change, reply.event->supply_change};
    // The new stocks wait inside the callback, so the HUD's numbers change together with the
    // incident's window and not ahead of the warning.
    const auto tell = [this, incident, sailors = reply.sailors, supply = reply.supply] {
        hud.setStocks(sailors, supply);
        showIncident(incident);
    };
    // The timer has a name so that abandon() can cancel it.
    hud.after(INCIDENT, randomInt(1, 2), [tell] { warnOfIncident(tell); });
}

void Exploration::showSalvage(const wire::NewSalvageResult& result, const Hold& hold) {
    hud.setBag(result.currentpackagesize, result.packagesize);
    const wire::NewSalvageDiscovery* find = result.discovery;
    if (find) tellGainSoon(result);
    // Without a find, or with one that used up neither goods nor a wreck, the haul is from open
    // water; ofOpenWater() is given the null as well.
    if (!find || (!find->has_consumed_floating && !find->has_consumed_wreck))
        return showHaul(Haul::ofOpenWater(find), hold);

    sea.removeSalvaged(*find);
    // The haul and the hold are copied in, because the wreck may be shown only after the floating
    // goods have been read, when the reply is gone.
    const auto wreck = [haul = Haul::ofWreck(*find), hold] { showWreck(haul, hold); };
    if (!find->has_consumed_floating) return wreck();
    // With both, the goods come first and reading them opens the wreck. With goods alone the
    // function is empty, and nothing follows.
    showFloatingGoods(find->coins, find->has_consumed_wreck ? wreck : std::function<void()>(), hold);
}

void Exploration::showSearch(const wire::SeaSearchResult& result, const Hold& hold) {
    const Point nearby(result.something_nearby_x, result.something_nearby_y);
    // An entrance without a row counts as nothing found, because the window would take its row
    // without a check.
    if (!result.entrance || !SDSearchResult::GetElementByIntId(result.entrance->id))
        return showNothingFound(m_kind, guidePlayerPos(m_place, nearby), hold);
    offer({.mazeId = result.entrance->id}, hold);
    tellGainSoon(result);
}

void Exploration::showScouting(const wire::GeographyResult& result, const Hold& hold) {
    const Point nearby(result.something_nearby_x, result.something_nearby_y);
    if (!result.discovery || !SDLandSpcapeDetails::GetElementByIntId(result.discovery->id))
        return showNothingFound(m_kind, guidePlayerPos(m_place, nearby), hold);
    showLandscape(result.discovery->id, hold);
    tellGainSoon(result);
}

// Also when the result has been read by then.
template <class Result>
void Exploration::tellGainSoon(const Result& result) {
    // The gain is worked out now, while the reply is still there, and told a second later by a
    // timer that carries its own copy. If there is nothing to tell, no timer is set.
    const auto gain = gainToTell(collect(result.skills, result.n_skills, SkillProficiencyDetail::from));
    if (gain) hud.after("practice", 1, [gain] { doors::tellGain(*gain); });
}

// The way into a maze.

void Exploration::openNote(const Entrance& entrance) {
    if (!hud.objectsToExploring())
        sea.leaveRouteFor([this, entrance](const Hold& hold) { offer(entrance, hold); });
}

void Exploration::offer(const Entrance& entrance, const Hold& hold) {
    hero().seaPosition = ship().position();
    // The hold in the lambda is the one the window hands back, not the outer one of the same name,
    // which goes to the window alone. The maps are asked for after either answer.
    const auto answered = [this, entrance](bool enters, const Hold& hold) {
        sea.askForTreasureMaps();
        if (enters) prepareExpedition(entrance, hold);
    };
    showEntrance(entrance, answered, hold);
}

// From here on it is for the expedition's window to give the sea back.
void Exploration::prepareExpedition(const Entrance& entrance, const Hold& hold) {
    // Keeps the sea held after the entrance's window has closed. The stage and the note are set
    // before the troops' window is pushed, so that they are in place when it opens; for an
    // entrance found by a search, the note is 0.
    held = hold;
    LandWarriorData& expedition = LandWarriorData::getInstance();
    expedition.stageId = entrance.mazeId;
    expedition.extraId = entrance.noteId;
    UIManager::PushUI(_UI_LANDWARRIOR_TROOPS);
}
