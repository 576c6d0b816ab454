// What others tell the city's main screen. While it is not on show, they do nothing.
#pragma once
#include "app/doors/door.h"

namespace doors {

inline Door<void(bool shown)> showVerify{"city's verification button"};
inline Door<void()> flushExpAndRepLv{"city's levels"};

}  // namespace doors
