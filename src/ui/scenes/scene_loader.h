// The ways from one place of the game to another. Each place has a scene of the engine to itself, with its
// screen in it. The old scene runs to the end of the frame.
#pragma once
#include "ui/scenes/places.h"

class Scene;

namespace NRSceneLoader {

// By way of the loading screen, which preloads the place's pictures. A place without a screen is like a door
// without a room: it is noted in the log, the player stays, and the result is false. The place makes its
// usual screen, unless it is given another one.
bool changeToSceneByTag(SCENE_TAG tag, const Place::Factory& screen = nullptr);

// At once. Gives the new scene, or null when there is no screen: then the player stays.
Scene* showPlace(SCENE_TAG place, const RefPtr<Node>& screen);
Scene* showPlace(SCENE_TAG place);  // with its usual screen

}  // namespace NRSceneLoader
