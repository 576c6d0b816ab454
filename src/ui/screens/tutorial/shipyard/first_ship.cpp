/*
 * Shows the tutorial's first ship in the dock, the gear view and the gear chooser, from fixed
 * figures and not from a ship of the server. Only attack and defence change: fitNext() adds the
 * gains of the next piece and raises the count, and the views drawn afterwards read the new sums.
 * For the chooser, showBag() must run before showChosen(), which marks a cell in the row that
 * showBag() has added.
 */
#include "ui/screens/tutorial/shipyard/first_ship.h"

#include "data/data_utils.h"
#include "data/models/hero.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/texts.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/shipyard/fleet/ship_rows.h"
#include "ui/screens/shipyard/gear/chooser.h"
#include "ui/screens/shipyard/gear/figures.h"
#include "ui/screens/shipyard/gear/slots.h"
#include "wire/shared.h"

namespace {

// The card and the gear view both read these, so a change here reaches both. Only the capacity is
// scaled on the way to the card.
constexpr int HULL = 600, BERTHS = 35, CAPACITY = 200, SUPPLIES = 350, SPEED = 151, STEERING = 150;
constexpr int REQUIRED_LEVEL = 1, PIECE_DURABILITY = 100;
constexpr int CANNON_RANGE = 3, BAG_CELLS = 6, SHIP_TABS = 5;

std::string shipName() {
    return DataUtils::GetStringForKey("LUASHIPNAME", "", Scope::player);
}

void showFull(Widget* view, int durability) {
    // Nothing has worn yet, so one number fills both labels: 100 shows as 100 of 100.
    ui::setFraction(view, "label_ship_durable_num_1", "label_ship_durable_num_2", durability, durability);
}

}  // namespace

int FirstShip::classId() {
    // Nations 3 and 4 get class 3, and any other value gets class 2. Card and gear view both ask
    // here, so they show the same ship.
    return hero().nation == 3 || hero().nation == 4 ? 3 : 2;
}

void FirstShip::fitNext() {
    m_shipAttack += next().attack;
    m_shipDefense += next().defence;
    // The count goes up last, after both gains have been read from next().
    ++fitted;
}

void FirstShip::showCard(Widget* card) const {
    wire::ShipDefine ship = {};
    ship.sid = classId();
    // All three hull figures are equal, so the card shows an undamaged ship.
    ship.hp = ship.current_hp_max = ship.hp_max = HULL;
    ship.max_crew_num = BERTHS;
    // The card's row takes the capacity a hundredfold, so 200 goes in as 20000. showGear() writes
    // its label itself and uses the plain 200.
    ship.cargo_size = CAPACITY * 100;
    ship.max_supply = SUPPLIES;
    ship.attack = m_shipAttack;
    ship.defence = m_shipDefense;
    ship.speed = SPEED;
    ship.steer_speed = STEERING;
    showShipRow(card, ship, shipName());
    ui::setLevel(ui::find(card, "label_require_lv"), "", REQUIRED_LEVEL);  // only in the dock
}

