/*
 * Runs the frame of the store: it asks the server for the list of a page, turns the answer into a
 * stock, and only then switches tabs, shelves, balance and clocks to it. Two fields steer this.
 * m_wantedPage is the page last asked for and decides which answers still count, while m_page is
 * the one on show. When the restock clock runs out the wanted page is asked for again, quietly.
 * open must come before the rest, since the tabs are looked up in the view it creates.
 */
#include "ui/screens/store/front.h"

#include <utility>

#include "core/doors/expedition.h"
#include "core/doors/places.h"
#include "core/doors/sea.h"
#include "core/doors/session.h"
#include "core/scene_tags.h"
#include "data/models/hero.h"
#include "data/static/catalogue/pictures.h"
#include "engine/core/app.h"
#include "engine/graphics/sheets.h"
#include "net/reply.h"
#include "net/requests/store.h"
#include "ui/framework/clocks.h"
#include "ui/framework/layout.h"
#include "ui/framework/model_layers.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"
#include "ui/framework/window_manager.h"
#include "wire/store.h"

namespace {

constexpr const char* STORE_VIEW = "navrelUI_store.csb";
constexpr const char *RESTOCK_CLOCK = "restock", *COOLING_CLOCK = "cooling";

// buttonBright walks this table to light the tabs and set the title. What a press does stands in
// StoreFront::buttons, so a new tab needs an entry in both.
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

// It waits while the player fights, or looks after his crew below deck.
bool isOnVoyage() {
    const SCENE_TAG place = currentPlace();
    return place == SCENE_TAG::sea || place == SCENE_TAG::battle || doors::isCentreAtSea();
}

bool isPreparingForMaze() {
    return UIManager::GetUIInst(_UI_LANDWARRIOR_TROOPS) != nullptr;
}

}  // namespace

// An answer for a page that the player has left is dropped.
template <class Result, class Request>
void StoreFront::listTold(const Result& reply, const Request& asked) {
    StoreStock stock = StoreStock::of(reply);
    // The stock's list can differ from the one asked for: a reply on activities counts as the
    // lucky chest unless its type is the sailor house. Such an answer is handled like a refusal,
    // with code 0.
    if (stock.list != StoreList(asked.type)) return listRefused(0, asked);
    if (stock.list == m_wantedPage) take(std::move(stock));
}

// The page on show stays. That its restock is late is no news to the player.
template <class Request>
void StoreFront::listRefused(int code, const Request& asked) {
    const auto list = StoreList(asked.type);
    if (list != m_wantedPage) return;
    // Falls back to the page on show, so that the next askForPage asks for that one again. If no
    // page has come yet this is empty, and askForPage then does nothing.
    m_wantedPage = m_page;
    if (isRefusal(code) && isMarket(list) && !m_isRestockDue)
        UIInform::openConfirmYes(screen, "TIP_NTICKET_GETGOODINFO_FAIL");
    if (handlers.answered) handlers.answered(list);
}

const ButtonTable<StoreFront> StoreFront::buttons = {
    {"button_n_coin", [](StoreFront& front) { front.turnTo(StoreList::silver); }},
    {"button_n_black", &StoreFront::chooseBlackMarket, Sound::none},
    {"button_n_sailor", [](StoreFront& front) { front.turnTo(StoreList::sailorHouse); }},
    {"button_n_lucky", [](StoreFront& front) { front.turnTo(StoreList::luckyChest); }},
};

const ReplyTable<StoreFront> StoreFront::replies = {
    on(&StoreFront::listTold<wire::GetNTicketMarketItemsResult, wire::GetNTicketMarketItems>,
        &StoreFront::listRefused<wire::GetNTicketMarketItems>),
    on(&StoreFront::listTold<wire::GetNTicketMarketActivitiesResult, wire::GetNTicketMarketActivities>,
        &StoreFront::listRefused<wire::GetNTicketMarketActivities>),
};

const EventTable<StoreFront> StoreFront::events = {
    {EVT_LOGOUT, [](StoreFront& front) { front.screen.remove(); }}};

// Coming and going.

StoreFront::StoreFront(UIBasicLayer& store, Handlers handlers)
    : ScreenPart(store), handlers(std::move(handlers)) {
    use(buttons, replies, events);
}

// In front, since the screen below may show a model or a dialog.
void StoreFront::open(StoreList opening) {
    ui::setCameraMask(screen, ui::frontMask());
    ui::layOver(*app().scene(), &screen);
    screen.openView(STORE_VIEW);
    thinTabs(opening);
}

void StoreFront::shut() {
    // The clocks stop before the views close, because their callbacks write into the view. With
    // m_wantedPage empty, an answer that is still under way matches no page and is dropped.
    screen.cancel(RESTOCK_CLOCK);
    screen.cancel(COOLING_CLOCK);
    screen.closeAllViews();
    m_wantedPage.reset();
}

void StoreFront::close() {
    shut();
    screen.remove();
    sheets().remove(SHEET_UI_COMMON_0);
    sheets().remove(SHEET_UI_COMMON_1);
    // Only a model of a ship's skin is brought back here. Sailing goes on as well, unless the
    // window of the troops is still open.
    if (models().layer() && models().layer()->layerType() == LAYER_TYPE::shipSkin)
        models().showModelLayer(true);
    if (!isPreparingForMaze()) doors::resumeSailing();
}

Widget* StoreFront::view() const {
    return screen.getViewRoot(STORE_VIEW);
}

