/*
 * Does the sums of a purchase, keeps the settings of the automatic one and grades shortages.
 * purchaseFor turns the stored percentages into totals and, through toReach, into what is missing.
 * Nothing here sends an order or changes the fleet.
 */
#include "ui/screens/dock/purchase_rules.h"

#include <cmath>

#include "data/sums.h"
#include "engine/files/settings.h"
#include "ui/common/crew/crew_rules.h"

namespace {

constexpr const char* SWITCH_KEY = "auto_buy_set";
constexpr const char *SUPPLY_KEY = "auto_supplies_buy_set_num", *CREW_KEY = "auto_sailors_buy_set_num";
constexpr int ON = 1, OFF = 2;

}  // namespace

// Negative above the goal: 120 aboard and 100 wanted give -20.
Purchase Purchase::toReach(const FleetInPort& fleet, int supplyTotal, int crewTotal) {
    return {limitedInt(double(supplyTotal) - fleet.supply.aboard),
        limitedInt(double(crewTotal) - fleet.crew.aboard)};
}

// 50 supplies at 3 and 10 sailors at 20 cost 150 + 200 + 1000 = 1350. Widening comes before the
// product, which could overflow an int.
int64_t Purchase::cost(int costPerSupply, int crewPrice) const {
    return int64_t(std::max(supplies, 0)) * costPerSupply + int64_t(std::max(sailors, 0)) * crewPrice +
           hiringFee();
}

// On until the player has set it.
bool AutoBuy::isOn() {
    return settings().getInt(SWITCH_KEY, ON) == ON;
}

void AutoBuy::turn(bool on) {
    settings().setInt(SWITCH_KEY, on ? ON : OFF);
    settings().flush();
}

AutoBuy AutoBuy::load() {
    return {settings().getInt(SUPPLY_KEY, 100), settings().getInt(CREW_KEY, 100)};
}

void AutoBuy::save() const {
    settings().setInt(SUPPLY_KEY, supplyPercent);
    settings().setInt(CREW_KEY, crewPercent);
    settings().flush();
}

// At 80 percent of a room of 200 the goal is 160: with 100 aboard it buys 60, with 180 nothing.
Purchase AutoBuy::purchaseFor(const FleetInPort& fleet) const {
    const Purchase gap =
        Purchase::toReach(fleet, fleet.supply.share(supplyPercent), fleet.crew.share(crewPercent));
    return {std::max(gap.supplies, 0), std::max(gap.sailors, 0)};
}

// 19 is urgent, 20 to 89 a plain warning, 90 enough.
Shortage supplyShortage(int percent) {
    if (percent >= 90) return std::nullopt;
    return percent < 20 ? WARNING_LV::urgentSupply : WARNING_LV::supply;
}

Shortage crewShortage(int percent) {
    if (percent >= 60) return std::nullopt;
    return percent < 10 ? WARNING_LV::urgentSailors : WARNING_LV::sailors;
}

Shortage crewShortage(int sailors, int required, int room) {
    const Crew crew = {sailors, required, room};
    if (!crew.isShort()) return std::nullopt;
    return crew.isAlmostGone() ? WARNING_LV::urgentSailors : WARNING_LV::sailors;
}

// Rounds up: 20 required, room for 51 and 50 percent give 20 + 16 = 36.
int tradeCrewAt(int percent, int required, int room) {
    return limitedInt(required + std::ceil((double(room) - required) * percent / 100));
}

// A started day counts: 100 supplies for 30 sailors last 4. Without sailors it is 0.
int daysOfSupply(int supplies, int sailors) {
    return sailors > 0 ? limitedInt(std::ceil(double(supplies) / sailors)) : 0;
}
