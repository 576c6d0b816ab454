/*
 * Plays one story job at a time in the tavern and has the panels make way for it. doNextJob picks
 * the job, playDrama remembers it in playing and clears the screen, and the two drama events bring
 * the panels back through ui::allTaskInfo.
 */
#include "ui/screens/tavern/story_jobs.h"

#include <utility>

#include "core/doors/story.h"
#include "ui/screens/tavern/favour.h"

namespace tavern {

namespace {

constexpr double DELAY = 0.5;

}  // namespace

const EventTable<StoryJobs> StoryJobs::events = {
    {EVT_DRAMA_COMPLETED, &StoryJobs::OnPlayEndDrama},
    {EVT_DRAMA_ENDED, &StoryJobs::OnDramaPlayEnd},
};

StoryJobs::StoryJobs(UIBasicLayer& tavern) : ScreenPart(tavern) {
    use(events);
}

// Tries just the jobs that come after the one that ended, so JOB_MAIN_TASK leads to a companion's
// step or the dialogue. This relies on the order of the JobIndex values.
void StoryJobs::doNextJob(JobIndex ended) {
    if (ended < JOB_MAIN_TASK && doors::checkTaskAction() != 0)
        playDrama(JOB_MAIN_TASK);
    else if (ended < JOB_COMPANION_TASK && doors::checkCompanionTaskAction() != 0)
        playDrama(JOB_COMPANION_TASK);
    else if (ended < JOB_TRIGGER_DIALOG)
        playPendingDialog();
}

void StoryJobs::playPendingDialog() {
    const PendingDialog& pending = ui::pendingDialog();
    if (pending.dialogId != 0 || pending.triggerDialogId != 0) playDrama(JOB_TRIGGER_DIALOG);
}

void StoryJobs::playDrama(JobIndex job) {
    // Must be set before the drama starts, as OnPlayEndDrama reads from it which job has ended.
    playing = job;
    Widget* main = screen.getViewRoot(MAIN_VIEW);
    ui::addNeedControlWidgetForHideOrShow(ui::find(main, "panel_tavern"), true);
    ui::addNeedControlWidgetForHideOrShow(ui::find(main, "panel_bargirl_dialog"), false);
    for (const char* file : {TOP_LAYER, CHAT_VIEW, TASK_VIEW})
        ui::addNeedControlWidgetForHideOrShow(screen.getViewRoot(file), false);
    hideFavorStatus(ui::find(main, "image_bargirl"));
    ui::allTaskInfo(false, job);
    if (job == JOB_MAIN_TASK) doors::playMainTaskAction(0);
    if (job == JOB_COMPANION_TASK) doors::playCompanionTaskAction(0);
    if (job == JOB_TRIGGER_DIALOG) ui::notifyUIPartDelayTime(screen, DELAY);
}

// The main task hears of this end too, and knows whether its part is complete or goes on with a fight.
void StoryJobs::OnPlayEndDrama() {
    // The exchange empties playing, so a second such event finds no job and does nothing.
    if (const auto job = std::exchange(playing, {})) ui::allTaskInfo(true, *job, 0, job != JOB_MAIN_TASK);
}

void StoryJobs::OnDramaPlayEnd() {
    playing.reset();
    ui::allTaskInfo(true, JOB_COMPANION_TASK, DELAY, true);
}

}  // namespace tavern
