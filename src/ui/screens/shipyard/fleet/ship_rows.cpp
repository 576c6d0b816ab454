/*
 * Fills the rows that stand for ships of the fleet and of the dock. A row gets its ship's figures
 * from showShipRow first and the colours of what reinforcements changed after that, so a trend
 * wins over a colour set along with the number. A fleet position adds its picture, its commander
 * and its tactic, and a dock ship adds the level it requires. No state is kept between calls: the
 * widgets are written straight from the formation, the ship and the hero.
 */
#include "ui/screens/shipyard/fleet/ship_rows.h"

#include "data/models/hero.h"
#include "data/static/catalogue/fonts.h"
#include "engine/ui/controls.h"
#include "ui/common/details/ship_facts.h"
#include "ui/framework/foreign_text.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/texts.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/shipyard/gear/figures.h"
#include "wire/shared.h"

namespace {

// By Attribute: the label that tells by its colour what reinforcements have changed.
constexpr const char* FIGURES[] = {"label_atk_num", "label_defnum", "label_ship_durable_num_2",
    "label_speed_num", "label_steering_num", "label_ship_sailor_num_1", "label_ship_weight_num_1",
    "label_ship_supply_num_1"};

// Without a trend the label keeps the colour it has, which for the durability ceiling is the one
// that showShipRow chose.
void confirmTextColor(Widget* row, size_t attribute, Trend trend) {
    if (trend == Trend::none) return;
    ui::setColour(row, FIGURES[attribute], trend == Trend::gain ? figures::REINFORCED : figures::WARNING);
}

// Each of the two numbers has half of its cell.
void showGauge(Widget* row, const std::string& label, int now, int most) {
    constexpr float HALF_A_CELL = 48;
    const std::string nowLabel = label + "_1", mostLabel = label + "_2";
    ui::setFraction(row, nowLabel, mostLabel, now, most);
    for (Text* half : {ui::find<Text>(row, nowLabel), ui::find<Text>(row, mostLabel)}) {
        if (!half) continue;
        // The font comes before the shrinking, because the width of the text depends on it.
        half->setFont(FONT_CONDENSED);
        half->shrinkToWidth(HALF_A_CELL);
    }
    // Done last, since the place of the second number depends on the final width of the first.
    ui::placeAfter(row, mostLabel, nowLabel, 0);
}

void showShip(Widget* row, const Formation& formation, const wire::ShipDefine& ship) {
    showShipRow(row, ship, formation.nameOf(ship.id));
    const ShipFacts facts = shipFacts(ship.sid, &ship);
    for (size_t attribute = 0; attribute < facts.trends.size(); ++attribute)
        confirmTextColor(row, attribute, facts.trends[attribute]);
}

void updateCaptainInfo(Widget* row, const Formation& formation, int position) {
    const wire::CaptainDefine* captain = formation.captainAt(position);
    // Position 0 is led by the hero and needs no captain. Elsewhere a null captain and a protoId
    // of 0 both mean that nobody commands, so once this holds, captain may be read wherever
    // position is not 0.
    const bool isCommanded = position == 0 || (captain && captain->protoId != 0);
    ui::setBright(row, "button_head_player", isCommanded);
    ui::show(row, {"image_head", "label_lv", "label_player_name"}, isCommanded);
    ui::show(row, "label_player_name_no", !isCommanded);
    if (position == 0)
        showCommander(row, hero().heroName, hero().expLevel(), getPlayerIconPath(hero().icon));
    else if (isCommanded)
        showCommander(row, getCompanionName(captain->protoId, captain->isCaptain), captain->level,
            getCompanionIconPath(captain->protoId, captain->isCaptain));
}

void UpdateTasticsView(Widget* row, const Formation& formation, int position) {
    // Position 0 has the cabin button in place of a tactic. The bounds also keep the index into
    // strategies in range. If strategies[2] is 3, position 2 shows the phrase IDS_SHIP_STRATEGY_3.
    const bool hasStrategy = position > 0 && position < Formation::POSITIONS;
    ui::show(row, "button_cabin", position == 0);
    ui::show(row, "panel_tastics", hasStrategy);
    if (!hasStrategy) return;
    ui::setPhrase(
        row, "label_strategy", "IDS_SHIP_STRATEGY_" + std::to_string(formation.strategies[position]));
    ui::LayoutFormat(row, {"label_tastics", "label_strategy"}, 2);
}

}  // namespace

