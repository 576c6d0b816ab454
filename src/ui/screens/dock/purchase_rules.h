// What supplies and sailors cost at the dock, how many it buys by itself, and when there are too few.
#pragma once
#include <cstdint>
#include <optional>

#include "ui/common/notices/warning_level.h"
#include "ui/screens/dock/fleet.h"

// What is to be added. Less than 0 is given up, and brings nothing in.
struct Purchase {
    static constexpr int HIRING_FEE = 1000;  // for any number of sailors

    int supplies = 0, sailors = 0;

    static Purchase toReach(const FleetInPort& fleet, int supplyTotal, int crewTotal);

    int64_t cost(int costPerSupply, int crewPrice) const;  // with the fee

    int hiringFee() const { return sailors > 0 ? HIRING_FEE : 0; }
};

// The settings of the automatic purchase. They are the device's, whoever plays.
struct AutoBuy {
    int supplyPercent = 100, crewPercent = 100;

    static bool isOn();
    static void turn(bool on);
    static AutoBuy load();
    void save() const;

    Purchase purchaseFor(const FleetInPort& fleet) const;
};

// None when there is enough.
using Shortage = std::optional<WARNING_LV>;

Shortage supplyShortage(int percent);
Shortage crewShortage(int percent);  // of the automatic purchase, which does not know what the ships require
Shortage crewShortage(int sailors, int required, int room);

// The crew that an automatic trade keeps: from what the ships require, at 0 percent, to all that they hold.
int tradeCrewAt(int percent, int required, int room);
int daysOfSupply(int supplies, int sailors);
