// What the player carries and could store in the city's warehouse, by the categories that the model names.
// The parameter is the keys of the title and the subtitle.
#include "data/models/personal_items.h"
#include "data/static/localization.h"
#include "net/requests/senders.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/parameters.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/character/page_tools.h"

namespace {

// The kind is used as an index into KEYS, so the order of the keys must follow the values of
// ThingKind. A kind beyond the last key gets an empty caption; the cast to size_t makes a negative
// value huge, so it fails the same check.
std::string categoryName(ThingKind kind) {
    constexpr const char* KEYS[] = {
        "IDS_GOOD", "IDS_SHIP", "IDS_SHIP_PARTS", "IDS_MISC", "IDS_HUMAN_EQUIPMENTS", "IDS_BLUEPRINTS"};
    return size_t(kind) < std::size(KEYS) ? Localization::GetLocalDesc(KEYS[int(kind)]) : "";
}

// Kind 2 gives "button_goods_2". InitLeftButton names the tabs with it and UpdateItemList finds
// the chosen tab by it, so both must go through this function.
std::string categoryButton(ThingKind kind) {
    return "button_goods_" + std::to_string(int(kind));
}

}  // namespace

class UICommonPersonalItem : public IUIBase {
    static const ButtonTable<UICommonPersonalItem> buttons;
    static const EventTable<UICommonPersonalItem> events;

    ui::Parameters m_titles{""};
    ThingKind m_eCurType = ThingKind::goods;

    void OnParam(const std::string& parameter) override { m_titles = ui::Parameters(parameter); }

    void OnShow() override {
        // Both keys are read below. With fewer the window closes before its buttons and events are
        // bound.
        if (m_titles.size() < 2) return CloseNow();
        use(buttons, events);
        ui::setDesc(m_mainWidget, "label_title_create_sell_order", m_titles.text(0));
        ui::setDesc(m_mainWidget, "label_title_select_item", m_titles.text(1));
        InitLeftButton();
    }

    // The tag carries the kind to the tap handler, which casts it back. The first kind in the
    // model's list is opened at once; with no kinds there are no tabs, and the item list is left
    // unfilled.
    void InitLeftButton() {
        const std::vector<ThingKind>& kinds = PersonalItemData::getInstance().itemTypes;
        ui::fillList(m_mainWidget, SIDE_LIST, kinds, [](Widget* button, ThingKind kind) {
            button->setName(categoryButton(kind));
            button->setTag(int(kind));
            ui::setText(button, "", categoryName(kind));
        });
        if (!kinds.empty()) UpdateItemList(kinds.front());
    }

    void UpdateItemList(ThingKind kind) {
        // Kept so that UpdateItem can draw the same category again after goods have been stored.
        m_eCurType = kind;
        SIDE_TABS.choose(ui::find(m_mainWidget, SIDE_LIST), categoryButton(kind));
        const auto& byKind = PersonalItemData::getInstance().itemsByType;
        // A kind that the model has no entry for counts as an empty list, which brings up
        // panel_no, instead of failing in at().
        const std::vector<ItemData> stacks =
            byKind.contains(kind) ? byKind.at(kind) : std::vector<ItemData>();
        ui::show(m_mainWidget, "panel_no", stacks.empty());
        // bind_front fixes the category, so fillTable supplies just the row and the stack.
        ui::fillTable(m_mainWidget, "listview_item", "panel_itemdetails", stacks,
            std::bind_front(showStack, kind), {.gap = 6});
    }

    void UpdateItem() { UpdateItemList(m_eCurType); }

    static void showStack(ThingKind category, Widget* row, const ItemData& stack) {
        ui::setThing(row,
            {.icon = "image_goods", .frame = "button_good_bg", .name = "label_goods_name", .lightName = true},
            {stack.itemType, stack.itemId});
        ui::setCount(row, "label_goods_num", stack.amount);
        ui::setTouchable(row, "button_good_bg", false);
        // The stack is captured by value because the tap comes long after this call. The slider
        // window reads its parameters by position: item id, kind, amount, stack id.
        ui::onTap(row, "", [=] {
            UIManager::PushUI(
                _UI_COMMON_ITEM_SLIDER, ui::parameters(stack.itemId, category, stack.amount, stack.goodsId));
        });
    }

    // The answer opens the warehouse again.
    void leave() {
        NRMsgFunc1::SendGetWarehouseItems();
        CloseMe();
    }
};

const ButtonTable<UICommonPersonalItem> UICommonPersonalItem::buttons = {
    {"button_last_widget", &UICommonPersonalItem::leave},
    {"button_goods",
        [](UICommonPersonalItem& window, Widget& tab) { window.UpdateItemList(ThingKind(tab.tag())); }},
};

const EventTable<UICommonPersonalItem> UICommonPersonalItem::events = {
    {EVT_ITEMS_SAVED_TO_WAREHOUSE, &UICommonPersonalItem::UpdateItem},
};

static const Window<UICommonPersonalItem> window(_UI_COMMON_PERSONAL_ITEM);
