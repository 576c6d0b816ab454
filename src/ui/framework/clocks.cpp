/*
 * Formats spans and dates as text and runs countdowns on the timers of nodes. The countdown of a
 * label is built on the one without: each change of the seconds left goes through a text function
 * into the label. A countdown adds up frame times and reports only when the whole seconds change.
 */
#include "ui/framework/clocks.h"

#include <algorithm>
#include <ctime>

#include "ui/framework/widgets.h"

namespace ui {

namespace {

// One key for all labels, so a new countdown on a label cancels the one before.
constexpr std::string_view LABELS_TIMER = "countdown";

// Pads only: 7 becomes 07 and 123 stays. Callers raise negative spans to 0 first.
std::string twoDigits(int64_t number) {
    return (number < 10 ? "0" : "") + std::to_string(number);
}

}  // namespace

std::string clockText(int64_t seconds) {
    seconds = std::max<int64_t>(seconds, 0);
    // 93784 seconds give 26 hours and a rest of 184, so 26:03:04.
    return twoDigits(seconds / HOUR) + ":" + minuteText(seconds % HOUR);
}

std::string minuteText(int64_t seconds) {
    seconds = std::max<int64_t>(seconds, 0);
    return twoDigits(seconds / MINUTE) + ":" + twoDigits(seconds % MINUTE);
}

std::string agoText(int64_t seconds) {
    const auto text = [](const char* key, int64_t count) { return fill(phrase(key), {{"[time]", count}}); };
    if (seconds >= DAY) return text("TIP_EMAIL_BATTLE_LOG_DATS_AGO", seconds / DAY);
    if (seconds >= HOUR) return text("TIP_EMAIL_BATTLE_LOG_HOURS_AGO", seconds / HOUR);
    // Minutes are rounded up, so 61 seconds count as 2, while days and hours above are rounded
    // down.
    return text("TIP_EMAIL_BATTLE_LOG_MINS_AGO", (std::max<int64_t>(seconds, 0) + MINUTE - 1) / MINUTE);
}

std::string days(int64_t count) {
    return numSegment(count) + " " + (count == 1 ? phrase("TIP_DAY") : ui::phrase("IDS_DAY"));
}

std::string formatHourMinuteSecond(int64_t seconds) {
    constexpr std::pair<int64_t, const char*> UNITS[] = {{DAY, "TIP_PALACE_TIME_DOWN_DAY_2"},
        {HOUR, "TIP_PALACE_TIME_DOWN_HOURS_2"}, {MINUTE, "TIP_PALACE_TIME_DOWN_MINS_2"},
        {1, "TIP_PALACE_TIME_DOWN_SECONDS_2"}};
    // From a day on, minutes and seconds are dropped: 183900 becomes 183600, which is 2 days and 3
    // hours.
    if (seconds >= DAY) seconds -= seconds % HOUR;
    // The loop adds nothing to a span below 1, so its text is made here.
    std::string text = seconds < 1 ? "0" + phrase(UNITS[3].second) : "";
    for (const auto& [length, unit] : UNITS) {
        // A unit that comes to 0 is left out: 3605 shows one hour and five seconds, without
        // minutes.
        if (seconds >= length)
            text += (text.empty() ? "" : " ") + numSegment(seconds / length) + phrase(unit);
        seconds %= length;
    }
    return text;
}

std::string dateText(int64_t time) {
    return localTime(time, "%Y/%m/%d");
}

std::string dateTimeText(int64_t time) {
    return localTime(time, "%Y/%m/%d %H:%M");
}

std::string localTime(int64_t time, const char* format) {
    const time_t moment = time;
    tm parts{};
    char text[64];
    if (!localtime_r(&moment, &parts)) return "";
    // strftime gives 0 when the text doesn't fit the buffer, and the result is then empty.
    return {text, strftime(text, sizeof text, format, &parts)};
}

void countDown(Widget* view, std::string_view path, int64_t seconds, std::function<void()> ended,
    std::function<std::string(int64_t)> text) {
    Widget* label = find(view, path);
    // Without the label nothing is started, and `ended` doesn't run either.
    if (!label) return;
    countDown(*label, LABELS_TIMER, seconds, [=](int64_t left) {
        setText(label, "", text(left));
        // With a span of 0 or less this runs before countDown returns.
        if (left == 0 && ended) ended();
    });
}

// It counts the time that passed, not its own calls, so slow frames don't make it late.
void countDown(Node& owner, std::string_view key, int64_t seconds, std::function<void(int64_t)> tick) {
    // Comes first, so a span that is already over also ends the older countdown.
    owner.cancel(key);
    if (seconds <= 0) return tick(0);
    auto step = [&owner, key = std::string(key), tick, seconds, passed = 0.0, told = seconds](
                    double frameTime) mutable {
        // Summed frame times can end just below a whole second; without this margin the change
        // would come a frame late.
        constexpr double ROUNDING = 1e-4;
        passed += frameTime;
        const int64_t left = std::max<int64_t>(seconds - int64_t(passed + ROUNDING), 0);
        // Most frames end here. After a long frame numbers are skipped: 2.5 seconds take 10
        // straight to 8.
        if (left == std::exchange(told, left)) return;
        // Cancelled before the last tick, so that tick can start a new countdown under the same
        // key.
        if (left == 0) owner.cancel(key);
        tick(left);
    };
    owner.every(key, 0, std::move(step));
    // The timer is already set, so a first tick that cancels the key does stop it.
    tick(seconds);
}

}  // namespace ui
