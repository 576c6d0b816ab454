/*
 * Fills the widgets that show the hero's two levels and the latest gains, and opens and closes a
 * pop-up made of them. flushPlayerAddExpOrFrame hands the hero's present totals to showGains, then
 * hides or moves the lines that have nothing to tell. showLevelGauges fills the gauges alone and
 * works out both levels from the totals it gets. The pop-up is known by its scene file, so opening
 * and closing must use the same FILE_NAME.
 */
#include "ui/common/progress/gain_panel.h"

#include "data/models/hero.h"
#include "ui/common/pop_ups.h"
#include "ui/common/progress/level_gauge.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"

namespace {

constexpr const char* FILE_NAME = "common/navrelUI_common_exp.csb";

void fillGauges(Widget* badge, const ui::Gain& exp, const ui::Gain& fame) {
    constexpr float FULL = 120;
    ui::fillLevelGauge(ui::find(badge, "panel_exp"), FULL, EXP_LEVELS, exp.total, exp.level);
    ui::fillLevelGauge(ui::find(badge, "panel_rep"), FULL, FAME_LEVELS, fame.total, fame.level);
}

void fillGainLine(Widget* line, std::string_view captionName, std::string_view numberName, int64_t gain) {
    Widget *caption = ui::find(line, captionName), *number = ui::find(line, numberName);
    ui::setGain(number, "", gain);
    if (!caption || !number) return;
    caption->setX((line->size().width - number->size().width) / 2 - 10);
    number->setX(caption->position().x + caption->size().width / 2 + 20);
}

}  // namespace

void ui::showGains(Widget* panel, const Gain& exp, const Gain& fame) {
    Widget* badge = find(panel, "image_head_player_bg");
    setPortrait(badge, "image_head", hero().icon);
    fillGauges(badge, exp, fame);
    setNumber(badge, "label_lv", hero().expLevel());
    setNumber(badge, "label_lv_r", hero().fameLevel());
    fillGainLine(find(panel, "panel_exp"), "label_exp", "label_exp_num", exp.added);
    fillGainLine(find(panel, "panel_r"), "image_r", "label_r_num", fame.added);
}

void ui::showLevelGauges(Widget* badge, int64_t exp, int64_t fame) {
    fillGauges(badge, {exp, 0, DataUtils::GetExpLevel(exp)}, {fame, 0, DataUtils::GetFameLevel(fame)});
}

Widget* ui::flushPlayerAddExpOrFrame(Node& owner, int64_t addedExp, int64_t addedFame) {
    Widget* view = UICommon::openCommonView(owner).showView(FILE_NAME);
    ui::setTouchable(view, "", false);
    ui::showGains(
        view, {hero().exp(), addedExp, hero().expLevel()}, {hero().fame(), addedFame, hero().fameLevel()});
    Widget *exp = ui::find(view, "panel_exp"), *fame = ui::find(view, "panel_r");
    ui::show(exp, "", addedExp != 0);  // what brought nothing has no line
    ui::show(fame, "", addedFame != 0);
    // With the experience line hidden, the fame line takes its place, so that no gap is left.
    if (exp && fame && addedExp == 0) fame->setPosition(exp->position());
    Widget *badge = ui::find(view, "image_head_player_bg"), *levels = ui::find(badge, "image_head_lv");
    if (levels && addedExp == 0 && addedFame == 0)
        levels->setY(badge->size().height / 2);  // they stand alone
    return view;
}

void ui::closeGainPanel(const Node& owner) {
    // An owner without a common layer has no panel to close.
    if (UICommon* layer = UICommon::of(owner)) layer->closeView(FILE_NAME);
}
