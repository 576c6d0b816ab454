// The list of tasks at the side of the city and the sea.
#pragma once
#include "core/events.h"

inline constexpr Event<> EVT_TASK_TRACKER_HIDE{"EVT_TASK_TRACKER_HIDE"};
inline constexpr Event<> EVT_TASK_TRACKER_SHOW_CHOSEN{"EVT_TASK_TRACKER_SHOW_CHOSEN"};
inline constexpr Event<> EVT_TASK_TRACKER_SLIDE_IN{"EVT_TASK_TRACKER_SLIDE_IN"};
inline constexpr Event<> EVT_TASK_TRACKER_SET_REF_NODE{"EVT_TASK_TRACKER_SET_REF_NODE"};
inline constexpr Event<> EVT_TASK_TRACKER_UNSET_REF_NODE{"EVT_TASK_TRACKER_UNSET_REF_NODE"};
