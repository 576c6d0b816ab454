/*
 * Draws a GearEdit on the gear page: the ship's figures, one button for each emblem, bow gun, sail
 * and armour slot, and one button that stands for all the cannons. The cannons have a view of
 * their own, filled by flushGunSlots. Both go through showPiece, which ties a tap to the id shown
 * at that moment, so the slots have to be drawn again after a change. Nothing here alters the
 * edit.
 */
#include "ui/screens/shipyard/gear/slots.h"

#include <algorithm>

#include "ui/framework/numbers.h"
#include "ui/framework/texts.h"
#include "ui/framework/views.h"
#include "ui/screens/shipyard/gear/figures.h"

namespace {

constexpr int SLOTS_A_ROW = 3, GUN_PANELS = 4, GUNS_A_PANEL = 5, RANGE_MARKS = 3;

// By GearKind.
constexpr struct SlotLook {
    const char *addButton, *emptyPicture;
} LOOKS[] = {
    {"button_add_head", "login_ui/shipyard_720/equip_firsthead.png"},
    {"button_spur_add", "login_ui/shipyard_720/equip_ram.png"},
    {"button_add_gun", "login_ui/shipyard_720/equip_gun.png"},
    {"button_add_sail", "login_ui/shipyard_720/equip_sails.png"},
    {"button_add_armor", "login_ui/shipyard_720/equip_armor.png"},
};

// By Attribute: the label that turns green when it is reinforced. The hull's maximum has colours of its own.
constexpr const char* REINFORCED_FIGURES[] = {nullptr, "label_defense_num", nullptr, "label_speed_num",
    "label_steering_num", "label_sailors_num", "label_capacity_num", nullptr};

void confirmTextColor(Widget* panel, const std::vector<Attribute>& reinforced) {
    for (int attribute = 0; const char* label : REINFORCED_FIGURES) {
        // The index moves on for entries without a label too, which keeps it in step with
        // Attribute.
        const bool isReinforced = std::ranges::count(reinforced, Attribute(attribute++)) > 0;
        // Plain is set as well, since the same panel may have shown a reinforced ship before.
        if (label) ui::setColour(panel, label, isReinforced ? figures::REINFORCED : figures::PLAIN);
    }
}

void showFigures(Widget* panel, const ShipFigures& ship) {
    ui::setText(panel, "label_ship_name", ui::literally(ship.name));
    ui::setTextColorFormIdAndType(panel, "label_ship_name", ship.sid, ThingKind::ship);
    // With 300 left, a maximum of 400 and a full hull of 500, this shows 300 and 400, the latter
    // in the warning colour because 400 is below 500.
    ui::setFraction(panel, "label_ship_durable_num_1", "label_ship_durable_num_2", ship.hull.left,
        std::min(ship.hull.most, ship.fullHull));
    ui::setColour(panel, "label_ship_durable_num_2", figures::colourOf(ship.hull.most < ship.fullHull));
    ui::setFraction(panel, "label_sailors_num_1", "label_sailors_num", ship.sailors, ship.maxSailors);
    // Loads are kept in hundredths and the rest is cut off, so 12550 shows as 125.
    ui::setFraction(panel, "label_capacity_num_1", "label_capacity_num", ship.load / 100, ship.maxLoad / 100);
    ui::setFraction(panel, "label_suppy_num_1", "label_suppy_num", ship.supply, ship.maxSupply);
    ui::setNumber(panel, "label_attack_num", ship.attack);
    ui::setNumber(panel, "label_defense_num", ship.defence);
    ui::setNumber(panel, "label_speed_num", ship.speed);
    ui::setNumber(panel, "label_steering_num", ship.steering);
    confirmTextColor(panel, ship.reinforced);
}

void showPiece(
    Widget* slot, const GearEdit& edit, GearKind kind, int id, const std::function<void()>& pressed) {
    const SlotLook& look = LOOKS[size_t(kind)];
    // An empty slot passes no icon, and its own picture is set on the slot instead.
    ui::setThing(slot, {.icon = id == 0 ? nullptr : "image_equip", .frame = ""}, shownPiece(edit, id));
    if (id == 0) ui::setIcon(slot, "", ui::scenePath(look.emptyPicture));
    ui::show(slot, "image_equip", id != 0);
    ui::show(slot, look.addButton, id == 0);
    ui::onTap(slot, "", pressed);
    ui::onTap(slot, look.addButton, pressed);
    // range() reads nothing but itemId, so a cannon known only from the bag gets its marks too.
    if (kind == GearKind::cannon) showRangeMarks(slot, Piece{.itemId = edit.getEquipIID(id)}.range());
}

void showSlot(Widget* slot, const GearEdit& edit, GearKind kind, size_t index, const SlotPressed& pressed) {
    // The size alone does not tell, because emblem and bow gun have an entry even on a ship
    // without a place for them. With two sail slots, index 2 is hidden.
    if (!edit.hasSlot(kind) || index >= edit.slots(kind).size()) return ui::hide(slot, "");
    const int id = edit.slots(kind)[index];
    showPiece(slot, edit, kind, id, std::bind_front(pressed, kind, id));
}

}  // namespace

