// The first voyage under way: its marker, its enemy and its end. departure.cpp builds it.
#include "ui/screens/tutorial/sea/guide_sail_manage.h"

#include "data/fight_kinds.h"
#include "data/models/hero.h"
#include "game/sea/coordinates.h"
#include "net/requests/sailing.h"
#include "ui/framework/guide_hints.h"
#include "ui/screens/sailing/layers.h"
#include "ui/screens/sailing/markers/city_icons.h"
#include "ui/screens/sailing/markers/npc_ship.h"
#include "ui/screens/tutorial/progress.h"
#include "ui/screens/tutorial/sea/guide_ship.h"
#include "wire/battle.h"
#include "wire/sailing.h"
#include "wire/shared.h"

namespace {

// The first two are compared with squared distances, so they stand for about 224 and 141 units.
// DANGEROUS_DISTANCE is compared with a plain length.
constexpr float SQUARED_GUARD_DISTANCE = 50000, SQUARED_FIGHT_DISTANCE = 20000, DANGEROUS_DISTANCE = 100;

}  // namespace

const ReplyTable<UIGuideSailManage> UIGuideSailManage::voyageReplies = {
    // The ship reports, the panels meet events, and what an automatic fight brings is pushed.
    onAny<wire::GetNextMapBlockResult>(&UIGuideSailManage::positionReported),
    onAny<wire::TriggerSeaEventResult>(&UIGuideSailManage::eventResolved),
    onAny<wire::EndFightResult>(&UIGuideSailManage::fightEnded),
    on<wire::ReachCityResult>(&UIGuideSailManage::arrived, &UIGuideSailManage::arrivalRefused),
};

void UIGuideSailManage::update(double frameTime) {
    // Events are looked for only on the way to the enemy. A ship that lies still, or a sea held by
    // a panel, can't run into him.
    if (!m_course->isFightAhead() || !m_ship->isMoving() || isHeld()) return;
    if (const auto event =
            m_seaEventManage.update(frameTime, m_ship->position(), m_course->getGuideEnemyShipPos())) {
        m_ship->sendRouteReport();  // whoever comes back from there has left him behind
        m_hud->showSeaEvent(*event);
    }
}

// Steering.

void UIGuideSailManage::standStill(bool isHeld) {
    VoyageScreen::standStill(isHeld);
    // Each change of the hold passes through here, so the marker goes when something opens and may
    // return when it closes.
    isHeld ? hideMarker() : showMarker();
}

void UIGuideSailManage::hideMarker() {
    m_guideMarker->setVisible(false);
    ui::closeGuideHints(*m_hud);
}

void UIGuideSailManage::showMarker() {
    if (m_ship->isMoving() || isHeld()) return;
    // The picture is kept within sight of the ship, so it may stand nearer than the point that the
    // course means.
    m_guideMarker->setPosition(withinSight(m_ship->position(), m_course->marker()));
    m_guideMarker->setVisible(true);
    ui::ShowGuideHand(*m_hud, m_guideMarker, {.pointAtCentre = true});
}

void UIGuideSailManage::markerTouched() {
    hideMarker();
    // The ship heads for the course's own point, not for the place of the picture, which
    // withinSight() may have moved.
    m_ship->setGoldPosition(m_course->marker());
}

void UIGuideSailManage::setHandPicPosByNationId(Point from, Point to) {
    // from and to are the ship's places before and after one step, so the course can judge the
    // stretch between them and not just the place where a frame happens to end.
    if (!m_course->reachesWaypoint(from, to)) return;
    // The ship must stop first, since showMarker() returns at once for a moving one.
    m_ship->forgetCourse();
    showMarker();
}

// The enemy.

// Whatever fleet the server has in this block, it waits where the lane has its enemy.
void UIGuideSailManage::genenrateEvent(const wire::SeaBlockInfo* block) {
    // The member list is emptied before the old ships are removed, while the returned list keeps
    // them alive until the loop is done.
    for (UINPCShip* old : std::exchange(m_guardShips, {})) old->remove();
    m_seaEventManage.releaseEvents();
    // Without a block the sea is left with no guards and no events, and the HUD keeps its last
    // event version.
    if (!block) return;
    m_hud->m_eventVersion = block->eventVersion;
    m_seaEventManage.geneEvents(*block);
    for (const wire::SeaEventDefine& define : wire::list(block->events, block->n_events)) {
        // Other kinds of event stay with m_seaEventManage and get no ship here. Once the enemy is
        // behind, new data brings no guard back.
        if (SEA_EVENT_TYPE(define.type) != SEA_EVENT_TYPE::npc || !m_course->isFightAhead()) continue;
        const RefPtr<UINPCShip> guard = UINPCShip::create({.eventId = define.eventId,
            .npcId = define.npcId,
            .npcForceId = define.npcForceId,
            .npcLevel = define.npcLevel,
            .isFriendNPC = define.isFriendNPC != 0});
        guard->setPosition(m_course->getGuideEnemyShipPos());
        guard->setTouchable(false);
        m_seaObjectLayer->add(guard, sea_z::MARKER);
        m_guardShips.push_back(guard);
    }
}

