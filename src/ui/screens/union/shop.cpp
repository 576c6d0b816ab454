// A union's shop, three offers to a line, and the drop-down that filters them by title.
#include "net/requests/union.h"
#include "ui/common/details/drawing.h"
#include "ui/common/details/item.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/replies.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/union/purchase.h"
#include "ui/screens/union/windows.h"
#include "wire/union.h"

using unions::UnionItem;

// Shows the shop of one union and sends its purchases. m_offers holds the whole list as last told,
// less what was bought since; m_filter only narrows what showOffers draws, so a new filter needs
// no request. A tap on a price goes through offer, the quantity window and buy, which looks the
// row up again by its id.
class UIUnionShop : public IUIBase {
public:
    explicit UIUnionShop(TITLE_TYPE kind = TITLE_TYPE::battle) : m_unionKind(kind) {}

private:
    static constexpr int SLOTS_A_LINE = 3;
    static constexpr const char *DROP_DOWN = "image_expand_bg", *FILTER_LABEL = "image_input_bg/label_city";
    static const ButtonTable<UIUnionShop> buttons;
    static const ReplyTable<UIUnionShop> replies;

    const TITLE_TYPE m_unionKind;
    std::vector<UnionItem> m_offers;
    int m_filter = unions::ALL_ROWS;

    void OnShow() override {
        use(buttons, replies);
        ui::setPhrase(m_mainWidget, "label_title", unions::rowOf(m_unionKind).union_shop_dec);
        ui::setPhrase(m_mainWidget, "label_title_v", unions::rowOf(m_unionKind).union_shop_name);
        ui::setPhrase(m_mainWidget, "label_title_not", "IDS_TITLE_NO_BUY_GOODS");
        SetCallbackForWidget(ui::find(m_mainWidget, "image_input_bg"));
        // Sets the caption and closes the drop-down, but also draws the still empty list, which
        // shows the words for having no goods; so they are hidden after this call.
        filterBy(unions::ALL_ROWS);
        ui::hide(m_mainWidget, "label_title_not");  // nobody knows yet
        request::SendGetUnionShopList(unions::typeOf(m_unionKind), wished(this));
    }

    // The chosen filter is kept when a new list arrives.
    void offersTold(const wire::GetUnionShopListResult& list) {
        m_offers = unions::offersIn(list);
        showOffers();
    }

    // The two special filters must be tested before titleName, as -1 and 0 are not title ids.
    static std::string captionOf(int filter) {
        if (filter == unions::ALL_ROWS) return ui::phrase("IDS_PERSONAL_TITLE_SHOW_ALL");
        if (filter == unions::WITHIN_REACH) return ui::phrase("IDS_UNION_SHOP_CAN_BUY");
        return unions::titleName(filter);
    }

    void toggleDropDown() {
        Widget* panel = ui::find(m_mainWidget, DROP_DOWN);
        if (!panel) return;
        panel->setVisible(!panel->visible());
        // Filled at each opening, so that the mark follows the current filter.
        if (panel->visible()) SetChooseListView(panel);
    }

    void SetChooseListView(Widget* panel) {
        std::vector<int> filters = unions::GetAllTitleByType(m_unionKind);
        filters.insert(filters.begin(), {unions::ALL_ROWS, unions::WITHIN_REACH});
        ui::setText(panel, "label_city", captionOf(m_filter));
        ui::fillList(panel, "listview_content", filters, [this](Widget* entry, int filter) {
            // The tag carries the filter to the panel_city_1 handler, which passes it to filterBy.
            entry->setTag(filter);
            ui::setText(entry, "label_city", captionOf(filter));
            ui::show(entry, "image_press", filter == m_filter);
            SetCallbackForWidget(entry);
        });
    }

    void filterBy(int filter) {
        m_filter = filter;
        ui::setText(m_mainWidget, FILTER_LABEL, captionOf(filter));
        ui::hide(m_mainWidget, DROP_DOWN);
        showOffers();
    }

    void showOffers() {
        std::vector<UnionItem> rows = unions::ArrangeDataItemsByTitleId(m_offers, m_unionKind, m_filter);
        // Rounds up: 7 rows give (7 + 2) / 3 = 3 lines.
        const int lines = (int(rows.size()) + SLOTS_A_LINE - 1) / SLOTS_A_LINE;
        // rows is moved into showLine below, so its size and emptiness must be read before that.
        ui::show(m_mainWidget, "label_title_not", rows.empty());
        const auto showLine = [this, rows = std::move(rows)](Widget* line, int number) {
            for (int column = 0; column < SLOTS_A_LINE; ++column) {
                Widget* slot = ui::find(line, "image_blackmarket_sale_" + std::to_string(column));
                const size_t index = number * SLOTS_A_LINE + column;
                index < rows.size() ? RefreshItemWithUnionItem(rows[index], slot) : ui::hide(slot, "");
            }
        };
        ui::fillTable(
            m_mainWidget, "listView_7", "panel_item", lines, showLine, {.gap = 8, .page = {m_filter}});
    }

