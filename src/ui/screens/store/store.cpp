/*
 * Lays the store over the running scene and joins its parts. Taps on the shelves reach the
 * purchases or the explanations through the handlers given to the front; each answered page first
 * lets the purchases drop an outdated dialog, then sets the black market's scrolling announcement.
 * While the store is on show it stands in as the scene's root node.
 */
#include "ui/screens/store/store.h"

#include "core/doors/details.h"
#include "engine/core/app.h"
#include "ui/common/base_replies.h"
#include "ui/common/details/good_info.h"
#include "ui/common/details/sources.h"
#include "ui/common/notices/help.h"
#include "ui/framework/dialog.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/marquee.h"
#include "ui/framework/widgets.h"
#include "ui/scenes/scene.h"

namespace {

constexpr const char* STORE_NAME = "UIStore";

void showWaysToSailorCoins(UIStore&) {
    ui::showWaysTo(EarnedCurrency::sailorCoins);
}

void explainSailorHouse(UIStore& store) {
    ui::flushInfoBtnView(store, "TIP_STORE_SAILOR_HOUSE_TITLE", "TIP_STORE_SAILOR_HOUSE_CONTENT");
}

const Hang storeDoor(doors::store, &UIStore::openNticketStoreLayer);

}  // namespace

const ButtonTable<UIStore> UIStore::buttons = {
    {"button_close", &UIStore::CloseUIStore},
    {"button_bank_info", explainSailorHouse},
    {"image_add", showWaysToSailorCoins},
};

UIStore* UIStore::GetInstance() {
    return app().scene() ? app().scene()->child<UIStore>(STORE_NAME) : nullptr;
}

void UIStore::openNticketStoreLayer(StorePage page) {
    if (!app().scene()) return;
    // There is at most one store in a scene: a second call finds it by name and only turns its
    // page. The counted pointer keeps a new store alive through the call.
    RefPtr<UIStore> store = GetInstance();
    if (!store) {
        store = make<UIStore>();
        store->m_front.open(listOf(page));
        store->listenTo(ui::find(store->m_front.view(), "image_add"));
    }
    store->m_front.turnTo(listOf(page));
}

// m_purchases is declared after m_front and built from it, so the handlers must not be called
// while the front is being constructed.
UIStore::UIStore()
    : m_front(*this, {.buy = [this](const StoreOffer& offer) { m_purchases.goodItem_callfunc(offer); },
                         .explain = [this](const StoreOffer& offer) { propItem_callfunc(offer); },
                         .answered = [this](StoreList) { pageAnswered(); }}) {
    setName(STORE_NAME);
    use(buttons, ui::baseReplies);
}

// The windows that it opens hang on it, and so lie above it.
void UIStore::onEnter() {
    UIBasicLayer::onEnter();
    m_savedRootNode = NRScene::GetSceneRootRefNode();
    NRScene::SetSceneRootRefNode(this);
}

void UIStore::onExit() {
    const Node* root = NRScene::GetSceneRootRefNode();
    // The old root returns only if the store is still the root or there is none. A root set by
    // someone else in the meantime stays.
    if (!root || root == this) NRScene::SetSceneRootRefNode(m_savedRootNode);
    UIBasicLayer::onExit();
}

void UIStore::pageAnswered() {
    // Comes first, so that a question about a vanished offer closes as soon as the new stock is
    // in.
    m_purchases.stockChanged();
    Widget* view = m_front.view();
    const bool isBlackMarket = m_front.stock().list == StoreList::blackMarket;
    ui::show(view, "panel_announcement", isBlackMarket);
    if (!isBlackMarket) return ui::stopScrolling(view, "text_59");
    ui::scrollText(view, "text_59", ui::phrase("IDS_BLACK_MARKET_LIGHT"));
}

void UIStore::propItem_callfunc(const StoreOffer& offer) {
    // Offers with an explanation of their own get the text dialog; the others open the general
    // info by kind and item number.
    if (const auto explanation = explanationOf(offer)) return escortExplain(offer, *explanation);
    ui::openGoodInfo(*this, offer.kind, offer.itemId);
}

void UIStore::escortExplain(const StoreOffer& service, const std::string& explanation) {
    const auto [name, picture] = nameAndPictureOf(service);
    Widget* dialog = ui::openDialog(*this, "common/navrelUI_common_dialogescort.csb");
    showOfferPicture(ui::find(dialog, "image_1"), picture);
    ui::setText(dialog, "label_goods_name", name);
    ui::setParagraph(dialog, "label_info", explanation);
    ui::addListViewBar(dialog, "list_info");
    ui::onAnswer(dialog, "button_escort_close");
}
