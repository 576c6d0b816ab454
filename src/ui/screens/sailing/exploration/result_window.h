// What the windows share that tell how an exploration has turned out.
#pragma once
#include "ui/framework/window.h"

class ExploreResultWindow : public IUIBase {
protected:
    static constexpr int FOUND_EFFECT = 801;  // in SDAudioEffect

    void showTitlePlate(bool hasFound);
    void showWinBackground();  // a glow behind "image_bg"
    void showGainsSoon();      // the practice gained, if any
    void endExploration();     // and closes

    void OnClean() override;
};
