// The story in the palace: a step of the main task, one of a companion's, or a dialogue that the server has
// named.
#pragma once
#include "ui/framework/tables.h"
#include "ui/screens/palace/court.h"

namespace palace {

class StoryJobs : public ScreenPart {
public:
    StoryJobs(UIBasicLayer& palace, const Court& court);

    void doNextJob(JobIndex ended);  // starts one at most
    bool playsMainTask();            // if it has a step here

private:
    static const EventTable<StoryJobs> events;

    const Court& court;

    bool playsCompanionTask();
    void OnDramaPlayEnd();
};

}  // namespace palace
