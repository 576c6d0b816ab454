/*
 * Joins the sea screen to the HUD's parts: a call from the sea either updates the voyage and
 * redraws, or goes on to the part concerned. init opens the view and then builds the parts, so
 * nothing that goes through m_parts may be called before it. Parts share one encounter, whose
 * holds stop the voyage and keep the sea until the last is gone. A lost link ends the waiting and
 * closes the views above the HUD's own.
 */
#include "ui/screens/sailing/hud/sail_hud.h"

#include "core/doors/auto_trade.h"
#include "core/doors/handbook.h"
#include "core/doors/social.h"
#include "core/doors/task_tracker.h"
#include "engine/input/touch.h"
#include "game/sea/auto_trade.h"
#include "net/reply.h"
#include "net/requests/maze.h"
#include "ui/framework/views.h"
#include "ui/scenes/scene.h"
#include "ui/screens/sailing/hud/parts.h"
#include "ui/screens/sailing/markers/npc_ship.h"
#include "wire/sailing.h"

const EventTable<UISailHUD> UISailHUD::events = {
    {EVT_TASK_TRACKER_SET_REF_NODE, &UISailHUD::SetRefNode},
    {EVT_TASK_TRACKER_UNSET_REF_NODE, &UISailHUD::UnSetRefNode},
};

RefPtr<UISailHUD> UISailHUD::create(UISailManage& sea) {
    return make<UISailHUD>(sea);
}

UISailHUD::UISailHUD(UISailManage& sea) : m_sailScene(sea) {}

// Defined here because the unique_ptr needs the complete Parts to delete it, and the header only
// declares that type.
UISailHUD::~UISailHUD() = default;

bool UISailHUD::init() {
    constexpr double GULL_SECONDS = 15;
    setUIType(UI_VIEW_TYPE::sea);
    Widget* root = openView(HUD_VIEW);
    ui::letTradeGoOn(root);
    // Must follow openView, since the parts look up their widgets under the view's root in their
    // constructors.
    m_parts = std::make_unique<Parts>(*this);
    use(events);
    if (root) doors::initHelpTextContainerStatus(*root, ui::scenePath(HUD_VIEW));
    every("mewSound", GULL_SECONDS, [] { audio().vplayButtonEffect(Sound::gull2); });
    // The text of the position is refreshed by this timer, while update passes the position to the
    // sea area in every frame.
    every("position", sea_view::POSITION_SECONDS, [this] { setShipPositon(m_sailScene.ship()->position()); });
    startUpdate();
    request::SendGetMazeList(patiently(this));  // its notes are marks on the sea
    return true;
}

void UISailHUD::onExit() {
    doors::CloseUISocial();
    UIBasicLayer::onExit();
}

void UISailHUD::update(double) {
    m_parts->area.follow(m_sailScene.ship()->position());
}

void UISailHUD::onServerEvent(const Reply& reply) {
    receiveReply(reply);
    // The reply is handed out before anything is dropped. A lost chat link leaves the voyage's
    // requests alone.
    if (reply.failed == LINK_LOST && !reply.isChat) dropAllThatWaits();
}

// The requests of a lost link are never answered.
void UISailHUD::dropAllThatWaits() {
    abandonExploration();
    m_parts->encounter.closeViews();
    m_parts->seaEvents.cancelApproach();
    // A hold kept for a reply that cannot come would leave isBusy true, and later taps on markers
    // would be turned away. The loop below then closes views until one is left, the HUD's own.
    m_parts->stopWaiting();
    while (viewCount() > 1) closeView();
}

void UISailHUD::SetRefNode() {
    // The present node is saved before it is replaced, so that UnSetRefNode can put it back.
    m_savedRootRefNode = NRScene::curSceneRootNode();
    NRScene::SetSceneRootRefNode(this);
}

void UISailHUD::UnSetRefNode() {
    NRScene::SetSceneRootRefNode(m_savedRootRefNode);
}

// Holding the sea.

void UISailHUD::encounterChanged(bool isOn) {
    // Runs when the encounter begins and when it ends, not for each hold. One hold of the sea,
    // m_sea, stands for all of the encounter's; setting it to null gives the sea back, after the
    // blocking layer has gone.
    isOn ? m_sailScene.voyage().stop() : removeLayerForSeaEvent();
    m_sea = isOn ? m_sailScene.hold() : nullptr;
}

// A route that a discovery has interrupted goes on, unless the player would rather stay. Without a crew the
// voyage ends by itself.
void UISailHUD::sailOnAfterResult() {
    Voyage& voyage = m_sailScene.voyage();
    if (voyage.crew.amount <= 0) return;
    if (voyage.resumeRoute() && voyage.isAutoSailing()) m_sailScene.stopShip();
    m_sailScene.GetSeaPropInfo();
}

