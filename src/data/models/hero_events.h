// What changes with the hero. Apart from him, since nearly every screen reads him and few wait for this.
#pragma once
#include "core/events.h"

inline constexpr Event<> EVT_MONEY_CHANGED{"EVT_MONEY_CHANGED"};
inline constexpr Event<> EVT_PROGRESS_CHANGED{"EVT_PROGRESS_CHANGED"};
inline constexpr Event<> EVT_WANTED_STATUS_CHANGED{"EVT_WANTED_STATUS_CHANGED"};
