#include "ui/screens/store/store.h"

#include "app/doors/sea.h"
#include "app/global_state.h"
#include "app/scenes/scene.h"
#include "app/scenes/scene_tags.h"
#include "data/models/account.h"
#include "data/models/hero.h"
#include "data/models/land_warrior.h"
#include "data/static/catalogue/pictures.h"
#include "data/static/catalogue/scene_files.h"
#include "data/static/localization.h"
#include "engine/core/app.h"
#include "engine/graphics/sheets.h"
#include "net/proto/wire.h"
#include "net/protocol.h"
#include "net/requests/arguments.h"
#include "net/requests/senders.h"
#include "ui/common/base_replies.h"
#include "ui/common/common.h"
#include "ui/common/details/good_info.h"
#include "ui/common/trip_home.h"
#include "ui/framework/clocks.h"
#include "ui/framework/dialog.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/marquee.h"
#include "ui/framework/model_layers.h"
#include "ui/framework/numbers.h"
#include "ui/framework/parameters.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"

namespace {

constexpr const char *STORE_NAME = "UIStore", *STORE_VIEW = CSB_STORE[0];
constexpr const char *RESTOCK_CLOCK = "restock", *COOLING_CLOCK = "cooling";

constexpr struct StoreTab {
    StoreList list;
    const char *button, *title;
} STORE_TABS[] = {
    {StoreList::silver, "button_n_coin", "TIP_STORE_TITLE_3"},
    {StoreList::blackMarket, "button_n_black", "TIP_STORE_TITLE_4"},
    {StoreList::sailorHouse, "button_n_sailor", "TIP_STORE_TITLE_5"},
    {StoreList::luckyChest, "button_n_lucky", "TIP_STORE_TITLE_6"},
};

bool isMarket(StoreList list) {
    return list == StoreList::silver || list == StoreList::blackMarket;
}

bool isPreparingForMaze() {
    return globalState().getIsMazePrepare();
}

// Above the place and its windows, below the story, the menus and the prompts.
int zAboveWindows(const Node& scene) {
    constexpr int ABOVE_THE_PLACE = 10, STORY = 10000;
    int z = ABOVE_THE_PLACE;
    for (const RefPtr<Node>& child : scene.children())
        if (as<IUIBase>(child) && child->z() < STORY) z = std::max(z, child->z());
    return z;
}

void recountMazeSupplies() {
    constexpr int IN_THE_BAG = 1;
    const auto& items = LandWarriorData::PREPARATION_ITEMS;
    NRMsgFunc1::SendGetCompanies();
    NRMsgFunc1::SendQueryItem(int(ThingKind::item), {std::begin(items), std::end(items)}, IN_THE_BAG, 0,
        local_id::MAZE_PREPARATION);
    UIManager::SendUIMessage(_UI_LANDWARRIOR_TROOPS, "Refresh");
}

void showWaysToSailorCoins(UIStore&) {
    constexpr int CURRENCY = 1, SAILOR_COINS = 100003;  // in SDGetPropsPath
    UIManager::PushUI(_UI_COMMON_GET_PATH, ui::parameters(CURRENCY, SAILOR_COINS));
}

void explainSailorHouse(UIStore& store) {
    UICommon::openCommonView(store).flushInfoBtnView(
        "TIP_STORE_SAILOR_HOUSE_TITLE", "TIP_STORE_SAILOR_HOUSE_CONTENT");
}

const Hang storeDoor(doors::store, &UIStore::openNticketStoreLayer);

}  // namespace

// The page goes back to the one on show, whose restock is tried again if it is due.
template <class Request>
void UIStore::listRefused(int code, const Request& asked) {
    constexpr double PAUSE = 30;
    if (StoreList(asked.type) != m_wantedPage) return;
    pageRefused(code);
    m_wantedPage = m_page;
    if (m_isRestockDue) after(RESTOCK_CLOCK, PAUSE, [this] { restock(); });
}

const ButtonTable<UIStore> UIStore::buttons = {
    {"button_n_coin", [](UIStore& store) { store.turnTo(StoreList::silver); }},
    {"button_n_black", &UIStore::chooseBlackMarket, Sound::none},
    {"button_n_sailor", [](UIStore& store) { store.turnTo(StoreList::sailorHouse); }},
    {"button_n_lucky", [](UIStore& store) { store.turnTo(StoreList::luckyChest); }},
    {"button_close", &UIStore::CloseUIStore},
    {"button_bank_info", explainSailorHouse},
    {"image_add", showWaysToSailorCoins},
};

