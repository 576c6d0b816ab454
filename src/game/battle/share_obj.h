// What all ships of a battle know: who is afloat, whom the player has singled out, and both sides' morale.
#pragma once
#include <algorithm>
#include <vector>

#include "data/sums.h"

class NRBasicShip;

struct NRBattleShareObj {
    static constexpr int MOST_MORALE = 5000, NO_TAG = -1;

    int myMorale = 0, enemyMorale = 0;
    std::vector<NRBasicShip*> myShips, enemyShips;  // afloat, in the order of the fight
    int flagshipAttackerTag = NO_TAG, lockedTargetTag = NO_TAG;

    void addMoraleCore(int amount) { myMorale = std::clamp(limitedSum(myMorale, amount), 0, MOST_MORALE); }

    void addEnemyMoraleCore(int amount) {
        enemyMorale = std::clamp(limitedSum(enemyMorale, amount), 0, MOST_MORALE);
    }

    // For a hit, dealt or taken: only the sign counts.
    void addSelfMorale(int amount) { addMoraleCore(amount > 0 ? 10 : amount == 0 ? 50 : -10); }

    void addEnemyMorale(int amount) { addEnemyMoraleCore(amount > 0 ? 10 : amount == 0 ? 0 : -10); }

    // For a ship that the side has lost.
    void addMoraleByKill(bool major) { addMoraleCore(major ? -500 : -300); }

    void addEnemyMoraleByKill(bool major) { addEnemyMoraleCore(major ? -300 : -100); }
};
