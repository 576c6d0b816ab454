/*
 * Lets the player set two percentages, for supplies and for sailors, and shows at once what the
 * purchase would cost. Opening loads the stored pair into the two rows; buttons and sliders then
 * both go through choose(), which keeps a row's number, slider, label and warning and the total
 * cost in step. The choice is stored only by save(), so cancelling drops it.
 */
#include "ui/screens/dock/auto_buy_settings.h"

#include <algorithm>

#include "ui/framework/numbers.h"
#include "ui/framework/widgets.h"
#include "ui/screens/dock/chief_mate.h"

namespace {

constexpr const char* VIEW = "dock/navrelUI_dock_autobuysetting.csb";

}  // namespace

const ButtonTable<AutoBuySettings> AutoBuySettings::buttons = {
    {"button_plus_sailors", [](AutoBuySettings& it) { it.step(it.supplies, 1); }},
    {"button_minus_sailors", [](AutoBuySettings& it) { it.step(it.supplies, -1); }},
    {"button_plus_supply", [](AutoBuySettings& it) { it.step(it.sailors, 1); }},
    {"button_minus_supply", [](AutoBuySettings& it) { it.step(it.sailors, -1); }},
    {"button_cancel", &AutoBuySettings::remove},
    {"button_yes_1", &AutoBuySettings::save},
    {"button_hints_", &dock::explainShortage},
};

void AutoBuySettings::onEnter() {
    UIBasicLayer::onEnter();
    use(buttons);
    if (!openView(VIEW)) return remove();
    const AutoBuy stored = AutoBuy::load();
    setUp(supplies, stored.supplyPercent);
    setUp(sailors, stored.crewPercent);
}

// A stored 0 is shown as 100. The slider's callback keeps a reference to the row, so the row has
// to be a member.
void AutoBuySettings::setUp(Row& row, int stored) {
    choose(row, stored != 0 ? stored : 100);
    if (auto* slider = ui::find<Slider>(getViewRoot(VIEW), row.slider))
        slider->onChange([this, &row](Slider& moved) { choose(row, moved.percent()); });
}

void AutoBuySettings::choose(Row& row, int percent) {
    Widget* view = getViewRoot(VIEW);
    // A slider dragged to 0 gives 1, so save() cannot store a 0 that setUp() would turn into 100.
    row.percent = std::clamp(percent, 1, 100);
    ui::setPercent(view, row.slider, row.percent);
    ui::setText(view, row.label, ui::inPercent(row.percent));
    dock::showShortage(view, row.warning, row.shortageAt(row.percent));
    ui::setBright(view, row.warning, true);
    ui::setMoney(
        view, "label_cost_num", chosen().purchaseFor(fleet).cost(fleet.costPerSupply, fleet.costPerSailor));
}

void AutoBuySettings::step(Row& row, int by) {
    if (row.percent + by < 1 || row.percent + by > 100) return;
    choose(row, row.percent + by);
    const Shortage shortage = row.shortageAt(row.percent);
    // choose() has just lit the warning again, so this has to come after it.
    ui::setBright(getViewRoot(VIEW), row.warning,
        shortage != WARNING_LV::urgentSupply && shortage != WARNING_LV::urgentSailors);
}

void AutoBuySettings::save() {
    chosen().save();
    remove();
}
