// The holiday sale, where goods in limited stock are had for an item: its list, the question before an
// exchange and the description of a sail. ActivityData talks to the server, which alone knows who can pay.
#include <algorithm>

#include "data/models/activity.h"
#include "data/static/localization.h"
#include "data/static/records/ships.h"
#include "net/requests/senders.h"
#include "net/worker.h"
#include "ui/common/common.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/parameters.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"

namespace {

enum class HolidayGoods { item = 1, decoration = 2 };

NameAndPath goodsOf(const HolidaySaleItemData& offer) {
    if (HolidayGoods(offer.type) == HolidayGoods::item)
        return getItemNameAndPath(ThingKind::item, offer.itemId);
    if (HolidayGoods(offer.type) != HolidayGoods::decoration) return {};
    const SDShipDecorationShading& sail = SDShipDecorationShading::row(offer.itemId);
    return {Localization::GetLocalDict(sail.name), sail.icon_path};
}

// The item that the model has had counted.
int countedCostItem() {
    const std::vector<HolidaySaleItemData>& offers = ActivityData::getInstance().saleItems;
    return offers.empty() ? 0 : offers.front().costItemId;
}

}  // namespace

class UIMainChristmas : public IUIBase {
    static const ButtonTable<UIMainChristmas> buttons;
    static const EventTable<UIMainChristmas> events;

    ActivityData& sale = ActivityData::getInstance();
    WeakPtr<IUIBase> failureTip;

    void OnShow() override {
        use(buttons, events);
        showChristmasView();
    }

    void OnHide() override { UIManager::CloseUI(failureTip); }

    std::vector<HolidaySaleItemData> LeftItemIds() const {
        std::vector<HolidaySaleItemData> left = sale.saleItems;
        std::erase_if(left, [](const HolidaySaleItemData& offer) { return offer.leftAmount < 1; });
        return left;
    }

    void showChristmasView();
    void fillSlot(Widget* slot, const HolidaySaleItemData& offer);

    void explainItem(int itemId) { UICommon::openCommonView(*this).flushItemsDetail(itemId); }

    void OpenViewSuccess() {
        showChristmasView();
        UIManager::ShowTips("IDS_ChristmasShop_BUY_SUCCESSUFL");
    }

    void OpenViewFailed() {
        const std::string text = ui::fill(Localization::GetLocalDict("IDS_ChristmasShop_BUY_FAILE"),
            {{"[cost_item_name]", getItemName(countedCostItem())}});
        UIManager::CloseUI(UIManager::GetUIInst(_UI_TIP));  // that of a success just before
        failureTip = UIManager::PushUI(_UI_TIP, text, true);
        netWorker().noteTold();
    }
};

const ButtonTable<UIMainChristmas> UIMainChristmas::buttons = {
    {"button_close", &UIMainChristmas::CloseMe},
    {"button_gold", [](UIMainChristmas& list) { list.explainItem(countedCostItem()); }},
};

const EventTable<UIMainChristmas> UIMainChristmas::events = {
    {EVT_HOLIDAY_VIEW_READY, &UIMainChristmas::OpenViewSuccess},
    {EVT_HOLIDAY_SALE_BUY_FAILED, &UIMainChristmas::OpenViewFailed},
};

void UIMainChristmas::showChristmasView() {
    const auto held = std::ranges::find(sale.itemDetails, countedCostItem(), &ItemIdAndCount::itemId);
    ui::setNumber(m_mainWidget, "label_gold_num", held == sale.itemDetails.end() ? 0 : held->count);
    ui::setIcon(m_mainWidget, "image_gold", getItemIconPath(countedCostItem()));
    ui::fillTable(m_mainWidget, "listview_4", "image_blackmarket_sale", LeftItemIds(),
        [this](Widget* slot, const HolidaySaleItemData& offer) { fillSlot(slot, offer); },
        {.columns = 4, .gap = 8, .keepsPlace = true});
}

