/*
 * Opens scripted dialogues for three kinds of job and turns the way each one ended into the next
 * game step. A step method picks the script and its lines, open puts the Dialogue on this layer,
 * and the dialogue calls back through holds for its conditions and closed for its result. The
 * member job links the two ends: open sets it, and holds and closed use it to choose the task
 * manager or the closing.
 */
#include "ui/screens/story/story_line.h"

#include "core/doors/battle.h"
#include "core/doors/sea.h"
#include "core/doors/story.h"
#include "core/doors/story_dialogues.h"
#include "core/scene_tags.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "engine/core/app.h"
#include "game/story/hand_back.h"
#include "game/story/tasks/companion_task_manager.h"
#include "game/story/tasks/main_task_manager.h"
#include "net/requests/tasks.h"
#include "ui/framework/views.h"
#include "ui/screens/story/dialogue.h"
#include "ui/screens/story/help_pictures.h"

namespace {

constexpr const char* NAME = "UIStoryLine";
constexpr int LAST_COMMON_STEP = 2;
constexpr double PANEL_DELAY = 0.5, REFRESH_DELAY = 0.1;

UIStoryLine* onShow() {
    return app().scene() ? app().scene()->child<UIStoryLine>(NAME) : nullptr;
}

// The stories of three nations differ for a man and a woman.
std::string nationScript() {
    const int nation = hero().nation;
    // Nations 3 and 5 have one script for both, such as dialogSpeakOrder3_0. For nation 1 a man
    // gets dialogSpeakOrder1_1 and a woman dialogSpeakOrder1_2.
    const char* variant = nation == 3 || nation == 5 ? "_0" : hero().gender == MAN ? "_1" : "_2";
    return "dialogSpeakOrder" + std::to_string(nation) + variant;
}

// The closings.

void removeGuideWidget() {
    ui::allTaskInfo(true, JOB_MAIN_TASK, PANEL_DELAY, true);
    story::handBack(JOB_MAIN_TASK);
}

// The screen goes on when the server has answered.
void removeGuideWidgetTrigger() {
    ui::allTaskInfo(true, JOB_TRIGGER_DIALOG, PANEL_DELAY, true);
    doors::endStoryAtSea();
}

void removeGuideWidgetPartnerRedBeard(const std::string& how) {
    ui::allTaskInfo(true, JOB_COMPANION_TASK, PANEL_DELAY, true);
    if (how != "completedWithoutList") ui::allTaskInfo(true, JOB_REFRESH_TASKS, REFRESH_DELAY, true);
    // "completedHoldingCity" keeps the job from being handed back only while the city is on
    // screen; in any other place it is handed back as usual.
    if (how != "completedHoldingCity" || currentPlace() != SCENE_TAG::city)
        story::handBack(JOB_COMPANION_TASK);
}

// Nothing is completed.
void removeGuideWidgetOnly(JobIndex job) {
    story::handBack(job);
}

// Every job but the companion's is answered by the main task manager, the triggered dialogues
// included.
TaskProgress& taskOf(JobIndex job) {
    if (job == JOB_COMPANION_TASK) return CompanionTaskManager::getInstance();
    return MainTaskManager::getInstance();
}

const Hang hangs[] = {
    {doors::onTriggerDialogMessage,
        [](int id) {
            // A trigger that opens nothing hands its job back at once, while the partner's hang
            // leaves a failure to its caller.
            if (!UIStoryLine::GetInstance().onTriggerDialogMessage(id)) story::handBack(JOB_TRIGGER_DIALOG);
        }},
    {doors::onPartnerDialogMessage,
        [](int id) { return UIStoryLine::GetInstance().onPartnerDialogMessage(id); }},
    {doors::stopStoryLine,
        [] {
            // Looks the layer up with onShow, because GetInstance would create one just to empty
            // it.
            if (onShow()) onShow()->stopAllAction();
        }},
};

}  // namespace

UIStoryLine& UIStoryLine::GetInstance() {
    if (UIStoryLine* layer = onShow()) return *layer;
    const auto layer = make<UIStoryLine>();
    // onShow finds the layer by this name, so later calls return the same one instead of adding
    // another.
    layer->setName(NAME);
    if (Scene* scene = app().scene()) scene->add(layer, Level::story);
    return *layer;
}

RefPtr<UIStoryLine> UIStoryLine::createNovice() {
    // Neither named nor added to a scene here: the caller does the adding. The flag matters only
    // once a dialogue closes with "warGuide".
    const auto layer = make<UIStoryLine>();
    layer->startsBattle = true;
    return layer;
}

Dialogue* UIStoryLine::dialogue() const {
    return child<Dialogue>("story_dialogue");
}

bool UIStoryLine::stepDialog(int step) {
    // Steps 1 and 2 are the same for all; from step 3 the script depends on nation and gender, and
    // the lines come from another table.
    if (step <= LAST_COMMON_STEP) return open(JOB_MAIN_TASK, "first_steps", step, readJson());
    return open(JOB_MAIN_TASK, nationScript(), step, replaceJsonString(tables().m_taskDialog));
}

bool UIStoryLine::stepTriggerDialog(int id) {
    return open(
        JOB_TRIGGER_DIALOG, "triggerDialogSpeakOrder", id, replaceJsonString(tables().m_triggerDialog));
}

bool UIStoryLine::stepPartnerDialog(int id) {
    return open(JOB_COMPANION_TASK, "partnerRedBeardDialogSpeakOrder", id,
        replaceJsonString(tables().m_partnerRedBeard));
}

bool UIStoryLine::open(JobIndex forJob, const std::string& script, int number, SpokenLines lines) {
    const auto opened = make<Dialogue>(DialogueScript::load(script), number, std::move(lines),
        Dialogue::Director{
            std::bind_front(&UIStoryLine::holds, this), std::bind_front(&UIStoryLine::closed, this)});
    // The new dialogue is made before the old one goes, so a number without a scene leaves the
    // open dialogue and its job as they were.
    if (!opened) return false;
    stopAllAction();
    job = forJob;
    add(opened);
    ui::setCameraMask(*this, ui::frontMask());
    return true;
}

void UIStoryLine::stopAllAction() {
    // Takes away a help picture as well as a dialogue. A dialogue dropped this way does not call
    // closed, so its job is neither completed nor handed back here.
    removeAll();
}

bool UIStoryLine::holds(const std::string& question, int number) {
    if (question == "hasFight") return taskOf(job).hasFight();
    if (question == "hasFameLevel") return hero().fameLevel() >= number;
    // An unknown question, or too few coins, is a no, and the "unless" direction is then followed.
    // A yes to "pays" sends the deduction at once, so each time it is asked with enough coins it
    // costs them again.
    if (question != "pays" || hero().coins() < number) return false;
    request::deductCoins(number, this);
    return true;
}

void UIStoryLine::closed(const std::string& how) {
    if (how == "sailingHelp") return createSaillingHelp(*this);
    if (how == "warGuide") return createWarGuideHelp(*this, startsBattle);
    if (how == "fightAgain") return doors::fightAgain();
    if (how == "fight") {
        if (job == JOB_COMPANION_TASK) doors::endStoryAtSea();
        return taskOf(job).requestFight();
    }
    // The named endings have been dealt with above. Whatever else does not begin with "completed",
    // the empty result of a script that ran out included, only hands the job back.
    if (!how.starts_with("completed")) return removeGuideWidgetOnly(job);
    if (job == JOB_TRIGGER_DIALOG) return removeGuideWidgetTrigger();
    if (job == JOB_COMPANION_TASK) return removeGuideWidgetPartnerRedBeard(how);
    removeGuideWidget();
}
