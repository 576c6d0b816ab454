/*
 * Shows the goods in the player's holds as rows and sends a chosen number of one stack to the
 * warehouse. Showing the window asks the server for the goods, the answer fills the table, a
 * tapped row asks how many, and that count goes out as a request. A successful deposit asks for
 * the goods again, so the rows come from an answer of the server and are not adjusted here. The
 * back button and a refused list share one way out, which closes the window and then runs the
 * caller's callback.
 */
#include "ui/screens/warehouse/deposit.h"

#include "net/requests/items.h"
#include "net/requests/warehouse.h"
#include "ui/common/looks/tab_colours.h"
#include "ui/common/storage/quantity_windows.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/replies.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "wire/items.h"
#include "wire/warehouse.h"

namespace {

constexpr _E_WINDOWS _UI_COMMON_PERSONAL_ITEM{187};

class UICommonPersonalItem : public IUIBase {
public:
    explicit UICommonPersonalItem(std::function<void()> left = nullptr) : left(std::move(left)) {}

private:
    static const ButtonTable<UICommonPersonalItem> buttons;
    static const ReplyTable<UICommonPersonalItem> replies;

    const std::function<void()> left;

    void OnShow() override {
        use(buttons, replies);
        ui::setPhrase(m_mainWidget, "label_title_create_sell_order", "TIP_CENTER_LOCAL_DEPOSIT_TITLE");
        ui::setPhrase(m_mainWidget, "label_title_select_item", "TIP_CENTER_LOCAL_DEPOSIT_SUBTITLE");
        showTheOneTab();
        askForGoods(wished(this));
    }

    void showTheOneTab() {
        constexpr const char *TABS = "listview_two_butter", *GOODS = "button_goods";
        ui::fillList(m_mainWidget, TABS, std::array{GOODS}, [](Widget* tab, const char* name) {
            tab->setName(name);
            ui::setPhrase(tab, "", "IDS_GOOD");
        });
        // Has to follow the filling, since it chooses the tab by the name that the filling has
        // just given it.
        TAB_CAPTIONS.choose(ui::find(m_mainWidget, TABS), GOODS);
    }

    void askForGoods(Asker asker) { request::getPersonalItems(int(ThingKind::goods), false, asker); }

    // Empty holds are no refusal: the window stays open with panel_no over a table without rows.
    void goodsTold(const wire::GetPersonalItemResult& holds) {
        std::vector<ThingAmount> stacks;
        for (const wire::HatchItemsDefine& goods : wire::list(holds.goods, holds.n_goods))
            stacks.push_back({ThingKind::goods, goods.goodsId, goods.amount});
        ui::show(m_mainWidget, "panel_no", stacks.empty());
        ui::fillTable(m_mainWidget, "listview_item", "panel_itemdetails", stacks,
            [this](Widget* row, const ThingAmount& stack) { showStack(row, stack); }, {.gap = 6});
    }

    void showStack(Widget* row, const ThingAmount& stack) {
        ui::setThing(row,
            {.icon = "image_goods", .frame = "button_good_bg", .name = "label_goods_name", .lightName = true},
            {stack.kind, stack.id});
        ui::setCount(row, "label_goods_num", stack.amount);
        // The tap belongs to the whole row, so the button inside it is made untouchable.
        ui::setTouchable(row, "button_good_bg", false);
        // The stack is captured by value, because the vector it comes from is local to goodsTold()
        // and gone by the time of a tap.
        ui::onTap(row, "", [this, stack] {
            ui::askHowManyToStore(stack, whileOpen([this, id = stack.id](int count) {
                request::saveItemsToWarehouse(id, int(ThingKind::goods), count, this);
            }));
        });
    }

    void stored() {
        UIManager::ShowTips("TIP_CENTER_LOCAL_DEPOSIT_SUCCESS");
        askForGoods(this);
    }

    // `left` is a member that is read after CloseMe(), so the window object has to outlive that
    // call. It may be null, as it is by default.
    void leave() {
        CloseMe();
        if (left) left();
    }
};

const ButtonTable<UICommonPersonalItem> UICommonPersonalItem::buttons = {
    {"button_last_widget", &UICommonPersonalItem::leave},
};

// A refused list goes through leave(), so the caller's callback runs then too. A refused deposit
// only names a phrase, and the rows stay as they were.
const ReplyTable<UICommonPersonalItem> UICommonPersonalItem::replies = {
    on<wire::GetPersonalItemResult>(&UICommonPersonalItem::goodsTold, &UICommonPersonalItem::leave),
    onDone<wire::SaveItemsToWarehouseResult>(&UICommonPersonalItem::stored, "TIP_CENTER_LOCAL_DEPOSIT_FAIL"),
};

const Window<UICommonPersonalItem> window(_UI_COMMON_PERSONAL_ITEM);

}  // namespace

void warehouse::openDeposit(std::function<void()> left) {
    UIManager::OpenUI(_UI_COMMON_PERSONAL_ITEM, make<UICommonPersonalItem>(std::move(left)));
}
