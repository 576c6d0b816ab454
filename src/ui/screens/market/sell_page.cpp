/*
 * Lists what the player can sell and follows a sale from the list to its rewards. Requests go out
 * in the screen's name, and the reply table leads the answers back to the handlers here. A ware
 * goes through askForPrices, takePrices and openTrade, which hands over to the sell dialog. The
 * reply to the sale then arrives in sold, which shows either the gains or a note that not all was
 * sold, and asks for the list again. Notices of new levels wait until that first message has been
 * closed.
 */
#include "ui/screens/market/sell_page.h"

#include <algorithm>

#include "core/doors/store.h"
#include "data/sums.h"
#include "net/requests/items.h"
#include "net/requests/market.h"
#include "ui/common/pop_ups.h"
#include "ui/common/progress/captain_gains.h"
#include "ui/common/progress/gain_panel.h"
#include "ui/common/progress/level_notices.h"
#include "ui/common/progress/union_points.h"
#include "ui/framework/guide_hints.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/market/city_demands.h"
#include "ui/screens/market/merchant_tips.h"
#include "ui/screens/market/receipts.h"
#include "ui/screens/market/rows.h"
#include "ui/screens/market/sell_dialogs.h"
#include "wire/items.h"
#include "wire/market.h"
#include "wire/shared.h"

