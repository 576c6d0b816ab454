#include "ui/screens/sailing/hud/sail_hud.h"

#include "data/models/hero.h"
#include "engine/core/notices.h"
#include "game/sea/auto_trade.h"
#include "ui/screens/sailing/sail_manage.h"
#include "ui/screens/sailing/ship/ship.h"
#include "ui/screens/sailing/world_map/map.h"

const ButtonTable<UISailHUD> UISailHUD::buttons = {
    {"button_landCity", &UISailHUD::enterCity},
};

RefPtr<UISailHUD> UISailHUD::create(UISailManage& sea) {
    return make<UISailHUD>(sea);
}

UISailHUD::UISailHUD(UISailManage& sea) : m_sailScene(sea) {
    setUIType(UI_VIEW_TYPE::sea);
    use(buttons);
    notices().observe(*this, UIMap::CLOSED_NOTICE, [this](Object*) { closeMap(); });
    startUpdate();
}

void UISailHUD::update(double) {
    hero().seaPosition = m_sailScene.ship()->position();
}

void UISailHUD::shipPause(bool pause) {
    pause ? m_sailScene.seaEventStart() : m_sailScene.seaEventEnd();
}

void UISailHUD::closeMap() {
    m_isBusy = false;
    shipPause(false);
}

void UISailHUD::enterCity() {
    closeView();
    m_sailScene.GoBackCity();
}

void UISailHUD::setCrew(int crew, int, int) {
    m_curCrew = crew;
}

void UISailHUD::getCurrSailorsNum(int crew) {
    m_curCrew = crew;
}

void UISailHUD::setSupplies(int supplies, int) {
    m_curSupplies = supplies;
}

void UISailHUD::stopQuestionAnswered(bool leavesRoute) {
    m_sailScene.ship()->isContinueAutoSailing(leavesRoute);
    if (leavesRoute) autoTrade().StopAutoTrade(true);
}

void UISailHUD::dropSeaEvent() {
    m_isBusy = false;
}

void UISailHUD::showSeaEvent(const NRSeaEvent&) {
    dropSeaEvent();
    shipPause(false);
}

void UISailHUD::askForPlayer(int) {
    shipPause(false);
}

void UISailHUD::findNewCity(int, Widget&, Point) {
    if (!m_sailScene.ship()->resumeInterruptedRoute()) shipPause(false);
}

bool UISailHUD::isExplorePending() const {
    return false;
}

Widget* UISailHUD::getPaneltreasure() const {
    return nullptr;
}

// These need the HUD's view.
void UISailHUD::setLeaveCityResult(const wire::LeaveCityResult&) {}

void UISailHUD::voyageResumed(const wire::GetSailInfoResult&) {}

void UISailHUD::setShipPositon(Point) {}

void UISailHUD::setExpAndFame(int64_t, int64_t) {}

void UISailHUD::setPlayerLv(int, int) {}

void UISailHUD::setCrew(int) {}

void UISailHUD::setSkillLv(const wire::LeaveCityResult&) {}

void UISailHUD::setSailingDay(int) {}

void UISailHUD::showLootButton(bool) {}

void UISailHUD::closeExplorePanel() {}

void UISailHUD::openIsStopSalvage() {}

void UISailHUD::openAttactPirate(int) {}

void UISailHUD::onSeaEvent_npc(UINPCShip&) {}

void UISailHUD::onSeaEvent_float(Widget&) {}

void UISailHUD::updateSeaEventView(const wire::TriggerSeaEventResult&) {}