void UISailHUD::addLayerForSeaEvent() {
    // While a layer is there a second call does nothing, so it does not move the layer above views
    // opened in the meantime.
    if (m_seaEventBlockLayer) return;
    const auto layer = make<Layer>();
    layer->setName("seaEventBlockLayer");
    add(layer);
    listen(*layer, {}, Swallow::yes);
    m_seaEventBlockLayer = layer;
}

void UISailHUD::removeLayerForSeaEvent() {
    // Does nothing without a layer, which matters because each encounter ends here, whether or not
    // it has added one.
    if (Node* layer = std::exchange(m_seaEventBlockLayer, nullptr)) layer->remove();
}

bool UISailHUD::objectsToExploring() {
    const bool objects = m_sailScene.voyage().isExploring();
    if (objects) openIsStopSalvage();
    return objects;
}

bool UISailHUD::objectsToAutoTrade() {
    const bool objects = autoTrade().IsStartedAutoTrade();
    if (objects) m_sailScene.stopShip();
    return objects;
}

void UISailHUD::openFightEvent(const wire::EngageInFightResult& fight) {
    m_sailScene.leaveForBattle(fight, m_sailScene.ship()->position());
}

// What the sea brings.

void UISailHUD::voyageResumed(const wire::GetSailInfoResult& voyage) {
    if (voyage.failedLastFightWithoutCheck) m_parts->lostFight.settle(voyage);
}

void UISailHUD::setShipPositon(Point position) {
    sea_view::showPosition(getViewRoot(HUD_VIEW), position);
}

void UISailHUD::setStocks(int crew, int supplies) {
    // The voyage is written first, because showStocks reads the amounts from there. The upper
    // limits stay as they are.
    m_sailScene.voyage().crew.amount = crew;
    m_sailScene.voyage().supplies.amount = supplies;
    showStocks();
}

void UISailHUD::showStocks() {
    m_parts->readouts.showStocks();
}

void UISailHUD::setBag(int load, int room) {
    m_sailScene.voyage().bag = {load, room};
    m_parts->icons.showBagOverWeight();
}

void UISailHUD::setSailingDay(int day) {
    // Called in every frame, but showDay is true only when the number changes, so the mate hears
    // of a day once and not sixty times a second.
    if (m_parts->readouts.showDay(day)) m_parts->mate.dayBegan(day);
}

void UISailHUD::showLootButton(bool shown) {
    ui::show(getViewRoot(HUD_VIEW), "button_outlook", shown);
}

void UISailHUD::closeExplorePanel() {
    m_parts->explorePanel.close();
}

void UISailHUD::openIsStopSalvage() {
    m_parts->exploration.openCheifChat();
}

void UISailHUD::abandonExploration() {
    m_parts->exploration.abandon();
}

void UISailHUD::askForPlayer(int cid, Hold sea) {
    // The hold is moved on, so from here it is the players part that decides how long the sea is
    // held.
    m_parts->players.askForCard(cid, std::move(sea));
}

void UISailHUD::askToLand(int cityId) {
    m_parts->landing.askToLand(cityId);
}

void UISailHUD::openAttactPirate(int npcId) {
    m_parts->landing.openAttactPirate(npcId);
}

void UISailHUD::onSeaEvent_npc(UINPCShip& marker) {
    // Busy is tested first: during an encounter a tap is ignored without the question about
    // exploring.
    if (!isBusy() && !objectsToExploring()) m_parts->encounter.approach(marker.getEventID());
}

void UISailHUD::onSeaEvent_float(Widget& marker) {
    if (!isBusy()) m_parts->seaEvents.resolve(marker.tag());
}

Widget* UISailHUD::getPaneltreasure() const {
    return ui::find(getViewRoot(HUD_VIEW), "panel_treasure");
}

void UISailHUD::openNote(const Entrance& entrance) {
    m_parts->exploration.openNote(entrance);
}

void UISailHUD::takeUpOpenFight() {
    // The layer comes first because it covers only what is open at that moment. encounterChanged
    // takes it away when the encounter ends.
    addLayerForSeaEvent();
    m_parts->encounter.takeUpOpenFight();
}

void UISailHUD::showSeaEvent(const NRSeaEvent& event) {
    // Only npc events are met as ships; any other type, a new one included, goes to seaEvents.
    event.type == SEA_EVENT_TYPE::npc ? m_parts->encounter.meet(event) : m_parts->seaEvents.approach(event);
}

void UISailHUD::findNewCity(int cityId, Point onScreen) {
    m_parts->discovery.findNewCity(cityId, onScreen);
}
