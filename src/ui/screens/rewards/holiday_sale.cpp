// The holiday sale, where goods in limited stock are had for an item: its list, the question before an
// exchange and the description of a sail. The server alone knows who can pay.
#include <algorithm>

#include "core/doors/offers.h"
#include "data/models/item_count.h"
#include "data/models/reading.h"
#include "data/static/records/ships.h"
#include "net/requests/items.h"
#include "net/requests/store.h"
#include "ui/common/details/item.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/prompt.h"
#include "ui/framework/replies.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "wire/items.h"
#include "wire/store.h"

namespace {

// The casts back to window ids below depend on these numbers being unlike any other window's, as
// OpenUI is given nothing else to tell the two windows apart by id.
constexpr _E_WINDOWS _UI_EXCHANG_OF_GOODS{180};
constexpr _E_WINDOWS _UI_INFO_OF_GOODS{181};

enum class HolidayGoods { item = 1, decoration = 2 };

// A copy of one entry of the server's list, so it can outlive the reply. The type is cast without
// a check: a number other than 1 or 2 is kept, and goods() then answers with an empty name and
// path.
struct HolidayOffer {
    int uniqueId = 0;
    HolidayGoods type = {};
    int itemId = 0;
    int costItemId = 0, costItemAmount = 0;
    int leftAmount = 0;

    static HolidayOffer from(const wire::HolidaySaleItem& item) {
        return {
            .uniqueId = item.unique_id,
            .type = HolidayGoods(item.type),
            .itemId = item.item_id,
            .costItemId = item.cost_item_id,
            .costItemAmount = item.cost_item_amount,
            .leftAmount = item.left_amount,
        };
    }

    // An item is looked up by kind and id, while a decoration's id is a row of the sail table,
    // whose name still has to go through ui::phrase.
    NameAndPath goods() const {
        if (type == HolidayGoods::item) return getItemNameAndPath(ThingKind::item, itemId);
        if (type != HolidayGoods::decoration) return {};
        const SDShipDecorationShading& sail = SDShipDecorationShading::row(itemId);
        return {ui::phrase(sail.name), sail.icon_path};
    }
};

}  // namespace

// Made for one offer. Its yes calls the function.
class UIExchangeOfGoods : public IUIBase {
public:
    // A window made this way has no exchange function, so OnShow closes it before filling anything
    // in.
    UIExchangeOfGoods() = default;

    UIExchangeOfGoods(const HolidayOffer& offer, std::function<void()> exchange)
        : offer(offer), exchange(std::move(exchange)) {}

private:
    static const ButtonTable<UIExchangeOfGoods> buttons;

    // A copy, because a new list may replace the offers of UIMainChristmas while the question is
    // still open.
    const HolidayOffer offer;
    const std::function<void()> exchange;

    void OnShow() override {
        if (!exchange) return CloseNow();
        use(buttons);
        const std::string name = offer.goods().name;
        ui::setPhrase(
            m_mainWidget, "label_advanced_repair", "IDS_ChristmasShop_BUY_TITLE", {{"[item_name]", name}});
        ui::setParagraph(m_mainWidget, "label_repair_content",
            ui::fill(ui::phrase("IDS_ChristmasShop_BUY_DES"), {{"[item_name]", name}}));
        ui::setPhrase(m_mainWidget, "label_cost", "IDS_ChristmasShop_BUY_COST");
        ui::setNumber(m_mainWidget, "label_cost_num", offer.costItemAmount);
        ui::setIcon(m_mainWidget, "image_silver_1", getItemIconPath(offer.costItemId));
        ui::placeBefore(m_mainWidget, "image_silver_1", "label_cost_num");
    }

    // The request goes out first, and the window closes without waiting for the answer.
    // UIMainChristmas hears the outcome, since the function sends the request in its name.
    void confirm() {
        exchange();
        CloseMe();
    }
};

const ButtonTable<UIExchangeOfGoods> UIExchangeOfGoods::buttons = {
    {"button_n_no", &UIExchangeOfGoods::CloseMe},
    {"button_n_yes", &UIExchangeOfGoods::confirm},
};

