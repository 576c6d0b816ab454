/*
 * Turns the city's data and the mail box reply into the state of the hint icons. cityDataTold sets
 * the icons that rest on the city's data in one pass; later a hire, a repair, a bought boost or a
 * mail reply touches just the icon it concerns. The boosts' remaining seconds live in the shared
 * m_cityData, so the one-second count, a purchase and the tap handlers work on the same numbers.
 * Several methods read m_cityData unchecked and need the city's data to have come first.
 */
#include "ui/screens/city/hints.h"

#include "data/static/catalogue/pictures.h"
#include "ui/common/crew/crew_rules.h"
#include "ui/common/looks/boosts.h"
#include "ui/common/ships/broken_equipment.h"
#include "wire/city.h"
#include "wire/mail.h"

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

// A full enough crew also clears needAddSailors, which showSailorOrShipDur reads, so a redraw from
// the same data does not bring the icon back.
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
    // A bag filled exactly to its limit is not too heavy: 100 of 100 shows nothing, 101 does.
    const bool isTooHeavy = visit.m_cityData->current_package_size > visit.m_cityData->max_package_size;
    strip.show(hint::OVERWEIGHT, isTooHeavy, ICON_OVERWEIGHT);
}

void Hints::showDorpservice() {
    const char* dropRate = boosts::dropRatePicture(visit.m_cityData->drop_rate_increase_type);
    strip.show(hint::DROP_RATE, visit.m_cityData->drop_rate_increase_ramian_time > 0, dropRate);

    const int level = visit.m_cityData->service_unio_score_level;
    const bool hasOwnPicture = level == boosts::LOW || level == boosts::HIGH;
    strip.show(hint::UNION_SERVICE, visit.m_cityData->service_union_score_left_time > 0,
        hasOwnPicture ? "res/specialitem_icon/special_point.png" : dropRate);
}

void Hints::buttonImageNotifyShow() {
    ui::show(root, "image_notify_shipyard", BrokenMarks::any());
}

// The purchase goes into m_cityData before the redraw, because showDorpservice takes both time and
// type from there.
void Hints::updataDorpserviceTime(int64_t secondsLeft, int type) {
    visit.m_cityData->drop_rate_increase_ramian_time = secondsLeft;
    visit.m_cityData->drop_rate_increase_type = type;
    showDorpservice();
}

// The result tells updateBySecond whether the boosts still need the clock.
bool Hints::countBonusTimes() {
    if (boosts::passSecond(*visit.m_cityData)) showDorpservice();
    return boosts::areRunning(*visit.m_cityData);
}

void Hints::initAndFlushDropRateView() {
    if (const auto& city = visit.m_cityData)
        boosts::explainDropRate(screen, city->drop_rate_increase_type, city->drop_rate_increase_ramian_time);
}

void Hints::FlushServiceView() {
    if (const auto& city = visit.m_cityData)
        boosts::explainUnionScore(
            screen, city->service_unio_score_level, city->service_union_score_left_time);
}
