// The two kinds of ship in a battle.
#pragma once
#include "game/battle/ship.h"

namespace wire {
struct FightShipInfo;
}

// The player's flagship. It sails where he touches the sea and fires at the enemy that he has locked, unless
// the battle is automatic: then it fights like any other.
class NRBattleMainShip : public NRBasicShip {
public:
    NRBattleMainShip(NavalBattle& battle, const wire::FightShipInfo& record, SavedFight::Ship state);

    void touchForTarget(Point place);
    void findTargetAgain();  // after it was pushed off its route
    void holdPosition();
    void battleSalvoShoot(double bonus);  // all guns at every enemy in reach
    using NRBasicShip::deleteBuffer;
    void deleteBuffer(const SkillData& data) override;

private:
    bool m_bDefensePassiveUsed = false;

    void act() override;

    float getCurrentSpeed() const override { return 0; }  // nobody aims ahead of it

    void noteAttacker(const Ship_info& shooter) override;
    void moveAndRotation(Point target) override;
    void moveToTaraget(Point target);
    void changeStrategy();
    void fireAtLockedTarget();
};

struct Order {
    enum class Kind { none, move, fire, board };

    Kind kind = Kind::none;
    int targetIndex = -1;  // among the enemy's ships
    Point place = {};
    bool hasArrived = false;  // the ship stays there, and returns when it is pushed away

    bool isUnderWay() const { return kind == Kind::move && !hasArrived; }
};

// Any other ship, of either side. It carries out the player's order while it has one.
class NRBattleShip : public NRBasicShip {
public:
    Order order;

    NRBattleShip(NavalBattle& battle, const wire::FightShipInfo& record, ShipRole role, int index,
        SavedFight::Ship state);

private:
    void act() override;
    void waitForGuns(const NRBasicShip& target) override;
    void flowShipDispense();
    void battleControl();
};
