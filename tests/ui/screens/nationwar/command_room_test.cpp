#include "app/global_config.h"
#include "data/models/bonus.h"
#include "engine/ui/controls.h"
#include "net/proto/wire.h"
#include "support/screen_test.h"

namespace {

class WarCommandRoom : public ScreenTest {
protected:
    // Of ten in all.
    void mercenaries(int atHand, const std::string& cities) {
        push<wire::GetNationWarMercenaryStatusResult>(
            R"({"total_mercenary": 10, "mercenary_pool": 1234567, "available_mercenary": )" +
            std::to_string(atHand) + R"(, "city_mercenary_info": [)" + cities + "]}");
    }

    static constexpr const char* TWO_CITIES =
        R"({"city_id": 4, "current_mercenary_num": 3}, {"city_id": 7, "current_mercenary_num": 3})";
};

TEST_F(WarCommandRoom, FollowsEachStatus) {
    NRGlobalConfig::AppendConfig("mercenary_cost", 100000);
    mercenaries(4, TWO_CITIES);
    openWindow(_UI_COMMAND_ROOM);
    EXPECT_EQ(widget<Bar>("progressbar_shipp")->percent(), 0) << "the fund has no size";
    EXPECT_FALSE(widget("button_buy_cost")->bright());

    NRGlobalConfig::AppendConfig("max_nation_war_mercenary", 200);
    mercenaries(0, R"({"city_id": 7, "current_mercenary_num": 9})");
    EXPECT_EQ(text("label_shipp_num"), "1,234,567/20,000,000");
    EXPECT_EQ(text("ListView_2/0/label_num_2"), "9");
    EXPECT_FALSE(sees("ListView_2/1"));
    press("ListView_2/0/button_buy_0");
    EXPECT_EQ(askedFor(_UI_TIP), "ISD_WAR_NAVY_NOT,-1");
    seconds(3);
    press("button_buy_cost");
    EXPECT_EQ(askedFor(_UI_COMMON_SEND), "BuyMercenary,1");
}

TEST_F(WarCommandRoom, SendsTheChosenNumberToTheChosenCity) {
    mercenaries(7, TWO_CITIES);
    openWindow(_UI_COMMAND_ROOM);
    press("ListView_2/1/button_buy_0");
    for (const auto& [percent, number] : {std::pair{100, "x 7"}, {10, "x 1"}, {50, "x 3"}}) {
        drag("slider_dropitem_num", percent);
        EXPECT_EQ(text("label_dropitem_num"), number);
    }
    press("button_minus");
    press("button_Slider_yes");
    EXPECT_EQ(sent<wire::SendMercenary>()->city_id, 7);
    EXPECT_EQ(sent<wire::SendMercenary>()->mercenary_num, 2);
    EXPECT_TRUE(sent<wire::GetNationWarMercenaryStatus>());
    EXPECT_TRUE(BonusData::getInstance().curClickCityInfos.empty());
}

TEST_F(WarCommandRoom, BuysOnlyAtAPriceThatCanBeSent) {
    for (const auto& [price, paid] : {std::pair{0, 0}, {INT32_MAX, 0}, {500, 1000}}) {
        NRGlobalConfig::AppendConfig("one_mercenary_cost_gold", price);
        openWindow(_UI_COMMON_SEND, "BuyMercenary, 2");
        press("button_plus");
        press("button_Slider_yes");
        const auto* request = sent<wire::RecoverMercenary>();
        EXPECT_EQ(request ? request->gold : 0, paid);
        EXPECT_EQ(sentCount<wire::GetMyMoney>(), paid ? 1 : 0);
        EXPECT_FALSE(sees("UICommonSend"));
    }
}

TEST_F(WarCommandRoom, AnAmountOutlivesThePadButNotItsQuestion) {
    const auto typeAmount = [this] {
        openWindow(_UI_COST_BY_COIN);
        press("label_currency_num");
        tapDigits("0250");
        EXPECT_EQ(text("label_currency_num"), "250");
    };
    typeAmount();
    press("panel_numpad/button_yes");
    seconds(1);
    press("button_yes");
    EXPECT_EQ(sent<wire::HireArmy>()->consume_coins, 250);

    typeAmount();
    press("button_no");
    EXPECT_FALSE(sees("UINumPad"));
    openWindow(_UI_COST_BY_COIN);
    press("button_yes");
    EXPECT_FALSE(sent<wire::HireArmy>());
    EXPECT_EQ(askedFor(_UI_TIP), "IDS_WAR_COIN_LESS,-1");
}

}  // namespace
