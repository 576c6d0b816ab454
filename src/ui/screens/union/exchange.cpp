// Where a union buys things back for sailor coins: a grid of what it takes, and the sale of the chosen thing.
#include "net/requests/items.h"
#include "net/requests/union.h"
#include "ui/framework/numbers.h"
#include "ui/framework/replies.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/union/rules.h"
#include "ui/screens/union/windows.h"
#include "wire/items.h"
#include "wire/union.h"

using unions::UnionItem;

// Works in two rounds of requests. OnShow asks for the list of goods, and listTold keeps it and
// asks how many of them the player holds, with one query for each kind. When the last query is
// settled, openAllItem builds the grid and selects a thing, from which m_sale is made. The buttons
// and the slider change m_sale, and sell sends it. A completed sale goes back to the counting
// round and keeps the list.
class UnionBuyBackWindow : public IUIBase {
protected:
    explicit UnionBuyBackWindow(TITLE_TYPE kind) : m_unionKind(kind) {}

private:
    static constexpr int CELLS_A_ROW = 5;
    static constexpr const char *GRID = "ListView_3", *SLIDER = "slider_goods_num";
    static const ButtonTable<UnionBuyBackWindow> buttons;
    static const ReplyTable<UnionBuyBackWindow> replies;

    // Picks the list to ask for, the standing that titles are compared with, and the type sent
    // with a sale.
    const TITLE_TYPE m_unionKind;
    std::optional<unions::BuyBack> m_list;  // until it has come, nothing can be sold
    // Count queries still unsettled; the grid is built when this falls to zero.
    size_t m_awaitedCounts = 0;
    std::vector<UnionItem> m_items;
    // An index into m_items, so openAllItem must work it out anew whenever it replaces the rows.
    size_t m_selected = 0;
    // Holds its own item, not a place in m_items, and so still names the chosen thing after the
    // rows have been replaced.
    unions::Sale m_sale;

    Widget* detail() const { return ui::find(m_mainWidget, "Panel_44"); }

    void OnShow() override {
        use(buttons, replies);
        if (auto* slider = ui::find<Slider>(detail(), SLIDER))
            slider->onChange([this](Slider& moved) { SliderChange(moved.percent()); });
        // The controls stay hidden until openAllItem knows that there is something to choose.
        showControls(false);
        request::SendGetUnionBuyBackList(unions::typeOf(m_unionKind), wished(this));
    }

    void listTold(const wire::GetUnionBuyBackListResult& list) {
        m_list.emplace(list, unions::standingIn(m_unionKind).topHadTitle);
        SendItem();
    }

    // The number of awaited answers is set before the first query goes out. With things of three
    // kinds, the third settled query opens the grid. With none there would be no answer to wait
    // for, so the grid is opened directly and shows its empty state.
    void SendItem() {
        constexpr int IN_THE_BAG = 1;
        const auto idsByKind = m_list->idsByKind();
        m_awaitedCounts = idsByKind.size();
        for (const auto& [kind, ids] : idsByKind) request::queryItem(int(kind), ids, IN_THE_BAG, 0, this);
        if (idsByKind.empty()) openAllItem();
    }

    // The kind is read from the request, which is why this handler takes the question along with
    // the answer.
    void counted(const wire::QueryItemResult& stock, const wire::QueryItem& asked) {
        m_list->count(ThingKind(asked.item_type), itemCounts(stock));
        countSettled();
    }

    // The goods show with the last answer, and without those of a kind that could not be counted.
    void countSettled() {
        // Reached from counted and also as the second handler for the query in the reply table, so
        // a query that fails still lowers the number and cannot hold the grid back.
        if (--m_awaitedCounts == 0) openAllItem();
    }

    // The counts are asked for again instead of being reduced here, so the grid shows what the
    // server reports after the sale.
    void sold() {
        UIManager::ShowTips("IDS_SALE_SUCCESSFUL");
        SendItem();
    }

    void showControls(bool visible) {
        ui::show(detail(),
            {"image_ship", "label_ship_num", "image_sailor_1", "Text_require", "Text_require_0",
                "Text_require_name", "button_minus", "button_plus", SLIDER, "image_sailor_2",
                "label_silver_num_2"},
            visible);
        ui::setBright(detail(), "button_sell", visible);
    }

    void openAllItem() {
        m_items = m_list->rows();
        // What has been sold stays chosen, also when none of it is left: a second tap is to sell nothing
        // else.
        const auto chosen = std::ranges::find_if(m_items, [this](const UnionItem& item) {
            return item.itemType == m_sale.item.itemType && item.itemId == m_sale.item.itemId;
        });
        m_selected = chosen == m_items.end() ? 0 : size_t(chosen - m_items.begin());
        // Rounds up to whole rows: 11 things give (11 + 4) / 5 = 3 rows, and none give 0. The rows
        // and the selection must be in place by now, because showRow reads both.
        const int rows = (int(m_items.size()) + CELLS_A_ROW - 1) / CELLS_A_ROW;
        ui::fillTable(
            m_mainWidget, GRID, "Panel_1", rows, [this](Widget* row, int number) { showRow(row, number); });
        ui::show(m_mainWidget, "label_title_not", m_items.empty());
        // This has to come before select, which sets the sell button's brightness again by the
        // number that can be sold.
        showControls(!m_items.empty());
        if (!m_items.empty()) return select(m_items[m_selected]);
        // With no rows left, the sale must not go on naming a thing from the earlier ones.
        m_sale = {};
        ui::setText(detail(), "label_ship_name", "N/A");
    }

