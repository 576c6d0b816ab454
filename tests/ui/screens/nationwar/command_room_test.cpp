/*
 * Opens the command room on a bare screen with scripted mercenary figures and checks its labels,
 * the requests it sends and how it tells refusals. A test sets the status first and then calls
 * enter(), because the room fills itself from that answer and closes if it is refused. Amounts
 * pass through a slider or a number pad and are confirmed before a request goes out.
 */
#include "ui/screens/nationwar/command/command_room.h"

#include "data/global_config.h"
#include "engine/ui/controls.h"
#include "net/requests/nationwar.h"
#include "support/plain_screen.h"
#include "support/screen_test.h"
#include "ui/framework/prompt.h"
#include "wire/hero.h"
#include "wire/nationwar.h"

namespace {

class WarCommandRoom : public ScreenTest {
protected:
    // Of ten in all.
    void mercenaries(int atHand, const std::string& cities) {
        answers<wire::GetNationWarMercenaryStatusResult>(
            R"({"total_mercenary": 10, "mercenary_pool": 1234567, "available_mercenary": )" +
            std::to_string(atHand) + R"(, "city_mercenary_info": [)" + cities + "]}");
    }

    void enter() {
        nationwar::openCommandRoom(*put<PlainScreen>());
        frames();
        settle();
        frames();
    }

    static constexpr const char* TWO_CITIES =
        R"({"city_id": 4, "current_mercenary_num": 3}, {"city_id": 7, "current_mercenary_num": 3})";
};

TEST_F(WarCommandRoom, FollowsEachStatus) {
    NRGlobalConfig::AppendConfig("mercenary_cost", 100000);
    mercenaries(4, TWO_CITIES);
    enter();
    EXPECT_EQ(widget<Bar>("progressbar_shipp")->percent(), 0) << "the fund has no size";
    // 4 at hand and 3 in each of two cities make up the ten, so there are none to buy back.
    EXPECT_FALSE(widget("button_buy_cost")->bright());

    NRGlobalConfig::AppendConfig("max_nation_war_mercenary", 200);
    mercenaries(0, R"({"city_id": 7, "current_mercenary_num": 9})");
    request::warHiredArmy(1, 50, nullptr);  // as the fort does
    settle();
    // The fund's size is cost times maximum: 100,000 x 200 = 20,000,000.
    EXPECT_EQ(text("label_shipp_num"), "1,234,567/20,000,000");
    EXPECT_EQ(text("ListView_2/0/label_num_2"), "9");
    EXPECT_FALSE(sees("ListView_2/1") || askedFor(_UI_TIP));
    press("ListView_2/0/button_buy_0");
    EXPECT_EQ(askedFor(_UI_TIP), "ISD_WAR_NAVY_NOT");
}

TEST_F(WarCommandRoom, ClosesWhenTheServerRefusesIt) {
    refuses<wire::GetNationWarMercenaryStatusResult>(1);
    enter();
    EXPECT_EQ(askedFor(_UI_TIP), "ISD_WAR_WARRING");
    EXPECT_FALSE(sees("UICommandRoom"));
}

TEST_F(WarCommandRoom, SendsTheChosenNumberToTheChosenCity) {
    mercenaries(7, TWO_CITIES);
    enter();
    press("ListView_2/1/button_buy_0");
    // Of 7 at hand, 10 percent is 0.7 and still gives 1, while 50 percent is 3.5 and gives 3. The
    // minus below then leaves 2.
    for (const auto& [percent, number] : {std::pair{100, "x 7"}, {10, "x 1"}, {50, "x 3"}}) {
        drag("slider_dropitem_num", percent);
        EXPECT_EQ(text("label_dropitem_num"), number);
    }
    press("button_minus");
    tap("button_Slider_yes");
    EXPECT_EQ(sent<wire::SendMercenary>()->city_id, 7);
    EXPECT_EQ(sent<wire::SendMercenary>()->mercenary_num, 2);
    EXPECT_TRUE(sent<wire::GetNationWarMercenaryStatus>());
    EXPECT_EQ(askedFor(_UI_TIP), "ISD_WAR_NAVY_SUCCESS");
}

TEST_F(WarCommandRoom, BuysOnlyAtAPriceThatCanBeSent) {
    mercenaries(8, "");
    enter();
    // Two of the ten are missing, so a price of 50 makes 100. A price of 0 buys nothing, and twice
    // INT32_MAX no longer fits a signed 32-bit amount, so nothing may be sent.
    for (const auto& [price, paid] : {std::pair{0, 0}, {INT32_MAX, 0}, {50, 100}}) {
        NRGlobalConfig::AppendConfig("one_mercenary_cost_gold", price);
        press("button_buy_cost");
        press("button_plus");
        press("button_Slider_yes");
        const auto* request = sent<wire::RecoverMercenary>();
        EXPECT_EQ(request ? request->gold : 0, paid);
        EXPECT_EQ(sentCount<wire::GetMyMoney>(), paid ? 1 : 0);
        EXPECT_FALSE(sees("UICommonSend"));
    }
}

TEST_F(WarCommandRoom, AnAmountOutlivesThePadButNotItsQuestion) {
    mercenaries(8, "");
    enter();
    // Leaves the pad open, so that the caller chooses how it ends. The leading zero has to drop
    // out.
    const auto typeAmount = [this] {
        press("button_buy");
        press("label_currency_num");
        tapDigits("0250");
        EXPECT_EQ(text("label_currency_num"), "250");
    };
    typeAmount();
    press("panel_numpad/button_yes");
    seconds(1);
    refuses<wire::HireArmyResult>(20);
    press("UICostByCoin/button_yes");
    EXPECT_EQ(sent<wire::HireArmy>()->consume_coins, 250);
    EXPECT_EQ(askedFor(_UI_TIP), "TIP_COUNTRY_WAR_INVEST_HAVE_BEEN_FULL");
    seconds(3);

    // This time the pad is not confirmed. Declining closes it and drops the 250, so the reopened
    // question has no amount to send.
    typeAmount();
    press("UICostByCoin/button_no");
    EXPECT_FALSE(sees("UINumPad"));
    press("button_buy");
    press("UICostByCoin/button_yes");
    EXPECT_FALSE(sent<wire::HireArmy>());
    EXPECT_EQ(askedFor(_UI_TIP), "IDS_WAR_COIN_LESS");
}

}  // namespace
