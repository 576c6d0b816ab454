// Where the engine enters the game. The host sets the asset folder, the writable folder and the settings
// file, and then:
//
//     const auto game = createGame();
//     if (app().start(*game)) app().run();
//
// The launch makes the services (registry.h); the first frame enters the login scene. They end with the game.
#pragma once
#include <memory>

#include "engine/core/app.h"

std::unique_ptr<Game> createGame();
