/*
 * Turns joystick callbacks into walking. The callbacks only store the direction and ask for a
 * state; the steps are taken in the tick, after the base class has updated the state. Fighters
 * without a joystick skip the registration.
 */
#include "game/maze/hero.h"

#include "game/maze/events.h"
#include "game/maze/sounds.h"
#include "ui/framework/joystick.h"

void LWEntityHero::OnCreateEnity() {
    LWEntityCharacter::OnCreateEnity();
    if (!record.isJoyStickHandle) return;
    NRJoyStickAdaptor::getInstance().RegAdaptor(
        *this, [this](Point) { OnJoyStickStart(); }, [this](Point direction) { OnJoyStickMove(direction); },
        [this](Point) { OnJoyStickEnd(); });
}

void LWEntityHero::OnDestroyEnity() {
    LWEntityCharacter::OnDestroyEnity();
    // The registered callbacks hold this object's pointer, so they must not outlive it.
    NRJoyStickAdaptor::getInstance().UnRegAdaptor(*this);
}

void LWEntityHero::OnTickEntity(float frameTime) {
    LWEntityCharacter::OnTickEntity(frameTime);
    if (record.isJoyStickHandle) standInDepth();
    // Being held ends the walk for good: a finger that stays down does not resume it, a new touch
    // does.
    if (state() == State::busy) moving = false;
    if (!moving || state() != State::walk) return;
    DoWalkByDir(steering);
    LWSceneEventMgr::OnEvent(SceneAction::step);
}

void LWEntityHero::OnJoyStickStart() {
    // A death that is already due must not be replaced by a walk.
    if (nextState == State::dead) return;
    moving = true;
    SetNextState(State::walk);
    NREventManager::PushEvent(EVT_MAZE_JOYSTICK_START);
}

void LWEntityHero::OnJoyStickMove(Point direction) {
    if (state() != State::busy) steering = direction;
}

// Also a walk that has not begun yet: no tick lies within a quick tap, or within one during a pause.
void LWEntityHero::OnJoyStickEnd() {
    moving = false;
    if (nextState == State::walk) DoStopWalk();
}
