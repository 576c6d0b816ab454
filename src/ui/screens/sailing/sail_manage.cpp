// The sea's life, pauses and frame. departure.cpp builds the voyage, voyage_replies.cpp follows the server.
#include "ui/screens/sailing/sail_manage.h"

#include "core/doors/auto_trade.h"
#include "core/doors/sea.h"
#include "core/doors/story.h"
#include "core/doors/story_fights.h"
#include "core/events.h"
#include "core/platform/utils.h"
#include "core/scene_tags.h"
#include "data/models/hero.h"
#include "game/sea/auto_trade.h"
#include "net/requests/items.h"
#include "net/requests/sailing.h"
#include "net/requests/ships.h"
#include "net/requests/tasks.h"
#include "net/requests/tavern.h"
#include "ui/framework/story_fades.h"
#include "ui/scenes/places.h"
#include "ui/scenes/scene.h"
#include "ui/scenes/scene_loader.h"
#include "ui/screens/sailing/hud/main_view.h"
#include "ui/screens/sailing/hud/sail_hud.h"
#include "ui/screens/sailing/markers/task_markers.h"
#include "ui/screens/sailing/parts.h"
#include "ui/screens/sailing/ship/ship.h"
#include "wire/sailing.h"
#include "wire/shared.h"

namespace {

constexpr int PROXIMITY_MILLISECONDS = 50;

// The route begins at the hero's last city. It is handed over before the sea is shown, to be there
// when the ship is built.
void sailToCity(int toCityId) {
    const RefPtr<UISailManage> sea = UISailManage::create();
    sea->setAutoSailRoad(SailRoad::getSailRoad(hero().lastCityId, toCityId));
    NRSceneLoader::showPlace(SCENE_TAG::sea, sea);
}

// The ship is tested first, because voyage() may not be called before the server has answered. A
// sea that is held, or a ship already on its route, is left alone.
void resumeSailing(UISailManage& sea) {
    if (sea.ship() && !sea.isHeld() && !sea.voyage().isOnRoute()) sea.voyage().sailOn();
}

Rect onScreen(const Node& node) {
    return node.toWorld().around({0, 0, node.size().width, node.size().height});
}

// Searches the whole tree below the holder. An invisible child rules out its branch, while one
// that cannot be touched is still searched for children that can.
bool hasTouchableIn(const Node& holder, const Rect& place) {
    return std::ranges::any_of(holder.childrenInPlace(), [&](const Node* child) {
        const Widget* widget = as<Widget>(child);
        return child->visible() && ((widget && widget->touchable() && onScreen(*widget).intersects(place)) ||
                                       hasTouchableIn(*child, place));
    });
}

// A room that does nothing while the player is elsewhere.
auto atSea(auto act) {
    // The sea is looked up at each call, not when the door is hung, so a door never keeps a sea
    // that has gone.
    return [act] {
        if (UISailManage* sea = UISailManage::onShow()) std::invoke(act, *sea);
    };
}

const Place leaving(SCENE_TAG::sea, [] { return UISailManage::create(); });
const Place resuming(
    SCENE_TAG::resumeAtSea, [] { return UISailManage::create(UISailManage::NO_POSITION, true); });
// The sea for a player who comes back to a voyage that went on: it always resumes, and takes the
// days that passed meanwhile.
const Hang layer(doors::seaLayer,
    [](Point position, int moreDays) { return make<UISailManage>(position, true, moreDays); });
const Hang route(doors::sailToCity, sailToCity);
const Hang resume(doors::resumeSailing, atSea(resumeSailing));
// Here too the ship is asked for before the voyage, which does not exist until the server has
// answered.
const Hang onRoute(doors::isAutoSailing, [] {
    const UISailManage* sea = UISailManage::onShow();
    return sea && sea->ship() && sea->voyage().isAutoSailing();
});
const Hang encounter(doors::isInEncounter, [] {
    const UISailManage* sea = UISailManage::onShow();
    return sea && sea->hud() && sea->hud()->isBusy();
});
const Hang exploring(doors::isExploring, [] {
    const UISailManage* sea = UISailManage::onShow();
    return sea && sea->hud() && sea->voyage().isExploring();
});
const Hang markers(doors::hasMarkerIn, [](const Rect& place) {
    const UISailManage* sea = UISailManage::onShow();
    return sea && sea->hasMarkerIn(place);
});
const Hang reminder(
    doors::remindOfExploring, atSea([](UISailManage& sea) { sea.hud()->openIsStopSalvage(); }));
const Hang noExpedition(doors::cancelExpedition, atSea([](UISailManage& sea) {
    if (sea.hud()) sea.hud()->abandonExploration();
}));
const Hang endStory(doors::endStoryAtSea, atSea(&UISailManage::endStory));
const Hang items(doors::GetSeaPropInfo, atSea(&UISailManage::GetSeaPropInfo));

}  // namespace

