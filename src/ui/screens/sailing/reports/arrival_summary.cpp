/*
 * Fills the summary of a finished voyage from a single server reply: levels and gains, the running
 * costs, and a panel for each ship of the fleet. openCountUI shows it in the hud and then, if the
 * reply lists captains, opens their gains in a view over the sea. Nothing is kept between calls,
 * and the ships and captains are read straight from the reply's arrays.
 */
#include "ui/screens/sailing/reports/arrival_summary.h"

#include "data/data_utils.h"
#include "data/fight_kinds.h"
#include "engine/actions/actions.h"
#include "engine/ui/theme.h"
#include "ui/common/pop_ups.h"
#include "ui/common/progress/captain_gains.h"
#include "ui/common/progress/gain_panel.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "wire/sailing.h"
#include "wire/shared.h"

namespace {

constexpr const char* VIEW = "sailing/navrelUI_sailing_land_result.csb";
constexpr ui::ThingCell SHIP = {
    .icon = "image_ship", .frame = "image_ship_bg", .backing = "image_item_bg_lv"};
constexpr double LOCK_SECONDS = 0.5;

void showLevels(Widget* view, const wire::ReachCityResult& arrival) {
    // The levels are worked out from the totals, and the same two values go to the gains and to
    // the labels below.
    const int expLevel = DataUtils::GetExpLevel(arrival.exp),
              fameLevel = DataUtils::GetFameLevel(arrival.fame);
    Widget* panel = ui::find(view, "panel_addexp");
    ui::showGains(
        panel, {arrival.exp, arrival.addedExp, expLevel}, {arrival.fame, arrival.addedFame, fameLevel});
    ui::setNumber(panel, "label_lv", expLevel);
    ui::setNumber(panel, "label_lv_r", fameLevel);
}

void showCosts(Widget* view, const wire::ReachCityResult& arrival) {
    const auto show = [&](const char* label, const char* icon, int64_t daily) {
        // Three costs of the largest size still fit into 64 bits.
        const int64_t days = std::clamp(arrival.sailingDays, 0, INT32_MAX / 3);
        // Negative days count as 0 and cost nothing. The upper limit is 715,827,882 days, which
        // times three costs of about 2^31 each stays near 2^62.
        ui::setText(view, label, ui::numSegment(days * daily));
        ui::placeBefore(view, icon, label);
    };
    // The cast on the first cost makes both additions run in 64 bits; three costs near
    // 2,000,000,000 would not fit into 32.
    show("label_total_num", "image_silver_1",
        int64_t(arrival.wareHouseDailyCost) + arrival.dockDailyCost + arrival.captainsDailyCost);
    show("label_warehouse_num", "image_silver_2", arrival.wareHouseDailyCost);
    show("label_hosted_num", "image_silver_3", arrival.dockDailyCost);
    show("label_daily_expenses_num", "image_silver_4", arrival.captainsDailyCost);
}

// The bar measures against the hull as it was built; a mark shows how much of that is lost for good.
void showDurability(Widget* panel, const wire::ShipDefine& ship) {
    ui::setNumber(panel, "label_ship_durable_num_1", ship.hp);
    ui::setNumber(panel, "label_ship_durable_num_3", ship.current_hp_max);
    // The middle label is the fixed point, and the two numbers are set against its sides once they
    // have their text.
    ui::placeBefore(panel, "label_ship_durable_num_1", "label_ship_durable_num_2", 0);
    ui::placeAfter(panel, "label_ship_durable_num_3", "label_ship_durable_num_2", 0);
    // A ship whose present maximum is 0 shows an empty bar, whatever its hp says.
    ui::setProgress(panel, "progressbar_durable", ship.current_hp_max != 0 ? ship.hp : 0, ship.hp_max);

    const bool isDamaged = ship.current_hp_max < ship.hp_max;
    ui::show(panel, "Image_17", isDamaged);
    Widget *bar = ui::find(panel, "progressbar_durable"), *mark = ui::find(panel, "Image_17");
    if (!isDamaged || !bar || !mark) return;
    // The mark stands where the present maximum ends on the bar: with 150 left of 200 and a bar
    // 300 wide, 75 percent puts it at 225.
    mark->setX(bar->size().width * ui::percentOf(ship.current_hp_max, ship.hp_max) / 100);
    ui::setColour(panel, "label_ship_durable_num_3", theme::RED);
}

void showShip(Widget* panel, const wire::ShipDefine& ship, int position) {
    ui::setThing(panel, SHIP, {ThingKind::ship, ship.sid});
    ui::setIcon(panel, "image_num", getPositionIconPath(position));
    showDurability(panel, ship);
    ui::setFraction(panel, "label_ship_sailor_num_2", ship.crew_num, ship.max_crew_num);
    ui::setProgress(panel, "progressbar_sailor", ship.crew_num, ship.max_crew_num);
}

void showFleet(Widget* view, std::span<wire::ShipDefine* const> ships) {
    constexpr float GAP = 10;
    std::vector<Widget*> row;
    // Positions count from 1 and the array from 0. Panels without a ship are hidden, and ships
    // beyond the last position are not shown.
    for (int position = 1; position <= MOST_SHIPS_A_SIDE; ++position) {
        Widget* panel = ui::find(view, "panel_ship_" + std::to_string(position));
        ui::show(panel, "", position <= std::ssize(ships));
        if (!panel || position > std::ssize(ships)) continue;
        showShip(panel, *ships[position - 1], position);
        row.push_back(panel);
    }
    // Only the panels in use were collected, so a small fleet is centred as a group and leaves no
    // gap for the hidden ones.
    ui::standInTheMiddle(row, GAP);
}

// So that a second tap on the button that landed does not skip the summary.
void lockBriefly(Widget* button) {
    ui::setTouchable(button, "", false);
    // The wait runs as an action on the button itself, which becomes touchable again after half a
    // second.
    ui::run(button, "",
        act::sequence(act::wait(LOCK_SECONDS), act::call([button] { button->setTouchable(true); })));
}

}  // namespace

void openArrivalSummary(UIBasicLayer& hud, const wire::ReachCityResult& arrival) {
    Widget* view = hud.openView(VIEW);
    showLevels(view, arrival);
    showCosts(view, arrival);
    showFleet(view, {arrival.fleetShips, arrival.n_fleetShips});
    // Without a fleet the button can be touched at once.
    if (arrival.n_fleetShips > 0) lockBriefly(ui::find(view, "button_landCity"));
}

void openCountUI(UIBasicLayer& sea, UIBasicLayer& hud, const wire::ReachCityResult& arrival) {
    openArrivalSummary(hud, arrival);
    // Comes after the summary, and is left out when no captain is listed, so that no empty view
    // opens.
    if (arrival.n_captains > 0)
        ui::getCaptainAddexp(UICommon::openCommonView(sea, false), {arrival.captains, arrival.n_captains});
}
