// Shows a landscape for a moment, on the way to another place.
#pragma once
#include "core/scene_tags.h"
#include "ui/scenes/scene.h"

class NRNewLoadingScene : public NRScene {
public:
    explicit NRNewLoadingScene(SCENE_TAG toChange) : toChange(toChange) {}

    void OnEnterScene() override;
    void OnExitScene() override;

private:
    const SCENE_TAG toChange;
};
