// What the server says during a voyage. Its numbers hold over the client's own.
#include "data/fight_kinds.h"
#include "data/models/hero.h"
#include "engine/core/log.h"
#include "net/requests/nationwar.h"
#include "net/requests/tasks.h"
#include "ui/common/progress/level_notices.h"
#include "ui/common/ships/broken_equipment.h"
#include "ui/screens/sailing/hud/sail_hud.h"
#include "ui/screens/sailing/markers/task_markers.h"
#include "ui/screens/sailing/parts.h"
#include "ui/screens/sailing/ship/ship.h"
#include "wire/battle.h"
#include "wire/companions.h"
#include "wire/sailing.h"
#include "wire/shared.h"
#include "wire/ships.h"

// The ship, the other ships and the HUD ask for these.
const ReplyTable<UISailManage> UISailManage::voyageReplies = {
    // The ship reports, the HUD meets events, and what an automatic fight brings is pushed.
    onAny<wire::GetNextMapBlockResult>(&UISailManage::positionReported, &UISailManage::reportRefused),
    onAny<wire::TriggerSeaEventResult>(&UISailManage::eventResolved),
    onAny<wire::EndFightResult>(&UISailManage::fightEnded),
    onAny<wire::GetShipModResult>(&UISailManage::changeShadowShipSkin, &UISailManage::askForNationWar),
    onAny<wire::CompleteCompanionTaskResult>(&UISailManage::taleWentOn),
};

void UISailManage::reportRefused(int code) {
    logLine("Update Position fail:%d", code);
}

// Applies one position report in a fixed order: the other ships, the hero's last safe city, the
// voyage itself, then what the HUD shows. The voyage takes the report before the stocks are shown,
// and the happenings it returns are shown after them.
void UISailManage::positionReported(const wire::GetNextMapBlockResult& report) {
    m_parts->shadowShips.reportShipPosition({report.players, report.n_players});
    hero().lastSafeCityId = report.last_safe_city;
    const std::vector<at_sea::Happening> happenings = m_voyage->take(report);
    m_hud->showStocks();
    show(happenings);
    if (report.totalSailors <= 0) BrokenMarks::note({report.brokenEquips, report.n_brokenEquips});
    if (report.eventChanged) {
        // The task's id is stored before the event is made. A changed event without a block keeps
        // the former id, and genenrateEvent then gets null.
        if (report.blockInfo) m_taskNpcId = report.blockInfo->taskNpcId;
        genenrateEvent(report.blockInfo);
    }
    if (report.newLevel != 0) ui::flushPlayerLevelUp(*m_hud);
    followTasks(*this, *m_eventLayer);
}

// The speed is taken from each outcome, even when the event itself has not changed.
void UISailManage::eventResolved(const wire::TriggerSeaEventResult& outcome) {
    if (outcome.eventChanged) genenrateEvent(outcome.seaInfo);
    m_voyage->setSpeed(outcome.sail_speed);
}

// Deals with automatic fights alone. A lost one leaves the event as it is, and a won one replaces
// it if the result brings sea info.
void UISailManage::fightEnded(const wire::EndFightResult& result) {
    if (!result.isAutoFight) return;
    // After a defeat the next arrival goes straight back to the city, without the summary or the
    // notices of new levels.
    if (FightEnd(result.reason) == FightEnd::lost) m_parts->end.skipSummary();
    if (FightEnd(result.reason) != FightEnd::won || !result.seaInfo) return;
    m_taskNpcId = result.seaInfo->taskNpcId;
    genenrateEvent(result.seaInfo);
    request::getUserTasks(insistently(nullptr));  // it may have been for one
}

void UISailManage::taleWentOn() {
    request::getUserTasks(insistently(nullptr));
}

// The reply may be for the player's ship or for another one. Her tag is compared with the ship's
// id in the reply to tell which figure to change.
void UISailManage::changeShadowShipSkin(const wire::GetShipModResult& decorations) {
    askForNationWar();
    if (decorations.ship_id == m_ship->tag())
        m_ship->changeSailMesh(decorations);
    else
        m_parts->shadowShips.changeShipSkin(decorations);
}

// Runs after a ship's decorations have come or been refused, so a refusal doesn't hold up the
// question. The flag is set as it is tested, and later replies ask nothing more.
void UISailManage::askForNationWar() {
    if (!std::exchange(m_nationWarQuerySent, true))
        request::getMyNationWar(insistently(withoutLoading(m_hud.get())));
}
