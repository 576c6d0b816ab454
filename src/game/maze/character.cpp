/*
 * Gives a walking entity its figure, its states and its movement. Creation builds the nodes and
 * asks for the idle state; from then on each tick checks the distance to the hero, advances the
 * state machine, and lets the parts and buffs follow. Requests only set nextState, and TickStates
 * makes the change, so entering and updating a state fall in different ticks. Walking is driven
 * from outside, one call per frame, and moves the entity through the maze.
 */
#include "game/maze/character.h"

#include <cmath>

#include "core/app_helper.h"
#include "data/static/records/characters.h"
#include "data/static/records/presentation.h"
#include "engine/ui/controls.h"
#include "game/maze/scene_mgr.h"
#include "game/maze/sounds.h"
#include "ui/common/characters/character_helper.h"

void LWEntityCharacter::OnCreateEnity() {
    if (record.needHPBar) addHPBar();
    addFigure();
    if (record.oldSpineType == SpineType::character) dress();
    // The manager keeps a reference to this record, so the buffs change the character's own
    // values.
    if (record.isBuffHolder) buffMgr.emplace(record);
    SetNextState(State::idle);
}

// The bar hangs on the entity and not on the facing node, so it is neither mirrored nor faded with
// the figure. Anchored at its left edge, a ground 70 wide is centred by starting at -35.
void LWEntityCharacter::addHPBar() {
    const auto ground = make<Image>("landwarrior/icon/blood_bar_bg.png");
    const auto bar = make<Bar>("landwarrior/icon/blood_bar_1.png");
    const auto place = [](Widget& widget, Point position, Size size) {
        widget.setFit(false);
        widget.setSize(size);
        widget.setAnchor({0, 0.5f});
        widget.setPosition(position);
    };
    place(*ground, {-35, 128}, {70, 12});
    place(*bar, {2, 5}, {68, 10});
    bar->setName("progressbar_blood");
    ground->add(bar);
    add(ground);
    hpBar = bar;
}

void LWEntityCharacter::addFigure() {
    constexpr int LAST_RESORT = 1;
    constexpr float SCALE = 0.48f;
    int& id = record.spineResId;
    switch (record.oldSpineType) {
        case SpineType::character: skeleton = NRCharacterHelper::CreateCharacterSpineByID(id); break;
        case SpineType::captain: skeleton = NRCharacterHelper::CreateCommonSpineByProtoID(id, id); break;
        case SpineType::companion:
            skeleton = NRCharacterHelper::CreateSpineByProtoID(id, NRCharacterHelper::COMPANION_KIND);
    }
    // Also catches a spine type that has no case above.
    if (!skeleton)
        skeleton = NRCharacterHelper::GetOrCreateAnim(SDCharacter::row(LAST_RESORT).character_body);
    skeleton->setScale(SCALE);

    const int flip = record.oldSpineType == SpineType::companion
                         ? SDSpineRes::row(record.sdSpineModelResId).NeedFlip
                         : SDCharacter::row(id).character_is_flip;
    // Two nested mirrors: the outer one evens out art that is drawn the other way round, the inner
    // one shows the direction. Flipped art that faces left gets -1 * -1 = 1, so
    // ReviseCharacterForward need not know about the art.
    const auto mirror = make<Node>();
    mirror->setScale({flip == 1 ? -1.f : 1.f, 1});
    add(mirror);
    mirror->add(facing = make<Node>());
    facing->setCascade(true);  // what is bound to the figure fades with it
    facing->add(skeleton);
}

void LWEntityCharacter::dress() {
    constexpr int TORCH_PART = 10;
    parts.emplace(*skeleton);
    parts->InitWithSpineResID(record.spineResId);
    for (const int id : record.equipmentIds)
        parts->AppendAdditionalPartID(SDPersonalEquipment::row(id).equip_2d);
    if (record.isTorchHolder) parts->AppendAdditionalPartID(TORCH_PART);
    parts->ApplyBasicParts();
}

