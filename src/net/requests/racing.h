// Races.
#pragma once
#include "net/requests/asker.h"

namespace request {

void SendGetRacingStatus(Asker asker = {});
// The one request here without a default asker, so the caller must name one.
void SendGetRacingEventDetails(Asker asker);
void SendStartRacingEvent(Asker asker = {});
void SendEndRacingEvent(Asker asker = {});
void SendGetRacingRanking(int type, int level, Asker asker = {});

}  // namespace request
