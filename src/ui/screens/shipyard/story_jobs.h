// What the story may have to tell in the shipyard: a step of the main task, of a companion's, a dialog.
#pragma once

class UIBasicLayer;

namespace shipyard {

// Plays the first of them that is due after the job that has ended (story_fades.h); 0 starts the chain.
void doNextJob(UIBasicLayer& screen, int endedJob);

void OnDramaPlayEnd();

}  // namespace shipyard
