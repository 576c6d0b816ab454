/*
 * Draws the month of daily rewards and keeps it in step with the server's answers and a running
 * countdown. show either redraws the whole page or, right after a successful claim, celebrates and
 * leaves the rest as it is. Both paths start the countdown, whose ticks set countdownSeconds; that
 * value decides whether the button claims or only tells the time left. When it runs out, the page
 * turns to the next day without a new answer. The timers run on the owner.
 */
#include "ui/screens/rewards/day_calendar.h"

#include <algorithm>

#include "data/sums.h"
#include "engine/actions/actions.h"
#include "engine/files/settings.h"
#include "ui/framework/audio.h"
#include "ui/framework/clocks.h"
#include "ui/framework/inform.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "wire/rewards.h"

namespace {

constexpr const char *NEXT_REWARD_TIMER = "next reward", *HIGHLIGHT_TIMER = "highlight";

// An action stopped in mid-fade would leave the widget half transparent, so full opacity is
// restored.
void StopAllActionsIn(Widget* widget) {
    if (!widget) return;
    widget->stopActions();
    widget->setOpacity(255);
}

// One round takes a second, half out and half in, and repeats until StopAllActionsIn ends it.
void showIcon(Widget* widget) {
    constexpr double FADE = 0.5;
    if (!widget) return;
    widget->setOpacity(0);
    widget->run(act::forever(act::sequence(act::fadeOut(FADE), act::fadeIn(FADE))));
}

}  // namespace

DayCalendar::DayCalendar(Node& owner, Widget* page, ExplainThing explain, std::function<void()> claim)
    : owner(owner), dailyPanel(page), explain(std::move(explain)) {
    ui::onTap(dailyPanel, "button_left", [this] { ChangeItemDetail(detailDay - 1); });
    ui::onTap(dailyPanel, "button_right", [this] { ChangeItemDetail(detailDay + 1); });
    // The member has to be named with this, since the constructor's parameter of the same name
    // hides it and has been moved from.
    ui::onTap(dailyPanel, "image_ship", [this] {
        if (const auto reward = rewardOfDay(detailDay)) this->explain(*reward);
    });
    ui::onTap(dailyPanel, "button_take", [this, claim = std::move(claim)] {
        countdownSeconds > 0 ? tellCountdown("TIP_DAILYREWARD_KEEP_NEXT") : claim();
    });
}

// A claim's answer counts as a success when nothing is due any more, no countdown was running and
// the page has been drawn before, which today > 0 tells. Other answers redraw the page.
void DayCalendar::show(const wire::GetDailyRewardResult& status, const wire::GetDailyReward& asked) {
    const bool isDue = status.has_continuous_reward != 0;
    const int64_t wait = limitedInt(double(status.next_get_time) - double(status.server_time));
    // A highlight still waiting from the last countdown would otherwise light up a day after the
    // new state is drawn.
    owner.cancel(HIGHLIGHT_TIMER);
    // While it counts down, this answers the second of two quick taps.
    if (asked.is_claim && !isDue && countdownSeconds <= 0 && today > 0) return celebrate(wait);
    // This comes first because the next three calls work out the current day from takenDays.
    takenDays = takenDaysOf(status.totalcontinuousdays);
    updateDaysPanel();
    turnToCurrentDay();
    highlightCurrentDay(isDue);
    // Set before the countdown starts, which writes the time over it when there is something to
    // wait for.
    ui::setPhrase(dailyPanel, "button_take", "IDS_DAILYREWARD_TAKE");
    startCountdown(isDue ? 0 : wait);
    if (!isDue) return;
    settings().setInt("dailyreward_data", status.totalcontinuousdays);
    settings().flush();
}

Widget* DayCalendar::cellOf(int day) const {
    return ui::find(dailyPanel, "image_day_" + std::to_string(day));
}

// With four days taken, days 1 to 4 get the tick and day 5 is the current one. Blinking is stopped
// in each cell, as the current day may have moved on.
void DayCalendar::updateDaysPanel() {
    for (int day = 1; day <= CALENDAR_DAYS; ++day) {
        Widget* cell = cellOf(day);
        const std::optional<ThingAmount> reward = rewardOfDay(day);
        StopAllActionsIn(ui::find(cell, "image_goods"));
        ui::show(cell, {"image_cd", "image_right"}, day <= takenDays);
        ui::show(cell, {"image_goods", "label_num", "button_equip_items"}, reward.has_value());
        if (!reward) continue;
        ui::setIcon(cell, "image_goods", getItemIconPath(reward->id, IMAGE_ICON_BIG));
        ui::setNumber(cell, "label_num", reward->amount);
        ui::setOutline(cell, "label_num", 4);
        ui::onTap(cell, "button_equip_items", [this, reward] { explain(*reward); });
    }
}

