// What the sea tells the main task and the companion task, and asks of them.
#pragma once
#include <optional>

#include "core/doors/door.h"
#include "engine/core/geometry.h"

// Where the part of a task that is due takes place, on the sea map. A point with a 0 in it is none.
struct SeaTaskPart {
    Point point;
    float radius = 0;
};

namespace doors {

// For both tasks, in every frame in which the player steers.
inline Door<void(int x, int y, int sailingDays)> reportSeaXY{"story's place at sea"};

// None while the task has no part.
inline Door<std::optional<SeaTaskPart>()> mainTaskSeaPart{"main task's part"};
inline Door<std::optional<SeaTaskPart>()> companionTaskSeaPart{"companion task's part"};

// True when the part's action is due (checkTaskAction) and was not started yet. It then counts as started,
// and the sea has it played (story.h).
inline Door<bool()> startMainTaskAction{"start of the main task's action"};
inline Door<bool()> startCompanionTaskAction{"start of the companion task's action"};

// Whether the companion task's part names this NPC: as its own, or as the target of a condition of type 11.
inline Door<bool(int npcId)> isCompanionTaskTarget{"companion task's target"};

}  // namespace doors
