/*
 * Picks the story job to play next and brings the task display back when a drama has ended. The
 * job that ended sets the starting point, so the choice goes on from there and does not begin
 * anew.
 */
#include "ui/screens/shipyard/story_jobs.h"

#include "core/doors/story.h"
#include "ui/common/story/story_steps.h"
#include "ui/framework/screen.h"
#include "ui/framework/story_fades.h"
#include "ui/framework/widgets.h"

namespace shipyard {

namespace {

constexpr const char* CHIEF_VIEW = "shipyard/navrelUI_shipyard_dialog.csb";
constexpr double STORY_DELAY = 0.5;

// The check comes before any widget is registered, so false leaves the screen untouched and the
// trigger dialog gets its turn.
bool playCompanionTaskStep(const UIBasicLayer& screen) {
    if (!doors::checkCompanionTaskAction()) return false;
    Widget* greeting = screen.getViewRoot(CHIEF_VIEW);
    ui::addNeedControlWidgetForHideOrShow(ui::find(greeting, "panel_bargirl_dialog"), true);
    ui::addNeedControlWidgetForHideOrShow(ui::find(greeting, "panel_actionbar"), false);
    ui::addNeedControlWidgetForHideOrShow(ui::find(greeting, "panel_shipyard"), false);
    ui::allTaskInfo(false, JOB_COMPANION_TASK);
    doors::playCompanionTaskAction(0);
    return true;
}

}  // namespace

// After JOB_MAIN_TASK the first test fails and the companion's step is tried; after
// JOB_TRIGGER_DIALOG nothing is played.
void doNextJob(UIBasicLayer& screen, JobIndex ended) {
    if (ended < JOB_MAIN_TASK && ui::playMainTaskStep()) return;
    if (ended < JOB_COMPANION_TASK && playCompanionTaskStep(screen)) return;
    if (ended < JOB_TRIGGER_DIALOG) ui::playTriggerDialog(screen);
}

void OnDramaPlayEnd() {
    ui::allTaskInfo(true, JOB_COMPANION_TASK, STORY_DELAY, true);
}

}  // namespace shipyard
