/*
 * Fills the slots of both fleets from the record of the fight, then keeps them up to date from the
 * living ships. The constructor passes each recorded ship to setUp(), which enters it in a list
 * only if it is still afloat. The other methods walk that list and find a ship by its address, so
 * the ships must outlive the panels. An enemy has two entries, one at the edge and one among the
 * targets, and both are updated.
 */
#include "ui/screens/battle/ship_panels.h"

#include "ui/framework/thing_cells.h"
#include "ui/screens/battle/field_view.h"
#include "wire/battle.h"

namespace {

void showSunk(Widget* panel, const char* picture) {
    ui::hide(panel, "progressbar_durable");
    ui::setLook(panel, picture, Look::grey);
}

}  // namespace

ShipPanels::ShipPanels(Widget* view, const NavalBattle& battle) {
    const wire::EngageInFightResult& fight = battle.fight;
    // Every slot is visited, because those beyond the size of a fleet have to be hidden.
    for (int i = 0; i < MOST_SHIPS_A_SIDE; ++i) {
        Widget* own = ui::find(view, nameOfSlot("panel_player_", i));
        ui::show(own, "", i < int(fight.n_myships));
        if (i < int(fight.n_myships))
            setUp(own, "image_ship", *fight.myships[i], i, limitedSum(fight.myships[i]->position, 1),
                battle.myShip(i));

        for (const auto& [holder, picture] :
            {std::pair("panel_shipfleet_enemy", "image_ship"), {"node_selecttarget", "image_enemy_ship"}}) {
            Widget* enemy = ui::find(ui::find(view, holder), nameOfSlot("panel_enemy_", i));
            ui::show(enemy, "", i < int(fight.n_enemyships));
            if (i < int(fight.n_enemyships))
                setUp(
                    enemy, picture, *fight.enemyships[i], i, i + MOST_SHIPS_A_SIDE + 1, battle.enemyShip(i));
        }
    }
}

void ShipPanels::setUp(Widget* panel, const char* picture, const wire::FightShipInfo& record, int index,
    int number, const NRBasicShip* afloat) {
    ui::setIcon(panel, picture, getShipIconPath(record.sid));
    ui::setTag(panel, picture, index);
    ui::setIcon(panel, "image_num_1", getPositionIconPath(number));
    // A ship without a living counterpart never enters the list, so later updates cannot bring
    // back its bar or its colours.
    if (afloat)
        return panels.push_back({afloat, panel, ui::find<Bar>(panel, "progressbar_durable"), picture});
    showSunk(panel, picture);
    // Numbers above MOST_SHIPS_A_SIDE belong to the enemy, whose first ship gets MOST_SHIPS_A_SIDE
    // + 1. An own ship stops here with its bar hidden.
    if (number <= MOST_SHIPS_A_SIDE) return;
    // An enemy that had sunk before the fight was taken up keeps an empty bar.
    ui::show(panel, "progressbar_durable");
    ui::setPercent(panel, "progressbar_durable", 0);
}

void ShipPanels::setBloodValue() {
    for (const Shown& shown : panels)
        if (shown.bar) shown.bar->setPercent(shown.ship->hpPercent());
}

void ShipPanels::heroAttacked(const NRBasicShip& ship) {
    for (const Shown& shown : panels) {
        Widget* flash = shown.ship == &ship ? ui::find(shown.panel, "image_atk_bg") : nullptr;
        if (!flash) continue;
        // A new hit cuts short the blinking of the last one, perhaps in a dark phase, so the flash
        // is made visible before it starts over.
        flash->stopActions();
        flash->setVisible(true);
        flash->run(act::sequence(act::blink(3, 1), act::hide()));
    }
}

void ShipPanels::heroDie(const NRBasicShip& ship) {
    for (const Shown& shown : panels)
        if (shown.ship == &ship) showSunk(shown.panel, shown.picture);
}
