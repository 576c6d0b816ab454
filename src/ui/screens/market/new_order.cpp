/*
 * Leads the player from choosing a thing, through the dialog with its terms, to the receipt of a
 * placed order. Things to buy come from a local list of ids, while things to sell come from the
 * server, one kind for each tab. choosesOwnThing is set while a sale is being chosen and decides
 * whether a list that arrives is still wanted. The rates are read at the moment of a pick, so they
 * must be there by then.
 */
#include "ui/screens/market/new_order.h"

#include "data/sums.h"
#include "net/requests/market.h"
#include "ui/common/details/good_info.h"
#include "ui/common/dialogs/item_chooser.h"
#include "ui/screens/market/receipts.h"
#include "ui/screens/market/trade_dialog.h"
#include "wire/market.h"

namespace market {

const ReplyTable<NewOrder> NewOrder::replies = {
    on<wire::GetItemsToSellResult>(&NewOrder::updateSellOrderSelectedItemView, "TIP_EXCREATE_SELL_LIST_FAIL"),
    onDone<wire::CreateOrderResult>(&NewOrder::created, &NewOrder::refused),
};

NewOrder::NewOrder(UIBasicLayer& market, std::function<void()> placed)
    : ScreenPart(market), placed(std::move(placed)) {
    use(replies);
}

void NewOrder::begin(bool isSale) {
    choosesOwnThing = isSale;
    if (isSale) return request::getItemsToSell(int(ThingKind::goods), true, &screen);
    openChooser("TIP_EXCHANGE_CREATE_BUY_ORDER_TITLE", [this](int tab) {
        const auto kind = ThingKind(tab);
        // The notice does not stop anything: the list for this kind is filled all the same.
        if (kind == ThingKind::ship || kind == ThingKind::shipEquipment)
            UIInform::openConfirmYes(screen, "TIP_MARKET_CREATEORDER_TIP");
        updateBuyOrderSelectedItemView(kind);
    });
    // Opening the chooser does not fill it, so the first tab is filled here.
    updateBuyOrderSelectedItemView(ThingKind::goods);
}

void NewOrder::abandon() {
    // Cleared first, so that a list still on its way cannot open the chooser again.
    choosesOwnThing = false;
    closeOrderDialog(screen);
    ui::closeItemChooser(screen);
}

void NewOrder::openChooser(const char* title, std::function<void(int)> tabChosen) {
    using enum ThingKind;
    ui::openItemChooser(
        screen, {.title = title,
                    .subtitle = "TIP_PUP_CSB_GIFT_SUBTITLE",
                    .tabs = {goods, ship, shipEquipment, characterEquipment, drawing, item, special},
                    .tabChosen = std::move(tabChosen),
                    .left = [this] { choosesOwnThing = false; },
                    .slidesIn = true});
}

void NewOrder::updateBuyOrderSelectedItemView(ThingKind kind) {
    std::vector<Choice> choices;
    for (const int id : orderableIds(kind)) choices.push_back({.thing = {kind, id}, .hasAmount = false});
    ui::fillItemChooser(
        screen, std::move(choices),
        [this, kind](const Choice& picked) { openBuyOrder(screen, kind, picked.thing.id, *rates); },
        [this, kind](const Choice& touched) { ui::openGoodInfo(screen, kind, touched.thing.id); });
}

void NewOrder::updateSellOrderSelectedItemView(const wire::GetItemsToSellResult& owned) {
    // The player may have left before the reply came; the chooser would otherwise reappear
    // unasked.
    if (!choosesOwnThing) return;
    openChooser("TIP_EXCHANGE_CREATE_SELL_ORDER_TITLE",
        [this](int kind) { request::getItemsToSell(kind, false, &screen); });
    // The pick happens long after this handler has returned, so the lambda keeps its own copy of
    // the reply alive. An index in a choice counts the reply's items, and choicesOf has to keep to
    // that.
    const auto pick = [this, kept = std::shared_ptr(wire::copy(owned))](const Choice& picked) {
        const wire::ToSellItemsDefine& item = *kept->items[picked.index];
        offerForSale({.thing = picked.thing,
            .price = item.lastPrice,
            .uniqueId = picked.uniqueId,
            .optionalNum = item.optionalNum,
            .averageCost = item.averageCost,
            .ownName = picked.name,
            .isDamaged = picked.isDamaged});
    };
    ui::fillItemChooser(screen, choicesOf(owned), pick,
        [this](const Choice& touched) { getCurrentItemInfo(screen, touched.thing, touched.uniqueId); });
}

void NewOrder::pieceRepaired() {
    // A repair changes what may be sold, since offerForSale turns damaged pieces away; the list is
    // asked for again only while a sale is being chosen.
    if (choosesOwnThing) request::getItemsToSell(int(ThingKind::shipEquipment), false, &screen);
}

void NewOrder::offerForSale(const Ware& ware) {
    if (ware.isDamaged) return UIInform::openConfirmYes(screen, "TIP_EXCHANGE_SELL_ORDER_REMIND");
    if (isBarredFromTrade(ware.thing.kind, ware.thing.id))
        return UIInform::openConfirmYes(screen, "TIP_MARKET_NO_TRADE_GOOD");
    // Kept for created, which shows it on the receipt once the server has agreed.
    m_fOrderAverageCost = ware.averageCost;
    openSellOrder(screen, ware, *rates);
}

// The receipt is drawn from the request that was sent, not from the reply. The chooser and dialog
// are closed before it opens, and placed runs last to tell the owner.
void NewOrder::created(const wire::CreateOrderResult&, const wire::CreateOrder& order) {
    const OrderTerms terms = {
        limitedInt(order.count), order.price, rates->tax, rates->fee, m_fOrderAverageCost};
    abandon();
    if (order.isBid)
        createOrderBuySuccess(screen, ThingKind(order.itemType), order.itemId, terms);
    else
        createOrderSellSuccess(screen, terms);
    placed();
}

// Codes other than these four show nothing here. abandon is not called, so a sale being chosen is
// still under way after a refusal.
void NewOrder::refused(int code) {
    enum { TOO_POOR = 14, WORN_OUT = 25, ALSO_TOO_POOR = 101, BEYOND_THE_LIMIT = 102 };

    if (code == TOO_POOR || code == ALSO_TOO_POOR) UIInform::openSilverNotEnoughYesOrNo("TIP_COIN_NOT");
    if (code == WORN_OUT) UIInform::openConfirmYes(screen, "TIP_EXCREATE_ORDER_DURABILITY_EMPTY");
    if (code == BEYOND_THE_LIMIT)
        UIInform::openConfirmYes(screen, "TIP_MARKET_ORDER_CREATE_FAILEDFORLIMITATION");
}

}  // namespace market
