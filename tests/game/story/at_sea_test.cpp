/*
 * Puts a ship to sea, or opens the sailing screen, and checks how story scenes and the voyage wait
 * for each other. The server's answers are scripted first, then a pushed completion moves the task
 * on, and taps play the scene that follows. A refused completion must neither hold the ship for
 * good nor start the same scene again.
 */
#include "game/story/drama/drama_player.h"
#include "game/story/tasks/main_task_manager.h"
#include "support/sea_test.h"
#include "ui/screens/story/story_line.h"
#include "wire/companions.h"
#include "wire/tasks.h"

namespace {

class StoryAtSea : public SeaTest {
protected:
    // Waits up to 30 seconds for the scene, taps it away, then lets two more seconds pass. That
    // last wait proves there is one stop: a scene that came back after a refusal would play, and
    // hold the ship, again.
    void expectOneStopUntil(const std::function<bool()>& plays) {
        for (int second = 0; second < 30 && !plays(); ++second) seconds(1);  // until the next report
        ASSERT_TRUE(plays());
        EXPECT_TRUE(sea().isHeld());
        for (int taps = 0; plays() && taps < 500; ++taps) tapAt({640, 360});
        seconds(2);
        EXPECT_FALSE(plays());
        EXPECT_FALSE(sea().isHeld());
    }
};

TEST_F(StoryAtSea, TheShipSailsOnAfterADialogueWhoseCompletionIsRefused) {
    answers<wire::GetUserTasksResult>(R"({"failed": 1})");
    refuses<wire::CompleteCompanionTaskResult>(1);
    putToSea();
    push<wire::CompleteCompanionTaskResult>(R"({"proto_id": 1, "currentTaskId": 4, "currentPartId": 1})");
    expectOneStopUntil([] { return UIStoryLine::GetInstance().dialogue() != nullptr; });
    EXPECT_EQ(sentCount<wire::CompleteCompanionTask>(), 1);
}

TEST_F(StoryAtSea, RedBeardHasHisSayBeforeABeatenFleetGoesHomeHoweverSlowTheServerIs) {
    answers<wire::GetUserTasksResult>(R"({"failed": 1})");
    answers<wire::GetSailInfoResult>(R"({"seaData": )" + departure(R"("sailorCount": 0)") +
                                     R"(, "companionTaskInfo": {"tasks": [
                                         {"protoId": 1, "taskId": 5, "currentPartId": 3}]}})");
    // With the reply held back, the screen and the loading cover are both up before the sailing
    // data arrives.
    holdsBack<wire::GetSailInfoResult>();
    show(UISailManage::create(UISailManage::NO_POSITION, true));
    UIManager::OpenIGLoading();
    release();
    UIManager::CloseIGLoading();
    seconds(2);
    EXPECT_TRUE(UIStoryLine::GetInstance().dialogue());
    EXPECT_FALSE(sees("Panel_faildialog_root"));
}

TEST_F(StoryAtSea, TheShipSailsOnAfterTheMainTasksCutScene) {
    answers<wire::GetUserTasksResult>(R"({"failed": 1})");
    refuses<wire::CompleteMainTaskResult>(1);
    putToSea();
    push<wire::CompleteMainTaskResult>(R"({"currentTaskId": 3, "nextPartId": 2})");
    // Reported after the push, so the position is judged against part 2 of task 3.
    MainTaskManager::getInstance().reportSeaXY(33650, 28800);
    expectOneStopUntil([] { return NRDramaPlayer::getInstance().isPlaying(106); });
    EXPECT_EQ(sentCount<wire::CompleteMainTask>(), 1);
}

}  // namespace
