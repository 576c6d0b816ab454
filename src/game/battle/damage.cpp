/*
 * Turns attack, defense, morale and crews into losses: balls go through afterDefense, while
 * boarders and duels have formulas of their own.
 */
#include "game/battle/damage.h"

#include <algorithm>
#include <cmath>

#include "data/sums.h"
#include "engine/core/random.h"

int Ship_info::totalDefense() const {
    return std::max(limitedSum(_defense, _defense_addition), 0);
}

int getRangeAttackFactor(int figureheadBonus, int morale) {
    // Morale 2500 is neutral: 5000 adds 100 per mille, 0 takes 100 away.
    return limitedSum(figureheadBonus, (100 * morale - 250'000) / 2500);
}

int afterDefense(double attack, int defense) {
    // Attack 100 against defense 50 gives 300 / 2 = 150.
    return std::max(limitedInt(float(3 * std::trunc(attack)) / (1 + 0.02f * float(std::max(defense, 0)))), 0);
}

// The mix of single and double precision decides where a damage is cut off, so it must stay.
int ballDamage(const Ship_info& ball, int defense, bool isCritical) {
    float own = 1 + float(ball._damage_addition) / 1000;
    if (isCritical) own += float(ball._crit_addition) / 1000;
    const double factor = own + ball._attack_addition / 1000.0 + ball._range_attack_factor / 1000.0 +
                          (ball._fixed_bonus ? 0.15 : 0);
    return afterDefense((isCritical ? 2.0 : 1.0) * ball._attack * factor, defense);
}

int sailorsLostTo(int damage, int factor, bool isCritical) {
    // Rounded up, so even 1 damage costs a sailor; 100 damage at factor 20 takes 5 when critical,
    // otherwise 2.
    return limitedInt(std::ceil(damage / ((isCritical ? 1.0 : 3.0) * std::max(factor, 1))));
}

int Boarders::kills() const {
    // Morale below 500 makes this negative, which is why the result is held at 0 or more.
    const int64_t spirit = int64_t{morale - 500} * sailors / 5000;
    const float plain =
        std::ceil((float(spirit) + float(sailors) * crewFactor) * (1 + attackAddition) * 0.5f);
    return std::max(limitedInt(std::ceil(plain * (1 + 0.01f * float(noQuarterLevel)))), 0);
}

DuelOutcome fightDuel(const Captain& mine, const Captain& theirs) {
    const auto score = [](const Captain& own, const Captain& other) {
        // The division drops the fraction, so near scores meet in a draw: two captains with the
        // default values get 8 to 12.
        return randomInt(80, 120) * (int64_t{own.attack} - other.defense) / std::max(other.hp, 1);
    };
    const int64_t myScore = score(mine, theirs), theirScore = score(theirs, mine);
    return myScore > theirScore   ? DuelOutcome::won
           : myScore < theirScore ? DuelOutcome::lost
                                  : DuelOutcome::draw;
}
