/*
 * Keeps two targets, one for supplies and one for sailors, each being the total the fleet is to
 * have and not the number to add. Sliders and the plus and minus buttons change a target and then
 * call showChoice, which redraws bars, totals, cost, hiring fee and shortage hints from both rows.
 * Buying hands the purser the purchase that reaches the targets, while closing only asks him to
 * refresh. The crew's price and requirement come from the reply given to the constructor,
 * everything about stocks from the dock's fleet.
 */
#include "ui/screens/dock/supplies_dialog.h"

#include <algorithm>

#include "data/models/hero.h"
#include "engine/ui/theme.h"
#include "ui/framework/layout.h"
#include "ui/framework/levels.h"
#include "ui/framework/numbers.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/dock/auto_buy_settings.h"
#include "ui/screens/dock/chief_mate.h"
#include "wire/tavern.h"

namespace {

constexpr const char* VIEW = "dock/navrelUI_dock_sailorsupplies.csb";

}  // namespace

const ButtonTable<SuppliesDialog> SuppliesDialog::buttons = {
    {"button_minus_supply", [](SuppliesDialog& it) { it.step(it.supplies, -1); }, Sound::none},
    {"button_plus_supply", [](SuppliesDialog& it) { it.step(it.supplies, 1); }, Sound::none},
    {"button_minus_sailors", [](SuppliesDialog& it) { it.step(it.sailors, -1); }, Sound::none},
    {"button_plus_sailors", [](SuppliesDialog& it) { it.step(it.sailors, 1); }, Sound::none},
    {"button_buy", &SuppliesDialog::buy, Sound::none},
    {"button_close", &SuppliesDialog::cancel},
    {"button_setting", [](SuppliesDialog& it) { ui::layOver(it, make<AutoBuySettings>(it.fleet)); }},
    {"button_hints_", &dock::explainShortage},
};

// Each row refers to the fleet's own stock, so its room and what is aboard are read afresh at
// every redraw. The target is left out of the braces and therefore starts at what is aboard.
SuppliesDialog::SuppliesDialog(
    const FleetInPort& fleet, Purser& purser, const wire::GetAvailCrewNumResult& crewInfo)
    : fleet(fleet),
      purser(purser),
      crewPrice(crewInfo.crewPrice),
      crewRequired(crewInfo.totalRequired),
      supplies{"image_supply", "label_ship_supply_num_1", "label_ship_supply_num_2",
          "slider_dropitem_supplies_num", "button_plus_supply", fleet.supply},
      sailors{"image_sailors", "label_ship_sailors_num_1", "label_ship_sailors_num_2",
          "slider_dropitem_sailors_num", "button_plus_sailors", fleet.crew} {}

void SuppliesDialog::onEnter() {
    UIBasicLayer::onEnter();
    use(buttons);
    // Without its layout there are no widgets to fill, so the dialog goes before anything is set
    // up.
    if (!openView(VIEW)) return remove();
    ui::setSelected(view(), "checkbox_1", AutoBuy::isOn());
    setUp(supplies);
    setUp(sailors);
    // Called once, after both rows are set up, because it draws the two together with their common
    // cost.
    showChoice();
}

void SuppliesDialog::checkboxCall_func(CheckBox& box) {
    // The switch takes effect with the tick itself, so leaving the dialog without buying keeps it.
    AutoBuy::turn(box.selected());
}

Widget* SuppliesDialog::view() const {
    return getViewRoot(VIEW);
}

Purchase SuppliesDialog::purchase() const {
    return Purchase::toReach(fleet, supplies.target, sailors.target);
}

int64_t SuppliesDialog::supplyAndSailorCount() const {
    return purchase().cost(fleet.costPerSupply, crewPrice);
}

void SuppliesDialog::setUp(Row& row) {
    // The slider is placed before its handler is attached. Otherwise this first placing could come
    // back as a move and round the target to a whole percent.
    ui::setPercent(view(), row.slider, row.stock.percentOf(row.target));
    if (auto* slider = ui::find<Slider>(view(), row.slider))
        slider->onChange([this, &row](Slider& moved) { supplySliderChange(row, moved.percent()); });
}

void SuppliesDialog::supplySliderChange(Row& row, int percent) {
    // The slider's lowest position asks for 1, not 0, which is the same floor that step keeps for
    // the minus button. A target of 0 is left only in an untouched row with nothing aboard.
    row.target = std::max(row.stock.share(percent), 1);
    showChoice();
}

void SuppliesDialog::step(Row& row, int by) {
    if (by < 0 && row.target <= 1) return;
    if (by > 0 && row.target >= row.stock.room) return UIManager::ShowTips("ISD_WAR_NAVY_NOT");
    row.target += by;
    ui::setPercent(view(), row.slider, row.stock.percentOf(row.target));
    showChoice();
}

void SuppliesDialog::showChoice() {
    for (const Row* row : {&supplies, &sailors}) {
        Widget* panel = ui::find(view(), row->panel);
        // The first bar stops at the smaller of stock and target, the second at the target. With
        // room for 100, 40 aboard and a target of 70 they end at 40 and 70, and the gap is what
        // will be bought. With a target of 25 both end at 25.
        ui::setProgress(
            panel, "progressbar_supply", std::min(row->stock.aboard, row->target), row->stock.room);
        ui::setProgress(panel, "progressbar_supply_add", row->target, row->stock.room);
        ui::setFraction(view(), row->total, row->room, row->target, row->stock.room);
        ui::setColour(view(), row->total, row->target == row->stock.room ? theme::GREEN : theme::PARCHMENT);
        ui::setBright(view(), row->plus, row->target < row->stock.room);
    }
    ui::setMoney(view(), "label_silver_num", supplyAndSailorCount());
    const int fee = purchase().hiringFee();
    ui::show(view(), "label_hiring_fee", fee > 0);
    ui::setPhrase(view(), "label_hiring_fee", "TIP_DOCK_HIRING_FEE", {{"[num]", ui::numSegment(fee)}});
    checkHintSupply();
    checkHintSailors();
}

// Supplies are judged by the percentage of the room that the target fills. A fleet without room
// has no such percentage, so an empty Shortage is passed instead.
void SuppliesDialog::checkHintSupply() {
    dock::showShortage(view(), "button_hints_supply",
        fleet.supply.room > 0 ? supplyShortage(fleet.supply.percentOf(supplies.target)) : Shortage());
}

// Sailors are judged by their number against what the ships require, not by a percentage.
void SuppliesDialog::checkHintSailors() {
    dock::showShortage(
        view(), "button_hints_sailors", crewShortage(sailors.target, crewRequired, fleet.crew.room));
}

void SuppliesDialog::buy() {
    // Too few coins leave the dialog open with its targets, so the player can lower them.
    if (hero().coins() < supplyAndSailorCount())
        return UIInform::openSilverNotEnoughYesOrNo("TIP_DOCK_BUY_COIN_NOT");
    if (supplies.target <= 0 && sailors.target <= 0) return;
    // The purchase is worked out from the rows, so it is handed over before the dialog is removed.
    purser.order(purchase());
    remove();
}

// The player may just have switched the automatic purchase on.
void SuppliesDialog::cancel() {
    remove();
    purser.supplyAndSailorFresh();
}
