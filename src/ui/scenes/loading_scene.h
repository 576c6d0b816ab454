// Shows a landscape for a moment, on the way to another state of the scene manager.
#pragma once
#include "ui/scenes/scene.h"

class NRNewLoadingScene : public NRScene {
public:
    NRNewLoadingScene() : NRScene(NRSceneType::loading) {}

    void setToChange(NRSceneType type) { toChange = type; }

    void OnEnterScene() override;
    void OnTickScene() override;
    void OnExitScene() override;

private:
    NRSceneType toChange = NRSceneType::none;
};
