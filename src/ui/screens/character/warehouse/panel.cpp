/*
 * Shows the player's warehouses city by city and sends the requests to take, discard, store and
 * expand. Entering opens the view and requests the stock; the reply replaces m_stock as a whole
 * and redraws the tabs, the goods and the load. The tabs, the cells and the entry's card all
 * depend on m_chosenCity, an index into m_stock.cities that must be set anew whenever the stock is
 * replaced. Taking and discarding change nothing locally but lead to a new fetch, while an
 * expansion updates the capacity in place.
 */
#include "ui/screens/character/warehouse/panel.h"

#include <algorithm>

#include "data/legacy/shop_data.h"
#include "net/requests/items.h"
#include "net/requests/warehouse.h"
#include "ui/common/details/attributes.h"
#include "ui/common/details/good_info.h"
#include "ui/common/money/gold_payment.h"
#include "ui/common/notices/costs.h"
#include "ui/common/storage/warehouse_outcome.h"
#include "ui/framework/dialog.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"
#include "ui/screens/character/bag/disposal.h"
#include "ui/screens/character/page_tools.h"
#include "wire/items.h"
#include "wire/warehouse.h"

namespace {

constexpr const char* VIEW = "player/navrelUI_player_warehouse.csb";
constexpr const char* ENTRY_VIEW = "player/navrelUI_player_warehouse_viewitem.csb";
constexpr const char* CITY_LIST = "listview_citybutter";

ui::ShownThing thingOf(const ItemData& entry) {
    return {entry.itemType, entry.itemId, entry.amount, entry.optionalItemNum > 0};
}

// The number is the city's place in the stock, not its id, so the first tab is "button_city_0".
std::string cityButton(int city) {
    return "button_city_" + std::to_string(city);
}

}  // namespace

const ButtonTable<UICenterLocal> UICenterLocal::buttons = {
    {"button_city", [](UICenterLocal& panel, Widget& button) { panel.changeMinorButtonState(button.tag()); }},
    {"button_takeall", &UICenterLocal::askToTakeAll},
    {"button_close", [](UICenterLocal& panel) { panel.closeView(ENTRY_VIEW); }},
    {"button_doubt", &UICenterLocal::showHelpInfomation},
    {"button_add_slots", &UICenterLocal::askToExpand},
};

const ReplyTable<UICenterLocal> UICenterLocal::replies = {
    on<wire::GetWarehouseItemsResult>(&UICenterLocal::stockTold, AsToast{"TIP_CENTER_GET_LOCAL_DATA_FAIL"}),
    on<wire::GetItemsDetailInfoResult>(&UICenterLocal::detailsTold),
    onDone<wire::WarehouseOprationResult>(&UICenterLocal::operated, &UICenterLocal::operationRefused),
    on<wire::ExpandWarehouseResult>(&UICenterLocal::expanded, &UICenterLocal::expansionRefused),
};

RefPtr<UICenterLocal> UICenterLocal::createLocal() {
    return make<UICenterLocal>();
}

void UICenterLocal::onEnter() {
    UIBasicLayer::onEnter();
    setUIType(UI_VIEW_TYPE::characterCentre);
    // The reply handlers are bound before openCenterLocal sends the first request.
    use(buttons, replies);
    openCenterLocal();
}

Widget* UICenterLocal::view() const {
    return getViewRoot(VIEW);
}

// WarehouseStock::of puts the hero's city first and sets the flag. Without the flag, place 0 is
// just another city, where nothing can be stored or taken.
bool UICenterLocal::isInChosenCity() const {
    return m_stock.hasCurrentCity && m_chosenCity == 0;
}

void UICenterLocal::openCenterLocal() {
    hintAtMore(openView(VIEW), CITY_LIST);
    request::getWarehouseItems(this);
}

// The chosen city stays chosen while it is listed.
void UICenterLocal::stockTold(const wire::GetWarehouseItemsResult& reply) {
    // The id must be read before the stock is replaced, because places can shift between replies.
    // If the chosen city was at place 2 and the new list has it at place 1, the search below finds
    // it there; if it is gone, the choice falls back to place 0.
    const int chosenId = m_stock.cities.empty() ? 0 : m_stock.cities[m_chosenCity].cityId;
    m_stock = WarehouseStock::of(reply);
    const auto chosen = std::ranges::find(m_stock.cities, chosenId, &CityItemData::cityId);
    flushCityButton();
    changeMinorButtonState(chosen == m_stock.cities.end() ? 0 : int(chosen - m_stock.cities.begin()));
    updateLocalCapacity();
}

