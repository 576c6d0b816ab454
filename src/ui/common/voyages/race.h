// The sailing race (ActivityEventData), as the city, the sea and whoever sells escorts ask about it.
#pragma once
#include "net/requests/asker.h"

// For its course, its clock and the player's run. The last answer is a GetRacingStatusResult.
void askAboutTheRace(Asker asker);

bool isRacing();  // as of that answer
