/*
 * Builds the dock from the first reply about the fleet and refreshes its figures from later ones.
 * init asks for them, fleetTold stores them, opens the view once and asks for the ships.
 * initStaticData then lets the purser buy and starts the story's jobs. The purser, the departure,
 * the story and the map refer to the same fleet object, so new figures must be assigned into it.
 */
#include "ui/screens/dock/port.h"

#include "core/doors/auto_trade.h"
#include "core/doors/store.h"
#include "data/models/city.h"
#include "data/models/hero.h"
#include "data/models/port.h"
#include "data/picture_paths.h"
#include "net/reply.h"
#include "net/requests/sailing.h"
#include "net/requests/ships.h"
#include "net/requests/tavern.h"
#include "ui/common/base_replies.h"
#include "ui/common/chat/chat_hint.h"
#include "ui/common/money/purse_strip.h"
#include "ui/framework/levels.h"
#include "ui/framework/loading_indicator.h"
#include "ui/framework/open_views.h"
#include "ui/framework/story_fades.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window_manager.h"
#include "ui/scenes/places.h"
#include "ui/scenes/scene.h"
#include "ui/screens/dock/chief_mate.h"
#include "ui/screens/dock/dock_map.h"
#include "ui/screens/dock/supplies_dialog.h"
#include "ui/screens/dock/windows.h"
#include "wire/sailing.h"
#include "wire/ships.h"
#include "wire/tavern.h"

namespace {

// DockStory spells out the same path, so the two must change together.
constexpr const char* VIEW = "dock/navrelUI_dock.csb";
constexpr double BUTTONS_DELAY = 1;

const Place place(SCENE_TAG::dock, [] { return make<UIPort>(); });

}  // namespace

const ButtonTable<UIPort> UIPort::buttons = {
    {"button_silver", [](UIPort&) { doors::store(StorePage::silver); }},
    {"button_gold", [](UIPort&) { doors::store(StorePage::gold); }},
    {"button_backcity", &UIPort::button_callBack},
    {"button_setoff", [](UIPort& port) { port.departure.setOff(); }},
    {"button_autopilot", &UIPort::moveMapToStart},
    {"button_investment", &UIPort::setUpAutoTrade},
    {"button_sailorsupplies", [](UIPort& port) { request::getAvailCrewNum(&port); }},
};

const ReplyTable<UIPort> UIPort::replies = {
    onAny<wire::GetVisitedCitiesResult>(&UIPort::fleetTold, &UIPort::fleetRefused),  // the purser asks too
    on<wire::GetShipListResult>(&UIPort::hullsTold),
    on<wire::GetAvailCrewNumResult>(&UIPort::openSailOrSupplies, &UIPort::crewInfoRefused),
};

UIPort::UIPort() {
    use(buttons, ui::baseReplies, replies);
    setName("UIPort");
    setUIType(UI_VIEW_TYPE::dock);
}

bool UIPort::init() {
    request::getVisitedCities(this);
    // Either outcome of the request must take this down: initStaticData does on success,
    // fleetRefused on failure.
    UILoadingIndicator::showSelf(*this, UILoadingIndicator::Kind::full);
    doors::StopAutoTrade(false);
    return true;
}

// Windows hang on the dock, so that what it tells of their orders shows above them.
void UIPort::onEnter() {
    UIBasicLayer::onEnter();
    NRScene::SetSceneRootRefNode(this);
}

void UIPort::onExit() {
    NRScene::UnSetSceneRootRefNode(this);
    UIBasicLayer::onExit();
}

// The delay is ignored, and the panel switches at once.
void UIPort::showHost(bool shown, double) {
    ui::show(getViewRoot(VIEW), "panel_chief_mate_dialog", shown);
}

void UIPort::fleetTold(const wire::GetVisitedCitiesResult& reply) {
    // Comes before the view is built, because the automatic purchase reckons with these figures.
    fleet = FleetInPort::of(reply);
    // The purser asks for the figures again after a change of crew. Building the view again would
    // add a second chat hint and restart the story's jobs.
    if (!getViewRoot(VIEW)) initStaticData();
    request::getShipList(std::nullopt, this);
}

void UIPort::hullsTold(const wire::GetShipListResult& ships) {
    PortData::getInstance().noteHulls(ships);
}

// Without the first figures there is no dock to be at.
void UIPort::fleetRefused(int code) {
    // With the view open this was a mere refresh, and the old figures stay.
    if (getViewRoot(VIEW)) return;
    UILoadingIndicator::removeSelf(*this);
    if (isRefusal(code))
        UIInform::openConfirmYes(*this, "TIP_DOCK_GET_FLEET_FAIL", [this] { button_callBack(); });
}

void UIPort::initStaticData() {
    Widget* view = openView(VIEW);
    ui::setIcon(view, "image_bg", getCityAreaBgPath(hero().lastCityId, CITY_AREA_DOCK));
    dock::showCaptainChat(view);
    ui::showPurse(view);
    add(UIChatHint::createHint(), Level::bar);
    UILoadingIndicator::removeSelf(*this);
    purser.supplyAndSailorFresh();
    // A fight of the story leaves the dock: what was paid for must be aboard, and what went wrong read. Until
    // it begins the fleet cannot be sent off.
    const bool isStoryDue = story.isDue();
    // The story's state is read once and carried into the callback, so that the buttons are
    // started in one of the two places and not in both.
    if (!isStoryDue) dock::buttonAction(view, BUTTONS_DELAY);
    ui::whenWayIsClear(*this, "story", {getView(VIEW)}, [this, isStoryDue] {
        if (isStoryDue) dock::buttonAction(getViewRoot(VIEW), BUTTONS_DELAY);
        // Starts the chain, as DockStory::doNextJob picks what follows the arrival.
        notifyCompleted(JOB_ARRIVAL);
    });
}

void UIPort::moveMapToStart() {
    // The map gets the fleet itself, so figures that arrive while it is open reach it.
    ui::layOver(*this, make<DockMap>(fleet, departure));
}

void UIPort::openSailOrSupplies(const wire::GetAvailCrewNumResult& crewInfo) {
    ui::layOver(*this, make<SuppliesDialog>(fleet, purser, crewInfo));
}

void UIPort::crewInfoRefused(int code) {
    constexpr int NO_SHIP = 3;
    // Other codes bring no message here.
    if (code == NO_SHIP) dock::showFallInfomation(*this, "TIP_WHARF_NOT_SHIP");
}

void UIPort::setUpAutoTrade() {
    if (!CityData::getInstance().IsCityHasLicense(hero().lastCityId))
        return UIManager::ShowTipsOneBtn("IDS_COMMON_LICENSE_REQUIRE");
    UIManager::PushUI(_UI_DOCK_AUTOTRADE_SET);
}
