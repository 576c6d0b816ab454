/*
 * Starts the next step of the main task or the hero's pending dialogue; both check that something
 * is due before they touch the screen, and hand on a delay of 0.5.
 */
#include "ui/common/story/story_steps.h"

#include "core/doors/story.h"
#include "ui/framework/story_fades.h"

namespace {

constexpr double BEFORE_THE_STEP = 0.5;

}  // namespace

bool ui::playMainTaskStep() {
    if (!doors::checkTaskAction()) return false;
    addNeedControlWidgetForHideOrShow(nullptr, true);
    allTaskInfo(false, JOB_MAIN_TASK);
    doors::playMainTaskAction(BEFORE_THE_STEP);
    return true;
}

void ui::playTriggerDialog(Node& screen) {
    if (pendingDialog().triggerDialogId == 0) return;
    addNeedControlWidgetForHideOrShow(nullptr, true);
    allTaskInfo(false, JOB_TRIGGER_DIALOG);
    notifyUIPartDelayTime(screen, BEFORE_THE_STEP);
}
