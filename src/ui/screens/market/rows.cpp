/*
 * Writes wares, sums, taxes, loads and price trends into widgets that are found by name in the
 * market's layouts. The rows for buying and for selling start from the same showWare and then add
 * what only their own list shows. A page is filled by fillPage, which calls back for each row and
 * takes its height from what setHeading has left visible. Nothing is kept between calls: the
 * widgets themselves are the only state.
 */
#include "ui/screens/market/rows.h"

#include "data/models/hero.h"
#include "data/sums.h"
#include "engine/ui/controls.h"
#include "engine/ui/scroll.h"
#include "ui/common/details/attributes.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/texts.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"
#include "ui/screens/market/cargo_spread.h"

namespace market {

namespace {

constexpr const char* LIST = "listview_goods";

std::string marketPicture(const std::string& name) {
    return ui::scenePath("login_ui/market_720/" + name + ".png");
}

// The part that both kinds of row have in common. The callers add the weight, the level or the
// amount.
void showWare(Widget* row, const Ware& ware) {
    showThing(row, ware.thing, ui::apostrophe(ware.name(), 20, 37));
    ui::setMoney(row, "label_goods_price", ware.price);
    ui::show(row, "image_broken", ware.isDamaged);
}

// Does nothing for a row without the badge. A level equal to the required one counts as reached.
// Visibility, place, picture and colour are set in either case, so a row that showed another ware
// before keeps nothing of it.
void showRequiredLevel(Widget* badge, const Ware& ware) {
    constexpr float FOR_EQUIPMENT = 680, FOR_SHIPS = 810;
    constexpr Colour TOO_HIGH = {255, 255, 255}, REACHED = {0, 255, 108};
    if (!badge) return;
    const int level = requiredLevelOf(ware.thing.id, ware.thing.kind);
    const bool isShip = ware.thing.kind == ThingKind::ship, isReached = hero().expLevel() >= level;
    badge->setVisible(isShip || ware.thing.kind == ThingKind::shipEquipment);
    badge->setX(isShip ? FOR_SHIPS : FOR_EQUIPMENT);
    ui::setIcon(badge, "", marketPicture(isReached ? "required_lv_bg_1" : "required_lv_bg_2"));
    ui::setLevel(badge, "label_lv", level);
    ui::setColour(badge, "label_lv", isReached ? REACHED : TOO_HIGH);
}

}  // namespace

// WARE_CELL is copied because the name may belong in another label than the usual one. The text is
// written after setThing so that the caller's wording stands, and shrinking comes last because it
// depends on that text.
void showThing(Widget* view, const ui::ShownThing& thing, const std::string& name, const char* label) {
    ui::ThingCell cell = WARE_CELL;
    cell.name = label;
    ui::setThing(view, cell, thing);
    ui::setText(view, label, ui::literally(name));
    ui::shrinkToWidth(view, label);
}

void showWareOnSale(Widget* row, const Ware& ware) {
    showWare(row, ware);
    // The weight, its icon and its divider vanish together for a ware that is not carried. The
    // text is still set, but out of sight.
    ui::show(row, {"image_weight", "label_goods_weight", "image_div_2"}, ware.isCarried());
    ui::setText(row, "label_goods_weight", weightText(ware.weight));
    ui::show(row, "label_local", ware.isLocal);
    showRequiredLevel(ui::find(row, "image_lv_bg"), ware);
}

void showOwnWare(Widget* row, const Ware& ware) {
    // Up to 99999 the amount is written at size 32, and from 100000 on at 24. The absolute value
    // is compared, so a minus sign does not change the size.
    constexpr int64_t FIVE_DIGITS = 99999;
    showWare(row, ware);
    ui::show(row, "image_r", ware.isPopular);
    ui::setCount(row, "label_goods_amount", ware.thing.amount);
    if (auto* amount = ui::find<Text>(row, "label_goods_amount"))
        amount->setFontSize(std::abs(ware.thing.amount) <= FIVE_DIGITS ? 32 : 24);
}

// Call this before fillPage, which reads whether "panel_content" is visible to choose the height
// of the list.
void setHeading(Widget* page, bool shown) {
    ui::show(page, {"panel_content", "button_info"}, shown);
}

void fillPage(Widget* page, int count, std::function<void(Widget*, int)> fill) {
    constexpr float WHOLE = 498, BELOW_HEADING = 426, GAP = 4;
    auto* list = ui::find<List>(page, LIST);
    const Widget *pattern = ui::ownTemplate(list), *heading = ui::find(page, "panel_content");
    // Without a template row the page is left as it is, "panel_no" included.
    if (!pattern) return;
    // The list and the two widgets that share its space get the same height: 426 under a visible
    // heading, otherwise 498. Their widths stay.
    for (const char* part : {LIST, "image_pulldown", "panel_no"})
        if (Widget* widget = ui::find(page, part))
            widget->setSize({widget->size().width, heading && heading->visible() ? BELOW_HEADING : WHOLE});
    ui::show(page, "panel_no", count == 0);
    ui::fillTable(page, LIST, pattern->name(), count, std::move(fill), {.gap = GAP});
}

void setSum(Widget* view, std::string_view panel, int64_t coins) {
    setSum(view, panel, ui::numSegment(coins));
}

// The total's panel has its own label and a silver coin; any other panel is taken to have
// "label_price_num" and a gold coin. The coin is placed after the digits are set, since it stands
// before them.
void setSum(Widget* view, std::string_view panel, const std::string& digits) {
    Widget* figure = ui::find(view, panel);
    const bool isTotal = panel == "panel_cost_num";
    const char* label = isTotal ? "label_cost_num" : "label_price_num";
    ui::setText(figure, label, digits);
    ui::placeBefore(figure, isTotal ? "image_silver" : "image_goldcoin_1", label);
}

// The rate is in hundredths of a percent: 525 becomes 5.25 and is written "(5.25%):". Dividing by
// 100.0 rather than 100 keeps the fraction. The colour follows from the percentage as an int.
void setTaxCaption(Widget* view, std::string_view label, int64_t tax) {
    const double percent = tax / 100.0;
    ui::setText(view, label, ui::phrase("TIP_EXCHANGE_TEX") + "(" + ui::withDecimals(percent, 2) + "%):");
    ui::setColour(view, label, ui::GetTaxRateFontColor(limitedInt(percent)));
}

void showLoad(Widget* view, int64_t load, int64_t capacity) {
    ui::setFraction(view, "label_shipcapacity_status_num_1", "label_shipcapacity_status_num_3",
        weightText(load), weightText(capacity));
}

void showShareRows(Widget* dialog, int ships) {
    for (int ship = 1; ship <= MOST_SHIPS; ++ship)
        ui::show(dialog, "image_shiplist_bg_" + std::to_string(ship), ship <= ships);
    auto* lines = ui::find<List>(dialog, "listview_buy_goods");
    // Two ships share a line, so an odd one needs a line of its own: 3 ships give 1 + 4 / 2 = 3
    // items, and 5 give 1 + 6 / 2 = 4. Items are only taken off the end, never put back, so the
    // dialog must come with enough of them.
    const int needed = 1 + (ships + 1) / 2;  // the first item is the bill
    while (lines && lines->count() > needed) lines->remove(lines->count() - 1);
}

std::string priceText(double unitPrice) {
    return ui::numSegment(ui::withDecimals(unitPrice, 0));
}

// A level trend shows "label_draw" alone. The arrow and the figure are then set as for a fall, but
// stay hidden.
void showTrend(Widget* panel, Trend trend) {
    constexpr Colour GAIN = {53, 134, 0}, LOSS = {255, 0, 0};
    const bool isUp = trend.direction == Trend::up;
    ui::show(panel, {"image_trend", "label_down_num"}, trend.direction != Trend::level);
    ui::show(panel, "label_draw", trend.direction == Trend::level);
    ui::setIcon(panel, "image_trend", marketPicture(isUp ? "up" : "down"));
    ui::setText(panel, "label_down_num", ui::withDecimals(trend.percent, 0) + "%");
    ui::setColour(panel, "label_down_num", isUp ? GAIN : LOSS);
}

}  // namespace market
