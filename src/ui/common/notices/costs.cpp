// The questions that come before spending silver or the premium currency, and the notice of what was spent.
#include "ui/common/notices/costs.h"

#include <cmath>

#include "data/legacy/shop_data.h"
#include "data/static/catalogue/pictures.h"
#include "ui/common/pop_ups.h"
#include "ui/common/typing/number_pad.h"
#include "ui/framework/dialog.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"
#include "wire/store.h"

namespace {

// Also the key by which showYourCost finds the open view again.
constexpr const char* PREMIUM_QUESTION = "common/navrelUI_common_confirmticket.csb";

// The widgets that a mode shows, of those that any mode names.
constexpr struct ModeWidgets {
    CostMode mode;
    std::string_view caption, yes, no;
} MODES[] = {
    {CostMode::cost, "label_cost", "button_s_yes", "button_s_no"},
    {CostMode::fee, "label_cost_0", "button_s_yes", "button_s_no"},
    {CostMode::giveAll, "label_cost_1", "button_money_takecount", "button_bank_close"},
    {CostMode::withdrawAll, "label_cost_1", "button_s_yes_2", "button_bank_close"},
    {CostMode::refund, "label_cost_2", "button_s_yes", "button_s_no"},
};

// Works on a whole row, so the caption and both buttons of a mode change together.
void showMode(Widget* view, const ModeWidgets& widgets, bool visible) {
    ui::show(view, {widgets.caption, widgets.yes, widgets.no}, visible);
}

void showCost(Widget* view, int64_t cost) {
    ui::setMoney(view, "label_cost_num", cost);
    // The icon is placed by the label, so the amount has to be in it first.
    ui::placeBefore(view, "image_silver_1", "label_cost_num");
}

// The part that the silver and the premium question share; the two layouts differ in the label of
// the title, which is why its name is passed in. With secondsLeft at 0 there is no time limit.
// Otherwise the timer hangs on the view and closes it without calling `yes` or `no`.
void showQuestion(UICommon& layer, Widget* view, std::string_view titleLabel, const CostQuestion& question) {
    ui::setPhrase(view, titleLabel, question.title);
    ui::setParagraph(view, "label_repair_content", ui::phrase(question.text));
    showCost(view, question.cost);
    if (view && question.secondsLeft > 0)
        view->after("too late", question.secondsLeft, [&layer, view] { layer.closeViewOf(*view); });
}

// A key without a tip shows the placeholder instead of an empty label.
std::string tipOr(const std::string& key, const char* placeholder) {
    const std::string text = tables().tip(key);
    return text.empty() ? placeholder : text;
}

// The city's name is filled in here, so the text is no longer a key. showQuestion still sends it
// through ui::phrase, which must hand finished text back as it is.
CostQuestion escortQuestion(const char* title, const char* text, int cityId) {
    const std::string& city = tables().m_cities[cityId].name;
    return {title, ui::fill(ui::phrase(text), {{"[cityname]", city}})};
}

// Leaves the cost at 0 for the caller to fill in. An id that is neither escort is taken as an item
// and named from the items table; the city then plays no part.
CostQuestion questionAbout(int itemId, int cityId) {
    if (StoreService(itemId) == StoreService::primaryEscort)
        return escortQuestion(
            "TIP_NTICKETSHOP_BUY_PRIMARY_ESCORT", "TIP_NTICKETSHOP_PRIMARY_ESCORT_CONTENT", cityId);
    if (StoreService(itemId) == StoreService::seniorEscort)
        return escortQuestion("TIP_NTICKETSHOP_BUY_SENIOR_ESCORT", "TIP_NTICKETSHOP_ESCORT_CONTENT", cityId);
    return {ui::phrase("TIP_NTICKETSHOP_BUY_N_OR_COIN"),
        ui::phrase("TIP_NTICKET_SHOP_YOUWILL_BUY") + " " + tables().m_items[itemId].name + " x1"};
}

}  // namespace