void UIGuideSailManage::checkGuardShip() {
    if (!m_course->isFightAhead()) return;
    for (UINPCShip* guard : m_guardShips) {
        // The comparison is with npcId(), not with an event id. 0 means that no fight has to be
        // spared.
        if (m_lastFightEventId != 0 && guard->npcId() == m_lastFightEventId) continue;
        const float distance = squaredDistance(m_ship->position(), guard->position());
        guard->isShowGuardCircle(distance < SQUARED_GUARD_DISTANCE);
        // At 150 units the square is 22500: the circle shows, but nothing more. At 140 it is
        // 19600, and the guard's range level becomes the radius factor. The flag is tested last,
        // so a guard out of range doesn't use it up, and it is never reset, so this happens once
        // per voyage.
        if (distance < SQUARED_FIGHT_DISTANCE && !std::exchange(m_guardFightStarted, true))
            m_seaEventManage.radiusFactor = guard->rangeLevel();
    }
}

void UIGuideSailManage::meetEnemyAgain() {
    m_course->steerAtEnemy();
    m_seaEventManage.meetAgainSoon();
}

bool UIGuideSailManage::isFarFromEnemy() const {
    // Measuring the first guard is enough, because genenrateEvent() puts them all at the same
    // point. No guard counts as far, and so does a distance of exactly 100.
    return m_guardShips.empty() ||
           (m_guardShips.front()->position() - m_ship->position()).length() >= DANGEROUS_DISTANCE;
}

// The server's reports.

void UIGuideSailManage::positionReported(const wire::GetNextMapBlockResult& report) {
    // Unless the events have changed the block is ignored, so an empty one doesn't clear the
    // guards.
    if (report.eventChanged) genenrateEvent(report.blockInfo);
}

void UIGuideSailManage::eventResolved(const wire::TriggerSeaEventResult& outcome) {
    if (outcome.eventChanged) genenrateEvent(outcome.seaInfo);
}

void UIGuideSailManage::fightEnded(const wire::EndFightResult& result) {
    // Only automatic fights are settled here. A lost one is remembered until arrived(), which then
    // skips the accounts; a won one may bring new events. The preview closes whatever the reason,
    // and closeFightPreview() does nothing if none is open.
    if (!result.isAutoFight) return;
    if (FightEnd(result.reason) == FightEnd::lost) m_returnToCity = true;
    if (FightEnd(result.reason) == FightEnd::won && result.seaInfo) genenrateEvent(result.seaInfo);
    m_hud->closeFightPreview();
}

// The port.

void UIGuideSailManage::openfindNewCity(int cityId) {
    // The city counts as found from now on, before the server has answered; rewarded() sets the
    // same kind of entry again. Id 5 is entry 4.
    hero().setFindCityStatus(cityId - 1, true);
    audio().vplayButtonEffect(Sound::itemUsed);
    // This also stops the ship, which meetsCity() leaves to the sea for a discovery.
    m_hud->holdSea();
    m_cities->lightUp(cityId, [this, cityId](Point onScreen) { m_hud->findNewCity(cityId, onScreen); });
}

void UIGuideSailManage::openDialog(int cityId) {
    // The answer goes to the HUD, whose landCity() opens the panel.
    request::getCityStatus(cityId, m_hud.get());
}

void UIGuideSailManage::arrived(const wire::ReachCityResult& arrival) {
    tutorial::setStage(tutorial::Stage::landed);
    // The replies are given up before the accounts open or the city is entered, so no late report
    // changes a voyage that is over.
    unregisterCallBack();
    m_returnToCity ? GoBackCity() : m_hud->openCountUI(arrival);
}

void UIGuideSailManage::arrivalRefused(int code) {
    m_hud->sailOnAfterRefusal(code, "TIP_VIST_CITY_FAIL");
}
