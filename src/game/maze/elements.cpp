/*
 * A trap and a chest ask their HeroWatch on each tick whether the hero is near, and act when the
 * answer changes what they remember. The trap queues its buff as a command and counts down to its
 * own removal. The chest marks the hero as held and announces itself through events. The arena
 * only puts one picture in front of another.
 */
#include "game/maze/elements.h"

#include "core/util/strings.h"
#include "data/static/records/maze.h"
#include "engine/graphics/sprite.h"
#include "game/maze/events.h"
#include "game/maze/scene_mgr.h"

void LWEntityTrap::OnCreateEnity() {
    const SDMazeSceneElement& row = SDMazeSceneElement::row(record.teId);
    radius = row.radius;
    remainingTriggers = triggersOf(row.trigger_type);
    add(make<Sprite>(row.resource));
}

void LWEntityTrap::OnTickEntity(float) {
    const HeroWatch::Sight sight = watch.tick(*this, radius);
    // A tick without a look leaves the flag alone; were it cleared then, a hero who stays inside
    // would set the trap off at each look.
    if (sight == HeroWatch::Sight::far) isHeroInside = false;
    if (sight == HeroWatch::Sight::near && !std::exchange(isHeroInside, true)) TrapEvent();
}

void LWEntityTrap::TrapEvent() {
    maze().AppendCmd<LWCommandSpawnInGameBuff>(
        StrUtils::toInt(SDMazeSceneElement::row(record.teId).option_1_result));
    // With a trigger_type of 2, the second visit brings this to 0 and the trap goes.
    if (--remainingTriggers <= 0) RemoveMe();
}

void LWEntityChest::OnCreateEnity() {
    add(make<Sprite>(SDMazeSceneChest::row(record.teId).chest_icon));
    standInDepth();
}

void LWEntityChest::OnTickEntity(float) {
    const HeroWatch::Sight sight = watch.tick(*this, record.viewRadius);
    if (sight == HeroWatch::Sight::near && !holding && !maze().GetHero()->getCharData().busyState) {
        hold(true);
        NREventManager::PushEvent(EVT_MAZE_CHEST_SHOW, {record.teId, insId});
    } else if (sight == HeroWatch::Sight::far && holding) {
        hold(false);
        NREventManager::PushEvent(EVT_MAZE_CHEST_HIDE);
    }
}

void LWEntityChest::OnDestroyEnity() {
    if (holding) hold(false);
}

void LWEntityChest::hold(bool holds) {
    holding = holds;
    LWEntityCharacter* hero = maze().GetHero();
    // A chest can be destroyed when there is no hero any more; then only its own flag changes.
    if (!hero) return;
    hero->getCharData().busyState = holds;
    hero->getCharData().isAttackable = !holds;
}

void LWEntityArena::OnCreateEnity() {
    add(make<Sprite>(record.sprPath));
    const auto front = make<Sprite>(record.spr2Path);
    front->setPosition({-2, -7});
    add(front, 2);
}