// The title becomes a child of the map, at a fixed place above where the character stands now. It
// needs a parent at this moment, and does not follow a character who walks off.
void LWEntityCharacter::AddHeadTitle(Colour colour) {
    const auto title = make<Text>(record.charName);
    title->setAnchor({0.5f, 0.5f});
    title->setPosition(position() + Point{0, 140});
    title->setColour(colour);
    title->setOutline({0, 0, 0}, 3);
    title->setVisible(false);
    if (Node* map = parent()) map->add(title, LWMapRender::FOG_Z + 1);
    headTitle = title;
}

void LWEntityCharacter::OnDestroyEnity() {
    // Being no child of this entity, the title has to be removed separately.
    if (headTitle) headTitle->remove();
    skeleton->stopActions();
    parts.reset();
    buffMgr.reset();
}

// Visibility comes first, as a hidden figure skips its states. Parts and buffs go on regardless,
// so a buff runs out on time even far from the hero.
void LWEntityCharacter::OnTickEntity(float frameTime) {
    HandleAutoVisible();
    if (isSpineActive()) TickStates();
    if (parts) parts->TickModel();
    if (buffMgr) buffMgr->OnTickBufMgr(frameTime);
}

void LWEntityCharacter::HandleAutoVisible() {
    constexpr int EVERY = 8;
    constexpr float FARTHEST_SHOWN = 650;
    if (++visibilityCounter < EVERY) return;
    visibilityCounter = 0;
    const LWEntity* hero = maze().GetHero();
    // Without a hero, or for those who do not take part, the figure stays as it is.
    if (!hero || !record.isAutoVisible) return;
    if ((hero->position() - position()).length() > FARTHEST_SHOWN) {
        tickDelay = record.radiusActiveInterval;
        return DeactiveSpine();
    }
    ActiveSpine();
    standInDepth();
}

void LWEntityCharacter::SetCharacterOpacity(float opacity) {
    facing->setOpacity(int(opacity));
}

void LWEntityCharacter::SetNextState(State state, const std::string& animation, bool force) {
    // A busy state that is still waiting for its tick blocks as well, so a later request in the
    // same frame cannot displace it. Otherwise the last request before the tick wins.
    if (!force && (currentState == State::busy || nextState == State::busy)) return;
    nextState = state;
    if (!animation.empty()) animationOverride = animation;
}

void LWEntityCharacter::DoForceIdle() {
    record.busyState = false;
    SetNextState(State::idle, "", true);
}

void LWEntityCharacter::TickStates() {
    // Asking for the state that already runs does not start its animation again.
    if (currentState == nextState) return UpdateStates();
    currentState = nextState;
    EnterStates();
}

void LWEntityCharacter::EnterStates() {
    RunStateAnim(currentState);
    if (currentState == State::dead) OnEnterDead();
    if (currentState == State::hit) OnEnterHit();
    HandleEnterState();
}

void LWEntityCharacter::OnEnterDead() {
    shownHp = 0;
    UpdateHPBar();
}

void LWEntityCharacter::OnEnterHit() {
    UpdateHPBar();
    LWSceneEventMgr::OnEvent(SceneAction::hit);
}

void LWEntityCharacter::HandleEnterState() {
    if (parts) currentState == State::walk ? parts->ApplyMoveParts() : parts->ApplyIdleParts();
}

void LWEntityCharacter::UpdateStates() {
    if (currentState == State::dead) OnUpdateDead();
    if (currentState == State::hit) OnUpdateHit();
    if (currentState == State::skill) OnUpdateSkill();
}

void LWEntityCharacter::OnUpdateDead() {
    if (record.vanishesWhenDead && IsCurAnimationFinish(1)) RemoveMe();
}

void LWEntityCharacter::OnUpdateHit() {
    constexpr double FALLS_AT = 0.5;
    // A survivor plays the animation to its end and returns to idle. One without hit points goes
    // over to dead halfway, after 0.5 s of an animation of 1 s.
    if (record.charHP > 0) return TryFinishTransitToIdle();
    if (IsCurAnimationFinish(FALLS_AT)) DoDead();
}

