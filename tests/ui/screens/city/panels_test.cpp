// The panels that stand alone: each is opened here without the city behind it.
#include "core/doors/task_tracker.h"
#include "data/models/hero.h"
#include "data/static/catalogue/pictures.h"
#include "engine/ui/scroll.h"
#include "support/screen_test.h"
#include "support/test_tables.h"
#include "ui/common/crew/crew_hire.h"
#include "ui/framework/widgets.h"
#include "ui/screens/city/city_information.h"
#include "wire/city.h"
#include "wire/market.h"
#include "wire/tavern.h"

namespace {

class CityPanelTest : public ScreenTest {
protected:
    static constexpr int CAPITAL = 1, TOWN_WITHOUT_PALACE = 16;

    // The panels read these from the hero. With no city screen to load them, they must be set
    // before a panel is opened.
    CityPanelTest() {
        hero().nation = 1;
        hero().lastCityId = CAPITAL;
        owns({.coins = 5000});
    }

    // Returns before any answer has been handled, so a test can hold the panel and watch it end.
    // The weak pointer becomes null once the panel is gone.
    WeakPtr<Node> openInformation(std::vector<int> popularGoods = {}) {
        return put<CityInformation>(CityInformation::Known{.popularGoods = popularGoods}).get();
    }

    void showInformation(std::vector<int> popularGoods = {}) {
        openInformation(popularGoods);
        settle();
    }
};

TEST_F(CityPanelTest, TheInformationOpensAfterThreeAnswersAndTheTaxFollows) {
    showRealTexts();
    answers<wire::GetPalaceInfoResult>(R"({"nationIdx": 1, "manufacture_bonus": 5, "oldDevDirection": 2})");
    answers<wire::GetCityProducesResult>(R"({"currentTradeLevel": 3, "produces": [
        {"goodsId": 1, "requiredTradeLevel": 3}, {"goodsId": 2, "requiredTradeLevel": 4}]})");
    // The panel asks for the tax last and opens without waiting for it. Holding the reply back
    // makes that state visible: a rate of 0% and no button to the list of taxes.
    holdsBack<wire::GetCityTaxResult>();
    showInformation({1, 2, 3, 4});
    EXPECT_EQ(sentNames(),
        (std::vector<std::string>{"GetPalaceInfo", "GetCityProduces", "GetFriendValue", "GetCityTax"}));
    EXPECT_EQ(text("label_taxrate_0"), "0%");
    EXPECT_FALSE(sees("button_buy_0"));

    release();
    EXPECT_EQ(text("label_taxrate_0"), "5%");
    EXPECT_EQ(text("label_city"), "Port Aurel");
    EXPECT_EQ(text("text_port_city"), "Valmere");
    EXPECT_EQ(text("label_bonus_!"), "Manufacture bonus: +5");
    EXPECT_EQ(text("label_trade"), "Policy: Trade");
    EXPECT_FALSE(sees("panel_cp_1/panel_item_1/image_lock"));  // it needs just the level that the city has
    // The city's trade level is 3. Goods 1 require 3 and are open, goods 2 require 4 and carry the
    // lock, and with two goods produced there is no third place.
    EXPECT_TRUE(sees("panel_cp_1/panel_item_2/image_lock"));
    EXPECT_FALSE(sees("panel_cp_1/panel_item_3"));
    shot("city-information");
}

TEST_F(CityPanelTest, ARefusalEndsTheInformationUnseen) {
    // The second of the three questions is refused. The third is then never sent, the panel
    // removes itself, and the tracker is told once to show its task again.
    refuses<wire::GetCityProducesResult>(1);
    // The pointer has to be taken before settle(), as the refusal is handled there and leaves no
    // panel to look up.
    const WeakPtr<Node> panel = openInformation();
    settle();
    frames();
    EXPECT_FALSE(panel);
    EXPECT_FALSE(sent<wire::GetFriendValue>());
    EXPECT_EQ(pushed(EVT_TASK_TRACKER_SHOW_CHOSEN), 1);
}

TEST_F(CityPanelTest, ATownWithNothingToTell) {
    showRealTexts();
    hero().lastCityId = TOWN_WITHOUT_PALACE;
    // The reply names no nation, and 9 is no known direction of policy, so the panel falls back to
    // "None" and hides what it cannot fill.
    answers<wire::GetPalaceInfoResult>(R"({"oldDevDirection": 9})");
    answers<wire::GetCityProducesResult>("{}");
    showInformation();
    EXPECT_EQ(hero().curCityAreaId, 1);  // from the table of cities
    EXPECT_TRUE(sees("label_popular_product_no"));
    EXPECT_EQ(text("listview_name_lv/label_name"), "None");
    EXPECT_EQ(text("label_trade"), "Policy: None");
    for (const char* absent :
        {"panel_bonus", "panel_current/image_country", "panel_item_1", "button_all", "button_buy_0"})
        EXPECT_FALSE(sees(absent)) << absent;
    shot("city-information-empty");
}

