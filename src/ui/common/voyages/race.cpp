#include "ui/common/voyages/race.h"

#include "data/models/activity_event.h"
#include "net/requests/senders.h"

void askAboutTheRace(Asker asker) {
    NRMsgFunc1::SendGetEventStatus(false, asker);
    NRMsgFunc1::SendGetRacingEventDetails(false, asker);
    NRMsgFunc1::SendGetRacingStatus(true, asker);
}

bool isRacing() {
    const ActivityEventData& race = ActivityEventData::getInstance();
    return race.GetIsHavingEvent(ActivityEventData::SAIL_RACE) && race.isInEvent && race.racingLeftTime != 0;
}
