/*
 * Works the bank window through its widgets and compares labels, notices and the messages sent to
 * the server. A test sets the server's replies with answers, refuses or holdsBack, opens UIBank
 * through enter or open, and then taps widgets by name. A reply has to be set before the tap that
 * asks for it, and it stays in force until another one of its type replaces it. The taxes, the
 * purse and the guild of the fixture are the base of the sums expected in the tests.
 */
#include "ui/screens/bank/bank.h"

#include "core/doors/story.h"
#include "data/global_config.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "engine/files/files.h"
#include "support/screen_test.h"
#include "ui/common/players/card.h"
#include "ui/framework/prompt.h"
#include "wire/bank.h"
#include "wire/guild.h"
#include "wire/market.h"
#include "wire/players.h"

namespace {

class Bank : public ScreenTest {
protected:
    Bank() {
        // Both taxes are percentages that come on top of a withdrawal: 100 silver costs 105 from
        // the personal account and 110 from the guild's.
        NRGlobalConfig::AppendConfig("bank_personal_tax", 5);
        NRGlobalConfig::AppendConfig("bank_guild_tax", 10);
        hero().cid = CHARACTER_ID;
        owns({.coins = 100, .golds = 50});
        // The hero is among the three members but gets no row in the list of receivers, so row 0
        // is 77 and row 1 is 78.
        answers<wire::GetMyGuildDetailsResult>(R"({"id": 2, "members": [{"characterId": 9},
            {"characterId": 77, "heroName": "Ann"}, {"characterId": 78, "heroName": "Bob"}]})");
    }

    // Half a second passes before each tap and once more after the last, so n taps take (n + 1) /
    // 2 seconds. Tests with a countdown depend on this; even an empty list lets half a second go
    // by.
    void taps(std::initializer_list<const char*> widgets) {
        for (const char* widget : widgets) {
            seconds(0.5);
            tap(widget);
        }
        seconds(0.5);
    }

    // The account holds 10,000 silver and ten of an item, in eight slots.
    void enter(const std::string& more, std::initializer_list<const char*> widgets = {},
        UIBank::Tab first = UIBank::Tab::currency) {
        // The extra members are spliced in before the closing brace, and the comma is added only
        // when there are some, since JSON allows none at the end. Personal and guild account get
        // the same reply.
        answers<wire::GetBankInfoResult>(R"({"coin": 10000, "maxItemNum": 8,
            "bankItem": [{"itemType": 3, "characterItemId": 31, "iid": 25, "num": 10}])" +
                                         (more.empty() ? "" : ", " + more) + "}");
        open<UIBank>(first);
        taps(widgets);
    }

    // An empty text still opens the amount field, which gives the case of an amount that was never
    // entered.
    void typeAmount(std::string_view digits) {
        taps({"label_currency_num"});
        tapDigits(digits);
    }

    // Successes and failures share this label, so a test has to compare the text; that it is
    // visible says too little.
    static std::string told() { return text("label_dropitem_tiptext"); }
};

TEST_F(Bank, AnAccountThatWasRefusedIsAskedForOnTheSameTab) {
    refuses<wire::GetBankInfoResult>(9);
    open<UIBank>();
    EXPECT_TRUE(askedFor(_UI_TIP));
    // The notice of the refusal has to go before the tab can be tapped. The tab must have stayed
    // touchable after the failure, and it stops being so once its account is there.
    seconds(3);
    answers<wire::GetBankInfoResult>(R"({"coin": 10000})");
    tap("button_coins_personal");
    EXPECT_TRUE(sees("button_money_deposit"));
    EXPECT_FALSE(widget("button_coins_personal")->touchable());
}

