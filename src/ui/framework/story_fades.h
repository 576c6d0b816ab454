// While a step of the story plays, the panels of the screen under it fade away:
//
//     ui::addNeedControlWidgetForHideOrShow(bar, true);
//     ui::allTaskInfo(false, JOB_TRIGGER_DIALOG);
//     ui::notifyUIPartDelayTime(*this, 0.5);
//
// Whoever ends the step calls allTaskInfo(true, job, 0.5, true), and the screen's notifyCompleted(job). There
// is one list of panels for all of them, and one for the tutorial; a panel that has left the scene is off it.
#pragma once

class Node;
class UIBasicLayer;
class Widget;

// What follows the arrival in a place, in this order. The city has them all, other places only some.
enum JobIndex : int {
    JOB_ARRIVAL,
    JOB_MAIN_TASK,
    JOB_COMPANION_TASK,
    JOB_TRIGGER_DIALOG,
    JOB_OFFLINE_REPORT,
    JOB_INVITATION,
    JOB_WAR_LOSSES,
    JOB_GREETING,
    JOB_HELP_TEXTS,
    JOB_UNLOCKS,
    JOB_REFRESH_TASKS,  // for the tracker
    JOB_RATING,
};

inline constexpr double STORY_FADE_SECONDS = 0.5;

// The dialog that the server has in store for the player.
struct PendingDialog {
    int triggerDialogId = 0;  // to start; from 1000 on a cut-scene
    int dialogId = 0;         // to report as completed
};

namespace ui {

// It is the children of the widget that fade. Null adds nothing.
void addNeedControlWidgetForHideOrShow(Widget* widget, bool clearFirst);
void guideAddNeedControlWidgetForHideOrShow(Widget* widget, bool clearFirst);

// Fades them in or out after the delay. With `complete` the job is first reported as done.
void allTaskInfo(bool show, JobIndex job, double delay = 0, bool complete = false);
void allGuideTaskInfo(bool show, double delay = 0);
bool isStoryPlaying();  // panels are away for it

PendingDialog& pendingDialog();
int& heardDialogId();  // the server has refused to take note of its end; 0 for none

// Plays it after the delay, unless the screen has gone by then. One that was heard is only reported again.
void notifyUIPartDelayTime(Node& screen, double delay);

// The place that goes on after a step: city, sea, tavern, palace, shipyard or dock. Null anywhere else.
UIBasicLayer* storyScreen();

}  // namespace ui