void LWEntityCharacter::OnUpdateSkill() {
    constexpr double STRIKES_AT = 0.7;
    TryFinishTransitToIdle();
    // Repeated in every tick from 70 percent on. An opponent who is already being hit just carries
    // on, since the request equals its state.
    if (opponent && IsCurAnimationFinish(STRIKES_AT)) opponent->SetNextState(State::hit);
}

const char* LWEntityCharacter::animationOf(State state) const {
    switch (state) {
        case State::walk:
        case State::run: return record.isTorchHolder ? "walk_torch" : "walk";
        case State::dead: return "dead";
        case State::skill: return "attack1";
        case State::hit: return "hited";
        default: return record.isTorchHolder ? "standby_torch" : "standby";
    }
}

void LWEntityCharacter::RunStateAnim(State state) {
    // The updates of these three wait for a point in the animation, so it must run to its end and
    // not loop.
    const bool playsOnce = state == State::dead || state == State::skill || state == State::hit;
    skeleton->play(animationOverride.empty() ? animationOf(state) : animationOverride, !playsOnce);
}

bool LWEntityCharacter::IsCurAnimationFinish(double fraction) const {
    const auto& track = skeleton->track();
    // No track counts as finished, or a state would wait forever for an animation that is not
    // there.
    return !track || track->time >= track->endTime * fraction;
}

void LWEntityCharacter::TryFinishTransitToIdle() {
    if (IsCurAnimationFinish(1)) SetNextState(State::idle);
}

void LWEntityCharacter::UpdateHPBar() {
    if (hpBar) hpBar->setPercent(float(shownHp));
}

void LWEntityCharacter::ReviseCharacterForward(Point direction) {
    facing->setScale({direction.x >= 0 ? 1.f : -1.f, 1});
}

void LWEntityCharacter::DoStopWalk() {
    SetNextState(State::idle);
    // Forgotten, so that a later walk to the same target starts from the place reached by then.
    walk.reset();
}

void LWEntityCharacter::DoWalkByDir(Point direction) {
    SetNextState(State::walk);
    ReviseCharacterForward(direction);
    // A zero direction has no length to divide by: the walking animation runs, but nothing moves.
    if (direction != Point{}) MoveCharacterByDir(direction / direction.length());
}

// Who walks into a wall at a slant slides along it.
void LWEntityCharacter::MoveCharacterByDir(Point direction) {
    const Point way = direction * (float(record.moveSpeed) * AppHelper::frameTime());
    // Cut to whole units: direction {0.6, 0.8} at speed 200 in a frame of 0.02 s gives {2.4, 3.2},
    // hence {2, 3}. The loop then tries {2, 3}, {2, 0} and {0, 3}, and stops at the first that the
    // maze accepts.
    const float aside = std::trunc(way.x), up = std::trunc(way.y);
    for (const Point step : {Point{aside, up}, Point{aside, 0}, Point{0, up}})
        if (step != Point{} && maze().MoveEnityByOffset(*this, step, !record.isRoadRover)) return;
}

float LWEntityCharacter::DoWalkByPos(Point target) {
    SetNextState(State::walk);
    // The same target continues the walk under way; another one starts afresh from the present
    // position.
    if (!walk || walk->target != target) walk = Walk{position(), target};
    const Point way = target - walk->start;
    ReviseCharacterForward(way);
    walk->elapsed += AppHelper::frameTime();
    const double covered = walk->elapsed * record.moveSpeed;
    // After 1.5 s at speed 100, a way of 300 is half done: 0.5. A way without length fails the
    // first test and gives 1, which also avoids dividing by 0.
    const float progress = covered < way.length() && covered >= 0 ? float(covered / way.length()) : 1;
    MoveCharacterByPosDelta(progress);
    return progress;
}

void LWEntityCharacter::MoveCharacterByPosDelta(float progress) {
    // Reckoned from the start each time, so rounding does not add up over the frames.
    maze().MoveEntityByPos(*this, walk->start + (walk->target - walk->start) * progress, !record.isRoadRover);
}
