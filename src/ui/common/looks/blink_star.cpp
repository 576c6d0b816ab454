/*
 * Builds the star's animation from 24 numbered frames, adding the sheets first because the frames
 * are looked up in them.
 */
#include "ui/common/looks/blink_star.h"

#include "data/static/catalogue/pictures.h"
#include "engine/graphics/sheets.h"

Animation blinkStar() {
    constexpr int FRAMES = 24;
    for (const char* sheet : {SHEET_UI_COMMON_0, SHEET_UI_COMMON_1, "eff_plist/fx_blinkstar.plist"})
        sheets().add(sheet);
    return Animation(sheets().numberedFrames("blinkstar/eff_blinkstar_", FRAMES), 1.0 / FRAMES);
}