void FirstShip::showGear(Widget* view) const {
    // The novice has one ship, so tabs 2 to 5 are hidden and the first is lit.
    for (int tab = 2; tab <= SHIP_TABS; ++tab) ui::hide(view, "button_ship_" + std::to_string(tab));
    ui::show(view, "button_ship_1/image_btn_on");
    ui::setIcon(view, "button_ship_1/image_ship", getShipIconPath(classId()));
    ui::setIcon(view, "button_ship_1/image_num", getPositionIconPath(1));
    ui::setPhrase(view, "button_switch", "TIP_SWITCH_SHIP");

    Widget* panel = ui::find(view, "panel_gear");
    ui::setText(panel, "label_ship_name", ui::literally(shipName()));
    ui::setIcon(panel, "image_ship_picture", getShipIconPath(classId(), IMAGE_ICON_BIG));
    showFull(panel, HULL);
    // Sailors, cargo and supplies start at 0 against their limits, for example 0 of 35.
    ui::setFraction(panel, "label_sailors_num", 0, BERTHS);
    ui::setFraction(panel, "label_capacity_num", 0, CAPACITY);
    ui::setFraction(panel, "label_suppy_num", 0, SUPPLIES);
    ui::setNumber(panel, "label_attack_num", m_shipAttack);
    ui::setNumber(panel, "label_defense_num", m_shipDefense);
    ui::setNumber(panel, "label_speed_num", SPEED);
    ui::setNumber(panel, "label_steering_num", STEERING);
    ui::hide(panel, {"button_firsthead", "label_figurehead_caption", "button_spur_1", "label_bow_gun_caption",
                        "button_sail_2", "button_sail_3", "button_armor_2", "button_armor_3"});

    // The limit keeps the span within the table even if the count runs past its end. With a count
    // of 0 no slot is filled, and with 2 the first two are.
    for (const Fitting& piece : std::span(FITTINGS).first(std::min(fitted, FITTINGS.size()))) {
        Widget* slot = ui::find(panel, piece.slot);
        ui::setThing(slot, {.icon = "image_equip", .frame = ""}, {ThingKind::shipEquipment, piece.itemId});
        ui::show(slot, "image_equip");
        // The sign of an empty slot would otherwise stay beside the piece.
        ui::hide(slot, piece.emptyMark);
        showRangeMarks(slot, CANNON_RANGE);
    }
}

void FirstShip::showBag(Widget* chooser) const {
    // A piece with attack counts as a cannon, anything else as armour; showChosen() decides in the
    // same way.
    showChooserHeading(chooser, next().attack > 0 ? GearKind::cannon : GearKind::armour);
    ui::hide(chooser, {"image_current_equip", "image_select_equip", "listview_p"});
    ui::setBright(chooser, "button_uninstall", false);
    // The button stays dark until showChosen() lights it, since nothing has been picked yet.
    ui::setBright(chooser, "button_ok", false);
    for (const char* label : {"label_current_itemname", "label_select_itemname"})
        ui::setText(chooser, label, "N/A");

    Widget* row = ui::appendRow(ui::find<List>(chooser, "listview_left"), ui::find(chooser, "panel_items"));
    // showChosen() looks for its cell under this name, so the two must change together.
    if (row) row->setName("panel_items_clone");
    for (int number = 1; number <= BAG_CELLS; ++number) {
        Widget* cell = ui::find(row, "image_items_" + std::to_string(number));
        // With 2 pieces in the bag, cells 1 and 2 show goods and 3 to 6 hide theirs. More than
        // BAG_CELLS can't be shown.
        ui::show(cell, "image_goods", number <= next().inBag);
        if (number <= next().inBag)
            ui::setThing(cell, BAG_CELL, {ThingKind::shipEquipment, next().itemId, 1});
    }
}

void FirstShip::showChosen(Widget* chooser) const {
    const bool isCannon = next().attack > 0;
    const int gain = isCannon ? next().attack : next().defence;
    // The first cell is always the one marked, so the piece is taken from there.
    ui::show(chooser, {"panel_items_clone/image_items_1/image_selected", "image_select_equip", "listview_p"});
    ui::setBright(chooser, "button_ok", true);
    ui::setThing(chooser, CHOSEN_CELL, {ThingKind::shipEquipment, next().itemId});
    ui::setLevel(chooser, "label_require_lv", REQUIRED_LEVEL);
    showFull(chooser, PIECE_DURABILITY);
    // The gain fills both figures: a cannon with attack 40 gives 40 and 40. Armour uses its
    // defence instead and gets no reach.
    showComparedLines(chooser, {{isCannon ? Attribute::attack : Attribute::defence, gain, gain}});
    if (isCannon) showReaches(chooser, 0, CANNON_RANGE);
}