TEST_F(Bank, AnAmountThatCannotBeMovedIsRefusedAndUsedUp) {
    // The right to withdraw cash is what brings the buttons for taking and giving to the guild's
    // tab.
    enter(R"("withdraw_cash": 1)", {"button_guild"});

    // The purse holds 100 and the account 10,000, so 101 and 10001 are each one too many. The
    // twenty digits are 2^64 + 1, which would wrap round to 1 in 64 bits and pass as a fair
    // deposit. An empty field and "00" both count as zero.
    const struct {
        const char *digits, *button, *notice;
    } cases[] = {
        {"101", "button_money_deposit", "TIP_BANK_DEPOSIT_INPUT_TOO_MUCH"},
        {"18446744073709551617", "button_money_deposit", "TIP_BANK_DEPOSIT_INPUT_TOO_MUCH"},
        {"", "button_money_deposit", "TIP_BANK_DEPOSIT_INPUT_NOT_ZERO"},
        {"10001", "button_money_take", "TIP_BANK_TAKE_INPUT_TOO_MUCH"},
        {"00", "button_money_take", "TIP_BANK_GET_INPUT_NOT_ZERO"},
        {"10001", "button_money_give", "TIP_GUILD_SEND_SURE_MONEY_MAX"},
        {"", "button_money_give", "TIP_GUILD_SEND_SURE_MONEY_ZERO"},
    };

    for (const auto& one : cases) {
        typeAmount(one.digits);
        taps({one.button});
        EXPECT_EQ(told(), one.notice);
        EXPECT_EQ(sentText(), "");
        // Closing the notice leaves the amount at 0, so the digits of one case do not run into
        // those of the next.
        taps({"button_error_yes"});
        EXPECT_EQ(text("label_currency_num"), "0");
    }
}

TEST_F(Bank, SilverMovesOnlyOnTheServersWord) {
    enter("");
    // The coin in this reply is the purse after the deposit, not the account: the purse shows 0,
    // while the account goes from 10,000 to 10,100.
    answers<wire::DepositMoneyResult>(R"({"coin": 0})");
    // With the reply held back, the message has gone out but no success may be told until
    // release().
    holdsBack<wire::DepositMoneyResult>();
    typeAmount("100");
    tap("button_money_deposit");
    EXPECT_EQ(sent<wire::DepositMoney>()->money, 100);
    EXPECT_FALSE(sees("label_dropitem_tiptext"));
    release();
    EXPECT_EQ(told(), "TIP_BANK_DESPOIT_MONEY_SUCCESS");
    EXPECT_EQ(text("label_silver_num_have"), "10,100");
    EXPECT_EQ(text("panel_currency_own/label_silver_num"), "0");

    // Time for the first notice to go, so that the label read next belongs to the refusal.
    seconds(2);
    refuses<wire::WithdrawMoneyResult>(3);
    typeAmount("1000");
    taps({"button_money_take", "button_s_yes"});
    EXPECT_EQ(told(), "TIP_BANK_GET_MONEY_FAIL");
    EXPECT_EQ(text("label_silver_num_have"), "10,100");
}

TEST_F(Bank, TooMuchForTheFeeBecomesTheLargestWithdrawalAndALaterGiftKeepsItsOwnAmount) {
    enter(R"("withdraw_cash": 1)");
    // 10,000 and its fee of 500 are more than the account holds. The window offers 9,523 instead,
    // because 10,000 / 1.05 is 9,523.8; its fee of 476.15 is rounded up to 477, and the two
    // together empty the account. Nothing is sent until the second question is answered as well.
    typeAmount("10000");
    taps({"button_money_take", "button_s_yes"});
    EXPECT_FALSE(sent<wire::WithdrawMoney>());
    EXPECT_EQ(text("label_cost_num"), "9,523");
    taps({"button_s_yes_2"});
    EXPECT_EQ(text("label_cost_num"), "477");
    taps({"button_s_yes"});
    EXPECT_EQ(sent<wire::WithdrawMoney>()->money, 9523);
    EXPECT_EQ(text("label_silver_num_have"), "0");

    seconds(2);
    taps({"button_guild"});
    // The gift must not inherit the 9,523 of the withdrawal before it. 100 and the guild's tax of
    // 10 leave 9,890 of 10,000.
    typeAmount("100");
    taps({"button_money_give", "listview_friend/1/panel_friend", "button_s_no",
        "listview_friend/0/image_head"});
    EXPECT_EQ(sent<wire::GetUserInfoById>()->cid, 77) << "the hero has no row";
    EXPECT_TRUE(sees("listview_friend/1/image_press")) << "a look at a card chooses nobody";
    // The card is closed here so that the next taps reach the list again.
    ui::closePlayerCard(*scene().children().front());
    taps({"listview_friend/1/panel_friend", "button_s_yes"});
    const auto* gift = sent<wire::WithdrawMoney>();
    EXPECT_EQ(std::tuple(gift->money, gift->isPersonal, gift->target_cid), std::tuple(100, 0, 78));
    EXPECT_EQ(told(), "TIP_GUILD_SEND_SUCCEED_MONEY");
    EXPECT_EQ(text("label_silver_num_have"), "9,890");
    EXPECT_FALSE(sees("listview_friend"));
}

