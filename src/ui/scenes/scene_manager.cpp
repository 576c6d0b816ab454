/*
 * Holds at most one pending change of place and carries it out in a step of every frame. Setting a
 * place only stores a closure; the screen is made when TickScenes runs it.
 */
#include "ui/scenes/scene_manager.h"

#include "core/ticker.h"
#include "engine/core/app.h"
#include "ui/scenes/loading_scene.h"
#include "ui/scenes/scene_loader.h"

NRSceneManager::NRSceneManager() {
    setNextScene(SCENE_TAG::login);
    app().everyFrame(this, SERVICE_PRIORITY, [this](double) { TickScenes(); });
}

NRSceneManager::~NRSceneManager() {
    app().stopEveryFrame(this);
}

void NRSceneManager::setNextScene(SCENE_TAG place, bool viaLoading) {
    getInstance().goOn = [place, hasLandscape = viaLoading && place != SCENE_TAG::login] {
        if (hasLandscape)
            NRSceneLoader::showPlace(SCENE_TAG::none, make<NRNewLoadingScene>(place));
        else
            NRSceneLoader::showPlace(place);
    };
}

void NRSceneManager::TickScenes() {
    NRScene::GetSceneRootRefNode();  // forgets one that has left its parent, even if it comes back later
    // Emptied before the call, so a place that is set while next() runs is kept for the following
    // frame.
    if (const auto next = std::exchange(goOn, nullptr)) next();
}
