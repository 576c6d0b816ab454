/*
 * Opens two small result views on a screen, one with a list of rows and one with a title and a
 * text. Both go through openResult, which opens the scene file and ties its button to closing that
 * same file. The list's view is handed back so that a caller can add money rows with appendReward.
 */
#include "ui/common/dialogs/result_list.h"

#include "data/legacy/thing_names.h"
#include "net/worker.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/screen.h"
#include "ui/framework/thing_cells.h"

namespace ui {

namespace {

constexpr const char* RESULT_LIST = "common/navrelUI_common_resultlist.csb";
constexpr const char* RESULT_TEXT = "common/navrelUI_common_resulttext.csb";

Widget* openResult(UIBasicLayer& owner, const char* file, const char* button, std::function<void()> then) {
    Widget* view = owner.openView(file);
    netWorker().noteTold();
    // The view is closed before the function runs, so a function that opens the next view finds
    // this one closed. The owner is held by reference and must outlive the button.
    onTap(view, button, [&owner, file, then = std::move(then)] {
        owner.closeView(file);
        if (then) then();
    });
    return view;
}

void fillRow(Widget* row, const ResultRow& result) {
    constexpr float BEFORE_AMOUNT = 3;
    setText(row, "label_force_relation", result.caption);
    setText(row, "label_buy_num", result.amount);
    setIcon(row, "image_silver", result.icon);
    // The icon is placed last, once the amount beside it has its text.
    placeBefore(row, "image_silver", "label_buy_num", BEFORE_AMOUNT);
}

}  // namespace

Widget* openResultList(UIBasicLayer& owner, const std::string& title, std::span<const ResultRow> rows,
    std::function<void()> then) {
    Widget* view = openResult(owner, RESULT_LIST, "button_result_yes", std::move(then));
    setText(view, "label_title", title);
    fillList(view, "listview_result", "panel_silver_2", rows, fillRow);
    return view;
}

// An empty icon decides for silver; any other makes the currency premium and replaces the row's
// picture. The plus sign is put on without a look at the amount, so pass a gain. Both templates
// come from the view itself, and each call adds two rows: the money and a dividing line.
void appendReward(Widget* view, int64_t amount, const std::string& icon) {
    auto* list = find<List>(view, "listview_result");
    Widget* row = appendRow(list, find(view, "panel_2/panel_coin"));
    const CurrencyItem currency = icon.empty() ? CurrencyItem::silver : CurrencyItem::premium;
    setText(row, "label_currency", getThingName(ThingKind::special, int(currency)));
    setText(row, "label_buy_num", "+" + numSegment(amount));
    if (!icon.empty()) setIcon(row, "image_silver", icon);
    appendRow(list, find(view, "panel_2/image_div_1"));
}

void openResultText(UIBasicLayer& owner, const std::string& title, const std::string& text) {
    Widget* view = openResult(owner, RESULT_TEXT, "button_escort_yes", nullptr);
    setText(view, "label_result", title);
    setText(view, "label_content", text);
    shrinkToHeight(view, "label_content");
}

}  // namespace ui
