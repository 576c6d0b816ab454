// What the maze's scene and the receiver of battles find behind their doors.
#include "core/doors/maze_battle.h"
#include "core/doors/maze_scene.h"
#include "data/models/land_warrior.h"
#include "game/maze/scene_mgr.h"
#include "net/requests/maze.h"
#include "ui/framework/joystick.h"
#include "ui/framework/moving_world.h"
#include "ui/framework/window_manager.h"
#include "ui/scenes/scene_loader.h"

namespace {

// When OnEnterLevel returns false there is no level to play. The exploration is ended on the
// server before the tip appears, so that does not depend on the player's tap; the tap only changes
// the scene.
void enterLevel(Node* root) {
    if (maze().OnEnterLevel(*root)) return;
    request::SendEndMazeExplore();
    UIManager::ShowTipsOneBtn(
        "TIP_MAZE_BAD_MAP", [] { NRSceneLoader::changeToSceneByTag(SCENE_TAG::resumeAtSea); });
}

// The model is discarded only after OnExitLevel has returned, so that call still finds the
// expedition's data in place.
void exitLevel() {
    maze().OnExitLevel();
    LandWarriorData::discard();
}

const Hang levelDoors[] = {
    {doors::mazeJoystick, [] { return RefPtr<Node>(make<UIJoystick>()); }},
    {doors::enterMazeLevel, enterLevel},
    {doors::tickMaze, [](float frameTime) { maze().OnTickScene(frameTime); }},
    {doors::willExitMazeLevel, [] { maze().OnWillExitLevel(); }},
    {doors::exitMazeLevel, exitLevel},
    {doors::holdMaze, [] { return maze().hold(); }},
    {doors::playMazeBattle,
        [](const wire::MazeBattleResult& reply) { maze().roundRunner().ParseBattleRoundData(reply); }},
};
// Takes the same door that levelDoors fills with maze().hold().
const ui::MovingWorld world(doors::holdMaze);

}  // namespace