TEST_F(CityPanelTest, FriendlinessGoesByNationAndNoIllWillShowsAsZero) {
    // The values are counted in steps of 100,000 and rounded: 50,000 gives 1, 49,999 gives 0 and
    // -150,000 gives -2. A value of -1 would round to 0 but is shown as -1. The nations come out
    // of order, so a panel that went by position would put them under the wrong flags.
    answers<wire::GetFriendValueResult>(R"({"nation": [{"nationId": 4, "value": -150000},
        {"nationId": 2, "value": 49999}, {"nationId": 3, "value": -1}, {"nationId": 1, "value": 50000}]})");
    showInformation();
    const std::pair<std::string, const char*> shown[] = {
        {"image_portugal", "1"}, {"image_spain", "0"}, {"image_england", "-1"}, {"image_venice", "-2"}};
    for (const auto& [flag, steps] : shown) {
        EXPECT_EQ(text(flag + "/label_num"), steps);
        // The mark follows the number shown, so even the smallest ill will has the enemy's mark.
        EXPECT_EQ(widget<Image>(flag + "/image_friendliness_status")->picture(),
            *steps == '-' ? ENEMY_MARK : FRIEND_MARK);
    }
}

TEST_F(CityPanelTest, TheTaxViewHasOneRowForEachNationHoweverOftenItOpens) {
    showRealTexts();
    // Force 99 is unknown and city 2 is another city, so neither may leave a trace. Force 1
    // appears twice for this city, and the later 1299 counts, cut to 12%.
    answers<wire::GetCityTaxResult>(R"({"city_taxes": [{"city_id": 1, "force_id": 1, "tax": 500},
        {"city_id": 1, "force_id": 2, "tax": 3100}, {"city_id": 1, "force_id": 99, "tax": 0},
        {"city_id": 1, "force_id": 1, "tax": 1299}, {"city_id": 2, "force_id": 1, "tax": 700}]})");
    answers<wire::GetFriendValueResult>(
        R"({"nation": [{"nationId": 1, "value": 100000}, {"nationId": 2, "value": -100000}]})");
    showInformation();
    EXPECT_EQ(text("label_taxrate_0"), "12%");
    for (int round = 0; round < 2; ++round) {
        tap("button_buy_0");
        // Two rows stand above those of the five nations, which puts nation 2 at index 3. In the
        // second round the count is still 7, so the rows are not added to those of the first.
        EXPECT_EQ(widget<List>("listview_content")->count(), 2 + 5);
        EXPECT_EQ(text("listview_content/3/label_city"), "Castrava");
        EXPECT_EQ(text("listview_content/3/label_silver_num_1"), "31%");
        EXPECT_EQ(widget<Image>("listview_content/3/image_flag_0")->picture(), ENEMY_MARK);
        EXPECT_FALSE(sees("button_plus"));
        Widget* row = widget("listview_content/3");
        EXPECT_NE(ui::textOf(row, "label_range"), "");
        // The first close leads from the taxes back to the information, and the one after the loop
        // ends the panel itself.
        tap("button_close");
        EXPECT_TRUE(sees("panel_cityinfo"));
    }
    tap("button_close");
    EXPECT_FALSE(sees("panel_cityinfo"));
}

TEST_F(CityPanelTest, TheListOfAllPopularGoodsLeavesNoWaitBehind) {
    const WeakPtr<Node> panel = openInformation({1, 2, 3, 4});
    settle();
    tap("button_all");
    // The list of goods has a request under way and counts as one wait. Removing the panel in the
    // middle of it must give that wait back, or the loading sign would stay over the game.
    EXPECT_EQ(UIManager::getIGLoadingCnt(), 1);
    panel->remove();
    EXPECT_EQ(UIManager::getIGLoadingCnt(), 0);
}

TEST_F(CityPanelTest, TheSliderChoosesHowManySailorsAreHired) {
    showRealTexts();
    answers<wire::CalFastHireCrewResult>(
        R"({"availMaxCrewNum": 37, "hireCrewNumOnce": 10, "hireCrewFee": 500, "crewPrice": 20})");
    // Filled from the server's reply, so it shows that the callback ran and which number came
    // back.
    int hired = 0;
    open<FastCrewHire>([&](const wire::GetCrewResult& reply) { hired = reply.crewNum; });
    // The slider starts at all 37 sailors: 37 x 20 and five fees of 500 are 3,240. At 50 percent
    // it offers 18.
    EXPECT_EQ(text("label_cost_num"), "3,240");
    drag("slider_dropitem_num", 50);
    EXPECT_EQ(text("label_ship_supply_num_1") + text("label_ship_supply_num_2"), "18/37");
    shot("crew-hire");
    tap("button_Supply_yes");
    EXPECT_EQ(sent<wire::GetCrew>()->fastHire, 1);
    EXPECT_EQ(hired, 18);
}

TEST_F(CityPanelTest, NobodyIsHiredWithoutSailorsOrSilver) {
    // Hiring must not come about in either case, so the callback itself fails the test.
    const auto never = [](const wire::GetCrewResult&) { ADD_FAILURE(); };
    answers<wire::CalFastHireCrewResult>("{}");
    open<FastCrewHire>(never);
    tap("button_Supply_yes");
    EXPECT_FALSE(sent<wire::GetCrew>());

    // One coin short of the 1,100 that hiring needs, so a hint takes the place of the window.
    owns({.coins = 1099});
    open<FastCrewHire>(never);
    EXPECT_EQ(text("label_dropitem_tiptext"), "TIP_MAINCITY_SAILOR_HIRE_COIN_VERY_LITTLE");
    EXPECT_FALSE(sees("button_Supply_yes"));
}

}  // namespace
