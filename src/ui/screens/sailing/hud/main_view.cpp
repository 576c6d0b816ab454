/*
 * Writes a voyage's values into the widgets of the HUD's main view. The free functions keep no
 * state and work on the root they are given. MiniMap remembers the current sea, so that it loads a
 * new map and announces a name only when the ship crosses into another one.
 */
#include "ui/screens/sailing/hud/main_view.h"

#include <utility>

#include "data/picture_paths.h"
#include "engine/actions/actions.h"
#include "engine/graphics/textures.h"
#include "engine/ui/theme.h"
#include "ui/common/progress/gain_panel.h"
#include "ui/framework/clocks.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"

namespace sea_view {

void showStock(Widget* root, StockWidgets stock, int amount, int most, bool isShort) {
    constexpr const char *AMOUNT = "label_ship_durable_num_1", *MOST = "label_ship_durable_num_2";
    // Supplies and crew use the same label names, so the search has to start inside the right
    // group.
    Widget* numbers = ui::find(root, stock.numbers);
    ui::setFraction(numbers, AMOUNT, MOST, amount, most);
    ui::setColour(numbers, AMOUNT, isShort ? theme::RED : theme::PARCHMENT);
    ui::setProgress(root, stock.bar, amount, most);
}

void showGauges(Widget* root, int64_t exp, int64_t fame) {
    ui::showLevelGauges(ui::find(root, "button_head_player_bg"), exp, fame);
}

void showLevels(Widget* root, int expLevel, int fameLevel) {
    ui::setNumber(root, "image_head_lv/label_lv", expLevel);
    ui::setNumber(root, "image_head_lv/label_lv_r", fameLevel);
}

void showPosition(Widget* root, Point position) {
    // The casts cut off the fraction, so 12.9 is shown as 12.
    ui::setText(root, "label_coordinates_num", ui::coordinates(int64_t(position.x), int64_t(position.y)));
}

void showDay(Widget* root, int day) {
    ui::setText(root, "label_ship_days_num_1", ui::days(day));
}

Widget* showSeaProp(Widget* root, size_t place, int count) {
    // The place picks both the cell and the item: place 1 is the widget image_item1 with item 60.
    // It must be below the size of SEA_PROPS, as nothing checks it here.
    Widget *row = ui::find(root, "image_item"), *cell = ui::find(row, "image_item" + std::to_string(place));
    ui::show(row, "");
    ui::setIcon(cell, "", getItemIconPath(SEA_PROPS[place]));
    ui::setTag(cell, "", SEA_PROPS[place]);
    ui::setNumber(cell, "label_num", count);
    ui::setColour(cell, "label_num", count > 0 ? theme::PARCHMENT : theme::RED);
    return cell;
}

void showSafety(Widget* root, bool isSafe) {
    Widget* label = ui::find(root, "label_warning_name");
    if (!label) return;
    // An earlier blink may be stopped while the label is hidden, so it is made visible again
    // before the new text.
    label->stopActions();
    label->setVisible(true);
    ui::setPhrase(label, "", isSafe ? "TIP_SAFE_AREA" : "TIP_DANGEROUS_AREA");
    ui::setColour(label, "", isSafe ? theme::GREEN : theme::RED);
    if (!isSafe) label->run(act::blink(3, 2));
}

void mapNameAction(Widget* root, const std::string& text, float shownAt, double fadeOutSeconds) {
    Widget* banner = ui::find(root, "image_cityname_bg");
    if (!banner) return;
    const float width = banner->size().width;
    ui::setText(banner, "label_map_name", text);
    banner->stopActions();
    // The start is set outright, so a banner cut off halfway begins afresh. With a width of 400
    // and shownAt 0 it slides from -400 to 0; with shownAt 1, from 0 to 400. It is fully visible
    // after 1.5 seconds and leaves at 4.5.
    banner->setX((shownAt - 1) * width);
    banner->setOpacity(0);
    banner->run(act::together(act::moveBy({width, 0}, 1),
        act::sequence(act::wait(0.5), act::fadeIn(1), act::wait(3),
            act::together(act::moveBy({-width, 0}, 1.5), act::fadeOut(fadeOutSeconds)))));
}

MiniMap::MiniMap(Widget* root) : root(root), m_miniMap(ui::find(root, "panel_map/image_map_2_m")) {}

// Read in the background, or the ship would halt where one sea meets the next.
void MiniMap::showMap(const std::string& file) {
    // The map's widget is captured as a weak pointer, because the view may be gone when the
    // picture is ready.
    textures().loadLater(
        file, [map = m_miniMap, file](const std::string&, Texture*) { ui::setIcon(map, "", file); });
}

std::optional<WorldPage> MiniMap::follow(Point ship) {
    const WorldPage zone = WorldPage::ofShip(ship);
    // The first call counts as new too, since an empty m_currentZone differs from any page.
    const bool isNew = std::exchange(m_currentZone, zone) != zone;
    if (isNew) {
        showMap(zone.miniMap());
        // A page that tests false only changes the label, without the banner, and is not returned
        // to the caller.
        zone ? mapNameAction(root, zone.name()) : ui::setText(root, "label_map_name", zone.name());
    }
    if (m_miniMap) m_miniMap->setPosition(zone.miniMapPosition(ship, m_miniMap->size()));
    return isNew && zone ? m_currentZone : std::nullopt;
}

}  // namespace sea_view
