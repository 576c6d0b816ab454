/*
 * Hangs a looping sprite on an icon and builds the frame animations for it and for other callers.
 * The child named SHINE is the only record that an icon shines.
 */
#include "ui/common/looks/shine.h"

#include "data/static/catalogue/pictures.h"
#include "engine/graphics/animation.h"
#include "engine/graphics/sheets.h"
#include "engine/graphics/sprite.h"
#include "engine/ui/widget.h"

namespace {

constexpr const char* SHINE = "shine";

Animation effect(const char* frameName, double frameSeconds) {
    constexpr int FRAMES = 28;
    sheets().add(SHEET_UI_COMMON_0);
    sheets().add(SHEET_UI_COMMON_1);
    return {sheets().numberedFrames(frameName, FRAMES), frameSeconds};
}

void addShine(Widget& icon) {
    constexpr float SCALE = 0.6;
    constexpr double FADE = 0.5, REST = 3;
    const auto shine = make<Sprite>();
    shine->setName(SHINE);
    shine->setPosition(icon.size().centre());
    shine->setScale(SCALE);
    shine->setOpacity(0);
    shine->run(act::forever(act::sequence(
        act::fadeIn(FADE), act::play(ui::shineAnimation()), act::fadeOut(FADE), act::wait(REST))));
    icon.add(shine);
}

}  // namespace

Animation ui::shineAnimation(double frameSeconds) {
    return effect("shinelight/eff_shinelight_", frameSeconds);
}

Animation ui::glowAnimation(double frameSeconds) {
    return effect("glowshine/eff_glowshine_", frameSeconds);
}

// Looks for the child first, so repeated calls neither stack sprites nor restart one.
void ui::setShining(Widget* icon, bool shines) {
    if (!icon) return;
    Node* shine = icon->child(SHINE);
    if (shines && !shine) addShine(*icon);
    if (!shines && shine) shine->remove();
}