TEST_F(Bank, ADeclinedExpansionIsForgottenAndAWithdrawalMayMoveTheStoryOn) {
    // When the door answers 1, the withdrawal plays the story's action in place of the success
    // notice.
    hang(doors::checkTaskAction, [] { return 1; });
    const auto& played = watch(doors::playMainTaskAction);
    // Both questions are answered with the same buttons. If the declined expansion were still
    // pending, the yes to the withdrawal would send ExpandBank too, which the exact list of sent
    // names rules out.
    enter("", {"button_safe", "button_item_lock_light", "button_s_no", "button_coins_personal"});
    typeAmount("100");
    taps({"button_money_take", "button_s_yes"});
    EXPECT_EQ(sentNames(), std::vector<std::string>{"WithdrawMoney"});
    EXPECT_EQ(played.size(), 1u);
    EXPECT_FALSE(sees("label_dropitem_tiptext"));
}

TEST_F(Bank, ACostQuestionMayNameItsAnswersOtherwise) {
    // Both folders are resolved before the asset folder changes, because resolve() would look
    // elsewhere afterwards. They are then added as search paths, so files other than the one
    // written below are still found.
    const std::string assets = files().resolve("."), world = files().resolve("res/map_cell/../..");
    files().setAssetFolder(files().writableFolder());  // in front of them
    files().addSearchPath(assets);
    files().addSearchPath(world);
    // This layout has none of the button_s_ names that the other tests tap, so the window has to
    // find its answers under button_ok, button_yes and button_cancel.
    writeFile("uiscenes/common/navrelUI_common_confirmcoin.csb", R"({"widgets": [["panel_1 1280x720",
        "button_ok at=300,400", "button_yes at=600,400", "button_cancel at=900,400"]]})");
    enter("", {"button_safe", "button_add_slot", "button_cancel"});
    EXPECT_EQ(sentText(), "");
    taps({"button_add_slot", "button_yes"});
    EXPECT_EQ(sentNames(), std::vector<std::string>{"ExpandBank"});

    taps({"button_coins_personal"});
    typeAmount("100");
    // The reply is held back to show that the question closes on the answer itself, before the
    // server has spoken.
    holdsBack<wire::WithdrawMoneyResult>();
    taps({"button_money_take", "button_ok"});
    EXPECT_EQ(sent<wire::WithdrawMoney>()->money, 100);
    EXPECT_FALSE(sees("button_ok") || sees("label_dropitem_tiptext"));
}

