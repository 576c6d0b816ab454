/*
 * Shows one stored thing, offers an expansion for a fee, or explains the free capacity and the
 * daily fee. Decisions go back to the caller through the callbacks it passed in, and no request is
 * sent from here. The common base closes the dialog on a touched button and only then runs that
 * button's method, so those methods close nothing themselves. The functions at the end are the way
 * in: each makes a window object with its values and opens it under its number.
 */
#include "ui/screens/warehouse/dialogs.h"

#include "data/legacy/shop_data.h"
#include "ui/common/storage/quantity_windows.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"

namespace {

constexpr _E_WINDOWS _UI_WAREHOUSE_ITEM{184};
constexpr _E_WINDOWS _UI_WAREHOUSE_EXPAND{189};
constexpr _E_WINDOWS _UI_WAREHOUSE_HELP{190};

class WarehouseDialog : public IUIBase {
protected:
    void showFee(int fee) {
        // The amount goes first, because the coin is placed relative to the label that the amount
        // has just changed.
        ui::setMoney(m_mainWidget, "label_cost_num", fee);
        ui::placeBefore(m_mainWidget, "image_silver_1", "label_cost_num", 10);
    }

private:
    // Closing comes first, so that what a button opens, such as the quantity window of drop(),
    // comes after this dialog was told to close. The button's method still reads members, so the
    // object has to outlive CloseMe(). A button without a table entry just closes.
    void OnMenuCallback(Widget& touched) override {
        CloseMe();
        pressButton(touched);
    }
};

class UIWarehouseItem : public WarehouseDialog {
public:
    explicit UIWarehouseItem(const warehouse::StoredThing& thing = {}) : thing(thing) {}

private:
    static const ButtonTable<UIWarehouseItem> buttons;

    // A copy with its callbacks, since the caller's StoredThing may be a local that is gone before
    // a button is touched.
    const warehouse::StoredThing thing;

    void OnShow() override {
        constexpr ui::ThingCell CELL = {.icon = "image_item",
            .frame = "image_item_bg",
            .name = "label_item_name",
            .count = "text_item_num",
            .lightName = true};
        use(buttons);
        ui::setText(m_mainWidget, "label_city", tables().m_cities[thing.cityId].name);
        ui::setThing(m_mainWidget, CELL, {thing.stack.itemType, thing.stack.itemId, thing.stack.amount});
        // The callback alone tells whether the thing can be taken: a null `take` means that it
        // cannot.
        if (!thing.take) offerOnlyToDrop();
    }

    // The one button left moves to the middle: in a parent 400 wide its x becomes 200.
    void offerOnlyToDrop() {
        ui::hide(m_mainWidget, "button_take");
        if (Widget* drop = ui::find(m_mainWidget, "button_drop"))
            drop->setX(drop->parent()->size().width / 2);
    }

    void drop() {
        const ItemData& stack = thing.stack;
        ui::askHowManyToDrop({stack.itemType, stack.itemId, stack.amount}, thing.drop);
    }

    // Not tested for null here, because the button is hidden in that case. Calling an empty
    // std::function would throw.
    void take() { thing.take(); }
};

const ButtonTable<UIWarehouseItem> UIWarehouseItem::buttons = {
    {"button_drop", &UIWarehouseItem::drop},
    {"button_take", &UIWarehouseItem::take},
};

class UIWarehouseExpand : public WarehouseDialog {
public:
    explicit UIWarehouseExpand(int fee = 0, std::function<void()> yes = nullptr)
        : fee(fee), yes(std::move(yes)) {}

private:
    static const ButtonTable<UIWarehouseExpand> buttons;

    const int fee;
    const std::function<void()> yes;

    void OnShow() override {
        use(buttons);
        ui::setPhrase(m_mainWidget, "label_advanced_repair", "TIP_CENTER_LOCAL_EXPAND_TITLE");
        ui::setParagraph(m_mainWidget, "label_repair_content", ui::phrase("TIP_CENTER_LOCAL_EXPAND_CONTENT"));
        showFee(fee);
    }

    void agree() {
        if (yes) yes();
    }
};

// Only the yes button has an entry. Any other button closes the dialog through the base without
// running `yes`, which is how the player declines.
const ButtonTable<UIWarehouseExpand> UIWarehouseExpand::buttons = {
    {"button_n_yes", &UIWarehouseExpand::agree}};

class UIWarehouseHelp : public WarehouseDialog {
public:
    explicit UIWarehouseHelp(float capacity = 0, int dailyFee = 0) : capacity(capacity), dailyFee(dailyFee) {}

private:
    const float capacity;
    const int dailyFee;

    void OnShow() override {
        ui::setPhrase(m_mainWidget, "label_repair", "TIP_CENTER_LOCAL_HELP_TITLE");
        ui::setParagraph(m_mainWidget, "label_repair_content",
            ui::fill(ui::phrase("TIP_CENTER_LOCAL_HELP_CONTENT"),
                {{"[freeCapacity]", ui::withDecimals(capacity, 2)}}));
        ui::setPhrase(m_mainWidget, "label_cost", "TIP_CENTER_LOCAL_HELP_COST");
        showFee(dailyFee);
    }
};

// These objects tie each class to its number, so the functions below must open the windows with
// the same constants.
const Window<UIWarehouseItem> storedThingWindow(_UI_WAREHOUSE_ITEM);
const Window<UIWarehouseExpand> expansionWindow(_UI_WAREHOUSE_EXPAND);
const Window<UIWarehouseHelp> warehouseHelpWindow(_UI_WAREHOUSE_HELP);

}  // namespace

namespace warehouse {

void openStoredThing(const StoredThing& thing) {
    UIManager::OpenUI(_UI_WAREHOUSE_ITEM, make<UIWarehouseItem>(thing));
}

void offerExpansion(int fee, std::function<void()> yes) {
    UIManager::OpenUI(_UI_WAREHOUSE_EXPAND, make<UIWarehouseExpand>(fee, std::move(yes)));
}

void openHelp(float capacity, int dailyFee) {
    UIManager::OpenUI(_UI_WAREHOUSE_HELP, make<UIWarehouseHelp>(capacity, dailyFee));
}

}  // namespace warehouse
