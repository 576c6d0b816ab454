// What the player keeps in the warehouses of the cities, as the market's fourth tab shows it: a tab for each
// city, and its things in a grid. It shows WarehouseData. Nobody opens it but the list's arrival, and the
// market closes it by an event.
#include "data/models/warehouse.h"

#include <ranges>

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/models/personal_items.h"
#include "data/static/localization.h"
#include "data/static/records/economy.h"
#include "net/requests/senders.h"
#include "ui/common/looks/tab_colours.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/parameters.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/warehouse/rules.h"

class UIWarehouse : public IUIBase {
    static constexpr const char* CITY_TABS = "listview_citybutter";
    static constexpr int ADD_CELL = -1;  // the tag of any other is its place in the city's list

    static const ButtonTable<UIWarehouse> buttons;
    static const EventTable<UIWarehouse> events;

    WarehouseData& stock = WarehouseData::getInstance();
    int m_iCurCityId = 0;

    static std::string tabOf(int cityId) { return "button_city_" + std::to_string(cityId); }

    int dailyFee() const { return warehouse::dailyFee(stock.usedWeight, stock.totalCapacity); }

    void OnShow() override {
        use(buttons, events);
        InitCityButtonList();
        UpdateCityItemList(hero().lastCityId);
        UpdateCapacityAndFee();
    }

    void InitCityButtonList() {
        ui::fillList(
            m_mainWidget, CITY_TABS, stock.cityItems | std::views::keys, [](Widget* tab, int cityId) {
                tab->setName(tabOf(cityId));
                tab->setTag(cityId);
                ui::setText(tab, "", tables().m_cities[cityId].name);
            });
        auto* tabs = ui::find<List>(m_mainWidget, CITY_TABS);
        if (!tabs) return;
        ui::show(m_mainWidget, "button_more", tabs->offset().y < 0);
        tabs->onScroll([this](ScrollView& list, ScrollEvent) { ScrollButtonEvent(list); });
    }

    // The mark under the tabs is bright while more of them lie below.
    void ScrollButtonEvent(ScrollView& tabs) {
        ui::setBright(m_mainWidget, "button_more", tabs.offset().y < 0);
    }

    // Things are stored and taken only where the player is. There the first cell stores more.
    void UpdateCityItemList(int cityId) {
        constexpr int COLUMNS = 8;
        const bool isSameCity = cityId == m_iCurCityId;
        m_iCurCityId = stock.selectedCityId = cityId;
        SIDE_TABS.choose(ui::find(m_mainWidget, CITY_TABS), tabOf(cityId));

        const auto city = stock.cityItems.find(cityId);
        const bool isListed = city != stock.cityItems.end();
        const bool isHere = isListed && cityId == hero().lastCityId;
        const std::vector<ItemData> things = isListed ? city->second.items : std::vector<ItemData>();
        const int first = isHere ? ADD_CELL : 0, cells = int(things.size()) - first;
        const auto fill = [things, first](Widget* cell, int place) {
            const int index = first + place;
            cell->setName("button_items_goods_bg_" + std::to_string(place));
            cell->setTag(index);
            if (index == ADD_CELL) return ui::show(cell, "image_add");
            ui::setThing(cell, {.icon = "image_goods", .frame = "image_goods_bg", .count = "text_item_num"},
                {things[index].itemType, things[index].itemId, things[index].amount});
        };
        ui::fillTable(m_mainWidget, "listview_warehouse", "button_items_goods_bg", cells, fill,
            {.columns = COLUMNS, .gap = 3, .keepsPlace = isSameCity});
        ui::show(m_mainWidget, "panel_no", cells == 0);
        ui::setActive(m_mainWidget, "button_takeall", isHere && !things.empty());
    }

    void UpdateCapacityAndFee() {
        constexpr const char* LOAD = "label_total_custodian_num_0";
        constexpr Colour TOO_MUCH = {255, 0, 0}, WITHIN = {0, 0, 0};
        ui::setText(m_mainWidget, LOAD,
            ui::withDecimals(stock.usedWeight, 2) + "/" + ui::withDecimals(stock.totalCapacity, 2));
        ui::setColour(m_mainWidget, LOAD, stock.usedWeight > stock.totalCapacity ? TOO_MUCH : WITHIN);
        ui::shrinkToWidth(m_mainWidget, LOAD);
        ui::setText(m_mainWidget, "label_total_custodian_num",
            std::to_string(dailyFee()) + "/" + Localization::GetLocalDesc("TIP_DAY"));
    }

    void UpdateCityItem(const std::string& cityId) {
        UpdateCityItemList(ui::Parameters(cityId).number(0));
        UpdateCapacityAndFee();
    }

    void openCell(Widget& cell) {
        if (cell.tag() == ADD_CELL) return NRMsgFunc1::SendGetPersonalItem(int(ThingKind::goods), false);
        UIManager::PushUI(_UI_WAREHOUSE_ITEM, ui::parameters(m_iCurCityId, cell.tag()));
    }

    // That window asks for the list when the player leaves it, which brings this one back.
    void OpenPersonalItem() {
        CloseMe();
        PersonalItemData::getInstance().itemTypes = {ThingKind::goods};
        UIManager::PushUI(_UI_COMMON_PERSONAL_ITEM,
            ui::parameters("TIP_CENTER_LOCAL_DEPOSIT_TITLE", "TIP_CENTER_LOCAL_DEPOSIT_SUBTITLE"));
    }

    void takeAll() { NRMsgFunc1::SendWarehouseOpration(int(WarehouseAction::fetchAll), 0, 0); }

    void offerExpansion() {
        const SDWarehouseExpandFee* step = warehouse::stepOf(stock.totalCapacity);
        if (!step) return UIManager::ShowTipsOneBtn("TIP_CENTER_ITEM_BAG_EXPAND_MAX");
        if (const SDWarehouseExpandFee* next = SDWarehouseExpandFee::GetElementByIntId(step->id + 1))
            UIManager::PushUI(_UI_WAREHOUSE_EXPAND, ui::parameters(next->fee));
    }

    void showHelp() { UIManager::PushUI(_UI_WAREHOUSE_HELP, ui::parameters(dailyFee())); }
};

const ButtonTable<UIWarehouse> UIWarehouse::buttons = {
    {"button_city", [](UIWarehouse& window, Widget& tab) { window.UpdateCityItemList(tab.tag()); }},
    {"button_items_goods_bg", &UIWarehouse::openCell},
    {"button_takeall", &UIWarehouse::takeAll},
    {"button_doubt_0", &UIWarehouse::offerExpansion},
    {"button_doubt", &UIWarehouse::showHelp},
};

const EventTable<UIWarehouse> UIWarehouse::events = {
    {EVT_WAREHOUSE_CLOSE, &UIWarehouse::CloseMe},
    {EVT_WAREHOUSE_CHANGED, &UIWarehouse::UpdateCityItem},
    {EVT_PERSONAL_ITEMS_RECEIVED, &UIWarehouse::OpenPersonalItem},
};

static const Window<UIWarehouse> warehouseWindow(_UI_WAREHOUSE);
