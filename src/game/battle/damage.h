// What balls, broadsides, boarders and captains do to the other side. Bonuses are per mille.
#pragma once

// The numbers that a ship fights with. Each ball carries a copy of its shooter's, as they were at the salvo.
struct Ship_info {
    int _sid = 0;
    int _tag = 0;    // the number on its badge: the player's ships 1 to 5, the enemy's 6 to 10
    int _index = 0;  // in its side's list of the fight
    bool _is_mine = false;
    int _sailors = 0, _max_sailors = 0;  // the second at the start of the fight

    int _attack = 0;  // of the ball that was fired last
    int _attack_addition = 0, _range_attack_factor = 0, _damage_addition = 0, _crit_addition = 0;
    int _attack_accuracy = 0;  // the chance that a ball is aimed ahead of its target
    int _slow_seconds = 0, _burn_damage = 0;
    bool _fixed_bonus = true;
    int _bow_attack = 0;

    int _defense = 0, _defense_addition = 0;

    int totalDefense() const;  // never below 0
};

int getRangeAttackFactor(int figureheadBonus, int morale);
int afterDefense(double attack, int defense);
int ballDamage(const Ship_info& ball, int defense, bool isCritical);
// The factor is the damage for which a critical hit takes one sailor.
int sailorsLostTo(int damage, int factor, bool isCritical);

struct Boarders {
    int sailors = 0, morale = 0;
    float crewFactor = 0.2f;
    float attackAddition = 0;  // as a part of 1
    int noQuarterLevel = 0;

    int kills() const;
};

// The values of a ship without one.
struct Captain {
    int hp = 200, attack = 100, defense = 80;
};

enum class DuelOutcome { won = 1, lost = 2, draw = 3 };  // for the player's captain

DuelOutcome fightDuel(const Captain& mine, const Captain& theirs);
