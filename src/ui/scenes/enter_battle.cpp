/*
 * Stores the fight's result and the ship's position with the hero, then leaves for the battle by
 * the loading screen.
 */
#include "ui/scenes/enter_battle.h"

#include "data/models/hero.h"
#include "net/proto/message.h"
#include "net/requests/battle.h"
#include "ui/scenes/scene_loader.h"

bool enterBattle(const wire::EngageInFightResult& fight, Point shipPlace) {
    hero().lastFightResult = wire::copy(fight);
    hero().seaPosition = shipPlace;
    request::forceFightStatus(nullptr);
    return NRSceneLoader::changeToSceneByTag(SCENE_TAG::battle);
}
