/*
 * Opens the shared views about cities over an empty screen and reads their rows. The first list
 * comes from a ready-made reply, while picking another nation sends a real request whose answer is
 * scripted, refused or held back. The investor view goes on to ask for each listed city.
 */
#include "common_view_test.h"
#include "data/models/hero.h"
#include "net/protocol.h"
#include "ui/common/cities/force_status.h"
#include "ui/common/cities/manufacture_bonus.h"
#include "ui/common/cities/popular_goods.h"
#include "ui/common/cities/port_type.h"
#include "wire/city.h"

class CityViewTest : public CommonViewTest {
protected:
    CityViewTest() {
        showRealTexts();
        hero().curCityAreaId = 1;
    }

    // The population is too large for 32 signed bits, and the two manufacture values give
    // fractions of either sign for the bonus.
    const wire::GetForceCityResult& force = record<wire::GetForceCityResult>(R"({"bonus_rate": 15, "cities": [
        {"cityId": 12, "population": 3000000000, "manufacture": 1999, "trade": 820},
        {"cityId": 1, "manufacture": -250}]})");
};

TEST_F(CityViewTest, TheForceStatusListsCitiesAndAsksForAnotherNation) {
    ui::openCestatusView(common(), force);
    EXPECT_EQ(text("image_input_bg/label_city"), "Valmere");
    EXPECT_EQ(text("listview_content/0/label_population_num"), "3,000,000,000");
    shot("force");
    // The list of nations is opened twice to show that it is not filled a second time. The first
    // round closes it again, the second leaves it open for the choice.
    for (int opening = 0; opening < 2; ++opening) {
        tap("image_input_bg");
        EXPECT_EQ(rowCount("panel_expand/listview_content"), 9);
        shot("force_nations");
        if (opening == 0) tap("image_expand_bg");
    }
    tap("panel_expand/listview_content/7");
    EXPECT_FALSE(sees("panel_expand"));
    EXPECT_EQ(text("image_input_bg/label_city"), "Free Ports");
    EXPECT_EQ(rowCount("listview_content"), 5);

    // After a refusal the nation shown before must stay, since its cities are still the ones
    // listed.
    refuses<wire::GetForceCityResult>(1);
    tap("image_input_bg");
    tap("panel_expand/listview_content/1");
    EXPECT_EQ(text("image_input_bg/label_city"), "Free Ports");
    EXPECT_EQ(getPortTypeOrInfo(11, PortText::infoKey), "TIP_PORT_INFO_1");
    // An unknown port falls back to the text numbered 0.
    EXPECT_EQ(getPortTypeOrInfo(999, PortText::typeKey), "TIP_PORT_TYPE_0");
}

TEST_F(CityViewTest, InvestorsAreAskedCityByCityAndLeadToTheirCards) {
    // The answer repeats the city that was asked for and adds an investor only if that is city 1.
    // So the first row, city 12, stays without one.
    answers<wire::GetAllCityTopInvestorResult>(R"({"investors": [{"city_id": "$request.city_ids.0", "$cases": [
        {"$if": {"$request.city_ids.0": 1}, "cid": 38, "name": "Isolde Varga", "invest_num": 1250000}]}]})");
    ui::openCestatusView(common(), force, ForceView::topInvestors);
    settle();
    seconds(0.3);
    // One request for each of the two cities in the list.
    EXPECT_EQ(sentCount<wire::GetAllCityTopInvestor>(), 2);
    EXPECT_EQ(text("listview_content/0/label_silver_num_0"), "No investor yet");
    EXPECT_EQ(text("listview_content/1/label_silver_num"), "1,250,000");
    shot("investors");
    // The name of the investor can be tapped and opens that player's card.
    tap("listview_content/1/label_silver_num_0");
    EXPECT_EQ(text("label_player_name"), "Isolde Varga");
    tap("button_close");

    tap("image_input_bg");
    tap("panel_expand/listview_content/1");
    EXPECT_EQ(rowCount("listview_content"), 3);
    EXPECT_EQ(text("listview_content/0/label_city"), "Santa Brava");
}

TEST_F(CityViewTest, ANationPickedTwiceBeforeItsReplyListsEachCityOnce) {
    ui::openCestatusView(common(), force, ForceView::topInvestors);
    settle();
    seconds(0.3);
    tap("image_input_bg");
    // The reply waits until release, so the second pick happens while the first is still
    // unanswered.
    holdsBack<wire::GetForceCityResult>();
    for (int pick = 0; pick < 2; ++pick) {
        tap("panel_expand/listview_content/1");
        // The second pick sends nothing, so a single reply fills the list.
        EXPECT_EQ(sentCount<wire::GetForceCity>(), 1);
    }
    release();
    EXPECT_EQ(rowCount("listview_content"), 3);
}

// With a rate of 15 percent 1999 gives 299.85 and -250 gives -37.5. Rounding down would turn the
// second into -38. The cities begin at row 1.
TEST_F(CityViewTest, TheBonusIsCutTowardsZero) {
    ui::openManufactureView(common(), force);
    EXPECT_EQ(rowCount("listview_content"), 3);
    EXPECT_EQ(text("listview_content/1/label_city_0_0"), "299");
    EXPECT_EQ(text("listview_content/2/label_city_0_0"), "-37");
    shot("bonus");
}

TEST_F(CityViewTest, PopularGoodsStandInPairs) {
    // With no goods at all the view must not show a first picture either.
    protocol().popularGoods = {};
    ui::OpenViewAllPopularGoods(common());
    EXPECT_FALSE(sees("button_good_bg_1"));

    protocol().popularGoods = {4, 2, 7, 1, 9};
    ui::OpenViewAllPopularGoods(common());
    EXPECT_EQ(text("text_desc_num"), "Popular goods here: 5");
    EXPECT_EQ(rowCount("listview_friend"), 5);
    // The goods keep their order, two to a row: the right half of row 3 is the fourth good, whose
    // id is 1, and row 4 has only the fifth. The tag carries the id.
    EXPECT_EQ(widget("listview_friend/3/button_good_bg_1_0")->tag(), 1);
    EXPECT_FALSE(sees("listview_friend/4/button_good_bg_1_0"));
    shot("popular");
}
