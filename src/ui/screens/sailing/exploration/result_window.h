// What the windows share that tell how an exploration has turned out.
#pragma once
#include "core/hold.h"
#include "ui/framework/window.h"

class ExploreResultWindow : public IUIBase {
protected:
    static constexpr int FOUND_EFFECT = 801;  // in SDAudioEffect

    Hold hold;  // until it has closed

    explicit ExploreResultWindow(Hold hold) : hold(std::move(hold)) {}

    void showTitlePlate(bool hasFound);
    void showWinBackground();  // a glow behind "image_bg"

    void OnClean() override;
};
