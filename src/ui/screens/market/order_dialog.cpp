/*
 * Lets the player set up one buy or sell order and sends it as a single request. Taps, the slider
 * and the number pad end in setDays, setPrice or goodsNumberChangeEvent; setPrice calls the last
 * of these too, so a new price and a new amount redraw the same sums. The ware stays as it was
 * given, while terms and m_nOrderDays hold what the player changes until OK reads them. Sending
 * the order does not close the dialog; closeOrderDialog does that from outside.
 */
#include "ui/screens/market/order_dialog.h"

#include "data/models/hero.h"
#include "data/sums.h"
#include "net/requests/market.h"
#include "net/requests/ships.h"
#include "ui/common/details/good_info.h"
#include "ui/common/dialogs/help_button.h"
#include "ui/common/money/purse_strip.h"
#include "ui/common/typing/number_pad.h"
#include "ui/framework/clocks.h"
#include "ui/framework/inform.h"
#include "ui/framework/levels.h"
#include "ui/framework/numbers.h"
#include "ui/framework/quantity_slider.h"
#include "ui/framework/texts.h"
#include "ui/framework/widgets.h"
#include "ui/screens/market/order_rules.h"
#include "ui/screens/market/rows.h"
#include "ui/screens/market/trade_dialog.h"

namespace market {

namespace {

// The two sides have separate layouts, and closeOrderDialog relies on these being the files that
// the open functions use.
constexpr const char *BUY_VIEW = "market/navrelUI_market_order_buy.csb",
                     *SELL_VIEW = "market/navrelUI_market_order_sell.csb", *PAD_VIEW = NumberPad::SHARED_VIEW;
// Shared by opening and closing, so that the pad's view is kept for as long as its slide out
// takes.
constexpr NumberPad::Slide SLIDE;

// One class serves both sides; m_bSellOrder picks the texts, the sum under cost and the direction
// of the request.
class OrderDialog : public TradeDialog {
public:
    OrderDialog(const Site& site, const Ware& ware, const OrderRates& rates, bool isSale)
        : TradeDialog(site),
          ware(ware),
          m_bSellOrder(isSale),
          terms{.price = ware.price, .tax = rates.tax, .fee = rates.fee, .averageCost = ware.averageCost} {
        showHeading();
        showSkills(screen, view, rates.skills);
        showCharges();
        wireButtons();
        setDays(USUAL_ORDER);
        // The amount is still 0 here, so the sums are first drawn for no goods; they follow the
        // slider once it reports an amount.
        setPrice(ware.price);
        // The ware's amount is the slider's upper end: 9999 for a buy order, for a sale whatever
        // the owned ware carries.
        UINavrelSlider::create(ui::find(view, "panel_select_num"), limitedInt(ware.thing.amount),
            [this](int amount) { goodsNumberChangeEvent(amount); });
    }

private:
    const Ware ware;
    const bool m_bSellOrder;
    // Tax, fee and average cost are fixed at opening; price and amount change with the player's
    // input.
    OrderTerms terms;
    int m_nOrderDays = 0;
    NumberPad pad;

    // The pad is a view of the screen and not a child of this dialog, yet its callbacks use this
    // object, so it has to go when the dialog goes.
    void onExit() override {
        close(screen, PAD_VIEW);
        TradeDialog::onExit();
    }

    void showHeading() {
        const ui::ShownThing& thing = ware.thing;
        ui::setPhrase(view, "label_title_order_buy",
            m_bSellOrder ? "TIP_EXCHSNGE_SELL_ORDER_TITLE" : "TIP_EXCHSNGE_BUY_ORDER_TITLE");
        // The amount is given as 1 because the picture stands for the thing itself; the chosen
        // amount has its own label.
        showThing(view, {thing.kind, thing.id, 1, thing.enhanced}, ui::apostrophe(ware.name(), 20, 37),
            "label_name");
    }

    void showCharges() {
        setTaxCaption(view, "label_tax", terms.tax);
        ui::setText(view, "label_fee", ui::phrase("TIP_EXCHANGE_FEE") + ":");
        if (m_bSellOrder) ui::setText(view, "label_profit", ui::phrase("TIP_EXCHANGE_PROFIT") + ":");
        setSum(view, "panel_fee_num", terms.fee);
    }

    void wireButtons() {
        ui::onTap(view, WARE_CELL.frame, [this] { openGoodsBtnEvent(); });
        ui::onTap(view, "button_left", [this] { setDays(m_nOrderDays - 1); });
        ui::onTap(view, "button_right", [this] { setDays(m_nOrderDays + 1); });
        // Raising the price to at least 1 before subtracting stops it at 0: 5 becomes 4, and 0
        // stays 0.
        ui::onTap(view, "button_price_minus", [this] { setPrice(std::max<int64_t>(terms.price, 1) - 1); });
        // Lowering the price to one below the limit before adding stops it at the limit:
        // 1,000,000,000 stays as it is.
        ui::onTap(view, "button_price_plus",
            [this] { setPrice(std::min(terms.price, HIGHEST_ORDER_PRICE - 1) + 1); });
        ui::onTap(
            view, "image_input_bg", [this] { showNumpad(); }, Sound::none);
        ui::onTap(
            view, "button_ok", [this] { orderOkBtnEvent(); }, Sound::coins);
        if (m_bSellOrder) {
            ui::offerHelp(screen, view, "button_cost_info", "TIP_EXCHANGE_SELL_ORDER_COST_MARK_TITLE",
                "TIP_EXCHANGE_SELL_ORDER_COST_MARK_CONTENT");
        } else {
            ui::offerHelp(screen, view, "button_cost_info", "TIP_EXCHANGE_BUY_ORDER_COST_MARK_TITLE",
                "TIP_EXCHANGE_BUY_ORDER_COST_MARK_CONTENT");
        }
    }

