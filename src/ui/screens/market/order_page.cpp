/*
 * Shows one of four order books at a time and starts new orders and cancellations from it. A tab
 * button calls show, which stores the book and asks the server for it; the reply handlers fill the
 * page only if the reply still belongs to the book in shown. The list of own orders also brings
 * the rates without which newOrder can't begin. After a cancellation or a placed order the list is
 * asked for again, so the rows come from the server and are not edited here.
 */
#include "ui/screens/market/order_page.h"

#include "data/models/hero.h"
#include "net/reply.h"
#include "net/requests/market.h"
#include "ui/common/looks/tab_colours.h"
#include "ui/framework/numbers.h"
#include "ui/screens/market/rows.h"
#include "ui/screens/market/trade_dialog.h"
#include "ui/screens/market/ware_page.h"
#include "wire/market.h"

namespace market {

namespace {

constexpr const char* VIEW = "market/navrelUI_market_order.csb";

}  // namespace

// The four tab names are put together again in show, so a button renamed here must be renamed
// there.
const ButtonTable<OrderPage> OrderPage::buttons = {
    {"button_order_buy", [](OrderPage& page) { page.show({.isOwn = true, .isSale = false}); }},
    {"button_order_sell", [](OrderPage& page) { page.show({.isOwn = true, .isSale = true}); }},
    {"button_order_marketbuy", [](OrderPage& page) { page.show({.isOwn = false, .isSale = false}); }},
    {"button_order_marketsell", [](OrderPage& page) { page.show({.isOwn = false, .isSale = true}); }},
    {"button_create_order", &OrderPage::createOrder},
};

const ReplyTable<OrderPage> OrderPage::replies = {
    on<wire::GetOrderListResult>(&OrderPage::updateOrderView, &OrderPage::ownOrdersRefused),
    on<wire::GetRecentOrderResult>(&OrderPage::updateRecentOrderView, "TIP_EXCREATE_ORDER_LIST_FAIL"),
    onDone<wire::CancelOrderResult>(&OrderPage::cancelled, "TIP_EXCANCEL_ORDER_FAIL"),
};

// The callback given to newOrder fetches the list afresh; newOrder is a member, so the page it
// captures outlives it.
OrderPage::OrderPage(UIBasicLayer& market, Licence& licence)
    : ScreenPart(market), licence(licence), newOrder(market, [this] { askForOrders(); }) {
    use(buttons, replies);
}

Widget* OrderPage::view() const {
    return screen.getViewRoot(VIEW);
}

// The view must be open before show looks up its widgets. An empty book means the player's own buy
// orders.
void OrderPage::open() {
    screen.openView(VIEW);
    show({});
}

void OrderPage::close() {
    newOrder.abandon();
    TradeDialog::close(screen, VIEW);
}

// Stores the book before asking, since both the request and the check on its reply read shown.
void OrderPage::show(Book book) {
    shown = book;
    // The market's sell orders, for example, give button_order_marketsell.
    const std::string button =
        std::string("button_order_") + (book.isOwn ? "" : "market") + (book.isSale ? "sell" : "buy");
    TAB_CAPTIONS.choose(ui::find(view(), "listview_two_butter"), button);
    ui::show(view(), "button_create_order", book.isOwn);
    askForOrders();
}

// The two requests count the sides the other way round.
void OrderPage::askForOrders() {
    // The page may be closed by the time a new order or a cancellation reports back; then there is
    // nothing to refresh.
    if (!view()) return;
    shown.isOwn ? request::getOrderList(shown.isSale, &screen)
                : request::getRecentOrder(!shown.isSale, &screen);
}

void OrderPage::updateOrderView(const wire::GetOrderListResult& own, const wire::GetOrderList& asked) {
    // The rates are kept even when the list turns out to be for another tab, as they don't depend
    // on the side shown.
    newOrder.rates = OrderRates{own.tax, own.fee, taxSkills(own)};
    // After a quick change of tabs the reply to the earlier request may still arrive; its rows
    // would land under the wrong tab.
    if (shown != Book{.isOwn = true, .isSale = asked.isSell != 0}) return;

    const auto setTitle = [&](const char* label, const char* key, bool isListed) {
        // The reply lists one side and gives just a number for the other. With 3 buy orders listed
        // and currentOrderNum2 at 2, the buy tab counts 3 and the sell tab 2.
        const int64_t count = isListed ? int64_t(own.n_orders) : own.currentOrderNum2;
        ui::setText(view(), label, ui::phrase(key) + "(" + ui::fraction(count, own.maxOrderNum) + ")");
    };
    setTitle("button_order_buy/label_buy", "TIP_EXCHANGE_BUY_ORDER", !shown.isSale);
    setTitle("button_order_sell/label_ships", "TIP_EXCHANGE_SELL_ORDER", shown.isSale);
    showOrders(ordersOf(own));
}

// A full book has a text of its own; other refusals share the general one, and codes that
// isRefusal turns down show nothing.
void OrderPage::ownOrdersRefused(int code) {
    constexpr int BOOK_FULL = 10;
    if (!isRefusal(code)) return;
    UIInform::openConfirmYes(
        screen, code == BOOK_FULL ? "TIP_EXCREATE_ORDER_LIST_FULL" : "TIP_EXCREATE_ORDER_LIST_FAIL");
}

void OrderPage::updateRecentOrderView(
    const wire::GetRecentOrderResult& recent, const wire::GetRecentOrder& asked) {
    // Type 0 stands for sell orders here, matching the negated flag that askForOrders sends.
    if (shown != Book{.isOwn = false, .isSale = asked.type == 0}) return;
    ui::setPhrase(view(), "text_title",
        shown.isSale ? "TIP_EXCHANGE_SELL_ORDER_MARKET_TITLE" : "TIP_EXCHANGE_BUY_ORDER_MARKET_TITLE");
    showOrders(ordersOf(recent));
}

void OrderPage::showOrders(std::vector<StandingOrder> orders) {
    // Taken before the list is moved into the row filler, which leaves the vector here
    // unspecified.
    const int count = int(orders.size());
    setHeading(view(), !shown.isOwn);
    // The filler owns the orders and a copy of isOwn, so it depends neither on this call's
    // variables nor on a later change of shown.
    fillPage(view(), count, [this, orders = std::move(orders), isOwn = shown.isOwn](Widget* row, int index) {
        const StandingOrder& order = orders[index];
        row->setName("button_item_" + std::to_string(index));
        showOrder(row, order);
        // The order is bound by value, so the tap keeps its own copy. One's own order opens its
        // details, another's tells where to go for it.
        ui::onTap(row, "",
            std::bind_front(isOwn ? &OrderPage::orderBtnEvent : &OrderPage::remind, this, order),
            isOwn ? Sound::click : Sound::none);
        ui::onTap(row, WARE_CELL.frame,
            [this, ware = order.ware] { getCurrentItemInfo(screen, ware.thing, ware.uniqueId); });
    });
}

void OrderPage::orderBtnEvent(const StandingOrder& order) {
    openOrderOperate(screen, order, [this, order] { askToCancel(order); });
}

void OrderPage::remind(const StandingOrder& order) {
    UIInform::openConfirmYes(screen, orderReminder(order.cityId));
}

// The request goes out from the callback, after the question; it names the thing as well as the
// order's id.
void OrderPage::askToCancel(const StandingOrder& order) {
    UIInform::askBeforeLoss(screen, {"TIP_EXCANCEL_ORDER_CONFIRM_TITLE", "TIP_EXCANCEL_ORDER_CONFIRM"},
        [this, thing = order.ware.thing, id = order.orderId] {
            request::cancelOrder(int(thing.kind), thing.id, id, &screen);
        });
}

void OrderPage::cancelled() {
    askForOrders();
    UIInform::openViewAutoClose(screen, "TIP_EXCANCEL_ORDER_SUCCESS");
}

// The conditions are tested in turn: level 6, known rates, then the licence. Without rates the tap
// only fetches the list that brings them, and the player has to tap again.
void OrderPage::createOrder() {
    constexpr int LOWEST_LEVEL = 6;
    if (hero().expLevel() < LOWEST_LEVEL)
        return UIInform::openConfirmYes(screen, "TIP_EXCHANGE_ORDER_NOT_LEVEL");
    if (!newOrder.rates) return askForOrders();
    if (licence.allowsTrade()) newOrder.begin(shown.isSale);
}

}  // namespace market
