/*
 * Checks the city part of the tutorial: where it resumes, how rewards are paid and shown, and how
 * its lessons hold up against quick or repeated taps. Stage, mark and amounts are saved progress,
 * so the tests set them before a screen is opened, and the screen takes its first step from them.
 * The helpers at the end, the button lock, the aside and the dialog file, are tried on small
 * pieces made for the purpose.
 */
#include "ui/screens/tutorial/city/guided_city.h"

#include "core/scene_tags.h"
#include "data/models/hero.h"
#include "net/protocol.h"
#include "support/plain_screen.h"
#include "support/screen_test.h"
#include "ui/framework/widgets.h"
#include "ui/screens/city/city_rules.h"
#include "ui/screens/tutorial/button_lock.h"
#include "ui/screens/tutorial/progress.h"
#include "ui/screens/tutorial/skills/guided_centre.h"
#include "ui/screens/tutorial/tavern/guided_tavern.h"
#include "wire/city.h"

namespace {

using tutorial::CityStart;
using tutorial::Mark;
using tutorial::Stage;
using tutorial::Task;

class GuidedCity : public ScreenTest {
protected:
    GuidedCity() { protocol().isNovice = true; }

    void tapOnceShown(std::string_view name) {
        // Gives panels time to slide in, as a tap during the movement might be lost.
        seconds(1.5);
        tap(name);
    }
};

}  // namespace

TEST(GuidedCityStart, FollowsFromStageAndMark) {
    constexpr auto read = CityStart::readTask, claim = CityStart::claimReward;

    // The mark alone does not decide: 3 means a reward to claim at stage 3 but a task to read at
    // stage 4. A mark of 4 at stage 3 starts at the shipyard again.
    const struct {
        int stage, mark;
        CityStart start;
    } cases[] = {{0, -1, {read, Task::shipyard}}, {1, 0, {read, Task::shipyard}},
        {1, 1, {claim, Task::shipyard}}, {2, 2, {claim, Task::tavern}}, {3, 3, {claim, Task::purchase}},
        {3, -1, {read, Task::purchase}}, {3, 4, {read, Task::shipyard}}, {4, 3, {read, Task::voyage}},
        {5, 3, {claim, Task::voyage}}, {5, -1, {claim, Task::voyage}}, {7, 4, {claim, Task::palace}},
        {7, 5, {claim, Task::sale}}, {7, -1, {read, Task::sale}},
        {8, -1, {CityStart::lastLessons, Task::sale}}};

    for (const auto& [stage, mark, start] : cases)
        EXPECT_EQ(tutorial::checkCurStage(Stage(stage), Mark(mark)), start) << stage << " " << mark;
}

TEST_F(GuidedCity, AReplyWithoutThePlayerIsToldAndAskedAgain) {
    tutorial::setStage(Stage::storyTold);
    answers<wire::GetCurrentCityDataResult>("{}");
    open<UIGuideMain>();
    EXPECT_FALSE(sees("button_task"));
    tapOnceShown("button_error_yes");
    // Closing the notice sends the question once more, and until a usable reply comes no silver is
    // credited.
    EXPECT_TRUE(sent<wire::GetCurrentCityData>());
    EXPECT_EQ(tutorial::amounts().silver, 0);
}

TEST_F(GuidedCity, ARewardIsPaidOnceAndBothNewLevelsAreShownInTurn) {
    // Chosen so that the one reward lifts both levels: 440 and 300 make 740 experience, 90 and 25
    // make 115 fame, and 1,000 and 22,000 make 23,000 silver.
    tutorial::setStage(Stage::tavernRewarded);
    tutorial::setMark(Mark::purchaseOrVoyage);
    tutorial::setAmounts({.exp = 440, .fame = 90, .silver = 1000});
    open<UIGuideMain>();
    tapOnceShown("button_task");
    tapOnceShown("button_get_reward");
    EXPECT_EQ(text("listview_result/0/label_buy_num"), "+22,000");
    EXPECT_EQ(tutorial::savedAmounts(), (tutorial::Amounts{.exp = 740, .fame = 115, .silver = 23000}))
        << "what has been shown outlives a new start";
    EXPECT_EQ(tutorial::stage(), Stage::marketRewarded);
    tapOnceShown("button_result_yes");
    // The two panels come one after the other, and the next task is named after both are closed.
    tapOnceShown("panel_levelup");
    tapOnceShown("panel_r_levelup");
    EXPECT_EQ(text("label_task_name"), "Maiden Voyage");
    EXPECT_EQ(text("label_coin_num"), "23,000");
}

