// The market of the tutorial, on the real one's views. On the first visit the newcomer buys a cargo, and on
// the second, after the voyage, sells it. The figures and the dialogs are in trade.h. The scene owns it.
#include "data/models/hero.h"
#include "engine/ui/scroll.h"
#include "net/reply.h"
#include "net/requests/items.h"
#include "net/requests/market.h"
#include "ui/common/looks/tab_colours.h"
#include "ui/common/progress/gain_panel.h"
#include "ui/framework/replies.h"
#include "ui/scenes/places.h"
#include "ui/scenes/scene_loader.h"
#include "ui/screens/market/rows.h"
#include "ui/screens/tutorial/guided_screen.h"
#include "ui/screens/tutorial/market/trade.h"
#include "ui/screens/tutorial/progress.h"
#include "wire/items.h"
#include "wire/market.h"

// One trade object serves a whole visit: it picks the lesson, gives the row its ware, fills the
// dialogs and settles the purse. The steps of the two lessons call the private methods below. The
// server is asked for lists on the second visit alone, and there a reply or a refusal both end the
// wait.
class UIGuideExchange : public GuidedScreen {
public:
    static RefPtr<UIGuideExchange> createExchange() { return make<UIGuideExchange>(); }

    // The order matters. The frame comes first, since the page's tabs and the purse are looked up
    // in it. The replies are in use before the lesson starts, because the second visit's first
    // step sends a request. The lesson comes last, because its first step fills the buy page or
    // asks for its wares. Both visits begin on the buy page.
    bool init() override {
        if (!openView(FRAME)) return false;
        setName("UIGuideExchange");
        setUIType(UI_VIEW_TYPE::market);
        use(replies);
        openPage(BUY_PAGE, "button_buy");
        updateCoinNum();
        follow(trade.isPurchase() ? firstVisit : secondVisit);
        return true;
    }

private:
    static constexpr const char* FRAME = "market/navrelUI_market.csb";
    static constexpr const char* BUY_PAGE = "market/navrelUI_market_buy.csb";
    static constexpr const char* SELL_PAGE = "market/navrelUI_market_sell.csb";
    static constexpr const char* BUY_DIALOG = "market/navrelUI_market_buy_viewgoods.csb";
    static constexpr const char* SELL_DIALOG = "market/navrelUI_market_sell_viewgoods.csb";
    static constexpr const char *CHOOSE_LIST = GuidedTrade::CHOOSE_LIST,
                                *RECEIPT = "common/navrelUI_common_resultlist.csb";
    static constexpr int KINDS_FOR_LATER = 2;  // the last tabs of a page, which a newcomer is spared

    static const Lesson<UIGuideExchange> firstVisit, secondVisit;
    static const ReplyTable<UIGuideExchange> replies;

    // Fixed when the screen is built. Below marketRewarded it is the purchase, from that stage on
    // the sale. As it is const, a stage that changes during the visit can't mix the lesson of one
    // kind with the figures of the other.
    const GuidedTrade trade = {tutorial::stage() < tutorial::Stage::marketRewarded
                                   ? GuidedTrade::Kind::purchase
                                   : GuidedTrade::Kind::sale,
        hero().nation};

    void updateCoinNum() { tutorial::showPurse(getViewRoot(FRAME)); }

    // Call it once for a page that has been opened: it takes two tabs off the list it finds, so a
    // second call on the same list would take two more. The tab is chosen after the removal, among
    // those that remain. A page without the list skips the loop.
    void openPage(const char* page, const char* tab) {
        TAB_CAPTIONS.choose(ui::find(getViewRoot(FRAME), "listview_butter"), tab);
        auto* kinds = ui::find<List>(openView(page), "listview_two_butter");
        for (int spared = 0; kinds && spared < KINDS_FOR_LATER; ++spared) kinds->removeLast();
        TAB_CAPTIONS.choose(kinds, "button_goods");
        market::setHeading(getViewRoot(page), false);
    }

