// What the guided city asks of the player. All six tasks go the same way: read it in the quest book, hear the
// aide, go to a building; and at the next visit, claim the reward and turn to the next task.
#include "core/app_helper.h"
#include "core/doors/store.h"
#include "data/models/hero.h"
#include "ui/scenes/scene_loader.h"
#include "ui/screens/city/city_rules.h"
#include "ui/screens/tutorial/city/guided_city.h"
#include "ui/screens/tutorial/story/novice_story_line.h"

namespace {

using tutorial::Stage;
using tutorial::Task;

// One building visit as data: the story before it, the button the hand points at, the scene it
// opens and the stage reached when its reward is claimed.
struct Errand {
    int story;  // the step that leads up to it; 0 is none
    const char* building;
    double handDelay;
    SCENE_TAG place;
    Stage rewarded;

    // For the analytics; 0 is none.
    struct {
        int pointedOut, entered, back, bookOpened, claimed, paid;
    } tracks;
};

// By Task.
constexpr Errand ERRANDS[] = {
    {0, "button_shipyard", 0.3, SCENE_TAG::guidedShipyard, Stage::shipyardRewarded,
        {.entered = 33, .back = 36, .claimed = 37}},
    {4, "button_tavern", 0, SCENE_TAG::guidedTavern, Stage::tavernRewarded, {.entered = 38, .claimed = 42}},
    {7, "button_market", 0, SCENE_TAG::guidedMarket, Stage::marketRewarded,
        {.pointedOut = 43, .claimed = 44}},
    {8, "button_dock", 0, SCENE_TAG::guidedDock, Stage::voyageRewarded, {.entered = 45, .claimed = 50}},
    {13, "button_palace", 0.3, SCENE_TAG::guidedPalace, Stage::palaceRewarded, {.entered = 51, .paid = 52}},
    {14, "button_market", 0.3, SCENE_TAG::guidedMarket, Stage::saleRewarded,
        {.pointedOut = 53, .bookOpened = 54}},
};

constexpr int TRACK_FIRST_VISIT = 31, TRACK_FIRST_TASK_READ = 32, TRACK_CENTRE = 55, TRACK_STORE = 65;
constexpr int STORY_AT_THE_SHIPYARD = 2, STORY_OF_LEVELS = 15;

// The table is indexed by the enum's value with no check, so its rows must keep the order of Task.
const Errand& errandOf(Task task) {
    return ERRANDS[int(task)];
}

int idOfTask(Task task) {
    return tutorial::taskId(task, hero().nation);
}

// The way into the shipyard leads through its story.
void goToLesson(SCENE_TAG place) {
    if (place != SCENE_TAG::guidedShipyard) return void(NRSceneLoader::changeToSceneByTag(place));
    // The story needs a scene to play on, so an empty layer is shown under no tag first.
    Scene* stage = NRSceneLoader::showPlace(SCENE_TAG::none, make<Layer>());
    UINoviceStoryLine::CreateInstance(*stage).onGuideTaskMessage(STORY_AT_THE_SHIPYARD);
}

}  // namespace

// Builds the whole list for one visit in advance. After the tavern, for example, it holds the
// book, the tavern's reward, and then the setting out for the market. A visit that starts with
// reading a task has no reward part.
UIGuideMain::Steps UIGuideMain::stepsFrom(tutorial::CityStart start) const {
    const Task task = start.task;
    if (start.doing == start.lastLessons) return lastLessons();

    Steps all;
    const auto then = [&all](const Steps& more) { all.insert(all.end(), more.begin(), more.end()); };
    // Adds a step with nothing but a number for the analytics, so the report goes out at its place
    // in the order.
    const auto report = [&all](int action) { all.emplace_back().track = action; };
    const bool isFirstTask = task == Task::shipyard;
    if (start.doing == start.readTask) {
        if (isFirstTask) report(TRACK_FIRST_VISIT);
        then(openingTheBook(task, 0.5));
        if (isFirstTask) report(TRACK_FIRST_TASK_READ);
        then(settingOut(task));
    } else {
        report(errandOf(task).tracks.back);
        then(openingTheBook(task, isFirstTask ? 0.4 : 0.5));
        then(claimingTheReward(task));
        // The sale is the last row of the table, so it must not reach the +1; the closing lessons
        // follow it instead.
        then(task == Task::sale ? lastLessons() : settingOut(Task(int(task) + 1)));
    }
    return all;
}

UIGuideMain::Steps UIGuideMain::openingTheBook(Task task, double delay) {
    return {{.prepare = [](UIGuideMain& city) { city.view.showMark(true); },
        .prompt = Prompt::hand({CITY_SCENE_FILE, "button_task"}, delay),
        .answered =
            [task](UIGuideMain& city) {
                // The mark was put up by the prepare of this same step, and is taken down as soon
                // as the player answers.
                city.view.showMark(false);
                city.book.openTaskLayer(idOfTask(task));
            }}};
}

