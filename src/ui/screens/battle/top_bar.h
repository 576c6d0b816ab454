// The top of the battle's screen: the clock, and each side's name, level and morale.
#pragma once
#include "game/battle/battle.h"

class Widget;

class BattleTopBar {
public:
    BattleTopBar(Widget* view, const NavalBattle& battle);

    void follow();

private:
    const NavalBattle& battle;
    Widget *const clock, *const mine, *const theirs;
    int timeLeft = -1, myMorale = -1, enemyMorale = -1;  // on show

    void showTime();
};
