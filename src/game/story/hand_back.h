// How a step of the story gives the screen back to the player.
#pragma once
#include "ui/framework/story_fades.h"

namespace story {

// The panels return, a ship sails on, and the screen takes up what comes after this job. Nothing is
// completed.
void handBack(JobIndex job);

}  // namespace story