UIGuideMain::Steps UIGuideMain::claimingTheReward(Task task) {
    const Errand& errand = errandOf(task);
    // The task is captured by value because the step runs long after this function has returned.
    const auto claim = [task](UIGuideMain& city) {
        city.book.showNotify(false);
        city.reward.openRewardConfirm(idOfTask(task));
        // The amounts are saved before the stage moves on, so the stage does not say rewarded
        // ahead of them.
        tutorial::saveUserData(tutorial::amounts());
        tutorial::setStage(errandOf(task).rewarded);
    };
    const auto putAway = [task](UIGuideMain& city) {
        city.reward.closeRewadConfirm();
        city.view.updateUserInfo();
        // After the other tasks settingOut uses the book again and closes it. Nothing does so
        // after the sale, so it is closed here.
        if (task == Task::sale) city.book.close();
    };
    // Both notices differ only in the method that opens them and in their file, so the method is
    // passed as a member pointer.
    const auto levelNotice = [](bool (GuidedTaskReward::*open)(), const char* file) {
        return LessonStep<UIGuideMain>{.prepare =
                                           [open](UIGuideMain& city) {
                                               // If the method reports that no notice opened, there
                                               // is nothing to tap, so guide is called from here
                                               // instead of by the player's answer.
                                               if (!(city.reward.*open)()) city.guide();
                                           },
            .prompt = Prompt::tap({file, ""}),
            .answered = [](UIGuideMain& city) { city.reward.closeLevelNotice(); }};
    };
    return {
        {.prepare = [](UIGuideMain& city) { city.book.showNotify(true); }, .track = errand.tracks.bookOpened},
        {.prompt = Prompt::hand({GuidedTaskBook::VIEW, "button_get_reward"}),
            .answered = claim,
            .track = errand.tracks.claimed},
        {.prompt = Prompt::hand({GuidedTaskReward::LIST, "button_result_yes"}),
            .answered = putAway,
            .track = errand.tracks.paid},
        levelNotice(&GuidedTaskReward::roleLevelUp, GuidedTaskReward::NEW_LEVEL),
        levelNotice(&GuidedTaskReward::flushPrestigeLevelUp, GuidedTaskReward::NEW_FAME),
    };
}

// Turns the book to the given task, has the player close it, plays the story if there is one and
// points at the building. For the market that is story 7, button_market and track 43.
UIGuideMain::Steps UIGuideMain::settingOut(Task task) const {
    const Errand& errand = errandOf(task);
    // Some views have a city hall, and there the palace task must point at that button, as the
    // hand needs a widget that exists. This look at the view is why the method is not static.
    const char* building = task == Task::palace && view.hasCityHall() ? "button_cityhall" : errand.building;
    // The book may be open already at the finished task; opening it again by id brings up the new
    // one. The lambda further down may hold errand by reference because the table is static.
    return {
        {.prepare = [task](UIGuideMain& city) { city.book.openTaskLayer(idOfTask(task)); },
            .prompt = Prompt::pause(0.3)},
        {.prepare = [](UIGuideMain& city) { city.book.taskBlink(); },
            .prompt = Prompt::hand({GuidedTaskBook::VIEW, "button_back"}, 1),
            .answered = [](UIGuideMain& city) { city.book.close(); }},
        {.prompt = errand.story ? Prompt::story(errand.story) : Prompt(), .track = errand.tracks.pointedOut},
        {.prompt = Prompt::hand({CITY_SCENE_FILE, building}, errand.handDelay),
            .answered = [&errand](UIGuideMain&) { goToLesson(errand.place); },
            .track = errand.tracks.entered},
    };
}

// Leads from the store to the skills with no task and no reward. The store is opened by the
// prepare of a step that only waits, so the story of levels comes after it. The last answer leaves
// the city for the guided skills, which ends the list.
UIGuideMain::Steps UIGuideMain::lastLessons() {
    return {
        {.prompt = Prompt::aide("IDS_NEWGUIDE_BLACKMARKET_BEFORE_PARTNER")},
        {.prompt = Prompt::hand({CITY_SCENE_FILE, "button_shop"}, 0), .track = TRACK_STORE},
        {.prepare = [](UIGuideMain&) { doors::guidedStore(); }, .prompt = Prompt::wait()},
        {.prompt = Prompt::story(STORY_OF_LEVELS)},
        {.prompt = Prompt::aide("IDS_NEWGUIDE_CENTER_PARTNER")},
        {.prompt = Prompt::hand({CITY_SCENE_FILE, "image_head"}, 0),
            .answered = [](UIGuideMain&) { goToLesson(SCENE_TAG::guidedSkills); },
            .track = TRACK_CENTRE},
    };
}
