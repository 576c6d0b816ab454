#include "ui/scenes/maze_scene.h"

#include "core/app_helper.h"
#include "core/doors/maze_scene.h"
#include "engine/input/keys.h"
#include "engine/scene/scene.h"
#include "ui/framework/window_manager.h"
#include "ui/scenes/scene_manager.h"

namespace {

constexpr int LEVEL_Z = -1;
constexpr int KEY_PRIORITY = -128;

const Hang way(doors::goToMaze, [] {
    NRSceneManager::setCurSceneDirty();
    NRSceneManager::setNextScene(NRSceneType::landWarrior, true);
});

}  // namespace

void NRSceneLandWarrior::OnEnterScene() {
    SetSceneRootRefNode(nullptr);
    NRSceneManager::getInstance().place = NRSceneType::landWarrior;

    rootNode()->add(doors::mazeJoystick());
    const auto level = make<Layer>();
    rootNode()->add(level, LEVEL_Z);
    doors::enterMazeLevel(level);

    UIManager::PushUI(_UI_LANDWARRIOR);
    keyListener = listenKeys(KEY_PRIORITY, [](Key key) {
        if (key == Key::back) UIManager::PushUI(_UI_LANDWARRIOR_PAUSE);
    });
}

void NRSceneLandWarrior::OnTickScene() {
    if (rootNode()) doors::tickMaze(AppHelper::frameTime());
}

void NRSceneLandWarrior::OnWillExitScene() {
    doors::willExitMazeLevel();
}

void NRSceneLandWarrior::OnExitScene() {
    doors::exitMazeLevel();
    stopListening(keyListener);
    // Left standing, the mark would keep the back key from every later screen.
    NRSceneManager::getInstance().place = NRSceneType::none;
    NRScene::OnExitScene();
}
