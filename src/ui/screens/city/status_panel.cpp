/*
 * Fills the top of the screen from the hero's data and keeps it up to date. loadCityInfo draws
 * everything once, and after that three events each redraw their own share: purse, progress or
 * wanted sign. Portrait, flags and city name have no event here and change only with another
 * loadCityInfo.
 */
#include "ui/screens/city/status_panel.h"

#include "data/legacy/shop_data.h"
#include "data/models/center_character.h"
#include "data/models/hero.h"
#include "data/models/hero_events.h"
#include "ui/common/progress/gain_panel.h"
#include "ui/framework/marquee.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"

const EventTable<StatusPanel> StatusPanel::events = {
    {EVT_MONEY_CHANGED, &StatusPanel::showPurse},
    {EVT_PROGRESS_CHANGED, &StatusPanel::showProgress},
    {EVT_WANTED_STATUS_CHANGED, &StatusPanel::ShowWantedStatus},
};

void StatusPanel::loadCityInfo() {
    ui::setPortrait(root, "image_head", hero().icon);
    // Both flags get the same holder, since villageButtonShow decides which of them is seen. The
    // holder's id must be set in the hero before this.
    ui::setFlag(root, "image_flag", hero().curCityAreaId);
    ui::setFlag(root, "image_village", hero().curCityAreaId);
    ui::setText(root, "label_city_name", tables().m_cities[hero().lastCityId].name);
    showPurse();
    showProgress();
    ShowWantedStatus();
}

void StatusPanel::showPurse() {
    ui::setMoney(root, "label_coin_num", hero().coins());
    ui::setMoney(root, "label_gold_num", hero().golds());
}

void StatusPanel::showProgress() {
    ui::setNumber(root, "label_lv", hero().expLevel());
    ui::setNumber(root, "label_lv_r", hero().fameLevel());
    for (const char* gauge : {"panel_exp", "panel_rep"}) ui::setTouchable(root, gauge, false);
    ui::showLevelGauges(root, hero().exp(), hero().fame());
}

void StatusPanel::ShowWantedStatus() {
    const bool isWanted = !CenterCharactorData::getInstance().wantedInfos.empty();
    ui::show(root, "button_wanted", isWanted);
    // A hidden sign also has its scrolling stopped, so that its text does not run on unseen.
    if (isWanted)
        ui::setSignTitle(root, "button_wanted/text_wanted", ui::phrase("IDS_WANTED_TITLE"));
    else
        ui::stopScrolling(root, "button_wanted/text_wanted");
}
