#include "ui/common/progress/gain_panel.h"

#include "app/util/data_utils.h"
#include "data/models/hero.h"
#include "ui/common/common.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"

namespace {

constexpr const char* FILE_NAME = "common/navrelUI_common_exp.csb";
constexpr float FULL_BAR = 120;
constexpr int LAST_LEVEL_WITH_BAR = 59;

void setBar(Widget* bar, const ui::Gain& gain, int64_t (*startOf)(int level)) {
    if (!bar) return;
    if (gain.level < 1 || gain.level > LAST_LEVEL_WITH_BAR) return bar->setSize({bar->size().width, 0});
    const int64_t start = startOf(gain.level);
    const float percent = ui::percentOf(std::max(gain.total, start) - start, startOf(gain.level + 1) - start);
    bar->setSize({bar->size().width, FULL_BAR * percent / 100});
}

void fillGainLine(Widget* line, std::string_view captionName, std::string_view numberName, int64_t gain) {
    Widget *caption = ui::find(line, captionName), *number = ui::find(line, numberName);
    ui::setText(number, "", (gain < 0 ? "" : "+") + std::to_string(gain));
    if (!caption || !number) return;
    caption->setX((line->size().width - number->size().width) / 2 - 10);
    number->setX(caption->position().x + caption->size().width / 2 + 20);
}

}  // namespace

void ui::showGains(Widget* panel, const Gain& exp, const Gain& fame) {
    Widget* badge = find(panel, "image_head_player_bg");
    setPortrait(badge, "image_head", hero().icon);
    setBar(find(badge, "panel_exp"), exp, DataUtils::GetLevelExp);
    setBar(find(badge, "panel_rep"), fame, DataUtils::GetLevelFame);
    setNumber(badge, "label_lv", hero().expLevel);
    setNumber(badge, "label_lv_r", hero().fameLevel);
    fillGainLine(find(panel, "panel_exp"), "label_exp", "label_exp_num", exp.added);
    fillGainLine(find(panel, "panel_r"), "image_r", "label_r_num", fame.added);
}

void ui::showLevelGauges(Widget* badge, int64_t exp, int64_t fame) {
    setBar(find(badge, "panel_exp"), {exp, 0, DataUtils::GetExpLevel(exp)}, DataUtils::GetLevelExp);
    setBar(find(badge, "panel_rep"), {fame, 0, DataUtils::GetFameLevel(fame)}, DataUtils::GetLevelFame);
}

void UICommon::flushPlayerAddExpOrFrame(int64_t exp, int64_t fame, int64_t addedExp, int64_t addedFame) {
    hero().expLevel = DataUtils::GetExpLevel(exp);
    hero().fameLevel = DataUtils::GetFameLevel(fame);

    Widget* view = showView(FILE_NAME);
    ui::setTouchable(view, "", false);
    ui::showGains(view, {exp, addedExp, hero().expLevel}, {fame, addedFame, hero().fameLevel});
}

void UICommon::closeGainPanel(const Node& owner) {
    if (UICommon* layer = of(owner)) layer->closeView(FILE_NAME);
}
