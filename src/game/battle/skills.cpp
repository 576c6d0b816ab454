/*
 * Turns the player's skills and items into changes on the flagship, or on the whole fleet for some
 * skills, and takes the timed ones back. setSkillUsed checks and pays, then usedSkills applies the
 * effect. Bonuses for the next salvo last until salvoFired clears them, while timed effects leave
 * undo functions in lasting, which everySecond runs when their time is up. States laid on ships
 * are kept apart in buffers and expire in the same call. Cool-downs count in steps, but effects
 * and states in seconds, hence the two separate clocks.
 */
#include "game/battle/skills.h"

#include <algorithm>
#include <utility>

#include "data/legacy/shop_data.h"
#include "game/battle/battle.h"
#include "wire/battle.h"
#include "wire/shared.h"

namespace {

constexpr int MORALE_OF_ITEM = 1500;

int stepsOf(double seconds) {
    return std::max(limitedInt(seconds * STEPS_A_SECOND), 0);
}

// Each gives what takes exactly this change back.
std::function<void()> changeSpeed(NRBasicShip& ship, float part) {
    // The share is taken of m_fSpeed, not of the changed speed, so two speed skills add up and can
    // end in either order.
    const float change = ship.helm.m_fSpeed * part;
    ship.helm.m_fTempSpeed += change;
    return [&ship, change] { ship.helm.m_fTempSpeed -= change; };
}

std::function<void()> change(int& value, int to) {
    // Undoing subtracts the difference instead of writing the old value back, so changes made
    // meanwhile survive: 100 set to 70, then raised to 75 by something else, ends at 105.
    const double difference = double(to) - std::exchange(value, to);
    return [&value, difference] { value = limitedInt(value - difference); };
}

}  // namespace

SkillManage::SkillManage(NavalBattle& battle, const SavedFight& state)
    : propCounts(state.propCounts), battle(battle) {
    const wire::EngageInFightResult& fight = battle.fight;
    for (const wire::SkillDefine& skill :
        wire::list(fight.positiveSkills, std::min<size_t>(fight.n_positiveSkills, SLOTS))) {
        // Saved cool-downs are in seconds, and a skill without one starts ready.
        const auto saved = state.skillCooldowns.find(skill.id);
        slots.push_back(
            {skill.id, skill.level, saved == state.skillCooldowns.end() ? 0 : stepsOf(saved->second)});
    }
}

int SkillManage::countOf(BattleItem item) const {
    const auto found = propCounts.find(item);
    return found == propCounts.end() ? 0 : std::max(found->second, 0);
}

SkillManage::Use SkillManage::setSkillUsed(int slot) {
    if (!battle.isRunning() || !battle.flagship() || slot < 0 || slot >= std::ssize(slots))
        return Use::notNow;
    SkillSlot& skill = slots[slot];
    if (skill.cooldown > 0) return Use::notNow;
    if (skill.isRepair()) {
        // Checked before the cool-down is set, so with no item left the skill stays ready.
        if (countOf(ITEM_REPAIR) == 0) return Use::noneLeft;
        --propCounts[ITEM_REPAIR];
    }
    const SKILL_TREE& row = tables().m_skills[skill.id];
    // A cd of 60, reduced by 2 per level, leaves 50 seconds at level 5.
    skill.cooldown = stepsOf(row.cd - 1.0 * skill.level * row.cd_reduce_per_level);
    usedSkills(skill);
    return Use::done;
}

void SkillManage::usedSkills(const SkillSlot& skill) {
    if (!battle.flagship()) return;
    NRBattleMainShip& flagship = *battle.flagship();
    Ship_info& info = flagship.info;
    const SKILL_TREE& row = tables().m_skills[skill.id];
    // Effects are in thousandths: 50 per level at level 4 is 200, a part of 0.2, and a repair of a
    // fifth of the ship's own m_fMaxHp.
    const int effect = limitedInt(1.0 * row.effect_per_lv * skill.level), seconds = row.base_duration;
    const float part = float(effect) / 1000;
    const auto repairOf = [effect](const NRBasicShip& ship) { return ship.m_fMaxHp * float(effect) / 1000; };
    battle.tell(happened::Skill{skill.id, seconds});

    switch (skill.id) {
        case HEAVY_SHOT: info._damage_addition = effect; break;
        case HEATED_SHOT: info._burn_damage = effect; break;
        case CHAIN_SHOT: info._slow_seconds = limitedInt(1.0 * row.duration_per_lv * skill.level); break;
        // Returns past isShotPending below, although needsGuns() holds for this skill: the
        // broadside is fired at once and leaves nothing for the next salvo.
        case BROADSIDE: return flagship.battleSalvoShoot(effect / 1000.0);
        case LINE_OF_BATTLE:
            for (NRBasicShip* ship : battle.share.myShips) ship->info._damage_addition = effect;
            break;
        case FULL_SAIL: start(skill.id, seconds).undo.push_back(changeSpeed(flagship, part)); break;
        case BOARDING_PARTY:
            start(skill.id, seconds).undo.push_back(change(flagship.m_nShortAttackAddition, effect));
            break;
        case GENERAL_CHASE: {
            auto& undo = start(skill.id, seconds).undo;
            for (NRBasicShip* ship : battle.share.myShips) {
                undo.push_back(changeSpeed(*ship, part));
                // The wide type keeps the product from overflowing, and the division rounds down:
                // 105 becomes 73.
                undo.push_back(change(ship->info._defense, int(ship->info._defense * int64_t{7} / 10)));
            }
            break;
        }
        case BRACE: {
            auto& undo = start(skill.id, seconds).undo;
            undo.push_back(changeSpeed(flagship, -0.4f));
            undo.push_back(change(info._defense_addition,
                limitedInt(info._defense_addition + 1.0 * info.totalDefense() * effect / 1000)));
            break;
        }
        case DAMAGE_CONTROL: return flagship.repairInSteps(repairOf(flagship), seconds);
        case JURY_RIG: return flagship.repairShip(repairOf(flagship));
        case ALL_HANDS:
            for (NRBasicShip* ship : battle.share.myShips) ship->repairShip(repairOf(*ship));
            break;
    }
    isShotPending |= skill.needsGuns();
}

