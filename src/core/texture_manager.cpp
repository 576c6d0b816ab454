/*
 * Lets 100 running frames pass before the first drop; while stopped, the count stands still and is
 * not reset.
 */
#include "core/texture_manager.h"

#include "engine/graphics/textures.h"

void NRTextureManager::Tick(float) {
    constexpr int FRAMES_OF_GRACE = 100;
    if (!running) return;
    if (frames < FRAMES_OF_GRACE)
        ++frames;
    else
        textures().dropUnused(std::chrono::seconds(0));
}
