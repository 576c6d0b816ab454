/*
 * Shows the things and sailor coins of a Yield in one window that serves two uses. Whether
 * `agreed` holds a function decides between them: with it the window is a preview that can be
 * declined, without it a plain report. showYield and previewYield make the window, OnShow fills
 * it, and a touch ends in OnMenuCallback, which closes it.
 */
#include "ui/common/dialogs/result_with_callback.h"

#include "data/legacy/thing_names.h"
#include "ui/framework/dialog.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"

namespace {

constexpr const char *LIST = "listview_result", *ROW = "panel_item_1", *CONFIRM = "button_text";

class UIResultwithcallfuc : public IUIBase {
public:
    explicit UIResultwithcallfuc(const Yield& yield = {}, std::function<void()> agreed = nullptr)
        : yield(yield), agreed(std::move(agreed)) {}

private:
    const Yield yield;
    const std::function<void()> agreed;  // of a preview only

    void OnShow() override {
        ui::setPhrase(
            m_mainWidget, "label_title", agreed ? "IDS_DISASSENBLE_CAN_GET" : "IDS_DISASSENBLE_GET");
        ui::show(m_mainWidget, "button_close", agreed != nullptr);
        ui::hide(m_mainWidget, "button_result_yes");
        ui::show(m_mainWidget, CONFIRM);
        ui::setPhrase(m_mainWidget, CONFIRM, "IDS_CITYEVENT_BUTTON_CONFIRM");
        if (agreed) ui::makeRed(m_mainWidget, CONFIRM);
        ui::fillList(
            m_mainWidget, LIST, ROW, yield.items, std::bind_front(&UIResultwithcallfuc::showItem, this));
        // The coins come after the items, so that their row stands last. Their number is shown in
        // a preview too, unlike those of the items.
        if (yield.sailorCoins > 0) appendSailorCoins();
    }

    void showItem(Widget* row, const ThingAmount& item) {
        ui::setIcon(row, "image_item", getThingIconPath(item.kind, item.id));
        ui::setText(row, "label_items_name", getThingName(item.kind, item.id));
        ui::setText(row, "label_num", agreed ? "x ?" : ui::times(item.amount));
        SetCallbackForWidget(ui::find(row, "image_material_bg"));
    }

    void appendSailorCoins() {
        Widget* row = ui::appendRow(ui::find<List>(m_mainWidget, LIST), ui::find(m_mainWidget, ROW));
        ui::setIcon(row, "image_item", "uiscenes/login_ui/activity_720/ic_sailor.png");
        ui::setPhrase(row, "label_items_name", "TIP_SETTING_ITEM_SAILOR_COIN");
        ui::setCount(row, "label_num", yield.sailorCoins);
    }

    void OnMenuCallback(Widget& touched) override {
        CloseNow();
        // Any touch has closed the window by now, but only the confirm button of a preview goes on
        // to the function. With the close button or an icon the player declines.
        if (agreed && touched.name().starts_with(CONFIRM)) agreed();
    }
};

constexpr _E_WINDOWS _UI_RESULT_WITH_CALLFUC{237};
const Window<UIResultwithcallfuc> window(_UI_RESULT_WITH_CALLFUC);

}  // namespace

void ui::showYield(const Yield& yield) {
    UIManager::OpenUI(_UI_RESULT_WITH_CALLFUC, make<UIResultwithcallfuc>(yield));
}

// An empty function would give the window of showYield, with real amounts and no close button.
void ui::previewYield(const Yield& yield, std::function<void()> agreed) {
    UIManager::OpenUI(_UI_RESULT_WITH_CALLFUC, make<UIResultwithcallfuc>(yield, std::move(agreed)));
}
