/*
 * Gives the login windows their progress reports, their ticks and their moving background. Only
 * the background takes more than a call or two: it is placed first and then set to drift for as
 * long as it runs.
 */
#include "ui/screens/login/shared.h"

#include "data/static/records/presentation.h"
#include "engine/actions/actions.h"
#include "engine/core/app.h"
#include "net/analytics.h"
#include "ui/framework/widgets.h"

namespace {

constexpr int LOGIN_FESTIVAL = 7;  // a row of SDFestivalSwitch
constexpr float FESTIVAL_SCALE = 0.85f;
constexpr float DRIFT_SPEED = 10;  // units a second

}  // namespace

void login::report(Progress progress) {
    NRAnalyster::SendAnalyster(int(progress));
}

void login::showMark(Widget* view, std::string_view path, bool chosen) {
    // Selected even when hidden, so that visibility alone tells what is chosen.
    ui::setSelected(view, path, true);
    ui::show(view, path, chosen);
}

void login::driftBackground(Widget* view) {
    Widget* panel = ui::find(view, "panel_bg");
    if (!panel) return;
    const Size window = app().windowSize();
    if (const SDFestivalSwitch& festival = SDFestivalSwitch::row(LOGIN_FESTIVAL); festival.IsOpen == 1) {
        ui::setPicture(panel, "", festival.ResourcePath);
        panel->setScale(FESTIVAL_SCALE);
        panel->setAnchor({0.5f, 0.5f});
        panel->setPosition(window.centre());
    }
    // Measured after the festival's picture and scale are set, since both can change the width. A
    // panel 1400 wide in a window of 1200 has a span of 200 and drifts 20 seconds each way; one no
    // wider than the window stays still.
    const Rect place = panel->bounds();
    panel->setX(panel->position().x - place.x);  // from its left edge, so that no drift bares the window

    const float span = place.width - window.width;
    if (span <= 0) return;
    const double seconds = span / DRIFT_SPEED;
    panel->run(
        act::forever(act::sequence(act::moveBy({-span, 0}, seconds), act::moveBy({span, 0}, seconds))));
}
