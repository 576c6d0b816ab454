/*
 * Counts nanoseconds since 1970, read from the system clock until drive() stores a start in
 * `driven`, which pass() then moves on.
 */
#include "engine/core/wall_clock.h"

#include <atomic>
#include <chrono>
#include <cmath>

namespace {

constexpr int64_t A_SECOND = 1'000'000'000, AN_HOUR = 3600 * A_SECOND, A_DAY = 24 * AN_HOUR;

std::atomic<int64_t> driven = 0;  // 0 while the device's clock counts

int64_t deviceTime() {
    return std::chrono::nanoseconds(std::chrono::system_clock::now().time_since_epoch()).count();
}

}  // namespace

int64_t wallClock::nanoseconds() {
    return driven ? driven.load() : deviceTime();
}

int64_t wallClock::seconds() {
    return nanoseconds() / A_SECOND;
}

void wallClock::drive() {
    // Integer division drops the hours: 2.7 days become 2, plus 12 hours, which is noon in UTC.
    driven = deviceTime() / A_DAY * A_DAY + 12 * AN_HOUR;
}

void wallClock::pass(double seconds) {
    if (driven) driven += std::llround(seconds * A_SECOND);
}
