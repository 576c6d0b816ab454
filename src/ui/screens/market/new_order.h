// The way to a new order: the choice of a thing, the dialog, and the server's word on it.
#pragma once
#include "ui/framework/replies.h"
#include "ui/screens/market/order_dialog.h"

namespace wire {
struct CreateOrder;
struct CreateOrderResult;
struct GetItemsToSellResult;
}  // namespace wire

namespace market {

class NewOrder : public ScreenPart {
public:
    NewOrder(UIBasicLayer& market, std::function<void()> placed);

    std::optional<OrderRates> rates;  // an order can't be priced before the server has told them

    void begin(bool isSale);
    void abandon();
    void pieceRepaired();  // from its details, so that it can be offered after all

private:
    static const ReplyTable<NewOrder> replies;
    const std::function<void()> placed;
    bool choosesOwnThing = false;  // the chooser lists what the player has, or opens when that list comes
    float m_fOrderAverageCost = 0;

    void openChooser(const char* title, std::function<void(int kind)> tabChosen);
    void updateBuyOrderSelectedItemView(ThingKind kind);
    void updateSellOrderSelectedItemView(const wire::GetItemsToSellResult& owned);
    void offerForSale(const Ware& ware);

    void created(const wire::CreateOrderResult&, const wire::CreateOrder& order);
    void refused(int code);
};

}  // namespace market