class UIInfoOfGoods : public IUIBase {
public:
    explicit UIInfoOfGoods(int sailId = 0) : sailId(sailId) {}

private:
    static const ButtonTable<UIInfoOfGoods> buttons;

    const int sailId;  // a row of SDShipDecorationShading

    void OnShow() override {
        // An id without a row gives null here, and the window closes before any label is touched.
        const SDShipDecorationShading* sail = SDShipDecorationShading::GetElementByIntId(sailId);
        if (!sail) return CloseNow();
        use(buttons);
        ui::setPhrase(m_mainWidget, "label_goods_name", sail->name);
        ui::setIcon(m_mainWidget, "image_1", sail->icon_path);
        ui::setParagraph(m_mainWidget, "list_info/label_info", ui::phrase(sail->sail_shop_des));
        ui::addListViewBar(m_mainWidget, "list_info");
    }
};

const ButtonTable<UIInfoOfGoods> UIInfoOfGoods::buttons = {{"button_escort_close", &UIInfoOfGoods::CloseMe}};

class UIMainChristmas : public IUIBase {
    static const ButtonTable<UIMainChristmas> buttons;
    static const ReplyTable<UIMainChristmas> replies;

    // The whole list as last told, sold-out offers included. It is empty until the first answer.
    std::vector<HolidayOffer> offers;
    // Weak, as the tip is a window of its own. It is closed with the list, and also before a new
    // question is asked.
    WeakPtr<IUIBase> failureTip;

    void OnShow() override {
        use(buttons, replies);
        // The list stays hidden until offersTold has filled it.
        ui::hide(m_mainWidget, "listview_4");
        request::GetHolidaySaleData(wished(this));
    }

    void OnHide() override { UIManager::CloseUI(failureTip); }

    // The header shows a single means of payment, that of the first offer, or 0 without offers.
    // Each slot still shows the cost item of its own offer.
    int costItem() const { return offers.empty() ? 0 : offers.front().costItemId; }

    void offersTold(const wire::GetHolidaySaleResult& sale);
    void meansTold(const wire::QueryItemResult& carried);
    void fillSlot(Widget* slot, const HolidayOffer& offer);

    // Without offers it has nothing to show.
    void refused() {
        // A refused first request closes the window. If the refresh after a purchase is refused,
        // the older offers are still held and stay on view.
        if (offers.empty()) CloseMe();
    }

    void explainItem(int itemId) { ui::flushItemsDetail(*this, itemId); }

    // The function keeps only the offer's id and a bare pointer to this list. The question is a
    // separate window, so the function is wrapped in whileOpen before it is handed over.
    void askToExchange(const HolidayOffer& offer) {
        UIManager::CloseUI(failureTip);
        const auto exchange = [this, id = offer.uniqueId] { request::GetBuyHolidaySaleItemData(id, this); };
        UIManager::OpenUI(_UI_EXCHANG_OF_GOODS, make<UIExchangeOfGoods>(offer, whileOpen(exchange)));
    }

    void OpenViewSuccess() {
        UIManager::ShowTips("IDS_ChristmasShop_BUY_SUCCESSUFL");
        // Stock and the amount held are not reckoned here. The new list leads to offersTold, which
        // redraws the slots and asks again for the count of the cost item.
        request::GetHolidaySaleData(this);
    }

    // Only code 2 gets a message, which names the cost item. Other codes leave the list as it is,
    // without a word.
    void OpenViewFailed(int code) {
        constexpr int TOO_FEW = 2;
        if (code != TOO_FEW) return;
        const std::string text = ui::fill(
            ui::phrase("IDS_ChristmasShop_BUY_FAILE"), {{"[cost_item_name]", getItemName(costItem())}});
        failureTip = UIManager::PushUI(_UI_TIP, "", true);  // it closes with the list
        UIManager::ShowTips(text);
    }
};

