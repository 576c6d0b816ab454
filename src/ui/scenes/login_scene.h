// Where the game begins and where every way out of it ends: logs the player out and opens the splash window,
// from which the login's windows go on.
#pragma once
#include "ui/scenes/scene.h"

class NRSceneLogin : public NRScene {
public:
    void OnEnterScene() override;
};
