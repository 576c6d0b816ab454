// The two people who may stand in the street: one waits for the goods of the side task, the other tells of
// the city's event. Each has one of the city's five spots for as long as it is on show.
#pragma once
#include "engine/core/object.h"

class Timeline;
class UIBasicLayer;
class Widget;

class Street {
public:
    Street(UIBasicLayer& screen, Widget* root);  // touches on the two go to the screen
    ~Street();

    void showBountyBoard(bool waitsForGoods);
    void CommondCityEvent();  // as CityEventData has it

private:
    Widget* root;
    int m_bountyBoardSpot, m_cityEventSpot;
    RefPtr<Timeline> coming, waiting;

    bool place(const char* panel, int spot);
    void animate();
};