    // The row names are what the lessons aim at: the first ware becomes button_item_0, the target
    // of the hand in both visits. An empty vector leaves the page with no wares, which is how a
    // sale clears it.
    void showWares(
        const char* page, std::vector<market::Ware> wares, void (*show)(Widget*, const market::Ware&)) {
        // Counted before the call below: the order in which its arguments are evaluated is not
        // fixed, so a size taken there could be that of a vector already moved from. The lambda
        // then owns the wares, and doesn't depend on this function's parameters.
        const int count = int(wares.size());
        market::fillPage(getViewRoot(page), count, [wares = std::move(wares), show](Widget* row, int index) {
            row->setName("button_item_" + std::to_string(index));
            show(row, wares[index]);
        });
    }

    // The lists. Whatever the server answers, the lesson goes on: it needs nothing of theirs.

    void openGuideBuyView() { showWares(BUY_PAGE, {trade.ware()}, market::showWareOnSale); }

    void askForWares() { request::getItemsBeingSold(int(ThingKind::goods), this); }

    // Shows the server's stock, and not the trade's own ware as the first visit does. Nothing on
    // this list is a target of the second lesson, so any length will do, none included.
    void updateView(const wire::GetItemsBeingSoldResult& stock) {
        showWares(BUY_PAGE, market::waresOf(stock, {}), market::showWareOnSale);
        leadToSellTab();
    }

    // A failure that is no refusal passes without a message here. The lesson moves on in both
    // cases, or the locked screen would stay at its wait.
    void waresRefused(int code) {
        if (isRefusal(code)) UIInform::openConfirmYes(*this, "TIP_EXCREATE_BUY_LIST_FAIL");
        leadToSellTab();
    }

    // The second visit has two waits, and a stock reply may answer the first alone. One that comes
    // during the wait for the cargo finds the buy page closed by openSellPage(), and is dropped
    // here.
    void leadToSellTab() {
        if (isWaiting() && getViewRoot(BUY_PAGE)) guide();
    }

    // The buy page is closed before the request, so that a late stock reply can't pass for the
    // cargo's. The reply for the cargo comes to updateSellView() or cargoRefused().
    void openSellPage() {
        closeView(BUY_PAGE);
        openPage(SELL_PAGE, "button_sell");
        request::getPersonalItems(int(ThingKind::goods), true, this);
    }

    // Once: what is sold stays sold.
    void updateSellView() {
        // After guide() the step that runs is no wait, so a repeated reply stops here. Without
        // this check it would put the cargo back on a page that confirmEvent() has emptied, and
        // would answer a step that is the player's to answer.
        if (!isWaiting() || !getViewRoot(SELL_PAGE)) return;
        // The cargo shown is the fixed one of the trade, whatever the reply held: the make-believe
        // purchase never reached the server. The next step points at this row.
        showWares(SELL_PAGE, {trade.ware()}, market::showOwnWare);
        guide();
    }

    // The refusal is told, yet the cargo appears all the same, as its figures don't come from the
    // server.
    void cargoRefused(int code) {
        if (isRefusal(code)) UIInform::openConfirmYes(*this, "TIP_EXCREATE_SELL_LIST_FAIL");
        updateSellView();
    }

    // The trade.

    void chooseMerchant() { trade.OpenMarketChooseList(*this); }

    // The list of merchants makes way for the dialog of this visit's trade, which the next step
    // aims at.
    void openTradeDialog() {
        closeView(CHOOSE_LIST);
        trade.isPurchase() ? trade.openBuyDialog(*this) : trade.openSellDialog(*this);
    }

    // Closes the deal on the screen but leaves the purse alone: the silver moves when the receipt
    // is closed. On a sale the list is filled with no wares, so the sold cargo is gone from behind
    // the receipt.
    void confirmEvent() {
        closeView(trade.isPurchase() ? BUY_DIALOG : SELL_DIALOG);
        if (!trade.isPurchase()) showWares(SELL_PAGE, {}, market::showOwnWare);
        ui::flushPlayerAddExpOrFrame(*this, 0, 0);
        trade.openReceipt(*this);
    }

    // The one place where the trade counts. silverGained() is negative for the purchase, so earn()
    // serves both kinds, and the purse is redrawn after it. The mark is set here and not in
    // leave(), so it holds before the scene changes.
    void closeBuySellSuccessView() {
        closeView(RECEIPT);
        ui::closeGainPanel(*this);
        tutorial::earn({.silver = trade.silverGained()});
        updateCoinNum();
        tutorial::setMark(trade.isPurchase() ? tutorial::Mark::purchaseOrVoyage : tutorial::Mark::sale);
    }

