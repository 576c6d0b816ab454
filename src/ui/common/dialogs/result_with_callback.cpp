#include "ui/common/dialogs/result_with_callback.h"

#include "data/legacy/thing_names.h"
#include "engine/files/json.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"

namespace {

constexpr const char *LIST = "listview_result", *ROW = "panel_item_1", *CONFIRM = "button_text";

const Window<UIResultwithcallfuc> window(_UI_RESULT_WITH_CALLFUC);

}  // namespace

void UIResultwithcallfuc::OnParam(const std::string& parameter) {
    const json::Document given = json::parse(parameter);
    content = {.title = json::getText(given, "title"),
        .sailorCoin = json::getInt(given, "sailor_coin"),
        .showCloseButton = json::member(given, "show_close_btn").IsTrue(),
        .dismantleItemType = json::getInt(given, "disassemble_item_type"),
        .dismantleItemId = json::getInt(given, "disassemble_item_id"),
        .dismantleUniqueId = json::getInt(given, "disassemble_uniqueid")};
    for (const json::Value& item : json::getArray(given, "items")) {
        content.items.push_back({ThingKind(json::getInt(item, "item_type")), json::getInt(item, "item_id"),
            json::getInt(item, "item_amount")});
    }
}

void UIResultwithcallfuc::OnShow() {
    ui::setDesc(m_mainWidget, "label_title", content.title);
    ui::show(m_mainWidget, "button_close", content.showCloseButton);
    ui::hide(m_mainWidget, "button_result_yes");
    ui::show(m_mainWidget, CONFIRM);
    ui::setDict(m_mainWidget, CONFIRM, "IDS_CITYEVENT_BUTTON_CONFIRM");
    markConfirmButton();
    ui::fillList(
        m_mainWidget, LIST, ROW, content.items, std::bind_front(&UIResultwithcallfuc::showItem, this));
    if (content.sailorCoin > 0) appendSailorCoins();
}

void UIResultwithcallfuc::markConfirmButton() {
    Widget* confirm = ui::find(m_mainWidget, CONFIRM);
    if (!confirm) return;
    confirm->setInt("item_type", content.dismantleItemType);
    confirm->setInt("item_id", content.dismantleItemId);
    confirm->setInt("item_unique_id", content.dismantleUniqueId);
    confirm->setInt("has_item", int(content.items.size()));
}

void UIResultwithcallfuc::showItem(Widget* row, const ThingAmount& item) {
    ui::setIcon(row, "image_item", getThingIconPath(item.kind, item.id));
    ui::setText(row, "label_items_name", getThingName(item.kind, item.id));
    ui::setText(row, "label_num", content.showCloseButton ? "x ?" : ui::times(item.amount));
    Widget* icon = ui::find(row, "image_material_bg");
    if (!icon) return;
    SetCallbackForWidget(icon);
    icon->setInt("item_id", item.id);
    icon->setInt("item_type", int(item.kind));
}

void UIResultwithcallfuc::appendSailorCoins() {
    Widget* row = ui::appendRow(ui::find<List>(m_mainWidget, LIST), ui::find(m_mainWidget, ROW));
    ui::setIcon(row, "image_item", "uiscenes/login_ui/activity_720/ic_sailor.png");
    ui::setDict(row, "label_items_name", "TIP_SETTING_ITEM_SAILOR_COIN");
    ui::setCount(row, "label_num", content.sailorCoin);
}

void UIResultwithcallfuc::OnMenuCallback(Widget& touched) {
    CloseNow();
    if (voidCallback)
        voidCallback();
    else if (paramsCallback)
        paramsCallback(touched);
}
