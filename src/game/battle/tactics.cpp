// What a ship does when nobody steers it: whom it attacks, and from where.
#include <algorithm>

#include "engine/core/random.h"
#include "game/battle/battle.h"

namespace {

constexpr float WITHIN_RANGE = 5;

int slotOf(int tag) {
    return (tag - 1) % MOST_SHIPS_A_SIDE;
}

double sailorsOf(const std::vector<NRBasicShip*>& ships) {
    double sailors = 0;
    for (const NRBasicShip* ship : ships) sailors += ship->info._sailors;
    return sailors;
}

}  // namespace

// A ship that has not fired yet bears no grudge.
void NRBasicShip::noteAttacker(const Ship_info& shooter) {
    int& hate = m_aHate[slotOf(shooter._tag)];
    hate = limitedSum(hate, info._attack);
}

void NRBasicShip::clearHateByTag(int tag) {
    m_aHate[slotOf(tag)] = 0;
}

void NRBasicShip::followStrategy() {
    switch (m_nStrategy) {
        case Strategy::free: return battleFree();
        case Strategy::protect: return battleProtected();
        case Strategy::focus: return battleFocus();
    }
}

// The most hated one that is not in a close fight, else the nearest.
const NRBasicShip* NRBasicShip::chooseTarget() const {
    const auto& enemies = getEnemyShips();
    if (enemies.empty()) return nullptr;
    const auto hateFor = [this](const NRBasicShip* enemy) {
        return enemy->m_bCloseCombat ? 0 : m_aHate[slotOf(enemy->info._tag)];
    };
    if (const NRBasicShip* hated = std::ranges::max(enemies, {}, hateFor); hateFor(hated) > 0) return hated;
    return std::ranges::min(enemies, {}, [this](const NRBasicShip* enemy) { return distanceTo(*enemy); });
}

double NRBasicShip::getEnemySailors() const {
    return sailorsOf(getEnemyShips());
}

double NRBasicShip::getFriendSailors() const {
    return sailorsOf(getFriendShips());
}

bool NRBasicShip::outnumbers(const NRBasicShip& target) const {
    return target.info._sailors * 1.5 <= info._sailors ||
           (info._sailors >= target.info._sailors && getEnemySailors() * 1.5 < getFriendSailors());
}

// Against a ship that cannot be boarded it would only push.
bool NRBasicShip::mayCharge(const NRBasicShip& target) const {
    return m_bChargeInitiative && !avoidsBoarding() && !target.avoidsBoarding();
}

void NRBasicShip::battleFree() {
    const NRBasicShip* target = chooseTarget();
    if (!target) return;
    if (!mayCharge(*target) || !outnumbers(*target)) return attack(*target, true);
    fireIfItBears(*target);
    moveAndRotation(target->position());
}

void NRBasicShip::battleProtected() {
    battleAgainst(battle.share.flagshipAttackerTag);
}

void NRBasicShip::battleFocus() {
    battleAgainst(battle.share.lockedTargetTag);
}

// The one that was singled out is fired at from any angle, and even in a close fight.
void NRBasicShip::battleAgainst(int& tag) {
    if (tag < 1) return battleFree();
    const NRBasicShip* target = battle.shipOfTag(tag);
    if (!target) {
        tag = NRBattleShareObj::NO_TAG;
    } else if (mayCharge(*target) && info._sailors / 2 >= target->info._sailors) {
        moveAndRotation(target->position());
    } else if (int(distanceTo(*target)) >= guns.attackRange()) {
        moveToFirePosition(target->position());
    } else {
        m_bStopped = true;
        if (guns.isLoaded()) firedByDistance(*target);
    }
}

// Closes to its range, brings its side to bear, and fires.
void NRBasicShip::attack(const NRBasicShip& target, bool mayWander) {
    if (distanceTo(target) > float(guns.attackRange())) return moveToFirePosition(target.position());
    m_bStopped = true;
    if (!helm.bearsOn(target.position())) return helm.turnBroadside();
    if (!fireIfItBears(target) && mayWander) waitForGuns(target);
}

bool NRBasicShip::fireIfItBears(const NRBasicShip& target) {
    if (!guns.isLoaded() || target.m_bCloseCombat || !helm.bearsOn(target.position())) return false;
    firedByDistance(target);
    return true;
}

void NRBasicShip::moveToFirePosition(Point target) {
    const Point toward = unitToward(headingOf(target - position()));
    moveAndRotation(target - toward * (float(guns.attackRange()) - WITHIN_RANGE));
}

// A route is followed for a second, and then planned anew.
void NRBasicShip::moveAndRotation(Point target) {
    m_bStopped = false;
    if (helm.hasRoad() && battle.steps() - m_nLastPlanTime < STEPS_A_SECOND) return helm.npcMove();
    if (!Rect{0, 0, BATTLE_FIELD.width, BATTLE_FIELD.height}.contains(target)) return;
    helm.steerByItself(target);
    m_moveTarget = target;
    m_nLastPlanTime = battle.steps();
}

void NRBasicShip::bufferStateDisponse(Buffer state) {
    if (state == Buffer::fear) fearState_Buffer();
    if (state == Buffer::disorder) disorderState_Buffer();
}

// It runs from the ship that frightened it.
void NRBasicShip::fearState_Buffer() {
    const SkillData* fear = battle.skills.getUsedBufferInfo(info._tag, Buffer::fear);
    if (!fear) return deleteBuffer(Buffer::fear);
    const NRBasicShip* source = battle.shipOfTag(fear->sourceTag);
    moveAndRotation(position() - (source ? source->position() - position() : Point{200, 200}));
}

// It fires at any ship near it.
void NRBasicShip::disorderState_Buffer() {
    std::vector<const NRBasicShip*> near;
    for (const NRBasicShip* ship : battle.share.enemyShips)
        if (ship != this && distanceTo(*ship) <= float(guns.attackRange())) near.push_back(ship);
    for (const NRBasicShip* ship : battle.share.myShips)
        if (ship != this && distanceTo(*ship) <= Guns::REACH[Guns::LONG]) near.push_back(ship);
    const auto* target = randomElement(near);
    if (target && guns.isLoaded() && helm.bearsOn((*target)->position())) firedByDistance(**target);
}