// The gold button reads costItem() at the tap, so it follows the latest list.
const ButtonTable<UIMainChristmas> UIMainChristmas::buttons = {
    {"button_close", &UIMainChristmas::CloseMe},
    {"button_gold", [](UIMainChristmas& list) { list.explainItem(list.costItem()); }},
};

const ReplyTable<UIMainChristmas> UIMainChristmas::replies = {
    on<wire::GetHolidaySaleResult>(&UIMainChristmas::offersTold, &UIMainChristmas::refused),
    on<wire::QueryItemResult>(&UIMainChristmas::meansTold),
    onDone<wire::BuyHolidaySaleItemResult>(
        &UIMainChristmas::OpenViewSuccess, &UIMainChristmas::OpenViewFailed),
};

// Keeps the full list but draws only what is in stock. With 5, 0 and 2 left in three offers, two
// slots appear while offers holds three.
void UIMainChristmas::offersTold(const wire::GetHolidaySaleResult& sale) {
    constexpr int IN_THE_BAG = 1;
    offers = collect(sale.items, sale.n_items, HolidayOffer::from);
    std::vector<HolidayOffer> left = offers;
    std::erase_if(left, [](const HolidayOffer& offer) { return offer.leftAmount < 1; });
    ui::show(m_mainWidget, "listview_4");
    ui::fillTable(m_mainWidget, "listview_4", "image_blackmarket_sale", left,
        [this](Widget* slot, const HolidayOffer& offer) { fillSlot(slot, offer); }, {.columns = 4, .gap = 8});
    // The test is on the full list: when everything is sold out the window stays open with an
    // empty table, and it closes only if the server names no offers. Returning here also keeps the
    // query below from asking for item 0.
    if (offers.empty()) {
        UIManager::ShowTips("IDS_STORE_NO_OFFERS");
        return CloseMe();
    }
    ui::setIcon(m_mainWidget, "image_gold", getItemIconPath(costItem()));
    // The answer comes to meansTold, which fills in the amount held.
    request::queryItem(int(ThingKind::item), {costItem()}, IN_THE_BAG, 0, silently(this));
}

// An item that is missing from the answer counts as none held, so the label shows 0.
void UIMainChristmas::meansTold(const wire::QueryItemResult& carried) {
    const std::vector<ItemIdAndCount> items = itemCounts(carried);
    const auto held = std::ranges::find(items, costItem(), &ItemIdAndCount::itemId);
    ui::setNumber(m_mainWidget, "label_gold_num", held == items.end() ? 0 : held->count);
}

void UIMainChristmas::fillSlot(Widget* slot, const HolidayOffer& offer) {
    const NameAndPath goods = offer.goods();
    slot->setName("offer_" + std::to_string(offer.uniqueId));
    // Goods of an unknown type have an empty path, so their picture is hidden while the cost and
    // the buttons are still set.
    ui::show(slot, "image_sale_item", !goods.path.empty());
    ui::setIcon(slot, "image_sale_item", goods.path);
    ui::setText(slot, "label_amount", goods.name);
    ui::setNumber(slot, "label_n_num", offer.costItemAmount);
    ui::setIcon(slot, "image_n", getItemIconPath(offer.costItemId));
    // The offer is captured by value, because the vector that fills the table is local to
    // offersTold and is gone by the time of a tap.
    ui::onTap(slot, "button_buy_price", [this, offer] { askToExchange(offer); });
    // An item opens the common item details and a decoration the sail's own window. A tap on any
    // other type does nothing.
    ui::onTap(slot, "Button_1", [this, type = offer.type, id = offer.itemId] {
        if (type == HolidayGoods::item) explainItem(id);
        if (type == HolidayGoods::decoration) UIManager::OpenUI(_UI_INFO_OF_GOODS, make<UIInfoOfGoods>(id));
    });
}

static const Window<UIMainChristmas> holidaySaleWindow(_UI_MAIN_CHRISTMAS);
static const Window<UIExchangeOfGoods> holidayExchangeWindow(_UI_EXCHANG_OF_GOODS);
static const Window<UIInfoOfGoods> holidaySailWindow(_UI_INFO_OF_GOODS);
