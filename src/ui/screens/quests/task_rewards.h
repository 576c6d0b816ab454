// What the tables promise for a task.
#pragma once
#include "data/models/task.h"

// Empty for a task without a row.
Present rewardOfMainTask(int taskId);
Present rewardOfGuideTask(int taskId);