const ReplyTable<UIStore> UIStore::replies = {
    on<wire::GetNTicketMarketItemsResult>(
        &UIStore::marketTold, &UIStore::listRefused<wire::GetNTicketMarketItems>),
    on<wire::GetNTicketMarketActivitiesResult>(
        &UIStore::activitiesTold, &UIStore::listRefused<wire::GetNTicketMarketActivities>),
};

const EventTable<UIStore> UIStore::events = {{EVT_LOGOUT, [](UIStore& store) { store.remove(); }}};

// Coming and going.

UIStore* UIStore::GetInstance() {
    return app().scene() ? app().scene()->child<UIStore>(STORE_NAME) : nullptr;
}

void UIStore::openNticketStoreLayer(StorePage page) {
    if (!app().scene()) return;
    if (!GetInstance()) {
        const auto store = make<UIStore>();
        store->enterScene();
        store->thinTabs(listOf(page));
    }
    GetInstance()->turnTo(listOf(page));
}

UIStore::UIStore() {
    setName(STORE_NAME);
}

// In front, since the screen below may show a model or a dialog.
void UIStore::enterScene() {
    ui::setCameraMask(*this, ui::frontMask());
    app().scene()->add(this, zAboveWindows(*app().scene()));
}

void UIStore::onEnter() {
    UIBasicLayer::onEnter();
    use(buttons, ui::baseReplies, replies, events);
    m_savedRootNode = NRScene::GetSceneRootRefNode();
    NRScene::SetSceneRootRefNode(this);
    listenTo(ui::find(openView(STORE_VIEW), "image_add"));
}

void UIStore::onExit() {
    const Node* root = NRScene::GetSceneRootRefNode();
    if (!root || root == this) NRScene::SetSceneRootRefNode(m_savedRootNode);
    UIBasicLayer::onExit();
}

void UIStore::CloseUIStore() {
    closeAllViews();
    remove();
    sheets().remove(SHEET_UI_COMMON_0);
    sheets().remove(SHEET_UI_COMMON_1);
    if (models().layer() && models().layer()->layerType() == LAYER_TYPE::shipSkin)
        models().showModelLayer(true);
    if (hero().atSea) isPreparingForMaze() ? recountMazeSupplies() : doors::resumeSailing();
}

Widget* UIStore::view() const {
    return getViewRoot(STORE_VIEW);
}

bool UIStore::isOverCity() const {
    return screenOf(SCENE_TAG::city) || screenOf(SCENE_TAG::guidedCity);
}

// The pages.

// At sea those of the ports are left out, unless the player was sent there.
void UIStore::thinTabs(StoreList opening) {
    if (!hero().atSea && !hero().left3DScene) return;
    Widget *blackMarket = ui::find(view(), "button_n_black"),
           *sailorHouse = ui::find(view(), "button_n_sailor");
    if (blackMarket && opening != StoreList::blackMarket && !isPreparingForMaze()) blackMarket->remove();
    if (sailorHouse && opening != StoreList::sailorHouse) sailorHouse->remove();
}

void UIStore::chooseBlackMarket() {
    if (isPreparingForMaze()) return UIManager::ShowTips("IDS_BLACKMARKET_DISABLE_ON_SEA");
    audio().vplayButtonEffect(Sound::click);
    turnTo(StoreList::blackMarket);
}

void UIStore::turnTo(StoreList list) {
    m_wantedPage = list;
    askForPage(this);
}

void UIStore::askForPage(Asker asker) {
    if (!m_wantedPage) return;
    if (isMarket(*m_wantedPage))
        protocol().getNTicketMarketItems(int(*m_wantedPage), asker);
    else
        protocol().getNTicketMarketActivities(int(*m_wantedPage), asker);
}

void UIStore::marketTold(const wire::GetNTicketMarketItemsResult& reply) {
    if (isMarket(StoreList(reply.type))) take(StoreStock::of(reply));
}

void UIStore::activitiesTold(const wire::GetNTicketMarketActivitiesResult& reply) {
    take(StoreStock::of(reply));
}

