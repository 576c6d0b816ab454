// From the request for the first voyage to its first frame.
#include "app/doors/novice_story.h"
#include "app/scenes/scene_manager.h"
#include "app/util/data_utils.h"
#include "data/models/hero.h"
#include "game/sea/coordinates.h"
#include "net/proto/wire.h"
#include "net/protocol.h"
#include "ui/common/base_replies.h"
#include "ui/common/cell_map.h"
#include "ui/framework/loading_indicator.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"
#include "ui/screens/sailing/layers.h"
#include "ui/screens/sailing/markers/city_icons.h"
#include "ui/screens/sailing/markers/npc_ship.h"
#include "ui/screens/sailing/sea_scene.h"
#include "ui/screens/tutorial/sea/guide_sail_manage.h"
#include "ui/screens/tutorial/sea/guide_ship.h"
#include "ui/screens/tutorial/story/novice_story_line.h"

namespace {

constexpr int MAP_Z = 5, HUD_Z = 10, STORY_Z = 100, GUIDE_MARKER_Z = 200;
constexpr int STORY_OF_THE_DEPARTURE = 10;
constexpr int NO_SEA_BLOCK = 1;  // as a code of refusal
constexpr double PEACE_SECONDS = 30, PROXIMITY_SECONDS = 0.05;

const Hang firstTrip(doors::firstTripLayer, [] { return make<UIGuideSailManage>(); });
const Hang tripGoesOn(
    doors::guidedSeaLayer, [](Point position) { return make<UIGuideSailManage>(position); });

}  // namespace

const ReplyTable<UIGuideSailManage> UIGuideSailManage::replies = {
    on<wire::LeaveCityResult>(&UIGuideSailManage::leftCity, &UIGuideSailManage::departureFailed),
    on<wire::GetSailInfoResult>(&UIGuideSailManage::resumed, &UIGuideSailManage::departureFailed),
    onAnyOutcome<wire::EmailLoginResult>(&UIGuideSailManage::loginAnswered),
};

UIGuideSailManage::UIGuideSailManage(std::optional<Point> position) : m_startPos(position) {
    setName("UIGuideSailManage");
    setUIType(UI_VIEW_TYPE::sea);
}

UIGuideSailManage::~UIGuideSailManage() = default;

bool UIGuideSailManage::init() {
    use(ui::baseReplies, replies);
    NRSceneManager::getInstance().place = NRSceneType::sailing;
    if (m_startPos && !DataUtils::GetBoolForKey(NRAudioManager::EFFECTS_KEY, true, Scope::device))
        audio().effectsOn = false;
    m_startPos ? protocol().getSailInfo(this) : protocol().leaveCity(this);
    return true;
}

void UIGuideSailManage::onEnter() {
    UIBasicLayer::onEnter();
    addHudCamera(*this);
    if (!m_ship) UILoadingIndicator::showSelf(*this, UILoadingIndicator::Kind::full);
}

// A lost link has its own dialog. The login that it leads to comes back to the voyage.
void UIGuideSailManage::loginAnswered(const wire::EmailLoginResult& login) {
    if (login.failed) UIInform::openConfirmYes(*this, "TIP_CONNECT_FAIL");
}

void UIGuideSailManage::departureFailed(int code) {
    if (m_ship) return;
    UILoadingIndicator::removeSelf(*this);
    if (isRefusal(code)) UIInform::openConfirmYes(*this, "TIP_LEAVE_CITY_FAIL", [this] { GoBackCity(); });
}

void UIGuideSailManage::leftCity(const wire::LeaveCityResult& departure) {
    if (!departure.blockInfo) return departureFailed(NO_SEA_BLOCK);
    if (m_ship) return takeSeaData(departure);
    initNetworkData(departure);
    const RefPtr<Node> story = UINoviceStoryLine::createNovice(*this, STORY_OF_THE_DEPARTURE);
    add(story, STORY_Z);
    ui::setCameraMask(*story, HUD_CAMERA);
}

void UIGuideSailManage::resumed(const wire::GetSailInfoResult& voyage) {
    if (!voyage.seaData || !voyage.seaData->blockInfo) return departureFailed(NO_SEA_BLOCK);
    if (m_ship) return takeSeaData(*voyage.seaData);
    m_lastFightEventId = voyage.lastFightEventId;
    after("peace", PEACE_SECONDS, [this] { m_lastFightEventId = 0; });
    initNetworkData(*voyage.seaData);
    m_hud->setSailingDay(std::min(voyage.sailDays, UIGuideShip::ONLY_DAY));
    NREventManager::PushEvent(EVT_GUIDE_NEXT_HAND_HINT);
}

void UIGuideSailManage::initNetworkData(const wire::LeaveCityResult& departure) {
    hero().atSea = true;
    hero().foundCities.reset();
    for (const int cityId : std::span(departure.discoverdCityIds, departure.n_discoverdCityIds))
        if (cityId >= 1) hero().setFindCityStatus(cityId - 1, true);
    hero().setFindCityStatus(NRHero::getHeroBornCity(hero().nation) - 1, true);

    buildWorld(departure);
    initStatic(departure.fightNpcId);
    m_course.emplace(hero().nation, m_ship->position());
    hero().guideEnemyActive = m_course->isFightAhead();
    takeSeaData(departure);
    use(voyageReplies, events);
    startUpdate();
    every("proximity", PROXIMITY_SECONDS, [this] {
        m_cities->showNear(m_ship->position());
        checkGuardShip();
    });
    UILoadingIndicator::removeSelf(*this);
    playAudio();
    audio().vplayButtonEffect(Sound::gull2);
}

void UIGuideSailManage::buildWorld(const wire::LeaveCityResult& departure) {
    m_mapLayer = make<Layer>();
    m_mapLayer->setSize({WORLD_WIDTH, WORLD_HEIGHT});
    add(m_mapLayer, MAP_Z);

    m_ship = make<UIGuideShip>(*this, departure);
    m_mapLayer->add(m_ship, sea_z::SHIPS);
    m_ship->putAt(
        m_startPos && m_startPos->x > 0 ? *m_startPos : fromServer(departure.shipX, departure.shipY));
    m_mapLayer->add(make<CellMap>(), sea_z::GROUND);
    m_cities = make<CityIcons>([](int) {});
    m_mapLayer->add(m_cities, sea_z::CITIES);

    m_seaObjectLayer = make<Layer>();
    m_mapLayer->add(m_seaObjectLayer, sea_z::EVENTS);
    m_guideMarker = make<Image>(ui::scenePath("login_ui/activity_720/btn_bg_2.png"));
    m_guideMarker->setName("image_guide_marker");
    m_guideMarker->setVisible(false);
    ui::onTap(
        m_guideMarker, "", [this] { markerTouched(); }, Sound::none);
    m_seaObjectLayer->add(m_guideMarker, GUIDE_MARKER_Z);
    ui::setCameraMask(*m_seaObjectLayer, HUD_CAMERA);
}

void UIGuideSailManage::initStatic(int fightNpcId) {
    m_hud = make<UIGuideSailHUD>(*this);
    add(m_hud, HUD_Z);
    ui::setCameraMask(*m_hud, HUD_CAMERA);
    m_hud->m_fightNpcId = fightNpcId;
    m_hud->setShipPositon(m_ship->position());
}

// The tutorial's fleet lacks nothing.
void UIGuideSailManage::takeSeaData(const wire::LeaveCityResult& departure) {
    m_hud->setSupplies(departure.maxTotalSupply);
    m_hud->setCrew(departure.maxSailorCount);
    genenrateEvent(departure.blockInfo);
}
