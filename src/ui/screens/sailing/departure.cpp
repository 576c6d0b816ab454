// From the request for a voyage to its first frame, and the jobs that follow.
#include "core/doors/quest_book.h"
#include "core/doors/sea_map.h"
#include "core/scene_tags.h"
#include "data/legacy/shop_data.h"
#include "data/models/account.h"
#include "data/models/reading.h"
#include "data/models/task.h"
#include "data/static/records/start.h"
#include "data/sums.h"
#include "engine/core/random.h"
#include "game/battle/saved_fight.h"
#include "game/sea/coordinates.h"
#include "net/requests/ships.h"
#include "net/requests/tasks.h"
#include "ui/framework/story_fades.h"
#include "ui/framework/views.h"
#include "ui/framework/window_manager.h"
#include "ui/scenes/scene.h"
#include "ui/screens/sailing/hud/sail_hud.h"
#include "ui/screens/sailing/layers.h"
#include "ui/screens/sailing/parts.h"
#include "ui/screens/sailing/ship/ship.h"
#include "wire/sailing.h"

namespace {

void drawLoadingPicture() {
    std::vector<std::string> paths;
    // If the table has no picture for the sea, the list stays empty, randomElement yields null and
    // the previous loading image remains.
    for (const SDLoadingPictures& picture : SDLoadingPictures::GetIntTable())
        if (picture.scene_id == int(SCENE_TAG::sea)) paths.push_back(picture.path);
    if (const std::string* path = randomElement(paths)) tables().m_loadingImage = *path;
}

}  // namespace

bool UISailManage::init() {
    // The picture is chosen before the base class sets up the screen, so that it is already in
    // place by then.
    drawLoadingPicture();
    return VoyageScreen::init();
}

void UISailManage::leftCity(const wire::LeaveCityResult& departure) {
    // A voyage that begins in a city starts at day 0.
    initNetworkData(departure, 0);
}

void UISailManage::resumed(const wire::GetSailInfoResult& voyage) {
    // The voyage and the HUD used below exist only after this call, so it has to come first. The
    // seaData of the reply must be present, as it is dereferenced unchecked.
    initNetworkData(*voyage.seaData, limitedSum(voyage.sailDays, m_moreDays));
    m_voyage->keepPeaceWith(voyage.lastFightEventId);
    request::getUserTasks(insistently(nullptr));
    m_hud->voyageResumed(voyage);
}

void UISailManage::initNetworkData(const wire::LeaveCityResult& departure, int sailDays) {
    // This copy must come before the building steps, which read it instead of the argument. It
    // also outlives the reply, since notifyCompleted looks at it much later.
    m_leaveCityResult = wire::copy(departure);
    NRScene::SetSceneRootRefNode(this);
    // The answer to a fight's report may have been lost. The next fight with such an NPC is a new one.
    if (departure.fightNpcId < 1) SavedFight::clear({});

    // The order matters: buildSea makes the voyage, the ship and the parts, and the lines after
    // buildHud already use those parts.
    buildSea(sailDays);
    buildHud(sailDays);
    m_parts->shadowShips.reportShipPosition({departure.players, departure.n_players});
    m_taskNpcId = departure.blockInfo->taskNpcId;
    genenrateEvent(departure.blockInfo);
    use(voyageReplies, events);
    setOut();

    // Starts the chain of jobs once the ship has set out.
    notifyCompleted(JOB_ARRIVAL);
    m_voyage->follow(m_autoSailRoad);
    request::getShipMode(departure.ship_unique_id, patiently(this));
}

void UISailManage::buildSea(int sailDays) {
    m_voyage = std::make_unique<Voyage>(*m_leaveCityResult, startOf(*m_leaveCityResult), sailDays);
    const auto ship = make<UIShip>(m_leaveCityResult->shipId);
    ship->setTag(m_leaveCityResult->ship_unique_id);
    m_ship = ship;
    buildWorld(ship, *m_leaveCityResult);
    m_eventLayer = make<Layer>();
    m_mapLayer->add(m_eventLayer, sea_z::EVENTS);
    // The parts receive the whole screen, so they are made last, when the ship and the layers are
    // there.
    m_parts = std::make_unique<Parts>(*this);
}

void UISailManage::buildHud(int sailDays) {
    const wire::LeaveCityResult& departure = *m_leaveCityResult;
    const RefPtr<UISailHUD> hud = UISailHUD::create(*this);
    m_hud = hud;
    hud->setName("MAPUI");
    add(hud, Level::bar);
    // Comes after the HUD has been added and restricts it to its own camera.
    ui::setCameraMask(*hud, HUD_CAMERA);

    hud->setShipPositon(fromServer(departure.shipX, departure.shipY));
    hud->showStocks();
    hud->setSailingDay(sailDays);
    hud->showLootButton(departure.delegateActive != 0);
}

// Of the jobs the sea has only three.
void UISailManage::notifyCompleted(JobIndex ended) {
    // Takes the job that has just ended and starts the next one due, then returns; the tracker
    // comes last. The comparisons need JobIndex to rise in the order of the jobs, or a job would
    // run twice or be skipped. The flag of the offline report is exchanged last in its condition,
    // so an open fight leaves it set for later.
    if (!m_ship) return;
    if (ended < JOB_TRIGGER_DIALOG && ui::pendingDialog().triggerDialogId != 0) {
        ui::addNeedControlWidgetForHideOrShow(nullptr, true);
        ui::allTaskInfo(false, JOB_TRIGGER_DIALOG);
        return ui::notifyUIPartDelayTime(*this, 0.5);
    }
    // After a fight that is still open the report comes with the voyage that goes on then.
    if (ended < JOB_OFFLINE_REPORT && m_leaveCityResult->fightNpcId < 1 &&
        std::exchange(AccountData::getInstance().offlineReportPending, false))
        return after("offline report", 1, [this] { doors::openOffLineDelegateLayer(*this); });
    showTaskTracker();
}

// Without the tasks the tracker is not opened; they are requested instead.
void UISailManage::showTaskTracker() {
    if (TaskDetailsData::getInstance().userTasksReceived)
        UIManager::PushUI(_UI_TASKNOTICE);
    else
        request::getUserTasks(insistently(nullptr));
}
