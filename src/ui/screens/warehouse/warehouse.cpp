// What the player keeps in the warehouses of the cities, as the market's fourth tab shows it: a tab for each
// city, and its things in a grid. The market opens and closes it.
#include "data/models/warehouse.h"

#include <ranges>

#include "core/doors/warehouse.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/static/records/economy.h"
#include "net/requests/warehouse.h"
#include "ui/common/looks/tab_colours.h"
#include "ui/common/money/gold_payment.h"
#include "ui/common/storage/warehouse_outcome.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/replies.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/warehouse/deposit.h"
#include "ui/screens/warehouse/dialogs.h"
#include "ui/screens/warehouse/rules.h"
#include "wire/warehouse.h"

// Keeps no copy of the stock, only the id of the city being looked at, and reads WarehouseData
// anew wherever it needs it. A change is not worked into the grid here: its success leads to
// askForStock(), and the answer redraws everything through stockTold().
class UIWarehouse : public IUIBase {
    static constexpr const char* CITY_TABS = "listview_citybutter";
    static constexpr int ADD_CELL = -1;  // the tag of any other is its place in the city's list

    static const ButtonTable<UIWarehouse> buttons;
    static const ReplyTable<UIWarehouse> replies;

    static const WarehouseData& stock() { return WarehouseData::getInstance(); }

    int m_iCurCityId = 0;  // none before the first list

    // City 7 gives button_city_7. The same string names the tab when it is made and finds it when
    // it is chosen, while the tab's tag carries the bare id for the button's handler.
    static std::string tabOf(int cityId) { return "button_city_" + std::to_string(cityId); }

    // The namespace has to be written out, as the plain name would find this method. With 130 used
    // of 100 the excess is 30, 30 * 5 / 100 is 1.5, and the fee is 2.
    int dailyFee() const { return warehouse::dailyFee(stock().usedWeight, stock().totalCapacity); }

    void OnShow() override {
        use(buttons, replies);
        request::getWarehouseItems(wished(this));
    }

    // After every change: only the server knows how much of it fitted into the holds.
    void askForStock() { request::getWarehouseItems(this); }

    // City id 0 tells the first answer from later ones. Only the first builds the tabs, which must
    // be there before UpdateCityItemList() chooses one, and it starts at the player's own city.
    // Later answers stay with the city that is open.
    void stockTold() {
        const bool isFirst = m_iCurCityId == 0;
        if (isFirst) InitCityButtonList();
        UpdateCityItemList(isFirst ? hero().lastCityId : m_iCurCityId);
        UpdateCapacityAndFee();
    }

    // Without a first list there is nothing to show, so the window closes. After that a refusal
    // leaves the last known stock on view.
    void stockRefused() {
        if (m_iCurCityId == 0) CloseMe();
    }

    void InitCityButtonList() {
        ui::fillList(
            m_mainWidget, CITY_TABS, stock().cityItems | std::views::keys, [](Widget* tab, int cityId) {
                tab->setName(tabOf(cityId));
                tab->setTag(cityId);
                ui::setText(tab, "", tables().m_cities[cityId].name);
            });
        auto* tabs = ui::find<List>(m_mainWidget, CITY_TABS);
        if (!tabs) return;
        // Decides once whether the mark is there at all: it is hidden if all tabs fit from the
        // start. Scrolling afterwards only brightens or dims it.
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
        m_iCurCityId = cityId;
        TAB_CAPTIONS.choose(ui::find(m_mainWidget, CITY_TABS), tabOf(cityId));

        // A city that the stock does not list is treated as empty, and has no adding cell even if
        // the player is there.
        const auto city = stock().cityItems.find(cityId);
        const bool isListed = city != stock().cityItems.end();
        const bool isHere = isListed && cityId == hero().lastCityId;
        const std::vector<ItemData> things = isListed ? city->second.items : std::vector<ItemData>();
        // With 3 things in the player's own city, first is -1 and cells is 3 - (-1) = 4: place 0
        // has index -1, the adding cell, and place 1 has thing 0. In another city first is 0,
        // cells is 3, and place and index are the same.
        const int first = isHere ? ADD_CELL : 0, cells = int(things.size()) - first;
        // The list is captured by value, so filling a cell does not depend on how long the stock
        // keeps its own.
        const auto fill = [things, first](Widget* cell, int place) {
            const int index = first + place;
            cell->setName("button_items_goods_bg_" + std::to_string(place));
            cell->setTag(index);
            if (index == ADD_CELL) return ui::show(cell, "image_add");
            ui::setThing(cell, {.icon = "image_goods", .frame = "image_goods_bg", .count = "text_item_num"},
                {things[index].itemType, things[index].itemId, things[index].amount});
        };
        ui::fillTable(m_mainWidget, "listview_warehouse", "button_items_goods_bg", cells, fill,
            {.columns = COLUMNS, .gap = 3});
        // Tests the cells and not the things: the adding cell counts too, so the panel never shows
        // in a listed city where the player is.
        ui::show(m_mainWidget, "panel_no", cells == 0);
        ui::setActive(m_mainWidget, "button_takeall", isHere && !things.empty());
    }

