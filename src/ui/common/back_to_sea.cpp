/*
 * Puts the sea layer for the hero's sea position into a new scene and switches to it; without a
 * layer the current scene stays.
 */
#include "ui/common/back_to_sea.h"

#include "app/app_helper.h"
#include "app/doors/sea.h"
#include "app/scenes/scene_tags.h"
#include "data/models/hero.h"
#include "engine/scene/scene.h"

bool ui::backToSea() {
    const RefPtr<Node> sea = doors::seaLayer(hero().seaPosition);
    if (!sea) return false;
    const auto scene = make<Scene>();
    scene->add(sea, 1, layerTag(SCENE_TAG::sea));
    AppHelper::ReplaceWithScene(scene);
    return true;
}
