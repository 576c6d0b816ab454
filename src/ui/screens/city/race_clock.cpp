/*
 * Keeps the sail race's clock: the start copies the time used so far from the shared
 * ActivityEventData, and each later call moves it on by one and counts the shared times down. Both
 * methods return whether race time is left, which tells the caller whether to go on counting.
 */
#include "ui/screens/city/race_clock.h"

#include "data/models/activity_event.h"
#include "data/sums.h"
#include "ui/framework/clocks.h"

bool CityRaceClock::InitSailRacingStatus() {
    constexpr int OUTLINE = 6;
    const ActivityEventData& race = ActivityEventData::getInstance();
    m_racingUseTime = race.racingUseTime;

    const bool isRunning = race.GetIsHavingEvent(ActivityEventData::SAIL_RACE);
    if (auto* title = ui::find<Text>(root, "text_racingtiming")) title->setOutline(Colour::rgb(0), OUTLINE);
    ui::show(root, "panel_racingtiming", isRunning && race.isInEvent);
    showRaceTime();
    return isRunning && race.racingLeftTime > 0;
}

bool CityRaceClock::countRacingTimes() {
    ActivityEventData& race = ActivityEventData::getInstance();
    // The countdowns stop at 0. When the time left goes from 1 to 0, this same call hides the
    // panel and returns false.
    if (race.racingLeftTime > 0) --race.racingLeftTime;
    if (race.racingTimeToOpen > 0) --race.racingTimeToOpen;
    if (race.isInEvent && race.racingLeftTime > 0) {
        m_racingUseTime = limitedSum(m_racingUseTime, 1);
        showRaceTime();
    } else {
        ui::hide(root, "panel_racingtiming");
    }
    return race.racingLeftTime > 0;
}

void CityRaceClock::showRaceTime() {
    // Whole days are dropped: after one day and 5 seconds the clock shows 5 seconds.
    ui::setText(root, "panel_racingtiming/text_time", ui::clockText(m_racingUseTime % ui::DAY));
}
