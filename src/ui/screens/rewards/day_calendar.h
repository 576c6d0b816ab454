// The page "panel_dailyreward" of the bonus centre and of the sign-in screen: thirty days, a close look at
// one of them, and the button that takes today's reward or counts down to the next. It is a member of its
// owner, which talks to the server.
#pragma once
#include "ui/screens/rewards/reward_row.h"

namespace wire {
struct GetDailyReward;
struct GetDailyRewardResult;
}  // namespace wire

class Node;

class DayCalendar {
public:
    DayCalendar(Node& owner, Widget* page, ExplainThing explain, std::function<void()> claim);
    DayCalendar(const DayCalendar&) = delete;

    void show(const wire::GetDailyRewardResult& status, const wire::GetDailyReward& asked);

private:
    Node& owner;
    Widget* const dailyPanel;
    const ExplainThing explain;
    int takenDays = 0;
    int today = 0;  // after a claim it stays the day that was taken, until the next is due
    int detailDay = 0;
    int64_t countdownSeconds = 0;

    int currentDay() const { return takenDays + 1; }

    Widget* cellOf(int day) const;  // null beyond the calendar
    void updateDaysPanel();
    void turnToCurrentDay();
    void ChangeItemDetail(int day);
    void celebrate(int64_t wait);
    void startCountdown(int64_t seconds);
    void showNextDailyRewardTime(int64_t secondsLeft);
    void showIconTime();
    void highlightCurrentDay(bool isLit);
    void tellCountdown(const char* text) const;
};
