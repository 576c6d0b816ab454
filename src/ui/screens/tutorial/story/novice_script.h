// Which directions and sentences a step of the novice story has. The hero's table of sentences begins with
// the opening of his nation, which is step 1; what follows is directed alike for all (assets/story/novice/).
#pragma once
#include "game/story/dialogue/dialogue_lines.h"
#include "game/story/dialogue/dialogue_script.h"

struct NoviceScript {
    DialogueScript directions;
    SpokenLines lines;

    static NoviceScript of(int step);

    bool tells(int step) const;
};
