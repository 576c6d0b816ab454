// The hero's portrait with both levels, how far each has come, and what was just gained.
#include "app/util/data_utils.h"
#include "data/models/hero.h"
#include "ui/common/common.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"

namespace {

constexpr const char* FILE_NAME = "common/navrelUI_common_exp.csb";
constexpr float FULL_BAR = 120;
constexpr int LAST_LEVEL_WITH_BAR = 59;

void setBar(Widget* bar, int64_t total, int level, int64_t (*startOf)(int level)) {
    if (!bar) return;
    const int64_t start = startOf(level);
    const float percent = ui::percentOf(std::max(total, start) - start, startOf(level + 1) - start);
    bar->setSize({bar->size().width, level > LAST_LEVEL_WITH_BAR ? 0 : FULL_BAR * percent / 100});
}

void fillGainLine(Widget* line, std::string_view captionName, std::string_view numberName, int64_t gain) {
    Widget *caption = ui::find(line, captionName), *number = ui::find(line, numberName);
    ui::setText(number, "", "+" + std::to_string(gain));
    if (!caption || !number) return;
    caption->setX((line->size().width - number->size().width) / 2 - 10);
    number->setX(caption->position().x + caption->size().width / 2 + 20);
}

}  // namespace

void UICommon::flushPlayerAddExpOrFrame(int64_t exp, int64_t fame, int64_t addedExp, int64_t addedFame) {
    hero().expLevel = DataUtils::GetExpLevel(exp);
    hero().fameLevel = DataUtils::GetFameLevel(fame);

    Widget* view = showView(FILE_NAME);
    ui::setTouchable(view, "", false);
    Widget* badge = ui::find(view, "image_head_player_bg");
    ui::setPortrait(badge, "image_head", hero().icon);
    setBar(ui::find(badge, "panel_exp"), exp, hero().expLevel, DataUtils::GetLevelExp);
    setBar(ui::find(badge, "panel_rep"), fame, hero().fameLevel, DataUtils::GetLevelFame);
    ui::setNumber(badge, "label_lv", hero().expLevel);
    ui::setNumber(badge, "label_lv_r", hero().fameLevel);
    fillGainLine(ui::find(view, "panel_exp"), "label_exp", "label_exp_num", addedExp);
    fillGainLine(ui::find(view, "panel_r"), "image_r", "label_r_num", addedFame);
}

void UICommon::closeGainPanel(const Node& owner) {
    if (UICommon* layer = of(owner)) layer->closeView(FILE_NAME);
}
