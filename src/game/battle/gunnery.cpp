// A ship's salvos, and what hits do to it.
#include "engine/core/random.h"
#include "game/battle/battle.h"

namespace {

constexpr int USUAL_ACCURACY = 300;
constexpr double BETWEEN_BALLS = 0.05;

using By = happened::Hit::By;

}  // namespace

int NRBasicShip::getRangeAttackFactor() const {
    // The :: reaches the free function, which the member of the same name would otherwise hide.
    return ::getRangeAttackFactor(m_nBowIconAttack, morale());
}

float NRBasicShip::getShortAttackAddition() const {
    return float(limitedSum(passives.shortAttackBonus(), m_nShortAttackAddition)) / 1000;
}

float NRBasicShip::getCurrentSpeed() const {
    return m_bStopped ? 0 : helm.m_fCurSpeed;
}

void NRBasicShip::firedByDistance(const NRBasicShip& target) {
    // The distance loses its fraction, so 118.9 still lies within the short reach of 118. With
    // nothing in reach the guns stay loaded.
    const std::vector<int> attacks = guns.salvoAt(int(distanceTo(target)));
    if (!attacks.empty()) fired(target, attacks);
}

void NRBasicShip::fired(const NRBasicShip& target, const std::vector<int>& attacks) {
    using Shooter = PassiveSkills::Shooter;
    // The flagship's role goes before its side; in a robbery the other enemies count as player
    // shooters too.
    const Shooter shooter = m_nShipRole == ShipRole::flagship                      ? Shooter::flagship
                            : info._is_mine || battle.type() == FightType::robbery ? Shooter::player
                                                                                   : Shooter::npc;
    dropSalvo();
    info._range_attack_factor = getRangeAttackFactor();
    info._attack_accuracy = USUAL_ACCURACY;
    for (size_t i = 0; i < attacks.size(); ++i) {
        info._attack = attacks[i];
        Bullet ball = {info, guns.cannons[i].cannonid, target.position(),
            unitToward(target.helm.m_fDirect) * target.getCurrentSpeed()};
        // Applied to the ball's copy, not to info, or the bonuses would pile up from salvo to
        // salvo.
        passives.addPassiveSkillsToShip(ball.m_pBulletInfo, shooter);
        m_vBullets.push_back(ball);
        // The first goes at 0, a fifth at 0.2. The call names no ball: fireCallback draws one from
        // those that wait.
        battle.after(double(i) * BETWEEN_BALLS, [this] { fireCallback(); });
    }
    m_lastTargetPos = target.position();
    guns.discharge();
    if (info._is_mine) battle.skills.salvoFired(*this);

    using Side = happened::Salvo::Side;
    // Port is counter-clockwise of the heading. At heading 170 a target towards -170 differs by
    // -340, which becomes 20: port. Dead ahead counts as port.
    const bool toPort = normalDriect(headingOf(target.position() - position()) - helm.m_fDirect) >= 0;
    battle.tell(happened::Salvo{this, int(attacks.size()), toPort ? Side::port : Side::starboard});
}

// The balls leave in turn from the bow, the middle and the stern, and keep a little of that spread.
void NRBasicShip::fireCallback() {
    if (m_vBullets.empty()) return;
    // Counted before the ball is taken out: 6, 5 and 4 waiting give 1, -1 and 0. The int keeps 1 -
    // 2 from wrapping round as unsigned.
    const float end = float(1 - int(m_vBullets.size() % 3));
    const auto chosen = m_vBullets.begin() + randomInt(0, int(m_vBullets.size()) - 1);
    // A copy, because the erase makes the iterator invalid.
    Bullet ball = *chosen;
    m_vBullets.erase(chosen);

    const Point ahead = unitToward(helm.m_fDirect);
    const Point gun =
        Point{hullPicture.width * ahead.x, hullPicture.height * ahead.y} * (hullScale * end / 4);
    ball.m_destination +=
        Point{std::copysign(m_hitSize.width, gun.x), std::copysign(m_hitSize.height, gun.y)} *
        (std::abs(end) / 8);
    ball.show(battle, position() + gun);
}

// A ball that comes down towards the bow or the stern rakes the ship.
void NRBasicShip::hurt(const Bullet& ball) {
    const Ship_info& shooter = ball.m_pBulletInfo;
    // Turning back by the hull's heading makes x the distance along the hull from its middle.
    const float alongHull =
        getRotated(ball.m_destination - position(), helm.hullDirect() * RADIANS_PER_DEGREE).x;
    const bool isCritical = std::abs(alongHull) >= hullPicture.width * hullScale * hullScale / 3;
    const int damage = ballDamage(shooter, info.totalDefense(), isCritical);

    catchAilments(shooter);
    moveMorale(shooter, damage);
    if (shooter._is_mine)
        battle.log.addCannonBattleLogItem(
            shooter._sid, info._sid, damage, ball.m_nCannonid, {}, m_lastTargetPos, false);
    else
        battle.log.addCannonBattleLogItem(
            info._sid, shooter._sid, damage, ball.m_nCannonid, m_lastTargetPos, {}, true);

    // Balls may still hit a ship that has no hit points left; the tip is told only for the one
    // that takes the last.
    const bool wasAfloat = m_fHp > 0;
    suffer(damage, isCritical ? By::criticalBall : By::ball);
    if (wasAfloat && m_fHp <= 0)
        battle.tell(FIGHTING_CENTER_TIP_DATA{
            FIGHTING_CENTER_TIP_DATA::Kind::destroyed, {shooter._sid, shooter._tag}, {info._sid, info._tag}});
    noteAttacker(shooter);
}

void NRBasicShip::hurt(int damage, int attackerSid, By by) {
    // A negative damage would otherwise add hit points.
    suffer(std::max(damage, 0), by);
    // The log calls a ram a broadside too.
    std::vector<int> enemies;
    for (const NRBasicShip* ship : battle.share.enemyShips) enemies.push_back(ship->info._sid);
    battle.log.addSkillBattleLogItem(BROADSIDE, attackerSid, std::max(damage, 0), std::move(enemies), false);
}

void NRBasicShip::suffer(int damage, By by) {
    changeHp(-float(damage));
    // Looked at after changeHp, so a hit that takes the last hit points costs no sailors. Only a
    // critical ball gets the harsher count; other causes are reckoned like a plain ball.
    const int lost = m_fHp > 0 ? sailorsLostTo(damage, m_nCritSailorFactor, by == By::criticalBall) : 0;
    info._sailors -= std::min(info._sailors, lost);
    battle.tell(happened::Hit{this, by, damage, lost});
}

void NRBasicShip::moveMorale(const Ship_info& shooter, int damage) {
    NRBattleShareObj& share = battle.share;
    const int roll = randomInt(1, 100);
    if (shooter._is_mine) {
        share.addSelfMorale(damage);
        share.addEnemyMorale(-damage);
        const NRBattleMainShip* flagship = shooter._index == 0 ? battle.flagship() : nullptr;
        if (flagship && roll <= flagship->traits.m_nMoraleBonusRate) share.addSelfMorale(0);
    } else {
        share.addEnemyMorale(damage);
        // With a keep rate of 30, rolls 1 to 30 spare the side the loss when its flagship is hit;
        // the enemy's gain stands either way.
        if (m_nShipRole != ShipRole::flagship || roll > traits.m_nMoraleKeepRate)
            share.addSelfMorale(-damage);
    }
}
