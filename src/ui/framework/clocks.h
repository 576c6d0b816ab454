// Spans of time, dates and countdowns. All count in seconds; a span below 0 reads as 0.
#pragma once
#include "ui/framework/widgets.h"

namespace ui {

inline constexpr int64_t MINUTE = 60, HOUR = 60 * MINUTE, DAY = 24 * HOUR;

std::string clockText(int64_t seconds);   // 01:02:03; the hours run past 24
std::string minuteText(int64_t seconds);  // 02:03; the minutes run past 60
std::string agoText(int64_t seconds);     // 3d ago, 2h ago, or the minutes begun
std::string days(int64_t count);          // 1 day, 3 days

// A span that doesn't run as a clock: 2d 3h, 1h 5m 45s, 0s.
std::string formatHourMinuteSecond(int64_t seconds);

// Of seconds since 1970, in the device's time zone.
std::string dateText(int64_t time);                       // 2024/03/09
std::string dateTimeText(int64_t time);                   // 2024/03/09 18:05
std::string localTime(int64_t time, const char* format);  // that of strftime

// The label shows the time left, down to 0, and then `ended` runs. A label has one countdown, which ends with
// it. `text` may be any function: [](int64_t left) { return fill(phrase(key), {{"[day]", left / DAY}}); }
void countDown(Widget* view, std::string_view path, int64_t seconds, std::function<void()> ended = nullptr,
    std::function<std::string(int64_t left)> text = clockText);

// Without a label: `tick` runs at once and whenever the seconds left change, the last time with 0. It is a
// timer of the owner: cancel(key) stops it.
void countDown(Node& owner, std::string_view key, int64_t seconds, std::function<void(int64_t left)> tick);

}  // namespace ui
