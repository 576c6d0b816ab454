/*
 * Draws one row of the reinforcement list, for a ship or for a piece of equipment, and the slots
 * inside it. Both row functions set the picture and the name, then the figures, coloured by what
 * the slots do to them, and last the slots through `showSlot`, which the dialog of a full slot
 * uses as well. Colours are set for a gain or a loss and not set back, so a row or slot must start
 * as a fresh copy of its template.
 */
#include "ui/screens/shipyard/reinforcement/rows.h"

#include "data/legacy/shop_data.h"
#include "ui/common/details/ship_icons.h"
#include "ui/common/ships/broken_equipment.h"
#include "ui/common/ships/durability_row.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/screen.h"
#include "ui/framework/texts.h"
#include "ui/framework/thing_cells.h"

namespace shipyard {

namespace {

constexpr Colour GAIN_COLOUR = {1, 120, 5};

// By Attribute.
constexpr const char* SHIP_FIGURES[] = {"label_atk_num", "label_defnum", "label_ship_durable_num_2",
    "label_speed_num", "label_steering_num", "label_sailors_num_2", "label_ship_weight_num_2",
    "label_ship_supply_num_2"};

// Without a trend the label keeps the colour of its template.
void setTextGreen(Widget* label, Trend trend) {
    if (trend != Trend::none) ui::setColour(label, "", trend == Trend::gain ? GAIN_COLOUR : LOSS_COLOUR);
}

void showSlots(UIBasicLayer& screen, Widget* row, const Reinforceable& thing) {
    // A ship's slot gets no taps on its icons, as they would take the tap away from the slot that
    // lies under them.
    for (int i = 0; i < std::ssize(thing.slots); ++i)
        showSlot(screen, slotIn(row, i), thing.slots[i], thing.kind != ThingKind::ship);
}

// Which lines appear depends on the kind of piece, and a figurehead has none. Only the figures
// that are shown get a colour, so a trend in another attribute is not visible here.
void showProperties(UIBasicLayer& screen, Widget* row, const Reinforceable& piece) {
    const ITEM_RES& item = tables().m_items[piece.typeId];
    const auto show = [&](int line, Attribute attribute, Trend trend) {
        setTextGreen(showProperty(screen, row, line, attribute, piece.figure(attribute)), trend);
    };
    // The main attribute comes first. Speed follows only if it is not 0 and is then drawn as a
    // loss whatever the slots do, because for armour and cannons it is the drag on the ship.
    const auto showWithDrag = [&](Attribute attribute) {
        show(1, attribute, piece.trend(attribute));
        if (piece.figure(Attribute::speed) != 0) show(2, Attribute::speed, Trend::loss);
    };
    switch (EquipmentKind(item.sub_type)) {
        case EquipmentKind::figurehead: break;
        case EquipmentKind::bowGun: ui::show(row, "label_equip_content"); break;
        case EquipmentKind::sail:
            show(1, Attribute::speed, piece.trend(Attribute::speed));
            show(2, Attribute::steering, piece.trend(Attribute::steering));
            break;
        case EquipmentKind::armour: showWithDrag(Attribute::defence); break;
        case EquipmentKind::cannon:
            showWithDrag(Attribute::attack);
            showRange(row, item.property1);
            break;
    }
}

}  // namespace

void updateReinforceShip(UIBasicLayer& screen, Widget* row, const Reinforceable& ship) {
    constexpr ui::ThingCell CELL = {.icon = "image_ship", .frame = SHIP_ICON, .name = "label_ship_name"};
    constexpr int WIDE_CHARACTERS = 15, LETTERS = 25;
    const std::string name = ship.name.empty() ? getShipName(ship.typeId) : ship.name;
    ui::setThing(row, CELL, {ship.kind, ship.typeId, 1, ship.isEnhanced});
    // Comes after `setThing`, which is given the same label, so that the player's own name for the
    // ship is what remains. `literally` keeps that name from being read as anything but plain
    // text.
    ui::setText(row, CELL.name, ui::literally(ui::apostrophe(name, WIDE_CHARACTERS, LETTERS)));
    ui::showFleetPosition(row, ship.fleetPosition);
    // The place of a label in SHIP_FIGURES is the number of its attribute, so the two orders must
    // change together.
    for (int number = 0; const char* label : SHIP_FIGURES) {
        const auto attribute = Attribute(number++);
        ui::setNumber(row, label, ship.figure(attribute));
        setTextGreen(ui::find(row, label), ship.trend(attribute));
    }
    ui::explainShipIcons(screen, row, Legend::attackPower, Legend::defencePower);
    // From "label_sailors_num" come "_1" for what is aboard and "_2" for the most there can be,
    // such as 80 of 120. The "_2" labels were already coloured in the loop above, which also wrote
    // the same figure there.
    const auto showAboard = [&](const std::string& labels, int amount, Attribute most) {
        ui::setFraction(row, labels + "_1", labels + "_2", amount, ship.figure(most));
    };
    showAboard("label_ship_durable_num", ship.hull.left, Attribute::durability);
    showAboard("label_sailors_num", ship.sailors, Attribute::sailors);
    showAboard("label_ship_weight_num", ship.load, Attribute::weight);
    showAboard("label_ship_supply_num", ship.supply, Attribute::supply);
    showSlots(screen, row, ship);
}

void updateReinforceEquip(UIBasicLayer& screen, Widget* row, const Reinforceable& piece) {
    constexpr ui::ThingCell CELL = {.icon = "image_ship", .frame = EQUIPMENT_ICON, .name = "label_ship_name"};
    // Measured against the hull when new and not against its present maximum: a piece with 50 left
    // of 60 that had 100 when new is judged as 50 of 100.
    const bool isBroken = Durability{piece.hull.left, piece.hull.whenNew}.isDownToATenth();
    ui::setThing(row, CELL, {piece.kind, piece.typeId, 1, piece.isEnhanced, isBroken});
    ui::setText(row, CELL.name, CutItemName(getItemName(piece.typeId)));
    ui::showFleetPosition(row, piece.fleetPosition);
    ui::showDurability(row, piece.hull);
    explainIcon(screen, row, "image_durable", Legend::durability);
    showProperties(screen, row, piece);
    showSlots(screen, row, piece);
}

// An empty slot is shown just as the template has it, with its label for emptiness. That label is
// hidden only once an item is known to be there.
void showSlot(UIBasicLayer& screen, Widget* place, const EnhancementSlot& slot, bool explainsIcons) {
    ui::show(place, "");
    if (slot.itemId == 0) return;
    ui::hide(place, "label_empty_slot");
    ui::setIcon(place, "image_enhance", getItemIconPath(slot.itemId));
    int line = 0;
    for (const std::optional<Bonus>& bonus : linesOf(slot.bonuses)) {
        // The number goes up before an absent bonus is skipped, so a lone loss still uses the
        // widgets ending in 2.
        const std::string number = std::to_string(++line);
        const std::string icon = "image_e_property_" + number, label = "label_e_property_num_" + number;
        if (!bonus) continue;
        ui::show(place, {icon, label});
        ui::setIcon(place, icon, iconOf(bonus->attribute));
        ui::setGain(place, label, bonus->value);
        if (bonus->value < 0) ui::setColour(place, label, LOSS_COLOUR);
        if (explainsIcons) explainIcon(screen, place, icon, legendOf(bonus->attribute));
    }
}

// Slots count from 0 in code and from 1 in the template: slot 0 is image_enhance_bg_1.
Widget* slotIn(Widget* row, int slot) {
    return ui::find(row, "image_enhance_bg_" + std::to_string(slot + 1));
}

}  // namespace shipyard
