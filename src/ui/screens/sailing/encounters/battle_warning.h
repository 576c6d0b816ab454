// Warns the player of a fight that he will hardly win.
#pragma once
#include <functional>

// His chance is in percent. Only his yes begins the fight.
void warnOfBattle(int chance, std::function<void()> fight);
