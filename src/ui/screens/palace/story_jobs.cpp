/*
 * One story job is started at a time, in the order main task, companion, dialogue. The caller
 * names the job that has ended, and only jobs with a higher number are tried, so a finished one is
 * not begun again.
 */
#include "ui/screens/palace/story_jobs.h"

#include "core/doors/story.h"
#include "ui/common/story/story_steps.h"
#include "ui/framework/story_fades.h"
#include "ui/framework/widgets.h"

namespace palace {

namespace {

constexpr double STORY_DELAY = 0.5;

}  // namespace

const EventTable<StoryJobs> StoryJobs::events = {{EVT_DRAMA_ENDED, &StoryJobs::OnDramaPlayEnd}};

StoryJobs::StoryJobs(UIBasicLayer& palace, const Court& court) : ScreenPart(palace), court(court) {
    use(events);
}

void StoryJobs::doNextJob(JobIndex ended) {
    if (ended < JOB_MAIN_TASK && playsMainTask()) return;
    if (ended < JOB_COMPANION_TASK && playsCompanionTask()) return;
    if (ended < JOB_TRIGGER_DIALOG) ui::playTriggerDialog(screen);
}

bool StoryJobs::playsMainTask() {
    ui::addNeedControlWidgetForHideOrShow(nullptr, true);
    return ui::playMainTaskStep();
}

bool StoryJobs::playsCompanionTask() {
    // This is tested before anything is registered, so without a step the widgets stay untouched
    // and doNextJob() can pass on to the dialogue.
    if (doors::checkCompanionTaskAction() == 0) return false;
    ui::addNeedControlWidgetForHideOrShow(ui::find(court.view(), "panel_palace"), true);
    ui::addNeedControlWidgetForHideOrShow(ui::find(court.view(), "panel_actionbar"), false);
    ui::addNeedControlWidgetForHideOrShow(court.mainButtons(), false);
    ui::allTaskInfo(false, JOB_COMPANION_TASK);
    doors::playCompanionTaskAction(0);
    return true;
}

// The counterpart of the allTaskInfo(false) call in playsCompanionTask(), for the same job.
void StoryJobs::OnDramaPlayEnd() {
    ui::allTaskInfo(true, JOB_COMPANION_TASK, STORY_DELAY, true);
}

}  // namespace palace
