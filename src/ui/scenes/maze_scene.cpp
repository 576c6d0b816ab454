/*
 * Sets up the maze's stage and passes the scene's life cycle on to the maze through its doors.
 * Entering adds the joystick and the level layer, then opens the HUD and listens for the back key;
 * leaving undoes this in two steps, before and after the nodes have left.
 */
#include "ui/scenes/maze_scene.h"

#include "core/app_helper.h"
#include "core/doors/maze_scene.h"
#include "engine/input/keys.h"
#include "ui/framework/window_manager.h"
#include "ui/scenes/places.h"
#include "ui/scenes/scene_manager.h"

namespace {

constexpr int LEVEL_Z = -1;
constexpr int KEY_PRIORITY = -128;

const Place place(SCENE_TAG::landWarrior, [] { return make<NRSceneLandWarrior>(); });
const Hang way(doors::goToMaze, [] { NRSceneManager::setNextScene(SCENE_TAG::landWarrior, true); });

}  // namespace

void NRSceneLandWarrior::OnEnterScene() {
    add(doors::mazeJoystick());
    const auto level = make<Layer>();
    // The negative order draws the level beneath the joystick, which was added with the default
    // one.
    add(level, LEVEL_Z);
    doors::enterMazeLevel(level);

    UIManager::PushUI(_UI_LANDWARRIOR);
    keyListener = listenKeys(KEY_PRIORITY, [](Key key) {
        if (key == Key::back) UIManager::PushUI(_UI_LANDWARRIOR_PAUSE);
    });
}

void NRSceneLandWarrior::OnTickScene() {
    doors::tickMaze(AppHelper::frameTime());
}

void NRSceneLandWarrior::OnWillExitScene() {
    doors::willExitMazeLevel();
}

void NRSceneLandWarrior::OnExitScene() {
    doors::exitMazeLevel();
    // Otherwise the back key would go on opening the pause window after the maze.
    stopListening(keyListener);
    doors::clearMazeFigures();
}
