// What follows an arrival, one thing at a time (CityJob). A job that shows something or asks the server stops
// the queue; whoever ends that calls notifyCompleted with the next one.
#include "app/doors/handbook.h"
#include "app/doors/sea_map.h"
#include "app/doors/story.h"
#include "data/models/account.h"
#include "data/models/hero.h"
#include "data/models/task.h"
#include "data/tutorial_stage.h"
#include "net/protocol.h"
#include "ui/common/common.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/city/help_guide.h"
#include "ui/screens/city/main_city.h"
#include "ui/screens/city/unlocks.h"

namespace {

constexpr int NOVICE_STORY_OVER = 9, NOVICE_SEEN_OFF = 10;  // states of the main task
constexpr double STORY_DELAY = 0.5, TASK_REFRESH_DELAY = 0.1;

}  // namespace

// A hero who comes out of the novice's story hears the aide first.
void UIMain::startJobs() {
    // The server may have missed the last lesson's report.
    const bool hasHadLastLesson = protocol().isNovice && tutorial::stage() == tutorial::Stage::finished;
    if (protocol().mainTaskStatus != NOVICE_STORY_OVER && !hasHadLastLesson)
        return notifyCompleted(int(CityJob::mainTask));
    protocol().setMainTaskStatus("", NOVICE_SEEN_OFF, nullptr);
    jobs.m_mainTaskGuardShown = true;
    newbieGuideEnd();
}

void UIMain::newbieGuideEnd() {
    say(GuardChat::firstWord);
}

void UIMain::notifyCompleted(int step) {
    if (step < 0 || step > int(CityJob::rating)) step = int(CityJob::rating);
    do {
        jobs.m_nextJobStep = step + 1;
    } while (doNextJob(CityJob(step++)));
}

bool UIMain::doNextJob(CityJob job) {
    const auto playsIf = [this](bool isPending, JobIndex story) {
        if (isPending) playDrama(story);
        return isPending;
    };
    switch (job) {
        case CityJob::mainTask: return !playsIf(doors::checkTaskAction(), JOB_MAIN_TASK);
        case CityJob::companionTask: return !playsIf(doors::checkCompanionTaskAction(), JOB_COMPANION_TASK);
        case CityJob::dialogue: return !playsIf(hero().triggerDialogId != 0, JOB_TRIGGER_DIALOG);
        case CityJob::offlineReport: return !showOfflineReport();
        case CityJob::afterOfflineReport: return true;
        case CityJob::warLosses:
            if (arrival.m_isNewLanding) protocol().reduceInNationWar(this);
            return !arrival.m_isNewLanding;
        case CityJob::greeting:
            arrival.m_isNewLanding ? openGuardChat(GuardChat::none) : checkBountyBoardSoon();
            return !arrival.m_isNewLanding;
        case CityJob::helpTexts: return !initHelpText();
        case CityJob::unlocks:
            NREventManager::PushEvent(EVT_CITY_JOB_STEP);
            InitUnlockButtonStatus(*this, root);
            return true;
        case CityJob::taskTracker: return showTaskTracker();
        case CityJob::rating: rating.askIfDue();
    }
    return false;
}

void UIMain::playDrama(JobIndex story) {
    ui::addNeedControlWidgetForHideOrShow(ui::find(root, "image_main_city_bg"), true);
    ui::addNeedControlWidgetForHideOrShow(ui::find(root, "button_switch"), false);
    ui::allTaskInfo(false, story);
    if (story == JOB_MAIN_TASK)
        doors::playMainTaskAction(STORY_DELAY);
    else if (story == JOB_COMPANION_TASK)
        doors::playCompanionTaskAction(STORY_DELAY);
    else
        ui::notifyUIPartDelayTime(*this, STORY_DELAY);
}

void UIMain::IsShowMainAction() {
    playDrama(JOB_MAIN_TASK);
}

// The end of a dialogue comes another way: with the server's reply to it.
void UIMain::OnDramaPlayEnd() {
    const int next = jobs.m_nextJobStep;
    switch (CityJob(next - 1)) {
        case CityJob::mainTask: ui::allTaskInfo(true, JOB_MAIN_TASK, STORY_DELAY, true); break;
        case CityJob::companionTask: ui::allTaskInfo(true, JOB_COMPANION_TASK, STORY_DELAY, true); break;
        case CityJob::taskTracker: ui::allTaskInfo(true, JOB_REFRESH_TASKS, TASK_REFRESH_DELAY, true); break;
        default: return;
    }
    notifyCompleted(next);
}

bool UIMain::showOfflineReport() {
    if (!arrival.m_isNewLanding || !hero().offlineReportPending ||
        AccountData::getInstance().delegateCoins <= 0)
        return false;
    hero().offlineReportPending = false;
    return doors::openOffLineDelegateLayer(*this);
}

bool UIMain::initHelpText() {
    if (!jobs.hasFadedIn || std::exchange(jobs.m_helpGuideChecked, true)) return false;
    doors::initHelpTextContainerStatus(*root, ui::scenePath(CITY_SCENE_FILE));
    notifyCompleted(int(CityJob::unlocks));
    if (!arrival.m_isNewLanding && !jobs.m_mainTaskGuardShown) CheckHelpTextButtonGuide(root);
    return true;
}

// Without a list of tasks it asks for one. The queue comes by again when the help texts are up.
bool UIMain::showTaskTracker() {
    const bool hasTasks = TaskDetailsData::getInstance().userTasksReceived;
    if (hasTasks)
        UIManager::PushUI(_UI_TASKNOTICE);
    else
        protocol().getUserTasks(silently(this));
    return hasTasks;
}

void UIMain::mainNpcgetPresentItem() {
    if (UICommon* popUps = UICommon::of(*this)) popUps->closeView();
}
