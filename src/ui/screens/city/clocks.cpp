// What counts seconds in the city: the time online, the two bonuses and the sail race.
#include "ui/framework/clocks.h"

#include "data/models/activity_event.h"
#include "data/models/bonus.h"
#include "data/static/records/activities.h"
#include "data/sums.h"
#include "net/proto/wire.h"
#include "ui/screens/city/main_city.h"

namespace {

constexpr const char* CLOCKS = "clocks";

// True in the second in which it runs out.
template <class Seconds>
bool countDown(Seconds& left) {
    // Going from 1 to 0 gives true once. A value already at 0 or below stays as it is and gives
    // false, so the end is not reported again.
    return left > 0 && --left == 0;
}

void showRaceTime(Widget* root, int seconds) {
    // Whole days are dropped, so a time of exactly one day reads as zero.
    ui::setText(root, "panel_racingtiming/text_time", ui::clockText(seconds % ui::DAY));
}

}  // namespace

void UIMain::startClocks() {
    every(CLOCKS, 1, [this] { updateBySecond(); });
}

// Without city data the second is skipped but the clock goes on. The counters run first, so that
// the check at the end sees the values of this second.
void UIMain::updateBySecond() {
    if (!m_cityData) return;
    countOnlineTime();
    countBonusTimes();
    if (jobs.m_nextJobStep > int(CityJob::unlocks)) initHelpText();
    countRacingTimes();

    // The clock stops itself when none of these is left. Whoever sets a new time afterwards has to
    // call startClocks again, as InitSailRacingStatus and updataDorpserviceTime do.
    const bool counts = racing.m_racingLeftTime > 0 || rewards.m_onlineRewardPending ||
                        m_cityData->drop_rate_increase_ramian_time > 0 ||
                        m_cityData->service_union_score_left_time > 0;
    if (!counts) cancel(CLOCKS);
}

// Works out afresh each second whether a reward is still unclaimed, which keeps the clock going,
// and whether one can be claimed now.
void UIMain::countOnlineTime() {
    rewards.m_onlineRewardPending = false;
    const wire::GetOnlineRewardListResult* list = rewards.m_onlineRewards.get();
    if (!list) return;
    rewards.m_onlineSeconds = limitedSum(rewards.m_onlineSeconds, 1);

    // With more rewards in the answer than rows in the table, none is looked at, since a row could
    // be missing.
    const bool isKnown = list->n_rewards <= size_t(SDOnlineReward::GetIntTable().size());
    bool isReady = false;
    for (size_t step = 0; isKnown && step < list->n_rewards; ++step) {
        if (list->rewards[step]->status != 0) continue;  // claimed
        rewards.m_onlineRewardPending = true;
        // Rows count from 1 and hold minutes: an online_time of 5 is reached at 300 seconds. One
        // step that is ready is enough.
        isReady |= SDOnlineReward::row(int(step) + 1).online_time * ui::MINUTE <= rewards.m_onlineSeconds;
    }
    BonusData::getInstance().isCanGetReward = isReady;
    // The daily reward shares this mark, so it is not cleared while that reward waits.
    if (isReady || !rewards.dailyRewardWaits) showRewardMark(isReady);
}

void UIMain::countBonusTimes() {
    if (countDown(m_cityData->drop_rate_increase_ramian_time)) hints.show(hint::DROP_RATE, false);
    if (countDown(m_cityData->service_union_score_left_time)) hints.show(hint::UNION_SERVICE, false);
}

void UIMain::countRacingTimes() {
    ActivityEventData& race = ActivityEventData::getInstance();
    countDown(racing.m_racingLeftTime);
    countDown(racing.m_racingTimeToOpen);
    // Until InitSailRacingStatus has read the shared times, they must not be overwritten with this
    // part's own.
    if (racing.m_racingStatusReady) {
        race.racingLeftTime = racing.m_racingLeftTime;
        race.racingTimeToOpen = racing.m_racingTimeToOpen;
    }
    // The used time grows only while the hero is in the race and time is left; otherwise the panel
    // is hidden.
    if (!race.isInEvent || racing.m_racingLeftTime <= 0) return ui::hide(root, "panel_racingtiming");
    racing.m_racingUseTime = limitedSum(racing.m_racingUseTime, 1);
    race.playerUsedTime = float(racing.m_racingUseTime);
    showRaceTime(root, racing.m_racingUseTime);
}

void UIMain::InitSailRacingStatus() {
    constexpr int OUTLINE = 6;
    const ActivityEventData& race = ActivityEventData::getInstance();
    // Replaces the whole racing state, so fields not named here return to their defaults. Negative
    // times become 0.
    racing = {
        .m_racingStatusReady = true,
        .m_racingUseTime = race.racingUseTime,
        .m_racingLeftTime = std::max(race.racingLeftTime, 0),
        .m_racingTimeToOpen = std::max<int64_t>(race.racingTimeToOpen, 0),
    };
    const bool isRunning = race.GetIsHavingEvent(ActivityEventData::SAIL_RACE);
    if (auto* title = ui::find<Text>(root, "text_racingtiming")) title->setOutline(Colour::rgb(0), OUTLINE);
    ui::show(root, "panel_racingtiming", isRunning && race.isInEvent);
    showRaceTime(root, racing.m_racingUseTime);
    if (isRunning && racing.m_racingLeftTime > 0) startClocks();
}
