// The way from one place of the game to another: a scene with the loading screen, which preloads the place's
// pictures and then puts its screen up. The scene manager is not told.
#pragma once
#include <functional>

#include "core/scene_tags.h"
#include "engine/scene/node.h"

namespace NRSceneLoader {

// The old scene runs to the end of the frame. A place without a screen is like a door without a room: it is
// noted in the log, the player stays, and the result is false.
// The place makes its usual screen, unless it is given another one.
bool changeToSceneByTag(SCENE_TAG tag, const std::function<RefPtr<Node>()>& screen = nullptr);

}  // namespace NRSceneLoader
