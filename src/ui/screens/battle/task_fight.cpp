#include "ui/screens/battle/task_fight.h"

// Three parts of the companions' tasks are special: 5/2 goes on only after a defeat, 7/2 only after a
// victory, and 9/1 whatever the outcome.
AfterTaskFight afterTaskFight(bool isWon, const CompanionTaskProgress& companion, bool isMainPartMarked) {
    using enum AfterTaskFight::Then;
    const auto isAt = [&](int task, int part) {
        return companion.taskId == task && companion.partId == part;
    };
    if (companion.partStage >= 2 && companion.isPartMarked)
        return {false, isWon ? continueCompanionTask : completeCompanionTask};

    const bool isItsFight = companion.partStage == 1 && companion.hasTaskFight;
    const bool completes = isItsFight && !isAt(5, 2) && !isAt(7, 2);
    if (isItsFight && isAt(9, 1)) return {completes, nothing};
    if (!isWon) return {completes, companion.partStage == 1 && isAt(5, 2) ? completeCompanionTask : defeat};
    return {completes, isMainPartMarked ? completeMainTask : isAt(7, 2) ? completeCompanionTask : results};
}