    void leave() { NRSceneLoader::changeToSceneByTag(SCENE_TAG::guidedCity); }
};

// No step waits for the server: the first one fills the page from the trade itself. A step that
// opens a view comes right before the one that points into it, so steps can't be reordered without
// moving those functions too.
const Lesson<UIGuideExchange> UIGuideExchange::firstVisit = {
    {.prepare = &UIGuideExchange::openGuideBuyView, .prompt = Prompt::aide("TIP_NEWGUIDE_MARKET_PARTNER")},
    {.prompt =
            Prompt::hint({BUY_PAGE, "listview_two_butter"}, "IDS_NEWGUIDE_MARKET_TABS", {ui::Bubble::right})},
    {.prompt = Prompt::aide("IDS_NEWGUIDE_MARKET_PARTNER")},
    {.prompt = Prompt::centredHand({BUY_PAGE, "button_item_0"}),
        .answered = &UIGuideExchange::chooseMerchant},
    {.prompt = Prompt::hint(
         {CHOOSE_LIST, "button_auto"}, "TIP_MARKET_GUIDE_BEST_PRICE", {ui::Bubble::belowLeft})},
    {.prompt = Prompt::hint(
         {CHOOSE_LIST, "button_trader"}, "TIP_MARKET_GUIDE_SPECIFY_TRADER", {ui::Bubble::belowRight})},
    {.prompt = Prompt::hand({CHOOSE_LIST, "button_yes"}, 0), .answered = &UIGuideExchange::openTradeDialog},
    {.prompt = Prompt::hand({BUY_DIALOG, "button_ok"}, 0.8),
        .answered = &UIGuideExchange::confirmEvent,
        .sound = Sound::coins},
    {.prompt = Prompt::hand({RECEIPT, "button_result_yes"}),
        .answered = &UIGuideExchange::closeBuySellSuccessView},
    {.prompt = Prompt::hand({FRAME, "button_backmaincity"}),
        .answered = &UIGuideExchange::leave,
        .sound = Sound::none},
};

// The two waits are ended by leadToSellTab() and updateSellView(). The tap on button_sell has no
// function of its own, since the next step's preparation opens the sell page. Row 2 of
// listview_price is the trend, which openSellDialog() appends after the coin and the price: a
// change of that order would move the hint.
const Lesson<UIGuideExchange> UIGuideExchange::secondVisit = {
    {.prepare = &UIGuideExchange::askForWares, .prompt = Prompt::wait()},
    {.prompt = Prompt::hand({FRAME, "button_sell"}), .sound = Sound::none},
    {.prepare = &UIGuideExchange::openSellPage, .prompt = Prompt::wait()},
    {.prompt = Prompt::centredHand({SELL_PAGE, "button_item_0"}, 0),
        .answered = &UIGuideExchange::chooseMerchant},
    {.prompt = Prompt::hand({CHOOSE_LIST, "button_yes"}, 0), .answered = &UIGuideExchange::openTradeDialog},
    {.prompt = Prompt::hint({SELL_DIALOG, "listview_price", 2}, "IDS_NEWGUIDE_SECOND_MARKET_PROFIT",
         {ui::Bubble::belowLeft}, 0.5)},
    {.prompt = Prompt::hand({SELL_DIALOG, "button_ok"}),
        .answered = &UIGuideExchange::confirmEvent,
        .sound = Sound::coins},
    {.prompt = Prompt::hand({RECEIPT, "button_result_yes"}),
        .answered = &UIGuideExchange::closeBuySellSuccessView},
    {.prompt = Prompt::hand({FRAME, "button_backmaincity"}),
        .answered = &UIGuideExchange::leave,
        .sound = Sound::none},
};

// Both handlers of a pair lead to the same end of the wait, so an error can't hold up the lesson.
const ReplyTable<UIGuideExchange> UIGuideExchange::replies = {
    on<wire::GetItemsBeingSoldResult>(&UIGuideExchange::updateView, &UIGuideExchange::waresRefused),
    on<wire::GetPersonalItemResult>(&UIGuideExchange::updateSellView, &UIGuideExchange::cargoRefused),
};

static const Place guidedMarket(SCENE_TAG::guidedMarket, &UIGuideExchange::createExchange);
