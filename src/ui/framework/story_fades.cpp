/*
 * Fades panels out for a step of the story or tutorial and brings them back when it ends. Two
 * shared lists hold the panels weakly, so that a screen may be destroyed while it is registered.
 * Panels are added first, then faded out, then faded in, and the host of the screen follows only
 * if the list had something to fade. A job's completion does not depend on that. The pending
 * dialog is kept in the hero's notes and read when its delay has passed.
 */
#include "ui/framework/story_fades.h"

#include "core/doors/story.h"
#include "core/doors/task_tracker.h"
#include "core/scene_tags.h"
#include "core/singleton.h"
#include "data/models/hero.h"
#include "engine/actions/actions.h"
#include "net/requests/tasks.h"
#include "ui/framework/screen.h"
#include "ui/framework/widgets.h"

namespace {

constexpr int FADE_TAG = 9000;

struct HeardDialog {
    int id = 0;
};

// `panels` are those registered for the next fade, `fadedOut` those that still have to come back.
class FadeList {
public:
    void add(Widget* widget, bool clearFirst) {
        // Leaves `fadedOut` alone, so panels that are away still return after a new screen has
        // started the list afresh.
        if (clearFirst) panels.clear();
        if (widget) panels.push_back(widget);
    }

    // False when there was nothing to fade.
    bool fade(bool show, double delay) {
        std::erase_if(panels, [](Widget* panel) { return !panel || !panel->onScene(); });
        std::erase_if(fadedOut, [](Widget* panel) { return !panel; });
        // What has faded out comes back even if the list was emptied in the middle of the step.
        std::vector<WeakPtr<Widget>> chosen = show ? std::exchange(fadedOut, {}) : decltype(fadedOut)();
        // On the way back a panel may be in both lists and is then faded twice. That does no harm,
        // as the second fade replaces the first by its tag.
        chosen.insert(chosen.end(), panels.begin(), panels.end());
        if (!show) fadedOut.insert(fadedOut.end(), panels.begin(), panels.end());

        bool hasFaded = false;
        for (Widget* panel : chosen) {
            if (!panel) continue;
            panel->setEnabled(show);  // a window that is opened now would lie under the story
            // `|=` does not short-circuit, so the later panels fade too once one has.
            hasFaded |= fadeChildren(*panel, show, delay);
        }
        return hasFaded;
    }

    // Turns false as soon as the fade in is ordered, even while its delay still runs, because
    // `fade` empties the list at once.
    bool isAway() const {
        return std::ranges::any_of(fadedOut, [](Widget* panel) { return panel && panel->onScene(); });
    }

private:
    std::vector<WeakPtr<Widget>> panels, fadedOut;

    static bool fadeChildren(const Widget& panel, bool show, double delay) {
        for (const RefPtr<Node>& child : panel.children()) {
            if (!as<Widget>(child)) continue;
            child->stopTag(FADE_TAG);  // an earlier fade with a longer delay would have the last word
            child->run(act::sequence(act::wait(delay),
                           show ? act::fadeIn(STORY_FADE_SECONDS) : act::fadeOut(STORY_FADE_SECONDS)),
                FADE_TAG);
        }
        return panel.childCount() > 0;
    }
};

struct FadeLists : SingletonPtr2<FadeLists> {
    FadeList story, tutorial;
};

// A finished dialog is reported before the tasks are asked for, so the request for the new tasks
// follows the report.
void completeJob(JobIndex job) {
    if (job == JOB_MAIN_TASK) doors::completeMainTask();
    if (job == JOB_COMPANION_TASK) doors::completeCompanionTask();
    if (job == JOB_TRIGGER_DIALOG) request::completeDialogs(ui::pendingDialog().dialogId, nullptr);
    if (job == JOB_TRIGGER_DIALOG || job == JOB_REFRESH_TASKS) request::getUserTasks(insistently(nullptr));
}

}  // namespace

namespace ui {

void addNeedControlWidgetForHideOrShow(Widget* widget, bool clearFirst) {
    FadeLists::getInstance().story.add(widget, clearFirst);
}

void guideAddNeedControlWidgetForHideOrShow(Widget* widget, bool clearFirst) {
    FadeLists::getInstance().tutorial.add(widget, clearFirst);
}

void allTaskInfo(bool show, JobIndex job, double delay, bool complete) {
    // Stands before the early return, so that a job is reported even when no panel was registered.
    if (complete) completeJob(job);
    if (!FadeLists::getInstance().story.fade(show, delay)) return;
    if (!show) NREventManager::PushEvent(EVT_TASK_TRACKER_HIDE);  // it comes back by itself
    if (UIBasicLayer* screen = storyScreen()) screen->showHost(show, delay);
}

void allGuideTaskInfo(bool show, double delay) {
    if (!FadeLists::getInstance().tutorial.fade(show, delay)) return;
    if (UIBasicLayer* tavern = screenOf(SCENE_TAG::guidedTavern)) tavern->showHost(show, delay);
}

bool isStoryPlaying() {
    return FadeLists::getInstance().story.isAway();
}

PendingDialog& pendingDialog() {
    return hero().notes<PendingDialog>();
}

int& heardDialogId() {
    return hero().notes<HeardDialog>().id;
}

void notifyUIPartDelayTime(Node& screen, double delay) {
    screen.after("pending story dialog", delay, [] {
        constexpr int FIRST_CUT_SCENE = 1000, AS_TRIGGER_DIALOG = 3;
        // A copy, so the calls below may change the pending dialog without changing the choice
        // made here. With id 999 a dialog starts, with 1000 a cut-scene.
        const auto [id, reportedId] = pendingDialog();
        if (reportedId != 0 && reportedId == heardDialogId())
            return allTaskInfo(true, JOB_TRIGGER_DIALOG, 0, true);
        if (id >= FIRST_CUT_SCENE)
            doors::PlayDramaWithIndex(id, AS_TRIGGER_DIALOG);
        else
            doors::onTriggerDialogMessage(id);
    });
}

UIBasicLayer* storyScreen() {
    using enum SCENE_TAG;
    for (const SCENE_TAG place : {city, sea, resumeAtSea, tavern, palace, shipyard, dock})
        if (UIBasicLayer* screen = screenOf(place)) return screen;
    return nullptr;
}

}  // namespace ui
