/*
 * Runs the state of one ship in battle: its hull and crew, its ailments and repairs, and its end.
 * update() is the step that drives it, first settling whether the ship still lives, then its
 * speed, the effects that work by the second, and at last its actions. Hits and skills change the
 * state between steps, and a death is found at the start of the next update(). Morale and the
 * lists of ships afloat are shared through the battle, so a death is also entered there.
 */
#include "game/battle/ship.h"

#include <algorithm>
#include <utility>

#include "data/global_config.h"
#include "data/legacy/shop_data.h"
#include "data/picture_paths.h"
#include "data/ship_strategy.h"
#include "engine/graphics/picture.h"
#include "game/battle/battle.h"
#include "wire/battle.h"

namespace {

constexpr float USUAL_HULL_SCALE = 0.5f, LARGEST_HULL_SCALE = 10;
constexpr float SLOWED_BY = 0.4f;
constexpr int ATTACK_FIGUREHEAD = 5;
constexpr NR_SHIP_STRATEGY KEEP_DISTANCE = 1, USUAL_TACTIC = 3;

// A pirate boss is as large as the server says.
float hullScaleOf(const NavalBattle& battle, const wire::FightShipInfo& record, ShipRole role) {
    if (role != ShipRole::enemy || battle.type() != FightType::pirateBoss) return USUAL_HULL_SCALE;
    // model_modify is a percentage of the usual scale: 150 gives 0.75.
    return std::clamp(float(record.model_modify) * USUAL_HULL_SCALE / 100, 0.f, LARGEST_HULL_SCALE);
}

// The tactic of a place in the player's fleet holds for the enemy's ship in that place too.
bool ShouldStartNearBattle(int index) {
    return GetShipStratgyForKey(index, USUAL_TACTIC) != KEEP_DISTANCE;
}

}  // namespace

NRBasicShip::NRBasicShip(
    NavalBattle& battle, const wire::FightShipInfo& record, ShipRole role, int index, SavedFight::Ship state)
    : m_pFightShipInfo(record),
      m_nShipRole(role),
      hullScale(hullScaleOf(battle, record, role)),
      hullPicture(Picture(getShipTopIconPath(record.sid)).size().value_or(Picture::MISSING_SIZE)),
      m_hitSize{float(tables().m_ships[record.sid].collision_a) * hullScale,
          float(tables().m_ships[record.sid].collision_b) * hullScale},
      helm(float(record.speed) / 100, float(record.steer_speed) / 100),
      guns(record),
      passives(record),
      m_fHp(float(state.hp)),
      m_fMaxHp(float(std::max(record.max_hp, 0))),
      battle(battle),
      m_nCritSailorFactor(NRGlobalConfig::GetConfigValue("critical_damage_sailor_hurt_factor")),
      m_bChargeInitiative(
          (role != ShipRole::enemy || battle.fight.charge_initiative != 0) && ShouldStartNearBattle(index)) {
    // Comes last because it reads guns and passives, which must have been built by then.
    initShipInfo(index, state.sailors);
}

void NRBasicShip::initShipInfo(int index, int sailors) {
    const wire::FightShipInfo& record = m_pFightShipInfo;
    info._sid = record.sid;
    info._index = index;
    info._is_mine = m_nShipRole != ShipRole::enemy;
    // Tags must differ between all ships, since hatred and the locked target go by them. Own ships
    // are numbered from 1 by position, and the enemy's follow after a full side: with five a side,
    // the first enemy has 6.
    info._tag = 1 + (info._is_mine ? record.position : MOST_SHIPS_A_SIDE + index);
    info._sailors = sailors;
    info._max_sailors = record.sailorNum;
    info._defense = record.defense;
    info._bow_attack = record.bowGun ? record.bowGun->attack : 0;

    const ITEM_RES& figurehead = tables().m_items[record.bowIconIid];
    if (figurehead.property4 == ATTACK_FIGUREHEAD) m_nBowIconAttack = limitedInt(figurehead.property1 * 10.0);
    // Has to follow the fields above: the skills reckon with the defence and write their additions
    // into info.
    traits = passives.generateSkills(info, guns.m_fCDTime);
    guns.m_fCDTime = traits.reloadSeconds;
}

void NRBasicShip::update() {
    checkShipDied();
    if (m_bDead) return;
    helm.checkExpediteSpeed();
    if (second.strikes()) everySecond();
    // The beat is asked only while a repair runs, so it does not advance in between.
    if (m_nRepairSeconds > 0 && repairSecond.strikes()) updataProgressiveRepair();
    if (helm.isAngleReady() && !m_bCloseCombat) act();
}

float NRBasicShip::hpPercent() const {
    return m_fMaxHp > 0 ? m_fHp * 100 / m_fMaxHp : 0;
}

int NRBasicShip::morale() const {
    return info._is_mine ? battle.share.myMorale : battle.share.enemyMorale;
}

const std::vector<NRBasicShip*>& NRBasicShip::getEnemyShips() const {
    return info._is_mine ? battle.share.enemyShips : battle.share.myShips;
}

const std::vector<NRBasicShip*>& NRBasicShip::getFriendShips() const {
    return info._is_mine ? battle.share.myShips : battle.share.enemyShips;
}

bool NRBasicShip::avoidsBoarding() const {
    return battle.type() == FightType::pirateBoss || m_pFightShipInfo.avoid_beyonet != 0;
}

// The box that balls hit does not turn with the hull.
bool NRBasicShip::hitTest(Point point) const {
    const Point off = point - position();
    return std::abs(off.x) <= m_hitSize.width * hullScale && std::abs(off.y) <= m_hitSize.height * hullScale;
}

