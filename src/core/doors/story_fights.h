// What the story says of its tasks' fights. The battle goes on with tasks, and completes them, through
// story.h.
#pragma once
#include "core/doors/door.h"

inline constexpr int RED_BEARD = 1;  // the companion whose story is told in dialogues, not in cut-scenes

struct CompanionTaskProgress {
    int companionId = 0;  // 0 without a task
    int taskId = 0, partId = 0;
    int enemyId = 0;  // the NPC whom its current part fights; 0 without a fight
};

namespace doors {

inline Door<CompanionTaskProgress()> companionTaskProgress{"companion task's progress"};
inline Door<bool()> hasMainTaskFight{"fight of the main task's part"};

}  // namespace doors
