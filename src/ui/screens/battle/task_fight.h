// What follows the fight of a story's task. Most belong to the story, which goes on by itself.
#pragma once
#include "core/doors/story_fights.h"

struct AfterTaskFight {
    enum class Then {
        nothing,
        continueCompanionTask,
        completeCompanionTask,
        completeMainTask,
        results,
        defeat
    };

    bool completesCompanionTask = false;  // before that
    Then then = Then::nothing;

    bool operator==(const AfterTaskFight&) const = default;
};

// The fight is the companion's if it was against his enemy, and else the main task's.
AfterTaskFight afterTaskFight(
    bool isWon, int enemyId, const CompanionTaskProgress& companion, bool hasMainTaskFight);
