// What others tell the city's main screen. While it is not on show, they do nothing.
#pragma once
#include "app/doors/door.h"

namespace doors {

inline Door<void(bool shown)> showVerify{"city's verification button"};
inline Door<void()> flushExpAndRepLv{"city's levels"};

// Between the two the city is out of sight, and the next data that it gets are those of a landing.
inline Door<void()> escortLeavesCity{"start of an escort"};
inline Door<void()> escortReachesCity{"end of an escort"};

}  // namespace doors
