/*
 * Opens the dialogs for buying goods, items and ships at a merchant. Each opener first works out
 * how much can be paid for and opens nothing if that is not even one. In the dialog, a slider's
 * callback stores the amount and redraws the bill and the load, and the OK button sends the amount
 * stored at that moment. Goods are divided among the ships by a CargoSpread, which the total
 * slider and the ship sliders both write to and are then set from; items and ships need just one
 * number.
 */
#include "ui/screens/market/buy_dialogs.h"

#include "data/models/hero.h"
#include "data/picture_paths.h"
#include "net/requests/market.h"
#include "ui/common/details/attributes.h"
#include "ui/common/dialogs/help_button.h"
#include "ui/common/money/larger_bag.h"
#include "ui/framework/inform.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/quantity_slider.h"
#include "ui/framework/widgets.h"
#include "ui/screens/market/rows.h"
#include "ui/screens/market/trade_dialog.h"
#include "ui/screens/market/trade_skills.h"
#include "wire/market.h"

namespace market {

namespace {

constexpr const char* ITEM_VIEW = "market/navrelUI_market_buy_viewequip.csb";
constexpr const char* GOODS_VIEW = "market/navrelUI_market_buy_viewgoods.csb";
constexpr const char* SHIP_VIEW = "market/navrelUI_market_buy_viewship.csb";
constexpr const char* TOTAL_SLIDER = "image_select_num_bg/panel_select_num";

// None when it is not even one, which the player is told.
std::optional<int> payableAmount(const wire::GetPriceDataResult& prices, const Merchant& merchant) {
    const int amount = affordableAmount(quoteOf(prices, merchant), hero().coins());
    if (amount > 0) return amount;
    UIInform::openSilverNotEnoughYesOrNo("TIP_COIN_NOT");
    return std::nullopt;
}

// What the dialogs share: the ware, the quote and the weight of one unit, copied so that the price
// reply need not be kept. The base is built first, so the view is there for the captions set in
// the constructor.
class BuyDialog : public TradeDialog {
protected:
    const Ware ware;
    const Quote quote;
    const int weight;

    BuyDialog(
        const Site& site, const Ware& ware, const wire::GetPriceDataResult& prices, const Merchant& merchant)
        : TradeDialog(site), ware(ware), quote(quoteOf(prices, merchant)), weight(prices.weight) {
        setTaxCaption(view, "label_tax", quote.tax);
        if (ware.isCarried()) ui::setText(view, "label_weight_num", weightText(weight));
        ui::offerHelp(screen, view, "button_cost_info", "TIP_EXCHANGE_BUY_COST_MARK_TITLE",
            "TIP_EXCHANGE_BUY_COST_MARK_CONTENT");
        ui::offerHelp(screen, view, "button_price_info", "TIP_EXCHANGE_BUY_PRICE_MARK_TITLE",
            "TIP_EXCHANGE_BUY_PRICE_MARK_CONTENT");
    }

    // The name of the price label is passed in because the views nest it in different panels.
    void showBill(const char* priceLabel, int amount, const Bill& bill) {
        ui::setCount(view, "label_goods_num", amount);
        ui::setText(view, priceLabel, priceText(bill.unitPrice));
        setSum(view, "panel_tax_num", bill.tax);
        setSum(view, "panel_cost_num", bill.total);
    }
};

// One slider for the whole amount, and one for each ship's share of it.
class GoodsDialog : public BuyDialog {
public:
    GoodsDialog(const Site& site, const Ware& goods, const wire::GetPriceDataResult& prices,
        const Merchant& merchant, int affordable)
        : BuyDialog(site, goods, prices, merchant),
          fleet(holdsOf(prices)),
          spread(getShipsCap(fleet, weight), affordable) {
        showSubject(goods, "label_goods_name");
        showSkills(screen, view, skillsForBuyingGoods(prices));
        ui::addListViewBar(view, "listview_buy_goods");
        onOk([this] { sendBuyResultToServer(); });

        // Created before the ship sliders, whose callback writes to it.
        totalSlider = UINavrelSlider::create(
            ui::find(view, TOTAL_SLIDER), spread.limit(), [this](int total) { updateShipForNumber(total); });
        showShareRows(view, shownShips());
        for (int ship = 0; ship < shownShips(); ++ship) addShip(ship);
        const Step* cheapest = cheapestStep(quote.prices);
        // The first choice comes last, when all rows exist to show it. It is the count of the
        // cheapest price step, or the limit if there is no such step or the quote has a chosen
        // price.
        totalSlider->choose(cheapest && !quote.chosen ? cheapest->count : spread.limit());
    }

private:
    // Declared before spread, which is built from it.
    const std::vector<Hold> fleet;
    CargoSpread spread;
    RefPtr<UINavrelSlider> totalSlider;
    std::vector<RefPtr<UINavrelSlider>> shipSliders;

