/*
 * Runs the buying tab from the list of wares to the receipt. The first opening asks for the city's
 * produce and, once that is answered, for the stock. The produce is kept, because every stock
 * reply is turned into rows together with it, so later openings ask for the stock alone. A price
 * reply ends in a refusal or goes on to the choice of a merchant and one of three dialogs. A
 * finished purchase shows its receipt and asks for the stock again.
 */
#include "ui/screens/market/buy_page.h"

#include "data/models/hero.h"
#include "data/picture_paths.h"
#include "data/sums.h"
#include "net/reply.h"
#include "net/requests/market.h"
#include "ui/common/details/good_info.h"
#include "ui/framework/loading_indicator.h"
#include "ui/framework/numbers.h"
#include "ui/framework/table_rows.h"
#include "ui/screens/market/buy_dialogs.h"
#include "ui/screens/market/receipts.h"
#include "ui/screens/market/rows.h"
#include "ui/screens/market/trade_dialog.h"
#include "wire/market.h"

namespace market {

namespace {

constexpr const char* VIEW = "market/navrelUI_market_buy.csb";
constexpr const char* PRODUCE_VIEW = "market/navrelUI_market_buy_info.csb";

// Both states are set outright, so a row ends up with exactly one of its two name labels showing,
// whatever it showed before.
void showProduce(Widget* row, const Produce& produce) {
    ui::setThing(row, WARE_CELL, {ThingKind::goods, produce.goodsId});
    ui::setText(row, "label_goods_name_0", getGoodsName(produce.goodsId));
    ui::setText(row, "label_reputation_num", "> " + ui::numSegment(produce.requiredTradeLevel));
    ui::show(row, {"image_black", "image_lock", "label_goods_name", "panel_require"}, produce.isLocked);
    ui::show(row, "label_goods_name_0", !produce.isLocked);
}

}  // namespace

const ReplyTable<BuyPage> BuyPage::replies = {
    on<wire::GetCityProducesResult>(&BuyPage::takeProduces, &BuyPage::producesRefused),
    on<wire::GetItemsBeingSoldResult>(&BuyPage::updateView, &BuyPage::listRefused),
    onDone<wire::BuyItemResult>(&BuyPage::bought, "TIP_EXCANCEL_BUY_FAIL"),
};

BuyPage::BuyPage(UIBasicLayer& market, Licence& licence) : WarePage(market, licence, VIEW) {
    use(replies);
}

// The indicator is raised by hand because it has to span two requests. updateView, listRefused and
// the unanswered branch of producesRefused take it down, so a new way out of this chain must do
// the same.
void BuyPage::openFirst() {
    show();
    UILoadingIndicator::showSelf(screen);
    request::getCityProduces(withoutLoading(&screen));
}

void BuyPage::open() {
    show();
    askForList();
}

void BuyPage::show() {
    openOnGoods();
    ui::onTap(view(), "button_info", [this] { cityBuyInfo(); });
}

void BuyPage::askForList() {
    // Replies can arrive after the page has closed, and then there is no view left to fill.
    if (view()) request::getItemsBeingSold(int(category), &screen);
}

void BuyPage::takeProduces(const wire::GetCityProducesResult& city) {
    produces = producesOf(city);
    askForList();
}

// A refusal by the server does not hold up the stock, which is then listed with whatever produce
// was known before, at first none. Without any answer the chain stops here.
void BuyPage::producesRefused(int code) {
    if (isUnanswered(code)) return UILoadingIndicator::removeSelf(screen);
    askForList();
}

void BuyPage::updateView(const wire::GetItemsBeingSoldResult& stock) {
    UILoadingIndicator::removeSelf(screen);
    showWares(waresOf(stock, produces), showWareOnSale);
}

void BuyPage::delayUpdateBuyView() {
    ui::refreshTable(view(), "listview_goods");
}

void BuyPage::listRefused(int code) {
    UILoadingIndicator::removeSelf(screen);
    if (isRefusal(code)) UIInform::openConfirmYes(screen, "TIP_EXCREATE_BUY_LIST_FAIL");
}

void BuyPage::cityBuyInfo() {
    Widget* list = screen.openView(PRODUCE_VIEW);
    const auto fillRow = [this](Widget* row, const Produce& produce) {
        showProduce(row, produce);
        // The id is copied because the tap comes later, when takeProduces may have replaced the
        // vector that the reference points into.
        ui::onTap(row, WARE_CELL.frame,
            [this, id = produce.goodsId] { ui::openGoodInfo(screen, ThingKind::goods, id); });
    };
    ui::setIcon(list, "image_165", getNpcPath(hero().lastCityId, FIGUR_MERCHANT));
    ui::fillTable(list, "listview_item", "panel_itemdetails", produces, fillRow, {.gap = 4});
    ui::onTap(list, "button_close", [this] { screen.closeView(PRODUCE_VIEW); });
}

void BuyPage::askForPrices(const Ware& ware) {
    constexpr int LADDER_STEPS = 50;
    request::getPriceData(int(ware.thing.kind), ware.thing.id, ware.uniqueId, LADDER_STEPS, false, &screen);
}

// The argument is used for its count alone. distributeBuyEvent reads m_pPriceData, so that must
// already hold the reply when this runs.
void BuyPage::takePrices(const wire::GetPriceDataResult& prices) {
    if (prices.count < 1) return UIInform::openConfirmYes(screen, "TIP_EXCHANE_NOT_BUY");
    distributeBuyEvent();
}

// Room matters for goods alone. With weight 200 and one ship loaded 700 of 1000, 300 / 200 leaves
// room for 1 unit and the purchase goes on; at 900 of 1000 it is 0 and the player is told so. An
// empty fleet has no room either, but gets its own message.
void BuyPage::distributeBuyEvent() {
    const std::vector<Hold> fleet = holdsOf(*m_pPriceData);
    if (chosen->thing.kind != ThingKind::goods || roomInFleet(fleet, m_pPriceData->weight) > 0)
        return chooseMerchant(true);
    UIInform::openConfirmYes(screen, fleet.empty() ? "TIP_EXCHNAGE_NOT_SHIP" : "TIP_PUP_SHIP_NOT_CAP");
}

void BuyPage::openTrade(const Ware& ware, const wire::GetPriceDataResult& prices, const Merchant& merchant) {
    // The three openers share one signature, so the choice is a function pointer and the call is
    // written once.
    const auto open = ware.thing.kind == ThingKind::goods ? openBuyDialog
                      : ware.isCarried()                  ? openBuyPropsDialog
                                                          : openBuyShipDialog;
    open(screen, ware, prices, merchant);
}

void BuyPage::bought(const wire::BuyItemResult& result) {
    const ThingAmount traded = {ThingKind(result.itemType), result.itemId, limitedInt(result.count)};
    buyItemSuccess(screen, {traded, taxRate(), result.taxAmount, result.totalPrice});
    askForList();
}

}  // namespace market
