// Events, and the sailing races among them.
#include "data/models/activity_event.h"
#include "net/receivers/receiver.h"

namespace {

ActivityEventData& race() {
    return ActivityEventData::getInstance();
}

void started(const wire::StartRacingEventResult& reply) {
    race().ParseActivityEventDataByStartRacingEventResult(reply);
    race().racingUseTime = 0;
    race().playerUsedTime = 0;
    NREventManager::PushEvent(EVT_RACING_STARTED);
}

void ended(const wire::EndRacingEventResult& reply) {
    race().ParseActivityEventDataByEndRacingEventResult(reply);
    if (reply.use_time && !race().isGiveUp) return NREventManager::PushEvent(EVT_RACING_FINISHED_AT_SEA);
    NREventManager::PushEvent(EVT_RACING_ENDED);
    race().isInEvent = false;
    race().isGiveUp = false;
}

void statusTold(const wire::GetRacingStatusResult& reply) {
    race().ParseActivityEventDataByGetRacingStatusResult(reply);
    if (std::exchange(race().isOpenOnMain, false)) NREventManager::PushEvent(EVT_RACING_OPEN_REQUESTED);
    if (std::exchange(race().isOpenOnSea, false)) {
        NREventManager::PushEvent(EVT_RACING_STATUS_SEA);
        if (std::exchange(race().isGiveUp, false)) NREventManager::PushEvent(EVT_RACING_ENDED);
    }
    for (const ENUM_TYPE id : {EVT_RACING_STATUS_CITY, EVT_RACING_CHECK_ESCORT, EVT_RACING_CHECK_CITY_HINT})
        NREventManager::PushEvent(id);
}

// Or else the next answer, to somebody else's question, would open the window.
void statusRefused() {
    race().isOpenOnMain = false;
}

void rankingTold(const wire::GetRacingRankingResult& reply) {
    race().ParseActivityEventDataByGetRacingRankingResult(reply);
    const bool isCurrent = reply.type == 0;
    UIManager::PushUI(isCurrent ? _UI_SAIL_RACING_RANKING : _UI_LAST_RANKING);
    if (isCurrent) NREventManager::PushEvent(EVT_RACING_RANKING_RECEIVED);
}

}  // namespace

NRNetRecver receivers::NRActivityEventRecver() {
    return {
        on<wire::GetEventStatusResult>(&ActivityEventData::ParseActivityEventDataByGetEventStatusResult),
        on<wire::GetRacingEventDetailResult>(
            &ActivityEventData::ParseActivityEventDataByGetRacingEventDetailsResult),
        onAgreed<wire::StartRacingEventResult>(started),
        onAgreed<wire::EndRacingEventResult>(ended),
        onAgreed<wire::GetRacingStatusResult>(statusTold),
        onRefused<wire::GetRacingStatusResult>(statusRefused),
        onAgreed<wire::GetRacingRankingResult>(rankingTold),
    };
}
