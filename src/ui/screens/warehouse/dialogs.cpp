// The three small windows over the warehouse. Any of their buttons closes them.
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/models/warehouse.h"
#include "data/static/localization.h"
#include "net/requests/senders.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/parameters.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"

namespace {

class WarehouseDialog : public IUIBase {
protected:
    ui::Parameters m_given{""};

    void showFee() {
        ui::setMoney(m_mainWidget, "label_cost_num", m_given.number(0));
        ui::placeBefore(m_mainWidget, "image_silver_1", "label_cost_num", 10);
    }

private:
    void OnParam(const std::string& parameter) override { m_given = ui::Parameters(parameter); }

    void OnMenuCallback(Widget& touched) override {
        CloseMe();
        pressButton(touched);
    }
};

}  // namespace

// One stored thing. The parameter is its city, and its place in that city's list.
class UIWarehouseItem : public WarehouseDialog {
    static const ButtonTable<UIWarehouseItem> buttons;

    ItemData m_entry;

    void OnShow() override {
        constexpr ui::ThingCell CELL = {.icon = "image_item",
            .frame = "image_item_bg",
            .name = "label_item_name",
            .count = "text_item_num",
            .lightName = true};
        const auto& cities = WarehouseData::getInstance().cityItems;
        const auto city = cities.find(m_given.number(0));
        const size_t index = m_given.number(1, -1);
        if (city == cities.end() || index >= city->second.items.size()) return CloseNow();
        m_entry = city->second.items[index];
        use(buttons);
        ui::setText(m_mainWidget, "label_city", tables().m_cities[city->first].name);
        ui::setThing(m_mainWidget, CELL, {m_entry.itemType, m_entry.itemId, m_entry.amount});
        if (city->first != hero().lastCityId) offerOnlyToDrop();
    }

    void offerOnlyToDrop() {
        ui::hide(m_mainWidget, "button_take");
        if (Widget* drop = ui::find(m_mainWidget, "button_drop"))
            drop->setX(drop->parent()->size().width / 2);
    }

    void drop() {
        constexpr bool FROM_WAREHOUSE = true;
        UIManager::PushUI(_UI_DORP_ITEM, ui::parameters(m_entry.itemId, m_entry.itemType, m_entry.amount,
                                             m_entry.goodsId, FROM_WAREHOUSE));
    }

    void take() {
        WarehouseData& stock = WarehouseData::getInstance();
        stock.selectedItemId = m_entry.goodsId;
        stock.operationCount = m_entry.amount;
        NRMsgFunc1::SendWarehouseOpration(int(WarehouseAction::fetch), m_entry.goodsId, m_entry.amount);
    }
};

const ButtonTable<UIWarehouseItem> UIWarehouseItem::buttons = {
    {"button_drop", &UIWarehouseItem::drop},
    {"button_take", &UIWarehouseItem::take},
};

// The parameter is the price of the next size. Whether the player can pay it is the server's to say.
class UIWarehouseExpand : public WarehouseDialog {
    static const ButtonTable<UIWarehouseExpand> buttons;

    void OnShow() override {
        use(buttons);
        ui::setDesc(m_mainWidget, "label_advanced_repair", "TIP_CENTER_LOCAL_EXPAND_TITLE");
        ui::setParagraph(m_mainWidget, "label_repair_content",
            Localization::GetLocalDesc("TIP_CENTER_LOCAL_EXPAND_CONTENT"));
        showFee();
    }
};

const ButtonTable<UIWarehouseExpand> UIWarehouseExpand::buttons = {
    {"button_n_yes", [](UIWarehouseExpand&) { NRMsgFunc1::SendExpandWarehouse(); }},
};

// The parameter is the daily fee.
class UIWarehouseHelp : public WarehouseDialog {
    void OnShow() override {
        const std::string capacity = ui::withDecimals(WarehouseData::getInstance().totalCapacity, 2);
        ui::setDesc(m_mainWidget, "label_repair", "TIP_CENTER_LOCAL_HELP_TITLE");
        ui::setParagraph(m_mainWidget, "label_repair_content",
            ui::fill(
                Localization::GetLocalDesc("TIP_CENTER_LOCAL_HELP_CONTENT"), {{"[freeCapacity]", capacity}}));
        ui::setDesc(m_mainWidget, "label_cost", "TIP_CENTER_LOCAL_HELP_COST");
        showFee();
    }
};

static const Window<UIWarehouseItem> storedThingWindow(_UI_WAREHOUSE_ITEM);
static const Window<UIWarehouseExpand> expansionWindow(_UI_WAREHOUSE_EXPAND);
static const Window<UIWarehouseHelp> warehouseHelpWindow(_UI_WAREHOUSE_HELP);
