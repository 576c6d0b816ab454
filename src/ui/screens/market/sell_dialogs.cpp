/*
 * Lets the player choose how many of a ware to sell and shows tax, income and profit as the choice
 * changes. openSellDialog picks one of two dialogs, which share SellDialog for the quote, the
 * slider and the request. A derived constructor first settles the price and the buyer and starts
 * the slider last. From then on each move of the slider, and each choice of a buyer, ends in
 * showFigures, which works everything out anew from the members. OK leads to confirmEvent, which
 * sends the sale.
 */
#include "ui/screens/market/sell_dialogs.h"

#include "data/sums.h"
#include "net/requests/market.h"
#include "net/requests/ships.h"
#include "ui/common/details/legend.h"
#include "ui/common/dialogs/help_button.h"
#include "ui/common/pop_ups.h"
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

constexpr const char* ORDINARY_VIEW = "market/navrelUI_market_sell_viewgoods.csb";
constexpr const char* POPULAR_VIEW = "market/navrelUI_market_sell_viewgoodspopular.csb";

// Keeps its own copies of the ware and the quote, because the arguments of the constructor are
// references and the dialog outlives the call that opened it. The constructor shows only what does
// not depend on the price, since the derived class may still change priceFactor.
class SellDialog : public TradeDialog {
protected:
    const Ware ware;
    const Quote quote;
    const double averageCost;
    Buyer buyer = Buyer::market;
    // Multiplies the price of either buyer. It stays 1 for ordinary wares; PopularDialog sets it
    // before any price is shown.
    double priceFactor = 1;

    SellDialog(
        const Site& site, const Ware& ware, const wire::GetPriceDataResult& prices, const Merchant& merchant)
        : TradeDialog(site),
          ware(ware),
          quote(quoteOf(prices, merchant)),
          averageCost(prices.averageCost),
          demand(limitedInt(prices.count)) {
        showSubject(ware);
        setTaxCaption(view, "label_tax", quote.tax);
        ui::setText(view, "label_profit", ui::phrase("TIP_EXCHANGE_PROFIT") + ":");
        ui::offerHelp(screen, view, "button_cost_info", "TIP_EXCHANGE_SELL_COST_MARK_TITLE",
            "TIP_EXCHANGE_SELL_COST_MARK_CONTENT");
        onOk([this] { confirmEvent(); });
    }

    // The best price that the quote has for this buyer, times the factor: 200 with a factor of 1.1
    // gives 220.
    double unitPrice(Buyer whose) const { return priceFactor * bestPrice(quote, whose); }

    int held() const { return limitedInt(ware.thing.amount); }

    // Only the cost of goods is known. For other things the tax takes the profit's line.
    bool hasProfit() const { return ware.thing.kind == ThingKind::goods; }

    // Call this at the end of a derived constructor: the slider's events lead to showFigures,
    // which needs the buyer and the factor to be settled.
    void startSlider(int most, int start) {
        slider = UINavrelSlider::create(
            ui::find(view, "panel_select_num"), most, [this](int number) { sellingSliderEvent(number); });
        slider->choose(start);
    }

    // Also runs before the slider exists, when PopularDialog chooses its first buyer; the number
    // is then still 0.
    void showFigures() {
        const Proceeds proceeds = proceedsOf(unitPrice(buyer), m_nSelectNum, quote.tax, averageCost);
        ui::setCount(view, "label_goods_num", m_nSelectNum);
        setSum(view, "panel_tax_num", proceeds.tax);
        setSum(view, "panel_cost_num", proceeds.income);
        // For things other than goods this line carries the tax, to match the caption that
        // OrdinaryDialog puts on "label_profit".
        setSum(view, "panel_profit_num", hasProfit() ? proceeds.profit : proceeds.tax);
    }

private:
    const int demand;  // all that the market takes
    RefPtr<UINavrelSlider> slider;
    int m_nSelectNum = 0;

