#include "ui/screens/battle/task_fight.h"

// Three parts of Red Beard's story are special: 5/2 goes on only after a defeat, 7/2 only after a victory,
// and 9/1 whatever the outcome.
AfterTaskFight afterTaskFight(
    bool isWon, int enemyId, const CompanionTaskProgress& companion, bool hasMainTaskFight) {
    using enum AfterTaskFight::Then;
    if (companion.enemyId == 0 || companion.enemyId != enemyId)
        return {false, !isWon ? defeat : hasMainTaskFight ? completeMainTask : results};
    if (companion.companionId > RED_BEARD)
        return {false, isWon ? continueCompanionTask : completeCompanionTask};

    const auto isAt = [&](int task, int part) {
        return companion.taskId == task && companion.partId == part;
    };
    if (isAt(5, 2)) return {false, isWon ? results : completeCompanionTask};
    if (isAt(7, 2)) return {false, isWon ? completeCompanionTask : defeat};
    return {true, isAt(9, 1) ? nothing : isWon ? results : defeat};
}
