/*
 * Works out the cabins of a class of ship from two sources: the layout of rooms for its type, and
 * the class's own count of each kind. treatShipCabinNo walks the layout and uses up the counts,
 * getCabinsInfo adds up the result by kind, and flushShipCabinsView lists that two to a row.
 * getRoomType leaves the counts aside.
 */
#include "ui/common/ships/cabins.h"

#include "data/legacy/shop_data.h"
#include "data/number_lists.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"

namespace {

constexpr int LAST_LISTED_KIND = 10;
constexpr int MERCENARY_CABIN = 20;  // wherever the layout has one

int roomPositions(int shipType) {
    return shipType == 3 ? 33 : shipType == 2 ? 24 : 16;
}

int cabinKindAt(int shipType, int position) {
    const SHIP_ROOM_INFO* room = tables().m_flagshipRoomsDefine.findIf(
        [&](const SHIP_ROOM_INFO& row) { return row.ship_type == shipType && row.room_id == position; });
    return room ? room->room_type : 0;
}

}  // namespace

// The ship's type has a layout of rooms, of which the class has only so many of each kind.
std::vector<int> treatShipCabinNo(int shipClassId) {
    const SHIP_RES& ship = tables().m_ships[shipClassId];
    // The count of a kind sits at index kind - 1, for kinds up to 19. MERCENARY_CABIN has no count
    // and is never used up.
    std::vector<int> left = numbersInSlots(ship.room_define, MERCENARY_CABIN - 1);
    std::vector<int> kinds;
    for (int position = 1; position <= roomPositions(ship.type); ++position) {
        const int kind = cabinKindAt(ship.type, position);
        // Lower positions are served first. With one cabin of kind 3 left and that kind at
        // positions 2 and 5, position 2 gets 3 and position 5 gets 0.
        const bool isLeft = kind >= 1 && kind <= std::ssize(left) && left[kind - 1] > 0;
        if (isLeft) --left[kind - 1];
        // A missing room is entered as 0 and not skipped, so that the cabin at a position stays at
        // index position - 1.
        kinds.push_back(isLeft || kind == MERCENARY_CABIN ? kind : 0);
    }
    return kinds;
}

std::map<int, int> getCabinsInfo(int shipClassId) {
    std::map<int, int> cabins;
    // Kinds 11 to 19 are left out here, although treatShipCabinNo can return them.
    for (const int kind : treatShipCabinNo(shipClassId))
        if (kind > 0 && (kind <= LAST_LISTED_KIND || kind == MERCENARY_CABIN)) ++cabins[kind];
    return cabins;
}

int getRoomType(int shipClassId, int cabinNo) {
    return cabinNo < 1 ? -1 : cabinKindAt(tables().m_ships[shipClassId].type, cabinNo);
}

void ui::flushShipCabinsView(Node& owner, int shipClassId) {
    Widget* view = UICommon::openCommonView(owner).showView("common/navrelUI_common_viewship_cabins.csb");
    const Widget* rowTemplate = ui::find(view, "panel_cabin");
    Widget* row = nullptr;
    bool isLeft = true;
    for (const auto& [kind, count] : getCabinsInfo(shipClassId)) {
        // The first kind always starts a row, so row is set before a right half is filled. Three
        // kinds make two rows, the second with its right cabin hidden.
        if (isLeft) row = ui::appendRow(ui::find<List>(view, "listview_content"), rowTemplate);
        ui::show(row, "image_cabin_2", !isLeft);
        Widget* cabin = ui::find(row, isLeft ? "image_cabin_1" : "image_cabin_2");
        ui::setIcon(cabin, "", getCarbinTexturePath(kind));
        ui::setText(cabin, "label_derable", tables().m_flagshipJobs[kind].room);
        ui::setCount(cabin, "label_derable_num", count);
        isLeft = !isLeft;
    }
    ui::addListViewBar(view, "listview_content");
}