// The pages.

// On a voyage those of the ports are left out, unless the player was sent there.
void StoreFront::thinTabs(StoreList opening) {
    if (!isOnVoyage()) return;
    Widget *blackMarket = ui::find(view(), "button_n_black"),
           *sailorHouse = ui::find(view(), "button_n_sailor");
    // On a voyage that opens with silver both tabs go. One that opens with the black market keeps
    // that tab and loses the sailor house. While a maze is being prepared the black market tab
    // stays, but chooseBlackMarket answers it with a tip.
    if (blackMarket && opening != StoreList::blackMarket && !isPreparingForMaze()) blackMarket->remove();
    if (sailorHouse && opening != StoreList::sailorHouse) sailorHouse->remove();
}

void StoreFront::chooseBlackMarket() {
    if (isPreparingForMaze()) return UIManager::ShowTips("IDS_BLACKMARKET_DISABLE_ON_SEA");
    // The button itself is silent in the table, so that the click is heard only when the page is
    // really asked for.
    audio().vplayButtonEffect(Sound::click);
    turnTo(StoreList::blackMarket);
}

void StoreFront::turnTo(StoreList list) {
    // Only the wish changes here; m_page follows in take. Clearing m_isRestockDue lets a refusal
    // be told to the player, since this time he asked himself.
    m_wantedPage = list;
    m_isRestockDue = false;
    askForPage(&screen);
}

void StoreFront::askForPage(Asker asker) {
    if (!m_wantedPage) return;
    if (isMarket(*m_wantedPage))
        request::getNTicketMarketItems(int(*m_wantedPage), asker);
    else
        request::getNTicketMarketActivities(int(*m_wantedPage), asker);
}

void StoreFront::take(StoreStock stock) {
    // exchange gives back the former page, so the first page of all counts as new, and a restock
    // of the page on show does not. The stock is stored before anything is drawn, since the
    // balance is read from it.
    const bool isNewPage = std::exchange(m_page, stock.list) != stock.list;
    m_stock = std::move(stock);
    buttonBright();
    m_shelves.updateStoreView(isNewPage);
    startClocks();
    if (handlers.answered) handlers.answered(m_stock.list);
}

void StoreFront::buttonBright() {
    Widget* root = view();
    for (const StoreTab& tab : STORE_TABS) {
        const bool isOn = tab.list == m_page;
        Widget* button = ui::find(root, tab.button);
        // The lit tab takes no touch, so the page on show cannot be asked for again by its own
        // button.
        ui::setTouchable(button, "", !isOn);
        ui::show(button, {"image_on", "label_on"}, isOn);
        ui::show(button, "label_off", !isOn);
        if (isOn) ui::setPhrase(root, "label_title_v", tab.title);
    }
    const bool isChest = m_page == StoreList::luckyChest;
    ui::show(root, "panel_content_1", !isChest);
    ui::show(root, "panel_lucky", isChest);
    ui::show(root, "panel_category", m_page == StoreList::blackMarket);
    ui::hide(root, "label_entry");
    ui::show(root, {"button_bank_info", "panel_time", "image_add"}, m_page == StoreList::sailorHouse);
    // Placed only now, because the loop above has just changed the title that it stands after.
    ui::placeAfter(root, "button_bank_info", "label_title_v", 10);
    ui::setPhrase(root, "panel_time/label_title", "TIP_NTICKET_TIME_REFRESH_TITLE");
    ui::placeAfter(root, "label_time", "panel_time/label_title");
    showBalance();
}

void StoreFront::showBalance() {
    const bool inSailorCoins = m_page == StoreList::sailorHouse;
    ui::setIcon(view(), "image_gold",
        inSailorCoins ? getItemIconPath(int(CurrencyItem::sailorCoins))
                      : getNticketOrCoinPath(MoneyId::premium, 1));
    ui::setMoney(view(), "label_gold_num", inSailorCoins ? m_stock.sailorCoins : m_stock.purse.golds);
}

void StoreFront::updateCoinGold() {
    // The totals go into the stock and not just onto the label, so that limitsOf reckons with them
    // too.
    m_stock.purse = hero().money();
    m_stock.sailorCoins = hero().sailorCoins();
    showBalance();
}

// The clocks. A list that names no time is not asked for again.

void StoreFront::startClocks() {
    m_isRestockDue = false;
    ui::countDown(screen, RESTOCK_CLOCK, m_stock.restockIn, [this](int64_t left) {
        // Whole days are left out: with a day and an hour to go, the label shows one hour.
        ui::setText(view(), "label_time", ui::clockText(left % ui::DAY));
        // restockIn keeps the time the list came with while left falls, so the second test tells a
        // clock that has run out from one that never had any time.
        if (left == 0 && m_stock.restockIn > 0) restock();
    });
    ui::countDown(screen, COOLING_CLOCK, m_stock.escortCooling, [this](int64_t left) {
        // This one is counted down in the stock itself, before the shelves are told to show it.
        m_stock.escortCooling = left;
        m_shelves.showCooling();
    });
}

void StoreFront::restock() {
    // Set before asking, so that a refusal brings no notice. startClocks clears it when the list
    // comes, and turnTo when the player chooses a page. The request is for the wanted page, which
    // may by now be another than the one whose clock ran out.
    m_isRestockDue = true;
    askForPage(insistently(withoutLoading(&screen)));
}
