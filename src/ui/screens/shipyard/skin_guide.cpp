/*
 * Leads the player to the change of skin by looking every 0.1 seconds for the next button and
 * pressing it through the screen that holds it. The hint in the hero's notes and the stored
 * ship_sail_changed decide whether it is due, and it removes itself once it is not.
 */
#include "ui/screens/shipyard/skin_guide.h"

#include "data/data_utils.h"
#include "data/models/hero.h"
#include "ui/framework/loading_indicator.h"
#include "ui/framework/widgets.h"

namespace shipyard {

namespace {

constexpr const char* FLEET_TABS = "shipyard/navrelUI_shipyard_fleet.csb";
constexpr const char* APPEARANCE_VIEW = "shipyard/navrelUI_shipyard_fleet_appearence.csb";
constexpr double PERIOD = 0.1;

// False means that the button has not appeared yet, so the next tick tries again.
bool press(UIBasicLayer& screen, const char* view, const char* name) {
    Widget* button = ui::find(screen.getViewRoot(view), name);
    if (button) screen.menuCall_func(*button);
    return button;
}

}  // namespace

bool& SkinGuide::skinHint() {
    struct Errand {
        bool isOpen = false;
    };

    return hero().notes<Errand>().isOpen;
}

bool SkinGuide::isDue() {
    return skinHint() && !DataUtils::GetBoolForKey("ship_sail_changed", false, Scope::player);
}

SkinGuide::SkinGuide(UIBasicLayer& yard, UIShipyardEquip& gear) : yard(yard), gear(gear) {
    UILoadingIndicator::showSelf(*this);
    every("next button", PERIOD, [this] { guideForChangeSkin(); });
}

void SkinGuide::onServerEvent(const Reply& reply) {
    // A refused chat message has nothing to do with the way there and does not end it.
    if (reply.failed && !reply.isChat) remove();
}

void SkinGuide::guideForChangeSkin() {
    if (!isDue()) return remove();
    if (!hasPressedTab) hasPressedTab = press(yard, FLEET_TABS, "button_appearence");
    // The button alone is not enough: the press also waits until the panel has its ship models.
    if (gear.hasShipModels() && press(gear, APPEARANCE_VIEW, "button_change")) remove();
}

}  // namespace shipyard
