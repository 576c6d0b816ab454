/*
 * Opens and fills the two views that tell of a city, and hands the widget back to the HUD that
 * called. The discovery is a timed sequence in which the picture flies to the centre and its
 * arrival reveals the name. The landing view is filled at once, and its stance can be set again
 * later through showStance().
 */
#include "ui/screens/sailing/hud/city_views.h"

#include "data/legacy/shop_data.h"
#include "engine/actions/actions.h"
#include "ui/framework/screen.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/sailing/markers/city_icons.h"

namespace sea_view {

Widget* openDiscovery(UIBasicLayer& hud, int cityId, Point onScreen) {
    Widget* card = hud.openView(DISCOVERY);
    if (!card) return nullptr;
    // Runs later, from the picture's animation, so the card is captured as a copied pointer. The
    // HUD is captured by reference and has to be alive by then.
    const auto revealName = [&hud, card] {
        ui::run(card, "image_light", act::fadeIn(1));
        ui::run(card, "image_cityname_bg", act::fadeIn(1));
        ui::run(card, "label_content", act::sequence(act::wait(1), act::fadeIn(1)));
        hud.listenTo(card);
    };
    card->setOpacity(0);
    card->run(act::fadeIn(1));
    ui::run(card, "image_light", act::forever(act::rotateBy(360, 2)));
    ui::setText(card, "label_cityname", tables().m_cities[cityId].name);
    ui::setIcon(card, "button_cueta", cityIconPath(tables().m_cities[cityId]));
    // The position must be set before the move starts, since moveTo sets out from where the widget
    // is.
    ui::setPosition(card, "button_cueta", onScreen);
    // The flight takes one second, and only then does the card itself hear taps. The text waits
    // another second in revealName, so it begins to appear after two seconds and is fully there
    // after three.
    ui::run(card, "button_cueta", act::sequence(act::moveTo(DESIGN_SIZE.centre(), 1), act::call(revealName)));
    return card;
}

Widget* openLanding(UIBasicLayer& hud, const Port& port) {
    Widget* dialog = hud.openView(LANDING);
    ui::setPhrase(dialog, "label_price_num",
        port.hasLicence ? "TIP_SAILING_HAVE_CITY_LICENSE" : "TIP_SAILING_NOT_CITY_LICENSE");
    for (const char* name : {"label_goods_name", "label_goods_name_0"})
        ui::setText(dialog, name, tables().m_cities[port.cityId].name);
    for (const char* flag : {"image_flag", "image_flag_0"}) ui::setFlag(dialog, flag, port.nation);
    showStance(dialog, port.isFriendly);
    return dialog;
}

// Changes only the picture and the phrase of the stance, so it can be called on a landing view
// that is already open.
void showStance(Widget* landing, bool isFriendly) {
    ui::setIcon(
        landing, "image_friend", isFriendly ? "res/shipAttIcon/friend.png" : "res/shipAttIcon/enemy.png");
    ui::setPhrase(landing, "label_stance", isFriendly ? "TIP_ITEM_S_FRIEND" : "TIP_ITEM_S_ENEMY");
}

}  // namespace sea_view
