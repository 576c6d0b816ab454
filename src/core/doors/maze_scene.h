// The way to the maze's scene (ui/scenes/maze_scene.h), what that calls of the maze, and what holds it.
#pragma once
#include "core/doors/door.h"
#include "core/hold.h"
#include "engine/scene/node.h"
#include "ui/framework/window_manager.h"

inline constexpr _E_WINDOWS _UI_LANDWARRIOR{114};
inline constexpr _E_WINDOWS _UI_LANDWARRIOR_PAUSE{142};

namespace doors {

inline Door<void()> goToMaze{"way into the maze"};  // in the next step, by way of the loading scene
inline Door<RefPtr<Node>()> mazeJoystick{"maze joystick"};
inline Door<void(Node* root)> enterMazeLevel{"maze level"};  // it is drawn below the root
inline Door<void(float frameTime)> tickMaze{"maze frame"};
inline Door<void()> willExitMazeLevel{"maze round's end"};
inline Door<void()> exitMazeLevel{"maze level's end"};
inline Door<Hold()> holdMaze{"hold of the maze"};
inline Door<void()> clearMazeFigures{"maze figures"};  // the cache of their skeletons

}  // namespace doors