TEST_F(Bank, ARefusalSaysWhatFailedAndLeavesTheBoxAsItWas) {
    // Giving items away needs withdraw_item, and expanding the guild's box needs isAdmin. Without
    // these the refusals would come from the window and not from the server.
    enter(R"("withdraw_item": 1, "isAdmin": 1)", {"button_guild", "button_safe"});
    refuses<wire::ExpandBankResult>(3);
    taps({"button_add_slot", "button_s_yes"});
    EXPECT_EQ(told(), "TIP_BANK_EXPAND_BOX_FAIL");

    refuses<wire::WithdrawItemResult>(3);
    // The way of a gift: the item, the give button, the amount, the receiver, and last the
    // confirmation that sends it.
    taps({"button_error_yes", "button_item_bg", "button_give", "button_Slider_yes",
        "listview_friend/0/panel_friend", "button_confirm_yes"});
    EXPECT_EQ(told(), "TIP_BANK_GUILD_SEND_FAIL");

    taps({"button_error_yes", "button_item_nothing"});
    // Code 1 has a notice of its own for the guild's limit; code 2 gets the general one.
    for (const auto& [code, notice] :
        {std::pair{1, "TIP_BANK_DEPOSIT_GUILD_LIMIT"}, {2, "TIP_BANK_DEPOSIT_ITEM_FAIL"}}) {
        refuses<wire::DepositItemResult>(code);
        taps({"listview_item/0/panel_itemdetails", "button_Slider_yes", "button_confirm_yes"});
        EXPECT_EQ(told(), notice);
        taps({"button_error_yes"});
    }
    taps({"button_last_widget"});
    // After four refusals the box still has one item of ten pieces and eight slots: nothing was
    // changed ahead of the reply.
    EXPECT_EQ(text("label_safe_slot_num"), "1/8");
    EXPECT_EQ(text("button_item_bg/text_item_num"), "10");
}

TEST_F(Bank, ThePickerCutsALongName) {
    tables().m_items.put(900, {.id = 900, .name = std::string(40, 'i')});
    answers<wire::GetItemsToSellResult>(R"({"itemType": 3, "items": [{"itemId": 900, "amount": 1}]})");
    enter("", {"button_safe", "button_item_nothing"});
    // Forty letters become 37 and three dots, which is forty characters again.
    EXPECT_EQ(text("listview_item/0/label_goods_name"), std::string(37, 'i') + "...");
}

TEST_F(Bank, APlainMemberOnlyPaysIn) {
    // The reply names no rights at all, and a right that is not named counts as refused.
    enter("", {"button_guild"});
    EXPECT_FALSE(sees("button_money_take") || sees("button_money_give") || sees("button_insurance"));
    EXPECT_EQ(text("label_content_take_no"), "TIP_BANK_CANNOT_TAKE_MONEY");
    taps({"button_safe", "button_item_bg"});
    EXPECT_FALSE(sees("button_give"));
    // The take button is shown to a plain member too, but it answers with a notice. The same goes
    // for adding a slot.
    taps({"button_take_0"});
    EXPECT_EQ(told(), "TIP_BANK_CANNOT_TAKE_GOODS");
    taps({"button_error_yes", "button_add_slot"});
    EXPECT_EQ(told(), "TIP_GUILD_NOT_ACCESS");
    taps({"button_error_yes", "button_goodsafe_deposit"});
    // Paying in stays open, under a title that warns before the item is given up.
    EXPECT_EQ(text("label_title_select_item_2"), "TIP_BANK_NOT_GUILDADM_BECARE");
}

TEST_F(Bank, WithoutAGuildOrAnAnswerThePlayerIsNotLockedIn) {
    // The refusal stays in force for both tabs. The guild's tab says so and hides the safe box,
    // and the way back to the personal tab has to clear that text again.
    refuses<wire::GetBankInfoResult>(1);
    open<UIBank>();
    taps({"button_guild"});
    EXPECT_EQ(text("label_no_found_1_1"), "TIP_BANK_TO_BANK_FAILED");
    EXPECT_FALSE(sees("button_safe"));
    shot("bank-no-guild");
    taps({"button_personal"});
    EXPECT_FALSE(sees("button_money_deposit") || sees("label_no_found_1_1"));

    // Neither coins nor items are named in this reply, so they count as none: 0 of 3 slots.
    answers<wire::GetBankInfoResult>(R"({"maxItemNum": 3})");
    taps({"button_safe"});
    EXPECT_EQ(text("label_safe_slot_num"), "0/3");
}

