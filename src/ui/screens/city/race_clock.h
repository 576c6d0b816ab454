// How long the player has been under way in the running sail race, in a panel of its own.
#pragma once
#include "ui/screens/city/visit.h"

class CityRaceClock : public CityPart {
public:
    explicit CityRaceClock(CityVisit& visit) : CityPart(visit) {}

    bool InitSailRacingStatus();  // as ActivityEventData has it; true when there is time left to count
    bool countRacingTimes();      // once a second, while it is true

private:
    int m_racingUseTime = 0;  // seconds

    void showRaceTime();
};
