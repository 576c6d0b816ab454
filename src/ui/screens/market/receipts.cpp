/*
 * Builds the lists of lines that the player sees after a finished purchase, a finished sale or a
 * newly placed order. Each public function that shows a result makes a short-lived Receipt, which
 * opens the result list and then appends lines in the order of the calls, so that order is the
 * order on the screen. The Receipt holds only pointers into the opened view and may go as soon as
 * its lines are written. Trades bring their finished totals along, while for orders the totals are
 * worked out from the OrderTerms.
 */
#include "ui/screens/market/receipts.h"

#include "core/platform/chinese.h"
#include "data/legacy/thing_names.h"
#include "ui/common/dialogs/result_list.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/short_names.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"
#include "ui/screens/market/rows.h"

namespace market {

namespace {

// The result list, written line by line.
class Receipt {
public:
    Receipt(UIBasicLayer& screen, const std::string& title, std::function<void()> closed = nullptr)
        : view(ui::openResultList(screen, title, {}, std::move(closed))),
          list(ui::find<List>(view, "listview_result")) {}

    // The amount stands at the right place only after both texts are set, because placeBefore
    // works from the name and the figure as they then are.
    void addThing(const std::string& caption, const ThingAmount& thing) {
        Widget* row = addRow("panel_2/panel_buy_3");
        ui::setText(row, "label_buy", caption);
        ui::setText(row, "label_items_name", nticItemName(getThingName(thing.kind, thing.id)));
        ui::setCount(row, AMOUNT, thing.amount);
        ui::placeBefore(row, "label_items_name", AMOUNT, 10);
    }

    // Returns the row so that addTax and addProfit can recolour or caption it afterwards.
    Widget* addSum(const std::string& caption, const std::string& digits) {
        Widget* row = addRow(SUM_ROW);
        ui::setText(row, CAPTION, caption);
        ui::setText(row, AMOUNT, digits);
        ui::setIcon(row, "image_silver", ui::scenePath("login_ui/common/silver.png"));
        ui::placeBefore(row, "image_silver", AMOUNT, 5);
        return row;
    }

    // The caption starts empty because setTaxCaption writes both its text and its colour, which
    // depend on the rate.
    void addTax(int64_t tax, int64_t amount) {
        setTaxCaption(addSum("", ui::numSegment(amount)), CAPTION, tax);
    }

    // Zero counts as a loss: it is written "-0" and takes the LOSS colour, since only earnings
    // above zero take GAIN.
    void addProfit(int64_t earnings) {
        constexpr Colour GAIN = {40, 25, 13}, LOSS = {183, 28, 28};
        const std::string digits = earnings == 0 ? "-0" : ui::numSegment(earnings);
        ui::setColour(
            addSum(ui::phrase("TIP_EXCHANGE_PROFIT") + ":", digits), AMOUNT, earnings > 0 ? GAIN : LOSS);
    }

    // For orders only: a trade's receipt has a tax line but no fee line.
    void addCharges(const OrderTerms& terms) {
        addTax(terms.tax, terms.taxAmount());
        addSum(ui::phrase("TIP_PUP_SAILOR_RECRUIT_FEE"), ui::numSegment(terms.fee));
    }

private:
    static constexpr const char *SUM_ROW = "panel_2/panel_silver_2", *CAPTION = "label_force_relation",
                                *AMOUNT = "label_buy_num";
    Widget* view;
    List* list;

    // The patterns are looked up in the view itself and each line is followed by a divider, so one
    // call adds two items to the list.
    Widget* addRow(const char* pattern) {
        Widget* row = ui::appendRow(list, ui::find(view, pattern));
        ui::appendRow(list, ui::find(view, "panel_2/image_div_1"));
        return row;
    }
};

}  // namespace

void buyItemSuccess(UIBasicLayer& screen, const Trade& purchase) {
    Receipt receipt(screen, ui::phrase("TIP_EXCHANGE_RESULT_TITLE"));
    receipt.addThing(ui::phrase("TIP_EXCHANGE_BUY_RESULT"), purchase.traded);
    receipt.addTax(purchase.tax, purchase.taxAmount);
    receipt.addSum(ui::phrase("TIP_PUP_SAILOR_RECRUIT_COST"), ui::numSegment(purchase.totalPrice));
}

// The callback is moved into the result list, since it must outlive this call. The other receipts
// leave it null.
void sellItemSuccess(
    UIBasicLayer& screen, const Trade& sale, int64_t earnings, std::function<void()> closed) {
    Receipt receipt(screen, ui::phrase("TIP_EXCHANGE_RESULT_TITLE"), std::move(closed));
    receipt.addThing(ui::phrase("TIP_EXCHANGE_SELL_RESULT"), sale.traded);
    receipt.addTax(sale.tax, sale.taxAmount);
    receipt.addSum(ui::phrase("TIP_EXCHANGE_SELL_COST_MARK_TITLE") + ":", ui::numSegment(sale.totalPrice));
    receipt.addProfit(earnings);
}

void createOrderBuySuccess(UIBasicLayer& screen, ThingKind kind, int id, const OrderTerms& terms) {
    Receipt receipt(screen, ui::phrase("IDS_ORDER_TITLE"));
    receipt.addThing(ui::phrase("IDS_ORDER_DETAIL"), {kind, id, terms.amount});
    receipt.addCharges(terms);
    receipt.addSum(ui::phrase("TIP_PUP_SAILOR_RECRUIT_COST"), ui::numSegment(roundedUp(terms.cost())));
}

// Unlike the buyer's receipt this one names no thing, and its last line is the income instead of
// the cost.
void createOrderSellSuccess(UIBasicLayer& screen, const OrderTerms& terms) {
    Receipt receipt(screen, ui::phrase("TIP_EXCHANGE_ORDER_TITLE"));
    receipt.addCharges(terms);
    receipt.addSum(ui::phrase("TIP_EXCHANGE_ORDER_INCOME"), ui::numSegment(terms.profit()));
}

// The limits count bytes, not characters. In UTF-8, where a common Chinese character takes three
// bytes, 24 bytes hold eight of them.
std::string nticItemName(const std::string& name) {
    return isChinese() ? ui::cutToBytes(name, 24) : ui::cutToBytes(name, 32, 25);
}

}  // namespace market
