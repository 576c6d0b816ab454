#include "ui/screens/sailing/hud/exploration.h"

#include "data/models/hero.h"
#include "data/static/records/sailing.h"
#include "engine/core/random.h"
#include "net/proto/wire.h"
#include "net/requests/senders.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/sailing/markers/finds.h"

using Kind = CONFIRM_INDEX_EXPLORE;

namespace {

constexpr const char *EXPLORE_BUTTON = "button_salvageAll", *WRECK_HINT = "tutorialWreckBackGroud";
constexpr const char* EVENT_DELAY = "openExploreEvents";

struct Way {
    Kind kind;
    ENUM_TYPE asked;
    void (*request)(int x, int y, Asker);
    bool SailAboutProficiencyModel::*isRunning;
    int guideId;  // in SDSailGuide
};

constexpr Way WAYS[] = {
    {Kind::salvage, EVT_EXPLORE_SALVAGE, NRMsgFunc1::GetNewSalvage, &SailAboutProficiencyModel::isSalvaging,
        1},
    {Kind::search, EVT_EXPLORE_SEARCH, NRMsgFunc1::GetSeaSearch, &SailAboutProficiencyModel::isSailSearch, 2},
    {Kind::scout, EVT_EXPLORE_SCOUT, NRMsgFunc1::GetGeography, &SailAboutProficiencyModel::isSailScout, 3},
};

const Way& wayOf(Kind kind) {
    return *std::ranges::find(WAYS, kind, &Way::kind);
}

SailAboutProficiencyModel& model() {
    return SailData::getInstance().aboutModel;
}

void PackageSalvage(Exploration&) {
    UIManager::PushUI(_UI_SAIL_EXPLORE_SHIP_ACTION);
}

}  // namespace

const ButtonTable<Exploration> Exploration::buttons = {
    {"image_1", &Exploration::openNote, Sound::none},
    {"image_2", &Exploration::openNote, Sound::none},
};

const ReplyTable<Exploration> Exploration::replies = {
    onRefused<wire::NewSalvageResult>(&Exploration::refused),
    onRefused<wire::SeaSearchResult>(&Exploration::refused),
    onRefused<wire::GeographyResult>(&Exploration::refused),
    onAnyOutcome<wire::GetSalvageConditionResult>(&Exploration::salvageConditionTold),
};

const EventTable<Exploration> Exploration::events = {
    {EVT_EXPLORE_SALVAGE, [](Exploration& self) { self.send(Kind::salvage); }},
    {EVT_EXPLORE_SEARCH, [](Exploration& self) { self.send(Kind::search); }},
    {EVT_EXPLORE_SCOUT, [](Exploration& self) { self.send(Kind::scout); }},
    {EVT_SALVAGE_RESULT, PackageSalvage},
    {EVT_SEARCH_RESULT, PackageSalvage},
    {EVT_SCOUT_RESULT, PackageSalvage},
    {EVT_BAG_FULL, &Exploration::PackageOverSize},
    {EVT_EXPLORE_EVENT_RECEIVED, &Exploration::openExploreEventsDelay},
    {EVT_EXPLORE_OPEN_SEARCH_RESULT, &Exploration::openSearchResult},
    {EVT_EXPLORE_OPEN_SCOUT_RESULT, &Exploration::openScoutResult},
    {EVT_EXPLORE_OPEN_SALVAGE_RESULT, &Exploration::openSalvageResult},
    {EVT_EXPLORE_OPEN_FLOAT, &Exploration::getCurSailFloating},
    {EVT_EXPLORE_CREW_SET, &Exploration::setExploreCrew},
    {EVT_EXPLORE_END, &Exploration::exploreEnd},
    {EVT_WRECKS_RECEIVED_HUD, &Exploration::showBackGroundChlippingNode},
    {EVT_SEA_TOUCH_ENDED, &Exploration::removeChlippingNode},
};

Exploration::Exploration(UISailHUD& hud) : HudPart(hud) {
    use(buttons, replies, events);
}

void Exploration::setPending(Kind kind, bool isPending) {
    if (isPending)
        m_pending.insert(kind);
    else
        m_pending.erase(kind);
    model().*wayOf(kind).isRunning = isPending;
}

void Exploration::forget() {
    for (const Way& way : WAYS) setPending(way.kind, false);
    model().exploring = model().explorePanelOpen = false;
}

// An event that came up now would stop the engine under the notice of the lost link.
void Exploration::abandon() {
    hud.cancel(EVENT_DELAY);
    for (const _E_WINDOWS window :
        {_UI_SAIL_EXPLORE_EVENTS, _UI_EXPLORE_WARN, _UI_SAIL_EXPLORE_SHIP_ACTION}) {
        UIManager::CloseUI(UIManager::GetUIInst(window));
        UIManager::CloseCmd(window);  // it may be about to open
    }
    if (isPending()) NREventManager::PushEvent(EVT_EXPLORE_END);
    stopWaiting();
}

void Exploration::begin(Kind kind) {
    model().exploreKind = kind;
    if (hud.isBusy() || hud.objectsToAutoTrade()) return;
    if (m_pending.contains(kind)) return openCheifChat();
    if (!ship().isAutoSailing()) return startExplore(kind);
    NREventManager::PushEvent(EVT_TASK_TRACKER_HIDE);
    ship().stopShip(true, [this, kind](bool leavesRoute) {
        hud.stopQuestionAnswered(leavesRoute);
        if (leavesRoute) startExplore(kind);
    });
}

