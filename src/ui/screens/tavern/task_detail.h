// The right half of the task page: goal, time, chance, rewards and story of one task.
#pragma once
#include "engine/ui/scroll.h"
#include "ui/screens/tavern/page.h"

namespace tavern {

void showTaskInfo(UIBasicLayer& tavern, List* detail, const SideTask& task, const Visit& visit);

}  // namespace tavern
