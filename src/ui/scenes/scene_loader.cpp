/*
 * Leads to a place in one of two ways: through the loading screen, after a check that the place is
 * known, or directly by wrapping its screen in a new engine scene. Both end in the same showPlace,
 * which leaves the running scene alone when there is no screen.
 */
#include "ui/scenes/scene_loader.h"

#include "core/app_helper.h"
#include "core/doors/loading.h"
#include "engine/core/app.h"
#include "engine/scene/scene.h"
#include "ui/framework/levels.h"

bool NRSceneLoader::changeToSceneByTag(SCENE_TAG tag, const Place::Factory& screen) {
    if (!doors::placeExists(tag)) {
        logOnce("there is no place %d", int(tag));
        return false;
    }
    return showPlace(SCENE_TAG::none, doors::sceneLoading(tag, screen));
}

Scene* NRSceneLoader::showPlace(SCENE_TAG place, const RefPtr<Node>& screen) {
    using enum SCENE_TAG;
    if (!screen) return nullptr;
    const auto scene = make<Scene>();
    scene->add(screen, Level::page, layerTag(place));
    // At the start no scene is running yet, so there is nothing to replace.
    if (app().scene())
        AppHelper::ReplaceWithScene(scene, place == city || place == sea || place == battle);
    else
        AppHelper::RunWithWithScene(scene);
    return scene;
}

Scene* NRSceneLoader::showPlace(SCENE_TAG place) {
    return showPlace(place, Place::create(place));
}
