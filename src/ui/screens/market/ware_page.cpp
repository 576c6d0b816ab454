/*
 * Takes a market page from its category buttons to the choice of a merchant, leaving the requests
 * and the trade itself to the derived page. A tap on a category marks it and calls askForList; the
 * rows come back through showWares. A tap on a row stores the ware in chosen and asks for its
 * prices, and the reply goes through pricesArrived to takePrices. Only then may chooseMerchant be
 * called, since it reads chosen and m_pPriceData unchecked.
 */
#include "ui/screens/market/ware_page.h"

#include "ui/common/looks/tab_colours.h"
#include "ui/screens/market/choose_list.h"
#include "ui/screens/market/rows.h"
#include "ui/screens/market/trade_dialog.h"
#include "wire/market.h"

namespace market {

namespace {

// By ThingKind.
constexpr const char* CATEGORY_BUTTONS[] = {"button_goods", "button_ships", "button_ship_equipment",
    "button_miscs", "button_human_equipment", "button_drawings", "button_special"};

}  // namespace

const ReplyTable<WarePage> WarePage::replies = {
    on<wire::GetPriceDataResult>(&WarePage::pricesArrived, &WarePage::pricesRefused),
};

WarePage::WarePage(UIBasicLayer& market, Licence& licence, const char* file)
    : ScreenPart(market), licence(licence), file(file) {
    use(replies);
}

void WarePage::openOnGoods() {
    Widget* page = screen.openView(file);
    for (int kind = 0; kind < std::ssize(CATEGORY_BUTTONS); ++kind) {
        ui::onTap(page, CATEGORY_BUTTONS[kind], [this, kind] {
            changeMinorButtonState(ThingKind(kind));
            askForList();
        });
    }
    // Marks goods but doesn't ask for their list, so that is left to the caller.
    changeMinorButtonState(ThingKind::goods);
}

void WarePage::close() {
    // With nothing chosen, a price reply that comes after closing is dropped by pricesArrived.
    chosen.reset();
    TradeDialog::close(screen, file);
}

void WarePage::changeMinorButtonState(ThingKind kind) {
    category = kind;
    TAB_CAPTIONS.choose(ui::find(view(), "listview_two_butter"), CATEGORY_BUTTONS[int(kind)]);
}

void WarePage::showWares(std::vector<Ware> wares, std::function<void(Widget*, const Ware&)> show) {
    // Taken before wares is moved into the lambda, which leaves the vector empty.
    const int count = int(wares.size());
    setHeading(view(), category == ThingKind::goods);
    fillPage(view(), count, [this, wares = std::move(wares), show = std::move(show)](Widget* row, int index) {
        const Ware& ware = wares[index];
        row->setName("button_item_" + std::to_string(index));
        show(row, ware);
        ui::onTap(row, "", [this, ware] { tableCellTouched(ware); });
        ui::onTap(
            row, WARE_CELL.frame, [this, ware] { getCurrentItemInfo(screen, ware.thing, ware.uniqueId); });
    });
}

void WarePage::tableCellTouched(const Ware& ware) {
    if (!licence.allowsTrade()) return;
    chosen = ware;
    // Until the new reply is in, taxRate gives 0 instead of the last ware's tax.
    m_pPriceData.reset();
    askForPrices(ware);
}

void WarePage::pricesArrived(const wire::GetPriceDataResult& prices) {
    if (!chosen) return;
    m_pPriceData = wire::copy(prices);
    takePrices(prices);
}

void WarePage::pricesRefused(int code) {
    if (chosen && isRefusal(code)) UIInform::openConfirmYes(screen, "TIP_EXCREATE_GET_PRICE_FAIL");
}

void WarePage::chooseMerchant(bool forBuying) {
    askForMerchant({.offers = offersIn(*m_pPriceData, chosen->isPopular),
        .isPurchase = forBuying,
        .bringsExperience = !forBuying && chosen->thing.kind == ThingKind::goods,
        .chosen = [this, market = WeakPtr(&screen)](const Merchant& merchant) {
            // The choice may come late: market is tested before any member is read, and close()
            // may have cleared chosen.
            if (market && chosen && m_pPriceData) openTrade(*chosen, *m_pPriceData, merchant);
        }});
}

int64_t WarePage::taxRate() const {
    return m_pPriceData ? m_pPriceData->tax : 0;
}

}  // namespace market