void showShipRow(Widget* row, const wire::ShipDefine& ship, const std::string& name) {
    constexpr ui::ThingCell SHIP = {.icon = "image_ship",
        .frame = "image_ship_bg",
        .backing = "image_item_bg_lv",
        .name = "label_ship_name"};
    ui::setThing(row, SHIP, {ThingKind::ship, ship.sid, 1, ship.optionId1 > 0 || ship.optionId2 > 0});
    ui::setText(row, "label_ship_name", ui::literally(name));
    ui::shrinkToHeight(row, "label_ship_name");

    // The ceiling is the lower of the two maxima: with hp 300, current_hp_max 450 and hp_max 500
    // the row shows 300 of 450, and the 450 is coloured as reduced.
    showGauge(row, "label_ship_durable_num", ship.hp, std::min(ship.current_hp_max, ship.hp_max));
    ui::setColour(row, "label_ship_durable_num_2", figures::colourOf(ship.current_hp_max < ship.hp_max));
    showGauge(row, "label_ship_sailor_num", ship.crew_num, ship.max_crew_num);
    // Whole hundreds, rounded down: a cargo of 1250 shows as 12.
    showGauge(row, "label_ship_weight_num", ship.current_cargo_size / 100, ship.cargo_size / 100);
    showGauge(row, "label_ship_supply_num", ship.supply, ship.max_supply);
    ui::setNumber(row, "label_atk_num", ship.attack);
    ui::setNumber(row, "label_defnum", ship.defence);
    ui::setNumber(row, "label_speed_num", ship.speed);
    ui::setNumber(row, "label_steering_num", ship.steer_speed);
}

void showCommander(Widget* row, const std::string& name, int level, const std::string& portrait) {
    ui::setIcon(row, "image_head", portrait);
    ui::setLevel(row, "label_lv", level);
    ui::setOneLine(row, "label_player_name", name);
}

// The position counts from 0 and must be an index of fleetShipIds, which is read unchecked. The
// pictures count from 1, so position 0 gets number 1.
void updateFleetShipInfo(Widget* row, const Formation& formation, int position) {
    updateFleetCatchShipInfo(row, formation, formation.fleetShipIds()[position]);
    ui::setOutline(row, "text_change", 4);
    ui::setIcon(row, "image_num", getPositionIconPath(position + 1));
    updateCaptainInfo(row, formation, position);
    UpdateTasticsView(row, formation, position);
}

// A null row or an id that the formation does not know changes nothing. Captain and tactic stay as
// they are, because they go by position and only an id is given here.
void updateFleetCatchShipInfo(Widget* row, const Formation& formation, int shipId) {
    const wire::ShipDefine* ship = formation.getShipDefine(shipId);
    if (!row || !ship) return;
    row->setName("button_fleet_ship");
    showShip(row, formation, *ship);
}

void updateDockShipInfo(Widget* row, const Formation& formation, int shipId) {
    const wire::ShipDefine* ship = formation.getShipDefine(shipId);
    if (!row || !ship) return;
    row->setName("button_dock_ship");
    showShip(row, formation, *ship);
    ui::setLevel(row, "label_require_lv", ship->requiredLv);
    // A hero of exactly the required level passes: a requirement of 20 is marked at level 19 but
    // not at 20.
    for (const char* label : {"label_require", "label_require_lv"})
        ui::setColour(row, label, figures::colourOf(ship->requiredLv > hero().expLevel()));
}