// The panel of the automatic trade pushes EVT_AUTO_TRADE_LEG_START when it enters its sailing
// state, so a trading fleet leaves a stop only after the panel has shown it.
const EventTable<UISailManage> UISailManage::events = {
    {EVT_DRAMA_ENDED, &UISailManage::OnDramaPlayEnd},
    {EVT_AUTO_TRADE_LEG_START, [](UISailManage& sea) { sea.m_voyage->startTradeLeg(); }},
};

RefPtr<UISailManage> UISailManage::create() {
    return create(NO_POSITION, false);
}

RefPtr<UISailManage> UISailManage::create(Point position, bool resume) {
    return make<UISailManage>(position, resume);
}

// The cast gives null for a sea screen of another class too.
UISailManage* UISailManage::onShow() {
    return as<UISailManage>(seaScreen());
}

UISailManage::UISailManage(Point position, bool resume, int moreDays)
    : VoyageScreen(position, resume), m_moreDays(moreDays) {
    setName("MAPS");
}

// Defined here and not in the header, where Parts is only declared and its unique_ptr could not be
// destroyed.
UISailManage::~UISailManage() = default;

void UISailManage::onExit() {
    NRScene::UnSetSceneRootRefNode(this);
    UIBasicLayer::onExit();
}

// hearOfDefeat must come before advance, whose step would already begin the trip home. What
// advance returns is shown last.
void UISailManage::update(double frameTime) {
    m_parts->shadowShips.update();
    showWhatIsNear();
    hearOfDefeat();
    show(m_voyage->advance(frameTime));
}

// What the story has to say of a lost fight comes before the trip home, which begins with the next step of a
// voyage without a crew.
void UISailManage::hearOfDefeat() {
    // This is asked in every frame. Once a story holds the sea, isHeld keeps the tasks from being
    // followed again.
    const bool isBeaten = m_voyage->crew.amount <= 0 && !m_voyage->isOver();
    if (isBeaten && !isHeld() && doors::companionTaskProgress().enemyId == 0)
        followTasks(*this, *m_eventLayer);
}

void UISailManage::standStill(bool isHeld) {
    VoyageScreen::standStill(isHeld);
    m_voyage->standStill(isHeld);
}

void UISailManage::showWhatIsNear() {
    const int64_t now = Utils::gettime();
    // With the last check at 10000 and the clock set back to 4000, the plain difference of -6000
    // would stop the checks for six seconds. Its absolute value lets the next one through.
    if (std::abs(now - m_lastProximityCheck) < PROXIMITY_MILLISECONDS) return;  // the clock may be set back
    m_lastProximityCheck = now;
    m_parts->markers.showNear(m_ship->position());
    m_parts->cities.checkCity(m_ship->position());
}

