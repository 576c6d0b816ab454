/*
 * Plays through the quest book as a player would: a reply with the user's tasks is prepared, the
 * book opens on a tab, and taps and passing seconds lead to requests, windows and events that are
 * then checked. Rewards are the longest path, since level windows, the aide's words and the next
 * task's present must follow one another in a fixed order. Replies are set before the tap that
 * asks for them.
 */
#include "ui/screens/quests/quest_book.h"

#include "core/doors/main_city.h"
#include "core/doors/quest_book.h"
#include "core/doors/story.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "support/screen_test.h"
#include "support/test_tables.h"
#include "support/wire_json.h"
#include "ui/common/progress/union_points.h"
#include "ui/framework/prompt.h"
#include "wire/city.h"
#include "wire/pirates.h"
#include "wire/tasks.h"
#include "wire/tavern.h"

namespace {

class QuestBook : public ScreenTest {
protected:
    // The fields are the inside of a JSON object; the outer braces are added here. The book can be
    // opened again while it is still open.
    void openBook(QuestTab tab, const std::string& fields) {
        answers<wire::GetUserTasksResult>("{" + fields + "}");
        UITask::openTaskLayer(tab);
        settle();
    }

    // The half second passes before the tap, not after it.
    void tapAndWait(std::string_view widget) {
        seconds(0.5);
        tap(widget);
    }
};

// Left open on purpose in the middle of the sideTask object, so callers must close its brace.
// Appending a comma keeps surplusTime at 2 seconds, while appending 00 makes it 200, long enough
// not to run out during a test.
constexpr const char* DELIVERY =
    R"("cityId": 4, "sideTask": {"taskId": 1, "taskCoreid": 1, "completeCityId": 3, "surplusTime": 2)";

TEST_F(QuestBook, StaysUsableWhenTheTasksAreRefused) {
    openBook(QuestTab::remembered, R"("failed": 1)");
    seconds(2);
    EXPECT_FALSE(sees("button_main_quest"));

    openBook(QuestTab::guide, R"("secondary_task_id": 2)");
    // A refused reply must not wipe out the tasks of the one before, so the title stays at task 2.
    openBook(QuestTab::guide, R"("failed": 1)");
    EXPECT_EQ(text("label_task_name"), "TIP_GUIDETASK_TITLE_2");

    tap("button_back");
    seconds(2);
    EXPECT_FALSE(UITask::isOpen());
    EXPECT_EQ(pushed(EVT_QUEST_BOOK_CLOSED), 1);
}

TEST_F(QuestBook, ClosingHandsOverToAWaitingScene) {
    // With an action waiting, closing the book plays it and does not push the closed event.
    hang(doors::checkTaskAction, [] { return 1; });
    const auto& played = watch(doors::playMainTaskAction);
    openBook(QuestTab::remembered, "");
    tap("button_back");
    EXPECT_EQ(played.size(), 1u);
    EXPECT_EQ(pushed(EVT_QUEST_BOOK_CLOSED), 0);
}

TEST_F(QuestBook, UnfoldsTheChaptersAndRemembersTheChoice) {
    hero().nation = 3;
    tables().m_mainTasks.put(12, {.id = 12, .chapter_idx = 2});
    openBook(QuestTab::remembered, R"("mainTaskId": 12)");
    // Entry 0 is task 12 itself, entry 1 the chapter before it. The choice must outlast closing
    // the book.
    tap("listview_left/0");
    tap("listview_left/1");
    EXPECT_EQ(text("label_task_name"), "A Stranger's Warning");

    tap("button_back");
    openBook(QuestTab::remembered, R"("mainTaskId": 12)");
    EXPECT_EQ(text("label_task_name"), "A Stranger's Warning");
    tap("listview_left/0");
    EXPECT_EQ(text("label_task_name"), "TIP_MAINTASK_TITLE_12");
}

TEST_F(QuestBook, CountsDownTheSideTaskAndThePrayer) {
    // The task has 2 seconds and the prayer 4. After 2.1 seconds only the task is over; another 2
    // make 4.1, so the prayer must have been counting while the side task was on show.
    openBook(QuestTab::side, DELIVERY + std::string(R"(, "taskStatus": 1}, "prayRemainTime": 4)"));
    EXPECT_EQ(text("label_task_time_num"), "00:00:02");
    EXPECT_TRUE(sees("button_get_reward"));
    seconds(2.1);
    EXPECT_EQ(text("label_task_time_num"), "TIP_PUP_TASK_TIEMOUT");
    EXPECT_TRUE(sees("button_abort") && !sees("button_get_reward"));

    tap("listview_left/9");
    EXPECT_FALSE(sees("button_pray_1"));
    seconds(2);
    EXPECT_TRUE(sees("button_pray_1"));
    EXPECT_TRUE(sees("listview_left/9/image_notify_3"));
}

TEST_F(QuestBook, PaysASideTaskElsewhereOnlyForAFriendOfTheBarGirl) {
    // The player is in city 4 but city 3 pays. At 199 the tap sends nothing; at 200 the reward is
    // requested.
    openBook(QuestTab::side, DELIVERY + std::string(R"(00, "taskStatus": 1}, "bargirlfelling": 199)"));
    tap("button_get_reward");
    EXPECT_FALSE(sent<wire::HandleTask>());
    tapAndWait("button_error_yes");

    openBook(QuestTab::side, DELIVERY + std::string(R"(00, "taskStatus": 1}, "bargirlfelling": 200)"));
    answers<wire::HandleTaskResult>(R"({"actionCode": 2, "rewardCoin": 9, "add_trade_score": 4})");
    // The refresh after the reward fails here, and that must not look as if the reward itself had
    // been refused.
    refuses<wire::GetUserTasksResult>(1);
    tap("button_get_reward");
    EXPECT_FALSE(askedFor(_UI_TIP)) << "the reward was granted";
    seconds(0.2);
    EXPECT_EQ(text("label_silver_num"), "+9");
    EXPECT_TRUE(askedFor(_UI_LEVEL_UP_ACTION));
}

TEST_F(QuestBook, DeliversGoodsAndTellsWhatIsMissing) {
    showRealTexts();
    hang(doors::getIsCanDeliverGoods, [] { return true; });
    const auto& offered = watch(doors::setIsCanDeliverGoods);
    openBook(QuestTab::side, DELIVERY + std::string("00}"));
    // Even a failed delivery reports its amount: 4 delivered and 6 missing out of 10.
    answers<wire::HandleTaskResult>(R"({"failed": 202, "task": {"completeAmount": 4}})");
    tap("button_deliver");
    tap("button_s_yes");
    EXPECT_EQ(sent<wire::HandleTask>()->actionCode, 4);
    EXPECT_EQ(text("label_content"), "You have delivered 4 Wine. 6 are still missing.");
    EXPECT_EQ(offered.size(), 1u);
}

TEST_F(QuestBook, AMainRewardLeadsThroughBothLevelsToTheNextTasksPresent) {
    for (const char* coins : {"100", "0"}) {
        openBook(QuestTab::main, R"("mainTaskId": 99, "mainTaskStatus": 1)");
        answers<wire::GetMainTaskRewardResult>(
            R"({"newLevel": 4, "new_fame_level": 7, "rewardCoin": )" + std::string(coins) + "}");
        answers<wire::GetPretaskItemsResult>(R"({"addcoin": 600})");
        tap("button_get_reward");
        seconds(0.5);
        // With coins the player taps the flying gain away; in the round with 0 there is none to
        // tap.
        if (std::string_view(coins) != "0") tapAt({600, 100});  // the present is still flying in
        seconds(4.5);
        // The next task's present may be requested only after both level windows have been tapped
        // away.
        EXPECT_FALSE(sent<wire::GetPretaskItems>());
        tapAndWait("panel_levelup");
        seconds(3);
        tapAndWait("panel_r_levelup");
        seconds(1);
        EXPECT_FALSE(sees("UIGetNpcPresentItem"));
        // A request made from here on would bring an empty present, so the +600 has to come from
        // the reply already held.
        answers<wire::GetPretaskItemsResult>("{}");
        tap("panel_adjutant_dialog");
        seconds(0.5);
        EXPECT_EQ(text("label_silver_num"), "+600");
        seconds(3);
    }
}

TEST_F(QuestBook, GainsWithoutAPresentAreNotLeftBehind) {
    openBook(QuestTab::main, R"("mainTaskId": 99, "mainTaskStatus": 1)");
    answers<wire::GetMainTaskRewardResult>(R"({"newLevel": 4, "rewardExp": 50})");
    tap("button_get_reward");
    seconds(0.5);
    // The tap lands where button_back lies while the gains are showing; it must not close the
    // book, which is still open at the end.
    tapAt(widget("button_back")->worldPosition());
    tapAndWait("panel_levelup");
    EXPECT_EQ(sentCount<wire::GetPretaskItems>(), 1);
    seconds(3);
    EXPECT_TRUE(UITask::isOpen() && !sees("panel_levelup"));
}

TEST_F(QuestBook, AGuideRewardMovesOnAndAsksOnceAboutTheNextTask) {
    openBook(QuestTab::guide, R"("secondary_task_id": 1, "secondary_task_status": 1)");
    answers<wire::GetSecondaryTaskRewardResult>(R"({"rewardTaskId": 1, "coin": 500, "total_coin": 700})");
    tap("button_get_reward");
    EXPECT_EQ(sentCount<wire::CompleteSecondaryTask>(), 1);
    EXPECT_EQ(text("label_task_name"), "TIP_GUIDETASK_TITLE_2");
    EXPECT_FALSE(sees("button_get_reward"));
}

TEST_F(QuestBook, ShowsSiegesOfWhichTheServerSaysLittle) {
    openBook(QuestTab::siegeBoss, R"("levelEnough": 1)");
    EXPECT_FALSE(sees("panel_target"));
    openBook(QuestTab::siegeBoss,
        R"("levelEnough": 1, "pirateAttackStatus": 1, "bossInfo": {"positionX": 1200, "positionY": 35000})");
    EXPECT_EQ(text("text_coordinate"), "1200,1000");
    EXPECT_TRUE(sees("text_dea"));

    tap("listview_left/9");
    EXPECT_EQ(text("text_gp_num_3_0"), "0");
    tap("button_attend");
    EXPECT_TRUE(sent<wire::GetPirateAttackInfo>());
    EXPECT_FALSE(UITask::isOpen());
}

TEST_F(QuestBook, ListsAPresentWithTheGoldAfterTheFirstItem) {
    // Gold takes the second row, between the two items, and shows its amount in a different label.
    open<UITask>().rewards.getNpcPresentItem(*messageOf<wire::GetPretaskItemsResult>(R"({"addgolds": 20,
        "items": [{"itemid": 21, "itemtype": 3, "itemamount": 2}, {"itemid": 22, "itemtype": 3, "itemamount": 1}]})"));
    seconds(0.5);
    shot("present-list");
    EXPECT_EQ(text("listview_result/0/label_num"), "+2");
    EXPECT_EQ(text("listview_result/1/label_buy_num"), "+ 20");
    EXPECT_EQ(text("listview_result/2/label_num"), "+1");
    tap("button_present_yes");
    EXPECT_TRUE(sent<wire::GetCurrentCityData>());
    seconds(0.5);
    EXPECT_FALSE(sees("listview_result"));
}

TEST_F(QuestBook, ServesButtonsThatItsOwnViewsDoNotShow) {
    showRealTexts();
    openBook(QuestTab::side, DELIVERY + std::string("00}"));
    UITask& book = *widget<UITask>("taskLayer");
    const auto button = make<Widget>(), icon = make<Widget>();
    // Calls the book's handler directly with a bare button that carries little more than a name.
    // Sent messages are forgotten first, so what is checked afterwards belongs to this press
    // alone.
    const auto press = [&](const char* name) {
        forgetSent();
        button->setName(name);
        book.menuCall_func(*button);
        settle();
        seconds(0.5);
    };

    press("button_accept");
    EXPECT_EQ(sentText(), "");
    EXPECT_FALSE(sees("button_s_yes"));

    book.rewards.getNpcPresentItem(*messageOf<wire::GetPretaskItemsResult>(R"({"addgolds": 20})"));
    seconds(0.5);
    ASSERT_TRUE(sees("listview_result"));
    press("button_yes");
    EXPECT_TRUE(sent<wire::GetCurrentCityData>());
    EXPECT_FALSE(sees("listview_result"));
    EXPECT_TRUE(sees("listview_left"));

    icon->setName("image_goods");
    // The kind of thing goes with the icon and its number with the button; the handler needs both
    // to find the name.
    button->add(icon, 0, int(ThingKind::special));
    button->setTag(10002);
    press("button_equip_items");
    EXPECT_EQ(text("label_item_name"), "Silver");
}

}  // namespace
