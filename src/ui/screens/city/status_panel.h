// The top of the screen: who the player is, where he stands, his money and levels, and whether he is wanted.
#pragma once
#include "ui/screens/city/visit.h"

class StatusPanel : public CityPart {
public:
    explicit StatusPanel(CityVisit& visit) : CityPart(visit) { use(events); }

    void loadCityInfo();

private:
    static const EventTable<StatusPanel> events;

    void showPurse();
    void showProgress();
    void ShowWantedStatus();
};
