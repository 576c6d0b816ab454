/*
 * Sends three requests about the race, and judges from the shared ActivityEventData whether it is
 * on.
 */
#include "ui/common/voyages/race.h"

#include "data/models/activity_event.h"
#include "net/requests/racing.h"
#include "net/requests/rewards.h"

void askAboutTheRace(Asker asker) {
    request::SendGetEventStatus();
    request::SendGetRacingEventDetails(silently(asker));
    request::SendGetRacingStatus(asker);
}

bool isRacing() {
    const ActivityEventData& race = ActivityEventData::getInstance();
    // All three must hold; a left time of 0 means no race, even while the event runs.
    return race.GetIsHavingEvent(ActivityEventData::SAIL_RACE) && race.isInEvent && race.racingLeftTime != 0;
}
