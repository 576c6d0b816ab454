// The small round map of a battle. A ship beyond its range is an arrow on its rim.
#pragma once
#include "engine/ui/controls.h"
#include "game/battle/battle.h"

class Radar {
public:
    Radar(Widget* view, const NavalBattle& battle);

    void updateMapPosition(Point centre);  // of the field

private:
    struct Mark {
        const NRBasicShip* ship;
        RefPtr<Button> sign;
        RefPtr<Text> number;
    };

    Widget* const dial;
    std::vector<Mark> marks;

    void onMainUI(const NavalBattle& battle);  // makes the marks
};
