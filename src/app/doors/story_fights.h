// What the battle asks of the story when a fight of a task has ended. It completes tasks through story.h.
#pragma once
#include "app/doors/door.h"

struct CompanionTaskProgress {
    int taskId = 0, partId = 0;
    int partStage = 0;
    bool isPartMarked = false, hasTaskFight = false;  // of its current part; neither without one
};

namespace doors {

inline Door<CompanionTaskProgress()> companionTaskProgress{"companion task's progress"};
inline Door<bool()> isMainTaskPartMarked{"mark of the main task's part"};
inline Door<void(double delay)> notifyUIPartDelayTime{"companion task's next step"};

}  // namespace doors
