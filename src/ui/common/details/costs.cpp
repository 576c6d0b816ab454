// The questions that come before spending silver or the premium currency.
#include "ui/common/common.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"

namespace {

// The widgets that a mode shows, of those that any mode names.
constexpr struct ModeWidgets {
    CostMode mode;
    std::string_view caption, yes, no;
} MODES[] = {
    {CostMode::cost, "label_cost", "button_s_yes", "button_s_no"},
    {CostMode::fee, "label_cost_0", "button_s_yes", "button_s_no"},
    {CostMode::giveAll, "label_cost_1", "button_money_takecount", "button_bank_close"},
    {CostMode::withdrawAll, "label_cost_1", "button_s_yes_2", "button_bank_close"},
};

void showMode(Widget* view, const ModeWidgets& widgets, bool visible) {
    ui::show(view, {widgets.caption, widgets.yes, widgets.no}, visible);
}

// Shared by both questions, whose views differ in the label of the title but use the same names
// for the text, the amount and its icon.
void showQuestion(Widget* view, std::string_view titleLabel, const CostQuestion& question) {
    ui::setDesc(view, titleLabel, question.title);
    ui::setDesc(view, "label_repair_content", question.text);
    ui::SetTextContentSize(view, "label_repair_content");
    ui::setMoney(view, "label_cost_num", question.cost);
    // Comes after the amount is written, since the icon is placed against that label.
    ui::placeBefore(view, "image_silver_1", "label_cost_num");
}

}  // namespace

void UICommon::flushSilverConfirmView(const CostQuestion& question, Answer yes, Answer no) {
    Widget* view = showView("common/navrelUI_common_confirmcoin.csb");
    ui::setIcon(view, "image_silver_1",
        ui::scenePath(
            question.inPremiumCurrency ? "login_ui/common/n_ticket.png" : "login_ui/common/silver.png"));
    showQuestion(view, "label_repair", question);

    // Starts at the first row, so a mode that has no row of its own is shown as a plain cost.
    const ModeWidgets* chosen = MODES;
    for (const ModeWidgets& widgets : MODES) {
        // Each row is hidden first and the chosen one shown only after the loop, because rows
        // share widgets. Were giveAll shown inside the loop, the turn of withdrawAll would hide
        // label_cost_1 and button_bank_close again.
        showMode(view, widgets, false);
        if (widgets.mode == question.mode) chosen = &widgets;
    }
    showMode(view, *chosen, true);
    // Only the buttons of the chosen row get the answers; those of the other modes stay hidden and
    // unconnected.
    onAnswer(view, chosen->yes, std::move(yes), question.yesSound);
    onAnswer(view, chosen->no, std::move(no));
}

void UICommon::flushNConfirmView(const CostQuestion& question, Answer yes, Answer no) {
    Widget* view = showView("common/navrelUI_common_confirmticket.csb");
    showQuestion(view, "label_advanced_repair", question);
    onAnswer(view, "button_n_yes", std::move(yes), question.yesSound);
    // The wrapper is itself a function even when the caller gave none, so `no` has to be tested
    // before the call. The number pad closes first, whatever the caller then does.
    onAnswer(view, "button_n_no", [this, no = std::move(no)] {
        closeView("common/navrelUI_common_numpad.csb");  // the amount may have been typed there
        if (no) no();
    });
}