void DayCalendar::turnToCurrentDay() {
    today = currentDay();
    ChangeItemDetail(today);
}

// Only today and the days to come can be looked at, and only today's reward can be taken.
void DayCalendar::ChangeItemDetail(int day) {
    // The two bounds can cross: once thirty days are taken, today becomes 31, and max then min
    // still gives 30. std::clamp does not allow such bounds.
    detailDay = std::min(std::max(day, today), CALENDAR_DAYS);
    ui::show(dailyPanel, "button_left", detailDay > today);
    ui::show(dailyPanel, "button_right", detailDay < CALENDAR_DAYS);
    // On a later day the button appears only to show a running countdown. With none running it is
    // hidden there, so a claim cannot start from a day that is not due.
    ui::show(dailyPanel, "button_take", detailDay <= today || countdownSeconds > 0);
    const char* title = detailDay == today ? "IDS_REWARD_OF_TODAY" : "IDS_DAILY_REWARD_DAYS";
    ui::setPhrase(dailyPanel, "label_reward_today", title, {{"[day]", detailDay}});

    const std::optional<ThingAmount> reward = rewardOfDay(detailDay);
    ui::show(dailyPanel, {"image_ship", "label_you_get_item"}, reward.has_value());
    if (!reward) return;
    ui::setIcon(dailyPanel, "image_ship", getItemIconPath(reward->id, IMAGE_ICON_BIG));
    ui::setText(dailyPanel, "label_you_get_item", getItemName(reward->id) + " " + ui::times(reward->amount));
}

// currentDay() is the claimed day only until takenDays is raised, so the light and the tick come
// first. With takenDays at 4, day 5 is ticked, then takenDays becomes 5, while today stays 5 until
// the countdown ends.
void DayCalendar::celebrate(int64_t wait) {
    constexpr double POP = 0.3;
    constexpr float LARGEST = 1.3;
    highlightCurrentDay(false);
    audio().vplayButtonEffect(Sound::itemUsed);
    ui::show(cellOf(currentDay()), {"image_cd", "image_right"});
    if (Widget* tick = ui::find(cellOf(currentDay()), "image_right")) {
        tick->setScale(0);
        tick->run(act::sequence(act::scaleTo(LARGEST, POP), act::scaleTo(1.0f, POP)));
    }
    takenDays = std::min(currentDay(), CALENDAR_DAYS);
    startCountdown(wait - 1);  // the second in which the server answered counts as gone
    tellCountdown("TIP_DAILYREWARD_REWARD_GET");
}

// It takes the place of one that runs, also when there is nothing to count.
void DayCalendar::startCountdown(int64_t seconds) {
    ui::countDown(owner, NEXT_REWARD_TIMER, seconds, [this](int64_t left) { showNextDailyRewardTime(left); });
}

void DayCalendar::showNextDailyRewardTime(int64_t secondsLeft) {
    constexpr double HIGHLIGHT_DELAY = 0.3;
    // True only on the step from a positive value to zero. A countdown started at zero on a fresh
    // page goes from 0 to 0 and sets off nothing. The new value is stored before turnToCurrentDay,
    // which reads it for the button.
    const bool ranOut = std::exchange(countdownSeconds, secondsLeft) > 0 && secondsLeft == 0;
    ui::setBright(dailyPanel, "button_take", secondsLeft == 0);
    if (secondsLeft > 0) ui::setText(dailyPanel, "button_take", signInCountdownText(secondsLeft));
    if (!ranOut) return;
    turnToCurrentDay();
    owner.after(HIGHLIGHT_TIMER, HIGHLIGHT_DELAY, [this] { showIconTime(); });
}

void DayCalendar::showIconTime() {
    highlightCurrentDay(true);
}

// Old actions are stopped before new ones begin, so a repeated call does not stack two fades. Past
// the last day there is no cell, and both helpers pass over a null widget.
void DayCalendar::highlightCurrentDay(bool isLit) {
    ui::show(dailyPanel, "image_light", isLit);
    for (Widget* blinking :
        {ui::find(dailyPanel, "image_light"), ui::find(cellOf(currentDay()), "image_goods")}) {
        StopAllActionsIn(blinking);
        if (isLit) showIcon(blinking);
    }
}

void DayCalendar::tellCountdown(const char* text) const {
    UIInform::openViewAutoClose(
        owner, text, {.seconds = 3, .timeText = signInCountdownText(countdownSeconds)});
}
