/*
 * Turns the skills sent with a ship into changes of its numbers. The constructor gathers them in
 * one list, and strengthOf() gives each an effect with its size and rate for the level.
 * generateSkills() applies those that shape the ship itself, and addPassiveSkillsToShip() those
 * that go into a shot, some of them by chance. The other methods look up single skills, and there
 * the order of the list decides which of several counts.
 */
#include "game/battle/passive_skills.h"

#include <ranges>

#include "data/legacy/crew_records.h"
#include "data/sums.h"
#include "engine/core/random.h"
#include "game/battle/damage.h"
#include "wire/battle.h"
#include "wire/shared.h"

namespace {

// An id means something only together with its kind: 5 is armour for a companion but reloading for
// the hero.
enum class Effect {
    none,
    attack,
    boarding,
    slowing,
    critical,
    armour,
    steadiness,
    cheering,
    aim,
    // The hero's own versions, and the specialties.
    reloading,
    heroCritical,
    heroSteadiness,
    heroAim,
    quickGuns,
    doubleShot,
};

constexpr struct {
    int crewId, npcId;  // captains and companions have the same ids
    Effect effect;
} CREW_SKILLS[] = {{1, 1001, Effect::attack}, {2, 1002, Effect::boarding}, {3, 1003, Effect::slowing},
    {4, 1004, Effect::critical}, {5, 1005, Effect::armour}, {6, 1006, Effect::steadiness},
    {7, 1007, Effect::cheering}, {13, 1008, Effect::aim}};

constexpr struct {
    int id;
    Effect effect;
} HERO_SKILLS[] = {{5, Effect::reloading}, {6, Effect::heroCritical}, {11, Effect::heroSteadiness},
    {12, Effect::cheering}, {17, Effect::armour}, {37, Effect::heroAim}};

constexpr int SLOW_SECONDS = 5, DOUBLE_SHOT_CHANCE = 20;

struct Strength {
    Effect does = Effect::none;
    int effect = 0, rate = 0;
};

Effect effectOf(int id, SkillKind kind) {
    if (kind == SkillKind::player) {
        for (const auto& skill : HERO_SKILLS)
            if (skill.id == id) return skill.effect;
        return Effect::none;
    }
    for (const auto& skill : CREW_SKILLS)
        if ((kind == SkillKind::npc ? skill.npcId : skill.crewId) == id) return skill.effect;
    return Effect::none;
}

Strength strengthOf(int id, int level, SkillKind kind) {
    // Specialties have no row in the skill table. Their effect and rate stay 0, so whoever applies
    // them brings the numbers along.
    if (kind == SkillKind::specialty)
        return {id == 1 ? Effect::quickGuns : id == 2 ? Effect::doubleShot : Effect::none};
    const SKILL_TREE& row = getSkill(id, kind);
    // A row with another id means that the table lacks the skill, which then does nothing.
    if (row.id != id) return {};
    // The factor 1.0 makes the product a double, so that a high level cannot overflow an int
    // before it is limited. Level 3 at 50 a level gives 150.
    return {effectOf(id, kind), limitedInt(1.0 * level * row.effect_per_lv),
        limitedInt(1.0 * level * row.rate_per_lv)};
}

void add(int& value, int more) {
    value = limitedSum(value, more);
}

}  // namespace

// The ship's own skills come before those of the flagship's companions. shortAttackBonus() and
// heroEffect() take the first match, getPassiveSkillsById() the last, so this order matters.
PassiveSkills::PassiveSkills(const wire::FightShipInfo& ship) {
    for (const auto& list : {wire::list(ship.skills, ship.n_skills),
             wire::list(ship.flagship_companion_skills, ship.n_flagship_companion_skills)})
        for (const wire::SkillDefine& skill : list)
            skills.push_back({skill.id, skill.level, SkillKind(skill.skillType)});
}

// The ship's _defense must be filled in before the call, since armour is reckoned from it.
PassiveSkills::Traits PassiveSkills::generateSkills(Ship_info& ship, float reloadSeconds) const {
    Traits traits = {reloadSeconds};
    for (const Skill& skill : skills) {
        const auto [does, effect, rate] = strengthOf(skill.id, skill.level, skill.kind);
        switch (does) {
            case Effect::armour:
                add(ship._defense_addition, limitedInt(ship._defense * (effect + 1000.0) / 1000));
                break;
            // The rates are set, not added up: of several such skills the last in the list holds.
            // The hero's version keeps its percentage in the effect instead of the rate.
            case Effect::steadiness: traits.m_nMoraleKeepRate = rate; break;
            case Effect::heroSteadiness: traits.m_nMoraleKeepRate = effect; break;
            case Effect::cheering: traits.m_nMoraleBonusRate = rate; break;
            case Effect::heroCritical: ship._crit_addition = rate; break;
            // Each cut is taken from the unshortened time, so cuts add up: 10 seconds with an
            // effect of 100 and quickGuns become 10 - 1 - 0.5 = 8.5.
            case Effect::reloading: traits.reloadSeconds -= reloadSeconds * float(effect) / 1000; break;
            case Effect::quickGuns: traits.reloadSeconds -= reloadSeconds * 5 / 100; break;
            default: break;
        }
    }
    return traits;
}

void PassiveSkills::addPassiveSkillsToShip(Ship_info& ball, Shooter shooter) const {
    for (const Skill& skill : skills) {
        if (shooter != Shooter::npc && skill.kind == SkillKind::npc) continue;
        // For an NPC each skill is looked up as a captain's, whatever kind was sent, so the hero's
        // versions and the specialties never work for it.
        const auto [does, effect, rate] =
            strengthOf(skill.id, skill.level, shooter == Shooter::npc ? SkillKind::npc : skill.kind);
        switch (does) {
            case Effect::attack: add(ball._attack_addition, effect); break;
            case Effect::critical: add(ball._crit_addition, rate); break;
            case Effect::aim: add(ball._attack_accuracy, effect); break;
            case Effect::heroAim:
                if (shooter == Shooter::flagship) add(ball._attack_accuracy, effect);
                break;
            case Effect::slowing:
                // The effect serves as the chance here: with 30, a draw of up to 30 slows the
                // target.
                if (effect >= randomInt(0, 100)) ball._slow_seconds = SLOW_SECONDS;
                break;
            case Effect::doubleShot:
                // A shot that already has a damage bonus keeps it, and a second such skill adds
                // nothing.
                if (ball._damage_addition == 0 && randomInt(0, 100) <= DOUBLE_SHOT_CHANCE)
                    ball._damage_addition = 1000;
                break;
            default: break;
        }
    }
}

int PassiveSkills::shortAttackBonus() const {
    for (const Skill& skill : skills)
        if (const Strength strength = strengthOf(skill.id, skill.level, skill.kind);
            strength.does == Effect::boarding)
            return strength.effect;
    return 0;
}

int PassiveSkills::getPassiveSkillsById(int id) const {
    for (const Skill& skill : skills | std::views::reverse)
        if (skill.id == id) return skill.level;
    return 0;
}

int PassiveSkills::heroEffect(int id) const {
    for (const Skill& skill : skills)
        if (skill.id == id && skill.kind == SkillKind::player)
            return strengthOf(id, skill.level, skill.kind).effect;
    return 0;
}
