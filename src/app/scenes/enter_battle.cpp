/*
 * Leaves the fight's result and the ship's place with the hero before it asks for the battle
 * scene.
 */
#include "app/scenes/enter_battle.h"

#include "app/scenes/scene_loader.h"
#include "data/models/hero.h"
#include "net/proto/wire.h"
#include "net/requests/battle.h"

bool enterBattle(const wire::EngageInFightResult& fight, Point shipPlace) {
    hero().lastFightResult = wire::copy(fight);
    hero().seaPosition = shipPlace;
    request::forceFightStatus(nullptr);
    return NRSceneLoader::changeToSceneByTag(SCENE_TAG::battle);
}
