// The bonus centre, and the sign-in screen that shares two of its pages.
#include "data/models/bonus.h"

#include "core/doors/details.h"
#include "core/doors/offers.h"
#include "core/events.h"
#include "data/global_config.h"
#include "data/static/records/activities.h"
#include "engine/files/settings.h"
#include "engine/ui/scroll.h"
#include "support/screen_test.h"
#include "support/test_tables.h"
#include "ui/framework/prompt.h"
#include "wire/account.h"
#include "wire/rewards.h"

namespace {

// A test sets a canned reply with answers or refuses before the step that makes the screen ask.
// Changing the reply between two taps is how these tests play a server whose state has moved on.
class BonusCentre : public ScreenTest {
protected:
    BonusData& bonus = BonusData::getInstance();

    // Both recharge switches are set before the window opens, so that its recharge tabs exist. The
    // first test opens the window without them and expects neither tab.
    void openOn(const char* tab) {
        NRGlobalConfig::AppendConfig("recharge_total_status", 1);
        NRGlobalConfig::AppendConfig("recharge_event_status", 1);
        openWindow(_UI_BONUS_LIST);
        tap(tab);
    }

    // The sign-in screen is a node added straight to the scene, not a window opened by its id, so
    // it goes through neither openWindow nor the recharge switches.
    void openSignIn() {
        scene().add(doors::createEveryDaysign());
        settle();
        seconds(0.5);
    }

    // Its tab asks anew.
    void turnBackTo(const char* tab) {
        // Leaving for another tab first is what makes the second tap a real change of page. This
        // needs the purchase tab, which is there while isFirstActivityBonus is false.
        tap("button_guilds");
        tap(tab);
    }