// The item id may come from the bag alone; without a record the piece shows as neither enhanced
// nor broken.
ui::ShownThing shownPiece(const GearEdit& edit, int id, int count) {
    const Piece* piece = edit.getEquipDetailInfo(id);
    return {ThingKind::shipEquipment, edit.getEquipIID(id), count, piece && piece->isEnhanced,
        piece && piece->durability.isBroken()};
}

// A mark that counts is the one that is not bright.
void showRangeMarks(Widget* slot, int range) {
    // A range of 2 marks the first two as reached and leaves the third bright.
    for (int mark = 1; mark <= RANGE_MARKS; ++mark) {
        Widget* button = ui::find(slot, "button_range_" + std::to_string(mark));
        ui::setBright(button, "", mark > range);
        ui::show(button, "image_reached", mark <= range);
    }
}

void flushEquipShipInfo(
    Widget* view, const GearEdit& edit, const SlotPressed& pressed, const std::function<void()>& unfoldGuns) {
    Widget* panel = ui::find(view, "panel_gear");
    // Attack, defence, speed and steering include changes not yet sent; the other figures are as
    // the server gave them.
    const ShipFigures ship = edit.getEquipDetailSumInfo();
    showFigures(panel, ship);
    ui::setIcon(panel, "image_ship_picture", getShipIconPath(ship.sid, IMAGE_ICON_BIG));
    showSlot(ui::find(panel, "button_firsthead"), edit, GearKind::emblem, 0, pressed);
    showSlot(ui::find(panel, "button_spur_1"), edit, GearKind::bowGun, 0, pressed);
    for (size_t index = 0; index < SLOTS_A_ROW; ++index) {
        const std::string number = std::to_string(index + 1);
        showSlot(ui::find(panel, "button_sail_" + number), edit, GearKind::sail, index, pressed);
        showSlot(ui::find(panel, "button_armor_" + number), edit, GearKind::armour, index, pressed);
    }

    const std::vector<int>& cannons = edit.slots(GearKind::cannon);
    const auto firstFitted = std::ranges::find_if(cannons, [](int id) { return id != 0; });
    // The first cannon found stands for the rest: {0,0,7} shows 7, and a list of zeros shows the
    // empty slot.
    const int shownId = firstFitted == cannons.end() ? 0 : *firstFitted;
    // This bypasses showSlot because a tap here unfolds the cannons instead of choosing a piece
    // for one slot.
    showPiece(ui::find(panel, "button_gun"), edit, GearKind::cannon, shownId, unfoldGuns);
    ui::show(panel, "button_gun", !cannons.empty());
    ui::onTap(view, "button_guns_unfolded", unfoldGuns);
}

void flushGunSlots(Widget* view, const GearEdit& edit, const SlotPressed& pressed) {
    const size_t limit = edit.slots(GearKind::cannon).size();
    ui::setPhrase(view, "label_ship_name_0", "IDS_CANNON_LIMIT", {{"[num]", limit}});
    for (size_t index = 0; index < GUN_PANELS * GUNS_A_PANEL; ++index) {
        // Places run on through the panels: index 7 is 7 / 5 + 1 = panel 2 and 7 % 5 + 1 = button
        // 3.
        Widget* panel = ui::find(view, "panel_gun_" + std::to_string(index / GUNS_A_PANEL + 1));
        Widget* slot = ui::find(panel, "button_gun_" + std::to_string(index % GUNS_A_PANEL + 1));
        ui::show(slot, "image_not", index >= limit);
        ui::show(slot, "panel_range", index < limit);
        if (index < limit) {
            showSlot(slot, edit, GearKind::cannon, index, pressed);
        } else {
            // showSlot would hide the whole place, but one beyond the ship's limit stays visible
            // with its "image_not" and takes no taps.
            ui::hide(slot, {"image_equip", "button_add_gun"});
            ui::setTouchable(slot, "", false);
        }
    }
}