void UIMainChristmas::fillSlot(Widget* slot, const HolidaySaleItemData& offer) {
    const NameAndPath goods = goodsOf(offer);
    slot->setName("offer_" + std::to_string(offer.uniqueId));
    ui::show(slot, "image_sale_item", !goods.path.empty());
    ui::setIcon(slot, "image_sale_item", goods.path);
    ui::setText(slot, "label_amount", goods.name);
    ui::setNumber(slot, "label_n_num", offer.costItemAmount);
    ui::setIcon(slot, "image_n", getItemIconPath(offer.costItemId));
    ui::onTap(slot, "button_buy_price", [this, uniqueId = offer.uniqueId] {
        UIManager::CloseUI(failureTip);
        UIManager::PushUI(_UI_EXCHANG_OF_GOODS, ui::parameters(uniqueId));
    });
    ui::onTap(slot, "Button_1", [this, type = HolidayGoods(offer.type), id = offer.itemId] {
        if (type == HolidayGoods::item) explainItem(id);
        if (type == HolidayGoods::decoration) UIManager::PushUI(_UI_INFO_OF_GOODS, ui::parameters(id));
    });
}

// Its parameter is the offer's unique id.
class UIExchangeOfGoods : public IUIBase {
    static const ButtonTable<UIExchangeOfGoods> buttons;

    int uniqueId = 0;

    void OnParam(const std::string& parameter) override { uniqueId = ui::Parameters(parameter).number(0); }

    const HolidaySaleItemData* GetItemDetail() const {
        const HolidaySaleItemData* last = nullptr;
        for (const HolidaySaleItemData& offer : ActivityData::getInstance().saleItems)
            if (offer.uniqueId == uniqueId) last = &offer;
        return last;
    }

    void OnShow() override {
        const HolidaySaleItemData* offer = GetItemDetail();
        if (!offer) return CloseNow();
        use(buttons);
        const std::string name = goodsOf(*offer).name;
        ui::setDict(
            m_mainWidget, "label_advanced_repair", "IDS_ChristmasShop_BUY_TITLE", {{"[item_name]", name}});
        ui::setParagraph(m_mainWidget, "label_repair_content",
            ui::fill(Localization::GetLocalDict("IDS_ChristmasShop_BUY_DES"), {{"[item_name]", name}}));
        ui::setDict(m_mainWidget, "label_cost", "IDS_ChristmasShop_BUY_COST");
        ui::setNumber(m_mainWidget, "label_cost_num", offer->costItemAmount);
        ui::setIcon(m_mainWidget, "image_silver_1", getItemIconPath(offer->costItemId));
        ui::placeBefore(m_mainWidget, "image_silver_1", "label_cost_num");
    }

    void exchange() {
        NRMsgFunc1::GetBuyHolidaySaleItemData(uniqueId);
        CloseMe();
    }
};

const ButtonTable<UIExchangeOfGoods> UIExchangeOfGoods::buttons = {
    {"button_n_no", &UIExchangeOfGoods::CloseMe},
    {"button_n_yes", &UIExchangeOfGoods::exchange},
};

// Its parameter is the sail's row of SDShipDecorationShading.
class UIInfoOfGoods : public IUIBase {
    static const ButtonTable<UIInfoOfGoods> buttons;

    int sailId = 0;

    void OnParam(const std::string& parameter) override { sailId = ui::Parameters(parameter).number(0); }

    void OnShow() override {
        const SDShipDecorationShading* sail = SDShipDecorationShading::GetElementByIntId(sailId);
        if (!sail) return CloseNow();
        use(buttons);
        ui::setDict(m_mainWidget, "label_goods_name", sail->name);
        ui::setIcon(m_mainWidget, "image_1", sail->icon_path);
        ui::setParagraph(
            m_mainWidget, "list_info/label_info", Localization::GetLocalDict(sail->sail_shop_des));
        ui::addListViewBar(m_mainWidget, "list_info");
    }
};

const ButtonTable<UIInfoOfGoods> UIInfoOfGoods::buttons = {{"button_escort_close", &UIInfoOfGoods::CloseMe}};

static const Window<UIMainChristmas> holidaySaleWindow(_UI_MAIN_CHRISTMAS);
static const Window<UIExchangeOfGoods> holidayExchangeWindow(_UI_EXCHANG_OF_GOODS);
static const Window<UIInfoOfGoods> holidaySailWindow(_UI_INFO_OF_GOODS);
