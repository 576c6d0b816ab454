// The two people who may stand in the street: one waits for the goods of the side task, the other tells of
// the city's event. Each has one of the city's five spots for as long as it is on show.
#pragma once
#include "ui/screens/city/visit.h"

namespace wire {
struct GetCityCurrentEventResult;
}

class Timeline;

class Street : public CityPart {
public:
    explicit Street(CityVisit& visit);
    ~Street() override;

    void checkBountyBoardSoon();
    void askForCityEvent();

private:
    static const ButtonTable<Street> buttons;
    static const ReplyTable<Street> replies;

    int m_bountyBoardSpot, m_cityEventSpot;
    RefPtr<Timeline> coming, waiting;

    void mailBoxTold();
    void checkBountyBoard();
    void CommondCityEvent(const wire::GetCityCurrentEventResult& event);
    bool place(const char* panel, int spot);
    void animate();
};
