/*
 * Opens the landscape window on entering and at once names the place that follows; leaving closes
 * the window.
 */
#include "ui/scenes/loading_scene.h"

#include "core/doors/loading.h"
#include "ui/framework/window_manager.h"
#include "ui/scenes/scene_manager.h"

void NRNewLoadingScene::OnEnterScene() {
    UIManager::PushUI(_UI_LOADING_LANDSCAPE, "", true);
    NRSceneManager::setNextScene(toChange);
}

void NRNewLoadingScene::OnExitScene() {
    UIManager::CloseUI(UIManager::GetUIInst(_UI_LOADING_LANDSCAPE));
}
