/*
 * Plays what the story has due at the dock. UIPort::notifyCompleted reports an ended job, and
 * doNextJob starts the first later one with something to play: the main task, the companion's,
 * then the trigger dialog. A companion's cut-scene gets a copy of the dock's background on the
 * scene's root.
 */
#include "ui/screens/dock/story_jobs.h"

#include <utility>

#include "core/doors/story.h"
#include "core/doors/story_fights.h"
#include "data/models/hero.h"
#include "engine/actions/actions.h"
#include "ui/common/story/story_steps.h"
#include "ui/framework/story_fades.h"
#include "ui/framework/widgets.h"
#include "ui/scenes/scene.h"

namespace {

constexpr double FADE_DELAY = 0.5, TASK_DELAY = 1;
constexpr int LAST_PLAIN_ACTION = 1000;  // those above are cut-scenes
constexpr int BACKGROUND_Z = 10000;

}  // namespace

const EventTable<DockStory> DockStory::events = {{EVT_DRAMA_ENDED, &DockStory::OnDramaPlayEnd}};

DockStory::DockStory(UIBasicLayer& dock, const FleetInPort& fleet) : ScreenPart(dock), fleet(fleet) {
    use(events);
}

Widget* DockStory::view() const {
    return screen.getViewRoot("dock/navrelUI_dock.csb");
}

// Does not ask hasToWait, so it can be true although the companion task is then put off.
bool DockStory::isDue() const {
    return doors::checkTaskAction() != 0 || doors::checkCompanionTaskAction() >= 1;
}

// Relies on the order of JobIndex. A job with nothing to play returns false, and the next is tried
// in the same call.
void DockStory::doNextJob(JobIndex ended) {
    removeBackgroundCopy();  // no cut-scene has ended if its fight was refused
    if (ended < JOB_MAIN_TASK && playsMainTask()) return;
    if (ended < JOB_COMPANION_TASK && playsCompanionTask()) return;
    if (ended < JOB_TRIGGER_DIALOG) ui::playTriggerDialog(screen);
}

bool DockStory::playsMainTask() {
    if (doors::checkTaskAction() == 0) return false;
    ui::addNeedControlWidgetForHideOrShow(ui::find(view(), "panel_actionbar"), true);
    ui::allTaskInfo(false, JOB_MAIN_TASK, FADE_DELAY);
    doors::playMainTaskAction(TASK_DELAY);
    return true;
}

bool DockStory::playsCompanionTask() {
    const int action = doors::checkCompanionTaskAction();
    if (action < 1 || hasToWait()) return false;
    ui::addNeedControlWidgetForHideOrShow(ui::find(view(), "panel_actionbar"), true);
    // 1000 is still a plain action, 1001 gets the copy.
    if (action > LAST_PLAIN_ACTION) copyBackground();
    ui::allTaskInfo(false, JOB_COMPANION_TASK, FADE_DELAY);
    doors::playCompanionTaskAction(TASK_DELAY);
    return true;
}

// A fight does, for a fleet that can fight.
bool DockStory::hasToWait() const {
    // A wreck, no ship, no crew or a debt puts off a step with an enemy. Other steps go ahead.
    return doors::companionTaskProgress().enemyId != 0 && fleet.obstacleToChoice(hero().coins());
}

void DockStory::copyBackground() {
    const Widget* background = ui::find(view(), "image_bg");
    Node* root = NRScene::curSceneRootNode();
    // The exchange stands last, so that a missing picture or root does not use up the flag.
    if (!background || !root || std::exchange(hasCopiedBackground, true)) return;
    const RefPtr<Node> copy = background->clone();
    root->add(copy, BACKGROUND_Z);
    m_bgCopy = copy.get();
}

void DockStory::OnDramaPlayEnd() {
    ui::allTaskInfo(true, JOB_COMPANION_TASK, FADE_DELAY, true);
    removeBackgroundCopy();
}

// The node stays half a second longer, but the pointer is cleared at once, so a second call does
// not start another removal.
void DockStory::removeBackgroundCopy() {
    if (m_bgCopy) m_bgCopy->run(act::sequence(act::wait(FADE_DELAY), act::removeSelf()));
    m_bgCopy = nullptr;
}
