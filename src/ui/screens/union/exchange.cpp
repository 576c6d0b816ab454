// Where a union buys things back for sailor coins: a grid of what it takes, and the sale of the chosen thing.
// UnionData gathers the list and what the player holds of it.
#include "net/requests/senders.h"
#include "ui/framework/numbers.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/union/rules.h"

class UnionBuyBackWindow : public IUIBase {
protected:
    UnionBuyBackWindow(TITLE_TYPE kind, ENUM_TYPE itemsEvent, ENUM_TYPE closeEvent)
        : m_unionKind(kind), m_itemsEvent(itemsEvent), m_closeEvent(closeEvent) {}

private:
    static constexpr int CELLS_A_ROW = 5;
    static constexpr const char *GRID = "ListView_3", *SLIDER = "slider_goods_num";
    static const ButtonTable<UnionBuyBackWindow> buttons;

    const TITLE_TYPE m_unionKind;
    const ENUM_TYPE m_itemsEvent, m_closeEvent;
    std::vector<UnionItem> m_items;
    size_t m_selected = 0;
    unions::Sale m_sale;

    Widget* detail() const { return ui::find(m_mainWidget, "Panel_44"); }

    void OnShow() override {
        use(buttons);
        NREventManager::RegEvent0(
            m_itemsEvent, [this] { openAllItem(); }, this);
        NREventManager::RegEvent0(
            m_closeEvent, [this] { closeMySelf(); }, this);
        if (auto* slider = ui::find<Slider>(detail(), SLIDER))
            slider->onChange([this](Slider& moved) { SliderChange(moved.percent()); });
        showControls(false);
        NRMsgFunc1::SendGetUnionBuyBackList(unions::typeOf(m_unionKind));
    }

    void closeMySelf() { CloseMe(); }

    void showControls(bool visible) {
        ui::show(detail(),
            {"image_ship", "label_ship_num", "image_sailor_1", "Text_require", "Text_require_0",
                "Text_require_name", "button_minus", "button_plus", SLIDER, "image_sailor_2",
                "label_silver_num_2"},
            visible);
        ui::setBright(detail(), "button_sell", visible);
    }

    void openAllItem() {
        m_items = UnionData::getInstance().allItems;
        m_selected = 0;
        const int rows = (int(m_items.size()) + CELLS_A_ROW - 1) / CELLS_A_ROW;
        ui::fillTable(
            m_mainWidget, GRID, "Panel_1", rows, [this](Widget* row, int number) { showRow(row, number); });
        ui::show(m_mainWidget, "label_title_not", m_items.empty());
        showControls(!m_items.empty());
        if (!m_items.empty()) return select(m_items.front());
        m_sale = {};
        ui::setText(detail(), "label_ship_name", "N/A");
    }

    void showRow(Widget* row, int number) {
        for (int column = 0; column < CELLS_A_ROW; ++column) {
            Widget* cell = ui::find(row, "image_item_bg_" + std::to_string(column + 1));
            const size_t index = number * CELLS_A_ROW + column;
            index < m_items.size() ? showCell(cell, index) : ui::hide(cell, "");
        }
    }

    void showCell(Widget* cell, size_t index) {
        const UnionItem& item = m_items[index];
        const bool isHeld = item.isCanSale || item.itemAcount > 0;
        ui::setIcon(cell, "image_ship", getItemNameAndPath(item.itemType, item.itemId).path);
        ui::setLook(cell, "image_ship", isHeld ? Look::normal : Look::grey);
        ui::setTextSizeAndOutline(cell, "text_item_num", item.itemAcount);
        ui::show(cell, "text_item_num", isHeld);
        ui::show(cell, "image_btn_on", index == m_selected);
        ui::onTap(cell, "", [this, index] { changeSlectButton(index); });
    }

    void changeSlectButton(size_t index) {
        if (index == m_selected || index >= m_items.size()) return;
        m_selected = index;
        ui::refreshTable(m_mainWidget, GRID);
        select(m_items[index]);
    }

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

    void SailorButtonEvent(int step) {
        if (step > 0 && m_sale.count >= m_sale.item.itemAcount) return UIManager::ShowTips("IDS_NO_MORE");
        if (step < 0 && m_sale.count <= 1) return;
        m_sale.count += step;
        ui::setPercent(detail(), SLIDER, m_sale.percent());
        flushItemPrice();
    }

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

    void sell() {
        const UnionItem& item = m_sale.item;
        if (item.itemId != 0 && m_sale.count > 0) {
            return NRMsgFunc1::SendUnionBuyBack(
                item.itemId, m_sale.count, int(item.itemType), unions::typeOf(m_unionKind));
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

struct UIUnionExchange : UnionBuyBackWindow {
    UIUnionExchange()
        : UnionBuyBackWindow(TITLE_TYPE::trade, EVT_UNION_EXCHANGE_ITEMS, EVT_UNION_EXCHANGE_CLOSE) {}
};

struct UIUnionBattleExchange : UnionBuyBackWindow {
    UIUnionBattleExchange()
        : UnionBuyBackWindow(
              TITLE_TYPE::battle, EVT_UNION_BATTLE_EXCHANGE_ITEMS, EVT_UNION_BATTLE_EXCHANGE_CLOSE) {}
};

static const Window<UIUnionExchange> tradeExchangeWindow(_UI_UNION_EXCHANGE);
static const Window<UIUnionBattleExchange> battleExchangeWindow(_UI_UNION_BATTLE_EXCHANGE);
