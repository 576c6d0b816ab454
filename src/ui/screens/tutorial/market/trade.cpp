/*
 * Computes the fixed figures of the newcomer's trade and puts them into the market's views. The
 * kind sets the unit price, the price and the tax make the bill, and the dialogs, the receipt and
 * the silver gained all draw on that bill, so they agree with one another. The object keeps just
 * its kind and its goods and changes nothing after construction. The screen that owns it decides
 * when a view opens and when the silver moves.
 */
#include "ui/screens/tutorial/market/trade.h"

#include "ui/common/details/attributes.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/screen.h"
#include "ui/screens/market/rows.h"
#include "ui/screens/tutorial/shipyard/first_ship.h"

namespace {

// Indexed by nation, from 1 to 5. Entry 0 stands in for any other number.
constexpr int GOODS_BY_NATION[] = {-1, 2, 76, 5, 79, 13};
constexpr int TRADE_COUNT = 10, BUY_PRICE = 100, SELL_PRICE = 200;
constexpr int TAX_RATE = 500;                   // in ten-thousandths
constexpr int UNIT_WEIGHT = 500, HOLD = 20000;  // in hundredths
constexpr int ON_OFFER = 100000;

}  // namespace

// The range is checked before the table is read: nation 3 gets goods 5, while 0, 6 or a negative
// number falls back to entry 0, which is -1.
GuidedTrade::GuidedTrade(Kind kind, int nation)
    : kind(kind),
      m_goodsId(GOODS_BY_NATION[nation >= 1 && nation < std::ssize(GOODS_BY_NATION) ? nation : 0]) {}

int64_t GuidedTrade::price() const {
    return isPurchase() ? BUY_PRICE : SELL_PRICE;
}

market::Ware GuidedTrade::ware() const {
    return {.thing = {ThingKind::goods, m_goodsId, TRADE_COUNT}, .price = price(), .weight = UNIT_WEIGHT};
}

// The tax is added to what a buyer pays and taken from what a seller gets. At 500 ten-thousandths,
// or 5 percent, the purchase is 10 * 100 = 1000 plus 50, so 1050; the sale is 2000 less 100, so
// 1900.
market::Trade GuidedTrade::bill() const {
    const int64_t value = price() * TRADE_COUNT, tax = market::taxOn(double(value), TAX_RATE);
    return {
        {ThingKind::goods, m_goodsId, TRADE_COUNT}, TAX_RATE, tax, isPurchase() ? value + tax : value - tax};
}

int64_t GuidedTrade::silverGained() const {
    return isPurchase() ? -bill().totalPrice : bill().totalPrice;
}

// Meant for the sale: 1900 received less the 1000 that the goods cost, so 900. The tax paid on the
// purchase is not counted.
int64_t GuidedTrade::profit() const {
    return bill().totalPrice - BUY_PRICE * TRADE_COUNT;
}

// The rows are dimmed, as they are while the market picks the best price.
void GuidedTrade::OpenMarketChooseList(UIBasicLayer& screen) const {
    using Offer = std::pair<const char*, int64_t>;
    constexpr int DIMMED = 125;
    // A purchase shows offers of 100 and 200, so the local merchant is the cheaper; a sale shows
    // 200 from both.
    const Offer offers[] = {
        {"IDS_MARKET_NPC_LOCAL", price()}, {"IDS_MARKET_NPC_BLACK", isPurchase() ? 2 * price() : price()}};
    Widget* view = screen.openView(CHOOSE_LIST);
    ui::setPhrase(
        view, "label_title_order_buy", isPurchase() ? "IDS_MARKET_BUY_TITLE" : "IDS_MARKET_SELL_TITLE");
    ui::fillList(view, "listview_item", "panel_itemdetails", offers, [](Widget* row, const Offer& offer) {
        row->setOpacity(DIMMED);
        ui::setPhrase(row, "label_merchant", offer.first);
        ui::setNumber(row, "label_pice", offer.second);
        ui::setCount(row, "label_buy_num", ON_OFFER);
        ui::hide(row, "image_r");
    });
}

// The part that both dialogs share. They name the label of the goods differently, hence the
// parameter. The slider stands at its end, as the whole count is traded.
void GuidedTrade::showBill(Widget* dialog, const char* nameLabel) const {
    market::showThing(dialog, {ThingKind::goods, m_goodsId}, ware().name(), nameLabel);
    ui::setPercent(dialog, "image_select_num_bg/slider_goods_num", 100);
    ui::setCount(dialog, "label_goods_num", TRADE_COUNT);
    market::setTaxCaption(dialog, "label_tax", TAX_RATE);
    market::setSum(dialog, "panel_tax_num", bill().taxAmount);
    market::setSum(dialog, "panel_cost_num", bill().totalPrice);
}

void GuidedTrade::openBuyDialog(UIBasicLayer& screen) const {
    // 500 * 10 = 5000 of the hold's 20000, in hundredths: 50 of 200, a quarter of the bar.
    constexpr int LOAD = UNIT_WEIGHT * TRADE_COUNT;
    Widget* dialog = screen.openView("market/navrelUI_market_buy_viewgoods.csb");
    showBill(dialog, "label_goods_name");
    ui::setNumber(dialog, "listView_price/label_price_num", price());
    ui::setText(dialog, "label_weight_num", weightText(UNIT_WEIGHT));
    market::showLoad(dialog, LOAD, HOLD);
    // The hold counts as empty before the purchase, so the bar for the present load is hidden and
    // the whole load appears in the bar for what is added.
    ui::hide(dialog, "progressbar_weight");
    ui::setProgress(dialog, "progressbar_weight_add", LOAD, HOLD);

    // One share row, for the flagship, which takes all ten units.
    market::showShareRows(dialog, 1);
    Widget* flagship = ui::find(dialog, "image_shiplist_bg_1");
    ui::setIcon(flagship, "image_ship", getShipIconPath(FirstShip::classId()));
    ui::setIcon(flagship, "image_num", getPositionIconPath(1));
    ui::setPercent(flagship, "slider_goods_num", 100);
    ui::setCount(flagship, "label_ship_num", TRADE_COUNT);
}

void GuidedTrade::openSellDialog(UIBasicLayer& screen) const {
    Widget* dialog = screen.openView("market/navrelUI_market_sell_viewgoods.csb");
    // Needed because the dialog is dereferenced directly further down, when its children are moved
    // into the price line.
    if (!dialog) return;
    showBill(dialog, "label_name");
    ui::setText(dialog, "label_profit", ui::phrase("TIP_EXCHANGE_PROFIT") + ":");
    market::setSum(dialog, "panel_profit_num", profit());

    auto* line = ui::find<List>(dialog, "listview_price");
    // Takes a child of the dialog by name and makes it the next row of the line. The order of the
    // calls is thus the order on the screen, and the second visit's lesson refers to the trend by
    // its row number.
    const auto append = [&](const char* name) { return ui::appendRow(line, dialog->child<Widget>(name)); };
    append("image_goldcoin_1");
    ui::setNumber(append("label_price_num"), "", price());
    // The rise from 100 to 200 is 100 percent. The factor 100.0 comes first to keep the division
    // out of whole numbers.
    market::showTrend(append("panel_up"), {market::Trend::up, 100.0 * (SELL_PRICE - BUY_PRICE) / BUY_PRICE});
}

void GuidedTrade::openReceipt(UIBasicLayer& screen) const {
    isPurchase() ? market::buyItemSuccess(screen, bill())
                 : market::sellItemSuccess(screen, bill(), profit(), nullptr);
}
