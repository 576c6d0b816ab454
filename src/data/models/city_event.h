// The event that runs in the current city: what it asks for, and for how much longer. It counts the seconds
// down and then asks the server what comes next.
#pragma once
#include "app/singleton.h"
#include "app/ticker.h"
#include "net/proto/message.h"

class CityEventData : public SingletonPtr2<CityEventData>, public NRGlobalTicker {
public:
    int eventId = 0;    // its row of SDCityevent, which may be missing
    int eventType = 0;  // its row of SDCityeventtype, likewise
    int eventLevel = 0;
    int needId = 0, needAmount = 0, finishedAmount = 0;
    int leftTime = 0;  // seconds

    void ParseGetCityCurrentEventResult(const wire::GetCityCurrentEventResult& reply);
    void Tick(float frameTime) override;

private:
    float secondFraction = 0;
};
