// The stage of a maze expedition: joystick, HUD and back key. The maze itself lies behind doors/maze_scene.h.
#pragma once
#include "engine/input/touch.h"
#include "ui/scenes/scene.h"

class NRSceneLandWarrior : public NRScene {
public:
    void OnEnterScene() override;
    void OnTickScene() override;
    void OnWillExitScene() override;
    void OnExitScene() override;

private:
    ListenerHandle keyListener = 0;
};
