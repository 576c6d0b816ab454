#include "ui/scenes/loading_scene.h"

#include "core/doors/loading.h"
#include "ui/framework/window_manager.h"
#include "ui/scenes/scene_manager.h"

void NRNewLoadingScene::OnEnterScene() {
    SetSceneRootRefNode(nullptr);
    UIManager::PushUI(_UI_LOADING_LANDSCAPE, "", true);
}

void NRNewLoadingScene::OnTickScene() {
    NRSceneManager::setNextScene(toChange);
}

void NRNewLoadingScene::OnExitScene() {
    NRScene::OnExitScene();
    UIManager::CloseUI(UIManager::GetUIInst(_UI_LOADING_LANDSCAPE));
}
