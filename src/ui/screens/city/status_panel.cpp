#include "ui/screens/city/status_panel.h"

#include "app/util/data_utils.h"
#include "data/legacy/shop_data.h"
#include "data/models/account.h"
#include "data/models/center_character.h"
#include "data/models/hero.h"
#include "data/static/localization.h"
#include "net/proto/wire.h"
#include "ui/framework/marquee.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"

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

const EventTable<StatusPanel> StatusPanel::events = {
    {EVT_MONEY_CHANGED, &StatusPanel::updateCoinAndNticket},
    {EVT_WANTED_STATUS_CHANGED, &StatusPanel::ShowWantedStatus},
};

void StatusPanel::loadCityInfo() {
    const wire::LoginFirstData* player = visit.m_cityData->data;
    ui::setPortrait(root, "image_head", player ? player->iconIdx : hero().icon);
    ui::setFlag(root, "image_flag", hero().curCityAreaId);
    ui::setFlag(root, "image_village", hero().curCityAreaId);
    ui::setText(root, "label_city_name", tables().m_cities[hero().lastCityId].name);
    flushExpAndRepLv();
    ShowWantedStatus();
}

void StatusPanel::flushCionAndGold(Money purse) {
    hero().setMoney(purse);
    ui::setMoney(root, "label_coin_num", purse.coins);
    ui::setMoney(root, "label_gold_num", purse.golds);
}

void StatusPanel::updateCoinAndNticket() {
    flushCionAndGold(AccountData::getInstance().money());
}

void StatusPanel::flushExpAndRepLv() {
    ui::setNumber(root, "label_lv", hero().expLevel);
    ui::setNumber(root, "label_lv_r", hero().fameLevel);
    showGauge(
        ui::find(root, "panel_exp"), hero().exp, hero().expLevel, TOP_EXP_LEVEL, DataUtils::GetLevelExp);
    showGauge(
        ui::find(root, "panel_rep"), hero().fame, hero().fameLevel, TOP_FAME_LEVEL, DataUtils::GetLevelFame);
}

void StatusPanel::ShowWantedStatus() {
    const bool isWanted = !CenterCharactorData::getInstance().wantedInfos.empty();
    ui::show(root, "button_wanted", isWanted);
    if (isWanted)
        ui::setSignTitle(root, "button_wanted/text_wanted", Localization::GetLocalDict("IDS_WANTED_TITLE"));
    else
        ui::stopScrolling(root, "button_wanted/text_wanted");
}
