#include "ui/screens/city/job_queue.h"

#include "core/doors/quest_book.h"
#include "core/doors/sea_map.h"
#include "core/doors/story.h"
#include "data/models/account.h"
#include "data/models/task.h"
#include "data/tutorial_stage.h"
#include "engine/core/cause.h"
#include "net/protocol.h"
#include "net/requests/nationwar.h"
#include "net/requests/tasks.h"
#include "ui/framework/story_fades.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/city/unlocks.h"

namespace {

constexpr int NOVICE_STORY_OVER = 9;  // a state of the main task
constexpr double STORY_DELAY = 0.5, TASK_REFRESH_DELAY = 0.1;

}  // namespace

const EventTable<JobQueue> JobQueue::events = {
    {EVT_DRAMA_ENDED, &JobQueue::OnDramaPlayEnd},
    {EVT_MAIN_ACTION_RESUME, &JobQueue::IsShowMainAction},
};

JobQueue::JobQueue(CityVisit& visit, CityGuard& guard, Street& street, HelpTexts& helpTexts)
    : CityPart(visit), guard(guard), street(street), helpTexts(helpTexts) {
    use(events);
}

// A hero who comes out of the novice's story hears the aide first.
void JobQueue::start() {
    // The server may have missed the last lesson's report.
    const bool hasHadLastLesson = protocol().isNovice && tutorial::stage() == tutorial::Stage::finished;
    if (protocol().mainTaskStatus != NOVICE_STORY_OVER && !hasHadLastLesson) return goOnAfter(JOB_ARRIVAL);
    m_mainTaskGuardShown = true;
    guard.newbieGuideEnd();
}

// Each comes by itself, also after one that the player has ended with a tap.
void JobQueue::goOnAfter(JobIndex ended) {
    const Because now(Cause::game);
    JobIndex job = ended;
    do {
        m_job = job = JobIndex(job + 1);
    } while (doNextJob(job));
}

bool JobQueue::doNextJob(JobIndex job) {
    const auto playsIf = [this, job](bool isPending) {
        if (isPending) playDrama(job);
        return isPending;
    };
    switch (job) {
        case JOB_ARRIVAL: return true;
        case JOB_MAIN_TASK: return !playsIf(doors::checkTaskAction());
        case JOB_COMPANION_TASK: return !playsIf(doors::checkCompanionTaskAction());
        case JOB_TRIGGER_DIALOG: return !playsIf(ui::pendingDialog().triggerDialogId != 0);
        case JOB_OFFLINE_REPORT: return !showOfflineReport();
        case JOB_INVITATION: return true;  // it comes with a tap
        case JOB_WAR_LOSSES:
            if (visit.m_isNewLanding) request::reduceInNationWar(&screen);
            return !visit.m_isNewLanding;
        case JOB_GREETING:
            visit.m_isNewLanding ? guard.openGuardChat(GuardChat::none) : street.checkBountyBoardSoon();
            return !visit.m_isNewLanding;
        case JOB_HELP_TEXTS: return !showHelpTexts();
        case JOB_UNLOCKS: InitUnlockButtonStatus(screen, root); return true;
        case JOB_REFRESH_TASKS: return showTaskTracker();
        case JOB_RATING: rating.askIfDue();
    }
    return false;
}

void JobQueue::playDrama(JobIndex story) {
    ui::addNeedControlWidgetForHideOrShow(ui::find(root, "panel_controls"), true);
    ui::addNeedControlWidgetForHideOrShow(ui::find(root, "button_switch"), false);
    ui::allTaskInfo(false, story);
    if (story == JOB_MAIN_TASK)
        doors::playMainTaskAction(STORY_DELAY);
    else if (story == JOB_COMPANION_TASK)
        doors::playCompanionTaskAction(STORY_DELAY);
    else
        ui::notifyUIPartDelayTime(screen, STORY_DELAY);
}

void JobQueue::IsShowMainAction() {
    playDrama(JOB_MAIN_TASK);
}

// The end of a dialogue comes another way: with the server's reply to it.
void JobQueue::OnDramaPlayEnd() {
    const JobIndex ended = m_job;
    if (ended != JOB_MAIN_TASK && ended != JOB_COMPANION_TASK && ended != JOB_REFRESH_TASKS) return;
    ui::allTaskInfo(true, ended, ended == JOB_REFRESH_TASKS ? TASK_REFRESH_DELAY : STORY_DELAY, true);
    goOnAfter(ended);
}

bool JobQueue::showOfflineReport() {
    return visit.m_isNewLanding && std::exchange(AccountData::getInstance().offlineReportPending, false) &&
           doors::openOffLineDelegateLayer(screen);
}

bool JobQueue::showHelpTexts() {
    if (!helpTexts.initHelpText()) return false;
    goOnAfter(JOB_HELP_TEXTS);
    if (!visit.m_isNewLanding && !m_mainTaskGuardShown) helpTexts.CheckHelpTextButtonGuide();
    return true;
}

void JobQueue::catchUpOnHelpTexts() {
    if (m_job >= JOB_UNLOCKS) showHelpTexts();
}

// Without a list of tasks it asks for one. The queue comes by again when the help texts are up.
bool JobQueue::showTaskTracker() {
    const bool hasTasks = TaskDetailsData::getInstance().userTasksReceived;
    if (hasTasks)
        UIManager::PushUI(_UI_TASKNOTICE);
    else
        request::getUserTasks(withoutLoading(&screen));
    return hasTasks;
}