bool UISailManage::hasMarkerIn(const Rect& place) const {
    constexpr Size NAME = {40, 25};  // so far it reaches beyond its port or ship
    // The place grows by NAME on all sides: 20 by 20 at (100, 100) becomes 100 by 70 at (60, 75).
    // Before there is a map the answer is false.
    return m_mapLayer &&
           hasTouchableIn(*m_mapLayer, {place.x - NAME.width, place.y - NAME.height,
                                           place.width + 2 * NAME.width, place.height + 2 * NAME.height});
}

// Nothing of the old block stays, but a treasure lies many blocks away. Null leaves the sea without events.
void UISailManage::genenrateEvent(const wire::SeaBlockInfo* block) {
    // The old block is cleared in full before the new one is entered. The marks of the finds are
    // shown before the test for null, so they appear even on a sea without events.
    m_eventLayer->removeAll();
    m_parts->markers.clear();
    m_voyage->leaveBlock();
    m_parts->finds.showMarks();
    if (!block) return;
    logLine("genenrateEvent");
    m_voyage->enterBlock(*block);
    m_parts->markers.place(*block, m_taskNpcId);
    request::SendGetWrecks(patiently(this));
}

void UISailManage::GetSeaPropInfo() {
    using sea_view::SEA_PROPS;
    constexpr int CARRIED = 1;
    // The HUD receives the answer, so without one nothing is asked.
    if (m_hud)
        request::queryItem(
            int(ThingKind::item), {SEA_PROPS.begin(), SEA_PROPS.end()}, CARRIED, 0, patiently(m_hud.get()));
}

void UISailManage::askForTreasureMaps() {
    request::getAllTreasureMaps(patiently(this));
}

void UISailManage::removeSalvaged(const wire::NewSalvageDiscovery& find) {
    // A find may have used up a float, a wreck, both or neither. Floats belong to the markers,
    // wrecks to the finds.
    if (find.has_consumed_floating) m_parts->markers.removeFloat(find.consumed_floating);
    if (find.has_consumed_wreck) m_parts->finds.RemoveWreck(find.consumed_wreck);
}

void UISailManage::mapUICall_func(std::string_view name) {
    // Names with something after "button_fleetinfo" count as well. Others are ignored.
    if (name.starts_with("button_fleetinfo")) request::getFleetAndDockShips(m_hud.get());
}

void UISailManage::setGoldPosition(Point target) {
    // A target that steerTo turns down becomes a wish to stop, and that asks the player first if
    // the ship is on a route.
    if (!m_voyage->steerTo(target)) stopShip();
}

void UISailManage::stopShip() {
    // The hold is not kept, so the sea is free again once the ship has been stopped.
    leaveRouteFor([this](const Hold&) { m_voyage->stop(); });
}

void UISailManage::leaveRouteFor(std::function<void(Hold)> then) {
    // Taken before the question, so the ship stands still while the player thinks. The answer's
    // callback carries a copy: a yes passes it on to then, which may keep it, and a no drops it
    // with the callback, so the ship sails on.
    const Hold voyage = hold();
    // Off a route there is nothing to ask, and then runs before this returns.
    if (!m_voyage->isOnRoute()) return then(voyage);
    const Question question =
        autoTrade().IsStartedAutoTrade()
            ? Question{"IDS_AUTO_TRADE_PAUSE_TITLE", "IDS_AUTO_TRADE_PAUSE_CONTENT"}
            : Question{"TIP_COMMON_CSB_WHARF_AUTOSEA_TITLE", "TIP_SAILING_NOTAUTO_GOSEA_ASK"};
    const auto leave = [this, then, voyage] {
        // The route is left before then runs, so what then does to the voyage is not taken for
        // leaving a route again.
        m_voyage->leaveRoute();
        autoTrade().StopAutoTrade(true);
        then(voyage);
    };
    UIInform::openConfirmYesOrNO(*m_hud, question, leave);
}

void UISailManage::OnDramaPlayEnd() {
    // Lets go of the hold that holdForStory took, so the sea can move again.
    endStory();
    ui::allTaskInfo(true, JOB_COMPANION_TASK, 0.5, true);
}