    void sellingSliderEvent(int number) {
        // The slider may reach beyond what the market takes. With a demand of 30 and the slider at
        // 50, the number becomes 30 and the slider is sent back to 30; if it reports that in turn,
        // nothing is left to correct. The null test covers an event that comes before startSlider
        // has stored the slider.
        m_nSelectNum = std::min(number, demand);
        if (slider && m_nSelectNum != number) slider->setCurrentNumber(m_nSelectNum);
        showFigures();
    }

    void confirmEvent() {
        // With nothing chosen, OK sends no request.
        if (m_nSelectNum < 1) return;
        // A ship's equipment is asked to be unloaded before the ship itself is sold, so the order
        // of the two requests matters.
        if (ware.thing.kind == ThingKind::ship) request::unloadShipEquipment(ware.uniqueId, nullptr);
        request::sellItem(saleOf(ware, quote, buyer, m_nSelectNum), &screen);
    }
};

// For things other than goods and for goods that are not popular here. The buyer stays
// Buyer::market, and there is a single price.
class OrdinaryDialog : public SellDialog {
public:
    OrdinaryDialog(
        const Site& site, const Ware& ware, const wire::GetPriceDataResult& prices, const Merchant& merchant)
        : SellDialog(site, ware, prices, merchant) {
        showSkills(screen, view, taxSkills(prices));
        // Without a profit to show, the separate tax line goes and the profit line takes over the
        // tax's caption and, in showFigures, its figure.
        ui::show(view, {"label_tax", "panel_tax_num", "image_div_0"}, hasProfit());
        if (!hasProfit()) setTaxCaption(view, "label_profit", quote.tax);
        showPrice();

        // A chosen merchant limits the slider to his amount: holding 50 with a merchant who takes
        // 20 gives a most and a start of 20. Without one the slider goes up to all 50 and starts
        // at the count of the best price step, or at 50 if there is no such step.
        const int most = quote.chosen ? std::min(held(), quote.chosen->amount) : held();
        const Step* best = bestStep(quote.prices);
        startSlider(most, best && !quote.chosen ? best->count : most);
    }

private:
    // Builds the price line item by item, so the order of the calls is the order on the screen:
    // coin, digits, trend, help button.
    void showPrice() {
        constexpr float DIGIT_WIDTH = 18, MARGIN = 16;
        auto* line = ui::find<List>(view, "listview_price");
        const auto append = [&](const char* name) { return ui::appendRow(line, view->child<Widget>(name)); };
        const std::string price = priceText(unitPrice(buyer));

        ui::explainOnTouch(
            UICommon::openCommonView(screen, false), append("image_goldcoin_1"), legendTag(Legend::coins));
        if (Widget* label = append("label_price_num")) {
            // The width is set by hand to fit the digits: a text of five characters gives 5 * 18 +
            // 16 = 106.
            label->setSize({price.size() * DIGIT_WIDTH + MARGIN, label->size().height});
            ui::setText(label, "", price);
        }
        if (hasProfit()) {
            const Trend trend = trendOf(unitPrice(buyer), quote.tax, ware.averageCost);
            // The percentage is truncated first, so that 12.9 is written as 12 and not rounded up
            // by showTrend.
            showTrend(append("panel_up"), {trend.direction, double(truncated(trend.percent))});
        }
        append("button_price_info");
        ui::offerHelp(screen, view, "listview_price/button_price_info", "TIP_EXCHANGE_SELL_PRICE_MARK_TITLE3",
            "TIP_EXCHANGE_SELL_PRICE_MARK_CONTENT3");
    }
};