TEST_F(GuidedCity, TheSpeechPanelLeavesAndLeadsOnOnce) {
    tutorial::setStage(Stage::storyTold);
    auto& city = open<UIGuideMain>();
    Widget* speech = ui::find(city.getViewRoot(CITY_SCENE_FILE), "panel_dialog");
    const int step = city.guideStep();
    city.menuCall_func(*speech);
    seconds(0.6);
    // The second call comes when the panel has already left. It must neither move the panel nor
    // take the lesson a step further.
    city.menuCall_func(*speech);
    EXPECT_EQ(speech->position(), Point(0, 1000));
    EXPECT_EQ(city.guideStep(), step);
    seconds(0.5);
    EXPECT_TRUE(sees("label_task_name"));
    seconds(3);
    EXPECT_TRUE(sees("label_task_name")) << "the second tap has led on too";
}

TEST_F(GuidedCity, TheTavernKeepsItsSideColumnForAQuickPlayer) {
    hero().nation = 0;  // has no story to wait for
    const auto tavern = make<UIGuideTarven>();
    scene().add(tavern, 1, layerTag(SCENE_TAG::guidedTavern));
    // The tap comes early, while the screen is still building up. The column must end up fully
    // visible all the same.
    seconds(0.5);
    tap("button_recruit_sailor");
    seconds(2);
    EXPECT_EQ(widget("panel_two_butter")->opacity(), 255);
}

TEST_F(GuidedCity, TheCentresLessonWaitsWhileTheBagIsOpen) {
    const auto centre = put<UIGuideCenterCharactorSkill>();
    centre->menuCall_func(*widget("button_items"));
    settle();
    // With the bag open there is no step to wait for, hence -1. Going back to the role page starts
    // the lesson.
    EXPECT_EQ(centre->guideStep(), -1);
    tapOnceShown("button_role");
    ASSERT_TRUE(centre->awaitedWidget());
    EXPECT_EQ(centre->awaitedWidget()->name(), "button_main_skill");
}

TEST_F(GuidedCity, TheLockSparesItsKeyAndItsRoot) {
    const auto named = [](const char* name, Node* parent) {
        const auto widget = make<Widget>();
        widget->setName(name);
        widget->setTouchable(true);
        if (parent) parent->add(widget);
        return widget;
    };
    const auto root = named("button_root", nullptr), panel = named("panel_button_row", root);
    const auto first = named("button_first", panel), second = named("button_second", first);
    setButtonsDisable(root, "button_first");
    // Moves the key from the first button to the second. The first is then locked although the
    // second lies within it, and the root and the panel between them stay open.
    setButtonsDisable(root, "button_second");
    EXPECT_TRUE(root->touchable() && panel->touchable() && second->touchable());
    EXPECT_FALSE(first->touchable());
}

TEST_F(GuidedCity, AnAsideIsTypedLineByLineAndClosesOnce) {
    AsideDialog aside(PlainScreen::at(SCENE_TAG::guidedSkills));
    int closings = 0;
    // The first line holds a letter of two bytes, which must not be cut in half while it is typed.
    aside.openAsideLayer({"Se\xC3\xB1or", "Farewell"}, [&] { ++closings; });
    tapOnceShown("panel_dialog");
    // This tap falls while the second line is being typed and completes it. The next one closes
    // the aside.
    tap("panel_dialog");
    EXPECT_EQ(text("label_content"), "Farewell");
    shot("aside");
    tap("panel_dialog");
    EXPECT_EQ(closings, 1);
    EXPECT_FALSE(sees("panel_dialog"));
}

TEST_F(GuidedCity, ASceneDialogFileKeepsOnlyWhatIsText) {
    hero().lastCityId = 1;
    // Two of the four entries remain. The one with a number in place of text is dropped, and the
    // one with two keys gives a single line, that of the lower key and not the one written first.
    const std::string path = writeFile(SceneDialogFile::findJsonFile(confirmCityJson()),
        R"({"pname": [{"1": "Anne"}], "dialog1": [{"2": "b", "1": "a"}, {"7": "c"}, {"3": 5}, {"0": "d"}]})");
    const auto file = SceneDialogFile::readJsonFile(path);
    EXPECT_TRUE(path.ends_with("res_lua/lua_config/Scene.json"));
    EXPECT_EQ(file.m_speakerNames, std::vector<std::string>{"Anne"});
    ASSERT_EQ(file.m_dialogData.size(), 2u);
    EXPECT_EQ(file.m_dialogData[0].text, "a");
    EXPECT_EQ(file.m_dialogData[1].speaker, 0);
}