void UIStore::take(StoreStock stock) {
    if (stock.list != m_wantedPage) return;
    const bool isNewPage = std::exchange(m_page, stock.list) != stock.list;
    m_stock = std::move(stock);
    buttonBright();
    m_shelves.updateStoreView(isNewPage);
    m_purchases.stockChanged();
    startClocks();
    pageShown();
}

void UIStore::pageShown() {
    if (m_page != StoreList::blackMarket) return ui::stopScrolling(view(), "text_59");
    ui::show(view(), "panel_announcement");
    ui::scrollText(view(), "text_59", Localization::GetLocalDesc("IDS_BLACK_MARKET_LIGHT"));
}

void UIStore::pageRefused(int code) {
    if (isRefusal(code) && isMarket(*m_wantedPage))
        UIInform::openConfirmYes(*this, "TIP_NTICKET_GETGOODINFO_FAIL");
}

void UIStore::buttonBright() {
    Widget* root = view();
    for (const StoreTab& tab : STORE_TABS) {
        const bool isOn = tab.list == m_page;
        Widget* button = ui::find(root, tab.button);
        ui::setTouchable(button, "", !isOn);
        ui::show(button, {"image_on", "label_on"}, isOn);
        ui::show(button, "label_off", !isOn);
        if (isOn) ui::setDesc(root, "label_title_v", tab.title);
    }
    const bool isChest = m_page == StoreList::luckyChest;
    ui::show(root, "panel_content_1", !isChest);
    ui::show(root, "panel_lucky", isChest);
    ui::show(root, "panel_category", m_page == StoreList::blackMarket);
    ui::hide(root, "panel_announcement");
    ui::show(root, {"button_bank_info", "panel_time", "image_add"}, m_page == StoreList::sailorHouse);
    ui::placeAfter(root, "button_bank_info", "label_title_v", 10);
    ui::setTip(root, "panel_time/label_title", "TIP_NTICKET_TIME_REFRESH_TITLE");
    ui::placeAfter(root, "label_time", "panel_time/label_title");
    showBalance();
}

void UIStore::showBalance() {
    const bool inSailorCoins = m_page == StoreList::sailorHouse;
    ui::setIcon(view(), "image_gold",
        inSailorCoins ? getItemIconPath(int(CurrencyItem::sailorCoins))
                      : getNticketOrCoinPath(MoneyId::premium, 1));
    ui::setMoney(view(), "label_gold_num", inSailorCoins ? m_stock.sailorCoins : m_stock.purse.golds);
}

void UIStore::updateCoinGold() {
    m_stock.purse = hero().money();
    m_stock.sailorCoins = AccountData::getInstance().getSailorCoins();
    showBalance();
}

// The clocks. A list that names no time is not asked for again.

void UIStore::startClocks() {
    m_isRestockDue = false;
    ui::countDown(*this, RESTOCK_CLOCK, m_stock.restockIn, [this](int64_t left) {
        ui::setText(view(), "label_time", ui::clockText(left % ui::DAY));
        if (left == 0 && m_stock.restockIn > 0) restock();
    });
    ui::countDown(*this, COOLING_CLOCK, m_stock.escortCooling, [this](int64_t left) {
        m_stock.escortCooling = left;
        m_shelves.showCooling();
    });
}

void UIStore::restock() {
    m_isRestockDue = true;
    askForPage(this);
}

// The offers.

void UIStore::goodItem_callfunc(const StoreOffer& offer) {
    m_purchases.begin(offer);
}

void UIStore::propItem_callfunc(const StoreOffer& offer) {
    if (const auto explanation = explanationOf(offer)) return escortExplain(offer, *explanation);
    ui::openGoodInfo(*this, offer.kind, offer.itemId);
}

void UIStore::escortExplain(const StoreOffer& service, const std::string& explanation) {
    const auto [name, picture] = nameAndPictureOf(service);
    Widget* dialog = ui::openDialog(*this, CSB_COMMON[3]);
    showOfferPicture(ui::find(dialog, "image_1"), picture);
    ui::setText(dialog, "label_goods_name", name);
    ui::setParagraph(dialog, "label_info", explanation);
    ui::addListViewBar(dialog, "list_info");
    ui::onAnswer(dialog, "button_escort_close");
}

void UIStore::escortDialog(StoreService escort) {
    if (!screenOf(SCENE_TAG::city)) return;
    cancel(RESTOCK_CLOCK);
    cancel(COOLING_CLOCK);
    closeView(STORE_VIEW);
    ui::escortFromStore(*this, escort);
}