TEST_F(Bank, AHostileCityKeepsTheSafeBoxShut) {
    enter(R"("friendValue": -1)", {"button_safe"});
    EXPECT_EQ(told(), "TIP_BANK_OPPOSEDCITY_CAN_NOT_ENTER_SAFE");
    // A friend value below zero refuses the safe box and leaves the currency tab standing.
    EXPECT_TRUE(sees("button_money_deposit"));
}

TEST_F(Bank, AHostileCitySaysSoAlsoWhenItsFirstAnswerFailed) {
    refuses<wire::GetBankInfoResult>(2);
    open<UIBank>();
    seconds(2);  // until the notice has gone
    // The tap on the safe box asks for the account again. The hostility is first known from this
    // answer, so the check must run after the reply and not just at the tap.
    answers<wire::GetBankInfoResult>(R"({"friendValue": -1})");
    taps({"button_safe"});
    EXPECT_EQ(told(), "TIP_BANK_OPPOSEDCITY_CAN_NOT_ENTER_SAFE");
    EXPECT_TRUE(sees("button_money_deposit"));
}

TEST_F(Bank, PartOfAStackIsTakenAndTheRestGivenAway) {
    enter(R"("withdraw_item": 1)", {"button_guild", "button_safe"});
    // Code 25 is told as a full bag, unlike the other refusals of a withdrawal.
    refuses<wire::WithdrawItemResult>(25);
    taps({"button_item_bg", "button_take_0", "button_Slider_yes", "button_confirm_yes"});
    EXPECT_EQ(told(), "TIP_EXCREATE_BAG_FULL");

    answers<wire::WithdrawItemResult>("{}");
    // The amount starts at the whole stack of ten, which shows that the refused attempt took
    // nothing. One step down sends 9 and leaves 1.
    taps({"button_error_yes", "button_item_bg", "button_take_0", "button_minus", "button_Slider_yes",
        "button_confirm_yes"});
    EXPECT_EQ(sent<wire::WithdrawItem>()->num, 9);
    EXPECT_EQ(text("button_item_bg/text_item_num"), "1");

    // The last piece goes to row 0, which is 77. An item with nothing left gives its slot free,
    // hence 0/8.
    taps({"button_item_bg", "button_give", "button_Slider_yes", "listview_friend/0/panel_friend",
        "button_confirm_yes"});
    const auto* gift = sent<wire::WithdrawItem>();
    EXPECT_EQ(std::tuple(gift->id, gift->num, gift->target_cid), std::tuple(31, 1, 77));
    EXPECT_EQ(told(), "TIP_GUILD_SEND_SUCCEED_ITEM");
    EXPECT_EQ(text("label_safe_slot_num"), "0/8");
}

TEST_F(Bank, ADepositThatTheReplyDoesNotDescribeFetchesTheBoxAgain) {
    enter(
        "", {"button_safe", "button_item_nothing", "listview_item/0/panel_itemdetails", "button_Slider_yes"});
    // An empty reply does not say what was stored, so the window cannot add the item by itself and
    // asks for the account again. The new account reply is set after enter() because that has used
    // up the same type for the opening.
    answers<wire::DepositItemResult>("{}");
    answers<wire::GetBankInfoResult>(
        R"({"maxItemNum": 1, "bankItem": [{"itemType": 1, "iid": 1, "num": 1}]})");
    taps({"button_confirm_yes"});
    EXPECT_EQ(sent<wire::DepositItem>()->id, 801);
    EXPECT_EQ(text("label_safe_slot_num"), "1/1");
    // One item in one slot makes the box full, so the next deposit is refused before an item can
    // be picked.
    taps({"button_goodsafe_deposit"});
    EXPECT_EQ(told(), "TIP_BANK_CAPTAIN_FULL");
    taps({"button_error_yes", "button_item_bg"});
    EXPECT_EQ(text("label_item_name"), "Sloop");
}

