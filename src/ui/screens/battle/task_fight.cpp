#include "ui/screens/battle/task_fight.h"

// Three parts of Red Beard's story are special: 5/2 goes on only after a defeat, 7/2 only after a victory,
// and 9/1 whatever the outcome.
AfterTaskFight afterTaskFight(bool isWon, const CompanionTaskProgress& companion, bool hasMainTaskFight) {
    using enum AfterTaskFight::Then;
    const auto isAt = [&](int task, int part) {
        return companion.taskId == task && companion.partId == part;
    };
    if (companion.companionId > RED_BEARD && companion.hasFight)
        return {false, isWon ? continueCompanionTask : completeCompanionTask};

    const bool isRedBeards = companion.companionId == RED_BEARD,
               isItsFight = isRedBeards && companion.hasFight;
    const bool completes = isItsFight && !isAt(5, 2) && !isAt(7, 2);
    if (isItsFight && isAt(9, 1)) return {completes, nothing};
    if (!isWon) return {completes, isRedBeards && isAt(5, 2) ? completeCompanionTask : defeat};
    return {completes, hasMainTaskFight ? completeMainTask : isAt(7, 2) ? completeCompanionTask : results};
}
