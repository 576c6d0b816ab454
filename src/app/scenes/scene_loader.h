// The way from one place of the game to another: a scene with the loading screen, which preloads the place's
// pictures and then puts its screen up. The scene manager is not told.
#pragma once
#include "app/scenes/scene_tags.h"

namespace NRSceneLoader {

void changeToSceneByTag(SCENE_TAG tag);

}  // namespace NRSceneLoader
