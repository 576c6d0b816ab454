/*
 * Checks how the children of panels on a shared list fade out and come back around a story job,
 * and what a completed job sets off. Each test fills the list or the pending dialog, calls the
 * functions under test, lets time pass where a delay or fade is involved, and reads opacities or
 * the calls noted at watched doors. A panel listed with clearFirst true starts the list afresh.
 */
#include "ui/framework/story_fades.h"

#include "core/doors/story.h"
#include "core/scene_tags.h"
#include "data/models/hero.h"
#include "support/screen_test.h"
#include "ui/framework/screen.h"
#include "ui/framework/widgets.h"

namespace {

class StoryFadesTest : public ScreenTest {
protected:
    // Gives the child of a new panel on the list.
    static RefPtr<Widget> listed(bool clearFirst) {
        const RefPtr<Widget> panel = put<Panel>(), child = make<Image>();
        panel->add(child);
        ui::addNeedControlWidgetForHideOrShow(panel, clearFirst);
        return child;
    }
};

TEST_F(StoryFadesTest, TheChildrenOfListedPanelsFadeOutAndComeBack) {
    const auto dropped = listed(true), first = listed(true), second = listed(false);
    // This panel leaves its parent while still listed, so the fade below has to get past such an
    // entry.
    listed(false)->parent()->remove();
    frames();
    // The half second is a delay before the fade: opacity is still 255 at 0.5 and has reached 0 by
    // 1.1.
    ui::allTaskInfo(false, JOB_MAIN_TASK, 0.5);
    seconds(0.5);
    EXPECT_EQ(first->opacity(), 255);
    seconds(0.6);
    EXPECT_EQ(first->opacity() + second->opacity(), 0);
    EXPECT_EQ(dropped->opacity(), 255);

    // A null panel must not empty the list, even with clearFirst true, or second would stay faded
    // out.
    ui::addNeedControlWidgetForHideOrShow(nullptr, true);  // as the quest book does when it closes
    ui::allTaskInfo(true, JOB_MAIN_TASK);
    seconds(0.6);
    EXPECT_EQ(second->opacity(), 255);
}

TEST_F(StoryFadesTest, AJobIsReportedOnlyWhenItIsComplete) {
    const auto &main = watch(doors::completeMainTask), &companion = watch(doors::completeCompanionTask);
    ui::pendingDialog().dialogId = 31;
    for (const bool complete : {false, true})
        for (const JobIndex job : {JOB_MAIN_TASK, JOB_COMPANION_TASK, JOB_TRIGGER_DIALOG, JobIndex(7)})
            ui::allTaskInfo(true, job, 0, complete);
    EXPECT_EQ(main.size(), 1u);
    EXPECT_EQ(companion.size(), 1u);
    EXPECT_EQ(sentNames(), (std::vector<std::string>{"CompleteDialogs", "GetUserTasks"}));
}

TEST_F(StoryFadesTest, TheHostOfABuildingMakesWayWithThePanels) {
    struct Building : UIBasicLayer {
        std::vector<bool> hostShown;

        void showHost(bool shown, double) override { hostShown.push_back(shown); }
    };

    const auto building = make<Building>();
    scene().add(building, 1, layerTag(SCENE_TAG::palace));
    ui::allTaskInfo(false, JOB_MAIN_TASK);
    EXPECT_EQ(building->hostShown, std::vector<bool>()) << "nothing is listed";
    listed(true);
    ui::allTaskInfo(false, JOB_MAIN_TASK);
    ui::allTaskInfo(true, JOB_MAIN_TASK);
    EXPECT_EQ(building->hostShown, std::vector({false, true}));
}

TEST_F(StoryFadesTest, ThePendingDialogOrCutSceneStartsOnce) {
    const auto& dialogs = watch(doors::onTriggerDialogMessage);
    const auto& cutScenes = watch(doors::PlayDramaWithIndex);
    // 999 goes to the dialog door and 1000 to the cut scene door. The second call for each id must
    // find nothing pending, or the door would note it twice.
    for (const int id : {999, 1000}) {
        ui::pendingDialog().triggerDialogId = id;
        ui::notifyUIPartDelayTime(scene(), 0.5);
        ui::notifyUIPartDelayTime(scene(), 0.5);
        seconds(1.5);
    }
    EXPECT_EQ(dialogs, std::vector{std::tuple(999)});
    EXPECT_EQ(cutScenes, std::vector{std::tuple(1000, 3)});
}

}  // namespace
