/*
 * Follows the task tracker in the city and at sea. Tasks are fed straight into the shared
 * TaskDetailsData model, the tracker window is opened on them, and the tests then watch what it
 * lists, when it hides and returns, and what it requests. A claimed reward runs through a popup,
 * possible level windows, the aide's speech and the present, with each step waiting for the one
 * before. Much depends on timing, so the seconds between steps are part of what is tested.
 */
#include "core/doors/quest_book.h"
#include "core/doors/sea.h"
#include "core/doors/task_tracker.h"
#include "data/models/task.h"
#include "engine/ui/scroll.h"
#include "net/requests/tasks.h"
#include "support/plain_screen.h"
#include "support/screen_test.h"
#include "support/test_tables.h"
#include "support/wire_json.h"
#include "ui/common/story/present.h"
#include "ui/framework/dialog.h"
#include "ui/screens/quests/quest_book.h"
#include "ui/screens/quests/reward_popup.h"
#include "wire/tasks.h"

namespace {

class QuestTracker : public ScreenTest {
protected:
    static TaskDetailsData& model() { return TaskDetailsData::getInstance(); }

    // The model is filled before the window opens, without a request, so that requests counted
    // later are the tracker's own. The half second given to the window also runs off the task's
    // time.
    void track(const std::string& fields) {
        model().ParseTaskDataByUserResult(*messageOf<wire::GetUserTasksResult>("{" + fields + "}"));
        openWindow(_UI_TASKNOTICE);
        seconds(0.5);
    }

    // What the present's window shows, in its order.
    std::vector<std::string> presented() {
        std::vector<std::string> read;
        // Runs the present to its end, so nothing of it is left to read afterwards. The limit of
        // 1000 frames ends the loop if the window never closes.
        for (int frame = 0; frame < 1000 && sees("UIGetNpcPresentItem"); ++frame, frames(1)) {
            const std::string now = sees("label_silver_num")
                                        ? text("label_silver_num")
                                        : text("label_itemname") + text("label_item_num");
            // A gain stays for many frames and is noted once; two equal gains in a row would
            // therefore appear as one.
            if (read.empty() || read.back() != now) read.push_back(now);
        }
        return read;
    }
};

TEST_F(QuestTracker, ListsEachKindOfTaskAndOpensTheBookOnIt) {
    // Tasks stand on the even rows. The companion task has no protoId here and gets no row; in the
    // test at sea below it has one, and the list reaches row 6.
    const std::string tasks =
        R"("mainTaskId": 3, "mainTaskStatus": 1, "completedAllTasks": 1, "secondary_task_id": 4,
        "companionsTasks": [{"taskId": 1}], "sideTask": {"taskId": 2})";
    answers<wire::GetUserTasksResult>("{" + tasks + "}");
    track(tasks);
    EXPECT_EQ(text("listview_content/0"), "IDS_STORY_TITLETIP_MAIN_NO_TASK_TITLE_5");
    EXPECT_EQ(text("listview_content/2"), "IDS_BONUS_TITLETIP_NO_TASK_TITLE");
    EXPECT_EQ(text("listview_content/4"), "IDS_BOUNTY_TITLETIP_TASK_OVERTIMETIP_PUPLAYER_OVEVRTIME");
    EXPECT_FALSE(sees("listview_content/5"));

    const auto& reminders = watch(doors::remindOfExploring);
    // Exploring ends as soon as a reminder is recorded, so the first tap only reminds and the
    // second opens the book.
    hang(doors::isExploring, [&] { return reminders.empty(); });
    tap("listview_content/4");
    EXPECT_TRUE(reminders.size() == 1 && !UITask::isOpen());
    tap("listview_content/4");
    EXPECT_EQ(text("label_task_name"), "TIP_SIDETASK_TITLE_2");
}

TEST_F(QuestTracker, ADoneBountyNamesTheCityThatPays) {
    putText("TIP_MAINCITY_DELIVER_GOODS_TASK_SUCCESS_CONTENT", "Paid in [city].");
    track(R"("sideTask": {"taskId": 2, "taskStatus": 1, "surplusTime": 9, "completeCityId": 3})");
    EXPECT_EQ(text("listview_content/0"), "IDS_BOUNTY_TITLETIP_TASK_FINISHPaid in Kingsmouth.");
}

TEST_F(QuestTracker, AtSeaWhatIsOverMakesWayForTheNextStep) {
    PlainScreen::at(SCENE_TAG::sea);
    // The main tasks are all completed, so at sea the story moves from the top to the last row and
    // the guide task leads.
    track(
        R"("mainTaskId": 1, "completedAllTasks": 1, "secondary_task_id": 1, "sideTask": {"taskId": 2}, "companionsTasks": [{"taskId": 1, "protoId": 2}])");
    const std::string first = text("listview_content/0"), last = text("listview_content/6");
    EXPECT_TRUE(first.starts_with("IDS_BONUS_TITLE")) << first;
    EXPECT_TRUE(last.starts_with("IDS_STORY_TITLE")) << last;
}