namespace market {

const ReplyTable<SellPage> SellPage::replies = {
    on<wire::GetPersonalItemResult>(&SellPage::updateSellView, "TIP_EXCREATE_SELL_LIST_FAIL"),
    on<wire::GetCityDemandsResult>(&SellPage::showDemands),
    onDone<wire::SellItemResult>(&SellPage::sold, "TIP_EXCANCEL_SELL_FAIL"),
};

// A delivery from the store may change what there is to sell, so it asks for the list anew.
const EventTable<SellPage> SellPage::events = {
    {EVT_OPEN_TRADE_OR_BATTLE_VIEW, &SellPage::openTradeOrBattleView},
    {EVT_STORE_DELIVERED, &SellPage::askForList},
};

SellPage::SellPage(UIBasicLayer& market, Licence& licence)
    : WarePage(market, licence, "market/navrelUI_market_sell.csb") {
    use(replies, events);
}

// openOnGoods comes first because the lines after it need the view: askForList sends nothing
// without one, and the hint points at one of its buttons.
void SellPage::open() {
    openOnGoods();
    ui::onTap(view(), "button_info", [this] { request::getCityDemands(&screen); });
    askForList();
    hintOnce("button_sell");
}

void SellPage::askForList() {
    // Guards the calls that come from events or replies while the page is closed.
    if (view()) request::getPersonalItems(int(category), true, &screen);
}

void SellPage::updateSellView(const wire::GetPersonalItemResult& owned) {
    const bool ofShips = category == ThingKind::ship;
    ui::setPhrase(view(), "label_no", ofShips ? "IDS_MARKET_NO_SHIP_TO_SELL" : "IDS_MARKET_NOTHING_TO_SELL");
    showWares(waresOf(owned), [this](Widget* row, const Ware& ware) {
        showOwnWare(row, ware);
        // Runs for each popular row, but the setting is marked as seen once the hint has been
        // shown, so further rows add none.
        if (ware.isPopular) hintOnce("sell_popular");
    });
}

// Points at the list of what the city pays.
void SellPage::hintOnce(const char* setting) {
    if (!isHintDue(setting)) return;
    // Clears earlier hints first, so that two of them do not lie over each other.
    ui::closeGuideHints(screen);
    ui::GuideTextHint(screen, ui::find(view(), "button_info"), "IDS_LOCAL_MARKET_DES",
        {.bubble = ui::Bubble::belowRight, .showGotIt = true});
    Widget* hint = ui::find(screen.getViewRoot(ui::GUIDE_VIEW), "panel_ui_tip");
    if (!hint) return;
    // The empty name stands for the hint itself, so a tap on it closes it just as the button does.
    for (const char* way : {"", "panel_chat_4/panel_btn_gotit"})
        ui::onTap(
            hint, way, [this] { ui::closeGuideHints(screen); }, Sound::none);
    // Marked only here, at the end: if the hint's panel was not found, the hint remains due.
    markHintSeen(setting);
}

void SellPage::showDemands(const wire::GetCityDemandsResult& city) {
    openCityDemands(city);
}

void SellPage::askForPrices(const Ware& ware) {
    request::getPriceData(int(ware.thing.kind), ware.thing.id, 0, ware.thing.amount, true, &screen);
}

void SellPage::takePrices(const wire::GetPriceDataResult& prices) {
    // A count below 1 means that nobody is buying, so the player is told and no merchant is
    // chosen.
    if (prices.count < 1) return UIInform::openConfirmYes(screen, "TIP_EXCREATE_NOT_BUY_ORDER");
    chooseMerchant(false);
}

void SellPage::openTrade(const Ware& ware, const wire::GetPriceDataResult& prices, const Merchant& merchant) {
    openSellDialog(screen, ware, prices, merchant);
}

void SellPage::sold(const wire::SellItemResult& result) {
    // Kept for openTradeOrBattleView, which runs later, when the reply is gone.
    addedTradeScore = result.add_trade_score != 0;
    // Only a sale of the whole amount gets the receipt and the gains. If 100 were offered and 60
    // sold, the player gets a message instead, and any new levels are told after it.
    if (result.count == result.reqCount)
        showGains(result);
    else
        UIInform::openConfirmYes(screen, "TIP_EXCHANGE_SELL_NOT_WHOLE",
            [this, levelUp = result.newLevel != 0, fameLevelUp = result.new_fame_level != 0] {
                closeBuySellSuccessView(levelUp, fameLevelUp);
            });
    askForList();
}

// Experience and fame come first, then the receipt, then the captains. The amount of tax comes
// from the reply but the rate from the page, since the receipt needs both.
void SellPage::showGains(const wire::SellItemResult& result) {
    const bool levelUp = result.newLevel != 0, fameLevelUp = result.new_fame_level != 0;
    UICommon& popUps = UICommon::openCommonView(screen);
    if (result.expAdded != 0 || result.fameAdded != 0)
        ui::flushPlayerAddExpOrFrame(popUps, result.expAdded, result.fameAdded);
    const ThingAmount traded = {ThingKind(result.itemType), result.itemId, limitedInt(result.count)};
    sellItemSuccess(screen, {traded, taxRate(), result.taxAmount, result.totalPrice}, result.earnings,
        [this, levelUp, fameLevelUp] { closeBuySellSuccessView(levelUp, fameLevelUp); });

    const std::span captains(result.captains, result.n_captains);
    // The captains' panel opens only if at least one of them gained something; otherwise the event
    // is pushed directly.
    if (std::ranges::any_of(captains, [](const wire::CaptainInfo* captain) { return captain->lootExp > 0; }))
        ui::getCaptainAddexp(popUps, captains);
    else
        ui::pushEvent(screen);
}

// Tells a new player level before a new fame level: tellFame is handed on as the callback of the
// first notice, or called at once if there is none. It holds its flag by value, since it may run
// after this method has returned.
void SellPage::closeBuySellSuccessView(bool levelUp, bool fameLevelUp) {
    const auto tellFame = [this, fameLevelUp] {
        if (fameLevelUp) ui::flushPrestigeLevelUp(screen);
    };
    UICommon& popUps = UICommon::openCommonView(screen);  // which takes the gains away
    levelUp ? ui::flushPlayerLevelUp(popUps, nullptr, tellFame) : tellFame();
}

void SellPage::openTradeOrBattleView() {
    // Depends on the last sale's reply alone; each new one overwrites the flag.
    if (addedTradeScore) ui::showUnionGain(UnionGain::bySale);
}

}  // namespace market