void UICenterLocal::flushCityButton() {
    constexpr int CITIES_IN_SIGHT = 4;
    int place = 0;
    ui::fillList(
        view(), CITY_LIST, "button_city", m_stock.cities, [&](Widget* button, const CityItemData& city) {
            // The counter numbers the tabs in the order in which they are filled, and the tag is
            // the place that a tap hands to changeMinorButtonState. After the loop it equals the
            // number of cities, so button_more appears from the fifth city on.
            button->setName(cityButton(place));
            button->setTag(place++);
            ui::setText(button, "", tables().m_cities[city.cityId].name);
        });
    ui::show(view(), "button_more", place > CITIES_IN_SIGHT);
}

void UICenterLocal::changeMinorButtonState(int city) {
    m_chosenCity = city;
    TAB_CAPTIONS.choose(ui::find(view(), CITY_LIST), cityButton(city));
    updateCityGoods();
}

// In the hero's city the first cell stores more.
void UICenterLocal::updateCityGoods() {
    constexpr int COLUMNS = 8;
    // With no cities m_chosenCity is still 0, so the list must be checked before it is indexed.
    const auto entries =
        m_stock.cities.empty() ? std::vector<ItemData>() : m_stock.cities[m_chosenCity].items;
    // Shifts the entries by one cell where the storing cell is shown: three entries then make four
    // cells, and cell 1 shows entries[0].
    const int firstEntry = isInChosenCity() ? 1 : 0;
    // Captures the entries by value, so a cell can be filled without relying on this method's
    // locals or on a stock that has since been replaced.
    const auto fill = [=, this](Widget* cell, int index) {
        // The names repeat in each row: indexes 0 to 7 give 1 to 8, and index 8 gives 1 again.
        cell->setName("button_items_goods_bg_" + std::to_string(index % COLUMNS + 1));
        ui::show(cell, "image_add", index < firstEntry);
        ui::show(cell, "image_goods", index >= firstEntry);
        if (index < firstEntry) return ui::onTap(cell, "", [this] { m_deposit.askForGoods(); });
        const ItemData& entry = entries[index - firstEntry];
        ui::setThing(cell, {.icon = "image_goods", .frame = "", .count = "text_item_num"}, thingOf(entry));
        ui::onTap(cell, "", [this, entry] { openGoodInfo(entry); });
    };
    ui::fillTable(view(), "listview_warehouse", "button_items_goods_bg", firstEntry + int(entries.size()),
        fill, {.columns = COLUMNS, .gap = 3, .bar = "image_pulldown_item"});
    ui::setActive(view(), "button_takeall", isInChosenCity() && !entries.empty());
}

void UICenterLocal::updateLocalCapacity() {
    constexpr const char* LOAD = "label_total_custodian_num_0";
    ui::setText(view(), LOAD, ui::fraction(weightText(m_stock.used()), weightText(m_stock.capacity)));
    // Red starts only beyond the capacity; a load that exactly equals it stays black.
    ui::setColour(view(), LOAD, m_stock.used() > m_stock.capacity ? Colour{255, 0, 0} : Colour{0, 0, 0});
    ui::shrinkToWidth(view(), LOAD);
    ui::setText(view(), "label_total_custodian_num", ui::perDay(m_stock.getGoodsNeedFee()));
}

// The question that asks for silver, without its question.
void UICenterLocal::showHelpInfomation() {
    Widget* help = ui::openDialog(*this, "common/navrelUI_common_confirmcoin.csb");
    ui::hide(help, {"button_s_no", "button_s_yes"});
    ui::show(help, "button_bank_close");
    ui::onAnswer(help, "button_bank_close");
    ui::setPhrase(help, "label_repair", "TIP_CENTER_LOCAL_HELP_TITLE");
    ui::setParagraph(help, "label_repair_content",
        ui::fill(
            ui::phrase("TIP_CENTER_LOCAL_HELP_CONTENT"), {{"[freeCapacity]", weightText(m_stock.capacity)}}));
    ui::setPhrase(help, "label_cost", "TIP_CENTER_LOCAL_HELP_COST");
    ui::setMoney(help, "label_cost_num", m_stock.getGoodsNeedFee());
    ui::setIcon(help, "image_silver_1", ui::scenePath("login_ui/common/silver.png"));
    ui::placeBefore(help, "image_silver_1", "label_cost_num", 5);
}

