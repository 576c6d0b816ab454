// The right half of the task page: goal, time, chance, rewards and story of one task.
#pragma once
#include "engine/ui/scroll.h"
#include "ui/screens/tavern/page.h"

namespace tavern {

enum class TaskStage { offered, underWay, finished, tooLate };

TaskStage stageOf(const BoardTask& task, const TaskBoard& board);

void showTaskInfo(UIBasicLayer& tavern, List* detail, const BoardTask& task, const Visit& visit);

}  // namespace tavern
