// The skills that work for a ship by themselves: its captain's or the hero's, and those of the companions on
// board. One that its table lacks does nothing.
#pragma once
#include <vector>

#include "data/legacy/thing_names.h"

namespace wire {
struct FightShipInfo;
}

struct Ship_info;

class PassiveSkills {
public:
    // What they make of the ship, beside its Ship_info. The rates are in percent.
    struct Traits {
        float reloadSeconds = 0;
        int m_nMoraleKeepRate = 0;   // that a hit on the flagship costs no morale
        int m_nMoraleBonusRate = 0;  // that a hit by the flagship brings more
    };

    enum class Shooter { flagship, player, npc };  // a robbed player's ships shoot as a player's

    explicit PassiveSkills(const wire::FightShipInfo& ship);

    Traits generateSkills(Ship_info& ship, float reloadSeconds) const;
    void addPassiveSkillsToShip(Ship_info& ball, Shooter shooter) const;
    int shortAttackBonus() const;  // per mille

    int getPassiveSkillsById(int id) const;  // the level of the last such skill, 0 without one
    int heroEffect(int id) const;            // of the hero's first such skill

private:
    struct Skill {
        int id, level;
        SkillKind kind;
    };

    std::vector<Skill> skills;
};