    static std::string toast() { return text("label_dropitem_tiptext"); }
};

TEST_F(BonusCentre, TakenRewardsAndClosedOffersHaveNoTab) {
    showRealTexts();

    // The page expected is the first one still open: the purchase bonus, then verification, then
    // the daily reward once both are taken.
    const struct {
        bool hasBonus, isVerified;
        const char* page;
    } cases[] = {{false, false, "panel_bonus"}, {true, false, "panel_verification"},
        {false, true, "panel_bonus"}, {true, true, "panel_dailyreward"}};

    for (const auto& [hasBonus, isVerified, page] : cases) {
        bonus.isFirstActivityBonus = hasBonus;
        bonus.isGetVerifiedReward = isVerified;
        openWindow(_UI_BONUS_LIST);
        EXPECT_TRUE(sees(page)) << page;
        EXPECT_EQ(sees("button_guilds"), !hasBonus);
        EXPECT_EQ(sees("button_verification"), !isVerified);
        EXPECT_FALSE(sees("button_membership") || sees("button_bonus"));
        // Two tabs stay whatever is taken. With nothing taken there are 4 tabs and 8 list items,
        // with both taken 2 tabs and 4 items, since a divider counts as an item too.
        const size_t tabs = 2 + !hasBonus + !isVerified;
        EXPECT_EQ(widget<List>("listview_two_butter")->items().size(), 2 * tabs) << "each with its divider";
        if (!hasBonus) shot("bonus_first_purchase");
        // The window has to go before the next case, which changes the flags and expects a list
        // built from them.
        tap("button_close");
    }
}

TEST_F(BonusCentre, TheAddressGoesOutAsTyped) {
    openOn("button_verification");
    tap("button_verfi_your_account");
    // The leading space and the missing domain are deliberate: the text is neither trimmed nor
    // checked on its way into the request.
    type("textfield_email_account", " anne@");
    tap("button_verific_yes");
    EXPECT_STREQ(sent<wire::AuthenticateAccount>()->newEmail, " anne@");
    EXPECT_FALSE(sees("UIAccountMail"));
    EXPECT_EQ(askedFor(_UI_TIP_ONE), "TIP_VERIFY_ACCOUNT_SUCEESS");
}

TEST_F(BonusCentre, TheCalendarShowsTheDaysToCome) {
    // A streak of 29 with a reward due means that 28 days are taken and the 29th is today's, so
    // day 28 is ticked and day 29 is not.
    answers<wire::GetDailyRewardResult>(R"({"totalcontinuousdays": 29, "has_continuous_reward": 1})");
    openOn("button_onlinereward");
    EXPECT_TRUE(sees("image_day_28/image_right"));
    EXPECT_FALSE(sees("image_day_29/image_right") || sees("button_left"));
    EXPECT_EQ(text("label_reward_today"), "IDS_REWARD_OF_TODAY");
    // The streak is stored as the server sent it, 29, and not as the 28 days taken.
    EXPECT_EQ(settings().getInt("dailyreward_data"), 29);
    tap("button_right");
    EXPECT_EQ(text("label_reward_today"), "IDS_DAILY_REWARD_DAYS");
    EXPECT_FALSE(sees("button_right") || sees("button_take"));
    // A streak of 45 runs past the calendar: the ticks stop at day 30, there is no further page to
    // turn to, and the reward can still be taken.
    answers<wire::GetDailyRewardResult>(R"({"totalcontinuousdays": 45, "has_continuous_reward": 1})");
    turnBackTo("button_onlinereward");
    EXPECT_TRUE(sees("image_day_30/image_right"));
    EXPECT_FALSE(sees("button_left") || sees("button_right"));
    EXPECT_TRUE(sees("button_take"));
    const auto& explained = watch(doors::showItemInfo);
    tap("image_day_3/button_equip_items");
    EXPECT_EQ(explained.back(), std::tuple(ThingKind::item, 24));
}

TEST_F(BonusCentre, ARewardThatIsDueEndsTheCountdown) {
    // The wait is the difference of the two server times, 4661 - 1000 = 3661 seconds, which reads
    // 01:01:01. The device's own clock does not enter into the expected text.
    answers<wire::GetDailyRewardResult>(R"({"next_get_time": 4661, "server_time": 1000})");
    openOn("button_onlinereward");
    EXPECT_EQ(text("button_take"), "01:01:01");
    tap("button_take");
    EXPECT_EQ(toast(), "TIP_DAILYREWARD_KEEP_NEXT");
    EXPECT_FALSE(sent<wire::GetDailyReward>());

    // This reply has a reward due and no next time. The button must still be bright four seconds
    // later, so no left-over countdown may go on and dim it.
    answers<wire::GetDailyRewardResult>(R"({"has_continuous_reward": 1})");
    turnBackTo("button_onlinereward");
    seconds(4);
    EXPECT_TRUE(widget("button_take")->bright());
    // Asking and claiming share one reply type. The new countdown is put in place before the tap,
    // so that it answers the claim and not the earlier question.
    answers<wire::GetDailyRewardResult>(R"({"next_get_time": 4661, "server_time": 1000})");
    tap("button_take");
    EXPECT_TRUE(sent<wire::GetDailyReward>()->is_claim);
    EXPECT_EQ(toast(), "TIP_DAILYREWARD_REWARD_GET");
}

TEST_F(BonusCentre, EachClaimInTheSignInScreenTicksItsOwnDay) {
    openSignIn();
    // Without a server_time the wait is 5 - 0 = 5 seconds. The streak of 5 leaves day 5 unticked
    // after this first claim.
    answers<wire::GetDailyRewardResult>(R"({"totalcontinuousdays": 5, "next_get_time": 5})");
    tap("button_take");
    EXPECT_TRUE(sees("image_day_4/image_right"));
    EXPECT_FALSE(sees("image_day_5/image_right") || sees("image_light") || sees("image_unread_1"));
    tap("button_right");
    EXPECT_EQ(text("label_reward_today"), "IDS_DAILY_REWARD_DAYS");
    EXPECT_TRUE(sees("button_left") && sees("button_take"));
    // When the countdown ends, the page that was turned to changes back to the one with today's
    // reward, and its light returns.
    seconds(5);
    EXPECT_TRUE(sees("image_light"));
    EXPECT_EQ(text("label_reward_today"), "IDS_REWARD_OF_TODAY");
    tap("button_take");
    // The reply still says 5, as after the first claim, yet now day 5 is ticked. The tick
    // therefore follows the day that was claimed and cannot come from the reply's number alone.
    EXPECT_TRUE(sees("image_day_5/image_right"));
    tap("button_close");
    EXPECT_FALSE(sees("dailyreward"));
}

TEST_F(BonusCentre, ASignInScreenThatIsRefusedMakesWayForAnother) {
    refuses<wire::GetDailyRewardResult>(1);
    openSignIn();
    // Looks for the node itself, because a refused screen that was merely hidden would still be in
    // the scene under this name.
    EXPECT_FALSE(scene().child("dailyreward"));
}

TEST_F(BonusCentre, TimeOnlineRunsOnAndIsClaimedInTurn) {
    putText("IDS_ONLINE_REWARD_RESET", "[reset]");
    // The second reward needs 15 minutes, 900 seconds, so 898 leaves 00:00:02. The reset is 3725
    // seconds away, and after two of them 3723 reads 01:02:03.
    answers<wire::GetOnlineRewardListResult>(
        R"({"online_time": 898, "time_to_reset": 3725, "rewards": [{}, {}]})");
    openOn("button_Limitedreward");
    EXPECT_EQ(text("ListView_7/1/label_time"), "00:00:02");
    seconds(2.1);
    EXPECT_EQ(text("label_time_0"), "01:02:03");
    // By now the second reward's time is reached, but the first is still open and has to be
    // claimed before it. The tap brings a notice and sends nothing.
    tap("ListView_7/1/button_online_reward_take");
    EXPECT_EQ(toast(), "IDS_ONLINE_REWARD_TAKE");
    EXPECT_FALSE(sent<wire::ClaimOnlineReward>());

    refuses<wire::ClaimOnlineRewardResult>(2);
    tap("ListView_7/0/button_online_reward_take");
    EXPECT_EQ(toast(), "IDS_ONLINE_REWARD_TAKE_FAILED");
    answers<wire::ClaimOnlineRewardResult>("{}");
    // The claim succeeds while the refresh after it is refused. The player must still be told of
    // the reward, not of a failure.
    refuses<wire::GetOnlineRewardListResult>(1);
    tap("ListView_7/0/button_online_reward_take");
    EXPECT_EQ(toast(), "IDS_ONLINE_REWARD_GET");
    // The refused claim before this one is not in the list, so it holds what the last tap sent:
    // the claim, then the purse, then the new list.
    EXPECT_EQ(
        sentNames(), (std::vector<std::string>{"ClaimOnlineReward", "GetMyMoney", "GetOnlineRewardList"}));
}

TEST_F(BonusCentre, ANewPeriodMayListMoreAndIsAskedForUntilItComes) {
    // The period ends in 3 seconds and its one reward is not open, so there is no unread mark. The
    // next period lists three rewards, and 300 seconds online make the first one due.
    answers<wire::GetOnlineRewardListResult>(R"({"time_to_reset": 3, "rewards": [{"status": 1}]})");
    openSignIn();
    tap("button_onlinereward");
    EXPECT_FALSE(sees("image_unread_2"));
    answers<wire::GetOnlineRewardListResult>(
        R"({"online_time": 300, "time_to_reset": 3, "rewards": [{}, {}, {}]})");
    seconds(3);
    EXPECT_TRUE(sees("ListView_7/2/label_time") && sees("image_unread_2"));
    refuses<wire::GetOnlineRewardListResult>(1);
    // Starts the count from zero, so that the next check sees the one request made when the period
    // ends and would notice one sent on every frame.
    forgetSent();
    seconds(3);
    EXPECT_EQ(sentCount<wire::GetOnlineRewardList>(), 1);
    answers<wire::GetOnlineRewardListResult>(R"({"time_to_reset": 900, "rewards": [{}, {}]})");
    seconds(20);
    // One more request than before: the refused list is asked for again, and once a reply with 900
    // seconds has come the asking stops. The third row goes, as that list has two.
    EXPECT_EQ(sentCount<wire::GetOnlineRewardList>(), 2);
    EXPECT_FALSE(sees("ListView_7/2/label_time"));
}

TEST_F(BonusCentre, ARefusedFirstListComesLater) {
    refuses<wire::GetOnlineRewardListResult>(1);
    openOn("button_Limitedreward");
    EXPECT_FALSE(sees("ListView_7/0/label_time"));
    answers<wire::GetOnlineRewardListResult>(R"({"time_to_reset": 900, "rewards": [{}]})");
    // Nothing is tapped in these seconds, so the list must be asked for again without the player's
    // help.
    seconds(7);
    EXPECT_TRUE(sees("ListView_7/0/label_time"));
}

TEST_F(BonusCentre, EachRechargeTabKeepsToItsOwnList) {
    // The amount paid is in hundredths of the unit required: 50000 reads as 500. That meets the
    // first two rewards and falls short of the third, shown as 500/900.
    answers<wire::GetRechargeRewardListResult>(R"({"recharge": 50000, "rewards": [
        {"id": 1, "require_recharge": 100}, {"id": 2, "require_recharge": 500}, {"id": 3, "require_recharge": 900}]})");
    openOn("button_membership");
    // Both lists have a reward with id 1. The event's list says it is claimed, and this must not
    // touch the row of the same id on the open tab.
    push<wire::GetEventRechargeRewardListResult>(R"({"rewards": [{"id": 1, "has_claimed": 1}]})");
    EXPECT_EQ(text("ListView_7/2/label_time"), "500/900");
    // The second reward is paid for, but the first is unclaimed and goes before it, so only a
    // notice appears.
    tap("ListView_7/1/button_Rechar_gereward_take");
    EXPECT_EQ(toast(), "IDS_ONLINE_REWARD_TAKE");
    refuses<wire::ClaimRechargeRewardResult>(1);
    tap("ListView_7/0/button_Rechar_gereward_take");
    EXPECT_EQ(askedFor(_UI_TIP), "ISD_WAR_WARRING");
    answers<wire::ClaimRechargeRewardResult>("{}");
    tap("ListView_7/0/button_Rechar_gereward_take");
    EXPECT_EQ(sent<wire::ClaimRechargeReward>()->claim_id, 1);
    EXPECT_TRUE(sees("ListView_7/0/image_right"));

    putText("IDS_RECHARGE_TIME_2", "[day] [hour] [min]");
    // 90061 seconds are 1 day, 1 hour, 1 minute and 1 second. The text has no place for seconds.
    NRGlobalConfig::AppendConfig("recharge_event_left_time", 90061);
    tap("button_bonus");
    EXPECT_EQ(text("Text_13_0"), "1 1 1");
    tap("ListView_7/0/button_Rechar_gereward_take");
    EXPECT_EQ(sent<wire::ClaimEventRechargeReward>()->claim_id, 1);
    const auto& explained = watch(doors::showItemInfo);
    tap("ListView_7/0/image_items_1");
    EXPECT_EQ(explained.back(), std::tuple(ThingKind::item, 23));
}

TEST_F(BonusCentre, AThingOfNoKnownKindHasNoDetails) {
    // Neither an item id outside the tables nor, further down, an item type of 9 may open a
    // details window.
    putRow(1, SDDailyReward{.id = 1, .items_id = 9876, .items_num = 1});
    openOn("button_onlinereward");
    tap("image_day_1/button_equip_items");
    answers<wire::GetEventRechargeRewardListResult>(
        R"({"rewards": [{"id": 1, "item_type": 9, "item_id": 23, "item_amount": 1}]})");
    tap("button_bonus");
    tap("ListView_7/0/image_items_1");
    EXPECT_FALSE(sees("UICommonItemDetail"));
}

}  // namespace
