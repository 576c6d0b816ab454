// The small pictures of both fleets at the screen's edges, and of the enemy where an order picks its target:
// how much hull each ship has, who is hit, and who has sunk. A picture's tag is its ship's index.
#pragma once
#include "game/battle/battle.h"

namespace wire {
struct FightShipInfo;
}

class Bar;
class Widget;

class ShipPanels {
public:
    ShipPanels(Widget* view, const NavalBattle& battle);

    void setBloodValue();  // of every ship, in every frame
    void heroAttacked(const NRBasicShip& ship);
    void heroDie(const NRBasicShip& ship);

private:
    struct Shown {
        const NRBasicShip* ship;
        Widget* panel;
        Bar* bar;
        const char* picture;
    };

    std::vector<Shown> panels;

    void setUp(Widget* panel, const char* picture, const wire::FightShipInfo& record, int index, int number,
        const NRBasicShip* afloat);
};
