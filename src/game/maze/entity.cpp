/*
 * Orders entities by depth, marks those that leave the scene for removal, and spaces out their
 * distance checks to the hero.
 */
#include "game/maze/entity.h"

#include "data/sums.h"
#include "game/maze/scene_mgr.h"

void LWEntity::onExit() {
    Node::onExit();
    RemoveMe();
}

void LWEntity::standInDepth() {
    const int depth = std::min(limitedInt(LWMapRender::FOG_Z - position().y), LWMapRender::FOG_Z - 1);
    if (depth != z()) setZ(depth);
}

HeroWatch::Sight HeroWatch::tick(const LWEntity& watcher, int radius) {
    constexpr int TICKS_BETWEEN = 10;
    // Counting from 0, the first look comes on the twelfth call; the reset to 1 makes it every
    // eleventh from then on.
    if (checkCounter++ <= TICKS_BETWEEN) return Sight::none;
    checkCounter = 1;
    const LWEntity* hero = maze().GetHero();
    if (!hero) return Sight::none;
    return (hero->position() - watcher.position()).length() <= float(radius) ? Sight::near : Sight::far;
}