    void UpdateCapacityAndFee() {
        constexpr const char* LOAD = "label_total_custodian_num_0";
        constexpr Colour TOO_MUCH = {255, 0, 0}, WITHIN = {0, 0, 0};
        ui::setText(m_mainWidget, LOAD,
            ui::fraction(
                ui::withDecimals(stock().usedWeight, 2), ui::withDecimals(stock().totalCapacity, 2)));
        // Turns red at the same point where the fee begins. A load equal to the capacity is still
        // black and costs nothing.
        ui::setColour(m_mainWidget, LOAD, stock().usedWeight > stock().totalCapacity ? TOO_MUCH : WITHIN);
        ui::shrinkToWidth(m_mainWidget, LOAD);
        ui::setText(m_mainWidget, "label_total_custodian_num", ui::perDay(dailyFee()));
    }

    void openCell(Widget& cell) {
        // Has to be caught before the range check: as a size_t, -1 is the largest value there is,
        // and the tap would be dropped as out of range.
        if (cell.tag() == ADD_CELL) return warehouse::openDeposit(whileOpen([this] { askForStock(); }));
        const auto city = stock().cityItems.find(m_iCurCityId);
        // The cell's tag is a place in the list as it was when drawn, so both the city and the
        // place are checked against the present stock.
        if (city == stock().cityItems.end() || size_t(cell.tag()) >= city->second.items.size()) return;
        const ItemData& stack = city->second.items[cell.tag()];
        warehouse::StoredThing thing = {.cityId = m_iCurCityId, .stack = stack};
        // Elsewhere `take` stays null, and the dialog then offers only to drop. The callbacks copy
        // the id and the amount, because `stack` refers into the stock, which may have changed by
        // the time they run. Taking asks for the whole stack, dropping for the count that the
        // player picks.
        if (m_iCurCityId == hero().lastCityId)
            thing.take = whileOpen([this, id = stack.goodsId, amount = stack.amount] {
                request::fetchItemFromWarehouse(id, amount, this);
            });
        thing.drop = whileOpen(
            [this, id = stack.goodsId](int count) { request::deleteItemFromWarehouse(id, count, this); });
        warehouse::openStoredThing(thing);
    }

    void takeAll() { request::fetchAllFromWarehouse(this); }

    void left(const wire::WarehouseOprationResult& result) {
        ui::tellWhatLeftTheWarehouse(result);
        askForStock();
    }

    void nothingLeft(int code) { ui::tellWhyNothingLeftTheWarehouse(code); }

    // Finds the row of the present capacity and then the row with the next id. A row that holds
    // 15000 hundredths fits a capacity of 150. Null means either that the capacity is no step of
    // the table or that no row follows.
    const SDWarehouseExpandFee* nextStep() const {
        const SDWarehouseExpandFee* step = warehouse::stepOf(stock().totalCapacity);
        return step ? SDWarehouseExpandFee::GetElementByIntId(step->id + 1) : nullptr;
    }

    void offerExpansion() {
        const SDWarehouseExpandFee* next = nextStep();
        if (!next) return UIManager::ShowTipsOneBtn("TIP_CENTER_ITEM_BAG_EXPAND_MAX");
        warehouse::offerExpansion(next->fee, whileOpen([this] { request::expandWarehouse(this); }));
    }

    void expanded() {
        UIManager::ShowTips("TIP_CENTER_LOCAL_EXPAND_RESULT");
        askForStock();
    }

    void expansionRefused(int code) {
        constexpr int TOO_LITTLE_GOLD = 2;
        // The fee is looked up again and not kept from the offer: the refusal has not changed the
        // stock, so this is the same step unless a new list came in between. Other codes pass
        // without a word here.
        const SDWarehouseExpandFee* next = nextStep();
        if (code == TOO_LITTLE_GOLD && next) ui::offerGoldStore(*this, next->fee);
    }

    void showHelp() { warehouse::openHelp(stock().totalCapacity, dailyFee()); }
};

// button_doubt_0 and button_doubt are two different buttons: the first offers the expansion, the
// second opens the help.
const ButtonTable<UIWarehouse> UIWarehouse::buttons = {
    {"button_city", [](UIWarehouse& window, Widget& tab) { window.UpdateCityItemList(tab.tag()); }},
    {"button_items_goods_bg", &UIWarehouse::openCell},
    {"button_takeall", &UIWarehouse::takeAll},
    {"button_doubt_0", &UIWarehouse::offerExpansion},
    {"button_doubt", &UIWarehouse::showHelp},
};

const ReplyTable<UIWarehouse> UIWarehouse::replies = {
    on<wire::GetWarehouseItemsResult>(&UIWarehouse::stockTold, &UIWarehouse::stockRefused),
    onDone<wire::WarehouseOprationResult>(&UIWarehouse::left, &UIWarehouse::nothingLeft),
    onDone<wire::ExpandWarehouseResult>(&UIWarehouse::expanded, &UIWarehouse::expansionRefused),
};

static const Window<UIWarehouse> warehouseWindow(_UI_WAREHOUSE);
