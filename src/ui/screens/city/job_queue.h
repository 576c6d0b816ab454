// What follows an arrival, one thing at a time (JobIndex). A job that shows something or asks the server
// stops the queue; whoever ends that calls the screen's notifyCompleted.
#pragma once
#include "ui/framework/story_fades.h"
#include "ui/screens/city/guard.h"
#include "ui/screens/city/help_texts.h"
#include "ui/screens/city/rating.h"

class JobQueue : public CityPart {
public:
    JobQueue(CityVisit& visit, CityGuard& guard, Street& street, HelpTexts& helpTexts);

    void start();
    void goOnAfter(JobIndex ended);
    void catchUpOnHelpTexts();  // once a second: the scene may have moved when their turn came

private:
    static const EventTable<JobQueue> events;

    CityGuard& guard;
    Street& street;
    HelpTexts& helpTexts;
    RatingPrompt rating{screen, guard};
    JobIndex m_job = JOB_ARRIVAL;  // the latest
    bool m_mainTaskGuardShown = false;

    bool doNextJob(JobIndex job);  // true when the next one follows at once
    void playDrama(JobIndex story);
    void OnDramaPlayEnd();
    void IsShowMainAction();
    bool showOfflineReport();
    bool showHelpTexts();  // true when it has gone on to the unlocks
    bool showTaskTracker();
};
