// From the request for the first voyage to its first frame.
#include "core/doors/novice_story.h"
#include "data/models/hero.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"
#include "ui/scenes/places.h"
#include "ui/screens/sailing/layers.h"
#include "ui/screens/sailing/markers/city_icons.h"
#include "ui/screens/sailing/markers/npc_ship.h"
#include "ui/screens/tutorial/sea/guide_sail_manage.h"
#include "ui/screens/tutorial/sea/guide_ship.h"
#include "ui/screens/tutorial/story/novice_story_line.h"
#include "wire/login.h"
#include "wire/sailing.h"

namespace {

// This is the marker's place within m_seaObjectLayer, where genenrateEvent() puts the guards at
// sea_z::MARKER.
constexpr int GUIDE_MARKER_Z = 200;
constexpr int STORY_OF_THE_DEPARTURE = 10;
constexpr double PEACE_SECONDS = 30, PROXIMITY_SECONDS = 0.05;

const Place firstTrip(SCENE_TAG::guidedSea, [] { return make<UIGuideSailManage>(); });
const Hang tripGoesOn(
    doors::guidedSeaLayer, [](Point position) { return make<UIGuideSailManage>(position, true); });

}  // namespace

const ReplyTable<UIGuideSailManage> UIGuideSailManage::replies = {
    onAnyOutcome<wire::EmailLoginResult>(&UIGuideSailManage::loginAnswered),  // the reconnection asks
};

UIGuideSailManage::UIGuideSailManage(Point position, bool resumes) : VoyageScreen(position, resumes) {
    setName("UIGuideSailManage");
}

UIGuideSailManage::~UIGuideSailManage() = default;

bool UIGuideSailManage::init() {
    use(replies);
    return VoyageScreen::init();
}

// A lost link has its own dialog. The login that it leads to comes back to the voyage.
void UIGuideSailManage::loginAnswered(const wire::EmailLoginResult& login) {
    // Only a failed login is handled here; a successful one needs nothing from this handler.
    if (login.failed) UIInform::openConfirmYes(*this, "TIP_CONNECT_FAIL");
}

void UIGuideSailManage::leftCity(const wire::LeaveCityResult& departure) {
    // buildSea() sets m_ship, so a set pointer means that the sea already stands. A repeated
    // answer then only refreshes stocks, crew and events; building again would add a second ship
    // and HUD.
    if (m_ship) return takeSeaData(departure);
    initNetworkData(departure);
    const RefPtr<Node> story = UINoviceStoryLine::createNovice(*this, STORY_OF_THE_DEPARTURE);
    // While the sea is held showMarker() returns early, so no marker asks for a tap behind the
    // story.
    ui::holdWhileOpen(*story, hold());
    add(story, Level::story);
    ui::setCameraMask(*story, HUD_CAMERA);
}

void UIGuideSailManage::resumed(const wire::GetSailInfoResult& voyage) {
    if (m_ship) return takeSeaData(*voyage.seaData);
    // checkGuardShip() passes over the guard whose npcId() equals this id, so it must be set
    // before the timer in initNetworkData() runs. After PEACE_SECONDS it drops to 0, which exempts
    // nobody.
    m_lastFightEventId = voyage.lastFightEventId;
    after("peace", PEACE_SECONDS, [this] { m_lastFightEventId = 0; });
    initNetworkData(*voyage.seaData);
    // A voyage of 4 days still shows day 1, and one of 0 days shows 0. m_hud exists only once
    // initNetworkData() has run.
    m_hud->setSailingDay(std::min(voyage.sailDays, UIGuideShip::ONLY_DAY));
    showMarker();
}

// The order matters. The HUD and the course read the ship's position, takeSeaData() needs the HUD
// and asks the course whether the fight is ahead, and voyageReplies comes last because its
// handlers use all three.
void UIGuideSailManage::initNetworkData(const wire::LeaveCityResult& departure) {
    hero().foundCities.reset();
    // City ids count from 1 and the status list from 0, so home city 5 sets entry 4. After the
    // reset it is the only city found.
    hero().setFindCityStatus(NRHero::getHeroBornCity(hero().nation) - 1, true);
    buildSea(departure);
    initStatic(departure.fightNpcId);
    m_course.emplace(hero().nation, m_ship->position());
    takeSeaData(departure);
    use(voyageReplies);
    every("proximity", PROXIMITY_SECONDS, [this] {
        m_cities->showNear(m_ship->position());
        checkGuardShip();
    });
    setOut();
}

void UIGuideSailManage::buildSea(const wire::LeaveCityResult& departure) {
    m_ship = make<UIGuideShip>(*this, departure);
    buildWorld(m_ship, departure);
    m_cities = make<CityIcons>();
    m_mapLayer->add(m_cities, sea_z::CITIES);

    m_seaObjectLayer = make<Layer>();
    m_mapLayer->add(m_seaObjectLayer, sea_z::EVENTS);
    m_guideMarker = make<Image>(ui::scenePath("login_ui/activity_720/btn_bg_2.png"));
    m_guideMarker->setName("image_guide_marker");
    // It stays hidden until showMarker() has given it a place.
    m_guideMarker->setVisible(false);
    ui::onTap(
        m_guideMarker, "", [this] { markerTouched(); }, Sound::none);
    m_seaObjectLayer->add(m_guideMarker, GUIDE_MARKER_Z);
    ui::setCameraMask(*m_seaObjectLayer, HUD_CAMERA);
}

void UIGuideSailManage::initStatic(int fightNpcId) {
    m_hud = make<UIGuideSailHUD>(*this);
    add(m_hud, Level::bar);
    ui::setCameraMask(*m_hud, HUD_CAMERA);
    // The HUD's update() takes this number and clears it, so a fight left open is engaged once; 0
    // starts nothing.
    m_hud->m_fightNpcId = fightNpcId;
    m_hud->setShipPositon(m_ship->position());
}

// Nobody eats on the first trip, but a fight may cost lives.
void UIGuideSailManage::takeSeaData(const wire::LeaveCityResult& departure) {
    m_hud->setSupplies(departure.maxTotalSupply);
    m_hud->setCrew(departure.sailorCount, departure.maxSailorCount);
    genenrateEvent(departure.blockInfo);
}
