#include "ui/screens/sailing/voyage_end.h"

#include "data/models/hero.h"
#include "net/protocol.h"
#include "net/requests/sailing.h"
#include "ui/common/pop_ups.h"
#include "ui/common/progress/level_notices.h"
#include "ui/common/voyages/trip_home.h"
#include "ui/screens/sailing/hud/sail_hud.h"
#include "ui/screens/sailing/reports/arrival_summary.h"
#include "ui/screens/sailing/sail_manage.h"
#include "ui/screens/sailing/ship/ship.h"
#include "wire/sailing.h"
#include "wire/tasks.h"

const ReplyTable<VoyageEnd> VoyageEnd::replies = {
    // The dialogs of a lost voyage lead home too, and the story completes its task.
    onAny<wire::ReachCityResult>(&VoyageEnd::arrived, &VoyageEnd::arrivalRefused),
    onAny<wire::CompleteMainTaskResult>(&VoyageEnd::mainTaskCompleted),
};

VoyageEnd::VoyageEnd(UISailManage& sea) : ScreenPart(sea), sea(sea) {
    use(replies);
}

void VoyageEnd::fail() {
    if (std::exchange(m_tripEnding, true)) return;
    held = sea.hold();
    sea.hud()->abandonExploration();
    if (hero().warTargetCityId)
        landAnywhere();
    else
        ui::openSaillingDialog(*sea.hud(), {.cause = FailedVoyage::crewDied});
}

void VoyageEnd::mainTaskCompleted(const wire::CompleteMainTaskResult& result) {
    if (result.shouldReachCity) landAnywhere();
}

// The server chooses the city.
void VoyageEnd::landAnywhere() {
    request::reachCity(-1, -1, &sea);
}

// The dialogs of a lost voyage tell it themselves, and stay until the fleet is home.
void VoyageEnd::arrivalRefused(const Reply& refusal) {
    if (refusal.asker != &sea && refusal.asker != sea.hud()) return;
    if (isRefusal(refusal.failed)) UIInform::openConfirmYes(sea, "TIP_VIST_CITY_FAIL");
    held.reset();
    m_tripEnding = false;
    // Without a crew there is no sailing on: the dialog leads home in any case.
    if (sea.voyage().isOver() && std::exchange(hero().warTargetCityId, 0) != 0) fail();
}

void VoyageEnd::arrived(const wire::ReachCityResult& arrival) {
    // The fleet is in port, whatever closes over the sea now.
    protocol().unregisterMessageCallback(sea);
    sea.voyage().end();

    if (m_returnToCityOnArrival || arrival.mainTaskFlag != 0 || arrival.addedExp < 0) return sea.GoBackCity();
    m_reachCityResult = wire::copy(arrival);
    showNewLevels();
    openCountUI(sea, *sea.hud(), arrival);
}

void VoyageEnd::showNewLevels() {
    if (m_reachCityResult->newLevel != 0)
        sea.after("runActionPlayerUp", 0.3, [this] {
            ui::flushPlayerLevelUp(UICommon::openCommonView(*sea.hud(), false), m_reachCityResult.get());
        });
    if (m_reachCityResult->newFameLevel != 0)
        sea.after("runActionExpUp", 0.5,
            [this] { ui::flushPrestigeLevelUp(UICommon::openCommonView(*sea.hud(), false)); });
}
