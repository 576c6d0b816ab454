/*
 * Checks how the dock buys supplies and hires or pays off sailors, both by the automatic purchase
 * and through the dialog. The automatic purchase is one chain: supplies are ordered first and
 * sailors follow once that order has succeeded, so a refusal ends it. Prices here are 2 for a
 * supply, 20 for a sailor and a fee of 1,000 for any hiring.
 */
#include "dock_test.h"
#include "net/requests/sailing.h"
#include "ui/framework/prompt.h"
#include "wire/sailing.h"
#include "wire/ships.h"
#include "wire/tavern.h"

namespace {

using DockSupplies = DockTest;

TEST_F(DockSupplies, TheAutomaticPurchaseHiresOnceTheSuppliesAreAboardAndOnlyOnce) {
    AutoBuy::turn(true);
    enter();
    EXPECT_EQ(sent<wire::AddSupply>()->addAmount, 60);
    EXPECT_EQ(sent<wire::GetCrew>()->count, 34);
    EXPECT_EQ(text("label_content_supply_all"), "TIP_DOCK_AUTO_BUY_CREW");
    // 60 × 2 + 34 × 20 + 1,000 is 1,800, taken from 50,000.
    EXPECT_EQ(text("label_silver_num"), "48,200");

    request::addSupply(1, nullptr);
    settle();
    // The single hire is the one from entering; supplies ordered by other means must not set off a
    // second.
    EXPECT_EQ(sentCount<wire::GetCrew>(), 1);
    press("button_sailorsupplies");
    tap("button_close");
    EXPECT_TRUE(sentNames().empty());
}

TEST_F(DockSupplies, SwitchedOnInTheDialogItRunsAtTheCloseWithTheSavedShares) {
    enter();
    EXPECT_FALSE(sent<wire::AddSupply>());
    press("button_sailorsupplies");
    tap("checkbox_1");
    press("button_setting");
    drag("slider_dropitem_sailors_num", 0);
    EXPECT_EQ(text("label_goods_num_sailors"), "1%");
    drag("slider_dropitem_supply_num", 49);
    tap("button_plus_supply");
    // Four sailors at 20 and the fee of 1,000; the 560 supplies aboard already exceed their share.
    EXPECT_EQ(text("label_cost_num"), "1,080");
    tap("button_yes_1");
    tap("button_close");
    EXPECT_FALSE(sent<wire::AddSupply>());
    // Half of 60 berths is 30, and 26 are aboard, so the 50 percent reached with the plus button
    // counts for the crew.
    EXPECT_EQ(sent<wire::GetCrew>()->count, 4);
}

TEST_F(DockSupplies, TheDialogPricesTheChoiceAndOrdersTheDifferences) {
    enter();
    press("button_sailorsupplies");
    drag("slider_dropitem_supplies_num", 100);
    tap("button_plus_sailors");
    // 60 supplies for 120, one sailor for 20 and the fee.
    EXPECT_EQ(text("label_silver_num"), "1,140");
    EXPECT_TRUE(sees("label_hiring_fee"));
    drag("slider_dropitem_sailors_num", 0);
    tap("button_minus_sailors");
    // One sailor is the least that can be kept, even with the slider at 0 and another step down.
    // Paying off is free, so only the supplies' 120 remains.
    EXPECT_EQ(text("label_ship_sailors_num_1"), "1");
    EXPECT_EQ(text("label_silver_num"), "120");
    EXPECT_FALSE(sees("label_hiring_fee"));
    EXPECT_EQ(widget("button_hints_sailors")->tag(), int(WARNING_LV::urgentSailors));
    tap("button_buy");
    EXPECT_EQ(sent<wire::AddSupply>()->addAmount, 60);
    EXPECT_EQ(sent<wire::FireCrew>()->fire_crew_num, 25);

    seconds(2.5);
    owns({.coins = 0});
    press("button_sailorsupplies");
    EXPECT_EQ(text("label_ship_sailors_num_1"), "1");
    tap("button_buy");
    EXPECT_FALSE(sees("button_buy")) << "an untouched dialog costs nothing";
    EXPECT_TRUE(sentNames().empty());
}

TEST_F(DockSupplies, WhatThePurseCannotPayIsNotOrdered) {
    AutoBuy::turn(true);
    // One silver piece short of the whole purchase. Nothing is ordered then, not even the supplies
    // it would cover.
    owns({.coins = 60 * 2 + 34 * 20 + 1000 - 1});
    enter();
    EXPECT_EQ(askedFor(_UI_TIP_TWO), "TIP_DOCK_AUTO_COIN_NOT");
    EXPECT_FALSE(sent<wire::AddSupply>());
}

TEST_F(DockSupplies, AReckonedFastHireWarnsOfALightPurse) {
    // 600 is the last amount that gets the warning in the notice; one less brings the ordinary
    // notice and a question instead.
    for (const auto& [coins, notice] : {std::pair{1100, "TIP_PUP_SAILOR_RECRUIT_SUCCESS"},
             {600, "TIP_MAINCITY_SAILOR_HIRE_COIN_VERY_LITTLE"}, {599, "TIP_PUP_SAILOR_RECRUIT_SUCCESS"}}) {
        enter();
        owns({.coins = coins});
        push<wire::CalFastHireCrewResult>();
        seconds(0.5);
        EXPECT_EQ(text("label_dropitem_tiptext"), notice);
        EXPECT_EQ(askedFor(_UI_TIP_TWO).has_value(), coins < 600);
    }
}

TEST_F(DockSupplies, WhoHasHiredOrPaidOffIsNotToldThatItFailed) {
    enter();
    press("button_sailorsupplies");
    drag("slider_dropitem_sailors_num", 100);
    // Only the refresh that follows the order is refused, here and below. The order itself has
    // succeeded, so the dock must not report a failure and must still know the new number of
    // sailors.
    refuses<wire::GetShipListResult>(1);
    tap("button_buy");
    EXPECT_TRUE(sent<wire::GetCrew>());
    seconds(2);
    press("button_sailorsupplies");
    drag("slider_dropitem_sailors_num", 0);
    refuses<wire::GetVisitedCitiesResult>(1);
    tap("button_buy");
    EXPECT_TRUE(sent<wire::FireCrew>());
    EXPECT_FALSE(askedFor(_UI_TIP));
    seconds(2);
    press("button_sailorsupplies");
    EXPECT_EQ(text("label_ship_sailors_num_1"), "1");
    drag("slider_dropitem_sailors_num", 100);
    tap("button_buy");
    seconds(2);
    press("button_sailorsupplies");
    EXPECT_EQ(text("label_ship_sailors_num_1"), "60");
}

TEST_F(DockSupplies, NobodyIsHiredAfterRefusedSupplies) {
    AutoBuy::turn(true);
    refuses<wire::AddSupplyResult>(1);
    enter();
    EXPECT_EQ(text("label_content"), "TIP_WHARF_ADD_SUPPLY_FAIL");
    // A late success for supplies must not revive the purchase that the refusal ended.
    push<wire::AddSupplyResult>();
    EXPECT_FALSE(sent<wire::GetCrew>());
}

}  // namespace