    // The view has a limited number of rows, so a larger fleet shows only its first ships.
    int shownShips() const { return std::min(int(fleet.size()), MOST_SHIPS); }

    Widget* rowOf(int ship) const { return ui::find(view, "image_shiplist_bg_" + std::to_string(ship + 1)); }

    // Call it for ships 0, 1, 2 in turn: the slider is appended, and its place in shipSliders has
    // to equal the ship's index in fleet.
    void addShip(int ship) {
        const Hold& hold = fleet[ship];
        Widget *row = rowOf(ship), *panel = ui::find(row, "panel_select_num");
        ui::setText(row, "label_capacity",
            "(" + ui::fraction(weightText(hold.usedSize), weightText(hold.maxSize)) + ")");
        ui::setIcon(row, "image_ship", getShipIconPath(hold.sid));
        ui::setIcon(row, "image_num", getPositionIconPath(ship + 1));

        const auto slider = UINavrelSlider::create(panel, spread.room(ship), [this, ship](int share) {
            // A call that arrives while the slider is still being created is ignored, as
            // shipSliderEvent would look for it in the list too early.
            if (ship < std::ssize(shipSliders)) shipSliderEvent(ship, share);
        });
        // A ship may well carry none of the goods.
        slider->setEnableZero(true);
        shipSliders.push_back(slider);

        const bool isFull = hold.usedSize == hold.maxSize;
        for (const char* button : {"button_minus", "button_plus"}) ui::setActive(panel, button, !isFull);
        ui::show(panel, "slider_goods_num", !isFull);
    }

    // The way from the total to the ships: spread divides the amount and the sliders follow it.
    void updateShipForNumber(int total) {
        spread.setTotal(total);
        for (int ship = 0; ship < std::ssize(shipSliders); ++ship)
            shipSliders[ship]->setCurrentNumber(spread.share(ship));
        showFigures();
    }

    void shipSliderEvent(int ship, int share) {
        spread.setShare(ship, share);
        // The spread has the last word: if 30 are asked for and it grants 20, the slider goes back
        // to 20 and the total is taken from the spread as well.
        if (spread.share(ship) != share) shipSliders[ship]->setCurrentNumber(spread.share(ship));
        totalSlider->setCurrentNumber(spread.total());
        showFigures();
    }

    void showFigures() {
        const int total = spread.total();
        const Bill bill = billForGoods(quote, total);
        const std::optional<int64_t> tooDear =
            overcharge(bill.unitPrice, getGoodsAveragePrice(ware.thing.id));
        showBill("listView_price/label_price_num", total, bill);
        ui::show(view, "price_warning", tooDear.has_value());
        ui::setPhrase(view, "price_warning", "TIP_MARKET_BUY_GOODS_PRICE_WARNING",
            {{"[ratenum]", ui::inPercent(tooDear.value_or(0))}});
        // With every share at 0 there is nothing to buy, so the button is off.
        ui::setActive(view, "button_ok", total > 0);
        for (int ship = 0; ship < shownShips(); ++ship)
            ui::setCount(rowOf(ship), "label_ship_num", spread.share(ship));
        showFleetLoad(total);
    }

    // The bars count in whole units of these goods.
    void showFleetLoad(int total) {
        // Widened before the multiplication, so that a heavy load does not overflow int.
        int64_t load = int64_t{weight} * total, capacity = 0, units = 0;
        for (const Hold& hold : std::span(fleet).first(shownShips())) {
            load += hold.usedSize;
            capacity += hold.maxSize;
            // Rounded down ship by ship, since a unit cannot be split between two: with weight 3
            // and two ships of 11 it is 3 + 3 = 6 units, not 22 / 3 = 7. A weight of 0 counts no
            // units and avoids the division.
            units += weight > 0 ? hold.maxSize / weight : 0;
        }
        // Of 6 units with room for 4, 2 are taken; buying 3 then puts the second bar at 5 of 6.
        const int64_t taken = units - roomInFleet(fleet, weight);
        showLoad(view, load, capacity);
        ui::setProgress(view, "progressbar_weight", taken, units);
        ui::setProgress(view, "progressbar_weight_add", taken + total, units);
    }

