// The story in the tavern: a step of the main task, one of a companion's, or a dialogue that the server
// names. The panels make way while it plays.
#pragma once
#include <optional>

#include "ui/framework/story_fades.h"
#include "ui/screens/tavern/page.h"

namespace tavern {

class StoryJobs : public ScreenPart {
public:
    explicit StoryJobs(UIBasicLayer& tavern);

    void doNextJob(JobIndex ended);  // starts one at most
    void playPendingDialog();        // if the hero has one

private:
    static const EventTable<StoryJobs> events;

    std::optional<JobIndex> playing;

    void playDrama(JobIndex job);
    void OnPlayEndDrama();
    void OnDramaPlayEnd();
};

}  // namespace tavern
