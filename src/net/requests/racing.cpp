/*
 * Sends the racing requests, each dropped when there is no session; only the ranking carries
 * values, a type and a level.
 */
#include "net/requests/racing.h"

#include "net/requests/send.h"
#include "wire/racing.h"

void request::SendGetRacingStatus(Asker asker) {
    send(wire::GetRacingStatus{}, asker);
}

void request::SendGetRacingEventDetails(Asker asker) {
    send(wire::GetRacingEventDetail{}, asker);
}

void request::SendStartRacingEvent(Asker asker) {
    send(wire::StartRacingEvent{}, asker);
}

// Carries no result or event id, just the bare message.
void request::SendEndRacingEvent(Asker asker) {
    send(wire::EndRacingEvent{}, asker);
}

void request::SendGetRacingRanking(int type, int level, Asker asker) {
    send(wire::GetRacingRanking{.type = type, .level = level}, asker);
}
