// Out of reach: nobody makes one. While one lives, the textures that nothing uses are dropped in every frame
// but its first hundred. Main thread only.
#pragma once
#include "core/ticker.h"

class NRTextureManager : public NRGlobalTicker {
public:
    void startTextureManage() { running = true; }

    void stopTextureManage() { running = false; }

    void Tick(float frameTime) override;

private:
    bool running = true;
    int frames = 0;
};
