// The jobs that follow an arrival: the story, reports, unlocked buttons, the help guide and the rating.
#include "city_test.h"
#include "core/doors/quest_book.h"
#include "core/doors/sea_map.h"
#include "core/doors/story.h"
#include "data/models/account.h"
#include "data/static/records/windows.h"
#include "engine/java/java.h"
#include "support/test_tables.h"
#include "ui/common/progress/unlock_window.h"
#include "ui/framework/story_fades.h"
#include "wire/nationwar.h"
#include "wire/tasks.h"

namespace {

// Each test drives the city through arrive() and then through taps, events and waits, because the
// jobs after a landing follow one another in time and not in a single call.
class ArrivalTest : public CityTest {
protected:
    // Gives 0 until a level has been announced, as nothing is stored for the player before that.
    static int announcedLevel() { return DataUtils::GetIntForKey("played_unlock_level", 0, Scope::player); }

    // A test about something else calls this before arrive(), or the question about the rating
    // could cover the screen during its longer waits.
    static void declineRating() { DataUtils::SetBoolForKey("evaluation_key", false, Scope::player); }
};

TEST_F(ArrivalTest, EachJobWaitsForTheEndOfTheOneBefore) {
    hang(doors::checkTaskAction, [] { return 1001; });
    hang(doors::checkCompanionTaskAction, [] { return 1002; });
    const auto& mainScenes = watch(doors::playMainTaskAction);
    const auto& companionScenes = watch(doors::playCompanionTaskAction);
    int reports = 0;
    // The count is raised before it is compared, so the door answers true from the first call on
    // and reports tells how often it was opened.
    hang(doors::openOffLineDelegateLayer, [&](Node&) { return ++reports > 0; });
    AccountData::getInstance().offlineReportPending = true;

    arrive(R"("isNewLanding": 1)");
    EXPECT_EQ(mainScenes.size(), 1u);
    EXPECT_TRUE(companionScenes.empty());
    // The end of the main scene starts the companion's, and the end of that one opens the report.
    // So the first event must leave reports at 0 and the second makes it 1.
    NREventManager::PushEvent(EVT_DRAMA_ENDED);
    EXPECT_EQ(companionScenes.size(), 1u);
    EXPECT_EQ(reports, 0);
    NREventManager::PushEvent(EVT_DRAMA_ENDED);
    NREventManager::PushEvent(EVT_DRAMA_ENDED);  // nothing waits for this one
    EXPECT_EQ(reports, 1);
    EXPECT_FALSE(sent<wire::ReduceInNationWar>());

    // The report is a stand-alone job that ends with this call and not with a drama event. Until
    // then the request about the war's losses is held back.
    city->notifyCompleted(JOB_OFFLINE_REPORT);
    EXPECT_FALSE(askedFor(_UI_TASKNOTICE));
    // The task notice does not come in the same moment as the job before it ends, hence one look
    // before the wait and one after.
    wait(2);
    EXPECT_TRUE(askedFor(_UI_TASKNOTICE));
    tap("button_dock");  // the panels are back
    EXPECT_EQ(destination, SCENE_TAG::dock);
}

TEST_F(ArrivalTest, AButtonIsLockedUntilItsLevelWhichIsAnnouncedOnce) {
    putText("IDS_BUTTON_UNLOCK_TIPS", "[name] at [level]");
    declineRating();
    arrive();
    tap("image_lock_companions");
    EXPECT_EQ(text("label_dropitem_tiptext"), "IDS_CITY_COMPANIONS at 5");
    EXPECT_FALSE(sees("image_lock_rank"));
    EXPECT_FALSE(askedFor(_UI_COMMON_UNLOCK_BUTTON));
    EXPECT_TRUE(sees("button_union/image_icon"));
    EXPECT_FALSE(sees("button_union/image_unread_4_0"));

    // At 1500 experience the hero is at level 3. The new experience alone changes nothing on the
    // screen; the event of the closed quest book makes the city compare the levels again.
    owns({.exp = DataUtils::GetLevelExp(5)});
    NREventManager::PushEvent(EVT_QUEST_BOOK_CLOSED);
    EXPECT_FALSE(sees("image_lock_companions"));
    EXPECT_EQ(announcedLevel(), 5);
    EXPECT_TRUE(askedFor(_UI_COMMON_UNLOCK_BUTTON));
    // The window is told where the unlocked button stands, in world coordinates, through the
    // account's data.
    EXPECT_EQ(AccountData::getInstance().curLvlUnlockButton, widget("button_companions")->worldPosition());

    UIManager::CloseCmd(_UI_COMMON_UNLOCK_BUTTON);
    // arrive() writes exp into the hero and into the server's reply, so without this line the hero
    // would fall back to level 3 and the buttons would be locked again.
    exp = DataUtils::GetLevelExp(5);
    arrive();
    EXPECT_FALSE(sees("UICommonUnlockButton"));  // nothing new

    // No event follows this time: the tap on the lock itself makes the city look at the level,
    // take the lock away and store 10.
    owns({.exp = DataUtils::GetLevelExp(10)});
    tap("image_lock_union");
    EXPECT_FALSE(sees("image_lock_union"));
    EXPECT_EQ(announcedLevel(), 10);
    EXPECT_TRUE(widget("button_union")->touchable());
}

TEST_F(ArrivalTest, RowsThatAreSwitchedOffOrOfAnotherScreenLockNothing) {
    // Both rows are copies of the real ones with one field changed each, so a lock that still
    // appears at level 3 shows that this field was ignored.
    SDButtonunlock companions = SDButtonunlock::row(2), unions = SDButtonunlock::row(3);
    companions.is_open = 0;
    unions.csb_path = "uiscenes/navrelUI_dock.csb";
    putRow(2, companions);
    putRow(3, unions);
    arrive();
    EXPECT_FALSE(sees("image_lock_companions") || sees("image_lock_union"));
}

TEST_F(ArrivalTest, TheHelpGuideShowsOnceAndNotAtALanding) {
    showRealTexts();
    // CityTest marks the guide as seen, which has to be undone here. The landing neither shows the
    // guide nor uses it up, so the next plain arrival shows it.
    DataUtils::SetBoolForKey("is_show_help_text_button_guide", false, Scope::player);
    arrive(R"("isNewLanding": 1)");
    EXPECT_FALSE(sees("m_uiPHelpButtonGuide"));
    arrive();
    seconds(0.4);
    shot("city-help-guide");
    tap("m_uiPHelpButtonGuide");
    EXPECT_FALSE(sees("m_uiPHelpButtonGuide") || sees("m_helpGuideBubble"));

    DataUtils::SetBoolForKey("is_show_help_text_button_guide", false, Scope::player);
    arrive();
    EXPECT_TRUE(sees("m_uiPHelpButtonGuide"));
    arrive();
    EXPECT_FALSE(sees("m_uiPHelpButtonGuide")) << "he has left it unanswered";
}

TEST_F(ArrivalTest, TheRatingIsAskedForOnceAndLeadsToTheStoreOrTheService) {
    std::vector<std::string> opened;
    for (const char* method : {"OpenURL", "showCustomerService"})
        java().answer(method, [&opened, method](const auto&...) {
            opened.push_back(method);
            return JavaValue();
        });
    const auto arriveAndRest = [this] {
        arrive();
        wait(2);
    };
    arriveAndRest();
    EXPECT_FALSE(sees("button_star_1"));  // level 3

    // Level 4 is the first of the two levels tried here at which the question appears; level 3
    // above was too low.
    exp = DataUtils::GetLevelExp(4);
    arriveAndRest();
    tap("button_star_3");
    EXPECT_EQ(text("label_content"), "IDS_EVALUATION_THANK_CONTENT2");
    tap("button_back");
    // Going back keeps the choice of three stars: star 3 has lost its bright look and star 4 still
    // has it.
    EXPECT_FALSE(widget("button_star_3")->bright());
    EXPECT_TRUE(widget("button_star_4")->bright());
    tap("button_star_4");
    tap("button_confirm");
    EXPECT_EQ(DataUtils::GetIntForKey("evaluation_key_finish", 0, Scope::player), 1);
    arriveAndRest();
    EXPECT_FALSE(sees("button_star_1"));

    // Four stars led to OpenURL. Setting the key again brings the question back, so that one star
    // can be tried too, which leads to showCustomerService.
    DataUtils::SetBoolForKey("evaluation_key", true, Scope::player);
    arriveAndRest();
    tap("button_star_1");
    tap("button_confirm");
    EXPECT_EQ(opened, (std::vector<std::string>{"OpenURL", "showCustomerService"}));
}

TEST_F(ArrivalTest, TheRatingWaitsUntilNothingElseIsOpen) {
    exp = DataUtils::GetLevelExp(5);  // which opens a button
    arrive();
    wait(5);
    EXPECT_FALSE(sees("button_star_1"));
    tap("panel_p_levelup");
    wait(3);
    EXPECT_TRUE(sees("button_star_1"));

    DataUtils::SetBoolForKey("evaluation_key", true, Scope::player);
    arrive(R"("friendValue": -1)");
    // arrive() returns before the rating has had its rest, so the guard starts to speak first and
    // the rating has to wait for him.
    tap("button_market");
    wait(3);
    EXPECT_EQ(text("label_content"), "TIP_MAIN_ENEMY1");  // the guard's word
    EXPECT_FALSE(sees("button_star_1"));
}

TEST_F(ArrivalTest, ARewardWaitsUntilTheNewsOfAButtonIsRead) {
    declineRating();
    exp = DataUtils::GetLevelExp(5);
    // The reply must be in place before arrive(), which asks for the tasks. Its finished main task
    // would bring the reward window at once, were the news of the button not open.
    answers<wire::GetUserTasksResult>(R"({"mainTaskId": 1, "mainTaskStatus": 1})");
    arrive();
    wait(5);
    EXPECT_FALSE(sees("Button_claimreward"));
    tap("panel_p_levelup");
    wait(3);
    EXPECT_TRUE(sees("Button_claimreward"));
}

TEST_F(ArrivalTest, TheCityMakesWayForADialogue) {
    const auto& played = watch(doors::onTriggerDialogMessage);
    arrive(R"("dialogId": 12)");
    EXPECT_EQ(played.size(), 1u);
    EXPECT_EQ(city->find("panel_top")->opacity(), 0);
}

}  // namespace
