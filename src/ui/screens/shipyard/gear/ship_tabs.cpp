/*
 * Fills the fixed items of the list from the fleet, position by position, and hides those left
 * over.
 */
#include "ui/screens/shipyard/gear/ship_tabs.h"

#include "ui/common/ships/broken_equipment.h"
#include "ui/framework/lists.h"
#include "ui/framework/thing_cells.h"

void showShipsList(Widget* view, const std::vector<ShipTab>& ships, int chosenShipId,
    const std::function<void(int)>& choose) {
    const List* list = ui::find<List>(view, "listview_ships");
    // A view without the list is left alone, and ships beyond its items are not shown.
    for (int position = 0; list && position < list->count(); ++position) {
        Widget* item = list->item(position);
        const bool exists = position < std::ssize(ships);
        const bool isChosen = exists && ships[position].shipId == chosenShipId;
        // Clearing must come before the mark is read below, or the chosen ship would still show
        // it.
        if (isChosen || !exists) BrokenMarks::clear(position);
        item->setVisible(exists);
        if (!exists) continue;

        const ShipTab& ship = ships[position];
        ui::setThing(
            item, {.icon = "image_ship", .frame = ""}, {ThingKind::ship, ship.sid, 1, ship.isEnhanced});
        ui::setIcon(item, "image_num", getPositionIconPath(position + 1));
        ui::show(item, "image_notify", BrokenMarks::isSet(position));
        ui::show(item, {"image_btn_on", "image_select"}, isChosen);
        ui::onTap(item, "", std::bind_front(choose, ship.shipId));
        // The chosen ship cannot be tapped, which spares a needless request for it.
        item->setTouchable(!isChosen);
    }
}
