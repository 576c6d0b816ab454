/*
 * Gives the windows that tell an exploration's outcome their title plate and glow, and releases
 * the hold and two picture sheets when they are cleaned up.
 */
#include "ui/screens/sailing/exploration/result_window.h"

#include "data/static/catalogue/pictures.h"
#include "engine/graphics/sheets.h"
#include "engine/graphics/sprite.h"
#include "ui/common/looks/shine.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"

void ExploreResultWindow::showTitlePlate(bool hasFound) {
    ui::setIcon(m_mainWidget, "image_title",
        ui::scenePath(hasFound ? "login_ui/sailing_720/salvage_title_bg_1.png"
                               : "login_ui/sailing_720/salvage_title_bg_2.png"));
}

void ExploreResultWindow::showWinBackground() {
    constexpr int BEHIND = -1;
    constexpr Point OFFSET = {300, 200};
    Widget* ground = ui::find(m_mainWidget, "image_bg");
    if (!ground) return;
    const auto glow = make<Sprite>();
    glow->setName("spriteAnimate");
    glow->setScale(2);
    glow->setPosition(ground->position() - OFFSET);
    // Starts invisible for the fade-in. After the fade-out nothing removes the glow; it stays as a
    // child of the background.
    glow->setOpacity(0);
    ground->add(glow, BEHIND);
    glow->run(act::sequence(act::fadeIn(0.5), act::play(ui::glowAnimation()), act::fadeOut(0.5)));
}

// An override in a subclass must call this, or the hold lasts until the window object itself is
// gone.
void ExploreResultWindow::OnClean() {
    hold.reset();
    sheets().remove(SHEET_UI_COMMON_0);
    sheets().remove(SHEET_UI_COMMON_1);
}