    void RefreshItemWithUnionItem(const UnionItem& row, Widget* slot) {
        ui::setIcon(slot, "image_sale_item", getItemIconPath(row.itemId));
        ui::setText(slot, "label_item_name", getItemName(row.itemId));
        ui::shrinkToWidth(slot, "label_item_name");
        ui::setCount(slot, "label_amount", 1);
        // Each tap handler holds its own copy of the row, since m_offers may be replaced while the
        // slot is on screen.
        for (const char* part : {"image_sale_item", "Button_1"})
            ui::onTap(slot, part, [this, row] { explain(row); });

        ui::show(slot, "label_limited", unions::isLimited(row));
        ui::setPhrase(slot, "label_limited", unions::isSoldOut(row) ? "IDS_BUY_SOLD_OUT" : "IDS_TITLE_LIMIT",
            {{"[number]", unions::remainingOf(row)}});

        const std::optional<unions::Price> price = unions::priceOf(row);
        ui::show(slot, {"image_n", "label_n_num"}, price.has_value());
        if (price) {
            ui::setIcon(slot, "image_n", price->icon);
            ui::setNumber(slot, "label_n_num", price->amount);
            ui::shrinkToWidth(slot, "label_n_num");
        }
        // The tap is bound whatever the brightness, so that offer can say why a row can't be
        // bought.
        ui::setBright(slot, "button_buy_price", row.unlocked && !unions::isSoldOut(row));
        ui::onTap(slot, "button_buy_price", [this, row] { offer(row); });
    }

    void explain(const UnionItem& row) {
        row.itemType == ThingKind::item ? ui::flushItemsDetail(*this, row.itemId)
                                        : ui::flushDrawingDetail(*this, row.itemId);
    }

    // The refusals are ordered: sold out, then the missing title, then the money. mostToBuy is
    // also 0 for a sold-out row, so testing it first would give the tip about money instead.
    void offer(const UnionItem& row) {
        if (unions::isSoldOut(row)) return UIManager::ShowTips("IDS_BUY_OVER_NUMBER");
        if (!row.unlocked) {
            return UIManager::ShowTips(ui::fill(
                ui::phrase("IDS_BUY_NO_TITLE"), {{"[title_name]", unions::titleName(row.needTitleid)}}));
        }
        if (unions::mostToBuy(row) == 0) return UIManager::ShowTips("TIP_SAILOR_COIN_NOT");
        // Only the id is kept for the answer: the list may be replaced while the player chooses.
        unions::askHowMany(row, whileOpen([this, id = row.id](int count) { buy(id, count); }));
    }

    // The limit falls before the server answers.
    void buy(int id, int count) {
        // The row may have gone or sold out since the quantity window opened; then nothing is
        // sent.
        const auto row = std::ranges::find(m_offers, id, &UnionItem::id);
        if (row == m_offers.end() || unions::isSoldOut(*row)) return;
        // With itemAmount 10, 4 bought and a count of 3, itemAmount becomes 7 and 3 are left.
        // std::max keeps the result from falling below 0; purchasedAmount is not touched.
        if (unions::isLimited(*row)) row->itemAmount = std::max(row->itemAmount, count) - count;
        showOffers();
        request::SendBuyFromUnionShop(id, unions::typeOf(m_unionKind), count, this);
    }

    // buy has already lowered the limit and redrawn the offers, so only the tip is left to do.
    void bought() { UIManager::ShowTips("IDS_PURCHASE_SUC"); }

    // Any failure code fetches the list again, so the server's numbers replace the limit that buy
    // lowered in advance.
    void notBought(int code) {
        constexpr int LIMIT_REACHED = 2;
        if (code == LIMIT_REACHED) UIManager::ShowTips("IDS_BUY_OVER_NUMBER");
        request::SendGetUnionShopList(unions::typeOf(m_unionKind), withoutLoading(this));
    }
};

const ButtonTable<UIUnionShop> UIUnionShop::buttons = {
    {"image_input_bg", &UIUnionShop::toggleDropDown},
    {"button_down", &UIUnionShop::toggleDropDown},
    {"button_dropdown", &UIUnionShop::toggleDropDown},
    {"panel_city_1", [](UIUnionShop& shop, Widget& entry) { shop.filterBy(entry.tag()); }},
};

const ReplyTable<UIUnionShop> UIUnionShop::replies = {
    on<wire::GetUnionShopListResult>(&UIUnionShop::offersTold),
    on<wire::BuyFromUnionShopResult>(&UIUnionShop::bought, &UIUnionShop::notBought),
};

static const Window<UIUnionShop> shopWindow(_UI_UNION_SHIP);

void unions::openShop(TITLE_TYPE kind) {
    UIManager::OpenUI(_UI_UNION_SHIP, make<UIUnionShop>(kind));
}
