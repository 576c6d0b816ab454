/*
 * Fills a view that the caller has already opened from a single fight: first the title, then the
 * ship panels, then the table of loot, whose cells are filled by showDrop. It keeps no state of
 * its own. enemyinfo and the enemy ships are dereferenced unchecked, so the caller must have made
 * sure that both sides are there.
 */
#include "ui/screens/sailing/encounters/npc_info.h"

#include "data/fight_kinds.h"
#include "data/legacy/shop_data.h"
#include "data/picture_paths.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/sailing/encounters/encounter_rules.h"
#include "wire/battle.h"

namespace {

constexpr int LOOT_A_ROW = 12;

void showShip(Widget* panel, int number, const wire::FightShipInfo& ship) {
    ui::setThing(panel, {.icon = "image_ship", .frame = "image_ship_bg"}, {ThingKind::ship, ship.sid});
    ui::setIcon(panel, "image_num", getPositionIconPath(number));
    ui::setNumber(panel, "image_durable/label_ship_durable_num_1", ship.max_hp);
    ui::setNumber(panel, "image_sailor/label_sailors_num_1", ship.sailorNum);
}

void showDrop(Widget* cell, const TreasureReward& drop) {
    ui::setIcon(cell, "image_goods", getItemIconPath(drop.item_id));
    ui::setBgButtonFormIdAndType(cell, "", drop.item_id, ThingKind(drop.item_type));
    ui::setText(cell, "text_item_num", "100%");
    ui::setOutline(cell, "text_item_num", 2);
    // The text is written for any drop but shown only for a certain one, so an uncertain drop
    // displays no percentage.
    ui::show(cell, {"text_item_num", "Image_115"}, drop.isCertain());
    // The drop is captured by value, because the tap comes after the list of loot has gone.
    ui::onTap(
        cell, "", [drop] { UIManager::ShowItemInfo(drop.item_id, drop.item_type); }, Sound::none);
}

}  // namespace

void flushFleetinfoNpc(Widget* view, const wire::EngageInFightResult& fight) {
    Widget* title = ui::find(view, "panel_title_content");
    ui::setBright(title, "button_friend", fight.enemyinfo->isFriend != 0);
    ui::show(title, "image_enemy", fight.enemyinfo->isFriend == 0);
    ui::setLevel(title, "label_lv", fight.enemyinfo->level);
    ui::setText(title, "label_name", tables().m_battleNpc[fight.npcId].name);
    ui::setFlag(title, "image_flag", fight.npcForceId);

    constexpr float GAP = 10;
    std::vector<Widget*> ships;
    // Panels count from 1 and ships from 0. With 3 enemy ships, panel 3 shows enemyships[2] and
    // panel 4 is hidden.
    for (int number = 1; number <= MOST_SHIPS_A_SIDE; ++number) {
        Widget* panel = ui::find(view, "panel_ship_" + std::to_string(number));
        const bool exists = size_t(number) <= fight.n_enemyships;
        ui::show(panel, "", exists);
        if (!panel || !exists) continue;
        showShip(panel, number, *fight.enemyships[number - 1]);
        ships.push_back(panel);
    }
    // Only the panels in use are centred, so a small fleet leaves no gap where the hidden ones
    // are.
    ui::standInTheMiddle(ships, GAP);

    ui::show(view, {"Panel_title_loot", "ListView_1"}, fight.extra_info != nullptr);
    ui::fillTable(view, "ListView_1", "image_items_1", possibleLoot(fight), showDrop,
        {.columns = LOOT_A_ROW, .gap = 6});
}
