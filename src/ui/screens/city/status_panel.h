// The top of the screen: who the player is, where he stands, his money and levels, and whether he is wanted.
#pragma once
#include "data/things.h"
#include "ui/screens/city/visit.h"

class StatusPanel : public CityPart {
public:
    explicit StatusPanel(CityVisit& visit) : CityPart(visit) { use(events); }

    void loadCityInfo();
    void flushCionAndGold(Money purse);  // also stores it
    void flushExpAndRepLv();             // shows what the hero holds

private:
    static const EventTable<StatusPanel> events;

    void updateCoinAndNticket();
    void ShowWantedStatus();
};
