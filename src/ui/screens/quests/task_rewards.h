// What the tables promise for a task.
#pragma once
#include "ui/common/story/present.h"

inline constexpr const char* REWARD_REFUSED = "IDS_GET_REWARD_FAILED";

// Empty for a task without a row.
Present rewardOfMainTask(int taskId);
Present rewardOfGuideTask(int taskId);
