#include "ui/scenes/scene_manager.h"

#include "core/ticker.h"
#include "engine/core/app.h"
#include "ui/scenes/loading_scene.h"
#include "ui/scenes/login_scene.h"
#include "ui/scenes/maze_scene.h"

NRSceneManager::NRSceneManager() {
    using enum NRSceneType;
    scenes = {
        {login, make<NRSceneLogin>()},
        {landWarrior, make<NRSceneLandWarrior>()},
        {loading, make<NRNewLoadingScene>()},
    };
    for (const NRSceneType plain : {idle, portal, sailing, battle, solo})
        scenes[plain] = make<NRScene>(plain);
    target = scenes[login];
    app().everyFrame(this, SERVICE_PRIORITY, [this](double) { TickScenes(); });
}

NRSceneManager::~NRSceneManager() {
    app().stopEveryFrame(this);
}

void NRSceneManager::setNextScene(NRSceneType type, bool viaLoading) {
    NRSceneManager& self = getInstance();
    if (!self.scenes.contains(type)) return;
    if (type == NRSceneType::login || !viaLoading) {
        self.target = self.scenes[type];
        return;
    }
    auto* loading = as<NRNewLoadingScene>(self.scenes[NRSceneType::loading]);
    if (self.target == loading) return;
    loading->setToChange(type);
    self.target = loading;
}

void NRSceneManager::setCurSceneDirty() {
    getInstance().dirty = true;
}

void NRSceneManager::backToLogin() {
    setCurSceneDirty();
    setNextScene(NRSceneType::login);
}

NRSceneType NRSceneManager::curSceneType() const {
    return current ? current->curSceneType() : NRSceneType::none;
}

void NRSceneManager::TickScenes() {
    NRScene::GetSceneRootRefNode();  // forgets one that has left its parent, even if it comes back later
    if (!dirty && target == current) return current->OnTickScene();
    dirty = false;
    current = target;
    if (current->curSceneType() != NRSceneType::idle) current->ChangeScene();
}
