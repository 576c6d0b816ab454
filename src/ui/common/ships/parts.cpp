// The equipment slots of a class of ship, and what sits in them. Only to look at.
#include "ui/common/ships/parts.h"

#include "data/legacy/shop_data.h"
#include "data/models/ship.h"
#include "net/requests/ships.h"
#include "ui/common/details/ship.h"
#include "ui/common/pop_ups.h"
#include "ui/common/ships/own_ship.h"
#include "ui/framework/thing_cells.h"
#include "wire/shared.h"

namespace {

constexpr int SAIL_SLOTS = 3, ARMOUR_SLOTS = 3, GUN_SLOTS = 20;
constexpr int LOCKED_GUN_SLOTS = 8;  // the others take touches as their scene file says

int entry(const std::vector<int>& ids, int index) {
    return index < std::ssize(ids) ? ids[index] : 0;
}

// The slots name the player's own pieces, which the ship model knows once it has heard of the ship's
// equipment. An id that is no such piece is an item's.
int itemOf(int equipId) {
    const int itemId = ShipData::getInstance().getEquipIID(equipId);
    return itemId != 0 ? itemId : tables().m_items[equipId].id;
}

// An item that nobody knows leaves the slot empty.
void showItem(Widget* slot, int itemId) {
    if (itemId == 0) return;
    constexpr ui::ThingCell CELL = {.icon = "image_equip", .frame = "Image_xyd"};
    ui::setThing(slot, CELL, {ThingKind::shipEquipment, itemId});
    ui::show(slot, "image_equip");
}

void fillSlot(Widget* view, const std::string& name, bool exists, int equipId) {
    Widget* slot = ui::find(view, name);
    ui::show(slot, "", exists);
    ui::setTouchable(slot, "", false);
    if (exists) showItem(slot, itemOf(equipId));
}

// A gun is always the player's own piece. The places that the ship lacks are marked.
void fillGunSlot(Widget* slot, bool exists, int equipId) {
    if (exists) ui::show(slot, "");
    ui::show(slot, "image_not", !exists);
    if (exists) showItem(slot, ShipData::getInstance().getEquipIID(equipId));
}

}  // namespace

void ui::showOwnShip(Node& owner, const wire::ShipDefine& ship) {
    ui::flushShipDetail(owner, &ship, ship.sid);
    request::getEquipShipInfo(ship.id, &owner);
}

void ui::flushShipPartsView(Node& owner, const ShipFittings& fittings) {
    const SHIP_RES& ship = tables().m_ships[fittings.shipClassId];
    Widget* view = UICommon::openCommonView(owner).showView("common/navrelUI_common_viewship_parts.csb");
    fillSlot(view, "button_firsthead", ship.bowicon_num > 0, fittings.bowIconId);
    fillSlot(view, "button_spur", ship.bowgun_num > 0, fittings.bowGunId);
    for (int i = 0; i < SAIL_SLOTS; ++i)
        fillSlot(view, "button_sail_" + std::to_string(i), i < ship.spinnnaker_num,
            entry(fittings.spinnakerIds, i));
    for (int i = 0; i < ARMOUR_SLOTS; ++i)
        fillSlot(view, "button_armor_" + std::to_string(i), i < ship.armor_num, entry(fittings.armorIds, i));
    for (int i = 0; i < GUN_SLOTS; ++i)
        fillGunSlot(ui::find(view, "button_gun_" + std::to_string(i + 1)), i < ship.cannon_num,
            entry(fittings.cannonIds, i));
    for (int gun = 1; gun <= LOCKED_GUN_SLOTS; ++gun)
        ui::setTouchable(view, "button_gun_" + std::to_string(gun), false);
}