// What lies in another city can only be thrown away.
void UICenterLocal::openGoodInfo(const ItemData& entry) {
    constexpr ui::ThingCell CELL = {.icon = "image_item",
        .frame = "image_item_bg",
        .name = "label_item_name",
        .count = "text_item_num",
        .lightName = true};
    if (m_stock.cities.empty()) return;
    Widget* card = openView(ENTRY_VIEW);
    ui::setThing(card, CELL, thingOf(entry));
    // Must follow setThing, which writes the full name into the same label; this replaces it with
    // the shortened one.
    ui::setText(card, CELL.name, changeItemName(getThingName(entry.itemType, entry.itemId)));
    ui::setText(card, "label_city", tables().m_cities[m_stock.cities[m_chosenCity].cityId].name);
    ui::onTap(card, CELL.frame, [this, entry] {
        request::getItemsDetailInfo(entry.itemId, int(entry.itemType), int(entry.itemType), this);
    });
    ui::onTap(card, "button_take", [this, entry] { askToTake(entry); });
    ui::onTap(card, "button_drop", [this, entry] { showDropItem(entry); });

    Widget *take = ui::find(card, "button_take"), *drop = ui::find(card, "button_drop");
    if (isInChosenCity() || !take || !drop) return;
    take->setVisible(false);
    // With the take button hidden, the drop button moves to the midpoint of the two: 100 and 300
    // give 200.
    drop->setX((take->position().x + drop->position().x) / 2);
}

void UICenterLocal::detailsTold(const wire::GetItemsDetailInfoResult& reply) {
    const auto kind = ThingKind(reply.itemType);
    // Kind item is opened as characterEquipment; other kinds pass unchanged.
    ui::openGoodInfo(
        *this, reply, kind == ThingKind::item ? ThingKind::characterEquipment : kind, reply.itemId);
}

void UICenterLocal::askToTake(const ItemData& entry) {
    closeView(ENTRY_VIEW);
    // The whole amount is taken, with no question of how many. The entry is named to the server by
    // its goodsId, not by the id of the item.
    UIInform::openConfirmYesOrNO(*this, {"TIP_CENTER_TAKE_ITEM_TITLE", "TIP_CENTER_TAKE_ITEM"},
        [this, id = entry.goodsId, amount = entry.amount] {
            request::fetchItemFromWarehouse(id, amount, this);
        });
}

void UICenterLocal::askToTakeAll() {
    UIInform::openConfirmYesOrNO(*this, {"TIP_CENTER_TAKEALL_ITEM_TITLE", "TIP_CENTER_TAKEALL_ITEM"},
        [this] { request::fetchAllFromWarehouse(this); });
}

void UICenterLocal::showDropItem(const ItemData& entry) {
    closeView(ENTRY_VIEW);
    // Here the count comes from the dialog, so part of an entry can be thrown away.
    askToDrop(*this, thingOf(entry),
        [this, id = entry.goodsId](int count) { request::deleteItemFromWarehouse(id, count, this); });
}

void UICenterLocal::operated(const wire::WarehouseOprationResult& reply) {
    ui::tellWhatLeftTheWarehouse(reply);
    // A count of 0 triggers no new fetch, and the panel stays as it is.
    if (reply.count != 0) request::getWarehouseItems(this);
}

void UICenterLocal::operationRefused(int code) {
    ui::tellWhyNothingLeftTheWarehouse(code);
}

void UICenterLocal::askToExpand() {
    const std::optional<int> fee = m_stock.expansionFee();
    // No fee means that there is no next size to offer, so the player gets a notice instead of the
    // question.
    if (!fee) return UIInform::openConfirmYes(*this, "TIP_CENTER_ITEM_BAG_EXPAND_MAX");
    ui::flushNConfirmView(*this, {"TIP_CENTER_LOCAL_EXPAND_TITLE", "TIP_CENTER_LOCAL_EXPAND_CONTENT", *fee},
        [this] { request::expandWarehouse(this); });
}

void UICenterLocal::expanded(const wire::ExpandWarehouseResult& reply) {
    audio().vplayButtonEffect(Sound::coins);
    UIInform::openViewAutoClose(*this, "TIP_CENTER_LOCAL_EXPAND_RESULT");
    // The goods are untouched, so only the load line needs redrawing. The next call of
    // expansionFee looks up its row by this new capacity.
    m_stock.capacity = reply.capacity;
    updateLocalCapacity();
}

void UICenterLocal::expansionRefused(int code) {
    constexpr int TOO_LITTLE_GOLD = 2;
    // Other codes pass without a message. The store is offered with the fee of the next size, or 0
    // if none is found.
    if (code != TOO_LITTLE_GOLD) return;
    ui::offerGoldStore(*this, m_stock.expansionFee().value_or(0));
}
