// The order book: the player's own orders and the market's latest, each for buying and for selling.
#pragma once
#include "ui/framework/tables.h"
#include "ui/screens/market/licence.h"
#include "ui/screens/market/new_order.h"
#include "ui/screens/market/order_views.h"

namespace wire {
struct GetOrderList;
struct GetOrderListResult;
struct GetRecentOrder;
struct GetRecentOrderResult;
}  // namespace wire

namespace market {

// Keeps one current book and lets the buttons, requests and replies work on it. The view is looked
// up on the screen when needed and not stored, so a closed page shows as null.
class OrderPage : public ScreenPart {
public:
    OrderPage(UIBasicLayer& market, Licence& licence);

    void open();
    void close();

    void pieceRepaired() { newOrder.pieceRepaired(); }

private:
    static const ButtonTable<OrderPage> buttons;
    static const ReplyTable<OrderPage> replies;

    // The defaults are the book that opens first. Replies are matched with the comparison, so a
    // field added here takes part in it.
    struct Book {
        bool isOwn = true, isSale = false;
        bool operator==(const Book&) const = default;
    };

    // Held by reference, so the licence must outlive the page.
    Licence& licence;
    // Also keeps the rates from the last list of own orders; they are empty until one has come.
    NewOrder newOrder;
    // The book last asked for; replies for another one are not drawn.
    Book shown;

    Widget* view() const;
    void show(Book book);
    void askForOrders();
    void updateOrderView(const wire::GetOrderListResult& own, const wire::GetOrderList& asked);
    void ownOrdersRefused(int code);
    void updateRecentOrderView(const wire::GetRecentOrderResult& recent, const wire::GetRecentOrder& asked);
    void showOrders(std::vector<StandingOrder> orders);

    void orderBtnEvent(const StandingOrder& order);
    void remind(const StandingOrder& order);
    void askToCancel(const StandingOrder& order);
    void cancelled();
    void createOrder();
};

}  // namespace market
