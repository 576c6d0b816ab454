/*
 * Plays one blow as a chain of steps, moving on as ticks come in. The roles carry the numbers, and
 * the characters that act them are looked up again on each tick, so either may disappear in
 * between. If one is missing, the blow's result is entered without a show, and later blows still
 * start from the right hp.
 */
#include "game/maze/round_frame.h"

#include "core/doors/maze_battle.h"
#include "data/sums.h"
#include "game/maze/scene_mgr.h"

namespace {

LWEntityCharacter* actorOf(const LWRoundRole* role) {
    return role ? as<LWEntityCharacter>(maze().GetEntityByInsID(role->charInsId)) : nullptr;
}

Point forwardOf(const LWRoundRole& role) {
    return {role.isHero ? 1.f : -1.f, 0};
}

}  // namespace

int LWRoundRole::hpPercent() const {
    // Multiplied in 64 bits, since hp above some 21 million times 100 would not fit an int.
    // Fractions are dropped: 1 of 300 gives 0.
    return maxHp < 1 ? 0 : int(int64_t(std::clamp(hp, 0, maxHp)) * 100 / maxHp);
}

void LWRoundFrame::SkipTick() {
    if (target) target->hp = targetHp;
    step = Step::completed;
}

void LWRoundFrame::StepPlay(LWEntityCharacter& striker, LWEntityCharacter& struck) {
    home = striker.position();
    // Has to be taken before `showBlow` overwrites the hp: from 80 down to 55 it is 25.
    damage = limitedInt(double(target->hp) - targetHp);
    striker.opponent = &struck;
    striker.ReviseCharacterForward(forwardOf(*attacker));
    struck.ReviseCharacterForward(forwardOf(*target));
    step = Step::advance;
}

void LWRoundFrame::StepTick() {
    constexpr float STEP_OUT = 100, ARMS_LENGTH = 100;
    LWEntityCharacter *striker = actorOf(attacker), *struck = actorOf(target);
    if (!striker || !struck) return SkipTick();
    if (step == Step::waiting) StepPlay(*striker, *struck);

    if (step == Step::advance) {
        // A first tick gets here as well, so the walk starts without delay.
        if (striker->DoWalkByPos(home + forwardOf(*attacker) * STEP_OUT) >= 1) step = Step::strike;
    } else if (step == Step::strike) {
        // The striker jumps to a spot 100 units in front of its target, on the side the target
        // faces.
        striker->setPosition(struck->position() + forwardOf(*target) * ARMS_LENGTH);
        striker->DoStopWalk();
        striker->DoSkill();
        step = Step::recover;
    } else if (step == Step::recover) {
        if (striker->state() == E_CHARACTER_STATE::idle) step = Step::retreat;
        // Repeated on each tick of this step, because the struck one may enter its hit state later
        // than the strike; the damage number appears once.
        showBlow(*struck);
    } else if (step == Step::retreat) {
        striker->setPosition(home);
        step = Step::completed;
    }
}

void LWRoundFrame::showBlow(LWEntityCharacter& struck) {
    target->hp = targetHp;
    if (struck.state() == E_CHARACTER_STATE::hit && !std::exchange(isBleedShown, true))
        doors::showDamage(struck.insId, damage);
    struck.SetCharHpPercent(target->hpPercent());
    struck.getCharData().charHP = targetHp;
}
