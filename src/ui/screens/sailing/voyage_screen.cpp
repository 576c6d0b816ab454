/*
 * Runs the common part of a voyage: it asks the server to leave the city or resume, and hands a
 * usable answer to the derived screen. That screen is expected to call buildWorld and then setOut,
 * which needs the ship in place. Holds may be taken at any time, and setOut catches up on those
 * from before the ship existed. A battle keeps a hold of its own and hides the sea.
 */
#include "ui/screens/sailing/voyage_screen.h"

#include <span>

#include "core/doors/sea.h"
#include "data/models/hero.h"
#include "engine/core/app.h"
#include "game/sea/coordinates.h"
#include "net/reply.h"
#include "net/requests/sailing.h"
#include "ui/common/base_replies.h"
#include "ui/common/voyages/cell_map.h"
#include "ui/framework/audio.h"
#include "ui/framework/loading_indicator.h"
#include "ui/framework/moving_world.h"
#include "ui/framework/views.h"
#include "ui/scenes/enter_battle.h"
#include "ui/screens/sailing/layers.h"
#include "ui/screens/sailing/ship/steered_ship.h"
#include "wire/sailing.h"

namespace {

constexpr int NO_SEA_BLOCK = 1;  // as a code of refusal

// Looks only among the direct children of the current scene, so a voyage that isn't on it counts
// as none, and the doors below then give an empty hold or false.
VoyageScreen* shownSea() {
    if (app().scene())
        for (Node* screen : app().scene()->childrenInPlace())
            if (auto* sea = as<VoyageScreen>(screen)) return sea;
    return nullptr;
}

const Hang hold(doors::holdVoyage, [] { return shownSea() ? shownSea()->hold() : nullptr; });
const ui::MovingWorld voyage(doors::holdVoyage);
const Hang isHeld(doors::isVoyageHeld, [] { return shownSea() && shownSea()->isHeld(); });

}  // namespace

const ReplyTable<VoyageScreen> VoyageScreen::replies = {
    on<wire::LeaveCityResult>(&VoyageScreen::takeDeparture, &VoyageScreen::departureFailed),
    on<wire::GetSailInfoResult>(&VoyageScreen::takeVoyage, &VoyageScreen::departureFailed),
};

VoyageScreen::VoyageScreen(Point position, bool resumes) : m_startPos(position), m_resumes(resumes) {
    setUIType(UI_VIEW_TYPE::sea);
}

VoyageScreen::~VoyageScreen() = default;

bool VoyageScreen::init() {
    use(ui::baseReplies, replies);
    askForVoyage();
    return true;
}

void VoyageScreen::askForVoyage() {
    m_resumes ? request::getSailInfo(this) : request::leaveCity(this);
}

void VoyageScreen::onEnter() {
    UIBasicLayer::onEnter();
    add(ui::hudCamera());
    // Entering again with the world already built shows no loading indicator, since setOut would
    // not run again to remove it.
    if (!m_mapLayer) UILoadingIndicator::showSelf(*this, UILoadingIndicator::Kind::full);
}

void VoyageScreen::takeDeparture(const wire::LeaveCityResult& departure) {
    // An answer without a block of sea can't be built into a world, so it is treated like a
    // refusal.
    departure.blockInfo ? leftCity(departure) : departureFailed(NO_SEA_BLOCK);
}

void VoyageScreen::takeVoyage(const wire::GetSailInfoResult& voyage) {
    voyage.seaData&& voyage.seaData->blockInfo ? resumed(voyage) : departureFailed(NO_SEA_BLOCK);
}

// A fleet that could not leave is in port. One that is under way has no place but the sea. A lost link has
// its own dialog, which leads to the login.
void VoyageScreen::departureFailed(int code) {
    // Once the world stands, a late failure must not send the fleet home or ask again.
    if (m_mapLayer) return;
    if (isUnanswered(code)) return UILoadingIndicator::removeSelf(*this);
    if (m_resumes) return impasse.tell(*this, "TIP_LEAVE_CITY_FAIL", [this] { askForVoyage(); });
    UIInform::openConfirmYes(*this, "TIP_LEAVE_CITY_FAIL", [this] { GoBackCity(); });
}

Point VoyageScreen::startOf(const wire::LeaveCityResult& departure) const {
    // NO_POSITION has x = -1 and so falls through to the server's place, which is converted to the
    // client's coordinates. A given position such as (300, 200) is used as it is.
    return m_startPos.x > 0 ? m_startPos : fromServer(departure.shipX, departure.shipY);
}

void VoyageScreen::buildWorld(SteeredShip* ship, const wire::LeaveCityResult& departure) {
    for (const int cityId : std::span(departure.discoverdCityIds, departure.n_discoverdCityIds))
        if (cityId >= 1) hero().setFindCityStatus(cityId - 1, true);

    m_steeredShip = ship;
    m_mapLayer = make<Layer>();
    m_mapLayer->setSize({WORLD_WIDTH, WORLD_HEIGHT});
    add(m_mapLayer, Level::page);
    // The ship must be in the layer before putAt, which moves her parent to bring her into view.
    m_mapLayer->add(ship, sea_z::SHIPS);
    ship->putAt(startOf(departure));
    m_mapLayer->add(make<CellMap>(), sea_z::GROUND);
}

void VoyageScreen::setOut() {
    startUpdate();
    if (isHeld()) standStill(true);  // since before there was a ship, as by the pause menu
    UILoadingIndicator::removeSelf(*this);
    playAudio();
    audio().vplayButtonEffect(Sound::gull2);
}

bool VoyageScreen::leaveForBattle(const wire::EngageInFightResult& fight, Point ship) {
    // A battle that can't be opened leaves the screen untouched. The hold is taken only after
    // success, or the ship would stay still with no battle to wait for.
    if (!enterBattle(fight, ship)) return false;
    m_battle = hold();
    setVisible(false);
    unregisterCallBack();
    return true;
}

void VoyageScreen::standStill(bool isHeld) {
    m_steeredShip->standStill(isHeld);
}

void VoyageScreen::GoBackCity() {
    button_callBack();
}
