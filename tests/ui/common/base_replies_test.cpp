/*
 * Feeds scripted server replies to real requests and checks what the open screens make of them.
 * completeDialog sets the next answer, sends the request and waits until the reply has been
 * handled. The PlainScreen objects stand for places and collect in ended the jobs they were told
 * are over, while watch records the calls made through a door.
 */
#include "core/doors/loading.h"
#include "core/doors/tavern.h"
#include "data/models/hero.h"
#include "net/requests/tasks.h"
#include "support/plain_screen.h"
#include "support/screen_test.h"
#include "ui/framework/story_fades.h"
#include "wire/login.h"
#include "wire/tasks.h"

namespace {

class BaseRepliesTest : public ScreenTest {
protected:
    void completeDialog(const std::string& reply) {
        answers<wire::CompleteDialogsResult>(reply);
        request::completeDialogs(31, nullptr);
        settle();
    }
};

TEST_F(BaseRepliesTest, ARewardIsListedOnceThoughTwoLayersHearOfIt) {
    PlainScreen &city = PlainScreen::at(SCENE_TAG::city), &other = PlainScreen::at(SCENE_TAG::bank);
    showRealTexts();
    // The same id as completeDialog sends, so that the reply has a pending dialog to clear.
    ui::pendingDialog() = {31, 31};
    completeDialog(
        R"({"rewardCoin": 1500, "rewardGold": 20, "coins": 9000, "golds": 70, "exp": 300, "rewardExp": 50})");
    seconds(1);
    shot("dialog_reward");
    EXPECT_EQ(text("listview_result/0/label_buy_num"), "+1,500");
    EXPECT_EQ(text("listview_result/2/label_buy_num"), "+20");
    EXPECT_EQ(hero().coins(), 9000);
    // Both ids must be back at 0, which one sum shows.
    EXPECT_EQ(ui::pendingDialog().dialogId + ui::pendingDialog().triggerDialogId, 0);
    // Two screens are open, but only the city hears of the end, and only once.
    EXPECT_EQ(city.ended, std::vector{JOB_TRIGGER_DIALOG});
    EXPECT_TRUE(other.ended.empty());

    tap("button_result_yes");
    EXPECT_FALSE(sees("listview_result"));
}

TEST_F(BaseRepliesTest, TheTavernGoesOnAfterARefusalToo) {
    PlainScreen& tavern = PlainScreen::at(SCENE_TAG::tavern);
    const auto& favours = watch(doors::setBarGirlFavour);
    completeDialog(R"({"failed": 1})");
    EXPECT_EQ(tavern.ended, std::vector{JOB_TRIGGER_DIALOG});

    // The favour in a refused reply is not passed on: after this and the next reply the door has
    // heard 8 alone.
    completeDialog(R"({"failed": 2, "bargirlprestige": 5})");
    seconds(1);
    EXPECT_EQ(text("label_dropitem_tiptext"), "TIP_SERVER_DATA_FIAL");
    completeDialog(R"({"bargirlprestige": 8})");
    // One entry for each of the three replies so far, refused or not.
    EXPECT_EQ(tavern.ended, std::vector<JobIndex>(3, JOB_TRIGGER_DIALOG));
    EXPECT_EQ(favours, std::vector{std::tuple(8)});
    EXPECT_FALSE(sees("listview_result"));

    isSilent = true;
    completeDialog("{}");
    EXPECT_EQ(tavern.ended.size(), 4u) << "nor does an answer that never comes hold the place up";
}

TEST_F(BaseRepliesTest, OnlyAnAcceptedLoginLeadsIntoTheGameAgain) {
    // Two screens are open when the login is answered, yet the loading door must be called just
    // once.
    PlainScreen::at(SCENE_TAG::bank);
    PlainScreen::at(SCENE_TAG::dock);
    const auto& places = watch(doors::sceneLoading);
    logIn(R"({"failed": 1, "mainTaskStatus": 12})");
    EXPECT_TRUE(places.empty());
    logIn(R"({"userId": 7, "shipx": 5, "shipy": 0, "mainTaskStatus": 12})");
    ASSERT_EQ(places.size(), 1u);
    EXPECT_EQ(std::get<0>(places[0]), SCENE_TAG::city);
}

}  // namespace