TEST_F(Bank, AnInsuranceRunsOutAndIsTakenOutAnew) {
    // The panel shows what has been used: 1,500,000 less 1,200,000 is 300,000. Two seconds are
    // left, of which opening takes half a one, so the insurance still runs at the first look and
    // is over after two seconds more.
    enter(R"("insurane": [{"insurePercent": 70, "feeFactor": 2000000},
            {"insurePercent": 90, "feeFactor": 10000, "useNTicket": 1}],
        "myInsurance": {"leftTimeInSeconds": 2, "totalAmount": 1500000, "leftAmount": 1200000})",
        {}, UIBank::Tab::insurance);
    EXPECT_EQ(text("label_c_num"), "300,000");
    EXPECT_EQ(text("label_bank_savings"), "TIP_BANK_MY_INSURANCE_PANEL_TITLE_1");
    seconds(2);
    EXPECT_EQ(text("label_bank_savings"), "TIP_BANK_MY_INSURANCE_PANEL_TITLE_2");

    taps({"button_plane_change", "button_confirm_yes", "panel_buy_goods/panel_cover"});
    EXPECT_EQ(told(), "TIP_INSURANCE_CAN_NOT_CHOOSE_DELEGATION");
    seconds(2);
    taps({"button_myinsuer_ok"});
    EXPECT_EQ(told(), "TIP_BANK_INSURANCE_COIN_NOT_ENOUGH");
    seconds(2);
    answers<wire::BuyInsuranceResult>(R"({"count": 100005, "leftTimeInSeconds": 90062, "gold": 39})");
    // The 5 is put behind the 10000 that stands there and gives 100005. At a factor of 10000 that
    // costs 10.0005, rounded up to 11 gold. There are two plans, so after one step to the right
    // the arrow is gone.
    taps({"button_ratio_right", "label_insure_num", "button_5", "button_numpad_yes"});
    EXPECT_FALSE(sees("button_ratio_right"));
    EXPECT_EQ(text("panel_cost/label_gold_num"), "11");
    taps({"button_myinsuer_ok"});
    const auto* order = sent<wire::BuyInsurance>();
    EXPECT_EQ(std::tuple(order->count, order->days, order->percent), std::tuple(100005, 1, 90));
    // 90,062 seconds are one day, one hour, one minute and two seconds; half a second after the
    // last tap the display has gone down to 01.
    EXPECT_EQ(text("label_event_0"), "1TIP_PALACE_TIME_DOWN_DAY_2 01:01:01");
    EXPECT_EQ(hero().golds(), 39);
}

TEST_F(Bank, NoInsuranceIsSoldWithoutAPlan) {
    // The reply lists no plans, so buying ends in a notice.
    enter("", {"button_insurance", "button_buy"});
    EXPECT_EQ(told(), "TIP_BANK_INSURANCE_NO_PLANS");
}

TEST_F(Bank, TheLogShowsWhatItCanRead) {
    // Each entry is itself a JSON text inside a JSON string. The first cannot be read but keeps
    // its row, so the second stays at index 1.
    answers<wire::GetBankLogResult>(R"j({"log": ["nonsense",
        "{\"time\": \"9223372036854775807\", \"log\": {\"type\": 3, \"count\": 1234567, \"name\": \"Ann\"}}"]})j");
    enter("", {"button_guild", "button_sccess_log"});
    EXPECT_FALSE(sent<wire::GetBankLog>()->isPersonal);
    EXPECT_FALSE(sees("listview_log/0/button_good_bg"));
    EXPECT_EQ(text("listview_log/1/label_goods_num"), "x 1,234,567");
    EXPECT_EQ(text("listview_log/1/label_name"), " [Ann]");
    // The time is the largest 64-bit number. It can be read as a number but gives no date, so the
    // label stays empty.
    EXPECT_EQ(text("listview_log/1/label_time_1"), "");
}

}  // namespace