    void sendBuyResultToServer() {
        request::Purchase purchase = purchaseOf(ware, quote, spread.total());
        // Runs over the whole fleet, so ships without a row and ships with a share of 0 are listed
        // too.
        for (int ship = 0; ship < std::ssize(fleet); ++ship)
            purchase.loads.push_back({fleet[ship].shipId, spread.share(ship)});
        if (purchase.count > 0) request::buyItem(purchase, &screen);
    }
};

// For all but goods. The view for what takes no room has no gauge of the bag.
class ItemDialog : public BuyDialog {
public:
    ItemDialog(const Site& site, const Ware& item, const wire::GetPriceDataResult& prices,
        const Merchant& merchant, int most)
        : BuyDialog(site, item, prices, merchant),
          bagLoad(prices.curPackageSize),
          bagRoom(prices.maxPackageSize) {
        showSubject(item);
        showSkills(screen, view, taxSkills(prices));
        // The amount is read when OK is pressed, not when the dialog is built.
        onOk([this] { request::buyItem(purchaseOf(ware, quote, m_nSelectNum), &screen); });
        // The openers make sure that most is at least 1, so the first choice of 1 is within range.
        UINavrelSlider::create(ui::find(view, TOTAL_SLIDER), most, [this](int amount) {
            buyingSliderEvent(amount);
        })->choose(1);
    }

private:
    const int bagLoad, bagRoom;
    int m_nSelectNum = 0;

    void buyingSliderEvent(int amount) {
        constexpr const char* PRICE = "panel_buy_goods/label_price_num";
        const int64_t load = bagLoad + int64_t{weight} * amount;
        m_nSelectNum = amount;
        showBill(PRICE, amount, billForItems(quote, amount));
        // Placed again at each change, because the price text before it may change its width.
        ui::placeAfter(view, "button_price_info", PRICE, 10);
        if (!ware.isCarried()) return;
        showLoad(view, load, bagRoom);
        // One bar shows the bag as it is, the other as it would be after the purchase.
        ui::setProgress(view, "progressbar_weight", bagLoad, bagRoom);
        ui::setProgress(view, "progressbar_weight_add", load, bagRoom);
    }
};

}  // namespace

void openBuyDialog(UIBasicLayer& screen, const Ware& goods, const wire::GetPriceDataResult& prices,
    const Merchant& merchant) {
    if (const auto payable = payableAmount(prices, merchant))
        TradeDialog::open<GoodsDialog>(screen, GOODS_VIEW, goods, prices, merchant, *payable);
}

void openBuyPropsDialog(UIBasicLayer& screen, const Ware& item, const wire::GetPriceDataResult& prices,
    const Merchant& merchant) {
    constexpr int64_t MOST = 9999;
    // Money is checked before room, so a player short of both is told about the silver and not
    // asked to enlarge the bag.
    const auto payable = payableAmount(prices, merchant);
    if (!payable) return;
    const int64_t free = int64_t{prices.maxPackageSize} - prices.curPackageSize;
    // With 50 free and weight 20 there is room for 2. With 15 free it is 0, which leads to the
    // offer of a larger bag, as does an overfull bag. What weighs nothing is limited by MOST
    // alone, without a division by 0.
    const int64_t room = prices.weight < 1 ? MOST : free / prices.weight;
    if (room < 1)
        return ui::askToExpandBag(
            screen, {nextBagFee(prices.maxPackageSize), "TIP_EXCHANGE_ITEM_BAG_EXPAND_CONTENT",
                        "TIP_EXCREATE_BAG_FULL"});
    // All three limits are at least 1 here and the result is at most 9999, so it fits an int.
    TradeDialog::open<ItemDialog>(
        screen, ITEM_VIEW, item, prices, merchant, int(std::min<int64_t>({*payable, room, MOST})));
}

// Ships are not measured against the bag: money and a fixed 99 are the limits.
void openBuyShipDialog(UIBasicLayer& screen, const Ware& ware, const wire::GetPriceDataResult& prices,
    const Merchant& merchant) {
    constexpr int MOST = 99;
    if (const auto payable = payableAmount(prices, merchant))
        TradeDialog::open<ItemDialog>(screen, SHIP_VIEW, ware, prices, merchant, std::min(*payable, MOST));
}

}  // namespace market
