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

AfterTaskFight afterTaskFight(bool isWon, const CompanionTaskProgress& companion, bool hasMainTaskFight);