    void openGoodsBtnEvent() {
        // A thing for sale is a particular piece with its own id, so its own details are shown; a
        // buy order knows just the kind and the catalogue id.
        if (m_bSellOrder) return getCurrentItemInfo(screen, ware.thing, ware.uniqueId);
        ui::openGoodInfo(screen, ware.thing.kind, ware.thing.id);
    }

    // The arrows follow the range of 1 to 7 days: on day 1 the left one is inactive, on day 7 the
    // right one. The value itself is not clamped here.
    void setDays(int days) {
        m_nOrderDays = days;
        ui::setText(view, "label_expired_time_1", ui::days(days));
        ui::setActive(view, "button_left", days > SHORTEST_ORDER);
        ui::setActive(view, "button_right", days < LONGEST_ORDER);
    }

    void setPrice(int64_t price) {
        terms.price = price;
        ui::setMoney(view, "label_order_price", price);
        goodsNumberChangeEvent(terms.amount);
    }

    // Both price and amount changes pass through here, so the tax, cost and profit on show belong
    // to the same terms.
    void goodsNumberChangeEvent(int amount) {
        terms.amount = amount;
        ui::setCount(view, "label_goods_num", amount);
        setSum(view, "panel_tax_num", terms.taxAmount());
        // A seller sees what comes in, cut to whole coins, a buyer what goes out, rounded up; the
        // fee is already counted in both.
        setSum(view, "panel_cost_num", m_bSellOrder ? terms.income() : roundedUp(terms.cost()));
        setSum(view, "panel_profit_num", terms.profit());
    }

    void showNumpad() {
        Widget* keys = screen.openView(PAD_VIEW, Level::dialog);
        // The pad's digits are loaded from the price, so that typing carries on from a price
        // changed with the plus and minus buttons.
        pad.beforeKey = [this] { pad.digits = std::to_string(std::max<int64_t>(terms.price, 0)); };
        // A typed 2,500,000,000 becomes 1,000,000,000, and the next key starts from that capped
        // price.
        pad.changed = [this] { setPrice(std::min(pad.take(), HIGHEST_ORDER_PRICE)); };
        pad.open(keys, SLIDE);
        ui::show(keys, "panel_silver");
        ui::showPurse(ui::find(keys, "panel_silver"));
        for (const char* way : {"button_yes", ""}) ui::onTap(keys, way, [this] { closeNumpad(); });
    }

    void closeNumpad() {
        Widget* keys = screen.getViewRoot(PAD_VIEW);
        // The view may be gone already, for instance when the pad was closed before.
        if (!keys) return;
        // Disabled first, because the view stays open while it slides out and should take no more
        // input then.
        keys->setEnabled(false);
        pad.close(keys, SLIDE);
        screen.closeView(PAD_VIEW, SLIDE.seconds);
    }

    void orderOkBtnEvent() {
        // Zero can be reached with the minus button and is what an unset price would be, so the
        // lower limit is checked here and not while typing.
        if (terms.price < 1) return UIInform::openConfirmYes(screen, "TIP_EXCHANG_ORDER_MIN_PRICE");
        // The request to take the equipment off a ship goes out before the order that offers it.
        if (m_bSellOrder && ware.thing.kind == ThingKind::ship)
            request::unloadShipEquipment(ware.uniqueId, nullptr);
        // The terms are read at the moment of the tap. The request counts the side as a bid, so a
        // sell order is sent with isBid false.
        const request::Order order = {.itemType = int(ware.thing.kind),
            .itemId = ware.thing.id,
            .count = terms.amount,
            .price = terms.price,
            .expDays = m_nOrderDays,
            .optionalNum = ware.optionalNum,
            .characterItemId = ware.uniqueId,
            .currencyType = hero().lastCityId,  // the server reads the city here
            .isBid = !m_bSellOrder};
        request::createOrder(order, &screen);
    }
};

}  // namespace

void openBuyOrder(UIBasicLayer& screen, ThingKind kind, int id, const OrderRates& rates) {
    constexpr int MOST = 9999;
    // There is no piece yet, so the ware has no id of its own, and the catalogue price is just
    // where the player starts.
    const Ware wanted = {.thing = {kind, id, MOST}, .price = cataloguePrice(kind, id)};
    TradeDialog::open<OrderDialog>(screen, BUY_VIEW, wanted, rates, false);
}

void openSellOrder(UIBasicLayer& screen, const Ware& owned, const OrderRates& rates) {
    TradeDialog::open<OrderDialog>(screen, SELL_VIEW, owned, rates, true);
}

void closeOrderDialog(UIBasicLayer& screen) {
    // The caller does not say which side is open, so both files are closed in turn.
    for (const char* file : {BUY_VIEW, SELL_VIEW}) TradeDialog::close(screen, file);
}

}  // namespace market
