/*
 * Puts the loading screen for the tag into a new scene with physics, and has AppHelper show that
 * scene.
 */
#include "app/scenes/scene_loader.h"

#include "app/app_helper.h"
#include "app/doors/loading.h"
#include "engine/scene/scene.h"

void NRSceneLoader::changeToSceneByTag(SCENE_TAG tag) {
    constexpr int LOADING_Z = 1;
    const auto scene = make<Scene>(Scene::Physics::with);
    scene->add(doors::sceneLoading(tag), LOADING_Z);
    AppHelper::ReplaceWithScene(scene);
}
