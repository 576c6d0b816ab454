/*
 * Lists the ships of the fleet or the dock and leads the player to the repair of their hulls.
 * Rows, checks and prices all start from listed(), which reads the reply in m_fleetAndDockShips
 * anew each time. A row's taps and repairAll() end in a question that carries the cost, and once
 * that is settled listAgain() asks the server for fresh ships.
 */
#include "ui/common/ships/repair_desk.h"

#include <algorithm>

#include "data/data_utils.h"
#include "data/models/hero.h"
#include "net/requests/ships.h"
#include "ui/common/ships/durability_row.h"
#include "ui/common/ships/hull_repair.h"
#include "ui/common/ships/own_ship.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/texts.h"
#include "ui/framework/thing_cells.h"
#include "wire/shared.h"
#include "wire/ships.h"

namespace {

constexpr ui::ThingCell REPAIR_CELL = {
    .icon = "image_ship", .frame = "button_good_bg_1", .name = "label_ship_name"};

}  // namespace

Widget* RepairDesk::view() const {
    return screen.getViewRoot(file);
}

// Empty before the first reply. The pointers lead into that reply, so they must not be kept once
// it is replaced.
ShipList RepairDesk::listed() const {
    return m_fleetAndDockShips ? shipsOf(*m_fleetAndDockShips, list) : ShipList();
}

const wire::ShipDefine* RepairDesk::findShip(int id) const {
    const ShipList ships = listed();
    const auto found = std::ranges::find(ships, id, &wire::ShipDefine::id);
    return found == ships.end() ? nullptr : *found;
}

bool RepairDesk::needsRepair() const {
    const ShipList ships = listed();
    return std::ranges::any_of(ships, isDamaged) || std::ranges::any_of(ships, isWorn);
}

// Needs a reply when the fleet is chosen. Prizes follow the fleet and have no place in the
// formation: with 3 fleet ships and 2 prizes, rows 0 to 2 get their index and rows 3 and 4 get -1.
void RepairDesk::listShips(const char* place) {
    const ShipList ships = listed();
    const int inFormation = list == RepairList::fleet ? int(m_fleetAndDockShips->n_fleetShips) : 0;
    ui::fillTable(view(), place, "panel_ship_1", int(ships.size()),
        [this, ships, inFormation](
            Widget* row, int index) { fillRow(row, *ships[index], index < inFormation ? index : -1); },
        {.gap = 6, .page = {int(list)}});
}

void RepairDesk::fillRow(Widget* row, const wire::ShipDefine& ship, int position) {
    ui::setThing(row, REPAIR_CELL, {ThingKind::ship, ship.sid, 1, ship.optionId1 > 0 || ship.optionId2 > 0});
    if (const std::string name = DataUtils::SafeString(ship.user_define_name); !name.empty())
        ui::setText(row, REPAIR_CELL.name, ui::literally(name));
    ui::shrinkToHeight(row, REPAIR_CELL.name);
    ui::showFleetPosition(row, position);
    // Hit points are capped at what the hull can hold now, so 900 of at most 800 is shown as 800.
    ui::showDurability(row, {std::min(ship.hp, ship.current_hp_max), ship.current_hp_max, ship.hp_max});
    // The taps keep the ship's id and not its pointer, because a newer reply may have taken the
    // place of this one. An id that is no longer listed does nothing.
    ui::onTap(row, REPAIR_CELL.frame, [this, id = ship.id] { showDetails(id); });
    ui::onTap(row, "button_repair_n", [this, id = ship.id] { askToRestore(id); });
    ui::setActive(row, "button_repair_n", isWorn(&ship));
}

void RepairDesk::showDetails(int shipId) {
    if (const wire::ShipDefine* ship = findShip(shipId)) ui::showOwnShip(screen, *ship);
}

// Damage comes first. Only whole hulls are offered the dearer restoring.
void RepairDesk::repairAll() {
    const ShipList ships = listed();
    if (std::ranges::any_of(ships, isDamaged)) return askToRepair();
    // One worn ship goes straight to the price, while several are asked about first, in words that
    // differ for fleet and dock.
    const auto worn = std::ranges::count_if(ships, isWorn);
    if (worn == 0) return UIInform::openConfirmYes(screen, "TIP_DOCK_NOT_REPAIR_SHIP");
    if (worn == 1) return askToRestoreAll();
    const char* text =
        list == RepairList::fleet ? "TIP_DOCK_REPAIR_ALL_SHIP" : "TIP_DOCK_REPAIR_ALL_DOCK_SHIP";
    UIInform::openConfirmYesOrNO(
        screen, {"TIP_DOCK_SHIP_REPAIR_COST_TITLE", text}, [this] { askToRestoreAll(); });
}

void RepairDesk::askToRepair() {
    // The price is a divisor in repairCost, which returns 0 without a positive one. Unchecked, the
    // repair would be offered for nothing.
    const bool hasPrice = m_fleetAndDockShips->shipyard_repair_ship_cost_coin > 0;
    if (!hasPrice) return UIInform::openConfirmYes(screen, "TIP_DOCK_REPAIR_ALL_FAIL");
    const int64_t cost = repairCost(listed(), *m_fleetAndDockShips);
    if (hero().coins() < cost)
        return UIInform::openSilverNotEnoughYesOrNo(
            ui::fill(ui::phrase("TIP_DOCK_REPAIR_COIN_NOT"), {{"[num]", ui::numSegment(cost)}}));
    ui::askToRepairHulls(screen, list, cost, [this] { listAgain(); });
}

void RepairDesk::askToRestore(int shipId) {
    if (const wire::ShipDefine* ship = findShip(shipId)) askToPayForRestoring({ship}, shipId);
}

void RepairDesk::askToRestoreAll() {
    // Ships that are not worn add nothing to the cost, so the whole list can be handed over.
    askToPayForRestoring(listed(), list == RepairList::fleet ? ui::WHOLE_FLEET : ui::WHOLE_DOCK);
}

// The id is that of a single ship, or a constant that stands for the whole list.
void RepairDesk::askToPayForRestoring(const ShipList& ships, int shipId) {
    ui::askToRestoreHulls(screen, shipId, restoreCost(ships, *m_fleetAndDockShips), [this] { listAgain(); });
}

// The answer may come after the view has gone, and then no new list is asked for.
void RepairDesk::listAgain() {
    if (view()) request::getFleetAndDockShips(&screen);
}
