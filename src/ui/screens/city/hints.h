// When each icon of the hint strip shows, and what the two boosts say of themselves. The mark on the shipyard
// is one more hint.
#pragma once
#include "ui/screens/city/hint_strip.h"
#include "ui/screens/city/visit.h"

namespace wire {
struct CheckMailBoxResult;
}

struct Crew;

class Hints : public CityPart {
public:
    explicit Hints(CityVisit& visit);

    void cityDataTold();
    void showBagOverWeight();
    void crewHired(const Crew& crew);
    void fleetRepaired();

    void updataDorpserviceTime(int64_t secondsLeft, int type);  // a drop-rate boost was bought
    bool countBonusTimes();                                     // once a second, while it is true

private:
    static const ButtonTable<Hints> buttons;
    static const ReplyTable<Hints> replies;

    HintStrip strip;

    void showSailorOrShipDur();
    void showDorpservice();
    void buttonImageNotifyShow();
    void showInsuranceHints(const wire::CheckMailBoxResult& mailBox);
    void initAndFlushDropRateView();
    void FlushServiceView();
};