// A skill that is used again while it lasts takes the place of its earlier use.
SkillManage::Lasting& SkillManage::start(int skillId, int seconds) {
    // The caller must apply the new effect to restored values: GENERAL_CHASE used twice leaves 70%
    // of the defence, not 49%.
    changeShipInfo(skillId);
    lasting[skillId].secondsLeft = seconds;
    return lasting[skillId];
}

void SkillManage::changeShipInfo(int skillId) {
    // The list is emptied as it is taken, so each undo runs once and a second call does nothing.
    for (const auto& undo : std::exchange(lasting[skillId].undo, {})) undo();
}

void SkillManage::salvoFired(NRBasicShip& ship) {
    // Each ship loses only its own bonuses, so LINE_OF_BATTLE lasts for each ship until that ship
    // has fired.
    ship.info._damage_addition = ship.info._burn_damage = ship.info._slow_seconds = 0;
    if (ship.m_nShipRole == ShipRole::flagship) isShotPending = false;
}

// Without the flagship the fleet can only flee.
SkillManage::Use SkillManage::usedProps(BattleItem item) {
    NRBattleMainShip* flagship = battle.flagship();
    if (!battle.isRunning() || battle.share.myShips.empty() || (!flagship && item != ITEM_FLIGHT))
        return Use::notNow;
    if (flagship && flagship->m_bCloseCombat) return Use::inCloseFight;
    if (countOf(item) == 0) return Use::noneLeft;
    --propCounts[item];
    if (item == ITEM_FLIGHT) battle.flee();
    // The flagship is not null here, as only ITEM_FLIGHT gets past the first check without one.
    if (item == ITEM_RIGGING) flagship->deleteBuffer(Buffer::slowness);
    if (item == ITEM_WATER) flagship->deleteBuffer(Buffer::fire);
    if (item == ITEM_MORALE) battle.share.addMoraleCore(MORALE_OF_ITEM);
    return Use::done;
}

void SkillManage::updateSkillTime() {
    for (SkillSlot& slot : slots) slot.cooldown = std::max(slot.cooldown - 1, 0);
}

void SkillManage::endCooldowns() {
    for (SkillSlot& slot : slots) slot.cooldown = 0;
}

void SkillManage::everySecond() {
    checkBufferState();
    for (auto& [skillId, effect] : lasting)
        if (effect.secondsLeft > 0 && --effect.secondsLeft == 0) changeShipInfo(skillId);
}

void SkillManage::addBuffer(const SkillData& data, int seconds) {
    NRBasicShip* carrier = battle.shipOfTag(data.carrierTag);
    if (!carrier) return;
    carrier->addBuffer(data);
    buffers.push_back({data, seconds});
}

// Gives the state laid first if several match. The pointer leads into buffers, so it must not be
// kept past the next addBuffer or everySecond.
const SkillData* SkillManage::getUsedBufferInfo(int carrierTag, Buffer id) const {
    for (const NRBasicSkill& buffer : buffers)
        if (buffer.data.carrierTag == carrierTag && buffer.data.id == id) return &buffer.data;
    return nullptr;
}

// Removes before it counts down: a state of 3 seconds goes to 2, 1 and 0 and is taken off in the
// fourth call, so it gets its full time even when laid just before the first.
void SkillManage::checkBufferState() {
    for (const NRBasicSkill& buffer : buffers)
        if (NRBasicShip* carrier = battle.shipOfTag(buffer.data.carrierTag);
            carrier && buffer.secondsLeft < 1)
            carrier->deleteBuffer(buffer.data);
    std::erase_if(buffers, [](const NRBasicSkill& buffer) { return buffer.secondsLeft < 1; });
    for (NRBasicSkill& buffer : buffers) --buffer.secondsLeft;
}