TEST_F(QuestTracker, ComesBackHoweverWhatHidItEndsUnlessItIsFolded) {
    track(R"("mainTaskId": 1)");
    // Removing the owner takes the dialog away without any button being pressed; the tracker must
    // notice that end too.
    const auto owner = put<Layer>();
    ui::openDialog(*owner, "common/navrelUI_common_confirm.csb");
    seconds(3);
    EXPECT_FALSE(sees("panel_target"));
    owner->remove();
    seconds(1);
    EXPECT_TRUE(sees("panel_target"));

    tap("image_head_bg");
    // A tracker the player has folded ignores this event; only the slide-in unfolds it.
    NREventManager::PushEvent(EVT_TASK_TRACKER_SHOW_CHOSEN);
    EXPECT_FALSE(sees("panel_target"));
    NREventManager::PushEvent(EVT_TASK_TRACKER_SLIDE_IN);
    EXPECT_TRUE(sees("panel_target"));
}

TEST_F(QuestTracker, MakesWayAtSeaForWhatLiesUnderItUnlessThePlayerCallsItBack) {
    bool isInTheWay = true;
    PlainScreen::at(SCENE_TAG::sea);
    hang(doors::hasMarkerIn, [&](const Rect&) { return isInTheWay; });
    track(R"("mainTaskId": 1)");
    EXPECT_FALSE(sees("panel_target"));
    tap("image_head_bg");
    seconds(1);
    EXPECT_TRUE(sees("panel_target"));

    // The tap has brought the tracker back although the marker is still there. It stays when the
    // place becomes free and hides when a marker comes anew.
    for (const bool now : {false, true}) {
        isInTheWay = now;
        seconds(1);
        EXPECT_EQ(sees("panel_target"), !now);
    }
    // Starting hidden, the place is free for only one second at a time, which must not be enough
    // to bring the tracker back; the three seconds after the loop are.
    for (int ship = 0; ship < 4; ++ship) {
        isInTheWay = !isInTheWay;
        seconds(1);
        EXPECT_FALSE(sees("panel_target")) << "it flickers";
    }
    isInTheWay = false;
    seconds(3);
    EXPECT_TRUE(sees("panel_target"));
}

TEST_F(QuestTracker, AtSeaItStaysUnderTheFinger) {
    float markersTop = 0;
    PlainScreen::at(SCENE_TAG::sea);
    hang(doors::hasMarkerIn, [&](const Rect& place) { return place.y < markersTop; });
    track(
        R"("mainTaskId": 1, "secondary_task_id": 1, "sideTask": {"taskId": 2}, "companionsTasks": [{"taskId": 1, "protoId": 2}])");
    auto* list = widget<List>("listview_content");
    // A place is covered while its y is below markersTop. This value reaches just into the list,
    // which gives way by shrinking to the height of its first row.
    markersTop = list->worldPosition().y + 10;
    seconds(1);
    EXPECT_EQ(list->size().height, list->item(0)->size().height) << "the next step";

    const Point finger = list->worldPosition() + Point{100, 10};
    dragFrom(finger, finger + Point{0, 100});
    seconds(1);
    const Point read = list->offset();
    EXPECT_GT(list->scrolledPercent().y, 0);
    // Now far more is covered, but the player has scrolled the list, so it must neither hide nor
    // lose its offset.
    markersTop = 720;
    seconds(1);
    EXPECT_TRUE(sees("panel_target"));
    EXPECT_EQ(list->offset(), read);
}

TEST_F(QuestTracker, TheAidePraisesWhoHasTakenTheRewardOfAGuideTask) {
    answers<wire::GetSecondaryTaskRewardResult>(R"({"rewardTaskId": 1})");
    track("");
    const auto owner = put<Layer>();
    ui::openDialog(*owner, "common/navrelUI_common_confirm.csb");
    // The reply arrives while the dialog is open, so the praise has to be kept until the dialog is
    // gone.
    request::getSecondaryTaskReward(owner.get());
    seconds(2);
    EXPECT_FALSE(sees("panel_chat"));
    owner->remove();
    seconds(1);
    shot("tracker-speech");
    EXPECT_EQ(text("text_content_1"), "TIP_GUIDETASK_DONE_1");
    tap("image_content_dialog_bg");
    EXPECT_FALSE(sees("panel_chat"));
}

TEST_F(QuestTracker, ARewardIsAskedForOnceHoweverOftenThePlayerTaps) {
    answers<wire::GetMainTaskRewardResult>("{}");
    track(R"("mainTaskId": 1, "mainTaskStatus": 1)");
    seconds(1);
    // Two taps on different parts of the popup must lead to a single request. The reply is empty,
    // so the +1,000 is not taken from it.
    tap("Button_claimreward");
    tap("image_content_bg");
    seconds(0.5);
    EXPECT_EQ(presented().front(), "+1,000");
    seconds(5);
    EXPECT_EQ(sentCount<wire::GetMainTaskReward>(), 1);
    EXPECT_EQ(sentCount<wire::GetPretaskItems>(), 1);
    EXPECT_FALSE(sees("UITaskGetReward"));
    EXPECT_TRUE(model().currentTasks.empty());
}

