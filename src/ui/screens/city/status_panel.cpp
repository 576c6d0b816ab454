// The top of the screen: money, levels and the wanted sign.
#include "app/util/data_utils.h"
#include "data/models/account.h"
#include "data/models/center_character.h"
#include "data/models/hero.h"
#include "data/static/localization.h"
#include "ui/framework/marquee.h"
#include "ui/framework/numbers.h"
#include "ui/screens/city/main_city.h"

namespace {

constexpr float GAUGE_HEIGHT = 120;
constexpr int TOP_EXP_LEVEL = 60, TOP_FAME_LEVEL = 99;

// It fills from the bottom on the way to the next level, and is empty at the top one.
void showGauge(Widget* gauge, int64_t total, int level, int topLevel, int64_t (*threshold)(int level)) {
    if (!gauge) return;
    const int64_t start = threshold(level);
    const float percent =
        level < topLevel ? ui::percentOf(std::max(total, start) - start, threshold(level + 1) - start) : 0;
    gauge->setTouchable(false);
    gauge->setSize({gauge->size().width, GAUGE_HEIGHT * percent / 100});
}

}  // namespace

void UIMain::flushCionAndGold(Money purse) {
    hero().setMoney(purse);
    ui::setMoney(root, "label_coin_num", purse.coins);
    ui::setMoney(root, "label_gold_num", purse.golds);
}

void UIMain::updateCoinAndNticket() {
    flushCionAndGold(AccountData::getInstance().money());
}

void UIMain::flushExpAndRepLv() {
    ui::setNumber(root, "label_lv", hero().expLevel);
    ui::setNumber(root, "label_lv_r", hero().fameLevel);
    showGauge(
        ui::find(root, "panel_exp"), hero().exp, hero().expLevel, TOP_EXP_LEVEL, DataUtils::GetLevelExp);
    showGauge(
        ui::find(root, "panel_rep"), hero().fame, hero().fameLevel, TOP_FAME_LEVEL, DataUtils::GetLevelFame);
}

void UIMain::ShowWantedStatus() {
    const bool isWanted = !CenterCharactorData::getInstance().wantedInfos.empty();
    ui::show(root, "button_wanted", isWanted);
    if (isWanted)
        ui::setSignTitle(root, "button_wanted/text_wanted", Localization::GetLocalDict("IDS_WANTED_TITLE"));
    else
        ui::stopScrolling(root, "button_wanted/text_wanted");
}
