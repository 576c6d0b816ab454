/*
 * Holds the market's frame and switches between its tabs. Three tabs are pages owned by this
 * layer, while the warehouse is a window of the UIManager, so it has to be opened and closed
 * separately. m_nMainTab says which one is open, and switching closes that one before the next is
 * opened.
 */
#include "ui/screens/market/exchange.h"

#include "core/doors/store.h"
#include "core/doors/warehouse.h"
#include "core/scene_tags.h"
#include "ui/common/base_replies.h"
#include "ui/common/chat/chat_hint.h"
#include "ui/common/details/good_info.h"
#include "ui/common/looks/tab_colours.h"
#include "ui/common/money/purse_strip.h"
#include "ui/framework/levels.h"
#include "ui/framework/window_manager.h"
#include "ui/scenes/places.h"
#include "ui/scenes/scene.h"
#include "wire/items.h"

namespace {

constexpr const char* FRAME = "market/navrelUI_market.csb";
// The order must follow the enum, whose value is used as the index.
constexpr const char* TAB_BUTTONS[] = {
    "button_buy", "button_sell", "button_myorder", "button_warehouse"};  // by Tab

}  // namespace

const ButtonTable<UIExchange> UIExchange::buttons = {
    {"button_buy", [](UIExchange& market) { market.showTab(Tab::buy); }},
    {"button_sell", [](UIExchange& market) { market.showTab(Tab::sell); }},
    {"button_myorder", [](UIExchange& market) { market.showTab(Tab::orders); }},
    {"button_warehouse", [](UIExchange& market) { market.showTab(Tab::warehouse); }},
    {"button_silver", [](UIExchange&) { doors::store(StorePage::silver); }},
    {"button_gold", [](UIExchange&) { doors::store(StorePage::gold); }},
    {"button_backmaincity", &UIExchange::leave},
};

const ReplyTable<UIExchange> UIExchange::replies = {
    on<wire::GetItemsDetailInfoResult>(&UIExchange::showDetails)};

RefPtr<UIExchange> UIExchange::createExchange() {
    return make<UIExchange>();
}

bool UIExchange::init() {
    // The frame must be open before the steps below, which look up widgets in it.
    if (!UIBasicLayer::init() || !openView(FRAME)) return false;
    use(buttons, ui::baseReplies, replies);
    setUIType(UI_VIEW_TYPE::market);
    add(UIChatHint::createHint(), Level::bar);
    changeMainButtonState();
    ui::showPurse(ui::find(getViewRoot(FRAME), "panel_currency"));
    return true;
}

void UIExchange::onEnter() {
    UIBasicLayer::onEnter();
    NRScene::SetSceneRootRefNode(this);
    // The buy page is opened directly because m_nMainTab starts on it. showTab would close it
    // first and then call open, which does not ask for the city's produce.
    buyPage.openFirst();
}

void UIExchange::onExit() {
    NRScene::UnSetSceneRootRefNode(this);
    UIBasicLayer::onExit();
}

void UIExchange::showTab(Tab tab) {
    // Must come before m_nMainTab changes, since leaveTab closes whatever that names. A tap on the
    // current tab therefore closes and reopens it.
    leaveTab();
    m_nMainTab = tab;
    changeMainButtonState();
    switch (tab) {
        case Tab::buy: return buyPage.open();
        case Tab::sell: return sellPage.open();
        case Tab::orders: return orderPage.open();
        case Tab::warehouse: UIManager::PushUI(_UI_WAREHOUSE); return;
    }
}

void UIExchange::leaveTab() {
    switch (m_nMainTab) {
        case Tab::buy: return buyPage.close();
        case Tab::sell: return sellPage.close();
        case Tab::orders: return orderPage.close();
        case Tab::warehouse: return UIManager::CloseCmd(_UI_WAREHOUSE);
    }
}

void UIExchange::changeMainButtonState() {
    Widget* frame = getViewRoot(FRAME);
    TAB_CAPTIONS.choose(ui::find(frame, "listview_butter"), TAB_BUTTONS[int(m_nMainTab)]);
    ui::show(frame, "panel_currency", m_nMainTab != Tab::warehouse);
}

// The callback refreshes both the sell and the order page, since the details can be opened from
// either.
void UIExchange::showDetails(const wire::GetItemsDetailInfoResult& detail) {
    ui::openGoodInfo(*this, detail, ThingKind(detail.itemType), detail.itemId, [this] {
        sellPage.askForList();
        orderPage.pieceRepaired();
    });
}

void UIExchange::leave() {
    // The warehouse is not part of this layer and would not be closed along with it by the pages.
    UIManager::CloseCmd(_UI_WAREHOUSE);
    button_callBack();
}

static const Place place(SCENE_TAG::market, &UIExchange::createExchange);
