/*
 * Keeps the race's countdown and the player's stopwatch running between the server's replies. The
 * constructor asks for the race's status; the reply copies the times out of the shared
 * ActivityEventData and starts a timer of one second, whose ticks write the remaining time back
 * there. At zero the timer stops, and the status is asked for again unless the end has been told
 * already.
 */
#include "ui/screens/sailing/hud/race_clock.h"

#include "core/doors/offers.h"
#include "data/models/activity_event.h"
#include "data/sums.h"
#include "ui/common/voyages/race.h"
#include "ui/framework/clocks.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window_manager.h"
#include "wire/racing.h"

namespace {

constexpr const char *SIGN = "panel_event", *STOPWATCH = "panel_racingtiming", *TIMER = "race";

ActivityEventData& race() {
    return ActivityEventData::getInstance();
}

}  // namespace

const ButtonTable<RaceClock> RaceClock::buttons = {{"image_sailracing", &RaceClock::openRace}};

const ReplyTable<RaceClock> RaceClock::replies = {
    on<wire::GetRacingStatusResult>(&RaceClock::InitSailRacingStatus),
    on<wire::EndRacingEventResult>(&RaceClock::FinishSailRacing),
};

RaceClock::RaceClock(UISailHUD& hud) : HudPart(hud) {
    use(buttons, replies);
    hud.listenTo(ui::find(root(), "image_sailracing"));
    askAboutTheRace(withoutLoading(&hud));
}

// False until the first status reply, since the time left starts at zero.
bool RaceClock::endsIn(int cityId) const {
    return race().isInEvent && race().racingStatusEndCity == cityId && m_racingLeftTime != 0;
}

// Takes the times from the shared data and not from the reply, so it relies on that data being up
// to date first. It may run again while the timer is on: a closed race cancels it.
void RaceClock::InitSailRacingStatus() {
    m_racingLeftTime = race().racingLeftTime;
    m_racingUseTime = race().racingUseTime;
    const bool isOpen = race().GetIsHavingEvent(ActivityEventData::SAIL_RACE) && m_racingLeftTime > 0;
    ui::show(root(), SIGN, isOpen);
    ui::show(root(), STOPWATCH, isOpen && race().isInEvent);
    if (!isOpen) return hud.cancel(TIMER);
    showTimes();
    hud.every(TIMER, 1, [this] { updateBySecond(); });
}

void RaceClock::updateBySecond() {
    // The test comes before the subtraction, so zero stays on show for one tick before the race
    // closes.
    if (m_racingLeftTime == 0) return raceClosed();
    race().racingLeftTime = --m_racingLeftTime;
    // Counts down but stops at zero: 5 becomes 4, 1 becomes 0, and 0 stays 0.
    race().racingTimeToOpen = std::max<int64_t>(race().racingTimeToOpen, 1) - 1;
    if (race().isInEvent) {
        m_racingUseTime = limitedSum(m_racingUseTime, 1);
    } else {
        ui::hide(root(), STOPWATCH);
    }
    showTimes();
}

void RaceClock::showTimes() {
    ui::setText(root(), "image_sailracing/Text_2", ui::clockText(m_racingLeftTime % ui::DAY));
    ui::setText(root(), "panel_racingtiming/text_time", ui::clockText(m_racingUseTime % ui::DAY));
}

void RaceClock::raceClosed() {
    hud.cancel(TIMER);
    // The flag lives in the shared data, so a HUD built later does not tell the end or ask again
    // while it is set.
    if (std::exchange(race().isRaceOverTold, true)) return;
    if (race().isInEvent) UIInform::openConfirmYes(hud, "TIP_RACE_OVER_TIPS");
    askAboutTheRace(withoutLoading(&hud));
}

// Without a time the run did not count.
void RaceClock::FinishSailRacing(const wire::EndRacingEventResult& end) {
    if (end.use_time == 0) return;
    ui::hide(root(), STOPWATCH);
    UIInform::openConfirmYes(
        hud, ui::fill(ui::phrase("IDS_RACE_FINISH"), {{"[time]", ui::minuteText(end.use_time)}}));
}

void RaceClock::openRace() {
    // The first objection ends the test, so the player never gets both answers to one tap.
    if (hud.objectsToAutoTrade() || hud.objectsToExploring()) return;
    // The window keeps a hold of its own.
    sea.leaveRouteFor([](const Hold&) { UIManager::PushUI(_UI_SAIL_RACING, "", true); });
}