void NRBasicShip::changeHp(float by) {
    // A ship that came with more than its maximum keeps the surplus but gains nothing: at 120 of
    // 100, a repair leaves 120 and a hit of 30 leaves 90.
    m_fHp = std::clamp(m_fHp + by, 0.f, std::max(m_fMaxHp, m_fHp));
}

// The last second of a fire only puts it out.
void NRBasicShip::everySecond() {
    if (has(Buffer::fire)) {
        // Counting down before the test makes 20 seconds burn 19 times. With a maximum of 1000 and
        // a burn damage of 200, each costs 10.
        if (--m_nBurnSeconds > 0)
            changeHp(-m_fMaxHp * float(m_nBurnDamage) / 20'000);
        else
            deleteBuffer(Buffer::fire);
    }
    if (m_bSlowed && --m_nSlowSeconds <= 0) {
        deleteBuffer(Buffer::slowness);
        m_bSlowed = false;
        m_nSlowSeconds = 0;
        helm.m_fTempSpeed += SLOWED_BY * helm.m_fSpeed;
    }
}

void NRBasicShip::catchAilments(const Ship_info& ball) {
    constexpr int BURN_SECONDS = 20;
    if (ball._slow_seconds > 0) {
        // Further hits lengthen the slowness but take the speed only once: two balls of 5 seconds
        // give 10 seconds at the same loss.
        m_nSlowSeconds = limitedSum(m_nSlowSeconds, ball._slow_seconds);
        if (!std::exchange(m_bSlowed, true)) helm.m_fTempSpeed -= SLOWED_BY * helm.m_fSpeed;
        if (!has(Buffer::slowness)) m_vBuffers.push_back({Buffer::slowness, false});
    }
    // A burning ship does not catch fire again; neither the time nor the damage is renewed until
    // the fire is out.
    if (ball._burn_damage > 0 && !has(Buffer::fire)) {
        m_nBurnSeconds = BURN_SECONDS;
        m_nBurnDamage = ball._burn_damage;
        m_vBuffers.push_back({Buffer::fire, false});
    }
}

bool NRBasicShip::has(Buffer id) const {
    return std::ranges::find(m_vBuffers, id, &Ailment::id) != m_vBuffers.end();
}

bool NRBasicShip::isFrightened() const {
    return !m_vBuffers.empty() && m_vBuffers.front().id == Buffer::fear;
}

void NRBasicShip::addBuffer(const SkillData& data) {
    m_vBuffers.push_back({data.id, true});
    // A percentage of 30 leaves 70 % of the speed, and one above 100 leaves 0 rather than a
    // negative speed.
    if (data.id == Buffer::slowness) helm.m_fSpeed *= std::max(1 - float(data.percentage) / 100, 0.f);
}

// The speed comes back with the next second.
void NRBasicShip::deleteBuffer(Buffer id) {
    const auto found = std::ranges::find(m_vBuffers, id, &Ailment::id);
    if (found == m_vBuffers.end()) return;
    m_vBuffers.erase(found);
    // With no seconds left, the next everySecond() ends the slowness of a ball and gives the speed
    // back there.
    if (id == Buffer::slowness) m_nSlowSeconds = 0;
}

void NRBasicShip::deleteBuffer(const SkillData& data) {
    while (has(data.id)) deleteBuffer(data.id);
}

void NRBasicShip::repairShip(float amount) {
    changeHp(amount);
    // Tells the amount asked for, rounded up, even where the maximum let less of it through.
    battle.tell(happened::Repair{this, limitedInt(std::ceil(amount))});
}

// One that is under way starts anew, at its next step.
void NRBasicShip::repairInSteps(float amount, int seconds) {
    if (seconds < 1) return;
    repairEachSecond = amount / float(seconds);
    // A running repair only gets the new rate and count and keeps its beat. Otherwise the first
    // part comes at once: 100 over 5 seconds gives 20 now and 20 at each of four beats.
    if (std::exchange(m_nRepairSeconds, seconds) > 0) return;
    repairSecond = {};
    updataProgressiveRepair();
}

void NRBasicShip::updataProgressiveRepair() {
    repairShip(repairEachSecond);
    --m_nRepairSeconds;
}

void NRBasicShip::checkShipDied() {
    // Losing either the hull or the whole crew ends the ship. m_bDead is not asked, so update()
    // must not be called again for a dead ship, or its loss would count twice.
    if (m_fHp > 0 && info._sailors > 0) return;
    shipDied();
    battle.log.addShipCrashBattleLogItem(
        info._sid, info._is_mine, m_fHp > 0 ? WriterLog::Loss::noSailors : WriterLog::Loss::sunk);
}

void NRBasicShip::shipDied() {
    NRBattleShareObj& share = battle.share;
    m_bDead = true;
    // This shortens a list that others walk through, so a loop over the ships afloat that calls
    // update() must allow for it.
    std::erase(info._is_mine ? share.myShips : share.enemyShips, this);
    for (NRBasicShip* enemy : getEnemyShips()) enemy->clearHateByTag(info._tag);
    if (share.lockedTargetTag == info._tag) share.lockedTargetTag = NRBattleShareObj::NO_TAG;
    if (info._is_mine)
        share.addMoraleByKill(m_nShipRole == ShipRole::flagship);
    else
        share.addEnemyMoraleByKill(false);
    // By now the flagship is off the list and its loss has been taken from the morale, so the
    // battle sees the state after it.
    if (m_nShipRole == ShipRole::flagship) battle.flagshipSank();
    battle.tell(happened::Sinking{this});
}
