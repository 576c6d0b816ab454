/*
 * Checks the dock's rules as plain calculations, without a screen: what stops a fleet from
 * leaving, what voyages and purchases cost, when stocks run low and which flags on the chart stand
 * too close. The tests are tables of inputs and results, with the values chosen on both sides of
 * each limit.
 */
#include <gtest/gtest.h>

#include "data/voyages.h"
#include "ui/screens/dock/flag_rules.h"
#include "ui/screens/dock/purchase_rules.h"

namespace {

// Turns an obstacle into one string so that the table can hold them all alike. The key is read
// only for kinds other than the last day and debt.
std::string nameOf(std::optional<Obstacle> obstacle) {
    if (!obstacle) return "none";
    return obstacle->kind == Obstacle::lastDay ? "last day"
           : obstacle->kind == Obstacle::debt  ? "debt"
                                               : obstacle->key;
}

// Rows with several faults at once fix the order of the checks. An empty fleet in debt is told
// about the ship or crew, not the debt; a fleet on its last day in debt hears of the day, except
// from the choice, which does not look at days. Debt starts below zero, so 0 coins pass.
TEST(DockRules, EachCheckNamesTheFirstObstacleInItsOwnOrder) {
    const struct {
        void (*spoil)(FleetInPort&);
        int64_t coins;
        const char *setOff, *choice, *autopilot;
    } cases[] = {
        {[](FleetInPort&) {}, 0, "none", "none", "none"},
        {[](FleetInPort&) {}, -1, "debt", "debt", "debt"},
        {[](FleetInPort& fleet) { fleet = {}; }, -1, "TIP_NOSHIP_TO_DOCK", "TIP_WHARF_NOT_SHIP",
            "TIP_WHARF_SHIP_NO_CREW"},
        {[](FleetInPort& fleet) { fleet.hasWreck = true, fleet.crew.aboard = 0; }, 0,
            "TIP_SHIPPARAMENT_TO_DOCK", "TIP_WHARF_SHIP_DURABLE", "TIP_WHARF_SHIP_DURABLE"},
        {[](FleetInPort& fleet) { fleet.isUnfit = true; }, 0, "TIP_SHIPPARAMENT_TO_DOCK", "none",
            "TIP_WHARF_SHIP_NOT_SPEED"},
        {[](FleetInPort& fleet) { fleet.isBagOverfull = fleet.isHoldOverfull = true; }, 0,
            "TIP_WHARF_CABIN_CAPACITY_FULL", "none", "TIP_WHARF_BAG_OVERWEIGHT"},
        {[](FleetInPort& fleet) { fleet.supply.aboard = fleet.enduranceDays = 0; }, 0,
            "TIP_WHARF_WITHOUT_SUPPLY_CANNOTSEA", "none", "TIP_WHARF_WITHOUT_SUPPLY_CANNOTSEA"},
        {[](FleetInPort& fleet) { fleet.enduranceDays = 0; }, -1, "last day", "debt", "last day"},
    };

    for (const auto& [spoil, coins, setOff, choice, autopilot] : cases) {
        // A fresh, fit fleet for each row, so one row's damage cannot reach the next.
        FleetInPort fleet = {.supply = {50, 100}, .crew = {10, 20}, .enduranceDays = 5};
        spoil(fleet);
        EXPECT_EQ(nameOf(fleet.obstacleToSetOff(coins)), setOff);
        EXPECT_EQ(nameOf(fleet.obstacleToChoice(coins)), choice);
        EXPECT_EQ(nameOf(fleet.obstacleToAutopilot(coins)), autopilot);
    }
}

TEST(DockRules, DaysAndCosts) {
    // 700 at speed 10 takes 70, which is more than one 60 and so counts as 2 days. A speed of 0
    // gives 0 instead of a division by zero.
    EXPECT_EQ(sailingDays(700, 10, 60), 2);
    EXPECT_EQ(sailingDays(700, 0, 60), 0);
    // 160 × 5 + 3 × 250 is 1,550, and hiring anyone adds a fee of 1,000. Negative amounts cost
    // nothing and pay nothing back.
    EXPECT_EQ((Purchase{160, 3}.cost(5, 250)), 2550);
    EXPECT_EQ((Purchase{-10, -3}.cost(5, 250)), 0);
    EXPECT_EQ((Purchase{INT_MAX, 0}.cost(2, 0)), 2 * int64_t(INT_MAX));
    // Shares are cut down: 33 percent of 250 is 82.5, so 82.
    EXPECT_EQ((Stock{0, 250}.share(33)), 82);
    EXPECT_EQ((Stock{5, 0}.percentOf(5)), 0);
    // 40 required plus 40 percent of the 160 berths above them makes 104.
    EXPECT_EQ(tradeCrewAt(40, 40, 200), 104);

    const AutoBuy half = {50, 50};
    // Half of 120 is 60, so 30 supplies for 120; half of 40 is 20, so 10 sailors for 1,000 and the
    // fee of 1,000.
    EXPECT_EQ(half.purchaseFor({.supply = {30, 120}, .crew = {10, 40}}).cost(4, 100), 2120);
    const Purchase surplus = half.purchaseFor({.supply = {100, 120}, .crew = {21, 40}});
    EXPECT_EQ(std::pair(surplus.supplies, surplus.sailors), std::pair(0, 0));
}

TEST(DockRules, WarningLevels) {
    using enum WARNING_LV;
    for (const auto& [percent, level] :
        {std::pair<int, Shortage>{19, urgentSupply}, {20, supply}, {89, supply}, {90, {}}})
        EXPECT_EQ(supplyShortage(percent), level) << percent;
    for (const auto& [percent, level] :
        {std::pair<int, Shortage>{9, urgentSailors}, {10, sailors}, {59, sailors}, {60, {}}})
        EXPECT_EQ(crewShortage(percent), level) << percent;
    // Measured against a required crew the limits differ: 10 of 100 is urgent here, though 10
    // percent above is not, and 50 is enough.
    for (const auto& [aboard, level] : {std::pair<int, Shortage>{10, urgentSailors}, {11, sailors}, {50, {}}})
        EXPECT_EQ(crewShortage(aboard, 50, 100), level) << aboard;
}

TEST(DockRules, FlagsThatStandClose) {
    const MapFlag flags[] = {{1, {100, 100}}, {2, {130, 100}}, {3, {500, 400}}, {4, {505, 400}}};
    EXPECT_TRUE(isCrowded(flags[0], flags));
    EXPECT_FALSE(isCrowded(flags[2], flags)) << "the last flag does not count";
    EXPECT_FALSE(isCrowded(flags[0], {}));
    // The point is about 34 from both flags. The next one is 20 from the first and 50 from the
    // second, which is too far.
    EXPECT_EQ(citiesNear({115, 130}, flags), (std::vector{1, 2}));
    EXPECT_EQ(citiesNear({80, 100}, flags), std::vector{1});
}

}  // namespace