void ui::flushSilverConfirmView(
    Node& owner, const CostQuestion& question, std::function<void()> yes, std::function<void()> no) {
    UICommon& layer = UICommon::openCommonView(owner);
    Widget* view = layer.showView("common/navrelUI_common_confirmcoin.csb");
    ui::setIcon(view, "image_silver_1",
        ui::scenePath(
            question.inPremiumCurrency ? "login_ui/common/n_ticket.png" : "login_ui/common/silver.png"));
    showQuestion(layer, view, "label_repair", question);

    // The first row stands in for a mode that has none.
    const ModeWidgets* chosen = MODES;
    for (const ModeWidgets& widgets : MODES) {
        // Rows share widgets, so all are hidden before one is shown. Shown inside the loop,
        // giveAll would lose "label_cost_1" and "button_bank_close" again when the row of
        // withdrawAll is hidden.
        showMode(view, widgets, false);
        if (widgets.mode == question.mode) chosen = &widgets;
    }
    showMode(view, *chosen, true);
    if (question.givesUp) ui::makeRed(view, chosen->yes);
    // Only the chosen row's buttons get an answer, so this has to wait until the mode is settled.
    layer.onAnswer(view, chosen->yes, std::move(yes), question.yesSound);
    layer.onAnswer(view, chosen->no, std::move(no));
}

void ui::flushNConfirmView(
    Node& owner, const CostQuestion& question, std::function<void()> yes, std::function<void()> no) {
    UICommon& layer = UICommon::openCommonView(owner);
    Widget* view = layer.showView(PREMIUM_QUESTION);
    showQuestion(layer, view, "label_advanced_repair", question);
    // The layout has one fixed pair of buttons, so question.mode is not looked at here.
    if (question.givesUp) ui::makeRed(view, "button_n_yes");
    layer.onAnswer(view, "button_n_yes", std::move(yes), question.yesSound);
    // Wrapped, so that the number pad closes on a refusal even when no `no` was given. A yes does
    // not close it from here.
    layer.onAnswer(view, "button_n_no", [&layer, no = std::move(no)] {
        layer.closeView(NumberPad::SHARED_VIEW);  // the amount may have been typed there
        if (no) no();
    });
}

// There is nothing to decide: the money is named as spent, and the single button only leads on to
// `then`.
void ui::flushCostOnlyCoin(Node& owner, int64_t cost, const std::string& title, const std::string& text,
    const std::string& costCaption, std::function<void()> then) {
    UICommon& layer = UICommon::openCommonView(owner);
    Widget* view = layer.showView("common/navrelUI_common_result.csb");
    ui::setText(view, "label_result", tipOr(title, "infoTitleTest"));
    ui::setText(view, "label_content", tipOr(text, "infoContentText"));
    ui::setText(view, "label_salary", tipOr(costCaption, "infoCostFor"));
    showCost(view, cost);
    layer.onAnswer(view, "button_captain_yes", std::move(then));
}

void ui::showYourCost(
    Node& owner, const wire::NTicketMarketItemDefine* offer, std::function<void()> yes, int cityId) {
    // The common view is opened even when there is no offer to show.
    UICommon& layer = UICommon::openCommonView(owner);
    if (!offer) return;
    CostQuestion question = questionAbout(offer->itemId, cityId);
    // 1999 becomes 20. An exact half goes to the even number in the usual rounding mode, so 1250
    // becomes 12.
    question.cost = std::llrint(offer->member_price / 100.0);  // prices count in hundredths
    question.yesSound = Sound::none;                           // `yes` plays its own
    ui::flushNConfirmView(layer, question, std::move(yes));
    // The premium question is used for this escort too, but with the silver icon. It can be set
    // only now, because the view exists only once the question has been opened.
    if (StoreService(offer->itemId) == StoreService::primaryEscort)
        ui::setIcon(layer.getViewRoot(PREMIUM_QUESTION), "image_silver_1", ICON_SILVER);
}
