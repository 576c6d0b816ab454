/*
 * Decides in each step what a ship does: fright comes first, then the player's command, then the
 * tactics shared through the base class. For the flagship the command is a touched place and a
 * locked target, unless the battle is automatic; for the other ships it is an Order. Both kinds
 * reload before they decide, so guns that become ready in a step can fire in it. The flagship
 * leaves its latest attacker in battle.share, where ships that protect it look.
 */
#include "game/battle/ship_kinds.h"

#include <utility>

#include "engine/core/random.h"
#include "game/battle/battle.h"

NRBattleMainShip::NRBattleMainShip(
    NavalBattle& battle, const wire::FightShipInfo& record, SavedFight::Ship state)
    : NRBasicShip(battle, record, ShipRole::flagship, 0, state) {
    // Grows with the square of the speed: 0.6 gives 0.006, and 1.2 gives 0.024.
    helm.m_fAcceleration = 2 * helm.m_fSpeed * helm.m_fSpeed / 120;
}

void NRBattleMainShip::act() {
    constexpr int SOUND_HULLS = 18;  // more defence, once half of the hull is gone
    guns.reload();
    changeStrategy();
    // The flag is touched only once the hull is below half, and then stays set, so a ship that is
    // repaired and sinks below half again gets no second bonus. A defence of 200 with an effect of
    // 150 adds 30.
    if (m_fHp < m_fMaxHp / 2 && !std::exchange(m_bDefensePassiveUsed, true))
        info._defense_addition = limitedSum(info._defense_addition,
            limitedInt(1.0 * info._defense * passives.heroEffect(SOUND_HULLS) / 1000));
}

void NRBattleMainShip::changeStrategy() {
    if (isFrightened()) return bufferStateDisponse(Buffer::fear);
    if (battle.isAutomatic()) return followStrategy();
    helm.shipMove();
    m_bStopped = !helm.hasRoad();
    fireAtLockedTarget();
}

void NRBattleMainShip::fireAtLockedTarget() {
    const NRBasicShip* target = battle.shipOfTag(battle.share.lockedTargetTag);
    if (target && distanceTo(*target) < float(guns.attackRange())) fireIfItBears(*target);
}

void NRBattleMainShip::touchForTarget(Point place) {
    // Compared with the squared distance, so touches within about 2.2 of the ship are ignored.
    constexpr float TOO_NEAR_SQUARED = 5;
    const float distance = (place - position()).length();
    if (!battle.hasStarted() || isFrightened() || distance * distance < TOO_NEAR_SQUARED) return;
    m_moveTarget = place;
    helm.steerByHand(place);
    m_bStopped = !helm.hasRoad();
}

void NRBattleMainShip::findTargetAgain() {
    // A ship at rest is left alone, or a push would send it back to a goal it has given up.
    if (!m_bStopped) touchForTarget(m_moveTarget);
}

void NRBattleMainShip::holdPosition() {
    helm.dropRoad();
    m_bStopped = true;
}

void NRBattleMainShip::moveAndRotation(Point target) {
    battle.isAutomatic() ? NRBasicShip::moveAndRotation(target) : moveToTaraget(target);
}

// Steered by hand, it has no way of its own to get anywhere: it only keeps to the route that it has.
void NRBattleMainShip::moveToTaraget(Point target) {
    m_moveTarget = target;
    helm.m_fCurSpeed = 0;
    helm.shipMove();
}

void NRBattleMainShip::noteAttacker(const Ship_info& shooter) {
    if (battle.isAutomatic())
        NRBasicShip::noteAttacker(shooter);
    else
        battle.share.flagshipAttackerTag = shooter._tag;
}

void NRBattleMainShip::deleteBuffer(const SkillData& data) {
    NRBasicShip::deleteBuffer(data);
    holdPosition();
}

void NRBattleMainShip::battleSalvoShoot(double bonus) {
    std::vector<float> distances;
    std::vector<int> defenses;
    for (const NRBasicShip* enemy : getEnemyShips()) {
        distances.push_back(distanceTo(*enemy));
        defenses.push_back(enemy->info._defense);
    }
    // A bonus of 0.5, an attack addition of 200 and a range factor of 100 make 1.8.
    const double factor = bonus + 1 + info._attack_addition / 1000.0 + getRangeAttackFactor() / 1000.0;
    // The damages answer to the enemies by index, so the enemy list must keep its order until the
    // loop below is through.
    const std::vector<int> damages = guns.broadside(factor, distances, defenses);
    dropSalvo();
    for (size_t i = 0; i < damages.size(); ++i)
        if (damages[i] != Guns::OUT_OF_REACH)
            getEnemyShips()[i]->hurt(damages[i], info._sid, happened::Hit::By::broadside);
    battle.tell(happened::Salvo{this, 0, happened::Salvo::Side::both});
}

NRBattleShip::NRBattleShip(
    NavalBattle& battle, const wire::FightShipInfo& record, ShipRole role, int index, SavedFight::Ship state)
    : NRBasicShip(battle, record, role, index, state) {
    helm.m_fAcceleration = 0.01f;
}

void NRBattleShip::act() {
    flowShipDispense();
    guns.reload();
}

void NRBattleShip::flowShipDispense() {
    if (isFrightened()) return bufferStateDisponse(Buffer::fear);
    if (order.kind != Order::Kind::none) return battleControl();
    followStrategy();
}

void NRBattleShip::battleControl() {
    if (order.kind == Order::Kind::move) {
        if (position() != order.place) return moveAndRotation(order.place);
        m_bStopped = true;
        order.hasArrived = true;
        return;
    }
    const NRBasicShip* target = battle.enemyShip(order.targetIndex);
    // Without an order the ship falls back on its strategy in the next step.
    if (!target || target->m_bCloseCombat)
        order = {};
    else if (order.kind == Order::Kind::board)
        moveAndRotation(target->position());
    else
        attack(*target);
}

// The player's ships keep moving about their target, and the enemy's lie still.
void NRBattleShip::waitForGuns(const NRBasicShip& target) {
    if (!info._is_mine) return;
    // A range of 20 draws from 0 to 16; the inner maximum keeps the upper bound at 2 or more for
    // short ranges.
    const auto offset = float(randomInt(0, std::max(guns.attackRange() - 3, 3) - 1));
    moveToFirePosition(target.position() + Point{offset, offset});
}
