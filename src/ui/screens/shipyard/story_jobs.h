// What the story may have to tell in the shipyard: a step of the main task, of a companion's, a dialog.
#pragma once

class UIBasicLayer;
enum JobIndex : int;

namespace shipyard {

// Plays the first of them that is due after the job that has ended.
void doNextJob(UIBasicLayer& screen, JobIndex ended);

void OnDramaPlayEnd();

}  // namespace shipyard