    // Rows count from 0 and the cell widgets from 1: row 2, column 1 is index 11 and lies in
    // image_item_bg_2. Cells past the last thing are hidden.
    void showRow(Widget* row, int number) {
        for (int column = 0; column < CELLS_A_ROW; ++column) {
            Widget* cell = ui::find(row, "image_item_bg_" + std::to_string(column + 1));
            const size_t index = number * CELLS_A_ROW + column;
            index < m_items.size() ? showCell(cell, index) : ui::hide(cell, "");
        }
    }

    // A thing the player has none of is grey and without a number, yet it can be tapped to see its
    // price and the title it needs. The tap keeps the index rather than the item, since m_items
    // may be replaced.
    void showCell(Widget* cell, size_t index) {
        const UnionItem& item = m_items[index];
        const bool isHeld = item.itemAcount > 0;
        ui::setIcon(cell, "image_ship", getItemNameAndPath(item.itemType, item.itemId).path);
        ui::setLook(cell, "image_ship", isHeld ? Look::normal : Look::grey);
        ui::setTextSizeAndOutline(cell, "text_item_num", item.itemAcount);
        ui::show(cell, "text_item_num", isHeld);
        ui::show(cell, "image_btn_on", index == m_selected);
        ui::onTap(cell, "", [this, index] { changeSlectButton(index); });
    }

    // A tap on the thing already chosen does nothing, so the number set for its sale is kept.
    // m_selected changes before the refresh because showCell reads it to place the highlight.
    void changeSlectButton(size_t index) {
        if (index == m_selected || index >= m_items.size()) return;
        m_selected = index;
        ui::refreshTable(m_mainWidget, GRID);
        select(m_items[index]);
    }

    // Starts a new sale, which discards the number chosen for the previous one, and then brings
    // the slider and price in line with it.
    void select(const UnionItem& item) {
        m_sale = unions::Sale(item);
        const NameAndPath thing = getItemNameAndPath(item.itemType, item.itemId);
        ui::setIcon(detail(), "image_ship", thing.path);
        ui::setText(detail(), "label_ship_name", thing.name);
        ui::setText(detail(), "Text_require_name", unions::titleName(item.needTitleid));
        ui::setNumber(detail(), "label_sailor_num", item.sailorCoin);
        ui::setBright(detail(), "button_sell", m_sale.count > 0);
        ui::setPercent(detail(), SLIDER, m_sale.percent());
        flushItemPrice();
    }

    // Keeps the number between 1 and what is held. With 5 held, a plus at 5 gives a tip, while a
    // minus at 1 is ignored silently.
    void SailorButtonEvent(int step) {
        if (step > 0 && m_sale.count >= m_sale.item.itemAcount) return UIManager::ShowTips("IDS_NO_MORE");
        if (step < 0 && m_sale.count <= 1) return;
        m_sale.count += step;
        ui::setPercent(detail(), SLIDER, m_sale.percent());
        flushItemPrice();
    }

    // Unlike the plus and minus buttons, this does not write the slider back, as the player has
    // just moved it.
    void SliderChange(int percent) {
        m_sale.setPercent(percent);
        flushItemPrice();
    }

    void flushItemPrice() {
        ui::setFraction(detail(), "label_ship_num", m_sale.count, m_sale.item.itemAcount);
        ui::setNumber(detail(), "label_silver_num_2", m_sale.total());
        ButtonPlusStatus();
    }

    void ButtonPlusStatus() { ui::setBright(detail(), "button_plus", m_sale.count < m_sale.item.itemAcount); }

    // Before the list has come a tap does nothing. When there is nothing to send, the tip gives
    // the reason: a thing that needs title 3 is locked for a player whose highest is 2, and with
    // title 3 reached the tip says that there are no more.
    void sell() {
        if (!m_list) return;
        const UnionItem& item = m_sale.item;
        if (item.itemId != 0 && m_sale.count > 0) {
            return request::SendUnionBuyBack(
                item.itemId, m_sale.count, int(item.itemType), unions::typeOf(m_unionKind), this);
        }
        const bool isLocked = item.needTitleid > unions::standingIn(m_unionKind).topHadTitle;
        UIManager::ShowTips(isLocked ? "IDS_NO_TITLE" : "IDS_NO_MORE");
    }
};

const ButtonTable<UnionBuyBackWindow> UnionBuyBackWindow::buttons = {
    {"button_plus", [](UnionBuyBackWindow& window) { window.SailorButtonEvent(1); }},
    {"button_minus", [](UnionBuyBackWindow& window) { window.SailorButtonEvent(-1); }},
    {"button_sell", &UnionBuyBackWindow::sell},
};

// A count query has two handlers, one for its answer and one for its failure, and both end in
// countSettled.
const ReplyTable<UnionBuyBackWindow> UnionBuyBackWindow::replies = {
    on<wire::GetUnionBuyBackListResult>(&UnionBuyBackWindow::listTold),
    on<wire::QueryItemResult>(&UnionBuyBackWindow::counted, &UnionBuyBackWindow::countSettled),
    onDone<wire::UnionBuyBackResult>(&UnionBuyBackWindow::sold),
};

// The kind is fixed by the type, because the two exchanges have window ids of their own and are
// opened by id alone, without an argument.
struct UIUnionExchange : UnionBuyBackWindow {
    UIUnionExchange() : UnionBuyBackWindow(TITLE_TYPE::trade) {}
};

struct UIUnionBattleExchange : UnionBuyBackWindow {
    UIUnionBattleExchange() : UnionBuyBackWindow(TITLE_TYPE::battle) {}
};

static const Window<UIUnionExchange> tradeExchangeWindow(_UI_UNION_EXCHANGE);
static const Window<UIUnionBattleExchange> battleExchangeWindow(_UI_UNION_BATTLE_EXCHANGE);
