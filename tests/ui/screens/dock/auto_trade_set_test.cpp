/*
 * Plays the auto-trade dialog from the dock: cities are added to a route, the crew is set and the
 * voyage is started. A test replaces the fleet's figures before it enters, because the dock reads
 * them on entry. The results are read from the orders sent to the server, the prompts asked for
 * and the recorded calls of StartAutoTrade.
 */
#include "core/doors/auto_trade.h"
#include "dock_test.h"
#include "ui/framework/prompt.h"
#include "wire/sailing.h"
#include "wire/tavern.h"

namespace {

class DockAutoTrade : public DockTest {
protected:
    void addCity(const std::string& row) {
        press(row + "/button_addport");
        press("listview_1/0");
    }
};

TEST_F(DockAutoTrade, OpeningItFillsTheSuppliesAndHiresOnlyWhoIsMissing) {
    fleetHas(R"("currentCrewNum": 15)");
    enter();
    tap("button_investment");
    settle();
    // 560 of 620 supplies are aboard, so 60 fill them up; 15 sailors are 5 short of the 20
    // required.
    EXPECT_EQ(sent<wire::AddSupply>()->addAmount, 60);
    EXPECT_EQ(sent<wire::GetCrew>()->count, 5);
}

TEST_F(DockAutoTrade, ItBeginsWithTheCrewThatIsAboard) {
    fleetHas(R"("currentCrewNum": 33)");
    enter();
    press("button_investment");
    addCity("panel_city_2");
    press("button_setout");
    // 33 is above the 20 required, yet nobody is paid off: the choice starts at the number aboard.
    EXPECT_EQ(sentCount<wire::FireCrew>() + sentCount<wire::GetCrew>(), 0);
}

TEST_F(DockAutoTrade, RemovingTheSecondCityRemovesTheThird) {
    fleetHas(R"("shipSpeed": 900)");
    enter();
    press("button_investment");
    seconds(1);
    EXPECT_FALSE(widget("panel_city_3/button_addport")->touchable());
    addCity("panel_city_2");
    addCity("panel_city_3");
    EXPECT_EQ(doors::autoTradeRoute(), (std::map<int, int>{{1, KINGSMOUTH}, {2, HAVENSTAD}, {3, 2}}));
    // Tapping a filled place again clears it together with the place after it, which leaves only
    // Kingsmouth.
    tap("panel_city_2/button_addport");
    EXPECT_EQ(text("label_portsnum_num"), "1/3");
    CityData::getInstance().licenseCityIds = {KINGSMOUTH};
    press("panel_city_2/button_addport");
    EXPECT_EQ(askedFor(_UI_TIP_ONE), "IDS_AUTOTRADE_NO_CITY");
    press("UICommonTipOneBtn/button_error_yes");
    press("button_setout");
    EXPECT_EQ(askedFor(_UI_TIP_ONE), "IDS_AUTOTRADE_CITY_LIMIT");
}

TEST_F(DockAutoTrade, AFleetThatMayNotLeaveIsToldWhyAndDoesNotStart) {
    const auto& started = watch(doors::StartAutoTrade);
    fleetHas(R"("currentGoodsWeight": 11, "maxGoodsWeight": 10)");
    enter();
    press("button_investment");
    addCity("panel_city_2");
    press("button_setout");
    EXPECT_EQ(askedFor(_UI_TIP_ONE), "TIP_WHARF_CABIN_CAPACITY_FULL");
    EXPECT_TRUE(started.empty());
}

TEST_F(DockAutoTrade, ItStartsOnceWhenTheCrewHasChanged) {
    const auto& started = watch(doors::StartAutoTrade);
    enter();
    press("button_investment");
    seconds(1);
    addCity("panel_city_2");
    drag("slider_dropitem_sailors_num", 50);
    tap("button_setout");
    // Half the way from the 20 required to the 60 berths is 40 sailors, 14 more than the 26
    // aboard.
    EXPECT_EQ(sent<wire::GetCrew>()->count, 14);
    EXPECT_EQ(started.size(), 1u);
    EXPECT_EQ(destination, SCENE_TAG::sea);
}

}  // namespace
