// When each icon of the hint strip shows, what the two boosts say of themselves, and the mark on the
// shipyard.
#include "data/static/catalogue/pictures.h"
#include "data/static/localization.h"
#include "net/proto/wire.h"
#include "ui/common/crew/crew_rules.h"
#include "ui/common/ships/broken_equipment.h"
#include "ui/framework/clocks.h"
#include "ui/framework/widgets.h"
#include "ui/screens/city/main_city.h"

namespace {

constexpr int LOW_BOOST = 1, HIGH_BOOST = 2;  // of the drop rate, and of the union's service

}  // namespace

void UIMain::showSailorOrShipDur() {
    const Crew crew = {.aboard = m_cityData->currentCrewNum, .room = m_cityData->maxCrewNum};
    hints.show(hint::DAMAGE, m_cityData->needRepiredShip);
    hints.showCrew(m_cityData->needAddSailors, crew.isAlmostGone());
}

void UIMain::showInsuranceHints(const wire::CheckMailBoxResult& mailBox) {
    hints.show(hint::INSURANCE, mailBox.insuranceStatus > 0);
}

void UIMain::showBagOverWeight() {
    hints.show(
        hint::OVERWEIGHT, m_cityData->current_package_size > m_cityData->max_package_size, ICON_OVERWEIGHT);
}

void UIMain::showDorpservice() {
    const char* dropRate =
        m_cityData->drop_rate_increase_type == LOW_BOOST ? ICON_DROP_LOW_BUFF : ICON_DROP_HIGH_BUFF;
    hints.show(hint::DROP_RATE, m_cityData->drop_rate_increase_ramian_time > 0, dropRate);

    const int level = m_cityData->service_unio_score_level;
    const bool hasOwnPicture = level == LOW_BOOST || level == HIGH_BOOST;
    hints.show(hint::UNION_SERVICE, m_cityData->service_union_score_left_time > 0,
        hasOwnPicture ? "res/specialitem_icon/special_point.png" : dropRate);
}

void UIMain::buttonImageNotifyShow() {
    ui::show(root, "image_notify_shipyard", BrokenMarks::any());
}

void UIMain::updataDorpserviceTime(int64_t secondsLeft, int type) {
    if (!m_cityData) return;
    m_cityData->drop_rate_increase_ramian_time = secondsLeft;
    m_cityData->drop_rate_increase_type = type;
    startClocks();
    showDorpservice();
}

void UIMain::initAndFlushDropRateView() {
    if (!m_cityData) return;
    const bool isLow = m_cityData->drop_rate_increase_type == LOW_BOOST;
    showBuffNotice(isLow ? "TIP_DROPBUFF_1" : "TIP_DROPBUFF_2", m_cityData->drop_rate_increase_ramian_time);
}

void UIMain::FlushServiceView() {
    if (!m_cityData) return;
    const bool isLow = m_cityData->service_unio_score_level == LOW_BOOST;
    showBuffNotice(isLow ? "IDS_ITEM_DESC_BUFF_2003" : "IDS_ITEM_DESC_BUFF_2004",
        m_cityData->service_union_score_left_time);
}

void UIMain::showBuffNotice(const char* key, int64_t secondsLeft) {
    const std::string text =
        ui::fill(Localization::GetLocalDesc(key), {{"[time]", ui::clockText(secondsLeft)}});
    UIInform::openConfirmYes(*this, text);
}
