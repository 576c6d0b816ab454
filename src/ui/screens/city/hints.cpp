#include "ui/screens/city/hints.h"

#include "data/static/catalogue/pictures.h"
#include "data/static/localization.h"
#include "net/proto/wire.h"
#include "ui/common/crew/crew_rules.h"
#include "ui/common/ships/broken_equipment.h"
#include "ui/framework/clocks.h"

namespace {

constexpr int LOW_BOOST = 1, HIGH_BOOST = 2;  // of the drop rate, and of the union's service

// True in the second in which it runs out.
template <class Seconds>
bool countDown(Seconds& left) {
    return left > 0 && --left == 0;
}

}  // namespace

const ButtonTable<Hints> Hints::buttons = {
    {hint::DROP_RATE, &Hints::initAndFlushDropRateView},
    {hint::UNION_SERVICE, &Hints::FlushServiceView},
};

// The whole client polls the mail box.
const ReplyTable<Hints> Hints::replies = {onAny<wire::CheckMailBoxResult>(&Hints::showInsuranceHints)};

Hints::Hints(CityVisit& visit) : CityPart(visit), strip(screen, root) {
    use(buttons, replies);
}

void Hints::cityDataTold() {
    showDorpservice();
    showBagOverWeight();
    showSailorOrShipDur();
    buttonImageNotifyShow();
}

void Hints::showSailorOrShipDur() {
    const Crew crew = {.aboard = visit.m_cityData->currentCrewNum, .room = visit.m_cityData->maxCrewNum};
    strip.show(hint::DAMAGE, visit.m_cityData->needRepiredShip);
    strip.showCrew(visit.m_cityData->needAddSailors, crew.isAlmostGone());
}

void Hints::crewHired(const Crew& crew) {
    if (visit.m_cityData && !crew.isShort()) visit.m_cityData->needAddSailors = 0;
    strip.showCrew(crew.isShort(), crew.isAlmostGone());
}

void Hints::fleetRepaired() {
    strip.show(hint::DAMAGE, false);
}

void Hints::showInsuranceHints(const wire::CheckMailBoxResult& mailBox) {
    if (visit.m_cityData) strip.show(hint::INSURANCE, mailBox.insuranceStatus > 0);
}

void Hints::showBagOverWeight() {
    if (!visit.m_cityData) return;
    const bool isTooHeavy = visit.m_cityData->current_package_size > visit.m_cityData->max_package_size;
    strip.show(hint::OVERWEIGHT, isTooHeavy, ICON_OVERWEIGHT);
}

void Hints::showDorpservice() {
    const char* dropRate =
        visit.m_cityData->drop_rate_increase_type == LOW_BOOST ? ICON_DROP_LOW_BUFF : ICON_DROP_HIGH_BUFF;
    strip.show(hint::DROP_RATE, visit.m_cityData->drop_rate_increase_ramian_time > 0, dropRate);

    const int level = visit.m_cityData->service_unio_score_level;
    const bool hasOwnPicture = level == LOW_BOOST || level == HIGH_BOOST;
    strip.show(hint::UNION_SERVICE, visit.m_cityData->service_union_score_left_time > 0,
        hasOwnPicture ? "res/specialitem_icon/special_point.png" : dropRate);
}

void Hints::buttonImageNotifyShow() {
    ui::show(root, "image_notify_shipyard", BrokenMarks::any());
}

void Hints::updataDorpserviceTime(int64_t secondsLeft, int type) {
    visit.m_cityData->drop_rate_increase_ramian_time = secondsLeft;
    visit.m_cityData->drop_rate_increase_type = type;
    showDorpservice();
}

bool Hints::countBonusTimes() {
    auto& dropRate = visit.m_cityData->drop_rate_increase_ramian_time;
    auto& service = visit.m_cityData->service_union_score_left_time;
    if (countDown(dropRate)) strip.show(hint::DROP_RATE, false);
    if (countDown(service)) strip.show(hint::UNION_SERVICE, false);
    return dropRate > 0 || service > 0;
}

void Hints::initAndFlushDropRateView() {
    if (!visit.m_cityData) return;
    const bool isLow = visit.m_cityData->drop_rate_increase_type == LOW_BOOST;
    showBuffNotice(
        isLow ? "TIP_DROPBUFF_1" : "TIP_DROPBUFF_2", visit.m_cityData->drop_rate_increase_ramian_time);
}

void Hints::FlushServiceView() {
    if (!visit.m_cityData) return;
    const bool isLow = visit.m_cityData->service_unio_score_level == LOW_BOOST;
    showBuffNotice(isLow ? "IDS_ITEM_DESC_BUFF_2003" : "IDS_ITEM_DESC_BUFF_2004",
        visit.m_cityData->service_union_score_left_time);
}

void Hints::showBuffNotice(const char* key, int64_t secondsLeft) {
    const std::string text =
        ui::fill(Localization::GetLocalDesc(key), {{"[time]", ui::clockText(secondsLeft)}});
    UIInform::openConfirmYes(screen, text);
}
