// Out of reach: nobody counts for it. Judges the condition of a guide task (SDGuideTasksCondition) by a set
// of counters, and completes the task when it holds.
#pragma once
#include <array>

#include "core/singleton.h"

class SecondaryTask : public SingletonPtr2<SecondaryTask> {
public:
    std::array<int, 20> counters{};  // by their number, from 1
    int conditionId = 1;

    bool matchTaskConidition() const;
    bool checkTaskAction() const;
};
