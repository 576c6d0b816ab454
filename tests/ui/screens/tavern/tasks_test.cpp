/*
 * Plays the bounty board on the open tavern screen: taking a task, giving it up, delivering goods
 * and fetching the reward. Most tests enter with a scripted task, open the board and then look at
 * its buttons and at the request that a tap sends. What the hold contains comes from a separate
 * item query, so its reply must be in place before the step that asks. The last test uses the task
 * actions directly, without the board.
 */
#include "wire/tasks.h"

#include "tavern_test.h"
#include "ui/common/pop_ups.h"
#include "ui/common/story/present.h"
#include "wire/items.h"
#include "wire/tavern.h"

namespace {

class TavernTasks : public TavernTest {
protected:
    // The player holds the delivery of wine to Kingsmouth.
    void openBoard(const std::string& task, int favour = 0) {
        enter(R"("barGirlPrestige": )" + std::to_string(favour) +
              R"(, "barTask": {"taskId": 1, "taskCoreid": 1, "targetCity": 3, )" + task + "}");
        press("button_bounty_board");
    }
};

TEST_F(TavernTasks, AnEmptyBoardHasNoButtons) {
    // The id lists differ in length, so no offer can be made from them, yet the score request
    // still goes out with one entry.
    enter(R"("barTask": null, "taskIds": "1,2", "coreTaskIds": "1")");
    EXPECT_EQ(sent<wire::GetNpcScore>()->n_npcIds, 1u);
    press("button_bounty_board");
    shot("tavern-empty-board");
    EXPECT_TRUE(sees("label_no_task_1") && sees("label_task_name_no"));
    EXPECT_FALSE(sees("button_accept") || sees("listview_task_info"));
}

TEST_F(TavernTasks, TheRewardNeedsItsCityOrHerFavourAndTime) {
    const std::string finishedElsewhere = R"("taskStatus": 1, "completeCityId": 4, "surplusTime": 5)";
    // The task was finished in another city. She pays it out here only from a favour of 200, so
    // 199 shows no marks and the tap brings a notice instead of a request.
    openBoard(finishedElsewhere, 199);
    EXPECT_FALSE(sees("button_bounty_board/image_notify") || sees("button_get_reward/image_notify"));
    EXPECT_FALSE(sees("listview_left/0/image_notify"));
    tap("button_get_reward");
    EXPECT_EQ(notice(), "TIP_PUP_GET_REWARD_NOTCITY");
    EXPECT_FALSE(sent<wire::HandleTask>());

    openBoard(finishedElsewhere, 200);
    EXPECT_TRUE(sees("button_bounty_board/image_notify") && sees("button_get_reward/image_notify"));
    EXPECT_TRUE(sees("listview_left/0/image_notify") && widget("button_get_reward")->bright());
    // With the time the board takes to open, this uses up the five seconds. The reward then gives
    // way to giving up.
    seconds(4);
    EXPECT_EQ(text("label_task_time_num"), "TIP_PUP_TASK_TIEMOUT");
    EXPECT_TRUE(sees("button_abort"));
    EXPECT_FALSE(sees("button_get_reward"));
}

TEST_F(TavernTasks, AnOfferCannotBeTakenBesideTheHeldTask) {
    enter(R"("barTask": {"taskId": 1, "taskCoreid": 1, "surplusTime": 99, "npcIndex": 77},
        "taskIds": "1", "coreTaskIds": "1")");
    press("button_bounty_board");
    // Row 0 is the held task, so the offer is in row 1.
    tap("listview_left/1/button_task");
    EXPECT_EQ(text("label_task_time_num"), "2TIP_PALACE_TIME_DOWN_HOURS_2");
    tap("button_accept");
    EXPECT_EQ(notice(), "TIP_PUP_NOT_ACCEPT_TASK");
    EXPECT_FALSE(sent<wire::HandleTask>());
}

TEST_F(TavernTasks, ARefusedGivingUpCanBeTriedAgain) {
    openBoard(R"("surplusTime": 99)");
    refuses<wire::HandleTaskResult>(1);
    // The second round shows that a refusal leaves the button and its question usable, and that
    // the same request goes out again.
    for (int tries = 0; tries < 2; ++tries) {
        press("button_abort");
        tap("button_s_yes");
        EXPECT_EQ(sentText(), R"(HandleTask {"taskId": 1, "actionCode": 3})");
        seconds(3);  // the toast lies over it
    }
}

TEST_F(TavernTasks, AShortDeliveryTellsWhatIsLeft) {
    putText("TIP_MAINCITY_DELIVER_GOODS_TASK_COMMIT_FEEDBACK2", "[goods_name] [num1] [num2]");
    // Ten are wanted. The first reply says 3 are delivered, which leaves 7; the second carries no
    // task, so the count stays at 0 and all 10 are left.
    const std::pair<const char*, const char*> cases[] = {
        {R"({"failed": 202, "task": {"completeAmount": 3}})", "Wine 3 7"},
        {R"({"failed": 202})", "Wine 0 10"}};
    for (const auto& [reply, told] : cases) {
        answers<wire::HandleTaskResult>(reply);
        answers<wire::QueryItemResult>(R"({"itemBack": [{"item_id": 4, "item_count": 3}]})");
        openBoard(R"("surplusTime": 99)");
        press("button_deliver");
        // The hold is counted again after the delivery. This reply has to be set before the yes,
        // so that the new count finds no wine and the deliver button goes away.
        answers<wire::QueryItemResult>(R"({"itemBack": [{"item_id": 4}]})");
        press("button_s_yes");
        EXPECT_EQ(text("label_content"), told);
        EXPECT_TRUE(sent<wire::GetTaskList>());
        tap("button_escort_yes");
        EXPECT_FALSE(sees("button_deliver"));
    }
}

TEST_F(TavernTasks, WhatIsOnBoardWhenABountyIsTakenCanBeDeliveredAtOnce) {
    enter(R"("barTask": null, "taskIds": "1", "coreTaskIds": "1")");
    press("button_bounty_board");
    // Set only after the board is open, so the wine can be known only from a count made when the
    // task is taken.
    answers<wire::QueryItemResult>(R"({"itemBack": [{"item_id": 4, "item_count": 30}]})");
    answers<wire::GetTaskListResult>(
        R"({"curruntTask": {"taskId": 1, "taskCoreid": 1, "targetCity": 3, "surplusTime": 99}})");
    press("button_accept");
    seconds(1);
    EXPECT_TRUE(sees("button_deliver"));
}

TEST_F(TavernTasks, ARewardIsFollowedByBothLevels) {
    // Runs with and without coins, because the level windows must follow even when there is no
    // money to show.
    for (const int coins : {500, 0}) {
        answers<wire::HandleTaskResult>(
            R"({"actionCode": 2, "newLevel": 4, "new_fame_level": 3, "rewardCoin": )" +
            std::to_string(coins) + "}");
        openBoard(R"("taskStatus": 1, "completeCityId": 3, "surplusTime": 99)");
        tap("button_get_reward");
        seconds(8);
        EXPECT_TRUE(askedFor(_UI_GET_NPC_PRESENT));
        // The two level windows come one after the other, each waiting for its tap, and none may
        // be left at the end.
        tap("panel_levelup");
        seconds(3);
        tap("panel_r_levelup");
        EXPECT_EQ(UICommon::of(*tavern)->viewCount(), 0);
    }
}

TEST_F(TavernTasks, AnOfferThatIsAskedAboutIsTakenOnlyAtTheYes) {
    enter(R"("barTask": null)");
    // The actions refer to the visit and the story, so both are declared first and outlive them.
    tavern::Visit visit;
    tavern::StoryJobs story(*tavern);
    tavern::TaskActions actions(*tavern, visit, story);
    // The no comes first, so that no earlier request can be mistaken for one that it sent. The
    // dialog closes on both answers.
    for (const std::string answer : {"button_s_no", "button_s_yes"}) {
        actions.sideTasks.openTaskConfirmDialog(2, true);
        seconds(0.5);
        tap(answer);
        EXPECT_EQ(bool(sent<wire::HandleTask>()), answer == "button_s_yes");
        EXPECT_FALSE(sees("button_s_yes"));
    }
}

}  // namespace
