// The fleet after a fight, as the second of the FightResultPages shows it.
#pragma once
#include <string>
#include <vector>

#include "data/fight_kinds.h"

namespace wire {
struct EndFightResult;
}

class Widget;

struct ShipAfterFight {
    int sid = 0;  // 0 for a gap in the fleet
    float hpPercent = 0, sailorPercent = 0;
    int lostMaxHp = 0;
    bool isWorn = false;  // the end of its bar is gone until it is overhauled
    bool lostGoods = false;
};

namespace ui {

std::vector<ShipAfterFight> fleetAfter(const wire::EndFightResult& result);  // as the server tells it
std::string fightTitlePicture(FightEnd end, bool isRobbery = false);         // "" for an end without one

void showFleetAfterFight(Widget* page, const std::vector<ShipAfterFight>& fleet, FightEnd end);

}  // namespace ui