// The city's own merchants pay more for what is popular. The market's price shows only when it beats theirs.
class PopularDialog : public SellDialog {
public:
    PopularDialog(
        const Site& site, const Ware& goods, const wire::GetPriceDataResult& prices, const Merchant& merchant)
        : SellDialog(site, goods, prices, merchant) {
        // Must come before showPrices and the first choice of a buyer, since both read it through
        // unitPrice.
        priceFactor = popularFactor(prices.skill_expert_sellor, prices.captain_skill_expert_sellor);
        showSkills(screen, view, skillsForPopularGoods(prices));
        showPrices();
        ui::offerHelp(screen, view, "button_price_info_1", "TIP_EXCHANGE_SELL_PRICE_MARK_TITLE1",
            "TIP_EXCHANGE_SELL_PRICE_MARK_CONTENT1");
        ui::offerHelp(screen, view, "button_price_info_2", "TIP_EXCHANGE_SELL_PRICE_MARK_TITLE2",
            "TIP_EXCHANGE_SELL_PRICE_MARK_CONTENT2");
        ui::onTap(view, NPC_BUTTON, [this] { sellBtnEventPopular(Buyer::npcOnly); });
        ui::onTap(view, MARKET_BUTTON, [this] { sellBtnEventPopular(Buyer::market); });
        // The city's merchants are chosen at first if they pay anything at all, otherwise the
        // market.
        sellBtnEventPopular(unitPrice(Buyer::npcOnly) > 0 ? Buyer::npcOnly : Buyer::market);

        // Starts at the count of the merchants' best step, or at all that is held if there is
        // none. A chosen merchant lowers it to his amount: a step of 40 and a merchant who takes
        // 25 start at 25.
        const Step* best = bestStep(quote.npcOnlyPrices);
        const int start = best ? best->count : held();
        startSlider(held(), quote.chosen ? std::min(start, quote.chosen->amount) : start);
    }

private:
    static constexpr const char *NPC_BUTTON = "button_price_r", *MARKET_BUTTON = "button_price";

    void showPrices() {
        const double npcPrice = unitPrice(Buyer::npcOnly), marketPrice = unitPrice(Buyer::market);
        Widget *npcButton = ui::find(view, NPC_BUTTON), *npcTrend = ui::find(view, "panel_up");
        ui::setText(npcButton, "label_price_num", priceText(npcPrice));
        ui::setText(ui::find(view, MARKET_BUTTON), "label_price_num", priceText(marketPrice));
        showTrend(npcTrend, trendOf(npcPrice, quote.tax, averageCost));
        showTrend(ui::find(view, "panel_down"), trendOf(marketPrice, quote.tax, averageCost));

        // The market's trend needs more than its button does: it is left out when the tax takes
        // everything or when no average cost is known to compare with.
        const bool hasChoice = marketPrice > npcPrice,
                   yieldsNothing = marketPrice == 0 || quote.tax == WHOLE_TAX;
        ui::show(view, MARKET_BUTTON, hasChoice);
        ui::show(view, "panel_down", hasChoice && !yieldsNothing && averageCost != 0);
        const Widget* name = ui::find(view, "label_name");
        if (hasChoice || !name) return;
        // With only one price to show, its button and trend move to the height of the name.
        for (Widget* alone : {npcButton, npcTrend})
            if (alone) alone->setY(name->position().y);
    }

    // Marks the chosen button with "image_on" and leaves the other one bright, then works out the
    // figures at the new price for the number already chosen.
    void sellBtnEventPopular(Buyer chosen) {
        buyer = chosen;
        for (const auto& [name, whose] :
            {std::pair{NPC_BUTTON, Buyer::npcOnly}, {MARKET_BUTTON, Buyer::market}}) {
            ui::setBright(view, name, buyer != whose);
            ui::show(ui::find(view, name), "image_on", buyer == whose);
        }
        showFigures();
    }
};

}  // namespace

// Only goods can be popular. If a merchant was chosen, his own flag decides; otherwise the ware's
// does.
void openSellDialog(UIBasicLayer& screen, const Ware& ware, const wire::GetPriceDataResult& prices,
    const Merchant& merchant) {
    if (ware.thing.kind == ThingKind::goods && (merchant ? merchant->isPopularItem : ware.isPopular))
        TradeDialog::open<PopularDialog>(screen, POPULAR_VIEW, ware, prices, merchant);
    else
        TradeDialog::open<OrdinaryDialog>(screen, ORDINARY_VIEW, ware, prices, merchant);
}

}  // namespace market
