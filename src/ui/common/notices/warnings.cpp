// Warnings of what the fleet lacks for sailing, and the warning with a long text.
#include "ui/common/notices/warnings.h"

#include <algorithm>

#include "ui/common/notices/warning_level.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"

namespace {

// Rows are found by their level and not by their place, so their order is free, but a new level
// needs a row of its own.
struct Warning {
    WARNING_LV level;
    const char *title, *text, *icon;
};

// "URGNET" is the table's spelling.
constexpr Warning WARNINGS[] = {
    {WARNING_LV::supply, "TIP_SAILING_LACK_SUPPLY_TITLE", "TIP_SAILING_LACK_SUPPLY_CONTENT",
        "login_ui/common/hints_supplies_1.png"},
    {WARNING_LV::urgentSupply, "TIP_SAILING_LACK_URGNET_SUPPLY_TITLE",
        "TIP_SAILING_LACK_URGNET_SUPPLY_CONTENT", "login_ui/common/hints_supplies_2.png"},
    {WARNING_LV::sailors, "TIP_SAILING_LACK_SAILOR_TITLE", "TIP_SAILING_LACK_SAILOR_CONTENT",
        "login_ui/common/hints_sailor_1.png"},
    {WARNING_LV::urgentSailors, "TIP_SAILING_LACK_URGNET_SAILOR_TITLE",
        "TIP_SAILING_LACK_URGNET_SAILOR_CONTENT", "login_ui/common/hints_sailor_2.png"},
    {WARNING_LV::slowedBySailors, "TIP_LACK_URGNET_SAILOR_EFFECT_SAIL_SPEED_TITLE",
        "TIP_LACK_URGNET_SAILOR_EFFECT_SAIL_SPEED_CONTENT", "login_ui/common/hints_sailor_1.png"},
};

// The part that both warnings share, so both layouts must hold widgets of these names. The picture
// sits on a button, which is made untouchable so that it serves as an image only.
void fillWarning(UICommon& layer, Widget* view, std::string_view title, std::string_view text) {
    ui::setPhrase(view, "label_goods_name", title);
    ui::setPhrase(view, "label_price_num", text);
    ui::setTouchable(view, "button_warning_1", false);
    layer.onAnswer(view, "button_w_yes");
}

}  // namespace

void ui::flushWarning(Node& owner, WARNING_LV level) {
    UICommon& layer = UICommon::openCommonView(owner);
    Widget* view = layer.showView("common/navrelUI_common_dialogwarning.csb");
    const Warning* warning = std::ranges::find(WARNINGS, level, &Warning::level);
    // A level may come from a number in a button's tag. One without a row still opens the view and
    // connects its yes button, but gets no text or picture from the table.
    if (warning == std::end(WARNINGS)) return fillWarning(layer, view, "", "");
    fillWarning(layer, view, warning->title, warning->text);
    ui::setIcon(view, "button_warning_1", ui::scenePath(warning->icon));
}

// Title and text come from the caller, while the picture is the same each time.
void ui::flushWarningLongText(Node& owner, const std::string& title, const std::string& text) {
    UICommon& layer = UICommon::openCommonView(owner);
    Widget* view = layer.showView("common/navrelUI_common_dialogwarning_2.csb");
    fillWarning(layer, view, title, text);
    ui::setIcon(view, "button_warning_1", ui::scenePath("login_ui/sailing_720/supply_over.png"));
    // The text is already in place here, so the label can be sized to it before the list gets its
    // scroll bar.
    ui::SetTextContentSize(view, "label_price_num");
    ui::addListViewBar(view, "listview_text");
}
