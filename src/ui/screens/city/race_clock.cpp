#include "ui/screens/city/race_clock.h"

#include "data/models/activity_event.h"
#include "data/sums.h"
#include "ui/framework/clocks.h"

bool CityRaceClock::InitSailRacingStatus() {
    constexpr int OUTLINE = 6;
    const ActivityEventData& race = ActivityEventData::getInstance();
    m_racingStatusReady = true;
    m_racingUseTime = race.racingUseTime;
    m_racingLeftTime = std::max(race.racingLeftTime, 0);
    m_racingTimeToOpen = std::max<int64_t>(race.racingTimeToOpen, 0);

    const bool isRunning = race.GetIsHavingEvent(ActivityEventData::SAIL_RACE);
    if (auto* title = ui::find<Text>(root, "text_racingtiming")) title->setOutline(Colour::rgb(0), OUTLINE);
    ui::show(root, "panel_racingtiming", isRunning && race.isInEvent);
    showRaceTime();
    return isRunning && m_racingLeftTime > 0;
}

bool CityRaceClock::countRacingTimes() {
    ActivityEventData& race = ActivityEventData::getInstance();
    if (m_racingLeftTime > 0) --m_racingLeftTime;
    if (m_racingTimeToOpen > 0) --m_racingTimeToOpen;
    if (m_racingStatusReady) {
        race.racingLeftTime = m_racingLeftTime;
        race.racingTimeToOpen = m_racingTimeToOpen;
    }
    if (race.isInEvent && m_racingLeftTime > 0) {
        m_racingUseTime = limitedSum(m_racingUseTime, 1);
        showRaceTime();
    } else {
        ui::hide(root, "panel_racingtiming");
    }
    return m_racingLeftTime > 0;
}

void CityRaceClock::showRaceTime() {
    ui::setText(root, "panel_racingtiming/text_time", ui::clockText(m_racingUseTime % ui::DAY));
}
