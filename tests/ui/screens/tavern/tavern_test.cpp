/*
 * Plays the tavern screen through its buttons against canned server replies and checks what is
 * shown, what is sent and which notice comes up. A test sets the replies and the player's state
 * first, then calls enter(), which opens the screen, and then taps. The members passed to enter()
 * go on top of a complete bar reply, so a test names just the figures it cares about. A second
 * enter() in one test removes the former screen and starts afresh. Some tests change the replies
 * or the purse while the screen stays open, which shows that these are looked up at the tap and
 * not when the screen opens.
 */
#include "tavern_test.h"

#include "core/doors/story.h"
#include "ui/screens/tavern/windows.h"
#include "wire/tasks.h"
#include "wire/tavern.h"

namespace {

TEST_F(TavernTest, TheBarGirlBringsAHiddenTopBarBack) {
    enter();
    // The place is read before the bar is hidden, so that its return can be measured against where
    // it first stood.
    const Point place = widget("button_backcity")->position();
    tavern::tarvenShowOrHide(*tavern, 0, false);
    seconds(1);
    press("panel_tavern/button_chat");
    EXPECT_EQ(widget("button_backcity")->opacity(), 255);
    EXPECT_NEAR(widget("button_backcity")->position().x, place.x, 0.1);
}

TEST_F(TavernTest, AsksAgainAndCanBeLeftMeanwhile) {
    // This reply fails, so the screen has no bar data yet, but the way back to the city must be
    // there already. The good reply set below is fetched by the screen itself within six seconds,
    // without a tap.
    enter(R"("failed": -1)");
    EXPECT_TRUE(sees("button_backcity"));
    answers<wire::GetBarInfoResult>(R"({"$like": "GetBarInfoResult"})");
    seconds(6);
    EXPECT_TRUE(sees("button_order"));
}

TEST_F(TavernTest, AVillageOffersOnlySailors) {
    // Replaces the city set by the fixture and has to come before enter(), which opens the screen.
    hero().lastCityId = VILLAGE;
    enter();
    EXPECT_EQ(text("label_content"), "TIP_VILLAGE_TAVERN_DIALOG");
    press("button_order");
    EXPECT_EQ(notice(), "TIP_MAIN_VILLAGE_NOT_OPEN");
    // Both refusals carry the same text. The first notice is closed so that the second check
    // cannot be met by the old one.
    tap("button_error_yes");
    press("button_recruit_sailor");
    shot("tavern-village");
    tap("button_chat_1");
    EXPECT_EQ(notice(), "TIP_MAIN_VILLAGE_NOT_OPEN");
    tap("button_error_yes");
    press("button_chat_2");
    EXPECT_TRUE(sees("slider_goods_num"));
}

TEST_F(TavernTest, TheBarGirlMakesWayForTheStoryAndStaysAwayBehindTheTasks) {
    enter();
    tavern->showHost(false, 0);
    EXPECT_FALSE(sees("panel_bargirl_dialog"));
    tavern->showHost(true, 0);
    EXPECT_TRUE(sees("panel_bargirl_dialog"));

    enter();
    // With the bounty board open, the same pair of calls must not bring her back over the list.
    press("button_bounty_board");
    tavern->showHost(false, 0);
    tavern->showHost(true, 0);
    EXPECT_FALSE(sees("panel_bargirl_dialog"));
}

TEST_F(TavernTest, ATouchDuringASlideIsDropped) {
    enter();
    tap("button_order");
    // Half a second after the tap the slide still runs, so the next tap is lost and is not kept
    // for later. Once all is at rest the same button works.
    seconds(0.5);
    tap("button_hire_captain");
    seconds(0.5);
    EXPECT_FALSE(sees("button_hire"));
    press("button_hire_captain");
    EXPECT_TRUE(sees("button_hire"));
    EXPECT_FALSE(sees("listview_order"));
}

TEST_F(TavernTest, DiceNeedMoreThanTheLeastBetAndThePageCanBeOpenedAgain) {
    enter(R"("coin": 100)");
    press("button_order");
    press("button_gamble");
    // 100 coins equal the least bet and are not enough: the page opens, but the dice window is not
    // asked for. With the 101 coins set below it is.
    EXPECT_FALSE(askedFor(_UI_TARVEN_GAMBLE));
    EXPECT_TRUE(sees("Panel_8"));
    seconds(2);
    press("button_order");
    EXPECT_TRUE(sees("listview_order"));
    EXPECT_FALSE(sees("Panel_8"));
    owns({.coins = 101});
    press("button_gamble");
    EXPECT_TRUE(sees("UIPubDice"));
}

TEST_F(TavernTest, AStakeStaysWithinThePurseAndTheThrowDecidesIt) {
    enter(R"("coin": 250)");
    press("button_gamble");
    // The second tap would go past the purse of 250 and stops there, and the plus button is then
    // locked.
    for (const char* stake : {"200", "250"}) {
        tap("button_plus");
        EXPECT_EQ(text("label_bet_num"), stake);
    }
    EXPECT_FALSE(widget("button_plus")->touchable());

    // One tap on the throw button leads to both requests, so both replies have to be ready before
    // it.
    answers<wire::PlayDiceResult>(R"({"girl_dices": [6, 5], "player_dices": [1, 2]})");
    answers<wire::ConfirmDiceResult>(R"({"bet_type": 1, "bet_change": -250, "coins": 0})");
    tap("button_throw");
    EXPECT_EQ(sent<wire::PlayDice>()->bet_num, 250);
    EXPECT_TRUE(sent<wire::ConfirmDice>());
    // The reply lists count from 0 and the pictures from 1: the girl's first die is 6 and the
    // player's second is 2, which joined as text give "62".
    EXPECT_EQ(text("image_girl_1/label_face") + text("image_player_2/label_face"), "62");
    EXPECT_TRUE(text("label_words").starts_with("IDS_DICE_LOST"));
    // The purse takes the coins of the confirming reply. With 0 left there is nothing to stake, so
    // the throw is locked.
    EXPECT_EQ(text("label_purse_num"), "0");
    EXPECT_FALSE(widget("button_throw")->touchable());
    shot("dice");
}

TEST_F(TavernTest, OrdersForTheWholeCrewByTheEntrysId) {
    enter(R"("totalCrewNum": 35, "drinkMenu": [{"id": 7, "price": 12, "nameId": 99}])");
    press("button_order");
    press("listview_drink/button_item");
    // A round is paid for the whole crew: 12 for each of 35 sailors makes 420. The request carries
    // the entry's id 7, not its nameId 99.
    EXPECT_EQ(text("label_cost_num"), "420");
    tap("button_s_yes");
    EXPECT_EQ(sentText(), R"(BarConsume {"actionCode": 2, "itemId": 7})");

    enter(R"("totalCrewNum": 0)");
    press("button_order");
    tap("listview_food/0");
    EXPECT_EQ(notice(), "TIP_PUP_NOT_SAILOR");
}

TEST_F(TavernTest, TheSailorsAreTreatedOnceAndTheMateWaitsASecond) {
    enter();
    press("button_recruit_sailor");
    press("button_chat_1");
    tap("button_s_yes");
    EXPECT_EQ(sentText(), R"(BarConsume {"actionCode": 3, "itemId": 8})");
    // The mate's words stand for a while before a tap leads on. The tap after 0.6 seconds is
    // ignored, the one a second later brings the choices back.
    seconds(0.6);
    tap("panel_bargirl_dialog");
    EXPECT_EQ(text("label_bargirl"), "TIP_MAIN_FEMAIE_AIDE");
    EXPECT_FALSE(sees("button_chat_1"));
    seconds(1);
    press("panel_bargirl_dialog");
    EXPECT_TRUE(sees("panel_two_butter"));
    // The sailors have had their treat, so a second one ends in a notice and no question is asked.
    tap("button_chat_1");
    EXPECT_EQ(notice(), "TIP_PUP_NOT_FETE");
}

TEST_F(TavernTest, TellsWhyNoSailorsCanBeHired) {
    const std::pair<const char*, const char*> cases[] = {
        {R"({"failed": 3})", "TIP_PUP_HAVENOSHIP_HIRE_CREWS"},
        {R"({"currentCrewNum": 9, "maxCrewNum": 9})", "TIP_PUP_CREW_FULL"},
        {R"({"currentCrewNum": 10, "maxCrewNum": 9})", "TIP_PUP_SHIP_NOT_CAP"},
    };
    enter();
    press("button_recruit_sailor");
    // The screen stays open throughout and each tap asks for the figures anew, so the reply can be
    // changed from case to case. 9 of 9 is full, while 10 of 9 is more than the ship can hold and
    // has its own text.
    for (const auto& [figures, key] : cases) {
        answers<wire::GetAvailCrewNumResult>(figures);
        tap("button_chat_2");
        EXPECT_EQ(notice(), key);
        tap("button_error_yes");
    }
}

TEST_F(TavernTest, DismissesBetweenOneSailorAndAll) {
    answers<wire::GetAvailCrewNumResult>(R"({"currentCrewNum": 12, "maxCrewNum": 12, "totalRequired": 6})");
    enter(R"("totalCrewNum": 12)");
    press("button_recruit_sailor");
    press("button_chat_3");
    // The slider starts at one sailor: 1 of 12 is 8.3 percent, cut to 8. The minus button cannot
    // go below that one.
    EXPECT_EQ(widget<Slider>("slider_dropitem_num")->percent(), 8);
    tap("button_minus");
    EXPECT_EQ(text("label_dropitem_num"), "x 1");
    EXPECT_FALSE(sees("button_hints_sailors"));
    // Half of twelve leaves six sailors, the totalRequired of the reply, and the hint shows. With
    // one dismissed and eleven left it did not.
    drag("slider_dropitem_num", 50);
    EXPECT_TRUE(sees("button_hints_sailors"));
    drag("slider_dropitem_num", 100);
    // At the upper end the plus button changes nothing, as the 12 in the request shows.
    tap("button_plus");
    answers<wire::FireCrewResult>("{}");
    tap("button_Slider_yes");
    EXPECT_EQ(sentText(), R"(FireCrew {"fire_crew_num": 12})");
    seconds(2.1);
    tap("button_chat_3");
    EXPECT_EQ(notice(), "TIP_TARVEN_FIRE_SAILORS_TOO_LITTLE");
}

TEST_F(TavernTest, HiresByPlaceAndDismissesByUniqueId) {
    enter(R"("myCaptain": [{"id": 1, "uniqueId": 77, "salary": 1200, "position": 2}])");
    press("button_hire_captain");
    EXPECT_EQ(text("label_wage"), "1,200/TIP_DAY");
    press("button_hire");
    EXPECT_FALSE(widget("button_ok")->touchable());
    tap("listview_captain/2/panel_captain");
    // The first attempt is refused. The choice of the third captain outlasts the notice, so the
    // same button then sends index 2 without a new selection.
    refuses<wire::GetCaptainResult>(1);
    tap("button_ok");
    tap("button_error_yes");
    answers<wire::GetCaptainResult>(R"({"barCaptain": {"id": 4}})");
    press("button_ok");
    EXPECT_EQ(sent<wire::GetCaptain>()->index, 2);
    tap("button_captain_yes");
    EXPECT_TRUE(sees("label_no_captain_1"));
    shot("tavern-no-captains");
    tap("button_cancel");
    // The one captain from the reply and the one just hired make two.
    EXPECT_EQ(text("label_title"), "TIP_TARVEN_CAPTAIN_HIRED (2/30)");

    press("listview_captain/0/button_fire");
    tap("button_fire_yes");
    // The dismissal names the captain by uniqueId 77, although his id is 1.
    EXPECT_EQ(sent<wire::FireCaptain>()->captainId, 77);
    EXPECT_FALSE(sees("button_fire_yes"));
}

TEST_F(TavernTest, OffersAreRenewedByTimeAndForGold) {
    enter(R"("disToCaptainFinish": 1, "surplusRefreshTime": 1, "gold": 10)");
    // Both countdowns start at one second. The replies set them to 99, so neither can run out
    // again during the test and each request is counted once.
    answers<wire::GetTaskListResult>(R"({"surplusRefreshTime": 99, "gold": 10})");
    answers<wire::RefreshCaptainListResult>(R"({"disToCaptainFinish": 99, "gold": 10})");
    // An open question lies over the screen while the countdowns end. The renewals are asked for
    // all the same.
    UIInform::openConfirmYes(*tavern, "A QUESTION");
    seconds(4);
    EXPECT_EQ(sentCount<wire::GetTaskList>(), 1);
    EXPECT_EQ(sentCount<wire::RefreshCaptainList>(), 1);
    EXPECT_FALSE(sees("button_captain_v"));
    tap("button_error_yes");
    seconds(2);
    press("button_captain_v");
    tap("button_n_yes");
    EXPECT_EQ(sent<wire::RefreshCaptainList>()->useGold, 1);
    // The renewal was offered with 10 gold. With 9 the question does not even open.
    owns({.golds = 9});
    press("button_captain_v");
    EXPECT_FALSE(sees("button_n_yes"));
}

TEST_F(TavernTest, TheMainTaskPlaysBeforeAPendingDialogue) {
    // Replaces the fixture's answer of 0, so that a main task is found on entering.
    hang(doors::checkTaskAction, [] { return 5; });
    const auto& scenes = watch(doors::playMainTaskAction);
    const auto& dialogues = watch(doors::onTriggerDialogMessage);
    enter(R"("dialogId": 2, "triggerDialogId": 2)");
    EXPECT_EQ(scenes.size(), 1u);
    EXPECT_TRUE(dialogues.empty());
    // The dialogue has been waiting since the screen opened, and the end of the main task releases
    // it.
    tavern->notifyCompleted(JOB_MAIN_TASK);
    seconds(0.6);
    EXPECT_EQ(dialogues.size(), 1u);
}

TEST_F(TavernTest, ACutSceneOfTheServerIsCompletedOnce) {
    const auto& played = watch(doors::PlayDramaWithIndex);
    enter(R"("dialogId": 4, "triggerDialogId": 1005)");
    ASSERT_EQ(played.size(), 1u);
    // The event comes twice with the number of the scene that was played. The server hears of it
    // once, and the buttons are visible again.
    for (int times = 0; times < 2; ++times) NREventManager::PushEvent(EVT_DRAMA_COMPLETED, 1005);
    seconds(1);
    EXPECT_EQ(sentCount<wire::CompleteDialogs>(), 1);
    EXPECT_EQ(widget("button_order")->opacity(), 255);
}

}  // namespace