// The ship lies still, but its days go by.
void Exploration::startExplore(Kind kind) {
    setPending(kind, true);
    NREventManager::PushEvent(wayOf(kind).asked);
    ui::setTouchable(root(), EXPLORE_BUTTON, false);
    ship().stopShip(true);
    ship().showFlagMarker(false);
    model().exploring = true;
}

void Exploration::send(Kind kind) {
    if (!m_pending.contains(kind)) return;
    SailData::getInstance().exploreSkills.clear();  // a reply without gains leaves the old ones
    const Point place = ship().position();
    model().startX = place.x;
    model().startY = place.y;
    wayOf(kind).request(int(place.x), int(place.y), &hud);
}

void Exploration::refused() {
    NREventManager::PushEvent(EVT_EXPLORE_END);
}

void Exploration::openCheifChat() {
    if (model().exploreKind == Kind::none) return;
    NREventManager::PushEvent(EVT_TASK_TRACKER_HIDE);
    if (const SDSailGuide* guide = SDSailGuide::GetElementByIntId(wayOf(model().exploreKind).guideId))
        UIInform::openViewAutoClose(hud, guide->click_description);
}

void Exploration::salvageConditionTold(const wire::GetSalvageConditionResult& condition) {
    constexpr int BAG_FULL = 3;
    if (condition.failed == 0) openCheifChat();
    if (condition.failed == BAG_FULL) PackageOverSize();
}

void Exploration::PackageOverSize() {
    setPending(Kind::salvage, false);
    held = sea.hold();
    UIInform::openConfirmYes(hud, "TIP_WHARF_BAG_OVERWEIGHT", [this] { refused(); });
}

void Exploration::openExploreEventsDelay() {
    hud.after(EVENT_DELAY, randomInt(1, 2), [] { UIManager::PushUI(_UI_EXPLORE_WARN); });
}

void Exploration::openSearchResult() {
    model().treasureMapEntry = model().isClickPanelTreasureWith = false;
    held = sea.hold();
    hero().seaPosition = ship().position();
    UIManager::PushUI(_UI_SAIL_SEARCH_RESULT);
}

// The search's window also tells that nothing was found.
void Exploration::openScoutResult() {
    held = sea.hold();
    if (!SDLandSpcapeDetails::GetElementByIntId(model().discoveryId)) model().hasDiscovery = false;
    if (!model().hasDiscovery) model().treasureMapEntry = model().isClickPanelTreasureWith = false;
    UIManager::PushUI(model().hasDiscovery ? _UI_SAIL_SCOUT_RESULT : _UI_SAIL_SEARCH_RESULT);
}

void Exploration::openSalvageResult() {
    hud.setBag(model().currentPackageSize, model().packageSize);
    held = sea.hold();
    UIManager::PushUI(_UI_EXPLORE_SALVAGE_RESULT);
}

// With both, the window itself goes on from the goods to the wreck.
void Exploration::getCurSailFloating() {
    constexpr const char *GOODS = "1", *WRECK = "2";
    if (!model().hasConsumedFloating && !model().getSailWreck) return;
    held = sea.hold();
    UIManager::PushUI(_UI_SAIL_FLOATING, model().hasConsumedFloating ? GOODS : WRECK);
}

void Exploration::setExploreCrew() {
    hud.setSupplies(model().supply);
    hud.setCrew(model().sailors);
}

void Exploration::exploreEnd() {
    forget();
    NREventManager::PushEvent(EVT_EXPLORE_ACTION_CLOSE);
    ship().showFlagMarker(true);
    if (!ship().isAutoSailing()) ship().stopShip(true);
    held.reset();
    ui::setTouchable(root(), EXPLORE_BUTTON, true);
    sea.GetSeaPropInfo();
}

void Exploration::openNote(Widget& mark) {
    if (hud.objectsToExploring()) return;
    const bool isMaze = mark.getInt("maze_note") == 1;
    const int mazeId = mark.getInt("map_maze_id"), uniqueId = mark.getInt("map_unique_id");
    if (isMaze && (mazeId == 0 || uniqueId == 0)) {
        UIManager::PushUI(_UI_SAIL_SEARCH_RESULT);
        return;
    }
    hud.stopFor([this, isMaze, mazeId, uniqueId, noteId = mark.tag() - Finds::FIRST_MARK_TAG](Hold hold) {
        held = std::move(hold);
        model().treasureMapId = isMaze ? mazeId : noteId;
        if (isMaze) model().mapUnquieId = uniqueId;
        model().isClickPanelTreasureWith = isMaze;
        model().treasureMapEntry = !isMaze;
        hero().seaPosition = ship().position();
        UIManager::PushUI(_UI_SAIL_SEARCH_RESULT);
    });
}

void Exploration::showBackGroundChlippingNode() {
    if (!SailData::getInstance().wrecks.empty() && isWreckHintDue()) ui::show(root(), WRECK_HINT);
}

void Exploration::removeChlippingNode() {
    constexpr const char* ABOUT_WRECKS = "2";
    ui::hide(root(), WRECK_HINT);
    UIManager::PushUI(_UI_SAIL_EXPLORE_INFO, ABOUT_WRECKS);
}
