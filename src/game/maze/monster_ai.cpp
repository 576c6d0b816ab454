/*
 * Runs a monster as three states that take turns in one variant. Each tick names the state for the
 * next one, and the change is made at the start of that tick, so a state is never replaced while
 * it is running. What must outlive a state, such as the birthplace and the sparing of the hero,
 * lies in the shared context. The hero's busy mark is claimed on patrol, kept up during the hunt
 * and dropped when the hunt is given up. A fight holds both sides busy until the battle is settled
 * elsewhere.
 */
#include "game/maze/monster_ai.h"

#include "game/maze/events.h"
#include "game/maze/scene_mgr.h"

namespace {

constexpr float GIVES_UP_AT = 200;  // and farther off nobody is hunted

bool isHeldStill(const LWEntityCharacter* character) {
    return character && character->state() == E_CHARACTER_STATE::busy;
}

std::optional<Point> strollTarget(Point home) {
    constexpr int TRIES = 10, RANGE = 100;
    for (int tries = 0; tries < TRIES; ++tries) {
        const int x = randomInt(-RANGE, RANGE), y = randomInt(-RANGE, RANGE);
        if (!maze().map().IsWallAt(home + Point(x, y))) return home + Point(x, y);
    }
    return std::nullopt;
}

}  // namespace

// The radius itself still counts as near. A hero who is already held is not found.
LWEntityCharacter* LWAIHelper::SearchEnemy(const LWEntityCharacter& searcher, float radius) {
    LWEntityCharacter* hero = maze().GetHero();
    if (!hero || isHeldStill(hero) || !hero->getCharData().isAttackable) return nullptr;
    return (hero->position() - searcher.position()).length() <= radius ? hero : nullptr;
}

LWAIRunner::LWAIRunner(LWEntityCharacter& owner) : context{owner, owner.position()} {}

void LWAIRunner::OnTick(float frameTime) {
    if (context.owner.getCharData().charHP < 1) return;
    // `current` is empty at first, so the opening patrol is begun like any later change.
    if (std::exchange(current, next) != next) begin();
    next = std::visit([&](auto& running) { return running.OnTick(context, frameTime); }, state);
}

void LWAIRunner::begin() {
    switch (next) {
        // A fresh patrol forgets its old target and rest, but `sparesHero` survives in the
        // context.
        case E_LW_AI_STATE::patrol: return state.emplace<LWAIPatrol>().OnBegain(context);
        case E_LW_AI_STATE::hunting: state = LWAIHunting(); return;
        case E_LW_AI_STATE::fighting: return state.emplace<LWAIFighting>().OnBegain(context);
    }
}

void LWAIPatrol::OnBegain(LWAIContext& context) {
    context.owner.SetNextState(E_CHARACTER_STATE::idle);
}

E_LW_AI_STATE LWAIPatrol::OnTick(LWAIContext& context, float frameTime) {
    constexpr float REST_SECONDS = 5;
    LWEntityCharacter& owner = context.owner;
    if (isHeldStill(maze().GetHero())) {
        // While the hero is held the rest does not count on; a monster caught walking starts one
        // from zero.
        waited = waited.value_or(0);
        owner.DoStopWalk();
        return E_LW_AI_STATE::patrol;
    }
    if (!waited)
        stroll(context);
    else if ((*waited += frameTime) > REST_SECONDS)
        waited.reset();

    // Sight is capped at the distance where a hunt ends: with a view radius of 350 it still looks
    // only 200 far, or it would start hunts and drop them at once.
    LWEntityCharacter* enemy =
        LWAIHelper::SearchEnemy(owner, std::min(float(owner.getCharData().viewRadius), GIVES_UP_AT));
    if (!enemy) context.sparesHero = false;
    if (!enemy || context.sparesHero || enemy->getCharData().busyState) return E_LW_AI_STATE::patrol;
    owner.opponent = enemy;
    // The mark is taken before the hunt begins, so that another monster's patrol passes him over.
    enemy->getCharData().busyState = true;
    return E_LW_AI_STATE::hunting;
}

void LWAIPatrol::stroll(const LWAIContext& context) {
    constexpr float NEAR_ENOUGH = 20;
    LWEntityCharacter& owner = context.owner;
    if (!target) target = strollTarget(context.bornPosition);
    const Point goal = target.value_or(Point{});
    owner.DoWalkByDir(goal - owner.position());
    // The target is kept over many ticks until it is less than 20 units off; then the rest starts.
    if ((goal - owner.position()).length() >= NEAR_ENOUGH) return;
    target.reset();
    waited = 0;
    owner.DoStopWalk();
}

E_LW_AI_STATE LWAIHunting::OnTick(LWAIContext& context, float) {
    constexpr float STRIKES_AT = 30;
    LWEntityCharacter* prey = context.owner.opponent;
    if (!prey || isHeldStill(prey)) return E_LW_AI_STATE::patrol;  // who holds him will let him go
    const Point way = prey->position() - context.owner.position();
    const bool givesUp = way.length() > GIVES_UP_AT;
    // The mark is renewed on each tick of the hunt and cleared on giving up. At 200 units it still
    // hunts, at 201 it lets him go, and at 30 or less it fights.
    prey->getCharData().busyState = !givesUp;
    if (givesUp) return E_LW_AI_STATE::patrol;
    if (way.length() <= STRIKES_AT) return E_LW_AI_STATE::fighting;
    context.owner.DoWalkByDir(way);
    return E_LW_AI_STATE::hunting;
}

void LWAIFighting::OnBegain(LWAIContext& context) {
    LWEntityCharacter* prey = context.owner.opponent;
    if (!prey) return;
    context.owner.DoBusy();
    prey->DoStopWalk();
    prey->DoBusy();
    // The round runner finds the monster by this id when the battle is over or called off.
    maze().combatMonsterInsID = context.owner.insId;
}

E_LW_AI_STATE LWAIFighting::OnTick(LWAIContext& context, float frameTime) {
    constexpr double FADE_SECONDS = 0.6, VANISHES_AT = 0.5;
    LWEntityCharacter& owner = context.owner;
    LWEntityCharacter* prey = owner.opponent;
    // Once engaged, an owner that is no longer busy has been released from outside, as when a
    // battle is called off.
    if (!prey || (engaged && !isHeldStill(&owner))) {
        context.sparesHero = true;
        return E_LW_AI_STATE::patrol;
    }
    if (engaged) {
        if (prey->state() != E_CHARACTER_STATE::dead) prey->DoBusy();
        return E_LW_AI_STATE::fighting;
    }

    // Both fade together: after 0.15 seconds alpha is 0.75, after 0.3 it reaches 0.5 and they
    // vanish at once. `engaged` then keeps later ticks from coming here, so the battle is called
    // for once.
    const auto alpha = float(1 - (fadeTimer += frameTime) / FADE_SECONDS);
    engaged = alpha <= VANISHES_AT;
    for (LWEntityCharacter* fighter : {&owner, prey}) fighter->SetCharacterOpacity(engaged ? 0 : alpha * 255);
    if (engaged) NREventManager::PushEvent(EVT_MAZE_FIGHTING, owner.getCharData().waveId);
    return E_LW_AI_STATE::fighting;
}
