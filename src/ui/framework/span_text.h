// A span of time in words. clocks.h has those that look like a clock.
#pragma once
#include "ui/framework/clocks.h"

namespace ui {

// "1h 2m 5s", without the parts that are 0.
inline std::string formatHourMinuteSecond(int64_t seconds) {
    const auto part = [](int64_t count, const char* unit) {
        return count >= 1 ? std::to_string(count) + unit : "";
    };
    return part(seconds / HOUR, "h ") + part(seconds % HOUR / MINUTE, "m ") + part(seconds % MINUTE, "s");
}

}  // namespace ui
