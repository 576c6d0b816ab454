// Where the server has the fleet, by its replies. Whatever leads the player back goes there
// (ui::backToFleet).
#pragma once
#include "data/models/hero.h"

struct FleetPlace {
    bool isAtSea = false;  // on a voyage; else it lies in port
};

inline FleetPlace& fleet() {
    return hero().notes<FleetPlace>();
}