TEST_F(QuestTracker, ABountyWhoseTimeRunsOutIsAskedForOnce) {
    answers<wire::GetUserTasksResult>(R"({"sideTask": {"taskId": 2}})");
    track(R"("sideTask": {"taskId": 2, "surplusTime": 60})");
    model().ParseTaskDataByUserResult(*messageOf<wire::GetUserTasksResult>("{}"));  // a repetition: no news
    NREventManager::PushEvent(EVT_TASK_DATA_CHANGED);
    // With the half second in track, 30 and 28 make about 58.5 of the 60 seconds, so nothing is
    // requested yet; 3 more pass the end. Closing the window in between must not restart the
    // clock.
    seconds(30);
    UIManager::CloseUI(UIManager::GetUIInst(_UI_TASKNOTICE));
    openWindow(_UI_TASKNOTICE);  // in the next place
    seconds(28);
    EXPECT_FALSE(sent<wire::GetUserTasks>());
    seconds(3);
    EXPECT_EQ(sentCount<wire::GetUserTasks>(), 1);
    // The answer brings the same bounty without any time left, which must not set off another
    // request.
    seconds(60);
    EXPECT_EQ(sentCount<wire::GetUserTasks>(), 1);
    EXPECT_EQ(text("listview_content/0"), "IDS_BOUNTY_TITLETIP_TASK_OVERTIMETIP_PUPLAYER_OVEVRTIME");
}

TEST_F(QuestTracker, ARewardMayBringNewLevels) {
    answers<wire::GetMainTaskRewardResult>(R"({"newLevel": 2, "new_fame_level": 3})");
    track(R"("mainTaskId": 1, "mainTaskStatus": 1)");
    seconds(1);
    tap("Button_claimreward");
    seconds(5);
    // The two taps close the level windows one after the other, first the player's level, then the
    // fame level.
    tap("label_level");
    seconds(1);
    tap("atlasLabel_lv");
    seconds(1);
    EXPECT_FALSE(sees("UITaskGetReward"));
}

TEST_F(QuestTracker, ARewardWaitsForAnOpenQuestion) {
    track(R"("mainTaskId": 1, "mainTaskStatus": 1)");
    const auto owner = put<Layer>();
    ui::openDialog(*owner, "common/navrelUI_common_confirm.csb");
    seconds(3);
    EXPECT_FALSE(sees("Button_claimreward"));
    owner->remove();
    seconds(2);
    EXPECT_TRUE(sees("Button_claimreward"));
}

TEST_F(QuestTracker, TheRewardsPopupClosesWithoutAGoodAnswer) {
    track(R"("mainTaskId": 1, "mainTaskStatus": 1)");
    seconds(1);
    refuses<wire::GetMainTaskRewardResult>(1);
    tap("Button_claimreward");
    seconds(1);
    EXPECT_FALSE(sees("UITaskGetReward"));
    tap("button_error_yes");

    openWindow(_UI_TASK_GETREWARD);
    // No answer at all must close the popup just as a refusal does, and no present may follow.
    isSilent = true;
    tap("Button_claimreward");
    seconds(1);
    EXPECT_FALSE(sees("UITaskGetReward"));
    EXPECT_FALSE(askedFor(_UI_GET_NPC_PRESENT));
}

TEST_F(QuestTracker, APresentIsShownOnceAndInItsOrder) {
    int ends = 0;
    // Five billion does not fit into 32 bits. The items appear in the reverse of the order given
    // here, between the coins and the two small amounts, and experience comes last.
    ui::showPresent({5'000'000'000, 2, 3, {{ThingKind::item, 21, 4}, {ThingKind::item, 25, 1000}}, 1500},
        [&] { ++ends; });
    frames(1);
    EXPECT_EQ(presented(), (std::vector<std::string>{"+5,000,000,000", "Oak Plank+1,000", "Repair Kit+4",
                               "+2", "+3", "TIP_SAILING_FINDNEWCITY_REWARD_EXP1,500"}));
    EXPECT_EQ(ends, 1);
}

TEST_F(QuestTracker, TheAideAnnouncesWhatAMainTaskBeginsWith) {
    answers<wire::GetMainTaskRewardResult>("{}");
    answers<wire::GetPretaskItemsResult>(R"({"addcoin": 20})");
    track(R"("mainTaskId": 1, "mainTaskStatus": 1)");
    seconds(1);
    tap("Button_claimreward");
    seconds(6);
    // The aide speaks before the present is shown; the tap on the speech lets it begin.
    EXPECT_EQ(text("label_content"), "TIP_GET_PRE_ITEM");
    tap("panel_adjutant_dialog");
    seconds(0.5);
    EXPECT_EQ(presented(), std::vector<std::string>{"+20"});
}

}  // namespace
